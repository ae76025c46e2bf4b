/*
 * Answers the chat requests of members and stores on top of the world's messages. Each request
 * first settles whose side it acts for, through writer, and the chat, unread marks and deletion
 * then follow from that party. Inbox rows are built by inboxOf, which other features can use for a
 * store.
 */
import type { MessageActions } from '@/features/messages/actions'
import { answer, paged, refuse, type Call, type Feature } from '../feature'
import type { World } from '../world'
import {
  addressOf,
  conversations,
  faceOf,
  forget,
  momentText,
  nameOf,
  partyOf,
  send,
  talk,
  type Message,
  type MessageKind
} from '../world/messages'
import type { Party } from '../world/people'
import { storeOfClerk } from '../world/stores'

/** The inbox of a member or store. */
export const inboxOf = (world: World, own: Party) =>
  conversations(world, own).map(({ id, other, last, unread }) => ({
    id,
    ...addressOf(other),
    avatar: faceOf(other),
    nickname: nameOf(other),
    total: String(unread),
    type: String(last.kind),
    content: last.kind ? '' : last.content,
    date_time: momentText(world, last.at)
  }))

export const messages: Feature<MessageActions> = world => {
  /** The sender: the member, or the store that the member works for. */
  const writer = ({ member }: Pick<Call, 'member'>, type: unknown, store: unknown, needs?: { phone: true }): Party =>
    Number(type) === 2 ? storeOfClerk(world, member(), store) : member(needs)

  // Turns a message into a row as one side sees it: is_my is 0 for the side's own messages and 1
  // for the other's.
  const row = (own: Party, { id, from, kind, content, at }: Message) => ({
    id,
    type: kind,
    is_my: from === own ? 0 : 1,
    avatar: faceOf(from),
    date_time: momentText(world, at),
    content
  })

  return {
    '&p=im&do=get': call => {
      const { type, id, other_party_type, other_party_id } = call.fields
      const own = writer(call, type, id)
      const other = partyOf(world, other_party_type, other_party_id)
      const all = talk(world, own, other)
      // Opening the chat marks messages to this side as read, on all pages; the other side's marks
      // stay.
      for (const message of all) if (message.to === own) message.read = true
      // Reversing a copy puts the latest messages on page 1. The second reversal below restores
      // reading order within the page.
      const { list, total } = paged([...all].reverse(), call.fields)
      return { list: list.reverse().map(message => row(own, message)), total, im_type: 1, receive_name: nameOf(other) }
    },
    '&p=im&do=send': call => {
      const { send_type, send_id, receive_type, receive_id, type, content = '' } = call.fields
      const kind = Number(type) as MessageKind
      // This also refuses a missing type, which becomes NaN.
      if (![0, 1, 2, 3, 4].includes(kind)) throw refuse('暂不支持这种消息')
      // The phone is demanded when members write for themselves, but not when a clerk writes for a
      // store.
      send(world, writer(call, send_type, send_id, { phone: true }), partyOf(world, receive_type, receive_id), content, kind)
    },
    '&p=im&do=infoList': ({ fields, member }) => paged(inboxOf(world, member()), fields),
    '&p=Im&do=deleteRecordMobile': call => {
      const { type, storeid, id, all } = call.fields
      forget(world, writer(call, type, storeid), id, Number(all) === 1)
      return answer({}, '删除成功')
    }
  }
}
