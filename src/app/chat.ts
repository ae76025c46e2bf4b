import type { Route } from '@/routes'
import { navigationTo, pageLink } from './links'
import { settings } from './settings'
import { isOn, type Id } from './wire'

const parties = { member: 1, store: 2 }
type Party = keyof typeof parties

/** What somebody asks about: in the chat it can be sent with one tap. */
export interface ChatTopic {
  title: string
  price: string
  picture?: string
  /** Its page. */
  link: string
}

export const MESSENGER = 'pagesA/instantMessenger/instantMessenger'
/** The platform chooses between its two chat pages. */
const chatPage = () => (isOn(settings.chat.type) ? MESSENGER : 'pages/subPages/homepage/chat/chat')

/** The chat in which a store speaks, with a member (1) or another store (2). */
export const storeChatLink = (storeid: Id, other_party_id: Id | undefined, other_party_type: Id | number = 1, page: Route = chatPage()) =>
  pageLink(page, { other_party_id, other_party_type, type: 2, id: storeid })

/** The chat with a member or a store. */
export const chatLink = (party: Party, id: Id | undefined, topic?: ChatTopic) =>
  pageLink(chatPage(), {
    other_party_id: id,
    other_party_type: parties[party],
    type: 1,
    id: '',
    ...(topic && { topic: JSON.stringify(topic) })
  })
export const openChat = (party: Party, id: Id | undefined, topic?: ChatTopic) => navigationTo({ url: chatLink(party, id, topic) })

/** The platform can close its chats; then nothing leads to them. */
export const chatIsOpen = () => !isOn(settings.platform.privatestatus)
