/*
 * Sets up the street market: its stalls, their goods, a gift for a regular customer and the
 * layouts of the market's pages. `openStalls` has to run first. It puts the stores into the world,
 * makes each owner a clerk and returns the goods without adding them, which is left to the caller.
 * `playStalls` then relies on stall 52 being there. The page layouts are constants that do not
 * touch the world, but their links contain ids of goods and hunts.
 */
import { iconPicture, picture, shopPicture } from '../pictures'
import type { World } from '../world'
import type { Goods } from '../world/goods'
import { cents } from '../world/money'
import { givePacket } from '../world/packets'
import { memberOf } from '../world/people'
import { storeOf, type Store } from '../world/stores'
import { DAY } from '../world/time'
import { SALE } from './goods'
import { store } from './stores'

/**
 * One array serves as `proof` and `idcard` of every stall. `structuredClone` keeps such sharing
 * within a single call, so the copies in a world share one array as well. To change the papers of
 * one stall, assign a new array instead of editing this one in place.
 */
const papers = [picture('page-facing-up+check-mark-button', 640, 400)]

/**
 * Turns an ordinary store into a stall. The order of the spreads matters: the stall's fields
 * replace those of `made`, and `more` replaces both, which is how stall 55 ends up without
 * pictures. `kind` is a `cate_two` code from storeCards.ts, made of the trade's position, a 0 and
 * the kind's place: '104' is 小吃面馆 under 美食, '601' is 鲜花水果 under 生活. Without a kind the list is
 * empty rather than undefined, so `kindsOf` returns it as it is and does not search the trades.
 */
const stall = (owner: string, kind: string, made: Store, more: Partial<Store> = {}) => ({
  owner,
  store: {
    ...made,
    stall: true,
    pictures: [shopPicture(made.storename, made.icons, 1080, 1440), picture(made.icons, 1080, 1440)],
    kinds: kind ? [kind] : [],
    profile: { businessthumb: papers[0], proof: papers, idcard: papers },
    ...more
  }
})

/** Stalls of the market, each with its owner. */
const stalls = [
  stall(
    '37',
    '104',
    store('51', '米粒家的桂花糕', 'osmanthus-cake+teapot', '美食', '拱墅区小河直街 12 号摊位', 30.3121, 120.1369, '4.9', '15:00-22:00')
  ),
  stall(
    '36',
    '104',
    store('52', '老郑糖炒栗子', 'chestnut+fire', '美食', '拱墅区小河直街 15 号摊位', 30.3122, 120.1371, '4.8', '10:00-21:30')
  ),
  stall(
    '15',
    '',
    store('53', '陈木匠手作木玩', 'wood+teddy-bear', '生活', '上城区河坊街夜市 8 号摊位', 30.2401, 120.1688, '5.0', '17:00-22:30')
  ),
  stall(
    '29',
    '',
    store(
      '54',
      '猫小姐的手绘明信片和旧书交换摊（下雨不出摊，出摊看朋友圈）',
      'cat-face+books',
      '生活',
      '上城区河坊街夜市 21 号摊位，过了鼓楼往里走，看到挂着一排猫咪灯笼的就是',
      30.2405,
      120.1692,
      '4.7',
      '18:00-22:00'
    )
  ),
  stall(
    '24',
    '104',
    store('55', '赵铁柱臭豆腐', 'oden+hot-pepper', '美食', '萧山区市心广场夜市 3 号摊位', 30.1839, 120.2643, '4.6', '17:30-01:00'),
    {
      logo: '',
      pictures: [],
      album: [],
      introduction: ''
    }
  ),
  stall(
    '33',
    '601',
    store('56', '暖暖的后备箱花摊', 'bouquet+automobile', '生活', '西湖区古墩路转角停车场', 30.2893, 120.1094, '4.9', '16:00-21:00')
  )
]

/**
 * One piece of goods in short form. `price` and `old` are decimal strings that `openStalls` passes
 * through `cents`, and `more` overrides any field that it fills in by default.
 */
type Row = [
  id: string,
  sid: string,
  title: string,
  icons: string,
  price: string,
  old: string,
  stock: number,
  sold: number,
  more?: Partial<Goods>
]
/**
 * Each `sid` must belong to a stall above. The ids are used elsewhere too: playStallVisits visits
 * 251 to 257, and the banner in `villageHome` links to 252, so renumbering a row means changing
 * those places. The rows include special cases: 255 is free but limited to one, 256 has no stock
 * left, and 254 has an old price of zero and an empty logo.
 */
