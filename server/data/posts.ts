/*
 * Seeds the city's posts, with the categories and prices that belong to them. Each post is written
 * as a compact row, and cityPosts expands the rows into listings for a given world and start time:
 * it looks up the authors, turns ages into times, invents reader numbers and fills in the takers
 * of red packets. The position of a row is the post's identity, since ids are counted from 1 and
 * seededComments refers to posts by those ids. Nothing is random, so the same world and start give
 * the same posts.
 */
import { picture } from '../pictures'
import type { World } from '../world'
import type { Listing, ListingState } from '../world/listings'
import { memberOf } from '../world/people'
import type { Purse } from '../world/purses'
import { DAY, HOUR, MINUTE } from '../world/time'

/**
 * Two levels at most. A category without children, such as '3' or '7', is used directly in a post,
 * and a parent's id may also stand in a post although it has children, as '5' does in one row.
 */
interface PostCategory {
  id: string
  title: string
  children: { id: string; title: string }[]
}

/** Categories. The first digit of a second-level id is the parent's id. */
export const postCategories: PostCategory[] = [
  {
    id: '1',
    title: '二手闲置',
    children: [
      { id: '11', title: '家具家电' },
      { id: '12', title: '手机数码' },
      { id: '13', title: '母婴玩具' }
    ]
  },
  {
    id: '2',
    title: '房屋租售',
    children: [
      { id: '21', title: '整租合租' },
      { id: '22', title: '商铺转让' }
    ]
  },
  { id: '3', title: '拼车顺路', children: [] },
  {
    id: '4',
    title: '宠物领养',
    children: [
      { id: '41', title: '领养' },
      { id: '42', title: '寻宠' }
    ]
  },
  {
    id: '5',
    title: '邻里互助',
    children: [
      { id: '51', title: '求助' },
      { id: '52', title: '失物招领' }
    ]
  },
  {
    id: '6',
    title: '吃喝玩乐',
    children: [
      { id: '61', title: '探店' },
      { id: '62', title: '约伴' }
    ]
  },
  { id: '7', title: '求职招聘', children: [] }
]

/** Prices of a post's options, in yuan. */
export const postPrices = {
  top: [
    { day: 1, price: '3.00' },
    { day: 7, price: '15.00' },
    { day: 30, price: '48.00' }
  ],
  packets: [
    { red_price: '5.00', num: 5 },
    { red_price: '10.00', num: 10 },
    { red_price: '50.00', num: 30 }
  ],
  refresh: '1.00',
  channel: '9.90'
}

/**
 * Every picture of a post is drawn as an 800 by 800 square; an empty list gives a post without
 * pictures.
 */
const pictures = (icons: string[]) => icons.map(icon => picture(icon, 800, 800))
/**
 * The keys are the names of the video files, and the values are the icons of their cover pictures.
 * The two must be kept in step: video accepts only names listed here, so a film without a cover
 * doesn't compile.
 */
const covers = {
  market: 'night-market',
  lake: 'national-park+duck',
  noodles: 'steaming-bowl+shrimp',
  kitten: 'cat-face+yarn',
  cycling: 'bicycle+deciduous-tree',
  dancing: 'woman-dancing+musical-notes',
  rain: 'umbrella-with-rain-drops+houses'
}
/**
 * For 'market' this gives /addons/videos/market.webm and an upright cover of 540 by 960. The two
 * fields are spread into a row's extras, or are the extras on their own, and so end up in the
 * post's form.
 */
const video = (name: keyof typeof covers) => ({
  video_link: `/addons/videos/${name}.webm`,
  video_img_link: picture(covers[name], 540, 960)
})

/**
 * The optional last part of a row. top, state, reason, fee and purse steer the listing and are
 * taken out by cityPosts; everything else is copied into the form under its own name. Because of
 * the open index signature the compiler accepts unknown names, so a misspelt field isn't reported
 * but lands in the form.
 */
