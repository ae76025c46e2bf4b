/*
 * Opens hotels in a world and then simulates bookings, a check-in and reviews. `openHotels` has to
 * run first: it adds the stores, gives each an owner and fills `world.rooms`, where `playHotels`
 * finds rooms by id. The inn with id 25 is the exception, as it must already be among the stores
 * and only gains rooms and a group. Bookings take their dates from the world's clock at the time
 * of the scene, so they move along with the offset given to `ago`.
 */
import dayjs from 'dayjs'
import { picture } from '../pictures'
import { qrSvg } from '../qr'
import type { World } from '../world'
import { comment } from '../world/comments'
import { bookRoom, newRoom, type Room, type RoomKind, type Span } from '../world/hotels'
import { cents, post } from '../world/money'
import { pay, usableCodes, writeOff } from '../world/orders'
import { memberOf } from '../world/people'
import { storeOf, type Store } from '../world/stores'
import { DAY, HOUR } from '../world/time'
import { housePictures, store } from './stores'

/**
 * Ids count up from `from`, so they depend on the position in the list: services get 1 to 6,
 * facilities 11 to 18. Rooms store these ids, so append new labels at the end; one put in between
 * would change the meaning of those behind it.
 */
const tags = (from: number, entries: [title: string, icon: string][]) =>
  entries.map(([title, icon], index) => ({ id: String(from + index), title, icon }))

/** Labels that hotels can give their rooms. */
export const roomServices = tags(1, [
  ['叫醒服务', 'alarm-clock'],
  ['每日打扫', 'broom'],
  ['送餐到房', 'bellhop-bell'],
  ['行李寄存', 'luggage'],
  ['免费停车', 'p-button'],
  ['可带宠物', 'paw-prints']
])
export const roomFacilities = tags(11, [
  ['无线网络', 'antenna-bars'],
  ['空调', 'snowflake'],
  ['独立卫浴', 'shower'],
  ['浴缸', 'bathtub'],
  ['电视', 'television'],
  ['洗漱用品', 'toothbrush'],
  ['书桌', 'laptop'],
  ['厨房', 'cooking']
])

/**
 * `more` comes last and wins over the generated pictures. That is how store 44 ends up with an
 * empty logo and no pictures.
 */
const hotel = (owner: string, made: Store, more: Partial<Store> = {}) => ({
  owner,
  store: { ...made, ...housePictures(made.icons), hotel: true, ...more }
})

/** The inn of 林小满 is in the list of stores already. */
const hotels = [
  hotel('28', store('41', '云栖竹径酒店', 'hotel+evergreen-tree', '休闲', '西湖区云栖竹径 9 号', 30.1825, 120.0858, '5.0', '全天'), {
    tags: ['竹林', '温泉', '免费停车', '管家服务', '亲子'],
    panorama: picture('hotel+evergreen-tree+hot-springs', 2400, 1000)
  }),
  hotel('31', store('42', '武林门城市驿站', 'cityscape-at-dusk+bed', '休闲', '拱墅区武林路 18 号', 30.2741, 120.1599, '4.0', '全天'), {
    tags: ['近地铁', '钟点房', '24 小时前台']
  }),
  hotel(
    '33',
    store(
      '43',
      '钱江新城江景行政公寓酒店（市民中心地铁站 C 口步行三分钟，可看灯光秀）',
      'night-with-stars+water-wave',
      '休闲',
      '上城区富春路 88 号环球中心 B 座 36 层至 41 层，前台在 36 层',
      30.2442,
      120.2143,
      '5.0',
      '全天'
    ),
    { tags: ['江景', '落地窗', '行政酒廊'] }
  ),
  hotel('32', store('44', '大学城青年旅舍', 'tent+bicycle', '休闲', '钱塘区学林街 366 号', 30.3148, 120.3462, '4.0', '全天'), {
    logo: '',
    pictures: [],
    tags: []
  }),
  hotel('35', store('45', '湘湖渔村客栈', 'sailboat+sunrise', '休闲', '萧山区湘湖路 1 号', 30.1486, 120.2231, '5.0', '全天'), {
    tags: ['湖景', '可钓鱼']
  }),
  hotel('36', store('46', '未来科技城商旅酒店', 'cityscape+laptop', '休闲', '余杭区文一西路 998 号', 30.2822, 120.0187, '4.0', '全天'), {
    tags: ['近会展', '会议室', '健身房']
  })
]

/**
 * `yuan` is converted when the room is made, but a `deposit` in `more` is not, so it is written as
 * 10000 rather than 100.
 */
