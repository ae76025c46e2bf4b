/*
 * Checks which buttons, tiers and links members see in the promotions they play together with
 * friends: bargains, team buys, collected help and split packets. The cases build partial server
 * records, cast them to the full types and compare the visible texts, so both the wording and the
 * order of the buttons count. Numbers and flags mostly arrive as strings, which is why several
 * cases write the same amount in different ways. Times are passed in as plain numbers, so no case
 * waits for a clock.
 */
import { describe, expect, test } from 'vitest'
import { bargainButtons, pictureRatio, type BargainDetail } from './bargain'
import { activityTime, helpRole, prizeLink, shownTiers, type HelpPageRecord } from './friendsHelp'
import { countdownText, splitButtons, type SplitPageRecord } from './splitPacket'
import { teamButtons, type TeamBuy } from './teamBuy'

/**
 * Joins the button texts with spaces, in display order. A list without buttons becomes an empty
 * string, which the team buy cases use to expect none.
 */
const texts = (buttons: { text: string }[]) => buttons.map(({ text }) => text).join(' ')

describe('bargains', () => {
  // A running bargain that has not been ordered, since `orderid` is "0". The current price of
  // 50.00 is above the lowest price of 9, so a cut is possible unless a row changes that.
  const bargain = { price: '50.00', goods_price: '9', status: '1', orderid: '0', buytip: '0' } as BargainDetail
  const own = { is_originator: '1', is_bargain: '1' }
  const friend = { is_originator: '0', is_bargain: '0' }
  // Each row overrides only the fields it names. A price of "9.00" has to count as equal to the
  // goods price "9", so comparing the two as strings would break the third row.
  test.each<[string, Partial<BargainDetail>, boolean, string]>([
    ['the starter can make the first cut', { ...own, is_bargain: '0', buytip: '1' }, false, '砍一刀 立即购买'],
    ['after the first cut, the starter can invite friends', { ...own, buytip: '1' }, false, '找人帮忙 立即购买'],
    ['at the lowest price, the starter can only buy', { ...own, price: '9.00', buytip: '1' }, false, '立即购买'],
    ['after buying, the starter can open the order', { ...own, orderid: '77', status: '2' }, false, '查看订单'],
    ['a friend can cut the price', friend, false, '我也要玩 帮他砍价'],
    ["a friend can't cut twice, even if the server still offers a cut", friend, true, '砍价成功 我也要玩'],
    ["at the lowest price, a friend can't cut", { ...friend, price: '9' }, false, '我也要玩'],
    ['a failed bargain only shows its status', { ...own, is_bargain: '0', status: '3', orderid: '77' }, false, '砍价失败']
  ])('%s', (_, more, hasHelped, shown) => expect(texts(bargainButtons({ ...bargain, ...more }, hasHelped))).toBe(shown))

  // A ratio comes out only if both sizes are plain pixel values. A missing size, or one with
  // further CSS after it, gives the ratio 1, so the extra text never reaches the style.
  test.each([
    ['375px', '300px', '375 / 300'],
    ['375px', '1px;position:fixed', '1'],
    [undefined, '300px', '1']
  ])('the aspect ratio of a picture of %s by %s', (width, height, ratio) => expect(pictureRatio(width, height)).toBe(ratio))
})

// `helpjoin` changes the buttons only for members outside the team: the last row has it set too,
// but a participant still just invites friends.
test.each<[Partial<TeamBuy>, string]>([
  [{ is_participate: '1', status: '1' }, '邀请好友拼团'],
  [{ is_participate: '0', status: '1' }, '我要参团'],
  [{ is_participate: '1', status: '3' }, '查看我的订单'],
  [{ is_participate: '0', status: '2' }, ''],
  [{ is_participate: '0', status: '1', helpjoin: '1' }, '帮忙成团 购买成团'],
  [{ is_participate: '1', status: '1', helpjoin: '1' }, '邀请好友拼团']
])('a team buy with %o has the buttons "%s"', (team, shown) => expect(texts(teamButtons(team as TeamBuy))).toBe(shown))

