import type { Id } from '@/app/wire'
import type { DeliveryAddress } from '@/features/addresses/addresses'
import type { Fields } from '../feature'
import type { Member } from './people'

export interface Place {
  lat: number
  lng: number
}

/** The place that a request names, if it names one. */
export const placeOf = ({ lat, lng }: Fields): Place | undefined =>
  Number(lat) && Number(lng) ? { lat: Number(lat), lng: Number(lng) } : undefined

/** Kilometres as the crow flies. */
export function distance(from: Place, to: Place): number {
  const degree = Math.PI / 180
  return Math.hypot(to.lat - from.lat, (to.lng - from.lng) * Math.cos(from.lat * degree)) * degree * 6371
}

/** How far something is from the reader, as every page of the app says it; nothing where no position is known. */
export function distanceText(from: Place | undefined, to: Place | undefined) {
  if (!from || !to) return ''
  const away = distance(from, to)
  return away < 1 ? `${Math.round(away * 100) * 10}m` : `${away.toFixed(1)}km`
}

/** An entry of a member's address book, as the app reads it. */
export interface Address extends DeliveryAddress {
  id: string
  owner: Member
}

/** All that a parcel needs to get there. */
export const addressText = ({ province, city, county, detailed_address, houseNumber }: DeliveryAddress) =>
  [[province, city, county].join(''), detailed_address, houseNumber].filter(Boolean).join(' ')

/** For strangers: an address without the door behind which somebody lives, and a position that leads no further than the street. */
export const streetOf = (address: string) =>
  address.replace(/\s*([\dA-Z]+\s*(幢|栋|号楼|座|单元|室|楼|层)|\d+\s*-\s*\d+|(?<=号)\s*\d).*$/s, '')
export const nearby = (degrees: Id | number) => (Number(degrees) ? Number(degrees).toFixed(3) : '')
