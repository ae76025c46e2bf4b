/*
 * Supplies the content of the ride-sharing pages and a set of sample trips. The trips are written
 * as short seeds with days counted from today, and `cityTrips` expands them into full records
 * around a given start time. It only returns the records, so the caller has to put them into
 * `world.listings` before `playTrips` looks them up by id.
 */
import dayjs from 'dayjs'
import { picture } from '../pictures'
import type { World } from '../world'
import type { ListingState } from '../world/listings'
import { mark, visit } from '../world/marks'
import { memberOf } from '../world/people'
import { DAY, HOUR, MINUTE, seconds } from '../world/time'
import type { Trip } from '../world/trips'
import { CHILD_RIDES, CITY_TRAVEL } from './carService'

/** Labels of trips, with the kinds of trip that can use them. */
export const tripLabels = (
  [
    ['不抽烟', 1, 3],
    ['可带宠物', 3],
    ['带宠物', 1],
    ['有行李', 1],
    ['可放行李箱', 3],
    ['女性优先', 1, 3],
    ['路费分摊', 1, 3],
    ['当天到', 2, 4],
    ['怕压', 2],
    ['需要搬运', 2],
    ['可帮忙搬运', 4],
    ['厢式货车', 4],
    ['冷藏', 2, 4]
  ] as [name: string, ...kinds: number[]][]
).map(([name, ...kinds], index) => {
  // '2' means that the label suits the kind and '1' that it does not. 不抽烟 lists kinds 1 and 3, so
  // its four flags read '2', '1', '2', '1'.
  const flag = (kind: number) => (kinds.includes(kind) ? '2' : '1')
  // The id is the position in the list plus one, so a label inserted in the middle renumbers those
  // after it.
  return { id: index + 1, name, is_passenger: flag(1), is_goods: flag(2), are_passenger: flag(3), are_goods: flag(4) }
})

/** Prices in yuan for pinning a trip to the top of the list, by number of days. */
export const tripPins = [
  { day: 1, price: '2.00' },
  { day: 3, price: '5.00' },
  { day: 7, price: '9.00' }
]

export const tripAdverts = [
  { thumb: picture('automobile+national-park', 750, 200, { title: '顺路一起走', text: '分摊路费，也多个伴' }) },
  { thumb: picture('shield+identification-card', 750, 200, { title: '出发前先核对', text: '证件、车牌，再告诉家人' }) },
  { thumb: picture('school+backpack', 750, 200, { title: '孩子上下学接送', text: '固定管家，固定车辆' }), link: CHILD_RIDES },
  { thumb: picture('cityscape+automobile', 750, 200, { title: '外地也有车', text: '会务、旅行、婚庆' }), link: CITY_TRAVEL }
]

export const disclaimers =
  '平台只提供信息发布，不参与行程。出发前请核对对方的身份证、驾驶证和车牌，把行程告诉家人；费用请当面商量，以分摊油费和过路费为限。贵重物品请随身携带，如遇绕路、加价或其他不适，请立即下车并拨打 110，也可以在行程页举报，我们会在一个工作日内处理。'

const spots = {
  武林广场: [30.2741, 120.1635],
  西湖文化广场: [30.2793, 120.1652],
  杭州东站: [30.2909, 120.213],
  '黄龙体育中心 2 号门': [30.2667, 120.134],
  钱江新城市民中心: [30.2459, 120.2101],
  滨江星光大道: [30.2077, 120.2107],
  '萧山国际机场 T3': [30.2349, 120.4317],
  '余杭区五常街道荆丰股份经济合作社蔬菜批发市场 3 号门': [30.2503, 120.0372],
  '湖州市德清县武康街道舞阳街 888 号（县政府对面，靠近地下车库入口）': [30.5427, 119.9775],
  绍兴柯桥客运中心: [30.0815, 120.4927],
  九堡客运中心: [30.3116, 120.2706],
  嘉兴南站: [30.7015, 120.8022],
  下沙大学城: [30.3122, 120.3385],
  宁波天一广场: [29.8697, 121.553],
  未来科技城: [30.2791, 120.0189],
  临平南站: [30.4197, 120.3023],
  城站火车站: [30.2435, 120.1823],
  苏州站: [31.3297, 120.6099],
  文三路华星时代广场: [30.2768, 120.1265],
  上海虹桥火车站: [31.1941, 121.3208]
} satisfies Record<string, [lat: number, lng: number]>
/**
 * `satisfies` keeps the keys above as literal names, so a seed with a misspelt place does not
 * compile.
 */
