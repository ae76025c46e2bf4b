import type { RedPacketItem } from '@/app/records'
import type { Amount, Flag, Id, List } from '@/app/wire'
import type { CustomFormRecord } from '@/components/form/customForm'
import type { DeliveryAddress } from '@/features/addresses/addresses'

/** The query of the order form. All values are strings. */
export interface CheckoutRequest {
  goods_id?: string
  goods_num?: string
  specid?: string
  plugin?: string
  buystatus?: string
  group_id?: string
  drawid?: string
  callid?: string
  luckydrawid?: string
}

export interface TopUpEntry {
  type: 'input' | 'select'
  txt: string
  tips: string
  value: string
  label?: string
  selectData?: { label: string; value: string }[]
}

/** The server's preview of an order, before it is placed. */
export interface OrderPreview {
  plugin: string
  sid: Id
  goodsimg: string
  goodsname: string
  optionname?: string
  goodsprice: Amount
  expressprice: Amount
  /** The available delivery methods: 0 at the store, 1 express, 2 both, 4 same-city delivery. */
  usestatus: Id
  address: DeliveryAddress | ''
  delevery?: { use_make?: Flag; use_own?: Flag; use_store?: Flag } | null
  mobile?: string
  realname?: string
  halfcardflag?: Flag
  vipdiscount?: Amount
  is_openvip?: Flag
  /** By card level. An empty list if there is none. */
  carddiscount?: Record<string, { vipprice: Amount }> | []
  credit?: Amount
  allcredit?: Amount
  creditdiscount?: Amount
  storeredmoney?: Amount
  is_com_dis?: Flag
  com_dis_price?: Amount
  firstdiscount?: Amount
  fullreducelist?: { title: string; list: List<{ full_money: Amount; cut_money: Amount }> }
  redpacklist?: { list: RedPacketItem[] }
  diyform?: CustomFormRecord['diyform']
  diyformid?: Id
  threestatus?: Flag
  template?: List<TopUpEntry>
  pftid?: Id
  pftuid?: string
  UUdelaytype?: Flag
  UUorder_start?: string
  UUorder_end?: string
  UUtourist_info?: Id
}

export interface FreightQuote {
  deliverymoney?: Amount
  makeorderno?: string
  nkorderno?: string
}

declare module '@/platform/storage' {
  interface StoredRecords {
    /** The page to which the address book returns. Without a `type` it is the order form. */
    orderInfos: CheckoutRequest & { type?: string; id?: Id; [more: string]: unknown }
    /** The query of the food order page, for returning there after a new address was added. */
    spid: { id?: string; i?: string; param?: string }
  }
}

declare module '@/app/events' {
  interface AppEvents {
    /** The cashier has opened for a food order that doesn't exist yet. */
    foodPayment: boolean
  }
}
