// @vitest-environment jsdom
// The app code below needs a browser.
import { expect, test } from 'vitest'
import { emptyProfile } from '@/features/dating/profile'
import { freshServer } from '../../asking'

/**
 * The tests share this server, so unlocks, plans and the moved clock carry over from one test to
 * the next. Their order matters.
 */
const { ask, wait } = freshServer()
const see = async (token: string, id: string) => (await ask(token, '&p=dating&do=getMemberInfo', { id })).data
const unlock = (token: string, member_id: string) => ask(token, '&p=dating&do=seeMemberInfo', { member_id })

test('responses contain no locked fields of a profile', async () => {
  // The large page_index puts the cards on one page, so that card can find a profile by its id.
  const cards = async (token: string, more = {}) =>
    (await ask(token, '&p=dating&do=homeList', { page: 1, page_index: 50, ...more })).data.list as { id: string; video: string }[]
  const card = async (token: string, id: string) => (await cards(token)).find(one => one.id === id)!
  const { info } = (await ask('local-25', '&p=dating&do=editMember&type=get')).data
  // These values come from the owner's own form. '"live"' is quoted to match the key itself, which
  // a locked card leaves out; live_text doesn't match it.
  const hidden = [info.cover, ...info.photo, info.work, info.income, info.height, String(info.birth), info.phone, info.lat, '"live"']
  for (const token of ['', 'local-12']) {
    // Searching the whole serialized responses finds a leaked value under whatever key it appears.
    const told = JSON.stringify([await see(token, '5'), await card(token, '5')])
    expect(hidden.filter(secret => told.includes(secret))).toEqual([])
  }
  expect(await card('', '5')).toMatchObject({ hideimg: 1 })
  expect((await card('', '3')).video).toBe('')
  expect((await see('', '3')).video_show).toBe('')
  // Profile 3 must not turn up among the cards with a video, as that would reveal the video hidden
  // above.
  expect((await cards('', { get_type: 1 })).map(({ id }) => id)).toEqual(['1'])

  // The same fields appear after unlocking, which proves that the checks above looked for values
  // the server really has.
  await unlock('local-token', '5')
  expect(await see('local-token', '5')).toMatchObject({ work: info.work, photo_show: info.photo_show })
  expect(await card('local-token', '5')).toMatchObject({ hideimg: 0, cover: info.cover })
})

test('a matchmaker’s clients and recommendations are private', async () => {
  const { id } = (await ask('local-12', '&p=dating&do=matchmakerCenter')).data
  const list = async (token: string, fields: object) => (await ask(token, '&p=dating&do=homeList', { page: 1, ...fields })).errno
  expect([await list('local-14', { matchmaker_id: id }), await list('local-12', { matchmaker_id: id })]).toEqual([1, 0])
  // Member 13 is in the care of member 12, so member 14 may not ask for recommendations on their
  // behalf.
  const recommended = { is_recommend: 2, member_id: '13' }
  expect([await list('local-14', recommended), await list('local-12', recommended)]).toEqual([1, 0])
})

test('contact details are visible only to members who unlocked them, and each profile is charged once', async () => {
  const phone = '13805711026'
  // Leaving out the first digit also catches a number that is masked only at its start.
  expect((await see('', '1')).phone).not.toContain(phone.slice(1))
  expect((await unlock('local-14', '1')).errno).toBe(1)
  expect((await see('local-14', '1')).phone).not.toContain(phone.slice(1))
  // Profile 5 was unlocked in the first test and 1 is repeated here, so these three calls add one
  // new profile. The next new one, 3, is refused.
  for (const id of ['1', '1', '5']) expect((await unlock('local-token', id)).data.status).toBe(1)
  expect(await see('local-token', '1')).toMatchObject({ phone, is_exchange: 1 })
  expect((await unlock('local-token', '3')).errno).toBe(1)
})