type Row = [id: string, sid: string, kind: RoomKind, title: string, icons: string, yuan: number, count: number, more?: Partial<Room>]

/**
 * Room 505 overrides the default `onSale: true` and empties its pictures. Rooms 522 and 541 cover
 * the edges: a count of 0 and a price of 0.
 */
const rows: Row[] = [
  ['501', '25', 1, '湖光大床房', 'bed+sunrise', 368, 3, { breakfast: true, balcony: true, redRate: 10, deposit: 10000 }],
  ['502', '25', 1, '竹影双床房', 'bed+pine-decoration', 328, 2, { beds: '2', breakfast: true, deposit: 10000 }],
  [
    '503',
    '25',
    2,
    '满觉陇桂花庭院家庭套房（带独立小院、茶室和秋千，可加一张儿童床）',
    'couch-and-lamp+teapot+houses',
    888,
    1,
    {
      size: '86',
      suite: { room: '2', office: '1', wei: '2', kitchen: '1' },
      breakfast: true,
      balcony: true,
      deposit: 30000
    }
  ],
  ['504', '25', 3, '午后小憩', 'person-in-bed+hot-beverage', 58, 2, { size: '18' }],
  ['505', '25', 1, '阁楼观星房（装修中）', 'crescent-moon+star', 298, 1, { onSale: false, thumb: '', images: [] }],
  ['511', '41', 1, '竹林私汤大床房', 'hot-springs+bed', 1280, 4, { size: '52', breakfast: true, balcony: true, deposit: 50000 }],
  [
    '512',
    '41',
    2,
    '听雨别墅',
    'houses+evergreen-tree',
    3680,
    1,
    { size: '220', suite: { room: '3', office: '2', wei: '3', kitchen: '1' }, breakfast: true, balcony: true, deposit: 100000 }
  ],
  ['521', '42', 1, '经济大床房', 'bed', 168, 6, { size: '16' }],
  ['522', '42', 1, '零压双床房', 'bed+television', 208, 0, { size: '20', beds: '2' }],
  ['523', '42', 3, '地铁口钟点房', 'alarm-clock+bed', 40, 5, { size: '16' }],
  ['531', '43', 1, '行政江景大床房', 'water-wave+bed', 698, 5, { size: '45', breakfast: true, deposit: 20000 }],
  [
    '532',
    '43',
    2,
    '灯光秀全景套房',
    'night-with-stars+couch-and-lamp',
    1588,
    2,
    { size: '90', suite: { room: '1', office: '1', wei: '2' }, breakfast: true, deposit: 50000 }
  ],
  ['541', '44', 1, '义工换宿床位', '', 0, 2, { size: '8', service: [], facilities: [], images: [], description: '', reminder: '' }],
  ['551', '45', 1, '渔火湖景房', 'sailboat+bed', 258, 4, { balcony: true, size: '28' }],
  ['561', '46', 1, '商务大床房', 'laptop+bed', 318, 8, { size: '26', breakfast: true }],
  ['562', '46', 3, '会议间隙钟点房', 'alarm-clock+laptop', 88, 3, { size: '22' }]
]

/**
 * Also part of the key that the red packet is posted under, and the store of two reviews.
 */
const ofInn = '25'

/** Opens the hotels with their rooms, and adds the inn's other goods. */
export function openHotels(world: World) {
  // The clone gives each world its own stores. Without it, the clerks assigned next would be
  // written into the shared table above.
  world.stores.push(...structuredClone(hotels.map(one => one.store)))
  // Needs the stores to be in the world already, since it looks them up there. The owner becomes
  // the only clerk.
  for (const { owner, store } of hotels) storeOf(world, store.sid)!.clerks = [{ member: memberOf(world, owner)!, role: 1, enabled: true }]
  // Three layers, later ones winning: the blank from `newRoom`, the defaults here, then the row's
  // own extras. The images are the full icon combination, each further icon alone and a bathroom:
  // "bed+sunrise" gives "bed+sunrise", "sunrise" and "bathtub+soap". Without icons there are none.
  for (const [id, sid, roomtype, title, icons, price, count, more] of rows)
    world.rooms.push({
      ...newRoom(world, storeOf(world, sid)!),
      id,
      roomtype,
      title,
      count,
      price: cents(price),
      onSale: true,
      thumb: icons && picture(icons, 600, 450),
      images: icons ? [icons, ...icons.split('+').slice(1), 'bathtub+soap'].map(names => picture(names, 750, 500)) : [],
      size: '32',
      beds: '1',
      description: '每天换洗床品，窗帘全遮光，隔音好。加床请提前联系前台。',
      reminder: roomtype === 3 ? '随到随住，按小时计费。想多休息一会儿，请提前告诉前台。' : '14:00 后入住，次日 12:00 前退房。',
      service: ['1', '2', '4'],
      facilities: ['11', '12', '13', '16'],
      ...more
    })
  const inn = storeOf(world, ofInn)!
  // The phone is read once here; a later change of the store's number does not reach the group.
  inn.group = {
    imgUrl: picture('house-with-garden+speech-balloon', 200, 200),
    name: '湖畔小院住客群',
    introduce: '拼车、拼饭、看桂花，群里喊一声',
    qrcodeUrl: qrSvg('湖畔小院住客群'),
    phone: inn.mobile
  }
}

