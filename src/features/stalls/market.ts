import { settings } from '@/app/settings'
import { isSame, type Id, type List } from '@/app/wire'
import type { ArticleItem } from '@/features/articles/articles'
import { buyButtons, type BuyButton, type GoodsDetail } from '@/features/goods/goodsDetail'

/** A picture with an optional link. */
export interface LinkedPicture {
  thumb: string
  link?: string | null
}

/** The content of the stall market's home page. */
export interface MarketHome {
  advs?: List<LinkedPicture>
  textinfo?: { sgantext?: string; bmcytext?: string; cdlktext?: string } | readonly []
  nav?: List<{ logo: string; text: string; link: string }>
}

/** The content of the stall market's second home page. */
export interface VillageHome {
  title?: string
  news_total?: Id
  avatar?: string | null
  topadv?: List<LinkedPicture>
  navs?: List<{ thumb: string; name: string; color?: string; link: string }>
  adv1?: List<LinkedPicture>
  adv2?: List<LinkedPicture>
  sjcxlink?: string
  sjcxnav?: List<{ logo: string; title: string; desc?: string; link: string }>
  yxsylink?: string
  videothumb1?: string
  videourl1?: string
  videothumb2?: string
  videourl2?: string
}

export interface Stall {
  storename: string
  adv?: List<string>
  introduction?: string | null
  album?: List<string>
}

type AboutText = 'titletext' | 'gsjstext' | 'ywjstext' | 'ywjs2text'
export interface AboutMarket {
  videourl?: string | null
  textinfo?: Partial<Record<AboutText, string>> | readonly []
  gsjstextarea?: string
  adv?: List<string>
  ywjstextarea?: string
  adv2?: List<string>
  ywjs2textarea?: string
}

/** Goods as listed on the stall market. */
export interface ListedGoods {
  logo?: string
  title: string
  storename?: string
  /** When the member saved or viewed the goods. */
  updade_time?: string
  /** The sale period, as text. */
  activetime?: string
  address?: string
}

export interface ArticleDay {
  timetext?: string
  list?: List<ArticleItem>
}

/** The position for the second home page: that of the chosen area, not the phone's. */
export const marketPlace = () => ({ lat: settings.area.lat, lng: settings.area.lng })

/** An article, activity or post from one of the hot lists. */
export interface HotItem {
  id?: Id
  display_img?: string
  logo?: string
  avatar?: string
  title?: string
  goods_name?: string
  share_title?: string
  author?: string
  address?: unknown
  content?: string
}

/** The card of a hot entry. Entries without a title use their text as title. */
export function hotCard(item: HotItem) {
  const title = item.title || item.goods_name || item.share_title || item.content || ''
  const notes = [item.author, item.address, item.content].filter(text => typeof text === 'string')
  return { id: item.id, picture: item.display_img || item.logo || item.avatar, title, note: notes.find(text => text && text !== title) }
}

const PAGE_OF_ENTRIES = 10
export const splitIntoPages = <T>(entries: T[]) =>
  Array.from({ length: Math.ceil(entries.length / PAGE_OF_ENTRIES) }, (_, page) =>
    entries.slice(page * PAGE_OF_ENTRIES, (page + 1) * PAGE_OF_ENTRIES)
  )

/** Goods of type 8 are paid with points, so a price of 0 doesn't mean free. */
export const isFree = ({ price, type }: Pick<GoodsDetail, 'price' | 'type'>) => !(Number(price) > 0) && !isSame(type, 8)

/** The buy button. Free goods can always be claimed: the server decides whether any are left. */
export function stallButton(goods: GoodsDetail, notice: boolean): BuyButton {
  const [button] = buyButtons(goods, isSame(goods.type, 1) ? '1' : '2', { notice, alone: false }) as [BuyButton]
  if (!isFree(goods)) return button
  return { ...button, text: button.text === '立即抢购' ? '我想参与' : button.text, action: 'take' }
}
