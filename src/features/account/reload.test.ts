/*
 * Runs the whole app against a fake `fetch` and checks what survives a restart in the middle of a
 * form. Each test opens a page, types, calls `restartApp` and then looks at the fields or at the
 * request that is sent. `records` holds the server's answers by action, and `sent` collects the
 * fields of the requests. Both are shared by all tests.
 */
import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { closeWithResult } from '@/composables/useResult'
import { goBackOrCloseLayer, pushPage, rebuildPages, topPage } from '@/platform/pages'
import { setStored } from '@/platform/storage'
import { runApp } from '@/testApp'
import { phone } from './useAccountForm'

/** What a member has typed is still there if the phone has ended the app meanwhile, such as while the member was reading an SMS. */

const comments = [1, 2].map(id => ({ id, mid: id, nickname: `街坊${id}`, content: `评论${id}` }))
/**
 * Keyed by the `do` part of the action. The address starts in city 31, so a change to city 3301
 * can be told from the stored value.
 */
const records: Record<string, object> = {
  addAddress: {
    id: 1,
    name: '林小满',
    tel: '13800000000',
    detailed_address: '长宁路',
    houseNumber: '8 号',
    cityid: 31,
    areaidName: '上海市'
  },
  lng2areaid: { provinceid: 33, cityid: 3301, countyid: 0 },
  detail: { id: 7, content: '周六市集' },
  commentList: { list: comments, total: 1 },
  getRegisterSet: { sms_login: 1 },
  getCashWithdrawalSet: {
    drawPrice: 100,
    payment_set: { bank_card: 1 },
    user_info: { bank_username: '林小满', bank_name: '工行', card_number: '6222000000000001' }
  }
}
/**
 * Holds the last request of each action, since a later one overwrites it. The values are strings
 * because they are read back from the form body.
 */
const sent: Record<string, object> = {}
// An action without a record still succeeds, with empty data.
vi.stubGlobal('fetch', async (url: string, { body }: { body?: string } = {}) => {
  const action = /do=(\w+)/.exec(url)?.[1] ?? ''
  sent[action] = Object.fromEntries(new URLSearchParams(body))
  return new Response(JSON.stringify({ errno: 0, message: '', data: records[action] ?? {} }))
})

/**
 * Retries until the element exists, because pages load asynchronously. Covered pages are left out,
 * since a page below may contain the same fields. An empty `text` matches every element.
 */
function find<E extends HTMLElement>(selector: string, text = '') {
  const search = () =>
    [...document.querySelectorAll<E>(`.page:not(.covered) ${selector}`)].find(({ textContent }) => textContent.includes(text))
  return vi.waitFor(() => search() ?? expect.fail(`no ${selector} ${text}`))
}
async function tap(text: string, selector = 'button') {
  ;(await find(selector, text)).click()
  await flushPromises()
}
/**
 * Setting `value` from a script fires no event, so the input event has to be sent for the form to
 * notice the text.
 */
async function type(selector: string, text: string) {
  const field = await find<HTMLInputElement>(selector)
  field.value = text
  field.dispatchEvent(new Event('input'))
  await flushPromises()
}
const typed = async (selector: string) => (await find<HTMLInputElement>(selector)).value
/**
 * Imitates a restart within one process. Pending updates run first, so that what was typed can be
 * stored. The modules stay loaded, so the shared `phone` would survive and has to be emptied by
 * hand.
 */
async function restartApp() {
  await flushPromises()
  phone.value = ''
  rebuildPages()
}

runApp()
// Gives city 3301 its name, which the answer to `lng2areaid` doesn't contain.
beforeEach(() => setStored('cityList', [{ id: '33', name: '浙江省', area: [{ id: '3301', name: '杭州市', dist: [] }] }]))

test('a place from the map replaces the whole stored place, and the typed name stays', async () => {
  pushPage('pages/subPages/receivingAddress/addReceivingAddress/addReceivingAddress?id=1')
  await type('[data-field=name] input', '林大满')
  pushPage('pages/subPages/search/search')
  await restartApp()
  // The search page was on top during the restart, so its result has to reach an address page that
  // was rebuilt meanwhile.
  closeWithResult(topPage()!, 'place', { address: '文三路', title: '', street: '', lat: '30.2', lng: '120.1' })
  await tap('保存')
  // The map's answer has no house number, so `8 号` stays, while city 31 gives way to 3301.
  const place = { detailed_address: '文三路', houseNumber: '8 号', lat: '30.2', cityid: '3301', areaidName: '杭州市' }
  expect(sent.saveAddress).toMatchObject({ name: '林大满', ...place })
})

test('a comment stays with its addressee, also after a tap beside the popup', async () => {
  const field = '.write-popup textarea'
  pushPage('pages/subPages/postDetails/postDetails?id=7')
  await tap('评论1', 'p')
  await type(field, '几点开始？')
  // Closes the popup and not the page, so the second comment can be tapped next.
  goBackOrCloseLayer()
  await tap('评论2', 'p')
  expect(await typed(field)).toBe('')
  await restartApp()
  await tap('评论1', 'p')
  expect(await typed(field)).toBe('几点开始？')
})

test('an SMS code that was sent before still serves for the login', async () => {
  setStored('norvak_user_token', undefined)
  pushPage('pages/mainPages/login/login')
  await tap('短信验证码登录')
  await type('[aria-label=手机号]', '13800000000')
  await tap('获取短信验证码')
  await find('h1', '验证码发送至')
  // From here on no new code is requested: the page must come back at the step that takes the
  // code.
  await restartApp()
  await type('[aria-label=短信验证码]', '1234')
  await tap('登录')
  expect(sent.userLogin).toMatchObject({ type: '2', phone: '13800000000', password: '1234' })
})

test('a registration goes on with the code that was sent before, once the password is typed again', async () => {
  const typePassword = async () => {
    await type('[aria-label=请输入密码]', 'a12345')
    await type('[aria-label=请再次输入密码]', 'a12345')
    await tap('下一步')
  }
  pushPage('pages/subPages/register/register')
  await type('[aria-label=手机号]', '13800000000')
  await tap('', '[role=checkbox]')
  await tap('注册')
  await typePassword()
  expect(sent.PIN).toMatchObject({ phone: '13800000000' })
  // Forgets the first request for a code, so that a second one after the restart would be noticed
  // below.
  delete sent.PIN
  await restartApp()
  await typePassword()
  await type('[aria-label=短信验证码]', '1234')
  await tap('确认')
  expect(sent).not.toHaveProperty('PIN')
  expect(sent.register).toMatchObject({ phone: '13800000000', password: 'a12345', code: '1234' })
})

test('a typed card number is never stored, and has to be typed again', async () => {
  pushPage('pages/subPages/dealer/withdraw/withdraw')
  await type('[placeholder=请输入提现金额]', '50')
  await type('[placeholder=请输入银行卡号]', '6222000000000002')
  // The prefix is shared by the typed number and the one from the server's record, so neither may
  // be stored.
  expect(JSON.stringify({ ...sessionStorage })).not.toContain('6222')
  await restartApp()
  expect(await typed('[placeholder=请输入提现金额]')).toBe('50')
  expect(await typed('[placeholder=请输入开户银行]')).toBe('工行')
  // Falling back to the server's number, which ends in 1, would silently pick another account than
  // the typed one, which ends in 2.
  expect(await typed('[placeholder=请输入银行卡号]')).toBe('')
})
