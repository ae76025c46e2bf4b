/*
 * Serves what members do around the market: showing an order's code, listing collected goods and
 * past visits, and checking in on a treasure hunt. The two lists rest on marks, which record who
 * collected or visited a thing and when. The history gathers visits to goods, stores and articles,
 * sorts them together by time and gives them one row format. Handlers reject what can't be done by
 * throwing `refuse`.
 */
import type { HuntRecord } from '@/features/stalls/hunt'
import type { StallMemberActions } from '@/features/stalls/memberActions'
import type { HistoryEntry } from '@/features/stalls/seen'
import { answer, paged, refuse, type Feature, type Fields, type Served } from '../../feature'
import { qrSvg } from '../../qr'
import type { World } from '../../world'
import { checkIn, hasBeen, hasTreasure, huntOf, type Hunt } from '../../world/hunts'
import { marksOf } from '../../world/marks'
import { usableCodes } from '../../world/orders'
import type { Member } from '../../world/people'
import { placeOf } from '../../world/places'
import { when } from '../../world/time'
import { articleCard } from '../articles'
import { collected } from '../account/collections'
import { orderOf, pickupCode } from '../orders/orders'

const minute = (moment: number) => when(moment).slice(0, 16)

/**
 * Works without a reader too. The flags are sent as 0 or 1, one for the prize already taken and
 * one per place for a check-in.
 */
export function huntPage(world: World, hunt: Hunt, reader?: Member): Served<HuntRecord> & { title: string } {
  const { title, places, need, points, detail, colour, adverts } = hunt
  return {
    title,
    detail,
    bgcolor: colour,
    advs: adverts.map(thumb => ({ thumb })),
    prizenum: need,
    prizecredit: points,
    showlocation: 1,
    getflag: Number(hasTreasure(world, hunt, reader)),
    arealist: places.map(place => {
      // Spreading `at` puts the coordinates directly into the entry, next to the id and name of
      // the store.
      const { sid, logo, storename, at } = place.store
      return { id: sid, logo, name: storename, ...at, signflag: Number(hasBeen(world, reader, place)) }
    })
  }
}

/** The member's browsing history, the latest first. */
function seenBy(world: World, member: Member): Served<HistoryEntry>[] {
  // Each entry keeps the original object in `on`, because marks are looked up by the object itself
  // and the row is just a copy of some fields. Goods keep their own type, while stores get 9 and
  // articles 10, so the history can be filtered by one field.
  const { goods, stores, articles } = world
  const things = [
    ...collected(world, member, goods, 'visit').map(item => {
      const { id, type, logo, title, store } = item
      return { on: item, row: { type, goods_id: id, logo, title, storename: store.storename, address: store.address } }
    }),
    ...collected(world, member, stores, 'visit').map(store => {
      const { sid, logo, storename, address } = store
      return { on: store, row: { type: 9, goods_id: sid, logo, title: storename, address } }
    }),
    ...collected(world, member, articles, 'visit').map(article => {
      const { id, display_img: logo, title, release_time, browse, likenum } = articleCard(world, article)
      return { on: article, row: { type: 10, goods_id: id, logo, title, release_time, browse, likenum } }
    })
  ]
  // The `!` relies on `collected` having returned only things with a visit mark by this same
  // member.
  const seenAt = (on: object) => marksOf(world, 'visit', on).find(({ by }) => by === member)!.at
  // Times are looked up once before sorting and compared as numbers. They become text afterwards,
  // since text cut to 16 characters could no longer tell close visits apart.
  return things
    .map(({ on, row }) => ({ row, at: seenAt(on) }))
    .sort((one, other) => other.at - one.at)
    .map(({ row, at }) => ({ ...row, updade_time: minute(at) }))
}

function pages<T>(found: T[], fields: Fields) {
  const { list, total } = paged(found, fields)
  return { list, pagetotal: total }
}

export const stallMembers: Feature<StallMemberActions> = world => ({
  '&p=im&do=getQrcode': ({ fields, member }) => {
    const order = orderOf(world, member(), fields.id)
    // A pickup code goes first. Otherwise the order must have status 1 and not be marked "waits",
    // and then its first usable code is shown. Each failed condition leaves a falsy value, which
    // leads to the refusal below.
    const code = pickupCode(order) || (order.status === 1 && order.given !== 'waits' && usableCodes(order)[0]?.code)
    if (!code) throw refuse('这个订单现在没有可以出示的核销码')
    return { qrcode: qrSvg(code) }
  },
  '&p=Member&do=collectionList': ({ fields, member }) => {
    // Kept in a variable because the marks are compared with this very object to find when the
    // member collected the item.
    const owner = member()
    return pages(
      collected(world, owner, world.goods).map(item => ({
        goodsid: item.id,
        goodstype: item.type,
        logo: item.logo,
        title: item.title,
        storename: item.store.storename,
        updade_time: minute(marksOf(world, 'collect', item).find(({ by }) => by === owner)!.at),
        address: item.store.address
      })),
      fields
    )
  },
  '&p=member&do=browseList': ({ fields, member }) =>
    pages(
      seenBy(world, member()).filter(({ type }) => !fields.type || String(type) === fields.type),
      fields
    ),
  '&p=treasure&do=signPlace': ({ fields, member }) => {
    const hunt = huntOf(world, fields.tid)
    if (!hunt) throw refuse('这个活动已经结束了')
    // The result of `checkIn` isn't read, so a check-in that doesn't count has to throw. Otherwise
    // the member would be told that it succeeded.
    checkIn(world, hunt, fields.pid, member(), placeOf(fields))
    return answer({}, '打卡成功')
  }
})
