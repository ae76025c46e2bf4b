/*
 * Assembles a store's designed page from its layout, its coupons, live data and the common tabs
 * and footer. The request handler finds the store and records the visit, blocksOf puts the blocks
 * in order, and filled completes each one for the reader and place. Favourites, introduction
 * fields, papers and the packet offer come from storeDetail.ts, which keeps this page in step with
 * the detail page. storeBlock also heads the red packet page.
 */
import dayjs from 'dayjs'
import type { StorefrontActions } from '@/features/stores/storefrontActions'
import type { FrontTab, StoreBlockRecord } from '@/features/stores/storefront'
import { byPosition, filled, type Block } from '../designed/blocks/block'
import { footOf, layouts, plainLayout, storeCoupons } from './storefrontLayouts'
import { refuse, type Feature, type Served } from '../../feature'
import { qrSvg } from '../../qr'
import type { World } from '../../world'
import { listingsOf } from '../../world/listings'
import { visit } from '../../world/marks'
import { yuan } from '../../world/money'
import type { Member } from '../../world/people'
import type { Place } from '../../world/places'
import { storeOf, type Store } from '../../world/stores'
import { DAY } from '../../world/time'
import { collectionOf, faceOf, packetOffer, papersOf } from './storeDetail'

/** The store's data for blocks of designed pages. */
export function storeBlock(
  world: World,
  store: Store,
  reader?: Member,
  at?: Place
): Served<StoreBlockRecord> & { imgstyle: { height: number } } {
  const { is_collection, count } = collectionOf(world, store, reader)
  // The position's own fields are spread in after the common ones, so they would win over a field
  // of the same name. The count goes out as text, as pv does on the detail page.
  return {
    ...faceOf(store, at),
    ...store.at,
    tel: store.mobile,
    is_collection,
    collectionnum: String(count),
    imgstyle: { height: 420 }
  }
}

function tabsOf(world: World, store: Store): Record<string, Served<FrontTab>> {
  const tells = listingsOf(world, 'news').some(({ form }) => form.sid === store.sid)
  const hires = listingsOf(world, 'job').some(job => job.store === store)
  const tab = (type: string, nickname: string, data: unknown = '', shown = true) => ({ type, nickname, data, status: Number(shown) })
  // The eight tabs get sort values from '9' down to '2' by their place in this list, so moving a
  // line changes its value too. A ninth entry would get '1'.
  return byPosition(
    [
      tab('goods', '商品'),
      tab('comment', '评价'),
      tab('detail', '介绍', store.introduction),
      tab('trends', '动态', '', tells),
      tab('thumbs', '相册', store.album),
      tab('recruit', '招聘', '', hires),
      tab('attestation', '资质', store.certified ? papersOf(store) : []),
      tab('wxapp', '小程序码', qrSvg(`pagesA/merchantcustomization/merchantcustomization?sid=${store.sid}`))
    ].map((one, index) => ({ ...one, sort: String(9 - index) }))
  )
}

function blocksOf(world: World, store: Store, reader?: Member, at?: Place): Block[] {
  // A store without its own layout uses the plain one, and parts that a layout leaves out get the
  // defaults here.
  const { top = [], head = 'merchant_information', more = [] } = (layouts[store.sid] ?? plainLayout)(store)
  // Stays undefined for a store without coupons, which drops the whole coupon block below. A
  // minimum of 6000 cents becomes "60". The end date counts from the world's clock: 10 days from 1
  // March gives 11 March.
  const coupons = storeCoupons[store.sid]?.map(({ id, title, cut, full, days }) => ({
    id,
    title,
    cut_money: yuan(cut),
    full_money: String(full / 100),
    use_end_time: dayjs(world.clock.now + days * DAY).format('YYYY-MM-DD')
  }))
  // The order here is the order on the page: the layout's own blocks surround the introduction and
  // coupons, and the tabs and footer close it.
  return [
    ...top,
    { id: head, style: { marginBottom: '0' }, data: storeBlock(world, store, reader, at) },
    ...(coupons ? [{ id: 'DiscountCoupon', params: { title: '进店有礼', receive: '领取' }, style: { Padding: '12' }, data: coupons }] : []),
    ...more,
    {
      id: 'options4',
      style: { selectbg: '#D62B0D', selectbolor: '#ffffff', givetacitconsenttobg: '#ffffff', defaultbg: '#1F2329' },
      data: tabsOf(world, store)
    },
    footOf(store)
  ]
}

export const storefront: Feature<StorefrontActions> = world => ({
  '&p=Im&do=storeDiyPage': ({ fields, at, visitor }) => {
    const store = storeOf(world, fields.sid)
    if (!store) throw refuse('这家店铺不存在')
    const reader = visitor()
    visit(world, reader, store)
    // Music is asked of the store's own layout, which is thereby built a second time, so layout
    // functions should have no side effects. Stores on the plain layout get ''.
    return {
      page: { title: store.storename, music: layouts[store.sid]?.(store).music ?? '' },
      adv: [],
      item: byPosition(blocksOf(world, store, reader, at).map(block => filled(world, block, { reader, at }))),
      tonewpage: Number(!!store.stall),
      info: { redpackInfo: packetOffer(world, store, reader) ?? [], hotelstatus: Number(!!store.hotel) }
    }
  }
})
