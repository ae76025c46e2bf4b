import type { Fields } from '@/app/formBody'
import { base64Json } from '@/app/text'
import { formatTime, momentOf } from '@/app/time'
import type { Uploaded } from '@/app/upload'
import { isGiven, isOn, isSame, listOf, recordOf, type Flag, type Id, type List } from '@/app/wire'
import type { Choice } from '@/components/form/choices'
import { findFirstError, isReversed } from '@/components/form/faults'
import { picturesOf } from '@/components/form/pictures'
import type { EditedGroup, GoodsOption, SpecsOfGoods } from './goodsSpecs'

/** The price until `max` pieces are sold. */
export interface LadderTier {
  max: string
  price: string
  vip_price: string
}
/** While the price is above `rule_pice`, each friend reduces it by an amount between `rule_start` and `rule_end`. */
export interface BargainRule {
  rule_pice: string
  rule_start: string
  rule_end: string
}

const times = ['starttime', 'endtime', 'cutontime', 'cutofftime'] as const
const texts = [
  'name',
  'unit',
  'price',
  'aloneprice',
  'oldprice',
  'retainage',
  'appointment',
  'op_one_limit',
  'num',
  'cutoffday',
  'describe',
  'detail',
  'helplimit',
  'dayhelpcount',
  'joinlimit',
  'onlytimes',
  'grouptime',
  'peoplenum',
  'mbrredrate'
] as const
type Texts = Record<(typeof times)[number] | (typeof texts)[number], string>

/** Stored goods. Times are Unix seconds. */
interface StoredGoods extends Partial<Record<keyof Texts, Id | null>> {
  cateid?: Id
  expressid?: Id
  usestatus?: Id
  cutoffstatus?: Flag
  thumb?: string
  thumbs?: List<string>
  tag?: List<Id>
  optionstatus?: Flag
  spec?: List<{ id: Id; title: string; items?: List<{ id: Id; title: string }> }>
  options?: List<{ title: string; price?: Id; stock?: Id }>
  rules?: List<BargainRule>
  lp_status?: Flag
  lp_set?: List<LadderTier>
  is_describe_tip?: Flag
  status?: Flag
}

export interface GoodsSettings {
  goods?: StoredGoods | readonly [] | null
  cate?: List<Choice>
  /** Sale types available to the store. */
  type?: List<string>
  presettags?: List<Choice>
  express?: List<Choice>
  /** `delivery` "0": no same-city delivery. */
  plugin?: { delivery?: Flag } | readonly []
  /** 1: part of the price can be paid with red-packet money. */
  storeredflag?: Flag
}

export interface GoodsForm extends Texts, SpecsOfGoods {
  type: string
  cateid: Id
  expressid: Id
  usestatus: Id
  cutoffstatus: string
  main: Uploaded[]
  thumbs: Uploaded[]
  tag: Id[]
  /** Draft of the groups of specs. Null when they are not being edited. */
  newSpec: EditedGroup[] | null
  rules: BargainRule[]
  hasLadder: boolean
  ladder: LadderTier[]
  hasNotice: boolean
  isOffered: boolean
}

/** Sale types, with their names for the price. */
const kinds: Record<string, { title: string; price: string }> = {
  rush: { title: '抢购', price: '抢购价' },
  groupon: { title: '团购', price: '团购价' },
  fightgroup: { title: '拼团', price: '组团价' },
  bargain: { title: '砍价', price: '底价' }
}
export const kindChoices = (settings: GoodsSettings) => listOf(settings.type).map(id => ({ id, title: kinds[id]?.title ?? '' }))
export const priceLabel = (kind: string) => kinds[kind]?.price ?? '抢购价'

