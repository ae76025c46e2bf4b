import { effectScope, reactive, watch } from 'vue'
import { keepDraft, keptDraft } from '@/app/drafts'
import { memberChanges } from '@/app/session'
import type { Id } from '@/app/wire'
import { saysSame, type ChatMessage, type MessageKind } from './messages'

/** A message on its way to the server. It stays until the server shows its own copy. */
export interface Outgoing {
  key: number
  type: MessageKind
  content: string
  /** As it was typed. */
  text: string
  /**
   * `waiting` has not left the phone, `sending` is with the server, `sent` was confirmed. Of an `unsure` one no answer came:
   * the conversation tells what became of it. A `failed` one was not sent, and the user decides.
   */
  state: 'waiting' | 'sending' | 'sent' | 'unsure' | 'failed'
  /** The newest message there was when it was sent: its own copy comes later. */
  after: number
}

export interface Outbox {
  /** The text in the input. */
  draft: string
  messages: Outgoing[]
}

const outboxes = new Map<string, Outbox>()

/** What is typed and not sent yet in a conversation. It outlives the page and a reload. Each member finds only their own. */
export function outboxOf(conversation: string): Outbox {
  const member = memberChanges()
  const owner = `${member} ${conversation}`
  const open = outboxes.get(owner)
  if (open) return open
  const draftKey = `chat-${conversation}`
  const kept = JSON.parse(keptDraft(draftKey) ?? '{"draft":"","messages":[]}') as Outbox
  for (const message of kept.messages) message.state = message.state === 'waiting' ? 'failed' : 'unsure'
  const outbox = reactive(kept)
  outboxes.set(owner, outbox)
  // What is still on its way is kept as well when the page has gone.
  effectScope(true).run(() =>
    watch(outbox, ({ draft, messages }) => {
      // Another member's words are not kept for whoever comes next.
      if (member === memberChanges()) keepDraft(draftKey, draft || messages.length ? JSON.stringify(outbox) : undefined)
    })
  )
  return outbox
}

let counter = Date.now()

/** Writes a message that the conversation sends as soon as it can. */
export function write(outbox: Outbox, type: MessageKind, content: string, text = '') {
  outbox.messages.push({ key: ++counter, type, content, text, state: 'waiting', after: 0 })
  return outbox.messages.at(-1)!
}

/** Writes to a member whose conversation is opened next. */
export const writeToMember = (mid: Id, content: string) => write(outboxOf(`1--1-${mid}`), 0, content)

const number = ({ id }: ChatMessage) => Number(id) || 0
export const newestOf = (messages: readonly ChatMessage[]) => Math.max(0, ...messages.map(number))

/** Those whose copy the server shows. Each copy belongs to one message; whoever is named first finds it first. */
export function arrivedOf(outgoing: readonly Outgoing[], messages: readonly ChatMessage[]): Outgoing[] {
  const copies = messages.filter(({ is_my }) => Number(is_my) === 0)
  return outgoing.filter(message => {
    const copy = copies.find(one => number(one) > message.after && saysSame(one, message))
    if (!copy) return false
    for (const other of outgoing) if (saysSame(other, message)) other.after = Math.max(other.after, number(copy))
    return true
  })
}
