import { computed, ref, shallowRef } from 'vue'
import { bindPhoneIfMissing } from '@/app/phoneRelay'
import { confirmed, mayBeDone, NO_ANSWER } from '@/app/feedback'
import { navigationTo } from '@/app/links'
import { withOwnErrorDisplay } from '@/app/outages'
import { ask, type Response } from '@/app/request'
import type { RefusalData } from '@/app/refusals'
import { memberChanges } from '@/app/session'
import { listOf, type Id } from '@/app/wire'
import { usePage } from '@/composables/usePage'
import { showToast } from '@/platform/dialogs'
import { mergeMessages, type ChatMessage, type MessageKind } from './messages'
import { findArrived, newestOf, outboxOf, write, type Outgoing } from './outbox'

const PAUSE = 5000

/** Sends messages one at a time, in order, even after the page has closed. */
let queue: Promise<unknown> = Promise.resolve()
const queued = new Set<number>()

/**
 * Loads and sends the messages of the conversation given in the page's query. Polls every 5 seconds while the page is on screen.
 * `markUp` converts typed text to message content.
 */
export function useConversation(markUp: (text: string) => string) {
  const { query, page: host, onShow, onHide, after } = usePage<ConversationQuery>()
  const { other_party_id = '', other_party_type = '1', type = '1', id = '' } = query
  const writer = memberChanges()
  const outbox = outboxOf([type, id, other_party_type, other_party_id].join('-'))

  const messages = shallowRef<ChatMessage[]>([])
  const receiver = ref('')
  const loaded = ref(false)
  /** Whether the last request for messages failed. */
  const failed = ref(false)
  const outage = ref(false)
  /** The server's message, if it rejected the request. */
  const refusal = ref('')
  const loadingOlder = ref(false)
  const page = ref(1)
  const total = ref(1)
  const deleted = new Set<string>()

  /** Loads a page of messages. Shows no error during an outage: the conversation displays its own hint and keeps polling. */
  async function load(number: number) {
    const fail = ({ data }: Response<RefusalData>) => {
      if (data.data?.url) navigationTo({ url: data.data.url })
    }
    let isLost = !navigator.onLine
    let said = ''
    const answer = await withOwnErrorDisplay(
      () => ask('&p=im&do=get', { id, other_party_id, other_party_type, type, page: number }, { fail, needsData: true }),
      () => (isLost = true),
      message => (message === NO_ANSWER ? (isLost = true) : (said = message))
    )
    failed.value = !answer
    outage.value = isLost
    refusal.value = said
    if (!answer) return { isLost }
    receiver.value = answer.data.receive_name ?? ''
    total.value = Number(answer.data.total) || 1
    const list = listOf(answer.data.list)
    const isOneNew = Number(answer.data.im_type) === 2 && number === 1 && messages.value.length
    return { list: (isOneNew ? list.slice(0, 1) : list).filter(one => !deleted.has(String(one.id))) }
  }

  let cancelPoll = () => {}
  let round = 0

  /** Loads the newest messages and updates the state of outgoing ones. Resolves with whether the request succeeded. */
  async function refresh(): Promise<boolean> {
    const mine = ++round
    cancelPoll()
    const sentBefore = outbox.messages.filter(({ state }) => state === 'sent')
    const unsureBefore = outbox.messages.filter(({ state }) => state === 'unsure')
    const { list, isLost } = await load(1)
    if (list) {
      const known = new Set(messages.value.map(one => String(one.id)))
      // If no message is known, some between the old and new ones are missing. Starts over from the newest page.
      const hasGap = list.length > 1 && !list.some(one => known.has(String(one.id)))
      if (hasGap) page.value = 1
      messages.value = mergeMessages(hasGap ? [] : messages.value, list, 'after')
      loaded.value = true
      settle(sentBefore, unsureBefore)
    }
    if (mine === round && host.shown && (list || isLost)) cancelPoll = after(PAUSE, refresh)
    return !!list
  }

  const remove = (gone: Outgoing[]) => (outbox.messages = outbox.messages.filter(({ key }) => !gone.some(one => one.key === key)))

  function settle(sent: Outgoing[], unsure: Outgoing[]) {
    const open = outbox.messages.filter(({ state }) => state === 'unsure' || state === 'failed')
    remove([...findArrived([...sent, ...open], messages.value), ...sent])
    for (const message of unsure) if (message.state === 'unsure') message.state = 'failed'
    for (const message of outbox.messages) if (message.state === 'waiting') enqueue(message)
  }

  function enqueue(message: Outgoing) {
    if (queued.has(message.key)) return
    queued.add(message.key)
    queue = queue
      .then(() => deliver(message))
      .finally(() => {
        queued.delete(message.key)
        // The user may have closed the chat by the time the network is back.
        if (message.state === 'waiting' && !navigator.onLine) addEventListener('online', () => enqueue(message), { once: true })
      })
  }

  async function deliver(message: Outgoing) {
    // If another member has logged in, the message stays in its sender's outbox.
    if (writer !== memberChanges()) return
    // While an earlier message is unsure, its copy could be mistaken for this message's.
    if ((!loaded.value || outbox.messages.some(({ state }) => state === 'unsure')) && !(await refresh())) return
    if (message.state !== 'waiting' || !outbox.messages.includes(message)) return
    message.state = 'sending'
    message.after = newestOf(messages.value)
    const isOffline = !navigator.onLine
    let isLost = false
    const fields = { send_id: id, send_type: type, receive_id: other_party_id, receive_type: other_party_type }
    const answer = await withOwnErrorDisplay(() =>
      ask(
        '&p=im&do=send',
        { ...fields, type: message.type, content: message.content },
        { lost: () => (isLost = true), fail: response => void afterRefusal(message, response) }
      )
    )
    message.state = answer ? 'sent' : isLost ? 'unsure' : isOffline ? 'waiting' : 'failed'
    if (answer || isLost) await refresh()
  }

  /** Runs after the server has rejected a message and the user has seen the reason. */
  async function afterRefusal(message: Outgoing, refusal: Response) {
    if (await bindPhoneIfMissing(refusal)) return sendAgain(message)
    // Puts a rejected text back into the input, to be edited. Other messages stay, and can be sent again.
    if (!message.text || outbox.draft) return
    remove([message])
    outbox.draft = message.text
  }

  function send(content: string, kind: MessageKind, text = '') {
    if (content) enqueue(write(outbox, kind, content, text))
  }

  /** The message may have arrived after all, so checks the server before sending again. */
  async function sendAgain(message: Outgoing) {
    if (!(await refresh()) || message.state !== 'failed') return
    message.state = 'waiting'
    enqueue(message)
  }

  function sendText() {
    const text = outbox.draft
    if (!text) return
    outbox.draft = ''
    send(markUp(text), 0, text)
  }

  async function older() {
    if (loadingOlder.value || !loaded.value) return
    loadingOlder.value = true
    const before = messages.value.length
    // New messages shift the pages, so a page may contain only known messages. Loads on until one has new ones.
    while (messages.value.length === before && page.value < total.value) {
      const { list } = await load(page.value + 1)
      if (!list) break
      page.value++
      messages.value = mergeMessages(messages.value, list, 'before')
    }
    loadingOlder.value = false
  }

  function startOver() {
    messages.value = []
    page.value = 1
    return refresh()
  }

  async function deleteMessage(message: ChatMessage) {
    if (!(await confirmed('你确定删除此条消息?'))) return
    const answer = await ask(
      '&p=Im&do=deleteRecordMobile',
      { id: message.id, type, all: 0, storeid: id || 0 },
      { lost: mayBeDone('删除', startOver) }
    )
    if (!answer) return
    showToast(answer.message || '删除成功')
    deleted.add(String(message.id))
    messages.value = messages.value.filter(one => !deleted.has(String(one.id)))
    // Older messages have moved up by one across the pages, so `older` must load the current page again.
    page.value = Math.max(0, page.value - 1)
  }

  onShow(refresh)
  onHide(() => cancelPoll())

  return {
    outbox,
    messages,
    receiver,
    loaded,
    failed,
    outage,
    refusal,
    loadingOlder,
    hasOlder: computed(() => page.value < total.value),
    refresh,
    older,
    send,
    sendText,
    sendAgain,
    drop: (message: Outgoing) => remove([message]),
    deleteMessage
  }
}

interface ConversationQuery {
  other_party_id?: string
  /** The other party: 1 a member, 2 a store. */
  other_party_type?: string
  /** The sender on this phone: 1 the member, 2 a merchant for the store `id`. */
  type?: string
  id?: Id & string
}
