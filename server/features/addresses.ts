/*
 * Keeps the address books of members and turns a map position into region ids. The addresses of
 * all members share one list in the world, and a book is the part of it with the same owner and
 * type. Handlers reach single addresses through find, which takes the owner into account, and both
 * ways of choosing a default end in makeDefault, which works on a whole book.
 */
import type { AddressActions } from '@/features/addresses/actions'
import type { DeliveryAddress } from '@/features/addresses/addresses'
import { nearestCity, regionTree } from '../data/cities'
import { districtOf } from '../data/places'
import { refuse, type Feature } from '../feature'
import type { World } from '../world'
import type { Member } from '../world/people'
import type { Address } from '../world/places'

/**
 * The owner is a whole member object and has no place in a response. The spread makes a copy, so
 * the stored address keeps its owner; JSON leaves out keys that are undefined.
 */
export const addressEntry = (address: Address): DeliveryAddress => ({ ...address, owner: undefined }) as DeliveryAddress

/**
 * The type splits a member's addresses into separate books, so there can be one default for each
 * type.
 */
const bookOf = ({ addresses }: World, owner: Member, type = '0') => addresses.filter(one => one.owner === owner && one.type === type)
/**
 * Looks in the book of type '0' and gives undefined if no address there is marked.
 */
export const defaultAddress = (world: World, owner: Member) => bookOf(world, owner).find(({ status }) => status === '1')

export const addresses: Feature<AddressActions> = world => {
  // An address of another member gets the same refusal as one that doesn't exist.
  const find = (owner: Member, id: unknown): Address => {
    const address = world.addresses.find(one => one.owner === owner && one.id === id)
    if (!address) throw refuse('地址不存在')
    return address
  }
  const makeDefault = (address: Address) => {
    // Rewrites the whole book so that a single '1' remains. The address must already be in
    // world.addresses, otherwise the others would lose their mark and nothing in the list would
    // gain it.
    for (const one of bookOf(world, address.owner, String(address.type))) one.status = one === address ? '1' : '0'
  }
  return {
    '&p=member&do=addressList': ({ fields, member }) => bookOf(world, member(), fields.type || '0').map(addressEntry),
    '&p=member&do=addAddress': ({ fields, member }) => addressEntry(find(member(), fields.id)),
    '&p=member&do=changeAddressStatus': ({ fields, member }) => makeDefault(find(member(), fields.id)),
    '&p=member&do=deleteAddress': ({ fields, member }) => {
      // find throws for an unknown id, so indexOf can't give -1 here, with which splice would
      // remove the last address of the list.
      const address = find(member(), fields.id)
      world.addresses.splice(world.addresses.indexOf(address), 1)
    },
    '&p=member&do=lng2areaid': ({ at }) => {
      if (!at) throw refuse('请先在地图上选择位置')
      const city = nearestCity(at)
      // A city carries no link to its province, so the province is the one whose area list holds
      // the city's id.
      const province = regionTree.find(({ area }) => area.some(({ id }) => id === city.areaid))
      const districts = province?.area.find(({ id }) => id === city.areaid)?.dist ?? []
      const name = districtOf(city, at)
      // If the computed name isn't in the region tree, the city's first district is used; a city
      // without districts sends an empty countyid.
      const district = districts.find(one => one.name === name) ?? districts[0]
      return { provinceid: province?.id ?? '', cityid: city.areaid, countyid: district?.id ?? '' }
    },
    '&p=member&do=saveAddress': ({ fields, member }) => {
      const owner = member()
      const { id, name = '', tel = '', detailed_address, houseNumber, lat, lng, status } = fields
      const { provinceid, cityid, countyid, provinceidName, areaidName, distidName } = fields
      // At least seven digits, brackets or hyphens: 0571-88886666 passes, while a number with
      // spaces or a plus sign is refused.
      if (!/^[\d()-]{7,}$/.test(tel)) throw refuse('请填写正确的电话号码')
      const regions = { provinceid, cityid, countyid, provinceidName, areaidName, distidName }
      // The region names are stored twice, under the form's field names and under these shorter
      // ones.
      const names = { province: provinceidName, city: areaidName, county: distidName }
      const entry = {
        name,
        tel,
        detailed_address,
        houseNumber,
        lat,
        lng,
        ...regions,
        ...names,
        type: fields.type || '0',
        status: Number(status) ? '1' : '0'
      }
      // An edit writes into the stored object, which keeps its id and owner because entry holds
      // neither.
      const address: Address = id ? Object.assign(find(owner, id), entry) : { id: world.nextId(), owner, ...entry }
      if (!id) world.addresses.push(address)
      // The new address is already in the list, so a length of 1 means that it is the first of its
      // type. It then becomes the default even if the form sent status 0.
      if (address.status === '1' || bookOf(world, owner, entry.type).length === 1) makeDefault(address)
      return { id: address.id }
    }
  }
}
