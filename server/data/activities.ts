/*
 * Builds sample events and courses for the stores of a city from a table of short rows.
 * `cityActivities` finds the store of each row, turns days into timestamps counted from `start`,
 * converts yuan with `cents`, and fills in defaults that the row's `more` and `plan` can replace.
 * Rows refer to the kinds by name and to the enrolment forms by id, so these have to match the two
 * lists above them. The stores must be in the world before the call.
 */
import dayjs from 'dayjs'
import { picture } from '../pictures'
import { qrSvg } from '../qr'
import type { World } from '../world'
import type { ActivityPlan } from '../world/activities'
import type { Goods } from '../world/goods'
import { cents } from '../world/money'
import { storeOf } from '../world/stores'
import { DAY, HOUR } from '../world/time'

/** Kinds that merchants choose from. */
export const activityKinds = ['运动', '手作', '亲子', '沙龙', '音乐'].map((name, index) => ({ id: String(index + 1), name }))

/** Questions of the enrolment forms. */
export const enrolmentForms = [
  {
    id: '31',
    title: '亲子活动报名表',
    list: [
      { id: 'text', data: { title: '孩子的小名', is_required: 1, placeholder: '印在围裙上', length: '8' } },
      { id: 'select', data: { title: '孩子的年龄', is_required: 1, options: ['3-5 岁', '6-8 岁', '9-12 岁'] } },
      {
        id: 'checkbox',
        data: { title: '过敏的食物', is_required: 0, tipdetail: '没有就不用选', options: ['牛奶', '鸡蛋', '坚果', '麸质'] }
      }
    ]
  },
  {
    id: '32',
    title: '运动活动报名表',
    list: [
      { id: 'text', data: { title: '鞋码', is_required: 1, placeholder: '用来准备攀岩鞋', length: '4' } },
      { id: 'textarea', data: { title: '需要教练知道的', is_required: 0, placeholder: '旧伤、恐高……', length: '100', height: '120' } }
    ]
  }
]

/**
 * Builds the description that the app shows as HTML: a bold lead, a wide picture, and a paragraph
 * for each further line. The texts are inserted as markup, without escaping.
 */
const html = (lead: string, icons: string, ...lines: string[]) =>
  `<p><b>${lead}</b></p><p><img src="${picture(icons, 750, 500)}" /></p>${lines.map(line => `<p>${line}</p>`).join('')}`
/**
 * The list numbers the rules itself, so the lines carry no numbers.
 */
const rules = (...lines: string[]) => `<ol>${lines.map(line => `<li>${line}</li>`).join('')}</ol>`

interface Row {
  id: string
  sid: string
  title: string
  icons: string
  kind: string
  /** Yuan. An activity with `specs` has a price, places and participants for each ticket instead. */
  price: number
  /**
   * All places, including those taken; the stock is `places - sold`. With `specs`, this and `sold`
   * repeat the sums of the tickets: for 902, 10 + 6 + 2 = 18 places and 7 + 2 + 2 = 11 sold.
   */
  places: number
  sold: number
  /**
   * `taken` is subtracted from `places` for the stock of a ticket, so the last ticket of 902, with
   * 2 of 2 taken, is sold out.
   */
  specs?: [name: string, price: number, places: number, taken: number][]
  /** Enrolment period, in days from now. By default enrolment ends some hours before the activity. */
  enrols?: [from: number, until?: number]
  /**
   * The day counts from `start`, and the activity begins at 14:00: `[4, 3]` is four days later,
   * from 14:00 to 17:00.
   */
  takesPlace: [day: number, hours: number]
  /**
   * Replaces single defaults of the activity, such as its empty `thumbs`.
   */
  plan?: Partial<ActivityPlan>
  more?: Partial<Goods>
}

/**
 * The rows cover different states: 904 is free, 905 opens for enrolment in two days, 906 is full,
 * and enrolment for 907 ended a day ago. Ids must stay unique, because ticket ids are made from
 * them: the second ticket of 902 is 9022.
 */
