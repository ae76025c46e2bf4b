import { pageLink } from '@/app/links'
import { isOn, listOf, recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import { pageBlocks, type DiyPage, type MenuEntry } from '@/features/designed/diyPage'
import { hotelLink, takeoutLink } from '@/links'
import type { RedPacketOffer, StoreFace } from './stores'
import type { StoreTab } from './storeTabs'

/** The store's record in the header block of a designed page. */
export interface StoreBlockRecord extends StoreFace {
  is_collection?: Flag
  /** Number of members who saved the store. */
  collectionnum?: Id
  videourl?: string
  panorama?: string
  adv?: List<string>
  /** 1: offers a picture for sharing in the video account. */
  imgtext?: Flag
  imgstyle?: { height?: Id }
}

export interface StorefrontAnswer extends DiyPage {
  /** 1: the store is a stall of the market. */
  tonewpage?: Flag
  info?: { redpackInfo?: RedPacketOffer | readonly [] | '' | null; hotelstatus?: Flag } | readonly [] | '' | null
}

export interface FrontTab {
  type: string
  nickname?: string
  /** Tabs with higher values come first. */
  sort?: Id
  /** 0: hidden. */
  status?: Flag
  data?: unknown
}

export interface StoreCoupon {
  id: Id
  title: string
  use_end_time?: string
  full_money?: Amount
  cut_money: Amount
}

/** An item of the bar at the bottom of a storefront. */
export interface FootItem {
  text?: string
  icon?: string
  color?: string
  bagcolor?: string
  /** 0: icon with text, 1: coloured button. */
  is_menu?: Flag
  systemfunction?: string
  linkurl?: string
}

/** The link of an entry in the storefront's menu. */
export function menuTarget({ systemfunctions, linkurl }: MenuEntry, sid: Id, mid: Id | undefined): string | undefined {
  switch (systemfunctions) {
    case 'shoppingmall':
      return takeoutLink(sid)
    case 'check':
      return pageLink('pages/subPages2/newBuyOrder/buyOrder', { sid, mid })
    case 'storevip':
      return pageLink('pagesA/merchantcustomization/MerchantMember/MerchantMember', { sid })
    default:
      return linkurl
  }
}

/** Matches the ids of the blocks that a storefront can show. Other blocks are only for the platform's own pages. */
const storefrontBlocks =
  /^(merchant_information[2-4]?|merchant_menu|options[245]?|DiscountCoupon|menu[23]?|banner2?|magic_cube|picturew[2-6]?|pictures|richtext|vido|title2?|notice[23]?|line|blank|community|(rush|groupon|bargain|fightgroup)_goods[2-5]?|coupon_goods[2-4]?|activity_goods|packages|discount_card|public_goods2?|citydelivery_goods[2-4]?)$/

export const isHead = (id: string) => id.startsWith('merchant_information')

/** Converts the server's answer for `StorefrontPage`. `instead`: link to open in place of the storefront. */
export function storefrontPage(data: StorefrontAnswer, sid: Id) {
  const info = recordOf(data.info)
  return {
    // Stalls and hotels have their own pages.
    instead: isOn(data.tonewpage)
      ? pageLink('pagesA/HomePageCustomization/BusinessDetails/BusinessDetails', { sid })
      : isOn(info?.hotelstatus) && hotelLink(sid),
    page: data.page ?? {},
    blocks: pageBlocks(data).filter(({ id }) => storefrontBlocks.test(id)),
    offer: recordOf(info?.redpackInfo)
  }
}

const panels: Record<string, StoreTab['panel']> = {
  goods: 'goods',
  comment: 'comment',
  trends: 'news',
  recruit: 'recruit',
  thumbs: 'album',
  detail: 'text',
  wxapp: 'code',
  attestation: 'papers'
}
const lists = new Set(['goods', 'comment', 'trends', 'recruit'])

/** The tabs to show, in display order. Leaves out empty tabs, except for lists that load later. */
export const frontTabs = (tabs: List<FrontTab> | undefined): StoreTab[] =>
  listOf(tabs)
    .filter(
      ({ type, status, data }) => Object.hasOwn(panels, type) && String(status) !== '0' && (lists.has(type) || recordOf(data as object))
    )
    .sort((one, other) => (Number(other.sort) || 0) - (Number(one.sort) || 0))
    .map(({ type, nickname = '', data }) => ({ panel: panels[type]!, title: nickname, content: data }) as StoreTab)
