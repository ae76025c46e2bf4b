import type { Id, List } from '@/app/wire'

export interface Appointment {
  id: Id
  /** 0 and 1: still open. */
  status: Id
  statusTips?: string
  statusText?: string
  date: string
  starttime: string
  endtime: string
  num: Id
  remark?: string
}

/** The store has not closed it, and it is not cancelled. */
export const isOpen = ({ status }: Appointment) => ['0', '1'].includes(String(status))

/** Goods that are used at a store by appointment, and the appointments for one order of them. */
export interface Appointments {
  goods?: { logo?: string; name?: string; optionName?: string }
  merchant?: { storename?: string; storehours?: string; mobile?: string; address?: string; lat?: Id; lng?: Id }
  applist?: List<Appointment>
}
