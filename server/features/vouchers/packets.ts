/*
 * Serves red packets and coupons: the offers open to claim, the ones a member holds, and their
 * transfer to other members. A claimed offer becomes a packet in the world, while a coupon is an
 * order whose plugin is 'coupon'. A transfer begins with planTransfer, which reuses an open gift
 * or lets plan create one, and the item's card shows status 6 as long as the gift waits. Apart
 * from the list of offers, which is built once at load, the state lives in the world.
 */
import dayjs from 'dayjs'
import type { VoucherActions } from '@/features/vouchers/actions'
import { barsPng } from './bars'
import { squarePackets, type SquarePacket } from '../../data/packets'
import { storeCoupons } from '../stores/storefrontLayouts'
import { paged, refuse, type Feature } from '../../feature'
import { picture } from '../../pictures'
import { qrSvg } from '../../qr'
import type { World } from '../../world'
import { yuan } from '../../world/money'
import { isOver, storeOfOrder, usableCodes, type Order } from '../../world/orders'
import {
  giftTo,
  giftIn,
  giveAway,
  mayTake,
  givePacket,
  openGift,
  takeGift,
  takenFrom,
  packetsOf,
  type Gift,
  type Packet
} from '../../world/packets'
import type { Member } from '../../world/people'
import { storeOf } from '../../world/stores'
import { simulate, DAY, MINUTE, when } from '../../world/time'
import { lastDay } from '../../world/visits'
import { packetCard, thresholdText } from '../checkout/checkout'

const SOON = 3 * DAY
const day = (moment: number) => dayjs(moment).format('YYYY-MM-DD')
const storefront = (sid: string) => `pagesA/merchantcustomization/merchantcustomization?sid=${sid}`

/** Red packets of the square: the platform's, and those that stores give to their visitors. */
const offered: SquarePacket[] = [
  ...squarePackets,
  ...Object.entries(storeCoupons).flatMap(([sid, packets]) => packets.map(one => ({ ...one, sid, where: '' })))
]
/**
 * The name under which a claim is recorded. Checking and claiming must both use it, or earlier
 * claims would go unnoticed. Offers with equal ids would share one claim, so ids must be unique
 * across the platform and all stores.
 */
const offerName = ({ id }: SquarePacket) => `coupon ${id}`

/**
 * A packet with tenths is a percentage discount: tenths of 8 show as 8折 with type 5. Others show
 * the amount they take off, with type 1. Without a reader, is_over is 0.
 */
function offeredCard(world: World, offer: SquarePacket, reader?: Member) {
  const { id, title, cut, full, days, tenths, sid, where } = offer
  return {
    id,
    title,
    cut_money: tenths ? `${tenths}折` : yuan(cut),
    full_money: thresholdText({ full }),
    redpack_type: tenths ? 5 : 1,
    use_where: storeOf(world, sid)?.storename ?? where,
    usetime_text: `领取后 ${days} 天内有效`,
    is_over: reader && takenFrom(world, offerName(offer), reader) ? 1 : 0
  }
}

/**
 * Gives the member a packet from an offer. Both checks come before givePacket, so a refusal leaves
 * nothing behind.
 */
export function takeOffered(world: World, owner: Member, id: unknown) {
  const offer = offered.find(one => one.id === id)
  if (!offer) throw refuse('活动已结束')
  // This looks at the recorded claim rather than at the packets held, so giving a packet away
  // doesn't allow a second claim.
  if (takenFrom(world, offerName(offer), owner)) throw refuse('您已经领取过了')
  const { title, cut, full, days, tenths, sid, where } = offer
  const store = storeOf(world, sid)
  // Offers of stores have an empty place text, so the store's name takes its place.
  givePacket(world, owner, { title, cut, full, days, tenths, where: store?.storename ?? where, store, offer: offerName(offer) })
}

/** The giver of a red packet or coupon that was a gift. */
function giverOf(world: World, owner: Member, thing: Packet | Order) {
  // The result is undefined for an item that wasn't a gift. Cards can spread that without a check,
  // as it adds no fields.
  const gift = giftTo(world, owner, thing)
  return gift && { transferflag: 1, oldnickname: gift.giver.nickname, oldmobile: gift.giver.mobile, gettime: when(gift.takenAt) }
}

const ownCard = (packet: Packet) => ({
  ...packetCard(packet),
  label: packet.store ? '商家' : '平台',
  full_money: thresholdText(packet)
})

/**
 * Compares the whole text, so a change of this wording in the packet data must be made here as
 * well.
 */
const isEverywhere = ({ where }: Packet) => where === '全平台可用'
/**
 * A packet of a store is valid only there. Otherwise the place text is searched for each store's
 * category, so a text that names two trades yields the stores of both.
 */
const placesOf = ({ stores }: World, { store, where }: Packet) =>
  store ? [store] : stores.filter(({ category }) => where.includes(category))