interface Special {
  /**
   * Keeps the post on top until three days after the start, however old it is. The lost dog's post
   * is already 2.4 days old and still gets the full three days.
   */
  top?: boolean
  /**
   * A row without a state is shown. In any other state the post starts with no readers and no
   * shares.
   */
  state?: ListingState
  /**
   * Goes with the state 'refused' and tells the author why.
   */
  reason?: string
  /** Cents. */
  fee?: number
  /**
   * Here taken lists just the mids of the takers, in order of taking; cityPosts works out the
   * amounts and times. Each mid must belong to a member. The takers must also be fewer than the
   * minutes of the post's age, because they follow one minute apart and would otherwise reach the
   * start or pass it.
   */
  purse?: Omit<Purse, 'taken'> & { taken: string[] }
  transfermoney?: string
  /** Further fields of the form. */
  [more: string]: unknown
}
/**
 * age is the time before the start, so it is subtracted and may be a fraction of a day. The mid
 * '0' belongs to no member of the seeded people; such rows bring their own nickname and avatar for
 * the notices of the community.
 */
type Row = [mid: string, category: string, age: number, content: string, icons: string[], more?: Special]
/**
 * Returns its arguments as they are. It lets each row be written like a call, with the parts
 * checked against Row one by one.
 */
const post = (...parts: Row) => parts

/**
 * Append new rows at the end. A row inserted earlier would shift the ids of all later ones, and
 * comments would move to the wrong posts: those on the lost dog belong to id 15, the fifteenth
 * row. The order says nothing about time, as a post of five minutes ago stands after one of seven
 * hours.
 */
