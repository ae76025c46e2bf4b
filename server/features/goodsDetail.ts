/*
 * Builds a goods page that mixes the item's own data with fixed sample content, and lets members
 * start a bargain. Loading the module first attaches the sets of specs to their goods; after that,
 * the detail route finds the item and hands it to goodsDetail. Bargains are kept in
 * world.bargains: the launch route adds one, and goodsDetail finds it again by member and goods to
 * report its id. Start, end and team times are worked out from the system clock on each request,
 * so they move along with it.
 */
import { goodsOf, type Goods } from '../data/goods'
import { teamSize } from '../data/goodsCards'
import { specSets } from '../data/goodsSpecs'
import { storeOf } from '../data/stores'
import { refuse, type Feature, type Member } from '../feature'
import { allowance, cents, limitOf } from '../orders'
import { picture } from '../pictures'
import type { World } from '../world'

// Each id in specSets must belong to existing goods. If goodsOf found nothing, Object.assign would
// throw while the module loads.
for (const [id, { specs }] of Object.entries(specSets)) Object.assign(goodsOf(id)!, { specs })

/**
 * In seconds, like the Unix times it is added to; Date.now() gives milliseconds and is divided by
 * 1000 first.
 */
const HOUR = 3600
/**
 * Faces and names are paired by index in teams and in the barrage list, so both lists must keep
 * the same order and length.
 */
const faces = ['woman', 'man', 'old-woman', 'boy', 'girl', 'man-beard', 'person-curly-hair'].map(name => picture(name, 120, 120))
const names = ['米粒', '老周', '小鱼儿', '阿杜', '西湖边的猫', '橙子', '一只松鼠']

/**
 * The same two reviews appear for all goods; only the first one's picture comes from the item.
 * Their creation times are Unix seconds.
 */
const reviews = (item: Goods) => [
  {
    headimg: faces[0],
    nickname: '米粒',
    createtime: 1766300000,
    star: 5,
    text: '和图片一样，份量很足，老板还送了小菜，下次带爸妈来。',
    pic: [item.logo],
    replytextone: '谢谢喜欢，等您再来！'
  },
  { headimg: faces[1], nickname: '老周', createtime: 1765900000, star: 4, text: '性价比不错，周末要排一会儿队。', pic: [] }
]

/**
 * Serves as both detail and description of the page. Only the name and the picture vary with the
 * item.
 */
const html = (item: Goods) =>
  `<p><b>${item.goods_name}</b></p><p>由本店当天现做，到店出示核销码即可使用。周末和节假日通用。</p><p><img src="${picture(item.icons, 750, 560)}" /></p><table><tr><th>内容</th><th>数量</th></tr><tr><td>${item.goods_name}</td><td>1 份</td></tr></table>`

/** A team earns points: one for every ten yuan. */
const earns = {
  orderprice: '0.00',
  ratestatus: 0,
  integralrate: 10,
  integral: 1,
  balancerate: 0,
  balance: 0,
  timetype: 0,
  giftstatus: 0,
  gifttitle: []
}

/** Flash sales whose price rises with what is sold. */
const ladder = (item: Goods) =>
  item.id === '106'
    ? {
        lp_status: '1',
        lp_now_stk: 32,
        lp_set: [
          { min: 1, max: 300, price: '68.00', buy_num: 300, surplus: 0, proportion: 100 },
          { min: 301, max: 350, price: item.price, buy_num: 18, surplus: 32, proportion: 36 },
          { min: 351, max: 400, price: '88.00', buy_num: 0, surplus: 50, proportion: 0 }
        ]
      }
    : { lp_status: '0' }

function salesStatus(item: Goods) {
  // Tested before stock, so goods that have not begun report 1 even when none are left.
  if (item.status === '1') return 1
  return item.stk > 0 ? 2 : 4
}

function teams(item: Goods) {
  // The first team ends 5 hours after the request and the second 12, as 7 hours are added per
  // index.
  const failtime = Math.floor(Date.now() / 1000) + 5 * HOUR
  // For goods "103" this makes teams "1030" and "1031", which lack one and two members. The offset
  // of 2 takes the third and fourth entries of faces and names.
  return [0, 1].map(index => ({
    id: `${item.id}${index}`,
    avatar: faces[index + 2],
    nickname: names[index + 2],
    lacknum: index + 1,
    failtime: failtime + index * 7 * HOUR
  }))
}

