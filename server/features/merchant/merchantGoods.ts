/*
 * Lets merchants list, create, edit, unlist and delete the goods of their own store. Saving
 * decodes the submitted form, matches its options to the existing specs and updates the item in
 * place; loading turns the item back into the form's format. The submitted fields are also kept on
 * the item, so that values which only the editor knows survive the round trip. Titles link options
 * to combinations, while ids link them to specs that were sold before.
 */
import { Base64 } from 'js-base64'
import type { MerchantGoodsActions } from '@/features/merchant/goodsActions'
import type { BargainRule, LadderTier } from '@/features/merchant/goodsForm'
import type { GoodsOption, SpecGroup } from '@/features/merchant/goodsSpecs'
import { expressPlans, goodsCategories, presetTags, tagIds } from '../../data/goodsForms'
import { answer, paged, refuse, type Feature, type Fields } from '../../feature'
import type { World } from '../../world'
import { blankGoods, goodsOf, goodsPlugins, type Goods, type GoodsType, type Spec } from '../../world/goods'
import { cents, yuan } from '../../world/money'
import { isManager, managers, staff, type Store } from '../../world/stores'
import { teamSize } from '../../world/teams'
import { DAY, seconds } from '../../world/time'
import { detailOf, thumbsOf } from '../goods/goodsDetail'

/** Kinds of goods that the editor can create, in display order. */
const editorKinds: Record<string, GoodsType> = { rush: '1', groupon: '2', fightgroup: '3', bargain: '7' }
/**
 * Looks the table up backwards. Goods of a type that the editor can't create get an empty string.
 */
const editorKindOf = ({ type }: Goods) => Object.keys(editorKinds).find(kind => editorKinds[kind] === type) ?? ''

const shelves = { bin: 8, review: 5, refused: 6 }
/**
 * The checks run from strongest to weakest: goods in the bin are reported as such even if they are
 * also switched off or ended. An item whose end is exactly now has already ended.
 */
function stateOf({ clock }: World, item: Goods) {
  if (item.shelf) return shelves[item.shelf]
  if (item.off) return 4
  if (item.from > clock.now) return 1
  return item.until > clock.now ? 2 : 3
}
/** Sold-out and ended goods are in the same tab as unlisted ones. */
const tabOf = (state: number) => ([3, 5, 6].includes(state) ? 4 : state)

const pluginNames = { 1: '抢购', 2: '团购', 3: '拼团', 5: '卡券', 7: '砍价', 9: '同城活动' }
const pluginlist = [
  { name: '全部', plugin: '' },
  ...Object.entries(pluginNames).map(([type, name]) => ({ name, plugin: goodsPlugins[type as GoodsType] }))
]

/**
 * The price range is filled in only if the specs differ in price. Goods without specs, or with all
 * of them at the same price, get empty strings and show just the main price.
 */
function listed(world: World, item: Goods) {
  const prices = item.specs.map(({ price }) => price)
  const isRange = new Set(prices).size > 1
  return {
    id: item.id,
    type: item.type,
    creategoodstype: editorKindOf(item),
    goods_name: item.title,
    logo: item.logo,
    stk: item.stock,
    buy_num: item.sold,
    price: yuan(item.price),
    minprice: isRange ? yuan(Math.min(...prices)) : '',
    maxprice: isRange ? yuan(Math.max(...prices)) : '',
    status: stateOf(world, item)
  }
}

/** The price ladder, also while it is switched off. */
const tiersOf = ({ form, ladder }: Goods): LadderTier[] | undefined =>
  form?.lp_set
    ? (JSON.parse(form.lp_set) as LadderTier[])
    : ladder?.map(({ max, price }) => ({ max: String(max), price: yuan(price), vip_price: yuan(price) }))

/** The lowest price without a team, which the editor shows. */
function aloneOf({ alone, old }: Goods, specs: Spec[]) {
  // Specs without a price of their own drop out through the empty array. If none has one, the
  // price of the goods applies, and failing that the old price.
  const [lowest = alone ?? old] = specs.flatMap(spec => spec.alone ?? []).sort((one, other) => one - other)
  return lowest
}

