/*
 * Answers the requests behind a store's detail page and its sections: goods, reviews, news and the
 * favourite toggle. The detail, favourite, goods and review actions resolve the store through
 * openStore, then read the shared world and shape the result for the client. Longer lists go
 * through paged with the request's fields. The exported helpers are also used by storefront.ts, so
 * a change to them shows on both pages and keeps their counts, badges and packet offers in
 * agreement.
 */
import type { StoreDetailActions } from '@/features/stores/actions'
import { isSeeded } from '../../data/stores'
import { picture } from '../../pictures'
import { qrSvg } from '../../qr'
import { answer, paged, refuse, type Feature } from '../../feature'
import type { World } from '../../world'
import { badgesOf } from '../../world/attestations'
import { commentsOn, type Comment } from '../../world/comments'
import { menuOf } from '../../world/dishes'
import { isOffered, priceOf, type Goods } from '../../world/goods'
import { servicesOf } from '../../world/homemaking'
import { listingsOf } from '../../world/listings'
import { isMarked, mark, marksOf, visit } from '../../world/marks'
import { yuan } from '../../world/money'
import { takenFrom } from '../../world/packets'
import type { Member } from '../../world/people'
import { distanceText, type Place } from '../../world/places'
import { cardSaving } from '../../world/prices'
import { storeOf, type Store } from '../../world/stores'
import { teamSize } from '../../world/teams'
import { seconds } from '../../world/time'
import { activityCard } from '../activities'

/**
 * Turns a missing store into a refusal, so callers can use the result without a null check.
 * Throwing here also ends the request before a visit or a mark is recorded.
 */
function openStore(world: World, sid: unknown): Store {
  const store = storeOf(world, sid)
  if (!store) throw refuse('这家店铺不存在')
  return store
}

/** Whether the store is a favourite of the member, and how many members have it as a favourite. */
export const collectionOf = (world: World, store: Store, member?: Member) => ({
  is_collection: Number(isMarked(world, 'collect', member, store)),
  count: (isSeeded(store) ? ((Number(store.sid) * 137) % 480) + 21 : 0) + marksOf(world, 'collect', store).length
})

/** Fields that introduce a store on all pages. */
export const faceOf = (store: Store, at?: Place) => ({
  id: store.sid,
  storename: store.storename,
  logo: store.logo,
  is_business: Number(!store.closed),
  memberred: Number(!!store.alliance),
  attestation: badgesOf(store),
  score: store.score,
  storehours: store.hours,
  address: store.address,
  distance: distanceText(at, store.at),
  videourl: store.video ?? '',
  panorama: store.panorama ?? '',
  adv: store.pictures,
  imgtext: Number(store.pictures.length > 0)
})

/** The store's red packet, unless the member has taken it. */
export function packetOffer(world: World, { sid, packet }: Store, member?: Member) {
  // The key has to match the one that storePackets.ts stores with a given packet, for example
  // "store 2". If the two differed, a member who had taken the packet would still be offered it.
  const isTaken = takenFrom(world, `store ${sid}`, member)
  // Gives undefined when the store has no packet, when none are left or when the member has it
  // already. Callers replace that with their own empty value: '' on the detail page, [] on the
  // storefront.
  return packet && packet.left > 0 && !isTaken ? { money: yuan(packet.cut), diypageid: '1', redid: packet.id } : undefined
}

/** Reviews of the store and its goods, the newest first. */
export const reviewsOf = (world: World, store: Store): Comment[] =>
  [store, ...world.goods.filter(item => item.store === store), ...servicesOf(world, store)]
    .flatMap(on => commentsOn(world, on))
    .sort((one, other) => other.at - one.at)

/** The store's public documents, by label. */
export const papersOf = ({ storename, category, tags }: Store) => ({
  经营类目: { type: 'text', value: category },
  营业执照: { type: 'pic', value: picture('page-facing-up+check-mark-button', 600, 600, { title: '营业执照', text: storename }) },
  ...(['美食', '甜品饮品'].includes(category) && {
    食品经营许可: {
      type: 'img',
      value: ['正本', '副本'].map(text => picture('scroll+fork-and-knife', 600, 600, { title: '食品经营许可证', text }))
    }
  }),
  服务承诺: { type: 'checkbox', value: tags }
})

/**
 * Shapes one item of goods for the store's list. The reader matters for the card saving alone, and
 * may be undefined for a visitor without an account.
 */
function goodsItem(world: World, item: Goods, reader: Member | undefined) {
  // Goods without an activity give an empty object, so both prices are undefined and the last
  // spread below adds no price range.
  const { minprice, maxprice } = item.activity ? activityCard(item) : {}
  // The share sold is rounded to whole percent: 30 sold with 90 in stock gives 25. The sum is
  // taken before the "|| 1", so goods with nothing sold and nothing in stock give 0 instead of
  // NaN.
  return {
    id: item.id,
    type: item.type,
    goods_name: item.title,
    logo: item.logo,
    price: yuan(priceOf(item)),
    oldprice: yuan(item.old),
    ...(item.type === '8' && { use_credit1: item.points }),
    discount_price: yuan(cardSaving(world, item, reader)),
    storeredinfo: [] as [],
    is_charge: item.price > 0 ? '1' : '0',
    buy_num: item.sold,
    buy_percentage: Math.round((100 * item.sold) / (item.sold + item.stock || 1)),
    peoplenum: teamSize(item),
    ...(minprice && { minprice, maxprice })
  }
}

