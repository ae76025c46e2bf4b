/*
 * Assembles everything a goods page shows, from the item, its store and the current state of the
 * world. goodsDetail is the entry point, and it calls small helpers for the texts, the price steps
 * and the state of the sale. Where the merchant has filled in a form, its texts and pictures take
 * precedence over generated ones. The reader may be undefined, so values that depend on a member
 * must cope with that. Nothing here assigns to the world itself; it only reads and formats.
 */
import dayjs from 'dayjs'
import { tagsOf } from '../../data/goodsForms'
import { picture } from '../../pictures'
import type { World } from '../../world'
import { hasFailed } from '../../world/bargains'
import { commentsOn } from '../../world/comments'
import { hasBegun, isOffered, priceOf, type Goods } from '../../world/goods'
import { isMarked } from '../../world/marks'
import { yuan } from '../../world/money'
import { hasCard, type Member } from '../../world/people'
import { distanceText, type Place } from '../../world/places'
import { allowance, cardFor, cardSaving } from '../../world/prices'
import { openTeams, teamSize } from '../../world/teams'
import { seconds } from '../../world/time'
import { termText } from '../../world/visits'

/**
 * Looked up by the item's way. Goods that are cards skip this table, because introduction gives
 * them a sentence of their own.
 */
const handedOver = {
  0: '到店出示核销码即可使用。',
  1: '下单后由本店快递寄出。',
  2: '可以到店自取，也可以快递到家。',
  4: '由本店送货到家。'
}

const introduction = (item: Goods) =>
  `<p><b>${item.title}</b></p><p>${item.isCard ? '付款后马上收到卡号。' : handedOver[item.way]}</p><p><img src="${picture(item.icons, 750, 560)}" /></p><table><tr><th>内容</th><th>数量</th></tr><tr><td>${item.title}</td><td>1 份</td></tr></table>`

/** The merchant's description, even if it is empty. */
export const detailOf = (item: Goods): string => item.form?.detail ?? introduction(item)

/**
 * Object.values accepts the form's thumbs as an array or as an object with keys, and returns a
 * plain array either way. A form without thumbs falls back to the logo; goods without a form get
 * the logo and a drawn picture.
 */
export const thumbsOf = ({ form, logo, icons, title }: Goods): string[] =>
  form ? Object.values(form.thumbs || [logo]) : [logo, picture(icons, 750, 750, { of: `${title} 2` })]

/**
 * Last resort for the describe field, used when neither the form nor the item's notice has a text.
 */
const usage = (item: Goods) => `<p>有效期：${termText(item)}</p><p>使用时间：营业时间内通用</p><p>未使用可随时申请退款。</p>`

/** Every purchase earns one point per yuan. */
const earns = {
  orderprice: '0.00',
  ratestatus: 1,
  integralrate: 1,
  integral: 1,
  balancerate: 0,
  balance: 0,
  timetype: 0,
  giftstatus: 0,
  gifttitle: []
}

/** Price steps of a flash sale whose price rises with the number sold. */
function ladder({ ladder: steps, sold, stock }: Goods) {
  // Goods without steps, or with an empty list of them, report the ladder as switched off and send
  // no steps.
  if (!steps?.length) return { lp_status: '0' }
  const lp_set = steps.map(({ max, price }, at) => {
    // Each step begins one above the previous maximum, so the steps must be listed by rising max.
    const min = (steps[at - 1]?.max ?? 0) + 1
    // Counts how many of the sold items fall into this step. With maxima 300, 350 and 400 and 318
    // sold, the first step is full at 300, the second holds 318 - 301 + 1 = 18 of 50, which leaves
    // 32 and gives 36 percent, and the third is held at 0 by Math.max.
    const buy_num = Math.min(Math.max(0, sold - min + 1), max - min + 1)
    return {
      min,
      max,
      price: yuan(price),
      buy_num,
      surplus: max - min + 1 - buy_num,
      proportion: Math.round((buy_num / (max - min + 1)) * 100)
    }
  })
  return { lp_status: '1', lp_now_stk: stock, lp_set }
}

function salesStatus(world: World, item: Goods) {
  // The order of the tests decides: goods not yet begun report 1 whatever their stock, and goods
  // no longer offered report 3 even if some are left. Only then does stock choose between 2, on
  // sale, and 4, sold out.
  if (!hasBegun(world, item)) return 1
  if (!isOffered(world, item)) return 3
  return item.stock > 0 ? 2 : 4
}

