/*
 * Mounts the moment page with a mocked server and checks how its comment field behaves around a
 * pending request. The mock answers the two loading requests at once, but leaves each sent comment
 * open until the test calls `answer`. `open` loads the page and returns a `send` helper that types
 * and submits like a user.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { pageKey } from '@/platform/pageKey'
import MomentPage from './MomentPage.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

/** The comments that were sent: the text, and the comment that it replies to. */
const sent: string[][] = []
/**
 * Settles the comment sent last. An object means success, no argument means that the request
 * failed.
 */
let answer: (answered?: object) => void
vi.mocked(ask).mockImplementation((async (action: string, { content, reply_id }: Record<string, string>) => {
  if (action.endsWith('dynamicDesc')) return { data: { id: '1', content: '云' } }
  if (action.endsWith('dynamicComment')) return { data: { list: [{ id: '5', nickname: '小明', content: '早' }], total: 1 } }
  // Any other action counts as sending a comment.
  sent.push([content!, reply_id!])
  return new Promise(resolve => (answer = resolve as never))
}) as never)

async function open() {
  const view = mount(MomentPage, {
    global: {
      provide: { [pageKey as symbol]: { events: mitt(), query: { id: '1' } } },
      stubs: { PermissionPopup: { template: '<i />', methods: { open: async () => {} } } }
    }
  })
  // The moment and its comments must have arrived before a test can click a reply button.
  await flushPromises()
  const box = view.get<HTMLInputElement>('input')
  return {
    view,
    box,
    async send(text: string) {
      await box.setValue(text)
      await view.get('form').trigger('submit')
    }
  }
}
// Emptied in place, since the mock keeps pushing to this same array.
beforeEach(() => (sent.length = 0))

test('a reply names its addressee, and the next comment is for the moment again', async () => {
  const { view, send } = await open()
  await view.get('[aria-label="回复 0"]').trigger('click')
  expect(view.get('.target').text()).toBe('回复小明')
  await send('你好')
  answer({ message: '' })
  await flushPromises()
  await send('真美')
  // The second comment carries '0', so the reply target was cleared after the first one succeeded.
  expect(sent).toEqual([
    ['你好', '5'],
    ['真美', '0']
  ])
})

test('words typed while a comment is being sent stay in the field, also if the comment comes back', async () => {
  const { box, send } = await open()
  await send('一')
  await box.setValue('二')
  answer()
  await flushPromises()
  // The failed text returns in front of the newer words: '一' and '二' give '一二'.
  expect(box.element.value).toBe('一二')
  await send('一二')
  await box.setValue('三')
  answer({ message: '' })
  await flushPromises()
  expect(box.element.value).toBe('三')
})
