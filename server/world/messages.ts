/*
 * Keeps all chat between members and stores in one flat list on the world, and derives talks,
 * conversation lists and unread counts by filtering that list as one party sees it. Both sides
 * share the same message object, so `read` concerns the recipient alone, while `goneFor` hides a
 * message per side. Sending appends a message and schedules an answer, which is chosen by message
 * kind, then by whether the recipient is a store or a member.
 */
import dayjs from 'dayjs'
import { refuse } from '../feature'
import type { World } from './index'
import { yuan } from './money'
import { giftIn, mayTake, takeGift } from './packets'
import { memberOf, type Member, type Party } from './people'
import { storeOf, type Store } from './stores'
import { simulate, SECOND } from './time'

/** 0 text, 1 picture, 2 video, 3 business card, 4 resume. */
export type MessageKind = 0 | 1 | 2 | 3 | 4

export interface Message {
  id: string
  from: Party
  to: Party
  kind: MessageKind
  content: string
  at: number
  read: boolean
  /** Parties that deleted the message. The other party still sees it. */
  goneFor: Party[]
}

/**
 * Tests for the key, not its value: a member object carrying `sid`, even undefined, would count as
 * a store.
 */
const isStore = (party: Party): party is Store => 'sid' in party
export const nameOf = (party: Party) => (isStore(party) ? party.storename : party.nickname)
export const faceOf = (party: Party) => (isStore(party) ? party.logo : party.avatar)
export const addressOf = (party: Party) =>
  isStore(party) ? { other_party_id: party.sid, other_party_type: 2 } : { other_party_id: party.mid, other_party_type: 1 }

/** `type` is 1 for a member and 2 for a store. */
export function partyOf(world: World, type: unknown, id: unknown): Party {
  // Accepts "2" as well as 2. Every other type, including a missing one, is looked up as a member.
  const found = Number(type) === 2 ? storeOf(world, id) : memberOf(world, id)
  if (!found) throw refuse('对方已经离开了')
  return found
}

const otherOf = ({ from, to }: Message, own: Party) => (from === own ? to : from)

/** The messages that a party has not deleted, oldest first. */
const messagesOf = ({ messages }: World, own: Party) =>
  messages.filter(({ from, to, goneFor }) => (from === own || to === own) && !goneFor.includes(own))

/**
 * `own` decides whose deletions apply, so swapping the two parties can give a different list.
 */
export const talk = (world: World, own: Party, other: Party) => messagesOf(world, own).filter(one => otherOf(one, own) === other)

/** A party's conversations, latest first. The id of a conversation is the id of its first message. */
export function conversations(world: World, own: Party) {
  const found = new Map<Party, Message[]>()
  for (const message of messagesOf(world, own)) {
    const other = otherOf(message, own)
    // A list exists only once it has a message, so the first and last entries below are always
    // there.
    found.set(other, [...(found.get(other) ?? []), message])
  }
  return [...found]
    .map(([other, messages]) => ({ other, id: messages[0]!.id, last: messages.at(-1)!, unread: unreadIn(messages, own) }))
    .sort((one, next) => next.last.at - one.last.at)
}

const unreadIn = (messages: Message[], own: Party) => messages.filter(({ to, read }) => to === own && !read).length
export const unread = (world: World, own: Party) => unreadIn(messagesOf(world, own), own)

export function write(world: World, from: Party, to: Party, content: string, kind: MessageKind = 0) {
  world.messages.push({ id: world.nextId(), from, to, kind, content, at: world.clock.now, read: false, goneFor: [] })
}

