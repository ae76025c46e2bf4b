/*
 * Runs a conversation against a fake server in memory, to check that messages are neither lost,
 * doubled nor reordered when requests fail. `open` mounts the composable and makes the first
 * request. After that, tests put outcomes into `fates`, and each request takes the next one, or
 * succeeds if none is left. Tests then compare what the server stored with what the chat shows and
 * what remains in the outbox. Timers are fake, so polls only run when a test moves the time
 * forward with `pass`.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { dialogState } from '@/platform/dialogs'
import { sendHttp } from '@/platform/http'
import { pageKey } from '@/platform/pageKey'
import type { ChatMessage } from './messages'
import { useConversation } from './useConversation'

// Replaces only `sendHttp`, so the real request and error handling above it runs in these tests.
vi.mock('@/platform/http', async original => ({ ...(await original<object>()), sendHttp: vi.fn() }))

/** The outcome of a request. If only the answer is lost, the server has still processed the request. */
type Fate = 'done' | 'answer lost' | 'request lost' | 'refused'
const PAGE = 3
let server: ChatMessage[]
let fates: Fate[]
let asked: string[]
/**
 * Part of the outbox key. A new number for each test gives it an empty outbox, while opening twice
 * within one test finds the same outbox again.
 */
let party = 0
/** 2: after the first response, only the first message of the newest page is new. */
let im_type: number

beforeEach(() => {
  vi.useFakeTimers()
  server = []
  fates = []
  asked = []
  im_type = 1
  party++
  vi.mocked(sendHttp).mockImplementation(async (url, { body }) => {
    const action = url.split('&do=')[1]!
    const fields = new URLSearchParams(body as string)
    asked.push(action)
    // A refusal stays at the head of the queue until the next send. Other requests before it
    // succeed without using it up.
    const fate = action === 'send' || fates[0] !== 'refused' ? (fates.shift() ?? 'done') : 'done'
    if (fate === 'request lost') return { errMsg: 'request:fail' }
    if (fate === 'refused') return { statusCode: 200, data: { errno: 1, message: '请文明聊天', data: {} } }
    if (action === 'send')
      server.push({ id: String(server.length + 1), type: fields.get('type')!, is_my: '0', content: fields.get('content')! })
    if (fate === 'answer lost') return { errMsg: 'request:fail' }
    // Pages count from the newest message, but each page lists its messages oldest first. With 8
    // messages, page 1 has 6 to 8, page 2 has 3 to 5, and page 3 has 1 and 2.
    const newest = [...server].reverse()
    const from = (Number(fields.get('page')) - 1) * PAGE
    const data = { list: newest.slice(from, from + PAGE).reverse(), total: Math.ceil(server.length / PAGE), im_type, receive_name: '小鱼' }
    // `load` keeps only the first entry of such a response, so the newest message must come first.
    if (im_type === 2 && asked.length > 1 && from === 0) data.list.reverse()
    return { statusCode: 200, data: { errno: 0, message: '', data: action === 'get' ? data : {} } }
  })
})
afterEach(() => void vi.useRealTimers())

async function open() {
  const page = { shown: true, events: mitt(), query: { other_party_id: String(party), other_party_type: '1', type: '1', id: '' } }
  let chat!: ReturnType<typeof useConversation>
  const view = mount(
    {
      setup: () => {
        chat = useConversation(text => text)
        return () => null
      }
    },
    { global: { provide: { [pageKey as symbol]: page } } }
  )
  page.events.emit('show')
  await flushPromises()
  // Queues all texts before any response arrives, so later ones really have to wait for earlier
  // ones.
  const write = async (...texts: string[]) => {
    for (const text of texts) {
      chat.outbox.draft = text
      chat.sendText()
    }
    await flushPromises()
  }
  const pass = (time: number) => vi.advanceTimersByTimeAsync(time)
  const shown = () => chat.messages.value.map(({ content }) => content)
  const states = () => chat.outbox.messages.map(({ content, state }) => `${content} ${state}`)
  return { chat, page, view, write, pass, shown, states }
}
const said = (count: number) => {
  for (let id = server.length + 1; count--; id++) server.push({ id: String(id), type: '0', is_my: '1', content: `第${id}句` })
}
const stored = () => server.map(({ content }) => content)

test('after a lost response, a message is stored once and shown once', async () => {
  const { write, shown, states } = await open()
  fates = ['answer lost']
  // The texts are equal on purpose: the stored copy of the first must not count as the arrival of
  // the second.
  await write('好', '好')
  expect(stored()).toEqual(['好', '好'])
  expect(shown()).toEqual(['好', '好'])
  expect(states()).toEqual([])
})

test('a message that never arrived is marked as failed and can be sent again', async () => {
  const { chat, write, shown, states } = await open()
  fates = ['request lost']
  await write('在吗')
  expect(states()).toEqual(['在吗 failed'])
  const [message] = chat.outbox.messages
  // Both calls check the server first. Only one may find the message still `failed` and queue it,
  // or it would be stored twice.
  void chat.sendAgain(message!)
  void chat.sendAgain(message!)
  await flushPromises()
  expect(stored()).toEqual(['在吗'])
  expect(shown()).toEqual(['在吗'])
  expect(states()).toEqual([])
})

