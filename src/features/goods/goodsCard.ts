import { priceText } from '@/app/money'
import { isGiven, isOn, isSame, listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'

/** A product in a list, as the server sends it in blocks, lists and search results. */
export interface GoodsCard {
  id?: Id
  /** The sale kind, as the goods page expects it. */
  type?: Id
  url?: string
  /** An HTML notice to confirm before the link opens. */
  exdetail?: string | null
  logo?: string
  long_logo?: string
  goods_name?: string
  storename?: string
  distance?: string
  address?: string
  /** The sale period, as text. */
  activetime?: string
  /** A distributor's commission. */
  dis_assistant?: Amount
  price?: Amount
  oldprice?: Amount
  discount_price?: Amount
  vipstatus?: Id
  is_charge?: Id
  plugin?: string
  buy_num?: Id
  buy_percentage?: Id
  stk?: Id
  /** Flash sales only: "1" not started, "2" on sale, "3" ended. */
  status?: Id
  goods_state?: Id
  is_follow?: Flag
  is_show?: Flag
  pv?: Id
  peoplenum?: Id
  user_num?: Id
  user_list?: List<string>
  presale?: Flag
}

/** Settings of a goods block from the page designer. */
export interface GoodsParams {
  marker_set?: Flag
  battext?: string
  sort_icon?: Flag
  buy_user?: Flag
  goodsLabel?: string
}
export interface GoodsBlockStyle {
  padding?: Id
  margin?: Id
  marker_bg?: string
  marker_color?: string
}

/** The price of a card, as `GoodsPrice.vue` shows it. */
export interface CardPrice {
  lead?: string
  free?: boolean
  amount?: Amount
  /** The upper end of a price range. */
  upTo?: Amount
  points?: Amount
  /** A text in place of an amount. */
  text?: string
}
export interface CardButton {
  text: string
  tone: 'buy' | 'remind' | 'off'
  reminds?: boolean
}
type CardMask = 'soldOut' | 'ended' | 'dimmed'

interface OfferRules {
  /** The sale kind of this style. Overrides the card's `plugin`. */
  kind?: string
  /** The button text while the goods can be bought, and a second one for free goods. Without `words` there is no button. */
  words?: readonly [buy: string, take?: string]
  /** Decides whether the second text is used. By default, the price decides. */
  isGift?: (card: GoodsCard) => boolean
  /** The page designer can change the button text. */
  renamed?: boolean
  /** Before the sale, the button sets a reminder. */
  reminds?: boolean
}

/** The layout and contents of a card. `GoodsList.vue` has a component for each layout. */
export interface CardRules extends OfferRules {
  layout: 'line' | 'grid' | 'strip' | 'poster'
  /** Limits the name to one line. The default is two. */
  shortName?: boolean
  /** Aspect ratio of a poster's picture. By default, the picture keeps its own. */
  ratio?: string
  /** The sale kind, shown in the corner of the picture. */
  marker?: string
  /** Shows the marker even if the page designer has turned markers off. */
  alwaysMarked?: boolean
  mask?: (card: GoodsCard) => CardMask | undefined
  /** The corner marks goods for members, not the sale kind. */
  memberMarker?: boolean
  /** The page designer can add a rank and recent buyers to the picture. */
  decorated?: boolean
  /** Shows the store and its distance, or only the distance. */
  place?: 'both' | 'distance'
  label?: (params: GoodsParams) => string | undefined
  facts?: (card: GoodsCard) => string[]
  saves?: (card: GoodsCard) => boolean
  /** The label before the old price. If undefined, the old price is hidden. */
  old?: string
  liked?: boolean
  /** The text on the bar that shows how much is sold. */
  progress?: (card: GoodsCard) => string
}

const text = (value: unknown) => (value == null ? '' : String(value))
const charged = (card: GoodsCard) => isOn(card.is_charge)
/** Limited to 0 to 100, for progress bars. */
export const percentSold = ({ buy_percentage }: Pick<GoodsCard, 'buy_percentage'>) =>
  Math.min(100, Math.max(0, Number(buy_percentage) || 0))
const hasSaving = (card: GoodsCard) => Number(card.discount_price) > 0
const isZero = (stock: GoodsCard['stk']) => stock != null && stock !== '' && Number(stock) <= 0
const hasEnded = ({ goods_state }: GoodsCard) => Number(goods_state) === 2

function priceOf(card: PointsCard, kind = card.plugin): CardPrice {
  if (kind === 'coupon' && !charged(card)) return { free: true }
  if (kind === 'consumption') return { points: card.use_credit1 ?? card.price, amount: card.use_credit2 }
  // A bargain's `price` is the lowest price that buyers can reach.
  return kind === 'bargain' ? { lead: '可砍至', amount: card.price } : { amount: card.price }
}

function buttonOf(card: GoodsCard, { kind = card.plugin, words, isGift, renamed, reminds }: OfferRules, battext?: string) {
  if (!words) return undefined
  const off = (reason: string): CardButton => ({ text: reason, tone: 'off' })
  const status = kind === 'rush' ? text(card.status) : '2'
  if (status === '1') {
    const isSet = isOn(card.is_follow) && !isSame(card.is_show, 0)
    return reminds ? { text: isSet ? '已关注' : '提醒我', tone: 'remind' as const, reminds } : off('未开始')
  }
  if (status === '3') return off('已结束')
  if (reminds && status !== '2') return undefined
  if (isZero(card.stk)) return off(kind === 'consumption' ? '已兑完' : '已售罄')
  if (hasEnded(card)) return off('已结束')
  const [buy, take = buy] = words
  return { text: (renamed && battext) || ((isGift ? isGift(card) : priceOf(card, kind).free) ? take : buy), tone: 'buy' as const }
}

/** The price and the button of a card. */
export const offerOf = (card: GoodsCard, rules: OfferRules, battext?: string): { price: CardPrice; button?: CardButton } => ({
  price: priceOf(card, rules.kind),
  button: buttonOf(card, rules, battext)
})

function memberCondition({ vipstatus }: GoodsCard): string {
  if (Number(vipstatus ?? 0) === 0) return '无限制'
  return isOn(vipstatus) ? '会员减免' : '会员特供'
}

const soldOutMask = ({ stk }: GoodsCard) => (isZero(stk) ? ('soldOut' as const) : undefined)

function endedMask(card: GoodsCard): CardMask | undefined {
  if (isZero(card.stk)) return 'soldOut'
  if (!hasEnded(card)) return undefined
  return Number(card.stk) > 0 ? 'ended' : 'dimmed'
}

const couponFacts = (card: GoodsCard) => [memberCondition(card), `已售${text(card.buy_num)}`]
const taken = (card: GoodsCard) => `已抢${text(card.buy_num)}份`
const bargained = (card: GoodsCard) => [`${text(card.buy_num)}人砍价成功`]

/** Card rules by style name. The server names the style of a list. */
export const goodsStyles: Record<string, CardRules> = {
  rush: {
    layout: 'line',
    kind: 'rush',
    marker: '抢购',
    mask: soldOutMask,
    place: 'both',
    old: '',
    progress: taken,
    words: ['马上抢'],
    renamed: true,
    reminds: true
  },
  rush2: { layout: 'grid', mask: soldOutMask, saves: hasSaving, old: '', liked: true },
  groupon: {
    layout: 'line',
    kind: 'groupon',
    marker: '团购',
    mask: soldOutMask,
    place: 'both',
    saves: hasSaving,
    old: '市场价：',
    words: ['去购买'],
    renamed: true
  },
  bargain: {
    layout: 'line',
    kind: 'bargain',
    marker: '砍价',
    mask: soldOutMask,
    facts: bargained,
    old: '市场价：',
    words: ['去砍价']
  },
  bargain2: { layout: 'grid', kind: 'bargain', marker: '砍价', mask: soldOutMask, facts: bargained, old: '' },
  delivery: {
    layout: 'line',
    kind: 'delivery',
    marker: '配送',
    alwaysMarked: true,
    mask: soldOutMask,
    facts: card => [`销量：${text(card.buy_num)}`],
    old: '原价：',
    words: ['立即购买']
  },
  fight: {
    layout: 'line',
    kind: 'fight',
    marker: '拼团',
    mask: soldOutMask,
    place: 'distance',
    facts: card => [`已团${text(card.buy_num)}件`, `${text(card.peoplenum)}人团`],
    old: '市场价：',
    words: ['去拼团'],
    renamed: true
  },
  fight2: {
    layout: 'grid',
    kind: 'fight',
    marker: '拼团',
    mask: soldOutMask,
    facts: card => [`已拼${text(card.buy_num)}件`, `${text(card.peoplenum)}人团`],
    old: '单购价'
  },
  coupon: {
    layout: 'line',
    kind: 'coupon',
    memberMarker: true,
    place: 'both',
    saves: card => charged(card) && hasSaving(card),
    progress: taken,
    words: ['去购买', '去领取'],
    renamed: true
  },
  coupon2: { layout: 'grid', kind: 'coupon', shortName: true, facts: couponFacts },
  coupon3: {
    layout: 'poster',
    kind: 'coupon',
    shortName: true,
    ratio: '690 / 380',
    place: 'both',
    label: () => '优惠券',
    facts: couponFacts,
    words: ['购买', '领取']
  },
  coupon4: { layout: 'strip', kind: 'coupon', shortName: true, facts: card => [memberCondition(card)] },
  goodsStyle3: {
    layout: 'poster',
    decorated: true,
    mask: endedMask,
    place: 'both',
    label: params => params.goodsLabel,
    saves: card => isOn(card.vipstatus) && hasSaving(card),
    old: '市场价',
    liked: true,
    words: ['购买']
  }
}

/** A row of goods below a heading, like the fourth style of the goods blocks. */
export const goodsRow: CardRules = { layout: 'strip', shortName: true, mask: soldOutMask, old: '' }

function publicMask(card: GoodsCard): CardMask | undefined {
  if (isZero(card.stk)) return 'soldOut'
  return card.plugin === 'rush' && hasEnded(card) && Number(card.stk) > 0 ? 'ended' : undefined
}

/** A row that mixes several sale kinds. */
export const publicGoods: CardRules = { layout: 'strip', shortName: true, mask: publicMask, old: '' }
export const publicGoods2: CardRules = { layout: 'grid', mask: publicMask, old: '', liked: true }

/** Goods for points, with the field names of the points plugin. */
export interface PointsCard extends GoodsCard {
  thumb?: string
  title?: string
  use_credit1?: Amount
  use_credit2?: Amount
  old_price?: Amount
}

const pointsLayouts: Record<string, CardRules['layout']> = { integral_goods2: 'line', integral_goods3: 'strip', integral_goods4: 'poster' }

/** The card rules for a block with points goods. */
export const pointsGoods = (block = ''): CardRules => ({
  layout: pointsLayouts[block] ?? 'grid',
  kind: 'consumption',
  ratio: '690 / 380',
  mask: soldOutMask,
  old: '市场价',
  words: ['兑换']
})

/** Converts the field names of points goods. */
export const fromPointsCard = (card: PointsCard): PointsCard => ({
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
  /** How much members save, as text. */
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

/** Everything that a card shows, calculated from the rules of its style. */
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
    ...offerOf(card, rules, params.battext),
    saving: rules.saves?.(card) ? `优惠${priceText(card.discount_price)}` : undefined,
    old: rules.old !== undefined && Number(card.oldprice) > 0 ? rules.old + priceText(card.oldprice) : undefined,
    likes: rules.liked && isGiven(card.pv) ? `${card.pv}人喜欢` : undefined,
    progress: rules.progress ? { percent: percentSold(card), text: rules.progress(card) } : undefined,
    rank: rules.decorated && isOn(params.sort_icon) ? `TOP ${index + 1}` : undefined,
    buyers: rules.decorated && isOn(params.buy_user) ? { count: text(card.user_num), avatars: listOf(card.user_list) } : undefined
  }
}
