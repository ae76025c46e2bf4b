/*
 * Checks chats between two members and between a member and a store. Requests go through a new
 * server in each test, and a faked date lets time pass without waiting, so that automatic replies
 * fall due.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { asking } from '../asking'
import { createServer } from '../index'

// Faking just Date leaves timers and promises real, so awaited requests still finish.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }))
afterEach(() => void vi.useRealTimers())

const toMember = (mid: string) => ({ other_party_id: mid, other_party_type: 1, type: 1, id: '', page: 1 })
const words = (mid: string, content: string) => ({ send_id: '', send_type: 1, receive_id: mid, receive_type: 1, type: 0, content })

test('chat members have separate unread counts, and deleting a chat affects only one side', async () => {
  const ask = asking(createServer())
  const [mum, soda] = ['local-12', 'local-14']
  const unread = async (token: string) => (await ask(token, '&p=member&do=memberInfo')).data.news_total
  const read = async (token: string, mid: string) => (await ask(token, '&p=im&do=get', toMember(mid))).data.list

  expect(await unread(soda)).toBe(0)
  await ask(mum, '&p=im&do=send', words('14', '<b>在吗</b>'))
  vi.setSystemTime(Date.now() + 60_000)
  expect(await unread(soda)).toBe(1)
  // 橘子汽水 has logged in, so the server no longer answers for her.
  const [message] = await read(soda, '12')
  // The flag is_my is 1 for messages from the other side and 0 for one's own.
  expect(message).toMatchObject({ is_my: 1, type: 0, content: '<b>在吗</b>' })
  expect(await unread(soda)).toBe(0)
  await ask(soda, '&p=Im&do=deleteRecordMobile', { id: message.id, type: 1, all: 1, storeid: 0 })
  expect(await read(soda, '12')).toEqual([])
  expect(await read(mum, '14')).toHaveLength(1)
})

test('a store without active staff answers messages automatically, and only its clerks write for it', async () => {
  const ask = asking(createServer())
  // Type 2 with id '2' makes the reader act for store 2 instead of for themselves.
  const chat = { ...toMember('13'), type: 2, id: '2' }
  await ask('local-13', '&p=im&do=send', { ...words('2', '你们几点开门？'), receive_type: 2 })
  vi.setSystemTime(Date.now() + 4000)
  const { data } = await ask('local-13', '&p=im&do=get', { ...toMember('2'), other_party_type: 2 })
  // The member's question comes first, followed by the store's automatic answer.
  expect(data.list.map((one: { is_my: number }) => one.is_my)).toEqual([0, 1])
  // This member isn't a clerk of the store and so can't read its chat, while the clerk below sees
  // both messages.
  expect((await ask('local-19', '&p=im&do=get', chat)).errno).toBe(1)
  expect((await ask('local-1', '&p=im&do=get', chat)).data.list).toHaveLength(2)
})
