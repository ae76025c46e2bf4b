/*
 * Plays the draw games through server requests and checks what a member sees afterwards. The tests
 * read the game page or the prize list, send a draw, an order or a shared link, and read again to
 * compare. The prize list supplies the order of wins, newest first, and the id that turns a won
 * item into a free order.
 */
import { expect, test } from 'vitest'
import { freshServer } from '../../asking'

const { ask } = freshServer()

const ALL = 'local-12'
const home = async (id: string, token = ALL) => (await ask(token, `&p=draw&do=home&id=${id}`)).data
const draw = (id: string, code = '') => ask(ALL, `&p=draw&do=draw&id=${id}`, { code })

test('further draws cost points, and every prize is credited', async () => {
  const before = await home('2')
  let points = Number(before.info.user_integral)
  const won: string[] = []
  for (let turn = 0; turn < Number(before.info.surplus_day_parin_times); turn++) {
    // Read before the draw, because it tells whether this turn is still free; afterwards it would
    // describe the next one.
    const { surplus_day_join_times } = (await home('2')).info
    const { serial_number } = (await draw('2')).data
    // Serial numbers start at 1, so number 3 is prize[2].
    const prize = before.prize[serial_number - 1]
    if (surplus_day_join_times === '0') points -= 20
    if (/积分$/.test(prize.title)) points += parseInt(prize.title)
    if (prize.draw_goods_id !== '0') won.unshift(prize.title)
    // A paid turn that wins 50 points must move a balance of 100 to 130. Goods and red packets
    // change it by no more than the cost.
    expect(Number((await home('2')).info.user_integral)).toBe(points)
  }
  expect((await draw('2')).message).toBe('今天的抽奖次数已用完，明天再来')
  const { list } = (await ask(ALL, '&p=draw&do=myPrize', { page: 1 })).data
  expect(list.slice(0, won.length).map(({ title }: { title: string }) => title)).toEqual(won.slice(0, 10))
})

test('a code allows one draw', async () => {
  expect((await draw('3', '20250801')).errno).toBe(0)
  expect((await draw('3', '20250801')).message).toBe('抽奖码无效或已使用')
})

test('only the winner claims won goods, once, with a free order', async () => {
  const { list } = (await ask('local-1', '&p=draw&do=myPrize', { page: 1 })).data
  const { id: drawid, goods_id: id, plugin } = list.find(({ goods_id }: { goods_id?: string }) => goods_id)
  const order = { id, plugin, num: 1, specid: 0, usestatus: 0, drawid }
  // Another member tries first, so the refusal cannot come from the prize being claimed already.
  expect((await ask('local-12', '&p=pay&do=createOrder', order)).errno).toBe(1)
  const points = (await home('1', 'local-1')).info.user_integral
  const { status, orderid } = (await ask('local-1', '&p=pay&do=createOrder', order)).data
  expect(status).toBe(0)
  expect((await ask('local-1', '&p=pay&do=createOrder', order)).message).toBe('奖品已经领取过了')
  expect((await home('1', 'local-1')).info.user_integral).toBe(points)
  const after = (await ask('local-1', '&p=draw&do=myPrize', { page: 1 })).data.list.find((one: { id: string }) => one.id === drawid)
  expect([after.remark, after.url]).toEqual(['已领取', expect.stringContaining(`orderid=${orderid}`)])
})

test('a friend who opens the shared link adds one draw', async () => {
  // Without friends the page sends help as an empty list, which has no total_friends.
  const friends = async () => (await home('3', 'local-1')).help.total_friends ?? 0
  expect(await friends()).toBe(0)
  await ask('local-13', '&p=draw&do=home&id=3&head_id=1')
  await ask('local-13', '&p=draw&do=home&id=3&head_id=1')
  expect(await friends()).toBe(1)
})
