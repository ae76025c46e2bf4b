/*
 * Checks the distributor requests against servers with a simulated date. The scenarios follow a
 * member from application to level, tie a newly registered friend to a distributor, and compare
 * the commission figures of different pages. The last of these matters when the calculations
 * change, because totals, order rows and account entries reach the app through separate handlers
 * and must still agree to the cent.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { asking } from '../../asking'
import { createServer } from '../../index'

// Only Date is replaced. Real timers and promises keep running, so awaiting a request doesn't
// hang.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }))
// Also undoes the time that wait has added, so the next test starts from the real date.
afterEach(() => void vi.useRealTimers())

/**
 * Creates a new server per call, so that applications and payments of one test don't reach
 * another. as binds a member's login, and wait moves the date forward.
 */
function city() {
  const ask = asking(createServer())
  const as = (mid: string) => async (action: string, fields?: object) => ask(`local-${mid}`, action, fields)
  return { as, wait: (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000) }
}

test('a distributor is reviewed or pays for a level, and then earns from customers’ purchases', async () => {
  const { as, wait } = city()
  const [guest, payer, buyer] = [as('24'), as('12'), as('36')]
  expect((await guest('&p=distribution&do=distributorInfo')).data.type).toBe(1)
  const apply = (levelid: string) => ({ head_id: '', choseleadid: '', levelid })
  // A refused application for level 3 must not stand in the way of the next one for level 1.
  expect((await guest('&p=distribution&do=disApply', apply('3'))).data.state).toBe(4)
  expect((await guest('&p=distribution&do=disApply', apply('1'))).data.state).toBe(3)
  wait(30)
  expect((await guest('&p=distribution&do=applyCondition')).data.is_dis).toBe(1)

  // Member 24 can be named as leader only because the review above is over: a leader who isn't yet
  // a distributor is ignored.
  const { state, url } = (await payer('&p=distribution&do=disApply', { ...apply('2'), choseleadid: '24' })).data
  expect(state).toBe(2)
  // Ordering the level isn't enough; the member becomes a distributor with the payment.
  expect((await payer('&p=distribution&do=applyCondition')).data.is_dis).toBe(0)
  // The url is a path within the app, which the URL constructor would reject without a base, so
  // the query is cut off by hand.
  const orderid = new URLSearchParams(url.split('?')[1]).get('orderid')
  const { tid } = (await payer('&p=pay&do=getOrderInfo', { orderid })).data
  await payer('&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  expect((await payer('&p=distribution&do=distributorInfo')).data).toMatchObject({ level_name: '银牌分销商', cardnum: 10 })
  expect((await payer('&p=distribution&do=getContactInformation')).data.head_info.nickname).toBe('赵铁柱')
  expect((await buyer('&p=distribution&do=promOrderList', { page: 1 })).errno).toBe(1)
})

test('a friend who registers through a distributor’s link becomes the customer of that distributor only', async () => {
  const ask = asking(createServer())
  const friend = { phone: '13755550000', password: 'secret' }
  const logIn = (head_id: string) => ask('', '&p=member&do=userLogin', { ...friend, type: 1, head_id })
  const isCustomerOf = async (mid: string) =>
    JSON.stringify((await ask(`local-${mid}`, '&p=distribution&do=clientList', { page: 1 })).data.list).includes('街坊0000')
  await ask('', '&p=member&do=register', { ...friend, code: '1234' })
  // Registration names no distributor. The first login through a link makes the bond, and the
  // second link must not move the customer.
  await logIn('17')
  await logIn('1')
  expect([await isCustomerOf('17'), await isCustomerOf('1')]).toEqual([true, false])
})

test('all pages show the same commissions', async () => {
  const { as } = city()
  const pages = async (ask: ReturnType<typeof as>, action: string, fields = {}) => {
    const found = []
    // total is a number of pages, not of rows. It starts at 1 so that the first request is made,
    // and the response then sets the real limit.
    for (let page = 1, total = 1; page <= total; page++) {
      const { data } = await ask(action, { page, ...fields })
      found.push(...data.list)
      total = Number(data.total)
    }
    return found
  }
  // Rounds each amount to whole cents before adding, because sums of decimal fractions drift and
  // toBe compares exactly.
  const cents = (rows: { [name: string]: string }[], name: string) =>
    rows.reduce((sum, row) => sum + Math.round(Number(row[name]) * 100), 0)
  const own = as('1')
  const info = (await own('&p=distribution&do=distributorInfo')).data
  const entries = await pages(own, '&p=distribution&do=detailedCommission')
  // Without a type the request returns the member's own orders, and type 1 those of the team. Both
  // are needed to arrive at the total earned.
  const settled = [
    ...(await pages(own, '&p=distribution&do=promOrderList', { status: '2' })),
    ...(await pages(own, '&p=distribution&do=promOrderList', { status: '2', type: '1' }))
  ]
  // Keeps the comparisons below from passing on empty lists.
  expect(settled.length).toBeGreaterThan(10)
  const income = entries.filter(({ type }) => type === 1)
  expect(cents(income, 'price')).toBe(Math.round(info.dismoney * 100))
  expect(cents(settled, 'commission')).toBe(Math.round(info.dismoney * 100))
  // Prices are positive in both directions, so outgoing entries are subtracted. What remains must
  // be the current balance.
  expect(
    cents(income, 'price') -
      cents(
        entries.filter(({ type }) => type !== 1),
        'price'
      )
  ).toBe(Math.round(info.nowmoney * 100))
  // No status is given, so open and refunded orders count as well.
  expect(await pages(own, '&p=distribution&do=promOrderList')).toHaveLength(info.order_total)

  const sales = (await own('&p=storesale&do=StoreSaleInfo')).data
  expect(await pages(own, '&p=storesale&do=myPromOrder')).toHaveLength(sales.statistical.ordernum)
  expect((await as('20')('&p=storesale&do=StoreSaleInfo')).message).toBe('您不是商户业务员，无法进入')
})