function unusedCard(world: World, packet: Packet) {
  const { owner, store, isGiven } = packet
  const giver = giverOf(world, owner, packet)
  return {
    ...ownCard(packet),
    usegoods_type: isEverywhere(packet) ? 0 : 1,
    link: store ? storefront(store.sid) : 'pages/mainPages/store/list',
    status: isGiven ? 6 : 0,
    // A gift can't be given away again.
    transferstatus: giver ? '0' : '1',
    ...giver
  }
}

/**
 * A packet whose order is over counts as unspent again. It returns to the unused list, or to the
 * expired one if its time has passed.
 */
const isSpent = ({ order }: Packet) => !!order && !isOver(order)

/**
 * After a gift is taken, the order's buyer is the receiver, so giverOf looks for the gift made to
 * the present holder.
 */
function couponCard(world: World, order: Order) {
  const store = storeOfOrder(order)
  return {
    id: order.id,
    orderid: order.id,
    sid: store?.sid,
    storelogo: store?.logo,
    storename: store?.storename,
    title: order.title,
    price: yuan(order.price),
    starttime: day(order.at),
    endtime: lastDay(order),
    status: order.given === 'waits' ? 6 : 1,
    ...giverOf(world, order.buyer, order)
  }
}

/**
 * The order states behind each tab of the coupon list. Tab 2 joins two states, and a tab without
 * an entry lists nothing.
 */
const couponStates: Record<string, (order: Order) => boolean> = {
  1: ({ status }) => status === 1,
  2: ({ status }) => status === 2 || status === 3,
  3: ({ status }) => status === 9
}