export const SAME_CITY = '4'
const deliveryMethods = [
  { id: '0', title: '到店消费' },
  { id: '1', title: '快递上门' },
  { id: '2', title: '同时支持快递与核销' },
  { id: SAME_CITY, title: '同城配送' }
]
/** The available delivery methods. Same-city delivery is limited to the store's first two sale types. Goods that already use it keep it. */
export function deliveryChoices({ plugin, type }: GoodsSettings, form: GoodsForm) {
  const isDelivered = !(plugin && 'delivery' in plugin && String(plugin.delivery) === '0')
  const place = listOf(type).indexOf(form.type)
  const canDeliver = isDelivered && (place === 0 || place === 1)
  return deliveryMethods.filter(({ id }) => id !== SAME_CITY || canDeliver || isSame(form.usestatus, SAME_CITY))
}

export const emptyTier = (): LadderTier => ({ max: '', price: '', vip_price: '' })

const textOf = (value: unknown) => (value == null ? '' : String(value))
const record = <K extends string>(names: readonly K[], read: (name: K) => string) =>
  Object.fromEntries(names.map(name => [name, read(name)])) as Record<K, string>

export function goodsForm({ goods: stored, cate, express }: GoodsSettings = {}, type = ''): GoodsForm {
  const goods: StoredGoods = recordOf(stored) ?? {}
  return {
    ...record(texts, name => textOf(goods[name])),
    ...record(times, name => (Number(goods[name]) ? formatTime(goods[name]!) : '')),
    type,
    cateid: (goods.name ? goods.cateid : listOf(cate)[0]?.id) ?? '',
    expressid: isGiven(goods.expressid) ? goods.expressid : (listOf(express)[0]?.id ?? ''),
    usestatus: goods.usestatus || '0',
    cutoffstatus: isOn(goods.cutoffstatus) ? '1' : '0',
    main: picturesOf(goods.thumb),
    thumbs: picturesOf(goods.thumbs),
    tag: listOf(goods.tag),
    hasSpecs: isOn(goods.optionstatus),
    spec: listOf(goods.spec).map(group => ({ ...group, items: listOf(group.items) })),
    newSpec: null,
    options: optionRows(goods.options),
    rules: listOf(goods.rules).map(rule => ({ ...rule })),
    hasLadder: isOn(goods.lp_status),
    ladder: goods.lp_set == null ? [emptyTier()] : listOf(goods.lp_set).map(tier => ({ ...tier })),
    hasNotice: isOn(goods.is_describe_tip),
    isOffered: isOn(goods.status)
  }
}

export const optionRows = (options: StoredGoods['options']): GoodsOption[] =>
  listOf(options).map(option => ({ ...option, price: textOf(option.price), stock: textOf(option.stock) }))

/** Fields that reset when the sale type changes, as their options may differ. */
const resetFields: (keyof GoodsForm)[] = ['type', 'cateid', 'tag', 'usestatus', 'expressid']

/** Creates the form for another sale type. Keeps everything the merchant has typed. */
export function switchSaleType(form: GoodsForm, untouched: GoodsForm, blank: GoodsForm): GoodsForm {
  const isTyped = (name: keyof GoodsForm) => !resetFields.includes(name) && JSON.stringify(form[name]) !== JSON.stringify(untouched[name])
  const typed = (Object.keys(blank) as (keyof GoodsForm)[]).filter(isTyped)
  return { ...blank, ...Object.fromEntries(typed.map(name => [name, form[name]])) }
}

const isFilled = (line: object) => Object.values(line).every(value => textOf(value) !== '')

/** Finds the first problem in the price ladder. */
export function ladderFault(tiers: readonly LadderTier[]): { missing?: string; order?: string } | undefined {
  for (const [at, tier] of tiers.entries()) {
    if (!isFilled(tier)) return { missing: '请完善阶梯信息' }
    const before = tiers[at - 1]
    if (!before) continue
    if (Number(tier.max) <= Number(before.max)) return { order: '每一个阶梯销售量需大于上一个阶梯销售量' }
    if (Number(tier.vip_price) <= Number(before.vip_price)) return { order: '每一个阶会员价需大于上一个会员价' }
    if (Number(tier.price) < Number(before.price)) return { order: '每一个价格需大于或等于上一个价格' }
  }
}

