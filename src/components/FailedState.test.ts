/*
 * Mounts a record and a list over a stubbed `fetch` and checks what the user can read and tap once
 * loading has failed. `shown` holds a setup for each kind, which loads through the real `ask` and
 * hands its state to `RecordState` or `ListEnd`. `reply` decides how the server answers, so each
 * test sets it before mounting, because mounting starts the request. Toasts, stored values and
 * events are shared with the app's own modules.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import { events } from '@/app/events'
import { ask as askTyped } from '@/app/request'
import { usePagedList } from '@/composables/usePagedList'
import { useRecord } from '@/composables/useRecord'
import { dialogState } from '@/platform/dialogs'
import { startPages, topPage } from '@/platform/pages'
import { setStored } from '@/platform/storage'
import ListEnd from './ListEnd.vue'
import RecordState from './RecordState.vue'

/**
 * The cast only loosens the type, so that the made-up action `&do=X` compiles. The real `ask`
 * still runs, down to the stubbed `fetch`.
 */
const ask = askTyped as (action: string) => ReturnType<typeof askTyped>
const reply = vi.fn<() => Promise<Response>>()
vi.stubGlobal('fetch', reply)

const shown = {
  record: () => {
    const of = useRecord(() => ask('&do=X'))
    return () => h(RecordState as never, { of, failure: '店铺没有加载出来' })
  },
  list: () => {
    const list = usePagedList(() => ask('&do=X') as never)
    // A list waits for `reload`, whereas the record above loads without being told to.
    void list.reload()
    return () => h(ListEnd, { list })
  }
}

// The toast is shared state that outlives a test. One left over from an earlier case would break
// the checks that there is none.
beforeEach(() => (dialogState.toast.value = undefined))

test.each([
  ['record', 'an outage', '店铺没有加载出来，请检查网络'],
  ['record', 'a refusal', '请稍后再来'],
  ['record', 'an error page', '服务器暂时没有响应，请稍后再试'],
  ['list', 'an outage', '没有加载出来，请检查网络，点按重试'],
  ['list', 'a refusal', '请稍后再来，点按重试']
] as const)('a %s that fails by %s shows the reason and a button to retry', async (kind, cause, text) => {
  // The error page arrives with status 200, the default of `Response`, so it is the body that
  // isn't JSON that has to be recognised as a failure.
  const body = cause === 'a refusal' ? JSON.stringify({ errno: 1, message: '请稍后再来', data: {} }) : '<h1>502</h1>'
  // Builds a new `Response` for each call, because a body can be read only once and a retry would
  // fail on a used one.
  reply.mockImplementation(() => (cause === 'an outage' ? Promise.reject(new TypeError()) : Promise.resolve(new Response(body))))
  const view = mount({ setup: shown[kind] })
  await vi.waitFor(() => expect(view.text()).toContain('重试'))
  // A record has its reason in the description and its button elsewhere. In a list the reason is
  // part of the button, which is why the expected list texts end in 点按重试.
  expect(view.get('.van-empty__description, .retry').text()).toBe(text)
  // The toast must not repeat the error.
  if (cause !== 'a refusal') expect(dialogState.toast.value).toBeUndefined()
})

test.each(['record', 'list'] as const)(
  "a %s that no longer exists shows the server's message and a back button, but no retry",
  async kind => {
    // `errno` is 1, as in the refusal above that does offer a retry. Only the wording of the
    // message differs between the two.
    reply.mockImplementation(() => Promise.resolve(new Response(JSON.stringify({ errno: 1, message: '这家店已经关门了', data: {} }))))
    const view = mount({ setup: shown[kind] })
    // Compares the whole text, message plus button label, so an additional retry button would fail
    // the test.
    await vi.waitFor(() => expect(view.text()).toBe('这家店已经关门了返回'))
  }
)

test('a refusal that asks for a membership leads to the memberships', async () => {
  const message = '该商品会员特供，请先成为会员'
  reply.mockImplementation(() => Promise.resolve(new Response(JSON.stringify({ errno: 1, message, data: {} }))))
  const view = mount({ setup: shown.record })
  await vi.waitFor(() => expect(view.text()).toBe(`${message}去开通会员`))
})

test.each([
  ['record', '登录已失效登录', '.van-button'],
  ['list', '登录已失效，点按登录', '.retry']
] as const)('a %s whose session has expired leads to the login', async (kind, text, button) => {
  startPages()
  setStored('norvak_user_token', 'old')
  // `errno` is 0, so the expired session shows only in `relogin`.
  reply.mockImplementation(() => Promise.resolve(new Response(JSON.stringify({ errno: 0, relogin: 1, data: {} }))))
  const view = mount({ setup: shown[kind] })
  await vi.waitFor(() => expect(view.text()).toBe(text))
  expect(dialogState.toast.value).toBeUndefined()
  await view.get(button).trigger('click')
  expect(topPage()!.route).toBe('pages/mainPages/login/login')
})

test('a record refused to a guest loads after the login', async () => {
  reply.mockImplementation(() => Promise.resolve(new Response(JSON.stringify({ errno: 1, message: '请先登录', data: {} }))))
  const view = mount({ setup: shown.record })
  await vi.waitFor(() => expect(view.text()).toContain('重试'))
  // The new answer has to be in place before the event, because `loggedIn` is what makes the
  // record load again.
  reply.mockImplementation(() => Promise.resolve(new Response(JSON.stringify({ errno: 0, message: '', data: {} }))))
  events.emit('loggedIn')
  await vi.waitFor(() => expect(view.text()).not.toContain('重试'))
})