export const packets: Feature<VoucherActions> = world => {
  // The filter returns a new array, so callers may reverse it without disturbing world.orders.
  const couponsOf = (owner: Member) => world.orders.filter(({ plugin, buyer }) => plugin === 'coupon' && buyer === owner)
  const find = (id: unknown) => offered.find(one => one.id === id)

  /** Creates a gift link. A member of the city takes the gift after a while if nobody else does. */
  function plan(giver: Member, type: unknown, id: unknown): Gift {
    const packet = type === '2' ? packetsOf(world, giver).find(one => one.id === id) : undefined
    // A coupon without a usable code can't be given away. A type other than '1' or '2' finds
    // neither packet nor coupon and is refused below.
    const order = type === '1' ? couponsOf(giver).find(one => one.id === id && !one.after && usableCodes(one).length) : undefined
    // Just one of the two keys is set, and the gift receives it through the spread. Later code
    // tells packets from coupons by whether packet is present.
    const thing = packet ? { packet } : order && { order }
    if (!thing) throw refuse('已经不能转赠了')
    const about = packet ? `${thresholdText(packet)}，${packet.where}` : '到店出示即可使用'
    const gift = giveAway(world, { id: world.nextId(), about, ...thing })
    // The assertion relies on the world having at least one such member besides the giver.
    const friend = world.members.find(one => one !== giver && one.mobile && !one.played)!
    // This has to be a function. The message can only be sent after the link exists, so the answer
    // isn't known until the minute is over.
    const isSentHere = () => world.messages.some(({ content }) => giftIn(world, content) === gift)
    // A gift sent in a chat is left to its addressee. For the others mayTake is asked at that
    // moment, since somebody may have taken the gift or the giver may have cancelled it meanwhile.
    simulate(world, friend, MINUTE, () => isSentHere() || (mayTake(world, gift, friend) && takeGift(world, gift, friend)))
    return gift
  }

  return {
    '&p=redpack&do=redPackList': ({ fields, visitor }) =>
      paged(
        offered.map(one => offeredCard(world, one, visitor())),
        fields
      ),
    '&p=redpack&do=redPackInfo': ({ fields, visitor }) => {
      const offer = find(fields.id)
      if (!offer) throw refuse('活动已结束')
      // For an offer without a store the name is undefined, and the description explains use at
      // checkout instead.
      const place = storeOf(world, offer.sid)?.storename
      const description = `<p>1. 每位街坊限领一个，${place ? `只能在<b>${place}</b>使用` : '结算时自动出现在可用红包里'}。</p><p>2. 不兑现、不找零，过期作废。</p><p>3. 订单取消或全额退款后，红包会自动退回。</p>`
      return { ...offeredCard(world, offer, visitor()), description }
    },
    '&p=redpack&do=userRedPackList': ({ fields, member }) => {
      const owner = member()
      const { now } = world.clock
      const own = world.packets.filter(one => one.owner === owner).reverse()
      // The position of each list is the status the client asks for: 0 unused, 1 used, 2 expired.
      // Each packet falls into exactly one list, and one whose time ends at this very moment is
      // expired.
      const lists = [
        own.filter(one => !isSpent(one) && one.until > now),
        own.filter(isSpent),
        own.filter(one => !isSpent(one) && one.until <= now)
      ] as const
      const status = Number(fields.status)
      // An unknown or missing status finds no list and gives an empty page. Only unused packets
      // get the card with a link and transfer state.
      const found = (lists[status] ?? []).map(one => (status ? { ...ownCard(one), ...giverOf(world, owner, one) } : unusedCard(world, one)))
      const { list, total } = paged(found, fields)
      // The counts come from the full lists, so they stay the same whichever status or page is
      // asked for. Packets waiting as gifts still count as not used.
      return {
        list,
        transfer: 1,
        redpacketData: {
          not_used: lists[0].length,
          used: lists[1].length,
          expired: lists[2].length,
          alltr: world.gifts.filter(({ giver, packet, status: state }) => giver === owner && packet && state === 1).length,
          total,
          expireSoon: lists[0].filter(({ until }) => until - now < SOON).length
        }
      }
    },
    '&p=redpack&do=getRedPackUserWhere': ({ fields, member }) => {
      const owner = member()
      // The owner is part of the search, so a member can't look up somebody else's packet by its
      // id.
      const packet = world.packets.find(one => one.owner === owner && one.id === fields.id)
      if (!packet) throw refuse('红包不存在')
      return { id: packet.id, use_where: placesOf(world, packet).map(({ storename, sid }) => ({ name: storename, link: storefront(sid) })) }
    },

    '&p=member&do=memberCoupon': ({ fields, member }) => {
      // A missing status means tab 1.
      const found = couponsOf(member()).filter(couponStates[fields.status ?? '1'] ?? (() => false))
      const { list, total } = paged(found.reverse(), fields)
      return { list: list.map(one => couponCard(world, one)), pagetotal: total, allnum: found.length, transfer: 1 }
    },
    '&p=nkcoupon&do=detail': ({ fields, member }) => {
      const order = couponsOf(member()).find(({ id }) => id === fields.order_id)
      if (!order) throw refuse('卡券不存在')
      const store = storeOfOrder(order)
      // A waiting gift hides its codes, which also leaves out the QR image and the bar code and
      // sets is_pwd to 0. A bar code further needs a price above zero, so a coupon received as a
      // gift has none.
      const codes = order.given === 'waits' ? [] : usableCodes(order).map(({ code }) => code)
      return {
        logo: store?.logo,
        storename: store?.storename,
        title: order.title,
        sub_title: order.given === 'waits' ? '转赠中，暂时不能使用' : '到店出示即可使用',
        endtime: lastDay(order),
        url: codes[0] && qrSvg(codes[0]),
        code_list: codes,
        barcode: codes[0] && order.price ? barsPng(codes[0]) : '',
        is_pwd: Number(codes.length > 0),
        description: `<p>${order.title}</p><p>营业时间：${store?.hours ?? ''}</p><p>节假日可用，不与店内其他优惠同享；一张券只能使用一次。</p>`
      }
    },

    '&p=Order&do=alreadyTransferList': ({ fields, member }) => {
      const giver = member()
      // Status 1 marks gifts already taken, which is why taker and takenAt are asserted below. Any
      // type other than '2' lists coupons, and without a mobile the empty text matches every
      // taker.
      const found = world.gifts
        .filter(gift => gift.giver === giver && gift.status === 1 && !!gift.packet === (fields.type === '2'))
        .filter(({ taker }) => taker!.mobile.includes(fields.mobile ?? ''))
        .sort((one, other) => other.takenAt! - one.takenAt!)
      const { list, total } = paged(found, fields)
      // The fields after the spread must stay there. The gift's id replaces that of the packet or
      // order, and transferflag 0 replaces the 1 that a coupon card carries if the coupon was
      // itself received as a gift.
      return {
        list: list.map(({ id, packet, order, taker, takenAt, direct }) => ({
          ...(packet ? ownCard(packet) : { ...couponCard(world, order!), cut_money: undefined }),
          id,
          transferflag: 0,
          transfermode: direct ? 1 : 2,
          getname: taker!.nickname,
          mobile: taker!.mobile,
          transfertime: when(takenAt)
        })),
        pagetotal: total,
        totalnum: found.length
      }
    },
    '&p=Order&do=planTransfer': ({ fields, member }) => {
      const giver = member({ phone: true })
      // An open gift is looked up first, so asking again for the same item returns the same
      // recordid and a link already shared stays the current one.
      const { id, about, packet, order } = openGift(world, giver, fields.id) ?? plan(giver, fields.type, fields.id)
      return {
        title: `${giver.nickname}送你一${packet ? '个红包' : '张优惠券'}：${(packet ?? order)!.title}`,
        desc: about,
        shareimg: picture(`${packet ? 'red-envelope' : 'admission-tickets'}+sparkles`, 500, 400),
        recordid: id
      }
    }
  }
}