type Spot = keyof typeof spots

interface Seed {
  mid: string
  /**
   * 1 and 2 ask for a ride or for transport of goods, 3 and 4 offer one. Odd kinds count people
   * and even kinds weight; only 3 and 4 get a fee and a frequency.
   */
  kind: 1 | 2 | 3 | 4
  way: [from: Spot, to: Spot]
  /** Days from today, and the time of day. */
  leaves: [day: number, clock: string]
  /** Number of people, or weight in kilograms. */
  count: string
  /**
   * Must match names in `tripLabels` exactly, as an unknown name is dropped silently. The ids come
   * out in the order of `tripLabels`, not of the seed: 怕压, 需要搬运, 当天到, 冷藏 become '8', '9', '10',
   * '13'.
   */
  labels?: string[]
  stops?: string[]
  remarks?: string
  /**
   * Has an effect on kinds 3 and 4 only, where it turns `frequency` from '1' into '2'.
   */
  daily?: boolean
  /**
   * Pins the trip until three days after the start time.
   */
  isTop?: boolean
  state?: ListingState
}

/**
 * The position decides the trip's id and how long ago it was published. `playTrips` refers to
 * trips by these ids, so new seeds belong at the end.
 */
const seeds: Seed[] = [
  {
    mid: '13',
    kind: 3,
    way: ['武林广场', '绍兴柯桥客运中心'],
    leaves: [1, '18:30'],
    count: '3',
    labels: ['不抽烟', '可带宠物', '路费分摊'],
    stops: ['钱江世纪城地铁站', '萧山北'],
    remarks: '下班回老家，准点出发，最多等五分钟。后备厢能放两个 24 寸箱子。',
    isTop: true
  },
  { mid: '28', kind: 1, way: ['滨江星光大道', '萧山国际机场 T3'], leaves: [1, '05:40'], count: '2', labels: ['有行李'] },
  {
    mid: '11',
    kind: 2,
    way: ['余杭区五常街道荆丰股份经济合作社蔬菜批发市场 3 号门', '湖州市德清县武康街道舞阳街 888 号（县政府对面，靠近地下车库入口）'],
    leaves: [1, '08:00'],
    count: '80',
    labels: ['怕压', '需要搬运', '当天到', '冷藏'],
    remarks: '六筐新鲜蔬菜，到了有人接。',
    isTop: true
  },
  {
    mid: '36',
    kind: 4,
    way: ['九堡客运中心', '嘉兴南站'],
    leaves: [2, '09:00'],
    count: '600',
    labels: ['厢式货车', '可帮忙搬运'],
    stops: ['海宁皮革城']
  },
  { mid: '2', kind: 3, way: ['未来科技城', '西湖文化广场'], leaves: [0, '18:10'], count: '2', daily: true },
  { mid: '12', kind: 1, way: ['临平南站', '城站火车站'], leaves: [3, '07:30'], count: '1', labels: ['女性优先'] },
  {
    mid: '19',
    kind: 3,
    way: ['杭州东站', '苏州站'],
    leaves: [2, '13:00'],
    count: '4',
    labels: ['可放行李箱', '不抽烟'],
    stops: ['湖州南浔'],
    remarks: '新能源车，中途在南浔休息十五分钟。'
  },
  { mid: '18', kind: 3, way: ['滨江星光大道', '未来科技城'], leaves: [0, '08:20'], count: '3', labels: ['路费分摊'], daily: true },
  { mid: '15', kind: 2, way: ['西湖文化广场', '宁波天一广场'], leaves: [4, '10:00'], count: '120', labels: ['怕压'] },
  { mid: '24', kind: 4, way: ['杭州东站', '宁波天一广场'], leaves: [3, '06:30'], count: '1500', labels: ['冷藏', '当天到'] },
  { mid: '20', kind: 1, way: ['下沙大学城', '上海虹桥火车站'], leaves: [5, '15:00'], count: '3', labels: ['有行李', '路费分摊'] },
  { mid: '31', kind: 3, way: ['钱江新城市民中心', '绍兴柯桥客运中心'], leaves: [1, '19:00'], count: '1' },
  {
    mid: '22',
    kind: 3,
    way: ['黄龙体育中心 2 号门', '上海虹桥火车站'],
    leaves: [4, '07:00'],
    count: '3',
    labels: ['女性优先', '可放行李箱']
  },
  { mid: '34', kind: 3, way: ['下沙大学城', '武林广场'], leaves: [2, '17:40'], count: '2', labels: ['路费分摊'] },
  { mid: '35', kind: 3, way: ['城站火车站', '嘉兴南站'], leaves: [3, '18:00'], count: '3' },
  { mid: '37', kind: 3, way: ['武林广场', '临平南站'], leaves: [0, '21:30'], count: '2', daily: true, labels: ['不抽烟', '女性优先'] },
  { mid: '30', kind: 3, way: ['钱江新城市民中心', '苏州站'], leaves: [6, '09:30'], count: '4', labels: ['可带宠物'] },
  { mid: '14', kind: 3, way: ['下沙大学城', '宁波天一广场'], leaves: [-1, '14:00'], count: '1' },

  // 林小满 has a trip in every state.
  {
    mid: '1',
    kind: 1,
    way: ['文三路华星时代广场', '萧山国际机场 T3'],
    leaves: [2, '09:15'],
    count: '1',
    labels: ['有行李', '不抽烟'],
    remarks: '一个登机箱，可以早到等您。'
  },
  { mid: '1', kind: 3, way: ['武林广场', '宁波天一广场'], leaves: [5, '08:00'], count: '3', state: 'unpaid' },
  { mid: '1', kind: 2, way: ['武林广场', '嘉兴南站'], leaves: [3, '10:00'], count: '15', labels: ['怕压'], state: 'review' },
  { mid: '1', kind: 1, way: ['城站火车站', '苏州站'], leaves: [1, '20:00'], count: '2', state: 'refused' },
  { mid: '1', kind: 1, way: ['文三路华星时代广场', '下沙大学城'], leaves: [-3, '13:30'], count: '1' }
]