/** Goods in the format of the editor. Fields that only the editor uses are returned as they were sent. */
const stored = (item: Goods) => ({
  expressid: '1',
  cutoffstatus: 1,
  cutoffday: '60',
  cateid: '1',
  helplimit: '10',
  dayhelpcount: '5',
  onlytimes: '1',
  joinlimit: '200',
  appointment: item.bookable ? '2' : '',
  ...item.form,
  cutontime: seconds(Number(item.form?.cutontime)),
  cutofftime: seconds(Number(item.form?.cutofftime)),
  name: item.title,
  thumb: item.logo,
  thumbs: thumbsOf(item),
  tag: tagIds(item),
  starttime: item.form?.starttime === '' ? 0 : seconds(item.from),
  endtime: item.form?.endtime === '' ? 0 : seconds(item.until),
  price: yuan(item.price),
  oldprice: yuan(item.old),
  aloneprice: item.type === editorKinds.fightgroup ? yuan(aloneOf(item, item.specs)) : (item.form?.aloneprice ?? ''),
  num: String(item.stock),
  op_one_limit: item.limit || '',
  usestatus: item.way,
  peoplenum: teamSize(item),
  grouptime: item.team?.hours ?? 24,
  optionstatus: String(Number(item.specs.length > 0)),
  spec: (item.groups ?? []).map(({ title, item: items }, at) => ({ id: String(at + 1), title, items })),
  options: item.specs.map(({ id, title, price, stock }) => ({ id, title, price: yuan(price), stock: String(stock) })),
  rules: (item.cuts ?? []).map(({ above, least, most }) => ({ rule_pice: yuan(above), rule_start: yuan(least), rule_end: yuan(most) })),
  lp_status: String(Number(!!item.ladder)),
  lp_set: tiersOf(item),
  detail: detailOf(item),
  describe: item.form?.describe ?? item.notice,
  is_describe_tip: item.form?.is_describe_tip ?? Number(!!item.notice),
  status: Number(!item.off)
})

/**
 * The same object goes into each answer for new goods, so no one may modify it.
 */
const blank = {
  thumbs: [],
  tag: [],
  spec: [],
  options: [],
  rules: [],
  status: 1,
  optionstatus: '0',
  cutoffstatus: 1,
  cutoffday: '60',
  peoplenum: 2,
  grouptime: 24
}

/**
 * Lists arrive as JSON in Base64. A missing, empty or non-string value counts as an empty list,
 * which is also how the app sends no options.
 */
const decode = <T>(text: unknown): T[] => (typeof text === 'string' && text ? (JSON.parse(Base64.decode(text)) as T[]) : [])

type Item = SpecGroup['items'][number]
/** All combinations of one option from each group. */
const combine = (groups: SpecGroup[]) =>
  groups.length ? groups.reduce<Item[][]>((all, { items }) => all.flatMap(one => items.map(item => [...one, item])), [[]]) : []
/**
 * This text is the key between options and combinations, both when the editor asks for the option
 * table and when the goods are saved. The two must build it in the same way, or the typed prices
 * find no spec.
 */
const titleOf = (items: Item[]) => items.map(({ title }) => title).join(' ')

/** The specs for sale, with the typed prices and stocks. */
function specsOf(world: World, item: Goods, groups: SpecGroup[], options: (GoodsOption & { id?: string })[]): Spec[] {
  // A combination without a matching option isn't for sale and is skipped. Without groups there
  // are no combinations, so options sent along have no effect.
  return combine(groups).flatMap(items => {
    const option = options.find(({ title }) => title === titleOf(items))
    if (!option) return []
    const { id = '', price, stock, title } = option
    // Matching by id lets a spec keep its identity when it is renamed. An unknown or empty id
    // makes a new spec.
    const before = item.specs.find(one => one.id === id)
    const specs = items.map(one => one.id).join('_')
    const now = { id: before?.id ?? world.nextId(), specs, title, price: cents(price), stock: Number(stock) || 0 }
    // Keeps the object, because orders refer to it and refunds return stock to it.
    return before ? Object.assign(before, now) : now
  })
}

