import type { Flag, Id } from '@/app/wire'

/** 0 text, 1 picture, 2 video, 3 business card, 4 resume. */
export type MessageKind = 0 | 1 | 2 | 3 | 4

export interface ChatMessage {
  id: Id
  type: Id | MessageKind
  /** 0: sent from this side. */
  is_my: Flag
  avatar?: string
  date_time?: string
  /** HTML or plain text, a media URL, or the id of a card or resume. */
  content?: string | null
}

export interface ConversationRecord {
  id: Id
  other_party_id: Id
  other_party_type: Id
  avatar?: string
  nickname?: string
  /** Number of unread messages. */
  total?: Id
  type?: Id
  content?: string | null
  date_time?: string
}

/** Merges a page of messages into those already shown, in order and without duplicates. */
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

/** Returns a media URL if it is safe to load, otherwise an empty text. */
export const mediaAddress = (text?: string | null) => (text && /^(https?:\/\/|\/)/i.test(text) ? text : '')

export type ChatPiece = string | { picture: string }

/**
 * Splits the content of a text message into text and pictures. Some clients send HTML, others plain text.
 * Only line breaks and pictures are interpreted. All other markup is shown as text, as the sender is not trusted.
 */
export function chatPieces(content?: string | null): ChatPiece[] {
  const html = (content ?? '')
    .replace(/<(?!\/?(?:br|div|img)\b)/gi, '&lt;')
    // Without a semicolon, "&" belongs to the text. Browsers would read "&times" in a link as "×".
    .replace(/&(?!#?\w+;)/g, '&amp;')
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

/** Normalises a message for comparison, as the server may rewrite its HTML. */
const comparableContent = ({ type, content }: Pick<ChatMessage, 'type' | 'content'>) =>
  `${Number(type)} ${
    Number(type)
      ? content
      : chatPieces(content)
          .map(piece => (typeof piece === 'string' ? piece.replace(/\s/g, '') : piece.picture.split('/').pop()))
          .join('')
  }`
export const hasSameContent = (one: Pick<ChatMessage, 'type' | 'content'>, other: Pick<ChatMessage, 'type' | 'content'>) =>
  comparableContent(one) === comparableContent(other)

const SENT_LINK = /(?:\w+:\/\/\S*?)?#\/(pages\/subPages\/goods\/index\?[^\s<]*|pages\/mainPages\/index\/index\?[^\s<]*isred=[^\s<]*)/

interface LinkedItem {
  /** The page to open. */
  page: string
  kind: '商品' | '礼物'
  title: string
  note: string
  picture?: string
}

/** Reads the goods or gift linked in a text message, to show it as a card. */
export function linkedItem(pieces: ChatPiece[]): LinkedItem | undefined {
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
