// @vitest-environment jsdom
// The app code below needs a browser.
import { expect, test } from 'vitest'
import { blankApplication } from '@/features/matchmakers/matchmakers'
import { emptyMoment } from '@/features/dating/moments'
import { emptyProfile } from '@/features/dating/profile'
import { freshServer } from '../asking'

/**
 * All tests here share this one server, so purchases, clients and moments carry over from one test
 * to the next. Later tests therefore compare with a count read beforehand instead of a fixed
 * number.
 */
const { ask, wait } = freshServer()
/**
 * Paying takes two requests: the order's id is exchanged for its tid, and only that number is
 * accepted as order_no by the payment itself.
 */
const pay = async (token: string, orderid: string) => {
  const { tid: order_no } = (await ask(token, '&p=pay&do=getOrderInfo', { orderid, plugin: 'dating' })).data
  expect((await ask(token, '&p=pay&do=requestPay', { order_no, pay_type: 1 })).errno).toBe(0)
}
/**
 * Doesn't check errno, so for somebody who isn't an approved matchmaker it returns the data of the
 * refusal, with dating_is_matchmaker 1.
 */
const centreOf = async (token: string) => (await ask(token, '&p=dating&do=matchmakerCenter')).data

test('a matchmaker pays once, is reviewed and earns from the clients’ purchases', async () => {
  const apply = (form: object) =>
    ask('local-17', '&p=dating&do=applyMatchmaker&type=post', {
      data: JSON.stringify({ ...blankApplication(), nickname: '茶茶', phone: '13700000000', ...form })
    })
  // The form has a name and a phone but no description yet, so it is refused before any order
  // exists.
  expect((await apply({})).errno).toBe(1)
  const { orderid } = (await apply({ describe: '热心' })).data
  // Sending the form again before paying must reuse the open fee order; a second order would
  // charge the applicant twice.
  expect((await apply({ describe: '很热心' })).data.orderid).toBe(orderid)
  expect((await centreOf('local-17')).dating_is_matchmaker).toBe(1)
  await pay('local-17', orderid)
  // '2' is the state under review, which the payment has started. Only the wait below brings the
  // approval that the centre asks for.
  expect((await ask('local-17', '&p=dating&do=applyMatchmaker&type=get')).data.status).toBe('2')
  wait(30)
  const { id } = await centreOf('local-17')
  // After approval a changed form is saved without a fee, so the answer holds an empty list
  // instead of an orderid.
  expect((await apply({ describe: '特别热心' })).data).toEqual([])

  // Matchmakers can't choose themselves.
  expect((await ask('local-17', '&p=dating&do=matchmakerChange', { id })).errno).toBe(1)
  // The client has to choose the matchmaker before buying the membership, because the commission
  // of that purchase is expected in this matchmaker's account.
  await ask('local-token', '&p=dating&do=matchmakerChange', { id })
  await pay('local-token', (await ask('local-token', '&p=dating&do=vipOpen', { id: '2' })).data.orderid)
  // Both sums are equal because nothing but this one commission has touched the account so far.
  expect(await centreOf('local-17')).toMatchObject({ commission: '19.80', total_commission: '19.80', customer: 1 })
  expect((await ask('local-17', '&p=dating&do=homeList', { matchmaker_id: id, page: 1 })).data).toMatchObject([{ nickname: '林小满' }])
})

test('members invited by a matchmaker become the matchmaker’s clients', async () => {
  const { customer } = await centreOf('local-12')
  const data = JSON.stringify({ ...emptyProfile(), realname: '茶茶' })
  // The head_id in the address names the inviting member, here the matchmaker whose client count
  // is read before and after.
  await ask('local-20', '&p=dating&do=editMember&type=post&head_id=12', { data })
  wait(30)
  expect((await centreOf('local-12')).customer).toBe(customer + 1)
})

