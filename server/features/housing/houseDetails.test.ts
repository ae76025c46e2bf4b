/*
 * Exercises the home detail, favourite, sharing, feedback and viewing actions by sending requests
 * under tokens that decide who is asking. Each test builds its own server, and its later
 * expectations depend on the calls it made before. Refusals show up as errno 1 and successes as
 * errno 0 or as the returned data.
 */
import { expect, test } from 'vitest'
import { asking } from '../../asking'
import { createServer } from '../../index'

const MINUTE = 60_000

test('a viewing is requested once, reaches the agency and stays listed after the answer', async () => {
  const ask = asking(createServer())
  // The appointment time is in Unix seconds, here 1440 minutes (one day) ahead.
  const wish = {
    house_id: '102',
    type: 2,
    appointment_time: Math.floor((Date.now() + 1440 * MINUTE) / 1000),
    mobile: '13805711012',
    remake: '周末'
  }
  const book = (more = {}) => ask('local-12', '&p=house&do=makeAppointment', { ...wish, ...more })

  // 1000 seconds lies in 1970, so that request is refused. The first valid one passes, and the
  // identical repeat is refused.
  expect((await book({ appointment_time: 1000 })).errno).toBe(1)
  expect((await book()).errno).toBe(0)
  expect((await book()).errno).toBe(1)

  const { list } = (await ask('local-21', '&p=house&do=myMakeAppointment', { storeid: '26', page: 1 })).data
  // The type was sent as the number 2 and is listed as the string '2'.
  expect(list.filter((one: { remake: string }) => one.remake === '周末')).toMatchObject([
    { house_id: '102', type: '2', mobile: '13805711012', remake: '周末', status: '1' }
  ])
})

test('only the publisher sees an unlisted home', async () => {
  const ask = asking(createServer())
  const open = (token: string) => ask(token, '&p=house&do=houseInfo', { house_id: '110', type: 2 })
  expect(await open('local-12')).toMatchObject({ errno: 1, message: '房源详细信息已删除或已下架' })
  expect((await open('local-1')).data.house.title).toContain('信义坊')
  const others: [action: string, fields: object][] = [
    ['share', { house_id: '110', type: 2 }],
    ['collection', { cid: '110', type: 2 }],
    ['submitFeedback', { title: '问', describe: '这是哪儿', images: [], house_id: '110', house_type: 2 }]
  ]
  for (const [action, fields] of others) expect((await ask('local-12', `&p=house&do=${action}`, fields)).errno).toBe(1)
})

test('only the publisher can edit a home', async () => {
  const ask = asking(createServer())
  const edit = (token: string) => ask(token, '&p=house&do=houseInfo', { house_id: '208', type: 3, editflag: 1 })
  expect((await edit('local-12')).errno).toBe(1)
  expect((await edit('local-1')).errno).toBe(0)
})

test('favourites of homes, advisers and communities are separate', async () => {
  const ask = asking(createServer())
  const keep = (type: number) => ask('local-12', '&p=house&do=collection', { cid: '1', type })
  // An adviser (4) and a community (5) are kept under the id '1', which a home also has, so a mark
  // stored by id alone would fail below.
  await keep(4)
  await keep(5)
  const kept = async (action: string, fields: object) => (await ask('local-12', action, fields)).data
  expect(await kept('&p=house&do=houseInfo', { house_id: '1', type: 1 })).toMatchObject({ is_collection: 0 })
  expect(await kept('&p=house&do=adviserInfo', { adviser_id: '1' })).toMatchObject({ is_collection: 1 })
  expect(await kept('&p=house&do=apartmentInfo', { id: '1' })).toMatchObject({ collectionflag: true, collectionnum: 1 })
  // Collecting the same thing again removes it.
  expect((await keep(5)).message).toBe('取消收藏成功')
})
