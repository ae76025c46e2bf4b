/*
 * Buys goods through the order, payment and store actions of one fresh server that both tests
 * share. A ticket order goes from the form to the supplier check, whose encoded result must
 * accompany the order, and then on to payment and entry. The helper buy creates and pays in one
 * step, and returns the refusal's message when there is no order id.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { base64Json } from '@/app/text'
import { freshServer } from '../../asking'

const { ask: askAs, wait } = freshServer()
const ask = (action: string, fields?: object) => askAs('local-token', action, fields)
const order = async (orderid: string) => (await ask('&p=pay&do=orderDetail', { orderid })).data
async function buy(fields: object) {
  const { data, message } = await ask('&p=pay&do=createOrder', { usestatus: 0, ...fields })
  if (data.tid) await ask('&p=pay&do=requestPay', { order_no: data.tid, pay_type: 1 })
  return (data.orderid as string | undefined) ?? message
}

test('a ticket is sold for a day and its visitors, is issued a moment later and works once', async () => {
  const { pftid, UUtourist_info } = (await ask('&p=pay&do=orderSubmit', { id: 210, num: 2 })).data
  expect(UUtourist_info).toBe(2)
  const check = (more = {}) =>
    ask('&p=pftapimod&do=pftOrderPreCheck', {
      pftid,
      playtime: dayjs().add(3, 'day').format('YYYY-MM-DD'),
      num: 2,
      namelist: '小满,妈妈',
      cardidlist: '1,2',
      ...more
    })
  // Today lies before the first valid day, one name is too few for two tickets, and '1,1' counts
  // as one distinct card number.
  for (const wrong of [{ playtime: dayjs().format('YYYY-MM-DD') }, { playtime: '' }, { namelist: '小满' }, { cardidlist: '1,1' }])
    expect((await check(wrong)).errno).toBe(1)
  const pftdatas = base64Json((await check()).data)
  // Neither failed purchase uses up the check: it is compared before it is deleted, so the same
  // pftdatas still works for the matching order below.
  expect(await buy({ id: 210, num: 2 })).toContain('已失效')
  expect(await buy({ id: 210, num: 1, pftdatas })).toContain('已失效')

  const id = await buy({ id: 210, num: 2, pftdatas })
  expect(await order(id)).toMatchObject({ status: 1, pftflag: 1, codeNum: '0', pftinfo: { UUcode: [] } })
  // Right after payment the order has no codes yet; they are there once this time has passed.
  wait(11)
  const { pftinfo, moinfo } = await order(id)
  expect(moinfo[1].data).toBe('小满、妈妈')
  const letIn = () => ask('&p=store&do=checkcodeCash', { storeid: 25, verifcode: pftinfo.UUcode })
  expect((await letIn()).errno).toBe(0)
  expect((await letIn()).errno).toBe(1)
  expect(await order(id)).toMatchObject({ status: 2, pftflag: 0 })
})

test('prepaid cards appear after payment and can’t be refunded', async () => {
  const id = await buy({ id: 211, num: 2 })
  const { status, usestatus, checkcodes, surerefund } = await order(id)
  expect([status, usestatus, surerefund, new Set(checkcodes.map(({ checkcode }: { checkcode: string }) => checkcode)).size]).toEqual([
    2, 3, 0, 2
  ])
  expect((await ask('&p=pay&do=afterSaleApply', { id, type: 1 })).errno).toBe(1)
})
