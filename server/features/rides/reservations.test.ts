/*
 * Follows one member through two requests to the car service. It checks that guests and past
 * departures are refused, that another member doesn't see the requests, and that messages about
 * both arrive later.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { freshServer } from '../../asking'

const { ask, wait } = freshServer(new Date(2026, 4, 6, 10))
const own = async (who: string) => (await ask(who, '&p=vehicle&do=getmyreser', { page: 1 })).data.list

test('a request to the car service is private and gets a message from the service', async () => {
  const ride = {
    carid: '1',
    reservationtime: dayjs('2026-05-07 08:30').unix(),
    fromaddress: '文三路',
    fromlat: 30.28,
    fromlng: 120.13,
    toaddress: '机场',
    usetime: 4,
    isreplace: 0
  }
  expect((await ask('', '&p=vehicle&do=reservationSubmit', ride)).errno).toBe(5)
  expect((await ask('local-14', '&p=vehicle&do=reservationSubmit', { ...ride, reservationtime: dayjs().unix() - 3600 })).errno).toBe(1)
  expect((await ask('local-14', '&p=vehicle&do=reservationSubmit', ride)).message).toContain('预约成功')
  wait(5)
  await ask('local-14', '&p=vehicle&do=childrenSubmit', { chscene: 2, usecity: '杭州市', replacemobile: '13800000014' })
  // The newest request comes first, so the child's ride precedes the airport trip.
  expect(await own('local-14')).toMatchObject([
    { type: '1', chscene: '2', usecity: '杭州市' },
    { type: '0', toaddress: '机场', start_time_text: '2026-05-07 08:30' }
  ])
  expect(await own('local-12')).toEqual([])
  // The service's messages aren't immediate, so the clock moves on before the chats are read.
  wait(90)
  const chats = JSON.stringify(await ask('local-14', '&p=im&do=infoList', { type: 1, page: 1 }))
  expect(chats).toContain('文三路')
  expect(chats).toContain('杭州市')
})
