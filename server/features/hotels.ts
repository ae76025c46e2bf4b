/*
 * Answers the hotel requests: finding a hotel, showing its rooms, pricing and booking a stay, and
 * editing rooms. Fields arrive as strings, with times in seconds; they become millisecond spans
 * and cents for the functions of `world/hotels`, and amounts go back as yuan text. The quote, the
 * recalculation and the booking build their span in the same way and take no amount from the page,
 * so the price is worked out here. Rooms and orders live in the shared `world`, so an edited room
 * shows up in the next list or quote.
 */
import type { HotelActions } from '@/features/hotels/actions'
import type { HotelRoom, StoredRoom } from '@/features/hotels/rooms'
import { regionTree } from '../data/cities'
import { roomFacilities, roomServices } from '../data/hotels'
import { paged, refuse, type Feature, type Served } from '../feature'
import { iconPicture, picture } from '../pictures'
import { storedAddress } from '../uploads'
import type { World } from '../world'
import { menuOf } from '../world/dishes'
import {
  bookRoom,
  freeRooms,
  nearestMidnight,
  newRoom,
  roomOnSale,
  roomsOf,
  stayBill,
  stayReduction,
  type Room,
  type RoomKind,
  type Span,
  type StayChoices
} from '../world/hotels'
import { balance, cents, yuan } from '../world/money'
import { distance, distanceText, type Place } from '../world/places'
import { managers, staff, storeOf, type Store } from '../world/stores'
import { HOUR } from '../world/time'
import { articleCard } from './articles'
import { reviewsOf } from './stores/storeDetail'

/**
 * Finds the lowest price on sale, leaving out rooms by the hour (type 3) unless the hotel sells
 * nothing else. With an hourly room at 60 and nights at 200 and 300 the result is 200. With
 * nothing on sale `Math.min` gets no arguments and returns Infinity, which `openHotels` uses to
 * drop the hotel.
 */
const priceFrom = (world: World, store: Store) => {
  const rooms = roomsOf(world, store).filter(({ onSale }) => onSale)
  const nights = rooms.filter(({ roomtype }) => roomtype !== 3)
  return Math.min(...(nights.length ? nights : rooms).map(({ price }) => price))
}

/**
 * The store must have a room on sale, or the price would be Infinity; both callers take their
 * stores from `openHotels`.
 */
function hotelCard(world: World, store: Store, at?: Place) {
  // Counts paid orders with a stay, not people or nights. A count of zero is sent as an empty
  // string.
  const guests = world.orders.filter(({ seller, stay, paidAt }) => seller === store && stay && paidAt).length
  return {
    id: store.sid,
    storename: store.storename,
    logo: store.logo,
    score: Math.round(Number(store.score)),
    buynum: guests || '',
    hotellabel: store.tags.length ? store.tags : ('' as const),
    address: store.address,
    distance: distanceText(at, store.at),
    hotelprice: yuan(priceFrom(world, store))
  }
}

/** Hotels with a room on sale. */
const openHotels = (world: World) => world.stores.filter(store => store.hotel && priceFrom(world, store) < Infinity)

/** Names of all districts in a region, which may be a city or a province. */
const districtsIn = (id: string) =>
  regionTree.flatMap(province =>
    province.area.flatMap(city =>
      city.dist.filter(district => [province.id, city.id, district.id].map(String).includes(id)).map(({ name }) => name)
    )
  )

/**
 * The result follows the order of `known`, not of `ids`; an unknown id is dropped and a repeated
 * one appears once.
 */
const facilitiesOf = (known: typeof roomServices, ids: string[]) =>
  known.filter(({ id }) => ids.includes(id)).map(({ title, icon }) => ({ title, image: iconPicture(icon) }))

/**
 * The caller passes `roomnum` because its meaning depends on the reader: staff get the total
 * number of rooms, guests the number still free. The `suite` key exists just for type 2, since
 * spreading `false` adds nothing.
 */
const roomRow = (room: Room, roomnum: number): Served<HotelRoom> & { status: string } => ({
  id: room.id,
  name: room.title,
  thumb: room.thumb,
  size: room.size,
  bednum: room.beds,
  breakfast: room.breakfast ? '1' : '0',
  balcony: room.balcony ? '1' : '0',
  price: yuan(room.price),
  roomnum,
  ...(room.roomtype === 2 && { suite: room.suite }),
  images: room.images,
  facilities: facilitiesOf(roomFacilities, room.facilities),
  service: facilitiesOf(roomServices, room.service),
  roomdesc: room.description,
  remind: room.reminder,
  extrainfo: room.deposit ? [{ title: '押金', content: `¥${yuan(room.deposit)}，退房后原路退回` }] : [],
  status: room.onSale ? '1' : '0'
})

