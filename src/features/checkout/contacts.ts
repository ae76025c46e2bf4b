import { isMobile } from '@/app/people'
import { firstFault, type Fault } from '@/components/form/faults'
import { needsAddress, type DeliveryChoice } from './delivery'
import type { OrderPreview } from './records'
import { buyerFault, isTicket, ticketDays, type TicketBuyer } from './tickets'

/** Who the order is for. */
export interface Contact {
  name: string
  phone: string
  /** The day that a ticket is for. */
  date: string
}

export const nobody = (): Contact => ({ name: '', phone: '', date: '' })

/** Takes over whom the server suggests. What was typed in the place of an earlier suggestion stays. */
export function suggest(contact: Contact, earlier: Contact, { realname, mobile }: OrderPreview) {
  if (realname && contact.name === earlier.name) contact.name = earlier.name = realname
  if (mobile && contact.phone === earlier.phone) contact.phone = earlier.phone = mobile
}

/** What keeps an order from being sent, in the order in which the form is read. What is brought needs an address alone, which the server checks. */
export function contactFault(
  preview: OrderPreview,
  choice: DeliveryChoice,
  { name, phone, date }: Contact,
  buyers: TicketBuyer[],
  checksPhone: boolean
): Fault | undefined {
  if (needsAddress(preview, choice)) return undefined
  const isPickup = Number(preview.usestatus) === 4
  const fault = firstFault([
    [!name, isPickup ? '姓名不能为空' : '请填写联系人姓名', 'name'],
    [isPickup && !phone, '手机号码不能为空', 'phone'],
    [checksPhone && !isMobile(phone), '请填写正确的联系电话', 'phone'],
    [!isPickup && ticketDays(preview, choice) && !date, '请选择使用时间', 'date']
  ])
  return fault ?? (!isPickup && isTicket(preview) ? buyerFault(buyers, checksPhone) : undefined)
}
