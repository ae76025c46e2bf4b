/*
 * Plays a server with a single like state: the toggle request flips it and the detail request
 * reports it. The tests compare what `likePost` returns with that state.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { likePost } from './postActions'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

vi.useFakeTimers()
/** Likes a post, and waits until another tap counts. */
async function like(post: Parameters<typeof likePost>[0]) {
  const liked = await likePost(post)
  vi.runAllTimers()
  return liked
}

let isLiked: boolean
let losesAnswer: boolean
beforeEach(() => {
  isLiked = losesAnswer = false
  vi.mocked(ask).mockImplementation((async (action: string, _: object, options: { lost: () => void }) => {
    if (action.endsWith('detail')) return { data: { is_fabulous: isLiked ? '1' : '0' } }
    isLiked = !isLiked
    // The state has already flipped here, so the like took effect although the caller sees no
    // answer.
    if (losesAnswer) return options.lost()
    return { data: {} }
  }) as never)
})

test('after a lost response, the next tap does not take the like back', async () => {
  losesAnswer = true
  expect(await like({ id: '1', is_fabulous: '0' })).toBeUndefined()
  losesAnswer = false
  expect([await like({ id: '1', is_fabulous: '0' }), isLiked]).toEqual([true, true])
  expect([await like({ id: '1', is_fabulous: '1' }), isLiked]).toEqual([false, false])
})

test('a tap on an outdated card does not take back a like from another page', async () => {
  // Its own id, because `postActions` remembers likes across tests. The card still says "0" at the
  // second tap, so the remembered like differs, the detail request confirms it, and nothing is
  // flipped.
  const card = { id: '2', is_fabulous: '0' }
  await like(card)
  expect([await like(card), isLiked]).toEqual([true, true])
})
