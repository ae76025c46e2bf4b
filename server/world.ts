import type { Block } from './data/blocks/block'
import type { Member } from './feature'
import type { Address, Bargain, Order } from './orders'
import { picture } from './pictures'

/** What the features of the local server share. It starts fresh with each run. */
export interface World {
  members: Member[]
  /** Session tokens and whose they are. */
  sessions: Map<string, string>
  orders: Order[]
  addresses: Address[]
  bargains: Bargain[]
  /** Payments that the phone's service may report as made, by payment number. */
  payments: Map<string, () => void>
  /** Fills blocks of designed pages, by their ids, with what has become of the platform's posts and articles. */
  liveBlocks: Record<string, (block: Block, reader?: Member) => Block>
  /** What members have collected: `<mid>/<kind>/<id>`. */
  collected: Set<string>
  nextId(): string
}

export function createWorld(): World {
  let id = 1000
  return {
    members: [
      {
        mid: '1',
        mobile: '13800000000',
        password: '123456',
        nickname: '林小满',
        avatar: picture('woman-office-worker', 200, 200),
        credit1: 1280,
        credit2: '268.50',
        levelname: '湖畔金卡',
        rednum: 3,
        ellipsismoney: '486.20'
      },
      { mid: '2', mobile: '13900000000', password: '123456', nickname: '周大树', avatar: picture('man-farmer', 200, 200) },
      { mid: '3', mobile: '', password: '123456', nickname: '阿May', avatar: picture('woman-artist', 200, 200) }
    ],
    sessions: new Map([
      ['local-token', '1'],
      ['no-phone-token', '3']
    ]),
    orders: [],
    bargains: [],
    payments: new Map(),
    collected: new Set(),
    liveBlocks: {},
    addresses: [
      {
        id: '1',
        mid: '1',
        type: '0',
        status: 1,
        name: '林小满',
        tel: '13800000000',
        province: '浙江省',
        city: '杭州市',
        county: '西湖区',
        provinceid: '330000',
        cityid: '330100',
        countyid: '330104',
        provinceidName: '浙江省',
        areaidName: '杭州市',
        distidName: '西湖区',
        detailed_address: '文三路 478 号华星时代广场',
        houseNumber: 'A 座 1206',
        lat: '30.2768',
        lng: '120.1265'
      }
    ],
    nextId: () => String(++id)
  }
}
