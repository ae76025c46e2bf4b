import type { Id, List } from '@/app/wire'
import type { Appointment } from '@/features/orders/appointments'

/** An appointment as the store sees it. */
export interface StoreAppointment extends Appointment {
  goodsname?: string
  nickname?: string
  mobile?: string
}

/** Unconfirmed: a server that refuses these names leaves the list empty, with its words. */
export interface UnconfirmedAppointmentActions {
  '&p=store&do=appointList': (fields: { storeid: Id; page: number }) => { list?: List<StoreAppointment>; total?: Id }
  /** Confirms an appointment (1) or cancels it (2). */
  '&p=store&do=answerAppoint': (fields: { storeid: Id; appointid: Id; status: 1 | 2 }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends UnconfirmedAppointmentActions {}
}