/** Goods in the bin stay there until they are on sale again. All others pass their review at once. */
export const shelfAfterEdit = ({ shelf }: Goods, { status }: Fields) => (shelf === 'bin' && Number(status) !== 1 ? shelf : undefined)

/**
 * Works in two stages: everything that depends on the former state is worked out first, and the
 * item is overwritten at the end. Moving the assignment up would compare the new price with
 * itself.
 */
function write(world: World, item: Goods, fields: Fields) {
  // Items with the id 0 get a new one here, before the specs are built, because a spec's key
  // consists of these ids.
  const groups = decode<SpecGroup>(fields.spec).map(group => ({
    ...group,
    items: group.items.map(one => ({ ...one, id: Number(one.id) ? one.id : world.nextId() }))
  }))
  const specs = specsOf(world, item, groups, decode(fields.options))
  // Specs that are no longer offered are marked, not destroyed. The comparison is by object, so it
  // relies on kept specs being the very same objects; they get their mark cleared.
  for (const spec of item.specs) spec.isGone = !specs.includes(spec)
  const alone = fields.type === 'fightgroup' ? cents(fields.aloneprice) : undefined
  if (alone) {
    // The form has one price without a team. If it has changed, larger sizes stay more expensive.
    const rise = alone === aloneOf(item, item.specs) ? 0 : alone - aloneOf(item, specs)
    // If the lowest price was 168 and sizes cost 168 and 228, typing 180 gives a rise of 12, hence
    // 180 and 240. An unchanged price gives 0 and leaves the differences alone. A new spec without
    // such a price takes the typed one.
    for (const spec of specs) spec.alone = spec.alone ? spec.alone + rise : alone
  }
  // The ladder comes as plain JSON, unlike the lists in Base64.
  const tiers = (fields.lp_set ? JSON.parse(fields.lp_set) : []) as LadderTier[]
  // Rules lacking either end of their range are unfinished rows and are dropped.
  const rules = decode<BargainRule>(fields.rules).filter(({ rule_start, rule_end }) => rule_start && rule_end)
  // The values are all evaluated before any is assigned, so the shelf, the start time and the
  // former ladder are still read from the old item. With specs, the total stock is their sum and
  // the typed number is ignored: 1 and 4 give 5. An empty end time means 365 days from now. The
  // former ladder goes in ahead of the submitted fields, so it is kept when the form sends none
  // and replaced when it does.
  Object.assign(item, {
    title: fields.name,
    logo: fields.thumb,
    price: cents(fields.price),
    old: cents(fields.oldprice),
    alone,
    team: fields.type === 'fightgroup' ? { size: Number(fields.peoplenum), hours: Number(fields.grouptime) } : undefined,
    groups: groups.map(({ title, items }) => ({ title, item: items })),
    specs,
    stock: specs.length ? specs.reduce((sum, { stock }) => sum + stock, 0) : Number(fields.num) || 0,
    limit: Number(fields.op_one_limit) || 0,
    way: Number(fields.usestatus),
    from: Number(fields.starttime) || item.from,
    until: Number(fields.endtime) || world.clock.now + 365 * DAY,
    bookable: Number(fields.appointment) > 0,
    notice: Number(fields.is_describe_tip) ? fields.describe : '',
    ladder: tiers.length ? tiers.map(({ max, price }) => ({ max: Number(max), price: cents(price) })) : undefined,
    cuts: rules.length
      ? rules.map(({ rule_pice, rule_start, rule_end }) => ({ above: cents(rule_pice), least: cents(rule_start), most: cents(rule_end) }))
      : undefined,
    off: Number(fields.status) !== 1,
    shelf: shelfAfterEdit(item, fields),
    form: { lp_set: JSON.stringify(tiersOf(item)), ...fields }
  })
}

export function ownGoods(world: World, store: Store, id: unknown) {
  // An unknown id has no store and gets the same refusal as another merchant's goods. After this
  // line the item surely exists.
  const item = goodsOf(world, id)
  if (item?.store !== store) throw refuse('这不是您店铺的商品')
  return item
}

