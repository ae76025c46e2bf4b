/*
 * Plays the recruitment actions through from the outside: members write résumés, apply, publish,
 * pay and answer, and the tests check what other members then get to see. Requests go through ask,
 * which takes a member's token, the action's query string and its fields; an empty token stands
 * for a visitor who isn't signed in. Steps within a test build on each other, so their order
 * matters, and wait stands where something is expected to happen, or not to happen, with time.
 */
import { expect, test } from 'vitest'
import { freshServer } from '../asking'

const { ask, wait } = freshServer()

/**
 * birth_time is in Unix seconds, here a day in March 1992. There is no work_status, which leaves
 * the résumé in the public list until a test sets 5.
 */
const resume = {
  name: '豆豆妈',
  birth_time: 700000000,
  phone: '13805711012',
  education_label_id: 1,
  experience_label_id: 1,
  expect_salary_min: '3000',
  expect_salary_max: '5000',
  expect_position: ['1-1-4'],
  work_experience: [],
  educational_experience: []
}
/**
 * The form travels as a JSON string in data, because editResume parses that field itself.
 */
const write = (who: string) => ask(who, '&p=recruit&do=editResume&type=post', { data: JSON.stringify(resume) })
const apply = (who: string, id: string) => ask(who, '&p=recruit&do=submitResume', { id })
const received = async (who: string, id: string) => ask(who, '&p=recruit&do=receiveList', { id, page: 1 })

test('an application needs a résumé, is sent once and is visible only to the employer', async () => {
  // Has to come before write: the refusal depends on local-12 having no résumé yet.
  expect((await apply('local-12', '1')).message).toBe('请先完善简历信息！')
  await write('local-12')
  expect((await apply('local-12', '1')).errno).toBe(0)
  expect((await apply('local-12', '1')).message).toBe('您已经投递过该职位')
  expect((await ask('local-12', '&p=recruit&do=recruitDesc', { id: '1' })).data.is_delivery).toBe(1)

  // local-13 didn't publish job 1, so the list of its applications is refused as a whole instead
  // of coming back empty.
  expect((await received('local-13', '1')).errno).toBe(1)
  const [first] = (await received('local-token', '1')).data.list
  expect(first.resume).toMatchObject({ name: '豆豆妈', phone: resume.phone })
  const stranger = await ask('local-13', '&p=recruit&do=resumeDesc', { id: first.resume.id })
  expect(stranger.data).toMatchObject({ name: '豆**', phone: '' })

  // Status 3 is an invitation. The stranger's attempt comes first, so the 3 read below can only
  // stem from the employer's answer.
  expect((await ask('local-13', '&p=recruit&do=answerResume', { id: first.id, status: 3 })).errno).toBe(1)
  await ask('local-token', '&p=recruit&do=answerResume', { id: first.id, status: 3 })
  const [sent] = (await ask('local-12', '&p=recruit&do=deliverList', { page: 1 })).data.list
  expect(sent).toMatchObject({ status: 3, recruit: { id: '1' } })

  await ask('local-token', '&p=recruit&do=recruitChangeStatus', { id: '1', status: 5 })
  // Ending the job closes it to strangers, but local-12 has applied and may still open it.
  expect((await ask('local-12', '&p=recruit&do=recruitDesc', { id: '1' })).errno).toBe(0)
  expect((await ask('local-13', '&p=recruit&do=recruitDesc', { id: '1' })).errno).toBe(1)
})

test('a hidden résumé is visible only to employers who received it', async () => {
  const resumes = async () =>
    (await ask('', '&p=recruit&do=resumeList', { page: 1, position_id: '1-1-4' })).data.list as { id: string; name: string }[]
  const read = (who: string, id: string) => ask(who, '&p=recruit&do=resumeDesc', { id })
  await write('local-12')
  await apply('local-12', '1')
  const { id } = (await received('local-token', '1')).data.list[0].resume
  expect((await resumes()).find(one => one.id === id)?.name).toBe('豆**')
  // Saving again keeps the résumé's id, so the id read above still finds it after 5 has hidden it.
  await ask('local-12', '&p=recruit&do=editResume&type=post', { data: JSON.stringify({ ...resume, work_status: 5 }) })
  expect((await resumes()).some(one => one.id === id)).toBe(false)
  expect((await read('', id)).errno).toBe(1)
  expect((await read('local-token', id)).data.name).toBe('豆豆妈')

  // type 4 marks a message whose content is a résumé id, and receive_type 2 addresses store 26.
  // local-21 can read the résumé once the message is there, as a manager of that store.
  const sent = { send_type: 1, receive_type: 2, receive_id: '26', type: 4, content: id }
  expect((await read('local-21', id)).errno).toBe(1)
  await ask('local-12', '&p=im&do=send', sent)
  expect((await read('local-21', id)).data.name).toBe('豆豆妈')
})

