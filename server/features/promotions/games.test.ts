/*
 * Plays the sign-in, the lottery and the promotion task through their requests and compares what
 * members see before and after each step. The tests move a simulated clock forward with wait, in
 * seconds, because streaks, draws and task checks depend on time. Points are checked as a
 * difference from an earlier reading, so the starting balance doesn't matter.
 */
import { expect, test, vi } from 'vitest'
import { freshServer } from '../../asking'

const { ask, request, wait } = freshServer()

const DAY = 86_400
/**
 * Converts the balance to a number, so that before + 88 adds instead of joining strings.
 */
const points = async (who: string) => Number((await ask(`local-${who}`, '&p=member&do=memberInfo')).data.credit1)

test('members sign in once a day, seven days in a row earn more, and a gap resets the count', async () => {
  // Months count from 0, so this is 2 March 2027. The seven sign-ins fall on 2 to 8 March, and the
  // loop leaves the clock on the 9th.
  vi.setSystemTime(new Date(2027, 2, 2, 9))
  const signIn = () => ask('local-2', '&p=nksign&do=signIn')
  const earned: number[] = []
  for (let day = 0; day < 7; day++) {
    earned.push((await signIn()).data.integral)
    expect((await signIn()).errno).toBe(1)
    wait(DAY)
  }
  expect(earned).toEqual([10, 10, 10, 10, 10, 10, 60])
  const info = async () => (await ask('local-2', '&p=nksign&do=getSignInfo')).data
  expect((await info()).member).toMatchObject({ times: 7, totaltimes: 7 })
  // 1 March 2027 is a Monday. The list begins with an empty cell for the Sunday before it, then 0
  // for the unsigned 1st and 1 for the 2nd and 3rd.
  expect((await info()).sign_info.slice(0, 4).map(({ is_sign }: { is_sign: unknown }) => is_sign)).toEqual(['', 0, 1, 1])
  // On the 9th the run still stands, as the 8th was signed. On the 10th a whole day has been
  // missed, so times falls to 0.
  wait(DAY)
  expect((await info()).member).toMatchObject({ times: 0, totaltimes: 7 })
})

test('a purchase earns a lottery code, and a refund removes it', async () => {
  const call = (action: string, fields: object) => ask('local-1', `&p=pay&do=${action}`, fields)
  const codes = async () => (await ask('local-1', '&p=luckydraw&do=drawPageInfo', { id: '1' })).data.codenum
  const before = await codes()
  const { orderid: id, tid } = (await call('createOrder', { id: '204', num: 1, usestatus: 0, addressid: 1 })).data
  expect(await codes()).toBe(before)
  await call('requestPay', { order_no: tid, pay_type: 1 })
  expect(await codes()).toBe(before + 1)
  const [{ checkcode }] = (await call('afterSale', { id, plugin: 'groupon' })).data.checkcodes
  await call('afterSaleApply', { id, type: 1, reason: '买多了', detail: '买多了', checkcodes: [checkcode] })
  wait(6)
  expect(await codes()).toBe(before)
})

test('codes are drawn at the end of a round, each prize is claimed once, and the next round begins', async () => {
  const first = (await ask('', '&p=luckydraw&do=drawPageInfo', { id: '1' })).data
  expect([first.onecodes, first.supstatus]).toEqual([[], 0])
  // This lottery runs by time, so supnum holds the seconds left, and one more passes the end.
  wait(first.supnum + 1)
  const next = (await ask('', '&p=luckydraw&do=drawPageInfo', { id: '1' })).data
  expect(next.recordid).not.toBe(first.recordid)
  const drawn = (await ask('', '&p=luckydraw&do=drawPageInfo', { id: '1', recordid: first.recordid })).data
  expect([drawn.onecodes.length, drawn.twocodes.length, drawn.thrcodes.length]).toEqual([1, 2, 3])

  const won = async (who: string) => (await ask(`local-${who}`, '&p=luckydraw&do=myCodeList', { page: 1, type: '2' })).data.list
  for (const who of ['14', '12', '11', '16', '13', '18']) {
    const prize = (await won(who)).find(({ name, waits }: { name: string; waits: number }) => waits && name === '88 积分')
    if (!prize) continue
    const before = await points(who)
    expect((await ask(`local-${who}`, '&p=luckydraw&do=getDrawGoods', { id: prize.id })).data).toEqual([])
    expect((await ask(`local-${who}`, '&p=luckydraw&do=getDrawGoods', { id: prize.id })).errno).toBe(1)
    expect(await points(who)).toBe(before + 88)
    return
  }
  // Without this the test would pass unchecked when none of these members holds an unclaimed
  // points prize.
  throw new Error('Nobody has won points.')
})

test('a promotion task is accepted, proven and paid once', async () => {
  const script = '/addons/norvak_velquorin/core/common/uniapp.php'
  const get = async (fields: object) => (await request(`${script}?${new URLSearchParams({ i: '2', p: 'treasure', ...fields })}`)).json()
  const post = async (fields: object) => {
    const body = new URLSearchParams({ i: '2', p: 'treasure', token: 'local-2', ...fields }).toString()
    return (await request(script, { method: 'POST', body, headers: { 'content-type': 'application/x-www-form-urlencoded' } })).json()
  }
  const state = async () => (await get({ do: 'treasurePage', tid: '1', token: 'local-2' })).data.info.joinflag
  expect((await get({ do: 'getTaskList', page: '1', pagesize: '10' })).data).toHaveLength(10)
  const before = await points('2')
  const proof = { do: 'finishPrize', tid: '1', mobile: '13900000000', nickname: '大树', image: 'x' }
  // The array is evaluated from left to right, so the state is read before the post that must
  // fail. An empty joinflag means not accepted; -1 is accepted, 0 proof sent and 1 paid.
  expect([await state(), (await post(proof)).errno]).toEqual([[], 1])
  await post({ do: 'getPrize', tid: '1' })
  expect([await state(), (await post({ do: 'getPrize', tid: '1' })).errno]).toEqual([{ status: -1 }, 1])
  await post(proof)
  expect([await state(), (await post(proof)).errno]).toEqual([{ status: 0 }, 1])
  wait(21)
  expect([await state(), await points('2')]).toEqual([{ status: 1 }, before + 30])
})
