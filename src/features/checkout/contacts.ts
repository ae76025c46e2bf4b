import { isMobile } from '@/app/people'
import { findFirstError, type Fault } from '@/components/form/faults'
import { needsAddress, type DeliveryChoice } from './delivery'
import type { OrderPreview } from './records'
import { buyerFault, isTicket, ticketDays, type TicketBuyer } from './tickets'

/** The contact person of an order. */
export interface Contact {
  name: string
  phone: string
  /** The day for which a ticket is valid. */
  date: string
}

export const emptyContact = (): Contact => ({ name: '', phone: '', date: '' })

/** Fills in the name and phone number that the server suggests. Keeps what the user has typed. */
export function applySuggestion(contact: Contact, earlier: Contact, { realname, mobile }: OrderPreview) {
  if (realname && contact.name === earlier.name) contact.name = earlier.name = realname
  if (mobile && contact.phone === earlier.phone) contact.phone = earlier.phone = mobile
}

/** The first missing or invalid field, in the order of the form. Deliveries need only an address, which the server checks. */
export function contactFault(
  preview: OrderPreview,
  choice: DeliveryChoice,
  { name, phone, date }: Contact,
  buyers: TicketBuyer[],
  checksPhone: boolean
): Fault | undefined {
  if (needsAddress(preview, choice)) return undefined
  const isPickup = Number(preview.usestatus) === 4
  const fault = findFirstError([
    [!name, isPickup ? '姓名不能为空' : '请填写联系人姓名', 'name'],
    [isPickup && !phone, '手机号码不能为空', 'phone'],
    [checksPhone && !isMobile(phone), '请填写正确的联系电话', 'phone'],
    [!isPickup && ticketDays(preview, choice) && !date, '请选择使用时间', 'date']
  ])
  return fault ?? (!isPickup && isTicket(preview) ? buyerFault(buyers, checksPhone) : undefined)
}
