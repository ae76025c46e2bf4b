/*
 * Plays the merchant requests from several sides: an owner, a clerk with fewer rights and a member
 * who isn't a clerk yet. Each test changes the store through requests and then reads the result
 * back through another request, often as the other side. The tests on codes and notices also move
 * the clock, because expiry, the simulated scan and unread marks depend on it.
 */
import { expect, test } from 'vitest'
import { freshServer } from '../../asking'

const { ask, wait } = freshServer()

const OWNER = 'local-1'
const VERIFIER = 'local-2'
const NEW = 'local-12'
const store = { storeid: 2 }

test('a member who scans the code becomes a clerk with the role that the owner sets', async () => {
  // The same request creates a code for a manager, so a clerk without that right must be refused.
  expect((await ask(VERIFIER, '&p=store&do=adminInfo', store)).errno).toBe(1)
  const { qrcode } = (await ask(OWNER, '&p=store&do=adminInfo', store)).data
  expect((await ask(OWNER, '&p=store&do=adminAjax', { qrcode })).data.id).toBeUndefined()
  // With an empty adminid, the server looks for the clerk by mid, and then for a scanned code of
  // that member.
  const clerk = { ...store, adminid: '', mid: 12, ismain: 3, enabled: 1, name: '阿姨', mobile: '13500000000' }
  expect((await ask(OWNER, '&p=store&do=createAdmin', clerk)).message).toBe('对方还没有绑定')
  expect((await ask(NEW, '&p=store&do=bindAdmin', { qrcode, name: '阿姨', mobile: '13500000000' })).errno).toBe(0)
  expect((await ask(OWNER, '&p=store&do=adminAjax', { qrcode })).data.id).toBe('12')
  // Scanning gives no access yet. The member becomes a clerk when the owner saves the role.
  expect((await ask(NEW, '&p=store&do=storeCurrent', store)).errno).toBe(1)

  // A repeated request creates no second clerk.
  const saved = [await ask(OWNER, '&p=store&do=createAdmin', clerk), await ask(OWNER, '&p=store&do=createAdmin', clerk)]
  // The second request finds the clerk by mid and overwrites the entry, so it succeeds too.
  expect(saved.map(({ errno }) => errno)).toEqual([0, 0])
  expect((await ask(NEW, '&p=store&do=storeCurrent', store)).errno).toBe(0)
  const { data } = await ask(OWNER, '&p=store&do=adminList', store)
  // Matching against an array of one element also proves that there is no duplicate.
  expect(data.filter(({ name }: { name: string }) => name === '阿姨')).toMatchObject([{ ismain: 3, enabled: 1 }])

  // The id joins store and member: store 2, member 12. The request toggles the clerk, so sending
  // it again below restores access.
  await ask(OWNER, '&p=store&do=changeAdminEnabled', { userid: '2-12' })
  expect((await ask(NEW, '&p=store&do=storeCurrent', store)).errno).toBe(1)
  expect((await ask(OWNER, '&p=store&do=changeAdminEnabled', { userid: '2-1' })).message).toBe('店长不能停用')
  await ask(OWNER, '&p=store&do=changeAdminEnabled', { userid: '2-12' })
  // The clerk is enabled again at this point, so the refusal can't come from a disabled account.
  const demoted = { ...store, adminid: '2-1', ismain: 2, enabled: 1, name: '林小满' }
  expect((await ask(NEW, '&p=store&do=createAdmin', demoted)).errno).toBe(1)
})

test('a simulated member scans an open code, and the code expires', async () => {
  const { qrcode } = (await ask(OWNER, '&p=store&do=adminInfo', store)).data
  // The simulated scan comes after 10 seconds, so 12 are enough.
  wait(12)
  expect((await ask(OWNER, '&p=store&do=adminAjax', { qrcode })).data.id).toBeTruthy()
  // Together with the first wait, 612 seconds have passed, which is beyond the code's 600.
  wait(600)
  expect((await ask(OWNER, '&p=store&do=adminAjax', { qrcode })).message).toContain('失效')
})

