/*
 * Mounts a request card with a mocked `ask` and checks which buttons it offers and what pressing
 * them sends. Presses go through `press`, which finds a button by its exact text. The dialogs that
 * follow are answered through the shared `dialogState`, and `answer` then waits until pending
 * promises have settled. Dialogs and the stored member live outside the component, so steps within
 * a test depend on their order.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { dialogState } from '@/platform/dialogs'
import { setStored } from '@/platform/storage'
import DemandCard from './DemandCard.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))
// Clears recorded calls and results, so `ask` returns undefined until a test sets an answer. The
// removal test uses this as its unsuccessful request.
beforeEach(() => vi.mocked(ask).mockReset())

const card = (status: string) =>
  mount(DemandCard, { props: { demand: { id: '7', typename: '保洁', status } }, global: { stubs: { VanPopup: true } } })
const press = (of: ReturnType<typeof card>, text: string) =>
  of
    .findAll('button')
    .find(button => button.text() === text)!
    .trigger('click')
/**
 * Answers the dialog at index 0, so a dialog has to be open and the earlier ones must have left
 * the list. Await the result before asserting, or the request may not have run yet.
 */
const answer = (yes: boolean) => {
  dialogState.modals[0]!.answer(yes)
  return flushPromises()
}

test('owners get no contact buttons, and a payment button only if there is an order', () => {
  setStored('userinfo', { mid: 5 } as never)
  const buttons = (more: object) =>
    mount(DemandCard, {
      props: { demand: { id: '7', nickname: '小满', mobile: '138', ...more } },
      global: { stubs: { VanPopup: true } }
    })
      .findAll('button')
      .map(button => button.text())
  expect(buttons({ mid: '6', status: '3', payorderid: 9 })).toEqual(['电话联系', '聊天'])
  // The request has `mid` '5' as text while the stored member has the number 5, so ownership has
  // to be recognised across both types.
  expect(buttons({ mid: '5', status: '3', payorderid: 9 })).toEqual(['去支付'])
  expect(buttons({ mid: '5', status: '3' })).toEqual([])
})

test('a request whose appointment has passed unpaid says so and can be edited', () => {
  const view = mount(DemandCard, {
    props: { demand: { id: '7', status: '3', payorderid: '' }, terms: {} },
    global: { stubs: { VanPopup: true } }
  })
  expect(view.text()).toContain('已过上门时间')
  expect(view.findAll('button').map(button => button.text())).toEqual(['删除', '管理'])
})

test('a request is removed only after a confirmation, and the list reloads only on success', async () => {
  const view = card('1')
  await press(view, '删除')
  expect(dialogState.modals[0]!.content).toBe('是否删除本条需求?')
  await answer(false)
  expect(ask).not.toHaveBeenCalled()

  // Status '1' is online, whose buttons include both 删除 and 下架. This lets one mounted card go
  // through a refusal, an unsuccessful request and a successful one.
  await press(view, '删除')
  await answer(true)
  expect(ask).toHaveBeenCalledWith('&p=housekeep&do=changeDemandStatus', { dostatus: 4, id: '7' }, expect.anything())
  expect(view.emitted('changed')).toBeUndefined()

  vi.mocked(ask).mockResolvedValue({ errno: 0, message: '操作成功', data: {} })
  await press(view, '下架')
  await answer(true)
  expect(ask).toHaveBeenLastCalledWith('&p=housekeep&do=changeDemandStatus', { dostatus: 0, id: '7' }, expect.anything())
  // The count covers the card's whole life: one event in total means that neither the refused
  // dialog nor the unsuccessful deletion emitted `changed`.
  expect(view.emitted('changed')).toHaveLength(1)
})