/** Sends a message. A simulated recipient soon answers, once for all messages sent in the meantime. */
export function send(world: World, from: Party, to: Party, content: string, kind: MessageKind) {
  if (!content) throw refuse('请输入内容')
  if (from === to) throw refuse('不能给自己发消息')
  write(world, from, to, content, kind)
  // Each call schedules its own callback. With messages at 0 s and 2 s, the one due at 3 s answers
  // the second message; the one due at 5 s finds that answer last and stops.
  simulate(world, to, 3 * SECOND, () => {
    const asked = talk(world, to, from).at(-1)
    if (asked?.from !== from) return
    for (const one of talk(world, to, from)) if (one.to === to) one.read = true
    write(world, to, from, replyTo(world, asked, to))
  })
}

/** Deletes a message, or the whole conversation that contains it, for one party only. */
export function forget(world: World, own: Party, id: unknown, whole: boolean) {
  // Searching only the party's own visible messages refuses ids from other people's talks and
  // repeated deletions.
  const chosen = messagesOf(world, own).find(one => one.id === String(id))
  if (!chosen) throw refuse('这条消息已经删除了')
  for (const one of whole ? talk(world, own, otherOf(chosen, own)) : [chosen]) one.goneFor.push(own)
}

const received = ['', '图片看到啦，拍得很清楚。', '视频收到了，我看一下。', '名片收下了，常联系！', '简历收到，看完马上回复您。']
const smallTalk = ['你好呀，刚看到消息。', '好的，没问题！', '嗯嗯，我也是这么想的。', '稍等，我晚点回你。', '哈哈，改天一起喝杯咖啡？']

function replyTo(world: World, { kind, content }: Message, own: Party): string {
  if (kind) return received[kind]!
  return (isStore(own) ? storeReply(world, own, content) : memberReply(world, own, content)) ?? ''
}

function storeReply(world: World, store: Store, text: string) {
  const goods = world.goods.find(one => one.store === store && one.price)
  // The first matching pattern wins, so order matters: "几点关门，地址在哪" gets the opening hours, not the
  // address.
  const answers: [RegExp, string][] = [
    [/#\/pages\//, '这款现在有货，线上下单后到店出示券码就能用，欢迎来！'],
    [/几点|营业|开门|关门|时间/, `我们的营业时间是 ${store.hours}，欢迎光临！`],
    [/哪里|在哪|地址|怎么走|位置/, `我们在${store.address}，导航搜“${store.storename}”就能找到。`],
    [/电话|手机/, `店里的电话是 ${store.mobile}，随时可以打来。`],
    [
      /多少钱|价格|优惠|便宜|团购/,
      goods ? `最近有“${goods.title}”，只要 ${yuan(goods.price)} 元。` : '到店报暗号“湖畔同城”，可以享受街坊价。'
    ]
  ]
  return answers.find(([asked]) => asked.test(text))?.[1] ?? `您好，这里是${store.storename}。想了解营业时间、地址还是优惠？直接问我就好。`
}

function memberReply(world: World, member: Member, text: string) {
  const gift = giftIn(world, text)
  // Answering really takes the gift. If the member may not take it, the text is answered like any
  // other.
  if (gift && mayTake(world, gift, member)) {
    takeGift(world, gift, member)
    return '收到啦，谢谢！下次请你喝咖啡。'
  }
  const offer = world.listings.find(one => one.kind === 'post' && one.by === member && one.state === 'shown')
  if (offer && /还在|还有|卖|转让|出租/.test(text)) return '还在的，您什么时候方便过来看？'
  // Rotates by how many messages the member has sent to anyone, deleted ones included: after 7, 7
  // % 5 picks index 2.
  return smallTalk[world.messages.filter(({ from }) => from === member).length % smallTalk.length]
}

/** "14:05", "昨天 14:05", "12-03 14:05". */
export function momentText({ clock }: World, at: number) {
  // Compares calendar days, not 24-hour spans: 23:50 seen at 00:10 is already "昨天".
  const days = dayjs(clock.now).startOf('day').diff(dayjs(at).startOf('day'), 'day')
  return dayjs(at).format(days === 0 ? 'HH:mm' : days === 1 ? '昨天 HH:mm' : 'MM-DD HH:mm')
}