test('while the outcome of a message is unknown, later messages wait', async () => {
  const { write, pass, states } = await open()
  // Used in turn by the send of `一`, the refresh after it, the refresh before `二`, and the poll at
  // 5 seconds. The poll at 10 seconds succeeds, finds `一` and releases `二`.
  fates = ['answer lost', 'request lost', 'request lost', 'request lost']
  await write('一', '二')
  expect(states()).toEqual(['一 unsure', '二 waiting'])
  await pass(12_000)
  expect(stored()).toEqual(['一', '二'])
  expect(states()).toEqual([])
})

test('a rejected text returns to the input', async () => {
  const { chat, write } = await open()
  fates = ['refused']
  await write('骂人的话')
  dialogState.modals[0]!.answer(true)
  await flushPromises()
  expect(chat.outbox).toEqual({ draft: '骂人的话', messages: [] })
})

test('a rejected card without typed text stays, and can be sent again', async () => {
  const { chat, states } = await open()
  fates = ['refused']
  // Without the third argument there is no typed text to put back into the input, so the message
  // must stay in the outbox.
  chat.send('礼物', 0)
  await flushPromises()
  dialogState.modals[0]!.answer(true)
  await flushPromises()
  expect([chat.outbox.draft, states()]).toEqual(['', ['礼物 failed']])
})

test('messages written offline are sent when the network is back, even if the chat has closed', async () => {
  const { write, page, view } = await open()
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  // One loss for each send. Offline, the messages go back to `waiting` instead of `unsure`, and
  // the `online` event queues them again.
  fates = ['request lost', 'request lost']
  await write('一', '二')
  page.shown = false
  page.events.emit('hide')
  view.unmount()
  expect(stored()).toEqual([])
  online.mockRestore()
  dispatchEvent(new Event('online'))
  await flushPromises()
  expect(stored()).toEqual(['一', '二'])
})

test('waiting messages are sent once, even after the page has closed', async () => {
  const first = await open()
  // The first loss hits the send of `一`, the second the refresh after it. The next successful
  // refresh doesn't find `一` and marks it as failed, which lets `二` go out.
  fates = ['request lost', 'request lost']
  await first.write('一', '二')
  first.page.shown = false
  first.page.events.emit('hide')
  first.view.unmount()
  const second = await open()
  await second.pass(6000)
  expect(stored()).toEqual(['二'])
  expect(second.states()).toEqual(['一 failed'])
})

test('polls every 5 seconds while the page is on screen, even after an outage', async () => {
  const { page, pass } = await open()
  fates = ['request lost']
  // Counts the request on opening and the polls at 5 and 10 seconds, the first of which is lost.
  await pass(10_100)
  expect(asked.length).toBe(3)
  page.shown = false
  page.events.emit('hide')
  await pass(60_000)
  expect(asked.length).toBe(3)
  page.shown = true
  page.events.emit('show')
  await flushPromises()
  expect(asked.length).toBe(4)
})

test('loading older pages skips and repeats no message, even if others arrive or are deleted', async () => {
  said(8)
  const { chat, shown, pass } = await open()
  expect(shown()).toEqual(['第6句', '第7句', '第8句'])
  said(1)
  await pass(5000)
  // With 9 messages, page 2 has 4 to 6. Message 6 is already known and must not appear twice.
  await chat.older()
  expect(shown()).toEqual(['第4句', '第5句', '第6句', '第7句', '第8句', '第9句'])
  // Not awaited yet, because it only resolves after the dialog below has been answered.
  const deleting = chat.deleteMessage(chat.messages.value[3]!)
  await flushPromises()
  dialogState.modals[0]!.answer(true)
  await deleting
  // The fake server ignores delete requests, so message 7 is removed here. Page 2 now has 3 to 5.
  // Going on to page 3 would skip message 3.
  server.splice(6, 1)
  await chat.older()
  expect(shown()[0]).toBe('第3句')
  await chat.older()
  expect(shown().join()).toBe('第1句,第2句,第3句,第4句,第5句,第6句,第8句,第9句')
  expect(chat.hasOlder.value).toBe(false)
})

test('after a long absence the conversation has no gap', async () => {
  said(3)
  const { chat, page, shown } = await open()
  page.events.emit('hide')
  // The newest page now has 8 to 10, none of them known. The chat must drop 1 to 3 and start over,
  // or 4 to 7 would stay missing.
  said(7)
  page.events.emit('show')
  await flushPromises()
  while (chat.hasOlder.value) await chat.older()
  expect(shown().length).toBe(10)
})

test('all messages are shown even if the server marks only the newest as new', async () => {
  said(8)
  im_type = 2
  const { chat, shown, pass } = await open()
  said(1)
  // This poll adds only message 9. A single unknown message must not count as a gap.
  await pass(5000)
  while (chat.hasOlder.value) await chat.older()
  expect(shown()).toEqual(server.map(({ content }) => content))
})
