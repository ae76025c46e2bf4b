import type { World } from './index'
import { end, place, type Order } from './orders'
import type { Member } from './people'
import type { Address } from './places'
import { HOUR, MINUTE } from './time'

/** A courier company that picks up parcels at the door. Prices are cents for the first and for each further kilogram. */
export interface Courier {
  name: string
  deliveryType: string
  deliveryBusiness: string
  channelName: string
  first: number
  further: number
  /** Maximum weight in kilograms. */
  most: number
  /** The courier's own list price, in percent of the app's price. Default: no list price is shown. */
  list?: number
}

/** A parcel that a courier takes from door to door. */
export interface Shipment {
  from: Address
  to: Address
  goods: string
  courier: Courier
  number: string
  /** The earliest pickup time. The courier sets out only after the payment. */
  pickup?: number
}

interface Size {
  kilos: number
  /** Cubic centimetres. */
  volume: number
}

/** A courier's price in cents, or undefined if the parcel is too heavy. */
export function courierPrice({ first, further, most }: Courier, from: Address, to: Address, { kilos, volume }: Size): number | undefined {
  // Light but large parcels are charged by volume.
  const counted = Math.ceil(Math.max(kilos, volume / 6000, 1))
  if (counted > most) return undefined
  const share = from.cityid === to.cityid ? 1 : from.provinceid === to.provinceid ? 1.2 : 1.6
  return Math.round((first + further * (counted - 1)) * share)
}

export const sendParcel = (world: World, by: Member, shipment: Omit<Shipment, 'number'>, price: number, remark?: string) =>
  place(world, by, {
    plugin: 'sending',
    title: `${shipment.goods} 寄往${shipment.to.city ?? ''}`,
    price,
    remark,
    shipment: { ...shipment, number: `${shipment.courier.deliveryType.slice(0, 3)}${world.clock.now}` }
  })

const steps: [hours: number, text: string][] = [
  [26, '已签收'],
  [20, '派送中'],
  [0, '运输中']
]

const fetchedAt = ({ shipment, paidAt }: Order) => (paidAt ? Math.max(shipment?.pickup ?? 0, paidAt + 3 * MINUTE) : Infinity)

/** The delivery status that users see. */
export function shipmentText({ clock }: World, order: Order) {
  if (order.endedAt) return '已取消'
  if (!order.paidAt) return '付款后快递员上门取件'
  return steps.find(([hours]) => clock.now >= fetchedAt(order) + hours * HOUR)?.[1] ?? '待取件'
}

/** Whether a paid shipment can still be cancelled: the courier hasn't picked up the parcel yet. */
export const canKeepParcel = ({ clock }: World, order: Order) => !!order.shipment && order.status === 3 && clock.now < fetchedAt(order)

export const keepParcel = (world: World, order: Order) => end(world, order, 7)
