import type { Route } from '@/routes'
import { navigationTo, pageLink } from './links'
import { settings } from './settings'
import { isOn, type Id } from './wire'

const parties = { member: 1, store: 2 }
type Party = keyof typeof parties

/** The subject of a chat, such as an item for sale. The chat page offers to send it with one tap. */
export interface ChatTopic {
  title: string
  price: string
  picture?: string
  /** Link to the page of the subject. */
  link: string
}

export const MESSENGER = 'pagesA/instantMessenger/instantMessenger'
/** The platform's settings select one of two chat pages. */
const chatPage = () => (isOn(settings.chat.type) ? MESSENGER : 'pages/subPages/homepage/chat/chat')

/** Link to a chat in which the user writes as a store. `other_party_type`: 1 for a member, 2 for another store. */
export const storeChatLink = (storeid: Id, other_party_id: Id | undefined, other_party_type: Id | number = 1, page: Route = chatPage()) =>
  pageLink(page, { other_party_id, other_party_type, type: 2, id: storeid })

/** Link to a chat in which the user writes as a member. */
export const chatLink = (party: Party, id: Id | undefined, topic?: ChatTopic) =>
  pageLink(chatPage(), {
    other_party_id: id,
    other_party_type: parties[party],
    type: 1,
    id: '',
    ...(topic && { topic: JSON.stringify(topic) })
  })
export const openChat = (party: Party, id: Id | undefined, topic?: ChatTopic) => navigationTo({ url: chatLink(party, id, topic) })

/** Whether the platform offers chats. If not, hide everything that opens one. */
export const chatIsOpen = () => !isOn(settings.platform.privatestatus)