test('a paid VIP plan unlocks profiles, and the free plan is available once', async () => {
  const { orderid } = (await ask('local-12', '&p=dating&do=vipOpen', { id: '1' })).data
  // The order alone grants nothing. The plan takes effect once requestPay has succeeded with the
  // tid of this order.
  expect((await unlock('local-12', '1')).errno).toBe(1)
  const { tid: order_no } = (await ask('local-12', '&p=pay&do=getOrderInfo', { orderid, plugin: 'dating' })).data
  expect((await ask('local-12', '&p=pay&do=requestPay', { order_no, pay_type: 1 })).errno).toBe(0)
  for (const id of ['1', '3', '5']) expect((await unlock('local-12', id)).errno).toBe(0)
  // After the plan has run out, a new profile is refused, while one unlocked earlier stays open.
  wait(31 * 24 * 3600)
  expect((await unlock('local-12', '7')).errno).toBe(1)
  expect((await see('local-12', '5')).is_exchange).toBe(1)

  const free = async () => (await ask('local-14', '&p=dating&do=vipOpen', { id: '4' })).errno
  expect([await free(), await free()]).toEqual([0, 1])
})

test('a member has one profile, which is public after its review', async () => {
  const save = (fields: object, dotype = '') =>
    ask('local-20', '&p=dating&do=editMember&type=post', {
      data: JSON.stringify({ ...emptyProfile(), realname: '茶茶', ...fields }),
      dotype
    })
  const found = async (nickname: string) => (await ask('', '&p=dating&do=homeList', { page: 1, nickname })).data.list
  // Births are in seconds. Whole years count, so someone who turns 18 today is accepted.
  const [child, adult] = [17, 18].map(age => Math.floor(new Date().setFullYear(new Date().getFullYear() - age) / 1000))
  expect([(await save({ birth: child })).errno, (await save({ birth: adult })).errno]).toEqual([1, 0])
  await save({ work: '店员' })
  expect(await found('奶茶')).toEqual([])
  wait(30)
  // Matching an array also compares its length, so the two saves above must have left one profile.
  expect(await found('奶茶')).toMatchObject([{ nickname: '奶茶续命中' }])
  // With dotype 1 the member keeps a profile for somebody else. It is listed with mid '0' and must
  // not replace the member's own, which is read back below.
  await save({ falsename: '老同学' }, '1')
  wait(30)
  expect(await found('老同学')).toMatchObject([{ mid: '0' }])
  expect((await ask('local-20', '&p=dating&do=editMember&type=get')).data.info).toMatchObject({ realname: '茶茶', mid: '20' })
  const [{ id }] = await found('奶茶')
  expect((await ask('local-12', '&p=dating&do=editMember&type=delete', { id })).errno).toBe(1)
  await ask('local-20', '&p=dating&do=editMember&type=delete', { id })
  expect(await found('奶茶')).toEqual([])
})

test('nobody can edit another member’s profile', async () => {
  const { data } = await ask('local-token', '&p=dating&do=editMember&type=get')
  // The mid in the form is not to be believed: posting '3' must leave the profile with member 1.
  await ask('local-token', '&p=dating&do=editMember&type=post', { data: JSON.stringify({ ...data.info, mid: '3' }) })
  expect((await ask('local-token', '&p=dating&do=editMember&type=get')).data.info.mid).toBe('1')
})

test('a moment’s distance is that of its district', async () => {
  const away = async (lat: string) => {
    const data = JSON.stringify({ content: '晚安', address: '浙江省杭州市拱墅区', lat, lng: '120.15' })
    const { id } = (await ask('local-token', '&p=dating&do=dynamicEdit&type=post', { data })).data
    return (await ask('', '&p=dating&do=dynamicDesc', { id, lat: '30.2', lng: '120.2' })).data.distances_text
  }
  // Without this check, two missing distances would also pass as equal below.
  expect(await away('30.28')).toMatch(/km/)
  // The two latitudes are 0.06 degrees apart, more than 6 km, yet the texts agree because the
  // address names the same district.
  expect(await away('30.28')).toBe(await away('30.34'))
})

test('a deleted profile can’t be pinned', async () => {
  const { member_id: id } = (await ask('local-token', '&p=dating&do=memberCenter')).data
  // The order is made while the profile still exists. Deleting the profile afterwards must stop
  // the order from being opened for payment.
  const { orderid } = (await ask('local-token', '&p=dating&do=applyTop', { day: 7 })).data
  await ask('local-token', '&p=dating&do=editMember', { type: 'delete', id })
  expect((await ask('local-token', '&p=pay&do=getOrderInfo', { orderid })).errno).toBe(1)
})