/** The store's goods, activities and homemaking services. */
const goodsOfStore = (world: World, store: Store, reader: Member | undefined) => [
  ...world.goods.filter(item => item.store === store && isOffered(world, item)).map(item => goodsItem(world, item, reader)),
  ...servicesOf(world, store).map(({ id, sold, form }) => ({
    id,
    type: 10,
    title: form.title,
    logo: form.thumb,
    price: form.price,
    salenum: sold
  })),
  ...menuOf(world, store).map(({ id, title, logo, price, old, sold }) => ({
    id,
    type: 11,
    title,
    logo,
    price: yuan(price),
    oldprice: yuan(old),
    salenum: sold
  }))
]

/**
 * Reduces the third argument to a status of 1 or 0 by its truthiness, so callers can pass a text
 * or a length directly: an album of 3 pictures gives 1, an empty one gives 0. Tabs called with two
 * arguments stay on.
 */
const tab = (type: string, title: string, shown: unknown = true) => ({ type, title, status: Number(!!shown) })

/**
 * Reading actions that depend on the person use visitor(), which allows for nobody being signed
 * in, while the favourite action demands a member. That action is a toggle: the result of mark
 * tells whether the mark was set or removed, and so picks the message.
 */
export const storeDetail: Feature<StoreDetailActions> = world => ({
  '&p=store&do=detail': ({ fields, at, visitor }) => {
    // Comes before the visit is recorded, so an unknown sid leaves no trace.
    const store = openStore(world, fields.sid)
    const reader = visitor()
    visit(world, reader, store)
    // For a seeded store the count starts from a number derived from its sid, between 21 and 500,
    // and real marks are added to it. Store 2 starts at 274 + 21 = 295. The result is sent below
    // as pv, so pv follows favourites and not page visits.
    const { is_collection, count } = collectionOf(world, store, reader)
    // News is tied to a store by the sid in its form, whereas jobs on the next line hold the store
    // object itself, so the two comparisons are not interchangeable.
    const news = listingsOf(world, 'news').some(({ form }) => form.sid === store.sid)
    const jobs = listingsOf(world, 'job').some(job => job.store === store)
    // The common fields come first and the page's own follow. Without a clerk of role 1, mid falls
    // back to '0'. A closed store gets an empty QR code, payonline 0 and a switched-off QR tab,
    // which belong together when the closed state changes.
    return {
      ...faceOf(store, at),
      mid: store.clerks.find(({ role }) => role === 1)?.member.mid ?? '0',
      location: store.at,
      mobile: store.mobile,
      is_collection,
      pv: String(count),
      tags: store.tags,
      tagslist: store.tags.map(title => ({ title, content: `本店提供“${title}”，具体以到店为准。` })),
      imgstyle: { width: 750, height: 420 },
      deliverystatus: store.food ? '1' : '0',
      payonline: Number(!store.closed),
      hotelstatus: store.hotel ? '1' : '0',
      community: store.group ?? '',
      album: store.album,
      introduction: store.introduction,
      wxapp_qrcode: store.closed ? '' : qrSvg(`pages/mainPages/store/index?sid=${store.sid}`),
      moreinfo: store.certified ? papersOf(store) : ([] as []),
      order: [
        tab('goods', '商品'),
        tab('detail', '详情', store.introduction),
        tab('comment', '评价'),
        tab('state', '动态', news),
        tab('photo', '相册', store.album.length),
        tab('recruit', '招聘', jobs),
        tab('certification', '资质', store.certified),
        tab('qrCode', '小程序码', !store.closed)
      ],
      redpackInfo: packetOffer(world, store, visitor()) ?? ''
    }
  },
  '&p=store&do=collection': ({ fields, member }) =>
    answer({}, mark(world, 'collect', member(), openStore(world, fields.sid)) ? '收藏成功' : '取消收藏'),
  '&p=store&do=getStoreDetailGoods': ({ fields, visitor }) => paged(goodsOfStore(world, openStore(world, fields.sid), visitor()), fields),
  '&p=store&do=getStoreComment': ({ fields }) => {
    // Reviews of the store, its goods and its services are merged and sorted before paging. Paging
    // each source separately would break the newest-first order across pages.
    const { list, total } = paged(reviewsOf(world, openStore(world, fields.sid)), fields)
    // The reshaping touches just the current page, while total is passed on as paged gave it. A
    // review without stars counts as 5, and one without pictures gets an empty list.
    return {
      total,
      list: list.map(({ id, by, at, stars = 5, text, pictures = [], reply }) => ({
        id,
        headimg: by.avatar,
        nickname: by.nickname,
        createtime: seconds(at),
        star: stars,
        text,
        pic: pictures,
        replytextone: reply
      }))
    }
  },
  '&p=store&do=getStoreDynamic': ({ fields }) =>
    paged(
      listingsOf(world, 'news')
        .filter(({ form }) => form.sid === fields.sid)
        .map(({ id, at, form }) => ({ id, content: form.content, pic: form.pic, createtime: seconds(at) })),
      fields
    )
})
