import type { Amount, Id, List } from '@/app/wire'
import type { ElectricTopUpInfo, PhoneTopUpInfo, TopUpOrderItem } from './topUps'

interface PowerAccount {
  account: string
  eletype: 'gw' | 'nw'
  province: string
  city: string
  /** The last digits of the account holder's document. Only for the southern grid. */
  cardnum?: string
}

interface Ordered {
  orderid: Id
}

export interface TopUpActions {
  '&p=mobilerecharge&do=rechargePageInfo': () => PhoneTopUpInfo
  '&p=mobilerecharge&do=electricPageInfo': () => ElectricTopUpInfo
  /** `money`: the face value, `type`: the speed. */
  '&p=mobilerecharge&do=createMrechargeOrder': (fields: { mobile: string; type: Id; money: Amount; operator?: Id }) => Ordered
  '&p=mobilerecharge&do=createElectricOrder': (fields: PowerAccount & { money: Amount }) => Ordered
  // The next two actions order an external supplier's products by their id.
  '&p=mobilerecharge&do=createXrkjMobileOrder': (fields: { id: Id; mobile: string; operator?: Id }) => Ordered
  '&p=mobilerecharge&do=createXrkjElectricOrder': (fields: PowerAccount & { id: Id; cardtype?: Id }) => Ordered
  '&p=mobilerecharge&do=mrechargeOrderList': (fields: { page: number; status: Id }) => { list?: List<TopUpOrderItem>; pagetotal?: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends TopUpActions {}
}
