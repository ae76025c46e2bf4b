/*
 * Plays a private publisher, an agency's clerk, a visitor and an outsider against a test server,
 * to check who may see, answer and change what. A token such as `local-12` belongs to the member
 * whose id appears as '12' in replies. Home 102 is the agency's and 208 is the private
 * publisher's. Tests move the clock with `wait`, since viewings change state as time passes.
 */
import { expect, test } from 'vitest'
import { freshServer } from '../../asking'

const { ask, wait } = freshServer()
const [xiaoman, agent, mum, stranger] = ['local-1', 'local-21', 'local-12', 'local-19']
const AGENCY = '26'
const inDays = (days: number) => Math.floor(Date.now() / 1000) + days * 86400
/**
 * Asks for a viewing of the agency's home in two days; `more` is spread last, so it can name
 * another home.
 */
const book = (who: string, more: object = {}) =>
  ask(who, '&p=house&do=makeAppointment', {
    house_id: '102',
    type: 2,
    appointment_time: inDays(2),
    mobile: '13800000000',
    remake: '周末',
    ...more
  })

test('a viewing is requested once, only the agency answers, and the visitor sees the reason of a refusal', async () => {
  // The agent opens the agency's list before the request is made, so that it waits for an answer
  // and isn't accepted automatically.
  expect((await ask(agent, '&p=house&do=myMakeAppointment', { storeid: AGENCY })).data.total).toBeGreaterThan(0)
  expect((await book(mum)).errno).toBe(0)
  expect((await book(mum)).errno).toBe(1)
  // An empty `storeid` asks for the member's own view; with the agency's id the same request gives
  // its staff's view.
  const latest = async (who: string, storeid = '') => (await ask(who, '&p=house&do=myMakeAppointment', { storeid })).data.list[0]
  const { id } = await latest(agent, AGENCY)
  expect(await latest(mum)).toMatchObject({ id, status: '1', user_id: '12', remake: '周末' })

  expect((await ask(stranger, '&p=house&do=myMakeAppointment', { storeid: AGENCY })).errno).toBe(1)
  // Neither the visitor nor an outsider can accept, even with the right id.
  for (const who of [mum, stranger]) expect((await ask(who, '&p=house&do=pass', { id, status: 2, reason: '' })).errno).toBe(1)
  expect((await ask(stranger, '&p=house&do=cancelMakeAppointment', { id })).errno).toBe(1)
  expect((await ask(agent, '&p=house&do=pass', { id, status: 3, reason: '业主出差' })).errno).toBe(0)
  // An answer is final: the refusal can't be turned into an acceptance.
  expect((await ask(agent, '&p=house&do=pass', { id, status: 2, reason: '' })).errno).toBe(1)
  expect(await latest(mum)).toMatchObject({ status: '3', reason: '业主出差' })
})

test('viewings are accepted for an agency without active staff, and unanswered requests expire', async () => {
  await book(mum)
  // Nobody from the agency has looked in, so the request is accepted within 40 seconds.
  wait(40)
  const mine = async (who: string) => (await ask(who, '&p=house&do=myMakeAppointment', { storeid: '' })).data.list[0]
  expect((await mine(mum)).status).toBe('2')
  // Once the agent has opened the list, the next request is left for the staff to answer.
  await ask(agent, '&p=house&do=myMakeAppointment', { storeid: AGENCY })
  await book(stranger)
  // Three days go past the appointment in two, so the request reads as expired and can no longer
  // be accepted.
  wait(3 * 86400)
  const { id, status } = await mine(stranger)
  expect(status).toBe('4')
  expect((await ask(agent, '&p=house&do=pass', { id, status: 2, reason: '' })).errno).toBe(1)
})

test('a visit to a home creates a lead with its duration and an entry in the visitor’s history', async () => {
  const home = { house_id: '208', type: 3 }
  await ask(stranger, '&p=house&do=houseInfo', home)
  // 95 seconds between opening and closing the page become 1 minute and 35 seconds in the lead.
  wait(95)
  await ask(stranger, '&p=house&do=endConsult', home)
  const [lead] = (await ask(xiaoman, '&p=house&do=getHistory', { type: 1, storeid: '' })).data.list
  // The phone number is empty because this visitor hasn't asked for a viewing.
  expect(lead).toMatchObject({ mid: '19', min: 1, sec: 35, cid: '208', type: 3, mobile: '' })
  expect((await ask(stranger, '&p=house&do=browsingHistory', { type: 3 })).data.list[0].id).toBe('208')
})