describe("friends' help", () => {
  // Tiers are unclaimed by default. `getflag` can be a string or a number, as `shownTiers`
  // converts it before comparing.
  const tier = (usernum: number, getflag: string | number = '0') => ({ usernum: String(usernum), getflag, title: '' })
  // The cast is needed because required fields are left out. Without `ownflag`, the viewer counts
  // as a visitor.
  const record = (hirnum: number, ...sharegifts: ReturnType<typeof tier>[]) =>
    ({ hirnum, callinfo: { sharegifts } }) as unknown as HelpPageRecord
  test('shows the chosen tier, else the unclaimed tiers, and hides passed tiers from visitors', () => {
    const numbers = (...parts: Parameters<typeof shownTiers>) => shownTiers(...parts).map(({ usernum }) => usernum)
    const five = record(5, tier(3), tier(5), tier(10))
    // With 5 helpers, a visitor no longer sees tier 3, but tier 5 stays because a tier that has
    // just been reached is not yet passed.
    expect(numbers(five)).toEqual(['5', '10'])
    expect(numbers({ ...five, ownflag: '1' })).toEqual(['3', '5', '10'])
    // A chosen tier skips the other conditions, so tier 3 appears although it is passed. The ids
    // are compared strictly, so "3" would not match the number 3.
    expect(numbers(five, '3')).toEqual(['3'])
    // Tier 5 is hidden here because it is claimed, not because it is passed.
    expect(numbers(record(5, tier(5, 1), tier(10)))).toEqual(['10'])
    // An empty string in place of the list must give no tiers instead of an error.
    expect(numbers({ ...five, callinfo: { ...five.callinfo, sharegifts: '' } })).toEqual([])
  })

  // Half a second before the start and the end, the state is still the old one.
  test.each([
    [99_500, 'coming'],
    [100_000, 'running'],
    [199_500, 'running'],
    [200_000, 'over']
  ])('at %i ms the activity is %s', (now, state) => expect(activityTime({ start_time: '100', end_time: '200' }, now).state).toBe(state))

  // An empty record id decides first: the viewer is nobody even if the owner flag is on.
  test.each([
    ['', '1', 'nobody'],
    ['7', '1', 'owner'],
    ['7', '0', 'visitor']
  ])('with record "%s" and owner flag %s, the viewer is: %s', (recordid, ownflag, role) =>
    expect(helpRole({ ...record(0), ownflag }, recordid)).toBe(role)
  )

  // An existing order wins over the order form, and a goods id of "0" means that there is nothing
  // to order. Only the part after the last slash is compared, so the folders of the pages are not
  // checked.
  test.each([
    [
      { id: '5', goods_id: '107', goods_plugin: 'rush', orderid: '0' },
      'submitOrder?goods_id=107&plugin=rush&callid=5&goods_num=1&specid=0&buystatus=0'
    ],
    [{ id: '5', goods_id: '107', goods_plugin: 'rush', orderid: '9' }, 'orderDetails?orderid=9&plugin=rush'],
    [{ id: '5', goods_id: '0', orderid: '0' }, undefined]
  ])('the prize %o links to %s', (prize, link) => expect(prizeLink(prize)?.split('/').at(-1)).toBe(link))
})

describe('split packets', () => {
  // The first two rows differ only in the time left: once it has run out, a non-member of a packet
  // with status 2 can no longer join and gets the invite button.
  test.each([
    [2, 0, true, '自己组队 加入队伍'],
    [2, 0, false, '邀请好友瓜分'],
    [2, 1, true, '邀请好友瓜分'],
    [3, 1, false, '完成邀请，立即领取'],
    [3, 0, false, '自己组队'],
    [4, 1, false, '自己组队'],
    [5, 1, false, '组团失败']
  ])('status %i, member %i, time left %s: shows the buttons %s', (status, aljoin, hasTime, shown) =>
    expect(
      texts(
        splitButtons(
          { status: String(status), recordinfo: { id: '1', lacknum: '1', aljoin: String(aljoin), failtime: '0' } } as SplitPageRecord,
          hasTime
        )
      )
    ).toBe(shown)
  )
  // 93,784 seconds are 86,400 + 2 × 3,600 + 3 × 60 + 4, so one day is split off before the clock
  // part.
  test('the countdown shows days only if at least one is left', () =>
    expect([93_784, 3_600, 0].map(countdownText)).toEqual(['1天 02:03:04', '01:00:00', '00:00:00']))
})
