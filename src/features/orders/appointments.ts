import { halfHours } from '@/app/time'
import type { Id, List } from '@/app/wire'

export interface Appointment {
  id: Id
  /** 0 and 1: open. */
  status: Id
  statusTips?: string
  statusText?: string
  date: string
  starttime: string
  endtime: string
  num: Id
  remark?: string
}

/** Whether the appointment is neither completed nor cancelled. */
export const isOpen = ({ status }: Appointment) => ['0', '1'].includes(String(status))

const minutesOf = (time: string) => Number(time.slice(0, -3)) * 60 + Number(time.slice(-2))

/**
 * Lists the half-hourly start times for one-hour appointments, from opening hours such as "10:00-14:00、17:00-21:30".
 * Allows the whole day if the hours can't be parsed.
 */
export function startTimes(storehours?: string | null): string[] {
  const spans = [...(storehours ?? '').matchAll(/(\d+:\d\d)\s*[-~—至]\s*(\d+:\d\d)/g)].map(([, opens, closes]) => [
    minutesOf(opens!),
    minutesOf(closes!)
  ])
  const open = halfHours.filter(time => {
    const start = minutesOf(time)
    return spans.some(([opens = 0, closes = 0]) => start >= opens && start + 60 <= (closes > opens ? closes : 24 * 60))
  })
  return open.length ? open : halfHours
}

/** An order's goods and store, with the appointments made for it. */
export interface Appointments {
  goods?: { logo?: string; name?: string; optionName?: string }
  merchant?: { storename?: string; storehours?: string | null; mobile?: string; address?: string; lat?: Id; lng?: Id }
  applist?: List<Appointment>
}