export const merchantGoods: Feature<MerchantGoodsActions> = world => {
  const own = (store: Store, id: unknown) => ownGoods(world, store, id)
  return {
    '&p=store&do=getStoreGoods': ({ fields, member, store }) => {
      const shop = store(staff)
      const mayChange = isManager(shop, member())
      // The requested status is a tab and not a state: goods that have ended are in state 3 but
      // are found under 4.
      const found = world.goods.filter(
        item =>
          item.store === shop &&
          !item.points &&
          tabOf(stateOf(world, item)) === Number(fields.status) &&
          item.title.includes(fields.keyword ?? '') &&
          (!fields.plugin || goodsPlugins[item.type] === fields.plugin)
      )
      // Saving appends new goods to the end, so reversing puts the newest first. The filter made a
      // new array, so the world's own list keeps its order.
      const cards = found.reverse().map(item => ({ ...listed(world, item), hidegoods: Number(!mayChange) }))
      return { ...paged(cards, fields), hidegoods: Number(!mayChange), pluginlist, activityflag: Number(mayChange) }
    },
    '&p=store&do=changeGoodsStatus': ({ fields, store }) => {
      const item = own(store(managers), fields.goodsid)
      // 1 puts goods on sale, 2 unlists them, 3 moves them to the bin and 4 deletes them from
      // there.
      const operation = Number(fields.operation)
      if (operation === 1) {
        if (item.shelf === 'review' || item.shelf === 'refused') throw refuse('商品还没有通过审核')
        // Such goods would count as ended again at once, so the end time has to be changed in the
        // editor first.
        if (item.until <= world.clock.now) throw refuse('活动已结束，请先修改结束时间')
      }
      if (operation === 4) {
        if (item.shelf !== 'bin') throw refuse('请先将商品移入回收站')
        world.goods.splice(world.goods.indexOf(item), 1)
      }
      // Anything but 1 switches the goods off, and anything but 3 takes them off the shelf.
      // Operation 2 on goods in the bin thus returns them to the unlisted ones.
      Object.assign(item, { off: operation !== 1, shelf: operation === 3 ? 'bin' : undefined })
    },
    '&p=Store&do=createGoods': ({ fields, store }) => {
      // New goods have no item to look up, but the permission is still checked; void turns the
      // result into undefined, which selects the blank form.
      const item = fields.id ? own(store(managers), fields.id) : void store(managers)
      return {
        goods: item ? stored(item) : blank,
        cate: goodsCategories,
        type: Object.keys(editorKinds),
        presettags: presetTags,
        express: expressPlans,
        plugin: { delivery: '1' },
        storeredflag: 0
      }
    },
    '&p=Store&do=specToOption': ({ fields, member }) => {
      member()
      const before = decode<GoodsOption>(fields.options)
      const titles = combine(decode<SpecGroup>(fields.spec)).map(titleOf)
      // Two equal titles would both find the same option when saving, so the second could never
      // have a price of its own.
      if (new Set(titles).size < titles.length) throw refuse('规格名称不能重复')
      // Options typed earlier are found by title and keep their values when a group grows. A title
      // not seen before starts with empty fields.
      return titles.map(title => before.find(option => option.title === title) ?? { title, price: '', stock: '' })
    },
    '&p=Store&do=saveGoods': ({ fields, store }) => {
      const shop = store(managers)
      const type = editorKinds[fields.type ?? '']
      if (!type || !fields.name || !fields.price) throw refuse('请填写完整的商品信息')
      const options = decode<GoodsOption>(fields.options)
      if (options.some(({ price }) => !price)) throw refuse('请填写每个规格的价格')
      // Checks the main price and all option prices in one go. The negated comparison also refuses
      // text that isn't a number.
      if ([fields, ...options].some(({ price }) => !(Number(price) > 0))) throw refuse('价格必须大于 0')
      if (type === editorKinds.fightgroup && !(Number(fields.aloneprice) > 0)) throw refuse('单购价必须大于 0')
      const item = fields.id ? own(shop, fields.id) : blankGoods(world, shop, type)
      write(world, item, fields)
      // New goods join the list only after they have been written completely, so an error while
      // decoding leaves no half-filled item behind.
      if (!fields.id) world.goods.push(item)
      return answer({}, '保存成功')
    }
  }
}
