import type { Id } from '@/app/wire'
import type { DeliveryAddress } from '@/features/addresses/addresses'
import type { Fields } from '../feature'
import type { Member } from './people'

export interface Place {
  lat: number
  lng: number
}

/** The position in a request, if there is one. */
export const placeOf = ({ lat, lng }: Fields): Place | undefined =>
  Number(lat) && Number(lng) ? { lat: Number(lat), lng: Number(lng) } : undefined

/** The straight-line distance in kilometres. */
export function distance(from: Place, to: Place): number {
  const degree = Math.PI / 180
  return Math.hypot(to.lat - from.lat, (to.lng - from.lng) * Math.cos(from.lat * degree)) * degree * 6371
}

/** The distance text that all pages show. Empty if either position is unknown. */
export function distanceText(from: Place | undefined, to: Place | undefined) {
  if (!from || !to) return ''
  const away = distance(from, to)
  return away < 1 ? `${Math.round(away * 100) * 10}m` : `${away.toFixed(1)}km`
}

/** An entry of a member's address book. */
export interface Address extends DeliveryAddress {
  id: string
  owner: Member
}

/** The full postal address. */
export const addressText = ({ province, city, county, detailed_address, houseNumber }: DeliveryAddress) =>
  [[province, city, county].join(''), detailed_address, houseNumber].filter(Boolean).join(' ')

/** Hide the exact home from strangers: `streetOf` removes building and door numbers, `nearby` rounds a coordinate. */
export const streetOf = (address: string) =>
  address.replace(/\s*([\dA-Z]+\s*(幢|栋|号楼|座|单元|室|楼|层)|\d+\s*-\s*\d+|(?<=号)\s*\d).*$/s, '')
export const nearby = (degrees: Id | number) => (Number(degrees) ? Number(degrees).toFixed(3) : '')