export function goodsDetail(world: World, item: Goods, member: Member | undefined) {
  const store = storeOf(item.sid)
  // Goods without a set of specs have no entry here. Their aloneprice falls back to the old price,
  // optionstatus is '0' and spec is left out of the answer. With a set, stk is renamed to stock in
  // each entry.
  const set = specSets[item.id]
  // Goods not yet begun start 20 hours from now, others began 30 hours ago, and both end in 52
  // hours.
  const now = Math.floor(Date.now() / 1000)
  const limit = limitOf(item)
  const bargain = world.bargains.find(one => one.mid === member?.mid && one.goodsid === item.id)
  // For this type the price field holds points, so it moves to use_credit1 and the money price
  // becomes '0.00'. The computed start and end times are also replaced, by fixed text, which works
  // only because that spread comes after them.
  const isPoints = item.type === '8'
  // The item is spread first so that the keys after it win, such as price, status and is_follow.
  // Placed last, the item's raw values would overwrite them.
  return {
    ...item,
    title: item.goods_name,
    thumbs: [item.logo, picture(item.icons.split('+').reverse().join('+'), 750, 750)],
    advs: [item.logo],
    imgstyle: { width: 750, height: 750 },
    pv: item.buy_num * 7 + 128,
    postertype: 3,
    price: isPoints ? '0.00' : item.price,
    use_credit1: isPoints ? Number(item.price) : 0,
    old_price: item.oldprice,
    aloneprice: set?.specs[0]?.aloneprice ?? item.oldprice,
    aloneprice_switch: 0,
    peoplenum: teamSize(item),
    vipprice: item.price,
    is_vip: member?.cardLevel ? 1 : 0,
    is_charge: Number(item.price) > 0 ? '1' : '0',
    status: item.status === '1' ? '1' : '2',
    sales_status: salesStatus(item),
    starttime: item.status === '1' ? now + 20 * HOUR : now - 30 * HOUR,
    endtime: now + 52 * HOUR,
    ...(isPoints && { starttime: '12 月 1 日', endtime: '1 月 31 日' }),
    optionstatus: set ? '1' : '0',
    ...(set && { spec: { list: set.rows, info: set.specs.map(({ stk, ...one }) => ({ ...one, stock: stk })) } }),
    buy_limit: limit,
    user_limit_num: allowance(world, member, item),
    is_follow: Number(item.is_follow ?? 0),
    is_participate: bargain?.id ?? 0,
    is_describe_tip: item.exdetail ? '1' : '0',
    ...ladder(item),
    group_list: item.type === '3' ? teams(item) : [],
    is_pool: '0',
    pddfoot: 0,
    detail: html(item),
    description: html(item),
    describe: '<p>有效期：购买后 60 天内</p><p>使用时间：营业时间内通用</p><p>未使用可随时申请退款。</p>',
    tag_list: ['随时退', '过期退', '免预约'],
    tagslist: [
      { title: '随时退', content: '未使用的订单可随时申请退款' },
      { title: '过期退', content: '过期未使用自动退款' },
      { title: '免预约', content: '营业时间内直接到店' }
    ],
    info_set: { hide_use: '0', hide_price: '1' },
    storeredinfo: [],
    paidinfo: item.type === '3' ? earns : [],
    comment: reviews(item),
    hidestoreinfo: '0',
    shop: store
      ? [
          {
            sid: store.sid,
            storename: store.storename,
            storehours: store.hours,
            mobile: store.mobile,
            address: store.address,
            distance: '1.2km',
            location: { lat: store.lat, lng: store.lng }
          }
        ]
      : [],
    user_list: faces,
    avatar_list: faces,
    dis_assistant: { is_show: 0, tipflag: 0 },
    is_open_vip: 1,
    halfcard_text: '湖畔卡',
    community: []
  }
}

export const goodsPage: Feature = world => ({
  '&p=goods&do=getGoodsDetail': ({ fields, visitor }) => {
    const item = goodsOf(fields.id)
    if (!item) throw refuse('商品不存在或已下架')
    return goodsDetail(world, item, visitor())
  },
  '&p=member&do=userData': call => {
    const { mid, nickname } = call.member()
    return { mid, nickname }
  },
  '&do=payBarrageList': () => names.slice(0, 4).map((nickname, index) => ({ nickname, avatar: faces[index], bargainprice: '3.20' })),
  '&p=bargain&do=launchBargain': call => {
    const { mid } = call.member()
    const item = goodsOf(call.fields.id)
    // An unknown id fails the type test as well, because undefined is not '7', so the code below
    // can rely on having an item.
    if (item?.type !== '7' || !item.stk) throw refuse('商品已被抢光')
    const running = world.bargains.find(one => one.mid === mid && one.goodsid === item.id)
    // Launching again returns the bargain already there, which keeps it to one per member and
    // goods and preserves the price reached so far.
    if (running) return { id: running.id }
    // The first cut is the member's own: half of the way down.
    const bargain = { id: world.nextId(), mid, goodsid: item.id, price: Math.round((cents(item.oldprice) + cents(item.price)) / 2) }
    // The starting price lies midway between old price and price: with 10000 and 6000 from cents,
    // it is 8000. Once pushed, the bargain is found by the next launch and by the detail page.
    world.bargains.push(bargain)
    return { id: bargain.id }
  }
})
