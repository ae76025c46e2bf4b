import { isOn, type Flag } from '@/app/wire'

/** One goods of a list, as the server sends it in blocks, lists and search hits. */
export interface GoodsCard {
  id?: string | number
  url?: string
  /** A notice in HTML that is shown before the link opens. */
  exdetail?: string | null
  logo?: string
  long_logo?: string
  goods_name?: string
  storename?: string
  distance?: string
  price?: string | number
  oldprice?: string | number
  discount_price?: string | number
  vipstatus?: string | number
  is_charge?: string | number
  plugin?: string
  buy_num?: string | number
  buy_percentage?: string | number
  stk?: string | number
  /** Of flash sales: "1" not started, "2" on sale, "3" ended. */
  status?: string | number
  goods_state?: string | number
  is_follow?: number
  is_show?: number
  pv?: string | number
  peoplenum?: string | number
  user_num?: string | number
  user_list?: string[]
  presale?: Flag
}

/** Settings that the designer of a page gives to a goods block. */
export interface GoodsParams {
  marker_set?: Flag
  battext?: string
  sort_icon?: Flag
  buy_user?: Flag
  goodsLabel?: string
}
export interface GoodsBlockStyle {
  padding?: string | number
  margin?: string | number
  marker_bg?: string
  marker_color?: string
}

export interface CardPrice {
  lead?: string
  sign?: '¥'
  amount: string
  unit?: string
}
export interface CardButton {
  text: string
  tone: 'buy' | 'remind' | 'off'
  reminds?: boolean
}
export type CardMask = 'soldOut' | 'ended' | 'dimmed'

/** How a card is built up; `GoodsList.vue` has a view for each layout. */
export interface CardRules {
  layout: 'line' | 'grid' | 'strip' | 'poster'
  /** Names take one line in place of two. */
  shortName?: boolean
  /** Shape of a poster's picture; else it keeps its own. */
  ratio?: string
  /** Sale kind at the corner of the picture. */
  marker?: string
  /** The marker stands there on any page, whatever the designer chose. */
  alwaysMarked?: boolean
  mask?: (card: GoodsCard) => CardMask | undefined
  /** The corner tells members' goods in place of the sale kind. */
  memberMarker?: boolean
  /** The designer may add places in the list and recent buyers to the picture. */
  decorated?: boolean
  /** Show the store and how far it is. */
  place?: 'both' | 'distance'
  label?: (params: GoodsParams) => string | undefined
  facts?: (card: GoodsCard) => string[]
  price: (card: GoodsCard) => CardPrice
  saves?: (card: GoodsCard) => boolean
  /** Words before the old price; without them no old price is shown. */
  old?: string
  liked?: boolean
  progress?: boolean
  button?: (card: GoodsCard, battext?: string) => CardButton | undefined
}

const text = (value: unknown) => (value == null ? '' : String(value))
const yuan = (card: GoodsCard): CardPrice => ({ sign: '¥', amount: text(card.price) })
const yuanAfter = (card: GoodsCard): CardPrice => ({ amount: text(card.price), unit: '元' })
const free: CardPrice = { amount: '免费' }
const charged = (card: GoodsCard) => isOn(card.is_charge)

// A stock of "0" as text is one that the server does not count.
const soldOut = (card: GoodsCard) => card.stk === 0
const soldOutMask = (card: GoodsCard) => (soldOut(card) ? ('soldOut' as const) : undefined)
const hasSaving = (card: GoodsCard) => Number(card.discount_price) > 0

const buy = (words: string): CardButton => ({ text: words, tone: 'buy' })
const off = (words: string): CardButton => ({ text: words, tone: 'off' })
const buyOrSoldOut =
  (words: string, own = true) =>
  (card: GoodsCard, battext?: string) =>
    soldOut(card) ? off('已售罄') : buy((own && battext) || words)

function rushButton(card: GoodsCard, battext?: string): CardButton | undefined {
  switch (text(card.status)) {
    case '1':
      return { text: !isOn(card.is_follow) || card.is_show === 0 ? '提醒我' : '已关注', tone: 'remind', reminds: true }
    case '2':
      return buyOrSoldOut('马上抢')(card, battext)
    case '3':
      return off('已结束')
  }
}

function memberCondition({ vipstatus }: GoodsCard): string {
  if (Number(vipstatus ?? 0) === 0) return '无限制'
  return isOn(vipstatus) ? '会员减免' : '会员特供'
}