const rows: Row[] = [
  {
    id: '901',
    sid: '20',
    title: '周六新手攀岩体验课 教练全程陪同',
    icons: 'person-climbing+sparkles',
    kind: '运动',
    price: 59,
    places: 16,
    sold: 9,
    takesPlace: [4, 3],
    plan: {
      advs: ['person-climbing', 'hiking-boot+trophy'].map(icons => picture(icons, 750, 320)),
      thumbs: ['person-climbing', 'hiking-boot', 'handshake', 'trophy', 'camera-with-flash'].map(icons => picture(icons, 600, 600)),
      rules: rules('年满 16 周岁，身体健康。', '请穿宽松的运动服，攀岩鞋和装备由我们准备。', '开始前 24 小时可以免费取消。'),
      form: '32',
      hasMusic: true,
      group: {
        imgUrl: picture('person-climbing+speech-balloon', 200, 200),
        name: '周六攀岩搭子群',
        introduce: '拼车、借鞋、找同伴',
        qrcodeUrl: qrSvg('周六攀岩搭子群'),
        phone: '0571-86666620'
      }
    },
    more: { cardMark: 1 }
  },
  {
    id: '902',
    sid: '5',
    title: '明前龙井炒茶半日课',
    icons: 'teapot+herb',
    kind: '手作',
    price: 168,
    places: 18,
    sold: 11,
    specs: [
      ['单人体验', 168, 10, 7],
      ['双人同行（一口锅两个人炒，成品各带走一罐）', 298, 6, 2],
      ['亲子一大一小', 228, 2, 2]
    ],
    takesPlace: [9, 4],
    plan: {
      isElsewhere: true,
      address: '西湖区梅家坞 128 号茶园',
      lat: '30.2052',
      lng: '120.0923',
      thumbs: ['herb', 'teapot', 'teacup-without-handle', 'deciduous-tree'].map(icons => picture(icons, 600, 600)),
      rules: rules('集合点在茶园门口，请提前 15 分钟到。', '炒茶锅温度高，长头发请扎起来。')
    }
  },
  {
    id: '903',
    sid: '2',
    title: '小小面包师：和爸爸妈妈一起烤一个自己名字的吐司，带回家当早餐',
    icons: 'baguette-bread+child',
    kind: '亲子',
    price: 88,
    places: 12,
    sold: 6,
    takesPlace: [2, 2],
    plan: { form: '31', once: true, rules: rules('一位家长带一个孩子，算一个名额。', '教室在二楼，推车请留在楼下。') }
  },
  {
    id: '904',
    sid: '15',
    title: '周五读书夜：聊聊城市里的河',
    icons: 'books+hot-beverage',
    kind: '沙龙',
    price: 0,
    places: 30,
    sold: 14,
    takesPlace: [3, 2],
    plan: { once: true }
  },
  {
    id: '905',
    sid: '19',
    title: '尤克里里零基础四周班',
    icons: 'guitar+musical-notes',
    kind: '音乐',
    price: 399,
    places: 20,
    sold: 0,
    specs: [
      ['自带琴', 399, 12, 0],
      ['含入门琴一把', 699, 8, 0]
    ],
    enrols: [2, 12],
    takesPlace: [15, 1],
    plan: { rules: rules('每周日下午上课，共四次。') }
  },
  {
    id: '906',
    sid: '8',
    title: '圣诞花环手作',
    icons: 'bouquet+wrapped-gift',
    kind: '手作',
    price: 128,
    places: 8,
    sold: 8,
    takesPlace: [5, 2]
  },
  {
    id: '907',
    sid: '24',
    title: '湖边日出瑜伽',
    icons: 'person-in-lotus-position+sunrise',
    kind: '运动',
    price: 39,
    places: 20,
    sold: 17,
    enrols: [-20, -1],
    takesPlace: [1, 1],
    more: { logo: '' }
  },
  {
    id: '908',
    sid: '2',
    title: '春季新品试吃会',
    icons: 'croissant+strawberry',
    kind: '沙龙',
    price: 0,
    places: 15,
    sold: 0,
    takesPlace: [30, 2],
    more: { off: true }
  }
]

/** Events and courses of the city's stores. Their times are relative to `start`. */
export const cityActivities = (world: World, start: number): Goods[] =>
  rows.map(({ id, sid, title, icons, kind, price, places, sold, specs = [], enrols = [-10], takesPlace, plan, more }) => {
    // The `sid` of each row must belong to a store of this world, since `detail` reads the store's
    // name.
    const store = storeOf(world, sid)!
    // Without `enrols`, enrolment opened ten days ago, and `until` is missing. It then ends four
    // hours before the start, at 10:00.
    const [from, until] = enrols
    const [day, hours] = takesPlace
    // Going back to midnight first makes the activity start at 14:00, whatever the time of day in
    // `start`.
    const starts = dayjs(start + day * DAY)
      .startOf('day')
      .add(14, 'hour')
      .valueOf()
    // The spreads stand after the defaults they replace: `cardMark: 1` of 901 would be lost if
    // `more` came first. `activity` follows `more`, so its fields can be changed only through
    // `plan`.
    return {
      id,
      type: '9',
      store,
      title,
      icons,
      logo: picture(icons, 600, 600, { of: title }),
      price: cents(price),
      old: cents(price),
      points: 0,
      stock: places - sold,
      sold,
      specs: specs.map(([name, cost, room, taken], index) => ({
        id: `${id}${index + 1}`,
        specs: String(index + 1),
        title: name,
        price: cents(cost),
        stock: room - taken,
        least: 1,
        places: room
      })),
      way: 0,
      limit: 0,
      from: dayjs(start + from * DAY)
        .startOf('hour')
        .valueOf(),
      until: until === undefined ? starts - 4 * HOUR : start + until * DAY,
      cardMark: 0,
      notice: '',
      ...more,
      activity: {
        starts,
        ends: starts + hours * HOUR,
        category: activityKinds.find(({ name }) => name === kind)!.id,
        isElsewhere: false,
        address: '',
        lat: '',
        lng: '',
        advs: [picture(icons, 750, 320)],
        thumbs: [],
        detail: html(title, icons, `由${store.storename}主办，材料和场地都包含在报名费里。`, '名额有限，报名后凭核销码签到。'),
        rules: '',
        places,
        ...plan
      }
    }
  })
