/*
 * Quick repeated taps are tried where they could do harm and where they are wanted. `fingerOn` is
 * given a target and returns a function that taps, and the number passed to it sets how soon the
 * next tap follows. Results are mostly read after a reload or by polling, so that a late effect of
 * the second tap isn't overlooked.
 */
import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const DISH = 'pages/subPages2/businessCenter/foodIntroduced/foodIntroduced'
const HALL = 'pagesA/Sendexpress/TaskHall/TaskHall'
const ERRAND = 'pagesA/Sendexpress/OrdersDetails/OrdersDetails'

test('a rider accepts an errand with a quick answer, and a second tap on 确认取货 does not say that the parcel has arrived', async () => {
  const button = (name: string) => phone.top().getByRole('button', { name, exact: true })
  await phone.open(HALL, { login: 'local-2' })
  await phone.tap('离线')
  await phone.tap('在线')
  const accept = await phone.fingerOn(phone.top().locator('article', { hasText: '招牌红烧肉' }).getByRole('button', { name: '接单' }))
  await accept()
  const answer = await phone.fingerOn(phone.page.locator('.van-dialog__confirm'))
  await answer()
  await phone.at(ERRAND)

  const pickUp = await phone.fingerOn(button('确认取货'))
  await pickUp()
  await button('确认送达').waitFor()
  // By now the button for the next step has appeared, and a tap meant for the first one must not
  // trigger it.
  await pickUp(400)
  // The reload shows the state that was saved, which must still be waiting for the delivery.
  await phone.page.reload()
  await button('确认送达').waitFor()
})

test('a quick tap counts on a stepper, but not on a button that adds only one', async () => {
  await phone.open(`${DISH}?id=931`, { login: 'local-13' })
  const count = () => phone.top().locator('.buy').getByLabel('数量').inputValue()
  const add = await phone.fingerOn(phone.top().locator('.cart-bar').getByRole('button', { name: '加入购物车' }))
  await add()
  await add(300)
  // Two taps within a short time add one dish.
  await expect.poll(count).toBe('1')
  const more = await phone.fingerOn(phone.top().locator('.buy').getByLabel('增加'))
  // Here all three taps count: 1 + 3 = 4.
  for (const after of [0, 150, 300]) await more(after)
  await expect.poll(count).toBe('4')
})

test('a second tap does not take a like back, but a later tap does', async () => {
  await phone.open('pages/mainPages/headline/headlineDetail?headline_id=4', { login: true })
  const like = phone.top().locator('.bottom-bar [aria-pressed]')
  const isLiked = (answer: boolean) => expect.poll(() => like.getAttribute('aria-pressed')).toBe(String(answer))
  const tap = await phone.fingerOn(like)
  await tap()
  await isLiked(true)
  await tap(400)
  // Without the reload, a like that was taken back on the server could still look pressed.
  await phone.page.reload()
  await isLiked(true)
  await tap(1500)
  await isLiked(false)
})

test.each([
  ['after writing a message', '周六见', false],
  ['after a reload', '周日见', true]
])('two quick steps back leave a chat and the inbox %s', async (_, message, reloads) => {
  const ACCOUNT = 'pages/mainPages/userCenter/userCenter'
  await phone.open(ACCOUNT, { login: true })
  await phone.tap('消息')
  await phone.tap('沈知夏')
  await phone.top().getByPlaceholder('请输入内容...').fill(message)
  // Start listening before the click, as the answer may come at once.
  const sent = phone.page.waitForResponse(response => response.url().includes('do=send'))
  await phone.top().getByRole('button', { name: '发送' }).click()
  await sent
  if (reloads) await phone.page.reload()
  const back = await phone.fingerOn(phone.top().getByLabel('返回'))
  await back()
  // The inbox has moved the chat to its top.
  await phone.top().getByText(message).waitFor()
  // Unlike the second taps above, this one must count, because it is meant for the inbox that has
  // just appeared.
  await back(400)
  await phone.at(ACCOUNT)
})
