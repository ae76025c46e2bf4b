/*
 * Books a room with the browser's time zone set to New York and follows the booking to the hotel
 * merchant's order list. The 3rd and 5th of the next month have to arrive unchanged on the guest's
 * order page and at the merchant, so a day lost in a time zone conversion would show. The order's
 * id, fetched by a direct request, links the two halves.
 */
import { expect, test } from 'vitest'
import { CASHIER, DETAILS, onBuyersPhone, RESULT } from './buyer'

const { phone, press, go, shows, payFromBalance, elsewhere, enterStore } = onBuyersPhone()
const HOTELS = 'pagesA/hotelhomepage'
/**
 * Matches the end of a text such as `2031-04-03 至 2031-04-05 共2晚`. Only the days and the number of
 * nights are fixed, so the test can run in any month.
 */
const CHOSEN = /-03 至 \d{4}-\d\d-05 共2晚/

test('a guest in New York books and pays for two nights, and the hotel’s merchant sees these nights', async () => {
  await phone.open(`${HOTELS}/hotelhomepage`, { login: true, timezoneId: 'America/New_York' })
  await phone.top().getByLabel('关键词').fill('武林路 18')
  await press('查找酒店')
  await phone.at(`${HOTELS}/hotellist/hotellist`)
  await phone.top().getByRole('link', { name: '武林门城市驿站' }).click()
  await phone.at(`${HOTELS}/Hoteldetails/Hoteldetails`)

  await press('选择日期')
  // The next month, whose days are all in the future.
  const days = phone.page.locator('.van-calendar__month').nth(1).locator('.van-calendar__day')
  // `exact` keeps "3" from matching 13, 23 or 30 as well.
  await days.getByText('3', { exact: true }).click()
  await days.getByText('5', { exact: true }).click()
  await press('确定')
  await shows('2晚')
  const room = phone.top().locator('.room', { hasText: '经济大床房' })
  await room.getByRole('button', { name: '订' }).click()
  await phone.at(`${HOTELS}/hotelconfirmorder/hotelconfirmorder`)
  await shows('2晚')
  // The first attempt is made without an arrival time and has to be refused; the second leads to
  // the cashier.
  await press('提交订单')
  await phone.page.getByText('请选择到店时间').waitFor()
  await press('到店时间')
  await press('确认')
  await press('提交订单')
  await phone.at(CASHIER)
  await payFromBalance()
  await phone.at(RESULT)
  await shows('支付成功!')

  const { myorder } = await elsewhere('&p=member&do=orderList', { status: '1', page: '1' })
  // Takes the first order for this type of room; if there is none, reading its id below throws.
  const booked = (myorder as { id: string; goodsname: string }[]).find(({ goodsname }) => goodsname === '经济大床房')!
  await go(`${DETAILS}?orderid=${booked.id}&plugin=hotel`)
  await phone.at(DETAILS)
  await shows(CHOSEN)
  expect(phone.errors).toEqual([])

  await enterStore('武林门城市驿站', 'local-31')
  await phone.tap('订单')
  await phone.at('pages/subPages/merchant/merchantOrderList/merchantOrderList')
  const order = phone.top().locator(`[data-order="${booked.id}"]`)
  await order.getByText(CHOSEN).waitFor()
  expect(await order.innerText()).toContain('待使用')
  expect(phone.errors).toEqual([])
})