interface SentStay {
  starttime?: string
  endtime?: string
}
/**
 * Turns seconds into milliseconds. A missing field becomes NaN, not zero.
 */
const instants = ({ starttime, endtime }: SentStay) => [Number(starttime) * 1000, Number(endtime) * 1000] as const

/**
 * Rooms by the hour keep their exact times, while other stays are moved to the nearest midnight at
 * both ends. Where local time is eight hours ahead of UTC, a day sent as 00:00 UTC reads 08:00 and
 * goes back to 00:00 of that day, so both ways of sending a day give the same nights.
 */
function spanOf({ roomtype }: Room, sent: SentStay): Span {
  const [from, until] = instants(sent)
  return roomtype === 3 ? { from, until } : { from: nearestMidnight(from), until: nearestMidnight(until) }
}

/**
 * A discount has to be asked for with '1'; a missing field or another value leaves it off.
 */
const choicesOf = ({ creditstatus, storeredstatus }: { creditstatus?: string; storeredstatus?: string }): StayChoices => ({
  points: creditstatus === '1',
  storeRed: storeredstatus === '1'
})

/**
 * Splits the bill into lines for display. The room line carries the price per unit, so 100.00 for
 * two nights is sent as `num` 2 and `money` 50.00, and `units` must not be zero. The total comes
 * from the bill itself and is not added up from the lines.
 */
function priceOf({ units, sum, bill, price }: ReturnType<typeof stayBill>, room: Room) {
  // Savings are negative in the bill. The sign moves into `symbol` 1, so -2000 cents becomes 20.00
  // to subtract; a saving of zero gets no line.
  const saved = (title: string, amount: number) => (amount ? [{ title, num: 0, symbol: 1, money: yuan(-amount) }] : [])
  return {
    allmoney: yuan(price),
    detailed: [
      { title: room.roomtype === 3 ? '钟点房费' : '房费', num: units, symbol: 0, money: yuan(sum / units) },
      ...(bill.deposit ? [{ title: '押金', num: 0, symbol: 0, money: yuan(bill.deposit) }] : []),
      ...saved('积分抵扣', bill.points),
      ...saved('商户红包', bill.store),
      ...saved('满减优惠', bill.reduced)
    ]
  }
}

const agreement =
  '<p><b>预订与入住</b></p><p>付款成功即为预订成功，房间为您保留整晚。入住时每位客人都请出示身份证件。</p><p><b>押金</b></p><p>押金随房费一起支付，退房后由平台退回到原支付账户。</p>'

/**
 * Handlers return the data of the reply or throw `refuse`, which reaches the page as a failed
 * request with a message.
 */
