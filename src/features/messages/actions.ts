import type { Id, List } from '@/app/wire'
import type { ChatMessage, ConversationRecord, MessageKind } from './messages'

export interface MessageActions {
  /** Returns a page of a conversation. Page 1 is the newest. Messages within a page are in chronological order. */
  '&p=im&do=get': (fields: {
    other_party_id: Id
    other_party_type: Id
    /** The sender on this phone: 1 the member, 2 a merchant for the store `id`. */
    type: Id
    id: Id
    page: number
  }) => {
    list?: List<ChatMessage>
    /** Number of pages. */
    total?: Id
    /** 2: only the first message in the list is new. */
    im_type?: Id
    receive_name?: string
  }
  /** `type` is the kind of message, `send_type` the kind of sender. */
  '&p=im&do=send': (fields: { send_id: Id; send_type: Id; receive_id: Id; receive_type: Id; type: MessageKind; content: string }) => unknown
  '&p=im&do=infoList': (fields: { page: number }) => { list?: List<ConversationRecord>; total?: Id }
  /** Deletes the message `id`, or with `all` 1 the conversation `id`, for the sender type `type`. */
  '&p=Im&do=deleteRecordMobile': (fields: { id: Id; type: Id; all: 0 | 1; storeid: Id }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends MessageActions {}
}