export const cityTrips = (world: World, start: number): Trip[] =>
  seeds.map(({ mid, kind, way: [from, to], leaves: [day, clock], count, labels = [], ...more }, index) => {
    // The member has to exist already: `by.nickname` and `by.mobile` are read below and would
    // throw on undefined.
    const by = memberOf(world, mid)!
    const [hour, minute] = clock.split(':').map(Number)
    // Going back to midnight first makes the clock time independent of the hour of `start`: [1,
    // '18:30'] is tomorrow at 18:30 in the server's time zone, and a negative day lies in the
    // past.
    const time = dayjs(start).startOf('day').add(day, 'day').hour(hour!).minute(minute!).valueOf()
    const [[start_lat, start_lng], [end_lat, end_lng]] = [spots[from], spots[to]]
    // `at` counts back from the departure when that is already past, so no trip is published after
    // it has left. The 18th seed left yesterday at 14:00; 18 × 47 minutes is 14 h 6 min, which
    // puts its publication at 23:54 the evening before.
    return {
      id: String(index + 1),
      kind: 'trip',
      by,
      state: more.state ?? 'shown',
      at: Math.min(start, time) - (index + 1) * 47 * MINUTE,
      topUntil: more.isTop ? start + 3 * DAY : 0,
      fee: kind > 2 ? 200 : 0,
      stock: 0,
      sold: 0,
      form: {
        transport_type: kind,
        start_time: seconds(time),
        start_address: from,
        start_lat: String(start_lat),
        start_lng: String(start_lng),
        end_address: to,
        end_lat: String(end_lat),
        end_lng: String(end_lng),
        pass_by: more.stops ?? [],
        contacts: by.nickname,
        contacts_phone: by.mobile,
        [kind % 2 ? 'people' : 'weight']: count,
        ...(kind > 2 && { frequency: more.daily ? '2' : '1' }),
        remarks: more.remarks ?? '',
        label_id: tripLabels.filter(({ name }) => labels.includes(name)).map(({ id }) => String(id))
      }
    }
  })

/** Simulates the visits and favourites of 林小满. */
export function playTrips(world: World, ago: (time: number, scene: () => void) => void) {
  const me = memberOf(world, '1')!
  // Trip ids are mere positions in the seed list, so the kind is compared too, in case another
  // kind of listing has the same id.
  const trip = (id: string) => world.listings.find(one => one.kind === 'trip' && one.id === id)!
  // The visits run from five hours ago for trip 18 to one hour ago for trip 1. None of these trips
  // is the member's own; those are 19 to 23.
  for (const [index, id] of ['18', '4', '2', '7', '1'].entries()) ago((5 - index) * HOUR, () => visit(world, me, trip(id)))
  // Trip 7 is also visited exactly two hours ago, and that visit is handed to `ago` first.
  for (const id of ['18', '7']) ago(2 * HOUR, () => void mark(world, 'collect', me, trip(id)))
}
