/*
 * Checks that the favourite button of a post changes only after a successful request and keeps its
 * state when the post is replaced. The update handler passes each emitted post back as a prop, as
 * a parent with `v-model` would.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { ask } from '@/app/request'
import { pageKey } from '@/platform/pageKey'
import PostBar from './PostBar.vue'
import type { PostDetail } from './postDetail'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

test('a favourite post stays a favourite when other fields change', async () => {
  const view = mount(PostBar, {
    props: {
      modelValue: { id: '1', mid: '2', is_collection: '0' },
      'onUpdate:modelValue': (post: PostDetail) => void view.setProps({ modelValue: post }),
      detail: { reload: vi.fn(), failed: ref(false) },
      buying: false,
      alternative: false,
      // Returns the text unchanged, so the button can be found by its Chinese label.
      say: (chinese: string) => chinese
    },
    global: { provide: { [pageKey as symbol]: { events: { on: vi.fn(), off: vi.fn() }, query: {} } } }
  })
  const star = () => view.findAll('button').find(button => button.text() === '收藏')!
  const isKept = () => star().attributes('aria-pressed') === 'true'

  // `ask` has no result yet and returns undefined, which stands for a failed request: the post
  // must not become a favourite.
  await star().trigger('click')
  await flushPromises()
  expect(isKept()).toBe(false)

  vi.mocked(ask).mockResolvedValueOnce({ errno: 0, message: '', data: {} })
  await star().trigger('click')
  await flushPromises()
  // Spreads the current post, with anything the component has emitted, into a new object that
  // differs only in `fabulous_num`.
  await view.setProps({ modelValue: { ...view.props('modelValue'), fabulous_num: '1' } })
  expect(isKept()).toBe(true)
})
