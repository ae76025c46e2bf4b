import type { Flag } from '@/app/wire'
import { urlEncode } from '@/app/links'
import type { StoredRecords } from '@/platform/storage'

/** An entry of the member's address book. */
export interface DeliveryAddress {
  id: string | number
  name: string
  tel: string
  province?: string
  city?: string
  county?: string
  provinceid?: string | number
  cityid?: string | number
  countyid?: string | number
  provinceidName?: string
  areaidName?: string
  distidName?: string
  detailed_address?: string
  houseNumber?: string
  lat?: string | number
  lng?: string | number
  /** 1: the member's default address. */
  status?: Flag
  /** 0: its place was chosen on the map; 1: by the region picker. */
  type?: string | number
}

type ReturnInfo = StoredRecords['orderInfos']

export const regionOf = ({ province, city, county }: DeliveryAddress) => [province, city, county].filter(Boolean).join(' ')

/** Where the address book leads after a pick, by the page that opened it. Nothing: that page reads `addsti` and is gone back to. */
export function returnLink(info: ReturnInfo | undefined, address: DeliveryAddress): string | undefined {
  const { type, id, ...rest } = info ?? {}
  // Free text may hold characters that end a value.
  const encoded = (value: unknown) => encodeURIComponent(String(value ?? ''))
  switch (type) {
    case 'postlist':
    case 'custompost':
      return undefined
    case 'foodorder':
      return `pages/subPages2/businessCenter/foodOrder/foodOrder?${urlEncode({ id, param: encoded(rest.param) })}`
    case 'postDeta':
      return `pages/subPages/postDetails/postDetails?${urlEncode({ id, zqshow: rest.zqshow as string })}`
    case 'housekeep':
      return `pages/subPages2/homemaking/homemakingDetails/homemakingDetails?${urlEncode({
        id,
        deviceshow: rest.deviceshow as string,
        num: rest.num as string,
        address: encoded(address.detailed_address),
        expressid: address.id
      })}`
    default: {
      const { goods_id, goods_num, specid, plugin, buystatus, group_id, drawid, callid, luckydrawid } = rest
      return `pages/subPages/submitOrder/submitOrder?${urlEncode({
        goods_id,
        goods_num,
        specid,
        plugin,
        buystatus,
        ...(group_id && { group_id }),
        drawid,
        ...(callid && { callid }),
        ...(luckydrawid && { luckydrawid })
      })}`
    }
  }
}

/** What is missing before an address can be saved. */
export function addressFault(address: Partial<DeliveryAddress>, isMapFirst: boolean): string | undefined {
  if (!address.name) return '收货人不能为空'
  if (!address.tel) return '收货人电话不能为空'
  if (isMapFirst && !address.detailed_address) return '详细地址不能为空'
  if (!address.areaidName) return '请选择省市'
  if (!address.houseNumber) return '请填写详细地址'
}