const rows: Row[] = [
  ['251', '51', '现蒸桂花糕一盒六块', 'osmanthus-cake+teapot', '18.00', '28.00', 60, 342],
  ['252', '52', '糖炒栗子一斤 现炒现装', 'chestnut+fire', '22.00', '30.00', 80, 516],
  [
    '253',
    '53',
    '榫卯小木马 亲手刻上孩子的名字',
    'horse+wood',
    '68.00',
    '98.00',
    12,
    37,
    {
      notice: '<p><strong>购买前请确认</strong></p><p>刻字的木马不退不换，请在备注里写清楚名字。</p>'
    }
  ],
  [
    '254',
    '54',
    '手绘明信片五张，画的是你指定的那只猫（现场画大约二十分钟，也可以发照片改天来取）',
    'cat-face+artist-palette',
    '25.00',
    '0.00',
    30,
    64,
    {
      logo: ''
    }
  ],
  ['255', '51', '桂花糕试吃一块', 'osmanthus-cake', '0.00', '3.00', 40, 128, { limit: 1 }],
  ['256', '55', '长沙味臭豆腐十块装', 'oden+hot-pepper', '12.00', '15.00', 0, 890],
  ['257', '56', '后备箱盲盒花束', 'bouquet+wrapped-gift', '29.90', '59.00', 25, 203],
  ['258', '52', '烤红薯两个', 'roasted-sweet-potato+fire', '10.00', '14.00', 50, 267],
  ['259', '53', '木头陀螺配绳', 'spinning-top', '15.00', '20.00', 45, 81]
]

/** Opens the stalls with their goods, before the month of history begins. */
export function openStalls(world: World, start: number) {
  // The world gets copies, so whatever happens to its stores leaves the constants as they are, and
  // another world can be opened from the same data. Stall data must stay plain, since
  // `structuredClone` throws on functions.
  world.stores.push(...structuredClone(stalls.map(one => one.store)))
  // Looks the store up in the world, because the clerks belong on the copy and not on the
  // constant; this is why the push comes first. Adding members only after cloning also keeps them
  // the world's own objects. The assignment replaces the whole list, leaving the owner as the only
  // clerk.
  for (const { owner, store } of stalls) storeOf(world, store.sid)!.clerks = [{ member: memberOf(world, owner)!, role: 1, enabled: true }]
  // The row's own fields come last and win over the defaults: 255 gets a limit of 1 instead of 0,
  // and 253 its notice. The sale begins 60 days before `start`, so the goods are already on offer
  // throughout the simulated month.
  return rows.map(([id, sid, title, icons, price, old, stock, sold, more]): Goods => ({
    id,
    type: '2',
    store: storeOf(world, sid)!,
    title,
    icons,
    logo: picture(icons, 600, 600, { of: title }),
    price: cents(price),
    old: cents(old),
    points: 0,
    stock,
    sold,
    specs: [],
    way: 0,
    limit: 0,
    from: start - 60 * DAY,
    until: start + SALE,
    cardMark: 0,
    notice: '',
    ...more
  }))
}

/** Simulates the gifts that the market gives to its regular customers. */
export function playStalls(world: World, ago: (time: number, scene: () => void) => void) {
  // Member and store are looked up when the scene runs, so stall 52 must be open by then; reading
  // `storename` from a missing store would throw. `where` holds the name as it is at that moment
  // and does not follow a later renaming, whereas `store` refers to the store itself.
  ago(2 * DAY, () => {
    givePacket(world, memberOf(world, '1')!, {
      title: '栗子摊老主顾券',
      cut: 500,
      full: 2000,
      days: 30,
      where: storeOf(world, '52')!.storename,
      store: storeOf(world, '52')
    })
  })
}

/**
 * Base path of the market's pages. `marketHome.nav` lists its pages relative to it and adds it in
 * the final `map`, while the other links here spell it out. The `id=21` in the links to the
 * treasure hunt is the id of a hunt in stallVisits.ts.
 */
const MARKET = 'pagesA/HomePageCustomization'
/**
 * Upright posters for the top of `marketHome`, 1080 by 1650.
 */
const tall = (icons: string, title: string, text: string, tone: number) => picture(icons, 1080, 1650, { title, text, tone })
/**
 * Flat strips for `adv1` and `adv2` of `villageHome`, 750 by 220.
 */
const wide = (icons: string, title: string, text: string, tone: number) => picture(icons, 750, 220, { title, text, tone })

/** The operator's layout of the market's home page. */
export const marketHome = {
  advs: [
    {
      thumb: tall('night-market', '小摊儿市集', '天黑了，出来逛逛', 0),
      link: `${MARKET}/CommodityList/CommodityList`
    },
    {
      thumb: tall('teddy-bear+wood+artist-palette', '手艺人出摊', '一刀一笔，都是现做的', 3),
      link: `${MARKET}/StallClassification/StallClassification`
    }
  ],
  textinfo: { sgantext: '逛市集', bmcytext: '报名出摊', cdlktext: '瞅瞅街坊在聊啥' },
  nav: (
    [
      ['小摊分类', 'convenience-store', 'StallClassification/StallClassification'],
      ['今日好货', 'shopping-bags', 'CommodityList/CommodityList'],
      ['打卡寻宝', 'world-map', 'TreasureHunt/TreasureHunt?id=21'],
      ['助农特产', 'sheaf-of-rice', 'CustomIndex/CustomIndex'],
      ['我的', 'bust-in-silhouette', 'PersonalCenter/PersonalCenter'],
      ['瞅瞅', 'rolled-up-newspaper', 'ArticleHeadlines/ArticleHeadlines'],
      ['优惠券', 'admission-tickets', 'CustomizedCoupon/CustomizedCoupon'],
      ['关于市集', 'red-paper-lantern', 'CustomizedDetails/CustomizedDetails']
    ] as const
  ).map(([text, icon, page]) => ({ text, logo: iconPicture(icon), link: `${MARKET}/${page}` }))
}