const rows: Row[] = [
  post(
    '13',
    '62',
    10 * MINUTE,
    '周六早上七点，湖滨绿道骑行，从断桥出发到三潭印月码头，全程 12 公里，不拉爆，边骑边拍照。目前已经有五个人，欢迎新手，自带头盔，到终点一起吃片儿川，AA 大概二十块。下雨就顺延到周日，报名直接在下面留言。',
    ['bicycle+national-park', 'sunset', 'steaming-bowl'],
    {
      top: true,
      keyword: ['周末', '骑行', '新手友好'],
      levelname: '黄金会员',
      levelcolor: '#8F6414',
      purse: { total: 2000, num: 10, even: false, afterShare: false, taken: ['17', '18', '11'] },
      address: '湖滨绿道断桥驿站',
      lat: 30.2617,
      lng: 120.1489,
      linkid: '2',
      linkplugin: '6',
      linkname: '麦田烘焙',
      linkthumb: picture('croissant', 200, 200)
    }
  ),
  post(
    '12',
    '13',
    25 * MINUTE,
    '宝宝长大了，婴儿床和推车一起出，八成新，没磕碰，拱墅自提。',
    ['cot+teddy-bear', 'cot', 'baby-bottle+teddy-bear', 'teddy-bear', 'balloon'],
    { transfermoney: '260.00', keyword: ['自提', '可小刀'] }
  ),
  post(
    '14',
    '41',
    HOUR,
    '小区里救下来的橘猫妹妹，三个月大，已驱虫，第一针疫苗打过了。性格特别黏人，会用猫砂。希望找一个封窗、愿意接受回访的家庭，不收任何费用。',
    ['cat', 'cat-face'],
    { keyword: ['免费领养', '已驱虫'] }
  ),
  post('17', '61', 2 * HOUR, '老街夜市重新开街了！糖炒栗子和小馄饨都回来了，人不算多，快去。', [], {
    keyword: ['夜市'],
    ...video('market')
  }),
  post('19', '51', 3 * HOUR, '谁家有长一点的梯子，借用一下午换个灯泡，翠苑三区，请你喝奶茶。', []),
  post(
    '16',
    '21',
    5 * HOUR,
    '信义坊旁边一室一厅整租，南向带阳台，离地铁五号线步行六分钟，家具家电齐全，拎包入住。押一付三，宠物可谈，水电民用。看房提前一小时说一声。',
    ['house-with-garden', 'couch-and-lamp', 'bed', 'window', 'shower'],
    {
      address: '拱墅区信义坊 12 幢',
      lat: 30.3049,
      lng: 120.1418,
      hidevideo: 1,
      videoprice: '1.00',
      datas: JSON.stringify([
        { id: 'text', title: '面积', data: '46 平方米' },
        { id: 'select', title: '朝向', data: '南' },
        { id: 'checkbox', title: '配套', data: ['洗衣机', '冰箱', '空调', '宽带'] },
        { id: 'img', title: '户型图', data: [picture('floor-plan', 600, 600)] },
        { id: 'textarea', title: '看房时间', data: '工作日晚上七点以后，周末全天' }
      ]),
      keyword: ['近地铁', '拎包入住', '南向', '可养宠', '民用水电', '押一付三'],
      levelname: '铂金会员',
      levelcolor: '#5B688A'
    }
  ),
  post(
    '18',
    '12',
    6 * HOUR,
    '换新电脑了，旧笔记本 16G 内存，写代码看电影都够用，电池换过，带原装充电器，滨江当面验机。',
    ['laptop+sparkles'],
    { transfermoney: '1980.00', keyword: ['当面验机'] }
  ),
  post('11', '52', DAY, '湖墅南路公交站捡到一串钥匙，上面挂着一只小黄鸭，放在路口的报刊亭了，失主凭描述来拿。', ['key+duck'], {}),
  post('13', '3', 1.1 * DAY, '周五晚上六点，未来科技城回绍兴柯桥，空两个座位，走杭绍台高速，过路费平摊。', ['oncoming-automobile']),
  post(
    '20',
    '61',
    1.2 * DAY,
    '实名安利甜心奶茶的新品草莓奶盖，果肉是真的多。',
    ['bubble-tea+strawberry', 'strawberry', 'shortcake', 'bubble-tea'],
    { linkid: '104', linkplugin: '1', linkname: '草莓奶盖两杯', linkthumb: picture('bubble-tea+strawberry', 200, 200) }
  ),
  post('15', '11', 1.3 * DAY, '自己打的榆木书架，尺寸做大了进不了家门，成本价转给有缘人。', ['books+toolbox', 'chair'], {
    transfermoney: '450.00'
  }),
  post('0', '51', 1.4 * DAY, '朝晖六区明天上午九点到十一点停水检修，请大家提前接水。', [], {
    nickname: '社区通知',
    avatar: picture('loudspeaker', 200, 200)
  }),
  post('12', '62', 2 * DAY, '有没有住在大关附近的妈妈，周末想约着带娃去运河边玩，我家三岁半，喜欢挖沙子。', ['ferris-wheel+balloon'], {
    anonystatus: 1
  }),
  post('17', '62', 2.1 * DAY, '湖边看日落的一分钟，送给今天加班的你。', ['sunset', 'national-park'], {
    keyword: ['治愈'],
    ...video('lake')
  }),
  post(
    '11',
    '42',
    2.4 * DAY,
    '家里的柯基「面包」昨天傍晚在小河直街走失，红色项圈，尾巴尖是白色的。看到的邻居请一定打电话给我，必有重谢！',
    ['dog-face', 'dog'],
    { top: true, keyword: ['急', '重谢'] }
  ),
  post('19', '7', 3 * DAY, '汽修店招学徒一名，管吃住，肯学就行，师傅手把手带。', ['man-mechanic+toolbox']),
  post('16', '22', 3 * DAY, '文三路小吃店转让，接手就能营业，客源稳定，因为回老家带孙子才转。', [
    'convenience-store+steaming-bowl',
    'cooked-rice'
  ]),
  post('18', '62', 4 * DAY, '周三晚上滨江羽毛球，缺两个人，水平中等，场地费 25 一位。', ['badminton+running-shoe']),
  post('14', '11', 5 * DAY, '搬家出一批绿植，龟背竹、虎皮兰、琴叶榕，便宜带走，盆一起送。', ['potted-plant', 'potted-plant+package'], {
    transfermoney: '15.00'
  }),
  post('20', '5', 6 * DAY, '求推荐靠谱的搬家师傅，从下沙到城西，东西不多。', []),
  post('15', '61', 7 * DAY, '一叶茶馆二楼靠窗的位置，下午三点的光最好看。', ['teacup-without-handle+herb', 'cookie'], {
    linkid: '5',
    linkplugin: '6',
    linkname: '一叶茶馆',
    linkthumb: picture('teacup-without-handle', 200, 200)
  }),
  post('13', '12', 8 * DAY, '运动相机九成新，送两块电池和自行车支架。', ['camera'], { transfermoney: '680.00' }),
  post(
    '1',
    '61',
    7 * HOUR,
    '麦田烘焙的碱水面包今天多烤了一炉，街坊来拿第二个半价。红包先到先得！',
    ['baguette-bread+croissant', 'pretzel'],
    {
      keyword: ['新鲜出炉'],
      purse: { total: 1000, num: 5, even: true, afterShare: false, taken: ['12', '20', '29', '11'] },
      linkid: '2',
      linkplugin: '6',
      linkname: '麦田烘焙',
      linkthumb: picture('croissant', 200, 200)
    }
  ),
  post('1', '51', 5 * MINUTE, '周日上午社区图书角换书，带一本来，换一本走。', ['books'], { state: 'review' }),
  post('1', '12', 3 * DAY, '全新手机，低于市场价一半，加我详聊。', ['mobile-phone'], {
    state: 'refused',
    reason: '价格明显不合理，请补充购买凭证后再发布',
    transfermoney: '999.00'
  }),
  post('1', '22', 40 * MINUTE, '信义坊步行街小铺转租，二十平，可做轻餐。', ['convenience-store'], { state: 'unpaid', fee: 500 }),
  post('1', '11', 9 * DAY, '搬新家，旧沙发五十块带走，自己来抬。', ['couch-and-lamp'], { transfermoney: '50.00' }),
  post('19', '51', 30 * MINUTE, '门口那条路的路灯坏了三盏，有没有知道找谁修的？', [], { state: 'review' }),
  post(
    '29',
    '41',
    8 * HOUR,
    '画了八只等家的小猫，每一只背后都有它的故事，想见面的先联系我。',
    ['cat', 'cat-face', 'grinning-cat', 'cat-with-tears-of-joy', 'smiling-cat-with-heart-eyes', 'pouting-cat', 'crying-cat', 'black-cat'],
    {
      hidevideo: 2,
      tipsflag: 1,
      vipimstatus: 1
    }
  ),
  post('30', '61', 9 * HOUR, '新菜试吃，转发这条就有红包，晚上六点店门口见。', ['cooking', 'pot-of-food'], {
    purse: { total: 1500, num: 10, even: false, afterShare: true, taken: ['14'] },
    linkid: '1',
    linkplugin: '8',
    linkname: '街坊购物节抽奖',
    linkthumb: picture('wrapped-gift', 200, 200)
  }),
  post('24', '13', 10 * HOUR, '孩子的积木，送人，自己来拿。', ['teddy-bear'], { transfermoney: '0.00' }),
  post('30', '61', 2.6 * DAY, '片儿川的浇头要现炒，雪菜、笋片、里脊，三十秒出锅。', [], {
    ...video('noodles'),
    linkid: '1',
    linkplugin: '6',
    linkname: '阿婆家常菜',
    linkthumb: picture('curry-rice', 200, 200)
  }),
  post('14', '41', 3.2 * DAY, '橘猫妹妹来家里第一周，已经学会自己玩毛线球了。', [], video('kitten')),
  post(
    '13',
    '62',
    4.5 * DAY,
    '绿道新修好的一段，早上六点半几乎没有人。从拱宸桥一路骑到塘栖，来回四十公里，路上有三个补水点，桥洞下面有点积水要慢一点；下周末还去，想一起的留言，新手也欢迎，骑得慢没关系，我们每五公里等一次人，保证一个都不落下。',
    [],
    video('cycling')
  ),
  post('20', '62', 5.2 * DAY, '社区舞蹈班成果汇报，零基础三个月。', [], { ...video('dancing'), keyword: ['零基础', '每周三晚'] }),
  post('0', '51', 5.6 * DAY, '今晚有暴雨，低洼处的车请提前挪一挪。', [], {
    ...video('rain'),
    nickname: '社区通知',
    avatar: picture('loudspeaker', 200, 200)
  })
]

