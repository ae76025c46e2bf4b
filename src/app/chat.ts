import { navigationTo, pageLink } from './links'
import { settings } from './settings'
import { isOn, type Id } from './wire'

const parties = { member: 1, store: 2 }
type Party = keyof typeof parties

/** The chat with a member or a store. The platform chooses between its two chat pages. */
export const chatLink = (party: Party, id: Id | undefined) =>
  pageLink(isOn(settings.chat.type) ? 'pagesA/instantMessenger/instantMessenger' : 'pages/subPages/homepage/chat/chat', {
    other_party_id: id,
    other_party_type: parties[party],
    type: 1,
    id: ''
  })
export const openChat = (party: Party, id: Id | undefined) => navigationTo({ url: chatLink(party, id) })

/** The platform can close its chats; then nothing leads to them. */
export const chatIsOpen = () => settings.platform.privatestatus !== '1'
