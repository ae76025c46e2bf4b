/*
 * Drives one errand from publication to review in the browser, while the rider's side is played by
 * direct requests. The customer fills in the form, pays from the balance and opens the order. Each
 * rider request then uses the order's id from the page URL, and `hears` waits until the customer's
 * page reflects the step. Every step builds on the state left by the one before.
 */
import { expect, test } from 'vitest'
import { CASHIER, RESULT } from './buyer'
import { onRidersPhone } from './rider'

const { phone, press, shows, answer, payFromBalance, elsewhere, pick } = onRidersPhone()
const E = 'pagesA/Sendexpress'
const FORM = `${E}/AgentDetails/AgentDetails`
const DETAILS = `${E}/OrdersDetails/OrdersDetails`

/** Waits until the page shows the other side's step. The fake clock skips the page's polling interval. */
const hears = (text: string) =>
  expect
    .poll(async () => {
      await phone.page.clock.fastForward(5000)
      return phone.top().getByText(text).first().isVisible()
    })
    .toBe(true)

test('an errand is published, accepted, delivered and reviewed', async () => {
  await phone.open(`${E}/AgentList/AgentList`, { login: true })
  await phone.tap('同城取送')
  await phone.at(FORM)
  await phone.top().getByPlaceholder('请输入联系电话').fill('13800000000')
  await phone.top().getByPlaceholder('请选择起点地址').click()
  await pick('拱宸桥', FORM)
  await phone.top().getByPlaceholder('请选择终点地址').click()
  await pick('河坊街', FORM)
  await press('立即发布')
  await phone.at(CASHIER)
  await payFromBalance()
  await phone.at(RESULT)
  // Comes before the order page is opened, so that the page's timers run on the fake clock that
  // `hears` moves forward.
  await phone.page.clock.install()
  await phone.tap('查看订单')
  await phone.at(DETAILS)
  await shows('待接单')

  // A URL with `id=57` gives "57". Without a numeric id the match is null and the test stops here.
  const id = /id=(\d+)/.exec(phone.page.url())![1]!
  // Acts under the token `local-2` instead of the customer's login; `snatchDemand` goes out with
  // an empty status.
  const rider = (verb: string, status = '') => elsewhere(`&p=running&do=${verb}`, { token: 'local-2', id, status })
  await rider('snatchDemand')
  await hears('周大树')
  await rider('changeDemandStatus', '6')
  await hears('确认开始')
  await press('确认开始')
  await answer('确定开始代办吗')
  await shows('代办中')
  await rider('changeDemandStatus', '4')
  await hears('确认完成')
  await press('确认完成')
  await phone.at(`${E}/AgentEvaluate/AgentEvaluate`)
  // `nth` counts from zero, so this is the fifth radio button.
  await phone.top().getByRole('radio').nth(4).click()
  await phone.top().getByPlaceholder('请输入评论').fill('准时，东西完好')
  await press('发表')
  await phone.at(DETAILS)
  await shows('已完成')
  expect(phone.errors).toEqual([])
})
