/*
 * Creates the requests for homemaking services that exist at the start, together with the provider
 * plans and prices. `cityDemands` expands each short row into a full record, taking position and
 * phone number from the member and times from `start`. The records are built directly in their
 * final state, so unpaid, refused and withdrawn requests need no simulated steps.
 */
import dayjs from 'dayjs'
import { picture } from '../pictures'
import type { World } from '../world'
import type { Demand, DemandForm } from '../world/homemaking'
import type { ListingState } from '../world/listings'
import { memberOf } from '../world/people'
import { DAY, HOUR, seconds } from '../world/time'

/** Plans that let a provider offer homemaking services. */
export const providerPlans = [
  { id: '1', name: '季度入驻 · ¥29.00', price: 2900 },
  { id: '2', name: '全年入驻 · ¥99.00', price: 9900 },
  { id: '3', name: '首月体验 · 免费', price: 0 }
]

/**
 * `publish` is also the fee recorded on each seeded request. The cast lets `top` be indexed by any
 * string, but keys other than 1, 3 and 7 give undefined.
 */
export const demandPrices = { publish: 200, refresh: 100, top: { 1: 300, 3: 800, 7: 1500 } as Record<string, number> }

/**
 * `days` counts from `start` to the visit and may be negative for a visit in the past. `more`
 * mixes two things: `isTop`, `state` and `reason` belong to the listing, and whatever is left goes
 * into the form. A row that needs `more` must also give `icons`, if only as an empty list.
 */
type Row = [
  mid: string,
  type: string,
  days: number,
  address: string,
  detail: string,
  icons?: string[],
  more?: Partial<DemandForm> & { isTop?: boolean; state?: ListingState; reason?: string }
]
/**
 * Ids follow the position, so the three requests of member 1 that are not shown have ids 5, 6 and
 * 7. Inserting a row above them would shift those ids.
 */
const rows: Row[] = [
  [
    '14',
    '11',
    1,
    '西湖区文三路 128 号 3 幢',
    '两室一厅，重点是厨房和卫生间，家里有猫。',
    ['broom', 'sponge', 'bathtub', 'window', 'cat-face'],
    { isTop: true }
  ],
  ['3', '13', 2, '滨江区江南大道与西兴路交叉口东北侧春江花月苑 12 幢 2 单元 1802 室', '洗衣机脱水时很响，排水也慢。'],
  ['28', '11', 9, '萧山区市心中路', '每周三次，收拾屋子，再做两个人的晚饭，口味清淡。', ['curry-rice'], { hideprivate: 1 }],
  ['1', '21', 2, '拱墅区湖墅南路 260 号 5 幢 601 室', '阳台想加一个插座，厨房的灯也要换。', ['light-bulb', 'electric-plug']],
  ['1', '12', 6, '拱墅区小河直街 50 号', '小店刚装修完，四十平方米，玻璃多。', ['window'], { state: 'unpaid' }],
  ['1', '32', 4, '拱墅区湖墅南路 260 号 5 幢 601 室', '', ['cat-face'], { state: 'refused', reason: '请写明要照看的天数和宠物数量' }],
  ['1', '23', -12, '拱墅区湖墅南路 260 号 5 幢 601 室', '装一个两米高的书柜，带墙面固定。', [], { state: 'off' }],
  ['16', '42', 3, '上城区解放东路 18 号', '孩子七岁，钢琴零基础，周末上午。', ['musical-keyboard']],
  ['18', '22', 1, '拱墅区桥弄街 2 号', '换一个智能门锁，锁已经买好了。', []],
  ['20', '32', 5, '西湖区黄龙路 1 号', '出差四天，两只猫，每天一次。', ['cat-face', 'paw-prints']],
  ['11', '31', 20, '滨江区滨盛路 1509 号', '预产期在下个月，想先面谈。', [], { mobile: '' }],
  ['19', '13', 2, '上城区河坊街', '油烟机三年没洗了。', ['cooking']],
  ['26', '41', 8, '西湖区曙光路 73 号', '生日想和朋友一起学做蛋糕，五个人。', ['birthday-cake', 'party-popper', 'cupcake', 'balloon']]
]

/** Requests for homemaking services at the start. */
export const cityDemands = (world: World, start: number): Demand[] =>
  rows.map(([mid, type, days, address, detail, icons = [], { isTop, state = 'shown' as ListingState, reason, ...form } = {}], index) => {
    // The member must exist, because the position and phone number are read from the record below.
    const by = memberOf(world, mid)!
    // Each request is one hour older than the one before. The visit is set to 14:00 on its day:
    // going to the start of the day first drops the time of `start`, so a `days` of 1 means 14:00
    // tomorrow. `form` is spread last, which lets one row blank its `mobile` and another set
    // `hideprivate`.
    return {
      id: String(index + 1),
      kind: 'demand',
      by,
      at: start - (index + 1) * HOUR,
      state,
      reason,
      fee: demandPrices.publish,
      topUntil: isTop ? start + 3 * DAY : 0,
      stock: 0,
      sold: 0,
      form: {
        type,
        visitingtime: seconds(
          dayjs(start + days * DAY)
            .startOf('day')
            .add(14, 'hour')
            .valueOf()
        ),
        address,
        ...by.at,
        detail,
        thumbs: icons.map(name => picture(name, 400, 400)),
        mobile: by.mobile,
        ...form
      }
    }
  })
