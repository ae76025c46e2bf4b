import { nearestCity, regionTree } from '../data/cities'
import { refuse, type Feature, type Member } from '../feature'
import type { Address } from '../orders'

export const addresses: Feature = world => {
  const find = ({ mid }: Member, id: unknown): Address => {
    const address = world.addresses.find(one => one.mid === mid && one.id === String(id))
    if (!address) throw refuse('地址不存在')
    return address
  }
  const makeDefault = (address: Address) => {
    for (const one of world.addresses) if (one.mid === address.mid && one.type === address.type) one.status = Number(one === address)
  }
  return {
    '&p=member&do=addressList': call => {
      const { mid } = call.member()
      return world.addresses.filter(one => one.mid === mid && one.type === String(call.fields.type || 0))
    },
    '&p=member&do=addAddress': call => find(call.member(), call.fields.id),
    '&p=member&do=changeAddressStatus': call => makeDefault(find(call.member(), call.fields.id)),
    '&p=member&do=deleteAddress': call => {
      const address = find(call.member(), call.fields.id)
      world.addresses.splice(world.addresses.indexOf(address), 1)
    },
    '&p=member&do=lng2areaid': ({ query }) => {
      const city = nearestCity(Number(query.lat), Number(query.lng))
      const province = regionTree.find(({ area }) => area.some(({ id }) => id === city.areaid))
      const district = province?.area.find(({ id }) => id === city.areaid)?.dist[0]
      return { provinceid: province?.id, cityid: city.areaid, countyid: district?.id }
    },
    '&p=member&do=saveAddress': call => {
      const member = call.member()
      const {
        id,
        name,
        tel,
        detailed_address,
        houseNumber,
        provinceid,
        cityid,
        countyid,
        provinceidName,
        areaidName,
        distidName,
        lat,
        lng,
        status,
        type
      } = call.fields
      if (!/^1\d{10}$/.test(tel)) throw refuse('请填写正确的手机号码')
      const entry = {
        name,
        tel,
        detailed_address,
        houseNumber,
        provinceid,
        cityid,
        countyid,
        provinceidName,
        areaidName,
        distidName,
        lat,
        lng,
        province: provinceidName,
        city: areaidName,
        county: distidName,
        type: String(type || 0),
        status: Number(status) || 0
      }
      const address: Address = id ? Object.assign(find(member, id), entry) : { id: world.nextId(), mid: member.mid, ...entry }
      if (!id) world.addresses.push(address)
      const isFirst = world.addresses.filter(one => one.mid === member.mid && one.type === address.type).length === 1
      if (address.status || isFirst) makeDefault(address)
      return { id: address.id }
    }
  }
}