/** All posts at the start. The first has id 1. */
export const cityPosts = (world: World, start: number): Listing[] =>
  rows.map(([mid, category, age, content, icons, special = {}], index): Listing<'post'> => {
    // Whatever remains in more goes into the form. transfermoney is left there on purpose: the
    // form shows the price, and its presence also sets the stock to 1. A price of '0.00' counts as
    // well, since it is a non-empty string, so a gift can be taken once.
    const { top, state = 'shown', reason, fee, purse, ...more } = special
    // Within the form, more is spread last, so a row's keyword list replaces the empty default.
    // Readers range from 40 to 1839 by position: post 1 gets 40 + 137 = 177, and 7 shares. An even
    // purse gives each taker total / num. An uneven one starts at 0.6 of that share and adds 0.4
    // for each further taker: 2000 over 10 makes a share of 200, so the three takers of post 1 get
    // 120, 200 and 280. Long uneven lists grow quickly and may exceed the total.
    return {
      id: String(index + 1),
      kind: 'post',
      by: memberOf(world, mid),
      at: start - age,
      state,
      reason,
      fee,
      topUntil: top ? start + 3 * DAY : 0,
      stock: more.transfermoney ? 1 : 0,
      sold: 0,
      form: {
        category,
        content,
        img: pictures(icons),
        keyword: [],
        // A post that was never public has no readers.
        look: state === 'shown' ? 40 + (((index + 1) * 137) % 1800) : 0,
        share: state === 'shown' ? ((index + 1) * 7) % 40 : 0,
        ...(purse && {
          purse: {
            ...purse,
            taken: purse.taken.map((reader, place) => ({
              by: memberOf(world, reader)!,
              amount: Math.round((purse.total / purse.num) * (purse.even ? 1 : 0.6 + place * 0.4)),
              at: start - age + (place + 1) * MINUTE
            }))
          }
        }),
        ...more
      }
    }
  })

