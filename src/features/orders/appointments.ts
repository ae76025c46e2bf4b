import type { Id, List } from '@/app/wire'

interface Appointment {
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

/** Goods that are used at a store by appointment, and the appointments for one order of them. */
export interface Appointments {
  goods?: { logo?: string; name?: string; optionName?: string }
  merchant?: { storename?: string; storehours?: string; mobile?: string; address?: string; lat?: Id; lng?: Id }
  applist?: List<Appointment>
}