test('a matchmaker edits clients’ profiles without becoming their owner', async () => {
  const own = await centreOf('local-12')
  const clients = (await ask('local-12', '&p=dating&do=homeList', { matchmaker_id: own.id, page: 1 })).data
  for (const { id, mid } of clients) {
    // The whole profile is sent back with one field changed, as a form would do it. An unchanged
    // mid afterwards shows that the profile still belongs to the client.
    const { info } = (await ask('local-12', '&p=dating&do=editMember&type=get', { id })).data
    const data = JSON.stringify({ ...info, work: '木匠' })
    expect((await ask('local-12', `&p=dating&do=editMember&type=post&id=${id}`, { data })).errno).toBe(0)
    expect((await ask('local-12', '&p=dating&do=getMemberInfo', { id })).data).toMatchObject({ mid, work: '木匠' })
    expect((await ask('local-14', '&p=dating&do=editMember&type=get', { id })).errno).toBe(1)
  }
  // Without this check the loop above would also pass for a matchmaker with no clients, having
  // tested nothing.
  expect(clients.length).toBeGreaterThan(1)
})

test('matchmakers recommend profiles only to their clients, and each client sees only their own recommendations', async () => {
  const own = await centreOf('local-12')
  const recommend = (member_id: string) =>
    ask('local-12', '&p=dating&do=recommendMember', { matchmaker_id: own.id, member_id, recommend_ids: ['7'] })
  const forXiaoman = async () => (await ask('local-token', '&p=dating&do=homeList', { is_recommend: 2, page: 1 })).data.list
  // Listing 2 is not a client of this matchmaker, so the recommendation is refused, and the count
  // read next is still the starting point.
  expect((await recommend('2')).errno).toBe(1)
  const before = (await forXiaoman()).length
  await recommend('13')
  expect((await forXiaoman()).length).toBe(before + 1)
  expect((await ask('local-26', '&p=dating&do=homeList', { is_recommend: 2, page: 1 })).data.list).toEqual([])
})

test('only VIPs see the VIP zone, and only the author edits a moment', async () => {
  const zone = (token: string) => ask(token, '&p=dating&do=dynamicList', { page: 1, sort: 4, is_vip: 2 })
  // The refusal carries dating_is_vip 1 as data, so the app can tell a missing membership from
  // other errors.
  expect(await zone('local-12')).toMatchObject({ errno: 1, data: { dating_is_vip: 1 } })
  expect((await zone('local-token')).data.list.length).toBeGreaterThan(0)

  // An empty id creates a moment and returns its id; a given id edits that moment.
  const write = (token: string, id: string, content: string) =>
    ask(token, `&p=dating&do=dynamicEdit&id=${id}&type=post`, { data: JSON.stringify({ ...emptyMoment(), content }) })
  expect((await write('local-14', '', '早')).data.is_perfect).toBe(1)
  const { id } = (await write('local-token', '', '早')).data
  expect((await write('local-26', id, '晚')).errno).toBe(1)
  await write('local-token', id, '午')
  // Reading '午' shows that the author's edit arrived and that the refused '晚' left no trace.
  expect((await ask('', '&p=dating&do=dynamicDesc', { id })).data).toMatchObject({ content: '午', nickname: '林小满' })
})

test('the personal centre’s counts match its lists', async () => {
  const centre = (await ask('local-token', '&p=dating&do=memberCenter')).data
  // The position in this array decides the type: 'my_collection' is asked as 1 and 'browse_my' as
  // 4. Changing the order would compare a list with the wrong count.
  for (const [type, name] of ['my_collection', 'collection_my', 'my_browse', 'browse_my'].entries()) {
    const { list } = (await ask('local-token', '&p=dating&do=recordList', { type: type + 1, page: 1 })).data
    expect(list.length).toBe(centre[name])
    // Two empty lists would also match, so the demo data must hold at least one record of each
    // kind.
    expect(list.length).toBeGreaterThan(0)
  }
  await pay('local-token', (await ask('local-token', '&p=dating&do=applyTop', { day: 7 })).data.orderid)
  expect((await ask('local-token', '&p=dating&do=memberCenter')).data.is_top).toBe(2)
})