test('a job is listed after payment and review, and gets an application', async () => {
  const own = async () =>
    (await ask('local-12', '&p=recruit&do=homeList', { page: 1, ownRecruit: 1, recruitment_type: 1 })).data.list as Record<string, string>[]
  const found = async () =>
    ((await ask('', '&p=recruit&do=homeList', { page: 1, position_id: '1-3-1' })).data.list as { title: string }[]).map(
      ({ title }) => title
    )
  const data = JSON.stringify({ title: '咖啡师', position_id: '1-3-1', industry_id: '1-3', industry_pid: '1', job_type: 1, full_type: 1 })
  // creditstatus 0 sets no points against the fee, so an order remains to be paid and status is 1.
  const { orderid, status } = (await ask('local-12', '&p=recruit&do=editRecruit&type=post', { data, creditstatus: 0 })).data
  expect(status).toBe(1)
  expect(await own()).toMatchObject([{ status: 1, order_id: orderid }])
  // Time alone must not list an unpaid job; the wait after the payment does.
  wait(60)
  expect(await found()).toEqual([])

  // requestPay takes the tid from the order's details, not the orderid that editRecruit returned.
  const { tid } = (await ask('local-12', '&p=pay&do=getOrderInfo', { orderid })).data
  await ask('local-12', '&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  expect((await own())[0]).toMatchObject({ status: 2 })
  wait(25)
  expect(await found()).toEqual(['咖啡师'])
  wait(90)
  expect((await received('local-12', (await own())[0]!.id!)).data.list).toHaveLength(1)
  expect((await ask('local-13', '&p=recruit&do=recruitChangeStatus', { id: (await own())[0]!.id, status: 5 })).errno).toBe(1)
})

test('a job changed to part-time shows no benefits', async () => {
  const change = (job: object) => ask('local-token', '&p=recruit&do=editRecruit&type=post&id=9', { data: JSON.stringify(job) })
  const shown = async () => (await ask('', '&p=recruit&do=recruitDesc', { id: '9' })).data
  // Makes sure that job 9 starts with benefits; otherwise the empty list at the end would prove
  // nothing.
  expect((await shown()).welfare_list).not.toEqual([])
  await change({ title: '裱花师', position_id: '1-1-5', job_type: 2, part_type: 1, part_salary: '40', part_settlement: 1 })
  expect(await shown()).toMatchObject({ salary: '40 元/时', welfare_list: [] })
})

test('only the publisher pins a job, at the server’s own price', async () => {
  // The top_price of 0.01 is there to be ignored: seven days cost 28.00 whatever the client sends.
  const pin = (who: string) => ask(who, '&p=recruit&do=recruitTop', { type: 'post', recruit_id: '9', top_day: '7', top_price: '0.01' })
  const isOnTop = async () => (await ask('', '&p=recruit&do=recruitDesc', { id: '9' })).data.is_top
  expect((await pin('local-13')).errno).toBe(1)
  const { orderid } = (await pin('local-token')).data
  const { tid, price } = (await ask('local-token', '&p=pay&do=getOrderInfo', { orderid })).data
  expect(price).toBe('28.00')
  expect(await isOnTop()).toBe('0')
  await ask('local-token', '&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  expect(await isOnTop()).toBe('1')
})

test('applicants still see a deleted job but are no longer invited', async () => {
  await write('local-13')
  await apply('local-13', '9')
  await ask('local-token', '&p=recruit&do=deleteRecruit', { id: '9' })
  wait(90)
  const [sent] = (await ask('local-13', '&p=recruit&do=deliverList', { page: 1 })).data.list
  expect(sent.recruit.id).toBe('9')
  // Below 3 means sent or seen, so neither invited nor declined.
  expect(sent.status).toBeLessThan(3)
})
