import { beforeEach, expect, test, vi } from 'vitest'
import { forgetDrafts } from '@/app/drafts'
import type { AskOptions } from '@/app/request'
import { usePublishing } from './usePublishing'

const { confirmed } = vi.hoisted(() => ({ confirmed: vi.fn<(question: string) => Promise<boolean>>() }))
vi.mock('@/app/feedback', () => ({ confirmed, mayBeDone: () => () => {} }))
vi.mock('@/platform/dialogs', () => ({ showLoading: () => () => {} }))

beforeEach(() => {
  forgetDrafts()
  confirmed.mockReset().mockResolvedValue(false)
})

type Outcome = 'published' | 'refused' | 'lost' | 'offline'
const look = vi.fn()
/** Opens the form anew, as after a reload, and sends it. Resolves with whether it went out. */
async function publish(outcome: Outcome, isChange = false) {
  const ask = vi.fn(async ({ lost, fail }: Required<Pick<AskOptions, 'lost' | 'fail'>>) => {
    if (outcome === 'lost') lost()
    if (outcome === 'refused') fail({} as never)
    return outcome === 'published' ? {} : undefined
  })
  await usePublishing({ key: 'post' }, { what: '信息', place: '我的帖子', look })(ask, isChange)
  return ask.mock.calls.length > 0
}

test('what may be published already goes out again only after a yes', async () => {
  await publish('lost')
  expect(look).not.toHaveBeenCalled()
  expect(await publish('published')).toBe(false)
  confirmed.mockResolvedValue(true)
  expect(await publish('offline')).toBe(true)
  confirmed.mockResolvedValue(false)
  expect(await publish('published')).toBe(false)
})

test.each<[Outcome, boolean]>([
  ['published', false],
  ['refused', false],
  ['offline', false],
  ['lost', true]
])('nobody is asked after it was %s (a change: %s)', async (outcome, isChange) => {
  await publish(outcome, isChange)
  confirmed.mockClear()
  expect(await publish('published')).toBe(true)
  expect(confirmed).not.toHaveBeenCalled()
})