/** Simulates past and future stays. */
export function playHotels(world: World, ago: (time: number, scene: () => void) => void) {
  const xiaoman = memberOf(world, '1')!
  // Posted five days before this member's first stay, which leaves it unspent because `stay` books
  // with `storeRed` off.
  ago(20 * DAY, () => post(world, memberOf(world, '12')!, `store ${ofInn}`, 3000, '商户会员红包'))

  /** Books a room some days ahead, or for the next full hour. */
  function stay(mid: string, id: string, days: number, nights: number, arrival = '') {
    const room = world.rooms.find(one => one.id === id)!
    const guest = memberOf(world, mid)!
    const { now } = world.clock
    // Midnight at the start of the day that many days ahead of the scene's present.
    const day = (ahead: number) => dayjs(now).startOf('day').add(ahead, 'day').valueOf()
    // Adds the hour before rounding down, so 14:20 gives 15:00, and 14:00 sharp also gives 15:00.
    const hour = dayjs(now).add(1, 'hour').startOf('hour').valueOf()
    // With 0 nights the stay is a single hour and `days` is ignored. The remark then falls back to
    // the times, such as "15:00-16:00"; stays overnight should pass `arrival`, or it would read
    // "00:00-00:00".
    const span: Span = nights ? { from: day(days), until: day(days + nights) } : { from: hour, until: hour + HOUR }
    const order = bookRoom(
      world,
      guest,
      room,
      span,
      { points: false, storeRed: false },
      {
        guest: guest.nickname,
        mobile: guest.mobile,
        remark: arrival || [span.from, span.until].map(at => dayjs(at).format('HH:mm')).join('-')
      }
    )
    pay(world, order.tid, '微信支付')
    return order
  }
  // The day in the remark is worked out separately, so its 1 must match the `days` argument.
  ago(15 * DAY, () => stay('12', '503', 1, 2, `${dayjs(world.clock.now).add(1, 'day').format('M月D日')} 15:00`))
  ago(9 * DAY, () => stay('22', '501', 0, 1, '18:00'))
  ago(6 * DAY, () => stay('1', '523', 0, 0))
  ago(2 * DAY, () => stay('29', '502', 4, 1, '16:30'))
  ago(5 * HOUR, () => stay('13', '501', 1, 2, '20:00'))
  // Booked three hours ago for nine days ahead, so the stay is still to come.
  ago(3 * HOUR, () => stay('1', '531', 9, 2, '19:30'))
  ago(DAY, () => {
    const arrived = stay('18', '504', 0, 0)
    // Writes off every usable code, with 林小满 acting for the inn, so this guest counts as arrived.
    for (const { code } of usableCodes(arrived)) writeOff(world, arrived.seller as Store, code, xiaoman)
  })

  // Reviews are about the store, not the room. The first two follow the stays above: member 12
  // booked 15 days ago for the next day and two nights, which ends 12 days ago, the day of the
  // review.
  const voices: [mid: string, sid: string, days: number, stars: number, text: string][] = [
    ['12', ofInn, 12, 5, '院子里的桂花开了，孩子在秋千上不肯下来。早餐的片儿川比外面好吃。'],
    ['22', ofInn, 8, 4, '安静，离九溪很近，停车位有点紧张，最好提前说一声。'],
    ['21', '41', 5, 5, '私汤很干净，晚上能听见竹林的风声。'],
    ['18', '42', 3, 4, '出地铁就到，开会中间休息两个小时正合适。'],
    ['29', '43', 4, 5, '在床上就能看灯光秀！']
  ]
  for (const [mid, sid, days, stars, text] of voices)
    ago(days * DAY, () => void comment(world, storeOf(world, sid)!, memberOf(world, mid)!, text, { stars }))
}
