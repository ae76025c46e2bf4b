import type { Id, List } from '@/app/wire'
import type { Appointment } from '@/features/orders/appointments'

export interface StoreAppointment extends Appointment {
  goodsname?: string
  nickname?: string
  mobile?: string
}

/** These action names are unconfirmed. If the server refuses them, the list stays empty and shows the refusal. */
export interface UnconfirmedAppointmentActions {
  '&p=store&do=appointList': (fields: { storeid: Id; page: number }) => { list?: List<StoreAppointment>; total?: Id }
  /** `status` 1: confirms the appointment, 2: cancels the appointment. */
  '&p=store&do=answerAppoint': (fields: { storeid: Id; appointid: Id; status: 1 | 2 }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends UnconfirmedAppointmentActions {}
}