/** Comments on the first posts, with their replies. */
export const seededComments: Record<string, [mid: string, text: string, answers?: [mid: string, to: string, text: string][]][]> = {
  1: [
    [
      '17',
      '新手可以借车吗？',
      [
        ['13', '17', '断桥旁边就有共享单车，没问题'],
        ['17', '13', '好的，周六见！']
      ]
    ],
    ['18', '算我一个'],
    ['11', '年轻真好，我在终点给你们占座']
  ],
  2: [['14', '请问推车能折叠放后备箱吗？', [['12', '14', '可以的，单手收车']]]],
  3: [
    ['12', '好可爱，女儿一直想要一只，晚上私信你'],
    ['18', '帮顶'],
    ...[
      '好想养',
      '几个月了？',
      '能送到滨江吗',
      '封窗了，可以回访',
      '名字想好了吗',
      '已私信',
      '祝早日有家',
      '男生一个人住可以领养吗',
      '太乖了',
      '转发到猫友群了'
    ].map((text, index): [string, string] => [String(20 + index), text])
  ],
  6: [['20', '可以短租三个月吗？']],
  15: [
    ['14', '已转发到小区群，一定能找到的'],
    ['19', '昨晚七点多在桥头好像见过一只，往登云路方向去了', [['11', '19', '谢谢！我马上去看']]]
  ]
}
