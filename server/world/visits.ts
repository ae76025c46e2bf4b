import dayjs from 'dayjs'
import { refuse } from '../feature'
import type { Goods } from './goods'
import { isOpenForHour } from './hours'
import type { World } from './index'
import { storeOfOrder, usableCodes, type Order } from './orders'
import { simulate, SECOND } from './time'

/** An appointment to use an order's codes at the store. */
export interface Visit {
  id: string
  /** 0 waiting for the store, 1 confirmed, 2 cancelled. */
  state: 0 | 1 | 2
  /** YYYY-MM-DD */
  date: string
  /** HH:mm */
  from: string
  until: string
  num: number
  remark: string
}

/** The appointments that usable codes still cover. When codes are used or refunded, the oldest appointments drop out first. */
export function openVisits(order: Order) {
  let left = usableCodes(order).length
  return (order.visits ?? []).filter(({ state, num }) => state < 2 && (left -= num) >= 0)
}

/** How many usable codes have no appointment yet. */
export const unbooked = (order: Order) => usableCodes(order).length - openVisits(order).reduce((sum, { num }) => sum + num, 0)

const dayOf = (moment: number) => dayjs(moment).format('YYYY-MM-DD')

/** The merchant sets either a fixed expiry date for goods and coupons, or a number of days after the purchase. */
const fixedEnd = ({ form = {} }: Goods) =>
  Number((Number(form.time_type) === 1 && form.endtime) || (form.cutoffstatus === '0' && form.cutofftime))
const termDays = ({ form = {} }: Goods) => Number(form.deadline || form.cutoffday) || 60
export const termText = (item: Goods) => (fixedEnd(item) ? `${dayOf(fixedEnd(item))} 前` : `购买后 ${termDays(item)} 天内`)

/** The last day on which an order's codes can be used. Activities can be postponed. Other goods keep the date set at purchase. */
export function lastDay({ lines: [line], until, stay }: Order) {
  const moment = stay?.until ?? (line?.of as Goods | undefined)?.activity?.ends ?? until
  return moment ? dayOf(moment) : ''
}

/** When an order's new codes expire. Codes for activities and hotel rooms stay valid until the activity or stay ends. */
export function expiryOf({ lines: [line], at, stay }: Order) {
  const item = line!.of as Goods
  if (stay || item.activity) return undefined
  return fixedEnd(item) || dayjs(at).add(termDays(item), 'day').endOf('day').valueOf()
}

/** Books an appointment. Simulated stores confirm after ten seconds. */
export function book(world: World, order: Order, wish: Omit<Visit, 'id' | 'state'>) {
  if (order.status !== 1) throw refuse('订单状态已变化')
  const store = storeOfOrder(order)
  if (!(dayjs(`${wish.date} ${wish.from}`).valueOf() > world.clock.now)) throw refuse('请选择将来的时间')
  if (wish.date > lastDay(order)) throw refuse(`请在${lastDay(order)}前到店使用`)
  if (store && !isOpenForHour(store.hours, wish.from)) throw refuse(`请选择营业时间内的时间：${store.hours}`)
  if (!(wish.num > 0) || wish.num > unbooked(order)) throw refuse('预约数量超过可用数量')
  const visit: Visit = { ...wish, id: world.nextId(), state: 0 }
  order.visits = [visit, ...(order.visits ?? [])]
  simulate(world, store, 10 * SECOND, () => {
    if (visit.state === 0) visit.state = 1
  })
}
