/*
 * Checks enrolment in activities and the list of goods through the server's actions. `xiaoman` may
 * manage activities of store 2 and `friend` may not. Enrolling takes two calls, `createOrder` and
 * then `requestPay`, and several tests look at the state between or after them. Each test creates
 * its own server, so edits and orders don't reach the next one.
 */
import { base64Json } from '@/app/text'
import { expect, test } from 'vitest'
import { asking } from '../asking'
import { createServer } from '../index'

const xiaoman = 'local-1'
const friend = 'local-12'

const spec = (name: string, price: string, maxnum: string, id = '') => ({ id, name, price, minnum: '1', maxnum })
/**
 * Enrolment opened in 2020 and closes in 2090, so the result doesn't depend on the day of the run.
 * Tests override single fields of this record.
 */
const described = {
  sid: '2',
  title: '吐司课',
  cateid: '3',
  activestarttime: '2090-05-01 14:00',
  activeendtime: '2090-05-01 16:00',
  enrollstarttime: '2020-01-01 09:00',
  enrollendtime: '2090-04-30 09:00',
  status: 1,
  maxpeoplenum: '',
  optionArray: base64Json([spec('单人', '20', '2'), spec('双人', '35', '5')])
}

test('reducing an activity’s places keeps existing enrolments', async () => {
  const ask = asking(createServer())
  const list = async () =>
    (await ask('', '&p=activity&do=homeList', { page_index: 50, cate_id: 3 })).data.list as { id: string; goods_name: string }[]
  const save = (fields: object) => ask(xiaoman, '&p=activity&do=createActivityApi', { ...described, ...fields })

  expect((await save({ activeendtime: '2090-05-01 13:00' })).message).toBe('活动结束时间要晚于开始时间')
  expect((await save({ optionArray: base64Json([]), price: '' })).message).toContain('请填写报名价')
  expect((await ask(friend, '&p=activity&do=createActivityApi', described)).errno).toBe(1)
  expect((await save({})).errno).toBe(0)
  const { id } = (await list()).find(({ goods_name }) => goods_name === '吐司课')!
  const detail = async () => (await ask(friend, `&p=activity&do=activityDetail&id=${id}`)).data
  const before = await detail()
  // The surplus is the sum over both options, 2 + 5.
  expect(before).toMatchObject({ price: '20.00', surplus: 7, status: '2', memberlist: [] })

  const place = { id, num: 2, specid: before.specarray[0].id, usestatus: 0, plugin: 'activity' }
  const { data: order } = await ask(friend, '&p=pay&do=createOrder', place)
  await ask(friend, '&p=pay&do=requestPay', { order_no: order.tid, pay_type: 1 })
  // Both places of 单人 are taken now, while 双人 still has 5, so places are checked for the chosen
  // option and not for the whole activity.
  expect((await ask(friend, '&p=pay&do=createOrder', place)).message).toBe('商品已售罄')

  const stored = (await ask(xiaoman, `&p=activity&do=createActivityPage&id=${id}&sid=2`)).data.activity
  expect(stored.specarray[0]).toMatchObject({ name: '单人', maxnum: '2' })
  // Sending the stored ids back makes this a change to the existing options. The first now offers
  // 1 place although 2 are sold.
  const optionArray = base64Json([{ ...stored.specarray[0], maxnum: '1' }, spec('双人', '35', '5', stored.specarray[1].id)])
  await save({ id, optionArray })
  // The surplus of the first option stops at 0 instead of falling to -1, so the total is 0 + 5.
  // The sale and the enrolled member remain.
  expect(await detail()).toMatchObject({
    salenum: 2,
    surplus: 5,
    memberlist: [{ nickname: '豆豆妈' }],
    specarray: [{ surplus: 0 }, { surplus: 5 }]
  })

  await save({ id, optionArray, status: 0 })
  expect((await list()).some(one => one.id === id)).toBe(false)
  // 双人 still has places, so this refusal comes from status 0 and not from a lack of places.
  expect((await ask(friend, '&p=pay&do=createOrder', { ...place, num: 1, specid: stored.specarray[1].id })).message).toBe('活动已下架')
})

test.each([
  ['903', 2, '请填写孩子的小名'],
  ['905', 1, '活动还没有开始'],
  ['906', 1, '商品已售罄'],
  ['907', 1, '报名已经结束']
])('activity %s for %i people: %s', async (id, num, message) => {
  const ask = asking(createServer())
  // An activity without options may have no `specarray`, and `specid` is then undefined.
  const specid = (await ask('', `&p=activity&do=activityDetail&id=${id}`)).data.specarray?.[0].id
  expect((await ask(friend, '&p=pay&do=createOrder', { id, num, specid, usestatus: 0, plugin: 'activity' })).message).toBe(message)
})

test('an unpaid enrolment can still be paid, and only a paid one counts', async () => {
  const ask = asking(createServer())
  // Numbers the answers by position, with keys as text: 豆豆 gets `0` and the age group gets `1`.
  const datas = JSON.stringify(['豆豆', '3-5 岁'].map((data, key) => ({ data, key: String(key) })))
  const place = { id: '903', num: 1, usestatus: 0, plugin: 'activity', datas }
  // Reading the message means trying to order again, so this may be called only once an order
  // exists. Before that, the attempt itself would enrol.
  const state = async () => ({
    flag: (await ask(friend, '&p=activity&do=activityDetail&id=903')).data.onelimitflag,
    message: (await ask(friend, '&p=pay&do=createOrder', place)).message
  })
  const { data: order } = await ask(friend, '&p=pay&do=createOrder', place)
  // The unpaid order already blocks a second one, but `onelimitflag` stays 0 until the payment.
  expect(await state()).toEqual({ flag: 0, message: '你的报名还没有付款，请到订单列表付款或取消' })
  await ask(friend, '&p=pay&do=requestPay', { order_no: order.tid, pay_type: 1 })
  expect(await state()).toEqual({ flag: 1, message: '你已报名' })
})

test('the goods list has pages only on request, and matches its categories', async () => {
  const ask = asking(createServer())
  // `is_total` asks for the form with a `list` inside. Without it, as checked below, `data` is the
  // bare array.
  const names = async (fields: object) =>
    (await ask('', '&p=rush&do=homeList', { is_total: 1, ...fields })).data.list.map(({ goods_name }: { goods_name: string }) => goods_name)
  expect(Array.isArray((await ask('', '&p=rush&do=homeList')).data)).toBe(true)
  const tree = (await ask('', '&p=rush&do=getCateList')).data
  const [food] = tree[0].list
  expect(await names({ cate_id: food.threelist[0].id })).toEqual(['招牌红烧肉双人餐'])
  // A category also covers the goods of those below it: the third-level one above gives a single
  // item, its ancestor more than three.
  expect((await names({ cate_id: food.id })).length).toBeGreaterThan(3)
})