const required: [name: keyof Texts, label: string, kind?: string][] = [
  ['name', '商品名称'],
  ['price', '价格'],
  ['oldprice', '商品市场价'],
  ['num', '商品库存'],
  ['aloneprice', '单购价', 'fightgroup'],
  ['peoplenum', '组团人数', 'fightgroup'],
  ['helplimit', '好友帮砍限制数量', 'bargain'],
  ['dayhelpcount', '每天帮砍人数限制', 'bargain'],
  ['onlytimes', '每人可砍价次数', 'bargain'],
  ['joinlimit', '允许参与人数', 'bargain']
]

/** Finds the first problem in the form. */
export function formFault(form: GoodsForm) {
  const unpriced = form.hasSpecs && form.type !== 'bargain' ? form.options.find(({ price, stock }) => !price || !stock) : undefined
  return findFirstError([
    [form.type === 'fightgroup' && !(parseFloat(form.grouptime) > 0), '组团时间不能小于0', 'grouptime'],
    [form.type === 'rush' && form.hasLadder && form.hasSpecs, '多规格与阶梯价不能同时设置', 'ladder'],
    [form.type === 'rush' && form.hasLadder && !form.ladder.every(isFilled), '请完善阶梯价信息', 'ladder'],
    ...required.map(([name, label, kind]) => [(!kind || kind === form.type) && !form[name], `请完善商品信息：${label}`, name] as const),
    [unpriced, `请填写“${unpriced?.title}”的价格和库存`, 'options'],
    [isReversed(form.starttime, form.endtime), '活动结束时间须晚于开始时间', 'endtime'],
    [
      [0, 2].includes(Number(form.usestatus)) && form.cutoffstatus !== '1' && isReversed(form.cutontime, form.cutofftime),
      '消费截止时间须晚于开始时间',
      'cutofftime'
    ]
  ])
}

const milliseconds = (time: string) => (time ? String(momentOf(time)) : '')

/** Converts the form to request fields. The server returns times in seconds, but expects milliseconds. */
export function goodsFields(form: GoodsForm, storeid: Id, id: Id = '', storeredflag?: Flag) {
  const { type, cateid, expressid, usestatus, cutoffstatus, tag, rules } = form
  const { mbrredrate, ...typed } = record(texts, name => form[name])
  const isNew = !id
  // New bargain goods can't have specs, even if the form still holds some from another sale type.
  const hasSpecs = form.hasSpecs && !(type === 'bargain' && isNew)
  const lists = hasSpecs
    ? { spec: base64Json(form.spec), options: base64Json(form.options) }
    : ((isNew ? { spec: [], options: [] } : { spec: form.spec, options: form.options }) as unknown as Record<'spec' | 'options', Fields[]>)
  return {
    ...typed,
    // Stored goods keep what the form hides. New goods may hold values that were typed for another sale type.
    ...(isNew && type !== 'rush' && type !== 'groupon' && { retainage: '' }),
    ...(isNew && type === 'bargain' && { op_one_limit: '' }),
    ...record(times, name => milliseconds(form[name])),
    type,
    storeid,
    id,
    cateid,
    expressid,
    usestatus,
    cutoffstatus,
    tag,
    thumb: form.main[0]?.img ?? '',
    thumbs: form.thumbs.map(({ img }) => img),
    optionstatus: Number(hasSpecs),
    ...lists,
    rules: type === 'bargain' && rules.length ? base64Json(rules) : (rules as unknown as Fields[]),
    lp_status: Number(form.hasLadder && (type === 'rush' || !isNew)),
    ...(type === 'rush' && form.hasLadder && { lp_set: JSON.stringify(form.ladder) }),
    is_describe_tip: Number(form.hasNotice),
    status: Number(form.isOffered),
    ...(isOn(storeredflag) && { mbrredrate })
  }
}
export type GoodsFields = ReturnType<typeof goodsFields>
