import { isIdentityNumber } from '@/app/people'
import { ask } from '@/app/request'
import { base64Json } from '@/app/text'
import { isOn } from '@/app/wire'
import { firstFault } from '@/components/form/faults'
import { showLoading } from '@/platform/dialogs'
import type { Contact } from './contacts'
import { needsAddress, type DeliveryChoice } from './delivery'
import type { OrderPreview } from './records'

export interface TicketBuyer {
  name: string
  phone: string
  cradId: string
}

/** Tickets of an outside supplier. */
export const isTicket = ({ pftid, threestatus }: OrderPreview) => !!pftid && !isOn(threestatus)

/** The days between which a ticket is used at the store, where one has to be chosen. */
export const ticketDays = (preview: OrderPreview, choice: DeliveryChoice) =>
  preview.pftid && isOn(preview.UUdelaytype) && Number(preview.usestatus) !== 4 && !needsAddress(preview, choice)
    ? { min: preview.UUorder_start, max: preview.UUorder_end }
    : undefined

/** The supplier asks about nobody, about one, or about everybody who comes. */
export function newBuyers({ UUtourist_info }: OrderPreview, num: number): TicketBuyer[] {
  const count = ({ 0: 0, 1: 1 } as Record<string, number>)[String(UUtourist_info)] ?? num
  return Array.from({ length: count }, () => ({ name: '', phone: '', cradId: '' }))
}

/** The ticket supplier knows fewer numbers. */
const isTicketMobile = (text: string) => /^1[345789]\d{9}$/.test(text)

/** What is wrong with the first buyer who is not filled in properly. */
export const buyerFault = (buyers: TicketBuyer[], checkPhones: boolean) =>
  firstFault(
    buyers.flatMap(({ name, phone, cradId }, at) => [
      [!name.trim(), '购票人姓名不能为空', `buyer-${at}-name`],
      [checkPhones && !isTicketMobile(phone), '手机号码格式不正确', `buyer-${at}-phone`],
      [!isIdentityNumber(cradId), '身份证输入有误', `buyer-${at}-card`]
    ])
  )

/** Tickets are checked with their supplier first; the order carries the supplier's answer. */
export async function checkTickets({ pftid, pftuid }: OrderPreview, num: number, contact: Contact, buyers: TicketBuyer[]) {
  const joined = (field: keyof TicketBuyer) => buyers.map(buyer => buyer[field]).join(',')
  const done = showLoading('正在提交订单...', true)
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
  done()
  return answer && { pftid, pftdatas: base64Json(answer.data) }
}