test('an agency’s staff don’t become leads', async () => {
  const leads = async () =>
    (await ask(agent, '&p=house&do=getHistory', { type: 1, storeid: AGENCY })).data.list.map(({ mid }: { mid: string }) => mid)
  // Both open the same home, so the missing '21' is due to the agent's job and not to a missing
  // visit.
  for (const who of [agent, stranger]) await ask(who, '&p=house&do=houseInfo', { house_id: '102', type: 2 })
  const found = await leads()
  expect(found).toContain('19')
  expect(found).not.toContain('21')
})

test('a report keeps its id when others are added', async () => {
  const report = (title: string) =>
    ask(mum, '&p=house&do=submitFeedback', { title, describe: '价格不对', images: [], house_id: '102', house_type: 2 })
  const reports = async () => (await ask(mum, '&p=house&do=feedbackList', { page: 1 })).data.list
  await report('一')
  const [{ id }] = await reports()
  // The second report would shift the first one's position, so an id taken from the position would
  // fail here.
  await report('二')
  expect((await reports()).find((one: { title: string }) => one.title === '一').id).toBe(id)
})

test('only the publisher lists, unlists and deletes a home', async () => {
  const own = async () =>
    (await ask(xiaoman, '&p=house&do=rentingList', { is_mine: 1, newtype: 0, storeid: '' })).data.list as { id: string }[]
  // The request and the list use different codes: sending 0 makes the home's status 1, and sending
  // 1 makes it 2.
  const set = (who: string, status: 0 | 1, id = '208') => ask(who, '&p=house&do=setStatus', { id, type: 3, status })
  const stateOf = async (id: string) => (await own()).find(one => one.id === id)
  expect((await set(stranger, 0)).errno).toBe(1)
  expect((await set(xiaoman, 0)).errno).toBe(0)
  expect(await stateOf('208')).toMatchObject({ status: 1 })
  expect((await set(xiaoman, 1)).errno).toBe(0)
  expect(await stateOf('208')).toMatchObject({ status: 2 })
  // Unpaid and rejected homes can't be listed this way.
  for (const id of ['209', '210']) expect((await set(xiaoman, 1, id)).errno).toBe(1)

  // Finds the publishing fee by its home, whose id is in `fkid`.
  const fee = async () => (await ask(xiaoman, '&p=house&do=orderList')).data.list.find((one: { fkid: string }) => one.fkid === '210')
  expect(await fee()).toMatchObject({ status: 0, fightstatus: 3 })
  expect((await ask(xiaoman, '&p=house&do=del', { id: '210', type: 3 })).errno).toBe(0)
  expect(await stateOf('210')).toBeUndefined()
  // Deleting the home also ends its unpaid fee; the order stays in the list with status 5.
  expect((await fee()).status).toBe(5)
})

test('private publishers see their visitors, and visitors see that a home was deleted', async () => {
  const latest = async (who: string) => (await ask(who, '&p=house&do=myMakeAppointment', { storeid: '' })).data.list[0]
  await latest(xiaoman)
  await book(mum, { house_id: '208', type: 3 })
  expect(await latest(xiaoman)).toMatchObject({ user_id: '12', house_id: '208', status: '1' })
  // A private publisher's request is accepted within 40 seconds too, although she has opened her
  // list.
  wait(40)
  expect((await latest(mum)).status).toBe('2')
  // The outsider may have no viewings at all, hence the `?.`.
  expect((await latest(stranger))?.house_id).not.toBe('208')
  await ask(xiaoman, '&p=house&do=del', { id: '208', type: 3 })
  // Deletion turns even an accepted viewing into a refusal with a reason.
  expect(await latest(mum)).toMatchObject({ status: '3', reason: '房源已删除' })
})
