import { big } from '@/app/money'
import { dayAfter, formatMoment, reformat } from '@/app/time'
import { listOf, type Amount, type Id, type List } from '@/app/wire'

/** A description of the parcel. */
export interface ParcelInfo {
  thingtext: string
  /** In kilograms. */
  estimatedweight: Id
  /** In centimetres, like the next two fields. */
  cargosizelong: Id
  cargosizeWidth: Id
  cargosizehigh: Id
  remarktext: string
}

declare module '@/composables/useResult' {
  interface PageResults {
    parcel: ParcelInfo
  }
}

export const newParcel: ParcelInfo = {
  thingtext: '日用品',
  estimatedweight: '1',
  cargosizelong: '0',
  cargosizeWidth: '0',
  cargosizehigh: '0',
  remarktext: ''
}

export const parcelText = ({ thingtext, estimatedweight }: ParcelInfo) => `${thingtext} ${estimatedweight === '' ? 1 : estimatedweight}KG`

/** A courier service with its price. */
interface CourierChannel {
  deliveryType: string
  channelName: string
  deliveryBusiness: Id
  preOrderFee: Amount
  originalFee?: Amount
}

export interface CourierQuote {
  apidataid: Id
  getorderinfo?: { data?: List<List<CourierChannel>> }
}

const carriers: Partial<Record<string, { name?: string; logo: string }>> = {
  CNSD: { name: '菜鸟', logo: 'CNSD' },
  DOP: { name: '德邦', logo: 'DB' },
  JD: { name: '京东', logo: 'JD' },
  JT: { name: '极兔', logo: 'jitu' },
  'STO-INT': { name: '申通', logo: 'STO' },
  YTO: { name: '圆通', logo: 'YUTO' },
  YUND: { name: '韵达', logo: 'yunda' },
  ZTO: { logo: 'ZTO' },
  SF: { logo: 'SUF' }
}

/** The courier services of a quote, with all fields that the card shows and the order sends. */
export const channelsOf = ({ apidataid, getorderinfo }: CourierQuote) =>
  listOf(getorderinfo?.data)
    .flatMap(group => listOf(group))
    .map(channel => {
      const carrier = carriers[channel.deliveryType]
      return {
        ...channel,
        apidataid,
        preOrderFee: big(channel.preOrderFee).toFixed(2),
        carrier: carrier?.name,
        logo: carrier && `expressdelivery/${carrier.logo}.png`
      }
    })

export type Offer = ReturnType<typeof channelsOf>[number]

export const pickupDays = ['立即取件', '今天', '明天', '后天'] as const
export type PickupDay = (typeof pickupDays)[number]

const SOON = '3小时以内'
const spans = ['08:00-12:00', '13:30-17:30']

/** The pickup slots of a day. Today may have none left. */
export function pickupSlots(day: PickupDay, now: number): string[] {
  if (day === '立即取件') return [SOON]
  const time = formatMoment(now, 'HH:mm:ss')
  return spans.filter(span => day !== '今天' || time <= `${span.slice(-5)}:00`)
}

/** The pickup time as an order sends it. Both are 0 for an immediate pickup. */
export interface PickupTimes {
  reservastarttime: Id
  reservaendtime: Id
}

/** `day` must have a slot left. If `slot` is over, the next one is used. */
export function pickupTimes(day: PickupDay, slot: string, now: number): PickupTimes {
  if (day === '立即取件') return { reservastarttime: '0', reservaendtime: '0' }
  const date = reformat(dayAfter(formatMoment(now), pickupDays.indexOf(day) - 1), 'YYYY-M-D')
  const slots = pickupSlots(day, now)
  const [start, end] = (slots.includes(slot) ? slot : slots[0]!).split('-')
  return { reservastarttime: `${date} ${start}:00`, reservaendtime: `${date} ${end}:00` }
}

/** Whether the pickup time can still be ordered. A form may stay open for long. */
export const isStillOffered = ({ reservaendtime }: PickupTimes, now: number) =>
  pickupDays.some(day => pickupSlots(day, now).some(slot => pickupTimes(day, slot, now).reservaendtime === reservaendtime))
