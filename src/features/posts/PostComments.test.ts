import { flushPromises, mount } from '@vue/test-utils'
import { reactive } from 'vue'
import { expect, test, vi } from 'vitest'
import { ask, type AskOptions } from '@/app/request'
import { dialogState } from '@/platform/dialogs'
import PostComments from './PostComments.vue'
import type { ClassifiedPost } from './posts'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

const comment = (id: number, content: string) => ({ id: String(id), mid: '2', nickname: '小鱼', content })

test('a comment is added even if the list is a numbered record, and a lost response reloads the list', async () => {
  const post = reactive<ClassifiedPost>({ id: '7', comment_list: { list: { 3: comment(1, '早') } } })
  const view = mount(PostComments, { props: { post }, global: { stubs: { PopManager: { template: '<div><slot /></div>' } } } })
  const lines = () => view.findAll('.line p').map(line => line.text())
  const send = async (text: string) => {
    ;(view.vm as unknown as { write(): void }).write()
    await view.find('textarea').setValue(text)
    await view.find('form').trigger('submit')
    await flushPromises()
  }

  vi.mocked(ask).mockResolvedValueOnce({ errno: 0, message: '', data: { cid: '2', amid: '5', anonyname: '匿名街坊' } })
  await send('周六见')
  expect(lines()).toEqual(['匿名街坊: 周六见', '小鱼: 早'])

  vi.mocked(ask).mockImplementationOnce((async (_: string, __: object, { lost }: AskOptions) => lost!()) as never)
  vi.mocked(ask).mockResolvedValueOnce({ errno: 0, message: '', data: { list: [comment(3, '周日见'), comment(2, '周六见')] } })
  await send('周日见')
  expect(dialogState.modals[0]!.content).toContain('可能已经成功')
  expect(lines()).toEqual(['小鱼: 周日见', '小鱼: 周六见'])
})