function endedMask(card: GoodsCard): CardMask | undefined {
  const ended = Number(card.goods_state) === 2
  if (soldOut(card)) return 'soldOut'
  if (ended && Number(card.stk) > 0) return 'ended'
  return ended || (card.stk != null && Number(card.stk) === 0) ? 'dimmed' : undefined
}

const couponFacts = (card: GoodsCard) => [memberCondition(card), `已售${text(card.buy_num)}`]
const couponPrice = (card: GoodsCard) => (charged(card) ? yuanAfter(card) : free)
const bargained = (card: GoodsCard) => [`${text(card.buy_num)}人砍价成功`]
const bargainPrice = (card: GoodsCard) => ({ ...yuan(card), lead: '可砍至' })

/** The styles in which the server asks for a goods list. */
export const goodsStyles: Record<string, CardRules> = {
  rush: { layout: 'line', marker: '抢购', mask: soldOutMask, place: 'both', price: yuan, old: '', progress: true, button: rushButton },
  rush2: {
    layout: 'grid',
    mask: soldOutMask,
    price: card => (card.plugin === 'coupon' && Number(card.is_charge ?? 0) === 0 ? free : yuanAfter(card)),
    saves: hasSaving,
    old: '',
    liked: true
  },
  groupon: {
    layout: 'line',
    marker: '团购',
    mask: soldOutMask,
    place: 'both',
    price: yuan,
    saves: hasSaving,
    old: '市场价：',
    button: buyOrSoldOut('去购买')
  },
  bargain: {
    layout: 'line',
    marker: '砍价',
    mask: soldOutMask,
    facts: bargained,
    price: bargainPrice,
    old: '市场价：',
    button: buyOrSoldOut('去砍价', false)
  },
  bargain2: { layout: 'grid', marker: '砍价', mask: soldOutMask, facts: bargained, price: bargainPrice, old: '' },
  delivery: {
    layout: 'line',
    marker: '配送',
    alwaysMarked: true,
    mask: soldOutMask,
    facts: card => [`销量：${text(card.buy_num)}`],
    price: yuan,
    old: '原价：',
    button: () => buy('立即购买')
  },
  fight: {
    layout: 'line',
    marker: '拼团',
    mask: soldOutMask,
    place: 'distance',
    facts: card => [`已团${text(card.buy_num)}件`, `${text(card.peoplenum)}人团`],
    price: yuan,
    old: '市场价：',
    button: buyOrSoldOut('去拼团')
  },
  fight2: {
    layout: 'grid',
    marker: '拼团',
    mask: soldOutMask,
    facts: card => [`已拼${text(card.buy_num)}件`, `${text(card.peoplenum)}人团`],
    price: yuan,
    old: '单购价'
  },
  coupon: {
    layout: 'line',
    memberMarker: true,
    place: 'both',
    price: card => (charged(card) ? yuan(card) : free),
    saves: card => charged(card) && hasSaving(card),
    progress: true,
    button: (card, battext) => buy(battext || (charged(card) ? '去购买' : '去领取'))
  },
  coupon2: { layout: 'grid', shortName: true, price: couponPrice, facts: couponFacts },
  coupon3: {
    layout: 'poster',
    shortName: true,
    ratio: '690 / 380',
    place: 'both',
    label: () => '优惠券',
    price: couponPrice,
    facts: couponFacts,
    button: card => buy(charged(card) ? '购买' : '领取')
  },
  coupon4: { layout: 'strip', shortName: true, price: card => (charged(card) ? yuan(card) : free), facts: card => [memberCondition(card)] },
  goodsStyle3: {
    layout: 'poster',
    decorated: true,
    mask: endedMask,
    place: 'both',
    label: params => params.goodsLabel,
    price: yuanAfter,
    saves: card => isOn(card.vipstatus),
    old: '市场价',
    liked: true,
    button: ({ stk }) => (Number(stk) > 0 ? buy('购买') : Number(stk) <= 0 ? off('已售罄') : undefined)
  }
}

/** Goods in a line under a heading, as the fourth style of the goods blocks. */
export const goodsRow: CardRules = { layout: 'strip', mask: soldOutMask, price: yuan, old: '' }