/** The goods' own page. */
export function goodsDetail(world: World, item: Goods, member: Member | undefined, at?: Place) {
  const { store, form } = item
  const text = detailOf(item)
  const tags = tagsOf(item)
  // Matched by object identity on both member and goods. The answer carries its id only while
  // hasFailed does not reject it; otherwise is_participate is 0.
  const bargain = world.bargains.find(one => one.by === member && one.of === item)
  // Takes members from the fifth onward, no more than were sold and at most seven: with 3 sold,
  // those at index 4 to 6. Unlike the card's row of faces, actual buyers are not looked up.
  const faces = world.members.slice(4, 4 + Math.min(7, item.sold)).map(({ avatar }) => avatar)
  // Goods for points send their dates as finished text, while all others send a number of seconds,
  // so a reader of starttime and endtime has to handle both.
  const period = (moment: number) => (item.points ? dayjs(moment).format('M 月 D 日') : seconds(moment))
  return {
    id: item.id,
    type: item.type,
    sid: store.sid,
    tonewpage: Number(!!store.stall),
    is_collection: Number(isMarked(world, 'collect', member, item)),
    goods_name: item.title,
    title: item.title,
    logo: item.logo,
    thumbs: thumbsOf(item),
    advs: [item.logo],
    imgstyle: { width: 750, height: 750 },
    pv: item.sold * 7 + 128,
    postertype: 3,
    price: yuan(priceOf(item)),
    use_credit1: item.points,
    oldprice: yuan(item.old),
    old_price: yuan(item.old),
    aloneprice: yuan(item.specs[0]?.alone ?? item.alone ?? item.old),
    aloneprice_switch: 0,
    peoplenum: teamSize(item),
    vipstatus: String(item.cardMark),
    vipprice: yuan(priceOf(item) - cardSaving(world, item, member)),
    discount_price: yuan(cardSaving(world, item, member)),
    levelname: cardFor(world, member).name,
    is_vip: Number(!!member && hasCard(world, member)),
    is_charge: item.price > 0 ? '1' : '0',
    stk: item.stock,
    buy_num: item.sold,
    status: hasBegun(world, item) ? '2' : '1',
    sales_status: salesStatus(world, item),
    starttime: period(item.from),
    endtime: period(item.until),
    optionstatus: item.specs.length ? '1' : '0',
    ...(item.specs.length && {
      spec: {
        list: item.groups!,
        info: item.specs.map(({ id, specs, title, price, alone, stock }) => ({
          id,
          specs,
          title,
          price: yuan(price),
          aloneprice: alone && yuan(alone),
          stock
        }))
      }
    }),
    buy_limit: item.limit,
    user_limit_num: allowance(world, member, item),
    is_follow: Number(isMarked(world, 'remind', member, item)),
    is_participate: bargain && !hasFailed(world, bargain) ? bargain.id : 0,
    is_describe_tip: item.notice ? '1' : '0',
    exdetail: item.notice,
    ...ladder(item),
    group_list: openTeams(world, item).map(({ id, need, joined, until }) => ({
      id,
      avatar: joined[0]!.who.avatar,
      nickname: joined[0]!.who.nickname,
      lacknum: need - joined.length,
      failtime: seconds(until)
    })),
    is_pool: '0',
    pddfoot: 0,
    detail: text,
    description: text,
    describe: form?.describe || item.notice || usage(item),
    tag_list: tags.map(({ title }) => title),
    tagslist: tags.map(({ title, content }) => ({ title, content })),
    info_set: { hide_use: '0', hide_price: '1' },
    storeredinfo: [] as [],
    paidinfo: item.type === '3' ? earns : ([] as []),
    comment: commentsOn(world, item).map(({ by, at: written, stars = 5, text, pictures = [], reply }) => ({
      headimg: by.avatar,
      nickname: by.nickname,
      createtime: seconds(written),
      star: stars,
      text,
      pic: pictures,
      replytextone: reply
    })),
    hidestoreinfo: '0',
    shop: [
      {
        sid: store.sid,
        storename: store.storename,
        storehours: store.hours,
        mobile: store.mobile,
        address: store.address,
        distance: distanceText(at, store.at),
        location: store.at
      }
    ],
    user_list: faces,
    avatar_list: faces,
    dis_assistant: { is_show: 0, tipflag: 0 },
    is_open_vip: 1,
    halfcard_text: '湖畔卡',
    community: [] as []
  }
}
