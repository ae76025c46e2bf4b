import { pageLink } from '@/app/links'
import { canBeCalled, WRONG_PHONE } from '@/app/people'
import type { Flag, Id } from '@/app/wire'
import { findFirstError } from '@/components/form/faults'
import type { MapPick } from '@/composables/usePlacePicker'
import type { StoredRecords } from '@/platform/storage'

/** An entry of the member's address book. */
export interface DeliveryAddress {
  id: Id
  name: string
  tel: string
  province?: string
  city?: string
  county?: string
  provinceid?: Id
  cityid?: Id
  countyid?: Id
  provinceidName?: string
  areaidName?: string
  distidName?: string
  detailed_address?: string
  houseNumber?: string
  lat?: Id
  lng?: Id
  /** 1: the member's default address. */
  status?: Flag
  /** 0: chosen on the map. 1: chosen with the region picker. */
  type?: Id
}

/** The link to the address book for picking an address. The address is returned to the page that opened it. */
export const ADDRESS_PICK = pageLink('pages/subPages/receivingAddress/receivingAddress', { type: 1 })

declare module '@/composables/useResult' {
  interface PageResults {
    address: DeliveryAddress
    sender: DeliveryAddress
    receiver: DeliveryAddress
    /** What the user has saved in the editor, for the address book. */
    savedAddress: DeliveryAddress
  }
}

type ReturnInfo = StoredRecords['orderInfos']

export const regionOf = ({ province, city, county }: DeliveryAddress) => [province, city, county].filter(Boolean).join(' ')

/** The link back to the page that asked for an address. Undefined: go back in the history, and that page reads the record `addsti`. */
export function returnLink(info: ReturnInfo | undefined, address: DeliveryAddress): string | undefined {
  const { type, id, ...rest } = info ?? {}
  switch (type) {
    case 'postlist':
    case 'custompost':
      return undefined
    case 'foodorder':
      return pageLink('pages/subPages2/businessCenter/foodOrder/foodOrder', { id, param: rest.param as string })
    case 'postDeta':
      return pageLink('pages/subPages/postDetails/postDetails', { id, zqshow: rest.zqshow as string })
    case 'housekeep':
      return pageLink('pages/subPages2/homemaking/homemakingDetails/homemakingDetails', {
        id,
        deviceshow: rest.deviceshow as string,
        num: rest.num as string,
        address: address.detailed_address,
        expressid: address.id
      })
    default: {
      const { goods_id, goods_num, specid, plugin, buystatus, group_id, drawid, callid, luckydrawid } = rest
      return pageLink('pages/subPages/submitOrder/submitOrder', {
        goods_id,
        goods_num,
        specid,
        plugin,
        buystatus,
        ...(group_id && { group_id }),
        drawid,
        ...(callid && { callid }),
        ...(luckydrawid && { luckydrawid })
      })
    }
  }
}

/** The first missing or invalid field of an address. */
export const addressFault = (address: Partial<DeliveryAddress>, isMapFirst: boolean) =>
  findFirstError([
    [!address.name, '收货人不能为空', 'name'],
    [!address.tel, '手机号码不能为空', 'tel'],
    [!canBeCalled(address.tel ?? ''), WRONG_PHONE, 'tel'],
    [isMapFirst && !address.detailed_address, '请选择地址', 'place'],
    [!address.areaidName, isMapFirst ? '没有查到这个地址所在的城市，请重新定位' : '请选择省市区', 'place'],
    [!address.houseNumber, '请填写门牌号', 'houseNumber']
  ])

/** Splits a place from the map into street and house number. `detail` is what the user typed on the map page. */
export const splitMapAddress = ({ address, detail }: Pick<MapPick, 'address' | 'detail'>): Partial<DeliveryAddress> =>
  detail ? { detailed_address: address.slice(0, -detail.length).trimEnd(), houseNumber: detail } : { detailed_address: address }