function publicMask(card: GoodsCard): CardMask | undefined {
  if (card.stk != null && card.stk !== '' && Number(card.stk) === 0) return 'soldOut'
  return card.plugin === 'rush' && Number(card.goods_state) === 2 && Number(card.stk) > 0 ? 'ended' : undefined
}
const publicPrice = (card: GoodsCard) => (card.plugin === 'coupon' && !charged(card) ? free : yuan(card))

/** Goods of several sale kinds side by side. */
export const publicGoods: CardRules = { layout: 'strip', mask: publicMask, price: publicPrice, old: '' }
export const publicGoods2: CardRules = { layout: 'grid', mask: publicMask, price: publicPrice, old: '', liked: true }

/** Goods for points, as the points plugin lists them. */
export interface PointsCard extends GoodsCard {
  thumb?: string
  title?: string
  use_credit1?: string | number
  use_credit2?: string | number
  old_price?: string | number
}

const pointsLayouts: Record<string, CardRules['layout']> = { integral_goods2: 'line', integral_goods3: 'strip', integral_goods4: 'poster' }

/** Rules for points goods; `word` is what the platform calls its points. */
export function pointsGoods(word: string, block = ''): CardRules {
  const layout = pointsLayouts[block] ?? 'grid'
  return {
    layout,
    ratio: '690 / 380',
    mask: soldOutMask,
    old: '市场价',
    price: ({ use_credit1, use_credit2, price }: PointsCard) => ({
      amount: text(use_credit1 ?? price),
      unit: word + (Number(use_credit2) > 0 ? `+${text(use_credit2)}元` : '')
    }),
    button: card => (soldOut(card) ? off('已兑完') : buy('兑换'))
  }
}

/** Points goods name some fields in their own way. */
export const asGoodsCard = (card: PointsCard): PointsCard => ({
  ...card,
  logo: card.logo || card.thumb,
  goods_name: card.goods_name || card.title,
  oldprice: card.oldprice ?? card.old_price
})

export interface CardView {
  name: string
  logo?: string
  label?: string
  marker?: { text: string; gold?: boolean; background?: string; color?: string }
  mask?: CardMask
  storename?: string
  distance?: string
  facts: string[]
  price: CardPrice
  /** What members save. */
  saving?: string
  old?: string
  likes?: string
  progress?: { percent: number; text: string }
  button?: CardButton
  rank?: string
  buyers?: { count: string; avatars: string[] }
}

export interface CardHost {
  designed?: boolean
  style?: GoodsBlockStyle
  params?: GoodsParams
}

function markerOf(rules: CardRules, card: GoodsCard, { designed, style = {}, params = {} }: CardHost): CardView['marker'] {
  if (rules.memberMarker) {
    const member = { 1: '会员特价', 2: '会员专享' }[text(card.vipstatus)]
    return member ? { text: member, gold: true } : undefined
  }
  if (!rules.marker) return undefined
  if (!designed || rules.alwaysMarked) return { text: rules.marker }
  return isOn(params.marker_set) ? { text: rules.marker, background: style.marker_bg, color: style.marker_color } : undefined
}

/** What a card shows under the rules of its style. */
export function cardView(rules: CardRules, card: GoodsCard, host: CardHost = {}, index = 0): CardView {
  const params = host.params ?? {}
  return {
    name: text(card.goods_name),
    logo: card.logo,
    label: rules.label?.(params),
    marker: markerOf(rules, card, host),
    mask: rules.mask?.(card),
    storename: rules.place === 'both' ? card.storename : undefined,
    distance: rules.place ? card.distance : undefined,
    facts: rules.facts?.(card) ?? [],
    price: rules.price(card),
    saving: rules.saves?.(card) ? `优惠${text(card.discount_price)}元` : undefined,
    old: rules.old !== undefined && text(card.oldprice) !== '' ? `${rules.old}¥${text(card.oldprice)}` : undefined,
    likes: rules.liked && card.pv ? `${card.pv}人喜欢` : undefined,
    progress: rules.progress
      ? { percent: Math.min(100, Math.max(0, Number(card.buy_percentage) || 0)), text: `已抢${text(card.buy_num)}份` }
      : undefined,
    button: rules.button?.(card, params.battext),
    rank: rules.decorated && isOn(params.sort_icon) ? `TOP ${index + 1}` : undefined,
    buyers: rules.decorated && isOn(params.buy_user) ? { count: text(card.user_num), avatars: card.user_list ?? [] } : undefined
  }
}
