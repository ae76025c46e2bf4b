import { effectScope, reactive, watch } from 'vue'
import { storeDraft, readDraft } from '@/app/drafts'
import { memberChanges } from '@/app/session'
import type { Id } from '@/app/wire'
import { hasSameContent, type ChatMessage, type MessageKind } from './messages'

/** An outgoing message. Removed once the server returns its own copy. */
export interface Outgoing {
  key: number
  type: MessageKind
  content: string
  /** The text as typed by the user. */
  text: string
  /**
   * `waiting`: not sent yet. `sending`: request in progress. `sent`: confirmed by the server.
   * `unsure`: no response. The next refresh shows whether the message arrived.
   * `failed`: not sent. The user can retry or delete the message.
   */
  state: 'waiting' | 'sending' | 'sent' | 'unsure' | 'failed'
  /** Id of the newest message at the time of sending. The server's copy has a higher id. */
  after: number
}

interface Outbox {
  draft: string
  messages: Outgoing[]
}

const outboxes = new Map<string, Outbox>()

/** Returns the unsent text and messages of a conversation. They survive leaving the page and reloading. Each member has their own. */
export function outboxOf(conversation: string): Outbox {
  const member = memberChanges()
  const owner = `${member} ${conversation}`
  const draftKey = `chat-${conversation}`
  const outbox = outboxes.get(owner) ?? reactive<Outbox>({ draft: '', messages: [] })
  if (!outboxes.has(owner)) {
    outboxes.set(owner, outbox)
    // A detached scope keeps saving the outbox after the page has closed.
    effectScope(true).run(() =>
      watch(outbox, ({ draft, messages }) => {
        // Drafts are stored for the current member. After another member logs in, this outbox must not be saved.
        if (member === memberChanges()) storeDraft(draftKey, draft || messages.length ? JSON.stringify(outbox) : undefined)
      })
    )
  }
  // Also if the outbox is already open: a guest has left it empty, but the member who has logged in since may have unsent text.
  if (!outbox.draft && !outbox.messages.length) {
    const kept = JSON.parse(readDraft(draftKey) ?? '{}') as Partial<Outbox>
    for (const message of kept.messages ?? []) message.state = message.state === 'waiting' ? 'failed' : 'unsure'
    Object.assign(outbox, kept)
  }
  return outbox
}

let counter = Date.now()

/** Adds a message to the outbox. The conversation sends it as soon as possible. */
export function write(outbox: Outbox, type: MessageKind, content: string, text = '') {
  outbox.messages.push({ key: ++counter, type, content, text, state: 'waiting', after: 0 })
  return outbox.messages.at(-1)!
}

/** Adds a message to a member's conversation, which sends it when it opens. */
export const writeToMember = (mid: Id, content: string) => write(outboxOf(`1--1-${mid}`), 0, content)

const number = ({ id }: ChatMessage) => Number(id) || 0
export const newestOf = (messages: readonly ChatMessage[]) => Math.max(0, ...messages.map(number))

/** Finds the outgoing messages that the server has received. Each copy on the server matches one message, in the given order. */
export function findArrived(outgoing: readonly Outgoing[], messages: readonly ChatMessage[]): Outgoing[] {
  const copies = messages.filter(({ is_my }) => Number(is_my) === 0)
  return outgoing.filter(message => {
    const copy = copies.find(one => number(one) > message.after && hasSameContent(one, message))
    if (!copy) return false
    for (const other of outgoing) if (hasSameContent(other, message)) other.after = Math.max(other.after, number(copy))
    return true
  })
}
