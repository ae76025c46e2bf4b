/*
 * Mounts the comments of a post with a fake `ask` and checks how adding and editing comments
 * affects the shown lines and the fields sent. Posts are reactive, so the tests can change one
 * from outside and watch the component follow. Mocked calls and stored values outlive a test, so
 * later tests clear the calls before they count or read them.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { reactive } from 'vue'
import { expect, test, vi } from 'vitest'
import { ask, type AskOptions } from '@/app/request'
import { dialogState } from '@/platform/dialogs'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import PostComments from './PostComments.vue'
import type { ClassifiedPost } from './posts'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

const comment = (id: number, content: string) => ({ id: String(id), mid: '2', nickname: '小鱼', content })
/**
 * The stub for `PopManager` renders its slot at once, which makes the form inside reachable.
 */
const show = (post: ClassifiedPost) =>
  mount(PostComments, {
    props: { post },
    global: {
      provide: { [pageKey as symbol]: { key: 'posts', events: mitt() } },
      stubs: { PopManager: { template: '<div><slot /></div>' } }
    }
  })

test('a comment is added even if the list is a numbered record, and a lost response reloads the list', async () => {
  const post = reactive<ClassifiedPost>({ id: '7', comment_list: { list: { 3: comment(1, '早') } } })
  const view = show(post)
  const lines = () => view.findAll('.line p').map(line => line.text())
  // Opens the box through the component's own `write`, then types and submits as a user would.
  const send = async (text: string) => {
    ;(view.vm as unknown as { write(): void }).write()
    await view.find('textarea').setValue(text)
    await view.find('form').trigger('submit')
    await flushPromises()
  }

  // The response contains no text. The new line combines the typed text with the returned
  // `anonyname` and comes before the existing comment.
  vi.mocked(ask).mockResolvedValueOnce({ errno: 0, message: '', data: { cid: '2', amid: '5', anonyname: '匿名街坊' } })
  await send('周六见')
  expect(lines()).toEqual(['匿名街坊: 周六见', '小鱼: 早'])

  // Simulates a response that never arrived by calling the `lost` handler and returning its
  // result. The next queued answer then serves the reload of the list.
  vi.mocked(ask).mockImplementationOnce((async (_: string, __: object, { lost }: AskOptions) => lost!()) as never)
  vi.mocked(ask).mockResolvedValueOnce({ errno: 0, message: '', data: { list: [comment(3, '周日见'), comment(2, '周六见')] } })
  await send('周日见')
  expect(dialogState.modals[0]!.content).toContain('可能已经成功')
  // The reloaded list replaces the old one completely, so '早' is gone and '周六见' now appears under
  // the nickname from the server.
  expect(lines()).toEqual(['小鱼: 周日见', '小鱼: 周六见'])
})

test('a published comment can be made anonymous without changing its text', async () => {
  vi.mocked(ask).mockClear()
  // The same `mid` as the comment's author, as this member edits the comment below.
  setStored('userinfo', { mid: '2' })
  setStored('platformInfor', { anonymous: '1' })
  const view = show(reactive({ id: '7', comment_list: { list: [comment(1, '早')] } }))
  await view.get('[aria-label=修改评论]').trigger('click')
  await view.get('form').trigger('submit')
  // Submitting without a change sends no request.
  expect(ask).not.toHaveBeenCalled()
  await view.get('[role=switch]').trigger('click')
  await view.get('form').trigger('submit')
  expect(vi.mocked(ask).mock.lastCall![1]).toEqual({ id: '1', type: 1, text: '早', anonystatus: '1' })
})

test('the box for editing follows the comment until the user types', async () => {
  vi.mocked(ask).mockClear()
  setStored('userinfo', { mid: '2' })
  const post = reactive<ClassifiedPost>({ id: '7', comment_list: { list: [comment(1, '早')] } })
  const view = show(post)
  const edit = () => view.get('[aria-label=修改评论]').trigger('click')
  const box = () => view.get('textarea').element.value
  await edit()
  // Replaces the comment while its box is open. Nothing has been typed, so the box takes the new
  // text when editing is chosen again.
  post.comment_list = { list: [{ ...comment(1, '早上好'), anonystatus: '1' }] }
  await flushPromises()
  await edit()
  expect(box()).toBe('早上好')
  await view.get('textarea').setValue('早上好呀')
  // After typing, choosing to edit again must not overwrite the user's text.
  await edit()
  await view.get('form').trigger('submit')
  // The typed text is sent together with the '1' from the replaced comment, though the switch was
  // never touched.
  expect(vi.mocked(ask).mock.lastCall![1]).toEqual({ id: '1', type: 1, text: '早上好呀', anonystatus: '1' })
})