/**
 * Takes the complete link, unlike the rows of `marketHome.nav`, because this menu also leads to
 * pages outside the market. An entry for a market page therefore needs `MARKET` in front.
 */
const entry = (name: string, icon: string, link: string) => ({ name, thumb: iconPicture(icon), color: '#1F2329', link })

/** The market's second home page, with goods from the surrounding villages. */
export const villageHome = {
  title: '湖畔助农集市',
  topadv: [
    {
      thumb: picture('tangerine+basket+sheaf-of-rice', 750, 360, { title: '山里的秋天到货了', text: '农户直发，少一道手', tone: 1 }),
      link: `${MARKET}/CommodityList/CommodityList`
    },
    { thumb: picture('teapot+herb', 750, 360, { title: '龙井村今年的茶', text: '茶农自己炒的', tone: 2 }), link: '' }
  ],
  navs: [
    entry('全部好货', 'shopping-bags', `${MARKET}/CommodityList/CommodityList`),
    entry('找小摊', 'convenience-store', `${MARKET}/StallClassification/StallClassification`),
    entry('限时抢购', 'high-voltage', 'pages/mainPages/index/diypage?type=3'),
    entry('领券中心', 'money-with-wings', 'pages/mainPages/index/diypage?type=5'),
    entry('同城活动', 'tent', 'pages/mainPages/index/diypage?type=14'),
    entry('顺风车', 'automobile', 'pages/subPages2/hitchRide/index/index'),
    entry('求职招聘', 'briefcase', 'pages/subPages2/hirePlatform/recruitmentList/recruitmentList'),
    entry('电话本', 'telephone', 'pages/subPages2/phoneBook/phoneBook'),
    entry('寄快递', 'package', 'pagesA/Sendexpress/Sendexpress'),
    entry('市集故事', 'rolled-up-newspaper', `${MARKET}/ArticleHeadlines/ArticleHeadlines`),
    entry('打卡寻宝', 'world-map', `${MARKET}/TreasureHunt/TreasureHunt?id=21`),
    entry('关于市集', 'red-paper-lantern', `${MARKET}/CustomizedDetails/CustomizedDetails`)
  ],
  adv1: [
    { thumb: wide('chestnut+fire', '糖炒栗子', '新栗上市，现炒现装', 1), link: `${MARKET}/ProductDetails/ProductDetails?type=2&id=252` }
  ],
  adv2: [{ thumb: wide('convenience-store+sparkles', '来摆一个摊', '报名出摊，首月免租', 4), link: `${MARKET}/MerchantsSettlein` }],
  sjcxlink: 'pages/subPages2/phoneBook/phoneBook',
  sjcxnav: [
    { logo: iconPicture('telephone'), title: '便民电话', desc: '水电煤、开锁、搬家', link: 'pages/subPages2/phoneBook/phoneBook' },
    { logo: iconPicture('package'), title: '快递价格', desc: '寄一箱橘子要多少钱', link: 'pagesA/Sendexpress/Sendexpress' },
    {
      logo: iconPicture('house'),
      title: '附近房价',
      desc: '看看隔壁小区',
      link: 'pages/subPages2/houseproperty/secondhandhouse/secondhandhouse'
    }
  ],
  yxsylink: 'pagesA/WaterfallflowVideo/WaterfallflowVideo',
  videothumb1: picture('night-market', 400, 300, { tone: 0 }),
  videourl1: '/addons/videos/evening.webm',
  videothumb2: picture('sunrise-over-mountains+evergreen-tree', 400, 300, { tone: 2 }),
  videourl2: '/addons/videos/greenway.webm'
}

/** Contact details of the market's operator. */
export const aboutMarket = {
  videourl: '/addons/videos/evening.webm',
  textinfo: { titletext: '关于小摊儿市集', gsjstext: '我们是谁', ywjstext: '怎么出摊', ywjs2text: '出摊之后' },
  gsjstextarea:
    '<p>小摊儿市集由湖畔同城和三条老街的街坊一起办。2021 年从小河直街的六个摊位开始，现在每晚有近百个小摊亮灯。</p><p>我们只收一份看得懂的摊位费，不抽成，不排名。</p>',
  adv: [shopPicture('我的小摊', 'chestnut+osmanthus-cake'), picture('broom+sparkles', 750, 420, { tone: 2 })],
  ywjstextarea: '<ol><li>在线报名，说清楚卖什么</li><li>选一条街，付摊位费</li><li>当天下午三点后领灯、出摊</li></ol>',
  adv2: [picture('night-market', 750, 420, { tone: 0 })],
  ywjs2textarea: '<p>收摊前把垃圾带走，第二天老街还要早起。遇到纠纷找巡场的红马甲，十分钟内到。</p>'
}