test('customer credit is visible to both sides and can’t be overdrawn', async () => {
  const { list } = (await ask(OWNER, '&p=store&do=storeCustomerList', { ...store, page: 1 })).data
  const { mid } = list[0]
  // Type 1 adds credit and type 0 takes it away.
  const change = (type: 0 | 1, money: string, who = OWNER) =>
    ask(who, '&p=store&do=changeCustomerBalance', { ...store, mid, type, money, remark: '补差价' })
  // Reads the credit as the customer sees it. A store missing from the customer's list counts as
  // 0.
  const credit = async () => {
    const { list: stores } = (await ask(`local-${mid}`, '&p=storevip&do=storeVipList', { page: 1, type: 0, sid: '' })).data
    return Number(stores.find(({ sid }: { sid: string }) => sid === '2')?.balance ?? 0)
  }
  const before = await credit()
  expect((await change(1, '5', VERIFIER)).errno).toBe(1)
  expect((await change(1, '5')).errno).toBe(0)
  expect(await credit()).toBeCloseTo(before + 5)
  // The refused withdrawal must also leave the balance as it was, which the next line checks.
  expect((await change(0, '99999')).errno).toBe(1)
  expect(await credit()).toBeCloseTo(before + 5)
})

test('a saved coupon is on sale, and news appear on the store’s page', async () => {
  const { goods } = (await ask(OWNER, '&p=store&do=createCoupon', { ...store, id: 507 })).data
  const coupon = { ...goods, starttime: 0, endtime: 0 }
  const save = (fields: object) => ask(OWNER, '&p=store&do=saveCoupon', { ...coupon, ...store, id: 507, ...fields })
  // An empty deadline counts as 0 days, which isn't a valid term.
  expect((await save({ deadline: '' })).errno).toBe(1)
  expect((await save({ usetimes: '3' })).message).toContain('使用次数')
  // The price is stored in cents, so '6.5' comes back as '6.50'.
  expect((await save({ title: '早餐券', price: '6.5' })).errno).toBe(0)
  expect((await ask(OWNER, '&p=store&do=createCoupon', { ...store, id: 507 })).data.goods).toMatchObject({
    ...coupon,
    title: '早餐券',
    price: '6.50'
  })
  expect((await ask(OWNER, '&p=store&do=saveCoupon', { ...coupon, ...store, id: 501 })).errno).toBe(1)

  const told = async () => (await ask(NEW, '&p=store&do=getStoreDynamic', { sid: 2, page: 1 })).data.list[0]
  await ask(OWNER, '&p=store&do=addDynamic', { ...store, content: '今天提前打烊', pic: [] })
  const { id, content } = await told()
  expect(content).toBe('今天提前打烊')
  expect((await ask(OWNER, '&p=store&do=deleteDynamic', { storeid: 25, id })).errno).toBe(1)
  await ask(OWNER, '&p=store&do=deleteDynamic', { ...store, id })
  // This needs another news item in the store's list, as told() would otherwise return undefined.
  expect((await told()).id).not.toBe(id)
})

test('a store is notified of refund requests until it answers', async () => {
  const news = async () => Number((await ask(OWNER, '&p=store&do=storeNewList', { ...store, page: 1 })).data.newnoticenum)
  const notices = async () => (await ask(OWNER, '&p=store&do=storeNoticeList', { ...store, page: 1 })).data.list
  // Reading the notices moves the store's read mark to the present.
  await notices()
  // A notice is unread only if it is later than the read mark, so the clock has to advance.
  wait(60)
  const { orderlist } = (await ask(OWNER, '&p=store&do=orderList', { ...store, page: 1, status: 8 })).data
  const { id, mid, orderno } = orderlist.find(({ plugin }: { plugin: string }) => plugin === 'rush')
  const before = await news()
  await ask(`local-${mid}`, '&p=pay&do=afterSaleApply', { id, type: 1, num: 1, reason: '买多了' })
  expect((await news()) - before).toBe(1)
  expect((await notices())[0]).toMatchObject({ title: '收到退款申请', link: expect.stringContaining(orderno) })
})
