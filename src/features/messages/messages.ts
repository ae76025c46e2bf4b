import type { Flag, Id } from '@/app/wire'

/** Text, picture, video, business card, resume. */
export type MessageKind = 0 | 1 | 2 | 3 | 4

export interface ChatMessage {
  id: Id
  type: Id | MessageKind
  /** 0: written on this side. */
  is_my: Flag
  avatar?: string
  date_time?: string
  /** HTML or plain text, an address, or the id of a card or resume. */
  content?: string | null
}

export interface ConversationRecord {
  id: Id
  other_party_id: Id
  other_party_type: Id
  avatar?: string
  nickname?: string
  /** Unread messages. */
  total?: Id
  /** Kind of the last message. */
  type?: Id
  content?: string | null
  date_time?: string
}

/** Puts a page of a conversation among the messages already there. Both keep their order, and none comes twice. */
export function mergeMessages(shown: readonly ChatMessage[], page: readonly ChatMessage[], where: 'before' | 'after'): ChatMessage[] {
  const merged = [...shown]
  const find = ({ id }: ChatMessage) => merged.findIndex(one => String(one.id) === String(id))
  let place = page.map(find).find(index => index >= 0) ?? (where === 'before' ? 0 : merged.length)
  for (const message of page) {
    const known = find(message)
    if (known >= 0) place = known + 1
    else merged.splice(place++, 0, message)
  }
  return merged
}

/** An address that a message may show or play. */
export const mediaAddress = (text?: string | null) => (text && /^(https?:\/\/|\/)/i.test(text) ? text : '')

export type ChatPiece = string | { picture: string }

/**
 * The words and pictures of a text message. Some clients write HTML, others plain text, and strangers anything:
 * only lines and pictures are read out of it, and all else is text.
 */
export function chatPieces(content?: string | null): ChatPiece[] {
  const html = (content ?? '').replace(/<(?!\/?(?:br|div|img)\b)/gi, '&lt;')
  const pieces: ChatPiece[] = []
  const say = (text: string) => {
    if (typeof pieces.at(-1) === 'string') pieces[pieces.length - 1] += text
    else if (text) pieces.push(text)
  }
  function read(node: Node) {
    if (node instanceof Text) return say(node.data)
    const { tagName } = node as Element
    if (tagName === 'BR') return say('\n')
    if (tagName === 'IMG') {
      const picture = mediaAddress((node as Element).getAttribute('src') ?? '')
      return void (picture && pieces.push({ picture }))
    }
    if (tagName === 'DIV' && pieces.length) say('\n')
    node.childNodes.forEach(read)
  }
  read(new DOMParser().parseFromString(html, 'text/html').body)
  return pieces
}

/** What a message says, however its HTML is written: by this a message is known again. */
const meaning = ({ type, content }: Pick<ChatMessage, 'type' | 'content'>) =>
  `${Number(type)} ${
    Number(type)
      ? content
      : chatPieces(content)
          .map(piece => (typeof piece === 'string' ? piece.replace(/\s/g, '') : piece.picture.split('/').pop()))
          .join('')
  }`
export const saysSame = (one: Pick<ChatMessage, 'type' | 'content'>, other: Pick<ChatMessage, 'type' | 'content'>) =>
  meaning(one) === meaning(other)

const SENT_LINK = /(?:\w+:\/\/\S*?)?#\/(pages\/subPages\/goods\/index\?[^\s<]*|pages\/mainPages\/index\/index\?[^\s<]*isred=[^\s<]*)/

export interface SentThing {
  /** Its page. */
  page: string
  kind: '商品' | '礼物'
  title: string
  note: string
  picture?: string
}

/** A text that links to goods, or to a gift that waits to be taken, is shown as their card. */
export function sentThing(pieces: ChatPiece[]): SentThing | undefined {
  const text = pieces.filter(piece => typeof piece === 'string').join('')
  const [address, page] = text.match(SENT_LINK) ?? []
  if (!page) return undefined
  const [title = '', ...notes] = text
    .replace(address!, '')
    .split('\n')
    .map(line => line.trim())
    .filter(Boolean)
  return {
    page,
    kind: page.includes('isred=') ? '礼物' : '商品',
    title,
    note: notes.join(' '),
    picture: pieces.find(piece => typeof piece !== 'string')?.picture
  }
}
