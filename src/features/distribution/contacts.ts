import { isGiven } from '@/app/wire'
import type { ContactInformation } from './actions'

/** The superior and the community can be hidden. The member's own contact details are always shown. */
export const contactTabs = ({ head_info, comm_info, text_set }: ContactInformation) =>
  [
    !isGiven(head_info?.hidehead) && { value: '1', text: `我的${text_set?.dstext || '上级'}` },
    { value: '2', text: '我的微信' },
    !isGiven(comm_info?.hidecomm) && { value: '3', text: '我的社群' }
  ].filter(tab => tab !== false)