export const hotels: Feature<HotelActions> = world => ({
  '&p=hotel&do=hotelIndex': ({ at }) => ({
    adv: [
      {
        thumb: picture('hotel+evergreen-tree+hot-springs', 750, 360, { title: '山里住一晚', text: '云栖竹径 私汤房' }),
        link: 'pagesA/hotelhomepage/Hoteldetails/Hoteldetails?hotelid=41'
      },
      {
        thumb: picture('house-with-garden+teapot', 750, 360, { title: '满觉陇的小院', text: '含双人早餐' }),
        link: 'pagesA/hotelhomepage/Hoteldetails/Hoteldetails?hotelid=25'
      }
    ],
    recommend: openHotels(world)
      .sort((one, other) => Number(other.score) - Number(one.score))
      .slice(0, 4)
      .map(store => hotelCard(world, store, at)),
    headline: world.articles.slice(0, 3).map(article => {
      // The card's picture may be one address or a list; flattening accepts both and takes the
      // first.
      const { id, title, one_name, release_time, display_img } = articleCard(world, article)
      return { id, title, classname: one_name, uptime: release_time, display_img: [display_img].flat()[0] }
    }),
    text: {
      tjjdtext: '推荐酒店',
      tjjddesc: '左右滑动，总有一间合心意',
      zxzxtext: '出行资讯',
      zxzxdesc: '住下来，再慢慢逛',
      fjjdtext: '附近酒店',
      fjjddesc: '走几步就到'
    }
  }),
  '&p=hotel&do=hotelList': ({ fields, at }) => {
    const { search = '', region_id, minprice, maxprice, sort } = fields
    const price = (store: Store) => priceFrom(world, store)
    // No region means no filter, whereas an unknown region gives an empty list and so matches no
    // hotel.
    const districts = region_id ? districtsIn(region_id) : undefined
    // Districts are compared with the start of the address, so an address must begin with its
    // district's name. Both price limits are inclusive and apply to the lowest price from
    // `priceFrom`.
    const found = openHotels(world).filter(
      store =>
        `${store.storename}${store.address}`.includes(search.trim()) &&
        (!districts || districts.some(name => store.address.startsWith(name))) &&
        price(store) >= cents(minprice) &&
        (!maxprice || price(store) <= cents(maxprice))
    )
    // Without a position all distances are equal, and the stable sort keeps the order of the
    // stores.
    const away = (store: Store) => (at ? distance(at, store.at) : 0)
    // Ranks sort upwards, so score and id are negated to put the highest first.
    const ranks: Record<string, (store: Store) => number> = {
      1: price,
      2: store => -Number(store.score),
      4: store => -Number(store.sid)
    }
    // A missing or unlisted `sort` falls back to distance.
    const rank = ranks[sort ?? ''] ?? away
    found.sort((one, other) => rank(one) - rank(other))
    return paged(
      found.map(store => hotelCard(world, store, at)),
      { page: fields.page, page_index: 5 }
    )
  },
  '&p=hotel&do=hotelDetail': call => {
    const { fields, at } = call
    const store = storeOf(world, fields.id)
    if (!store?.hotel) throw refuse('这家酒店不存在')
    // The reader counts as staff when the sent `storeid` leads to this same hotel. Someone who
    // works at store 26 and opens hotel 25 gets the guest's view.
    const isStaff = !!fields.storeid && call.store(staff) === store
    // This page sends days as 00:00 UTC, which is later on the same day here.
    const span = { from: nearestMidnight(instants(fields)[0]), until: nearestMidnight(instants(fields)[1]) }
    // Rooms by the hour ignore the chosen dates: guests see how many are free for the hour from
    // now.
    const { now } = world.clock
    // Staff also get rooms off sale, with the total count in place of the free one.
    const rooms = (kind: RoomKind) =>
      roomsOf(world, store)
        .filter(({ roomtype, onSale }) => roomtype === kind && (isStaff || onSale))
        .map(room => roomRow(room, isStaff ? room.count : freeRooms(world, room, kind === 3 ? { from: now, until: now + HOUR } : span)))
    // `allnum` counts all reviews, while the list stops at ten.
    const reviews = reviewsOf(world, store)
    return {
      storeinfo: {
        storename: store.storename,
        score: Math.round(Number(store.score)),
        address: store.address,
        distance: distanceText(at, store.at),
        ...store.at,
        mobile: store.mobile,
        payonline: '1',
        videourl: store.video ?? '',
        panorama: store.panorama ?? '',
        adv: store.pictures,
        imgstyle: { height: 420 },
        introduction: store.introduction,
        hotellabel: store.pictures.length ? facilitiesOf(roomFacilities, ['11', '12', '13', '15']) : []
      },
      singleroom: rooms(1),
      suiteroom: rooms(2),
      hourroom: rooms(3),
      citydelivery: menuOf(world, store).map(({ id, logo, title, price }) => ({ id, thumb: logo, name: title, price: yuan(price) })),
      comment: {
        allnum: reviews.length,
        list: reviews.slice(0, 10).map(({ id, by, at: written, stars = 5, text, pictures = [], reply }) => ({
          id,
          headimg: by.avatar,
          nickname: by.nickname,
          createtime: Math.floor(written / 1000),
          star: stars,
          text,
          pic: pictures,
          replytextone: reply
        }))
      },
      community: store.group ?? []
    }
  },

  '&p=hotel&do=submitOrder': ({ fields, member }) => {
    const guest = member()
    const room = roomOnSale(world, fields.id)
    // The quote leaves both discounts off, so its total is the full price; `bill.offer` tells the
    // page what the guest could still save.
    const bill = stayBill(world, guest, room, spanOf(room, fields), { points: false, storeRed: false })
    return {
      setinfo: {
        agreement,
        cancel_desc: '入住前一天 18:00 前可在订单里申请退款，全额退回。\n之后取消，请先与酒店联系。',
        tip_desc: '房间数量有限，请在 15 分钟内完成支付。\n到店请报姓名和手机号。'
      },
      roominfo: { ...roomRow(room, freeRooms(world, room, spanOf(room, fields))), storename: room.store.storename },
      disInfo: {
        ...priceOf(bill, room),
        discountInfo: {
          creditdiscount: bill.offer.points ? yuan(bill.offer.points) : 0,
          allcredit: balance(world, guest, 'points'),
          storeredmoney: yuan(bill.offer.storeRed),
          fullreduce: { title: '满减优惠', detail: [{ full_money: yuan(stayReduction.full), cut_money: yuan(stayReduction.cut) }] }
        }
      },
      member: { name: guest.nickname, mobile: guest.mobile }
    }
  },
  '&p=hotel&do=calculationDetails': ({ fields, member }) => {
    const room = roomOnSale(world, fields.id)
    // Prices the same stay again with the chosen discounts. `createOrder` must receive the same
    // choices for the order to match this total.
    return priceOf(stayBill(world, member(), room, spanOf(room, fields), choicesOf(fields)), room)
  },
  '&p=hotel&do=createOrder': ({ fields, member }) => {
    const room = roomOnSale(world, fields.id)
    const { thname, thmobile, remark = '' } = fields
    if (!thname || !thmobile) throw refuse('请填写住客姓名和联系电话')
    const contact = { guest: thname, mobile: thmobile, remark }
    const order = bookRoom(world, member(), room, spanOf(room, fields), choicesOf(fields), contact)
    // The page expects 1 where the order's own status is 0, as it is for a booking that waits for
    // payment.
    return { status: Number(order.status === 0), orderid: order.id }
  },

  '&p=hotel&do=getRoomApi': ({ fields, member }) => {
    const clerk = member()
    const room = world.rooms.find(one => one.id === fields.id)
    // An unknown room and a room of another store get the same refusal. Without an id the check is
    // skipped, and the reply holds the choices for an empty form.
    if (fields.id && !room?.store.clerks.some(one => one.member === clerk && one.enabled)) throw refuse('房间不存在')
    return {
      service: roomServices,
      facilities: roomFacilities,
      room: room ? storedRoom(room) : [],
      storeredflag: 1
    }
  },
  '&p=hotel&do=editRoomApi': call => {
    const { fields } = call
    const store = call.store(managers)
    // An id of 0 or none means a new room. Others are searched among this store's rooms, so a
    // manager can't change those of another hotel.
    const known = Number(fields.id) ? roomsOf(world, store).find(({ id }) => id === fields.id) : undefined
    if (Number(fields.id) && !known) throw refuse('房间不存在')
    if (!fields.name?.trim()) throw refuse('请填写房间名')
    // The negated comparison also refuses NaN, which `< 0` would let through. A price of '0' is
    // accepted.
    if (!fields.price || !(cents(fields.price) >= 0)) throw refuse('请填写正确的价格')
    const roomtype = Number(fields.roomtype) as RoomKind
    // A new room stays outside `world.rooms` until the end, after the checks have passed.
    const room = known ?? newRoom(world, store)
    // Accepts an array or an object with numbered keys; an empty or missing value gives an empty
    // list.
    const list = (value: unknown) => Object.values(value || {}).map(String)
    // Writes over the room in place and keeps its id. Most fields left out of the form are reset,
    // not kept: without `status` the room goes off sale, and without `bednum` the beds become
    // empty. `redRate` keeps its old value when it isn't sent.
    Object.assign(room, {
      title: fields.name.trim(),
      roomtype,
      // The form has no room count for rooms by the hour.
      count: Number(fields.roomnum) || (roomtype === 3 ? 1 : 0),
      price: cents(fields.price),
      deposit: cents(fields.deposit),
      redRate: Number(fields.mbrredrate ?? room.redRate) || 0,
      onSale: fields.status === '1',
      thumb: storedAddress(fields.thumb ?? ''),
      images: list(fields.images).map(storedAddress),
      size: fields.size ?? '',
      beds: fields.bednum ?? '',
      suite: { room: fields.room, office: fields.office, wei: fields.wei, kitchen: fields.kitchen },
      breakfast: fields.breakfast === '1',
      balcony: fields.balcony === '1',
      description: fields.roomdesc ?? '',
      reminder: fields.remind ?? '',
      service: list(fields.service),
      facilities: list(fields.facilities)
    })
    if (!known) world.rooms.push(room)
  }
})

/**
 * Reverses the assignment in `editRoomApi`, so a field added there needs its counterpart here, or
 * the form would open without it and reset it on saving. Flags are the numbers 0 and 1 here, but
 * strings in `roomRow`.
 */
const storedRoom = (room: Room): Served<StoredRoom> => ({
  name: room.title,
  roomtype: String(room.roomtype),
  size: room.size,
  roomnum: room.count,
  bednum: room.beds,
  price: yuan(room.price),
  deposit: yuan(room.deposit),
  mbrredrate: room.redRate,
  breakfast: Number(room.breakfast),
  balcony: Number(room.balcony),
  status: Number(room.onSale),
  thumb: room.thumb,
  images: room.images,
  roomdesc: room.description,
  remind: room.reminder,
  suite: room.suite,
  service: room.service,
  facilities: room.facilities
})
