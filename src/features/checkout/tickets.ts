import { isIdentityNumber } from '@/app/people'
import { ask } from '@/app/request'
import { base64Json } from '@/app/text'
import { isGiven, isOn } from '@/app/wire'
import { findFirstError } from '@/components/form/faults'
import type { Contact } from './contacts'
import { needsAddress, type DeliveryChoice } from './delivery'
import type { OrderPreview } from './records'

export interface TicketBuyer {
  name: string
  phone: string
  cradId: string
}

/** Whether the goods are tickets of an external supplier. */
export const isTicket = ({ pftid, threestatus }: OrderPreview) => isGiven(pftid) && !isOn(threestatus)

/** The first and last day to choose for a ticket. Undefined if no day must be chosen. */
export const ticketDays = (preview: OrderPreview, choice: DeliveryChoice) =>
  isGiven(preview.pftid) && isOn(preview.UUdelaytype) && Number(preview.usestatus) !== 4 && !needsAddress(preview, choice)
    ? { min: preview.UUorder_start, max: preview.UUorder_end }
    : undefined

/** The supplier requires the data of nobody, of one person, or of everyone. */
export function newBuyers({ UUtourist_info }: OrderPreview, num: number): TicketBuyer[] {
  const count = ({ 0: 0, 1: 1 } as Record<string, number>)[String(UUtourist_info)] ?? num
  return Array.from({ length: count }, () => ({ name: '', phone: '', cradId: '' }))
}

/** The ticket supplier accepts fewer number ranges. */
const isTicketMobile = (text: string) => /^1[345789]\d{9}$/.test(text)

/** The first missing or invalid field of the ticket buyers. */
export const buyerFault = (buyers: TicketBuyer[], checkPhones: boolean) =>
  findFirstError(
    buyers.flatMap(({ name, phone, cradId }, at) => [
      [!name.trim(), '购票人姓名不能为空', `buyer-${at}-name`],
      [checkPhones && !isTicketMobile(phone), '手机号码格式不正确', `buyer-${at}-phone`],
      [!isIdentityNumber(cradId), '身份证输入有误', `buyer-${at}-card`]
    ])
  )

/** Checks the tickets with their supplier. The supplier's response must be sent with the order. */
export async function checkTickets({ pftid, pftuid }: OrderPreview, num: number, contact: Contact, buyers: TicketBuyer[]) {
  const joined = (field: keyof TicketBuyer) => buyers.map(buyer => buyer[field]).join(',')
  const answer = await ask('&p=pftapimod&do=pftOrderPreCheck', {
    pftid,
    pftuid,
    playtime: contact.date,
    num,
    tel: contact.phone,
    namelist: joined('name'),
    cardidlist: joined('cradId'),
    contactTEL: joined('phone')
  })
  return answer && { pftid, pftdatas: base64Json(answer.data) }
}
