/*
 * Turns a compact table of goods into the `Goods` records of a world. Each row names its store by
 * id; `cityGoods` looks that store up, draws the picture from the icon names, converts the prices
 * and places the sale around `start`. Specs and delivery options sit in separate tables keyed by
 * the same goods id, so a changed id has to change in all of them. The stores must be in the world
 * before the goods are built, as the lookup does not check for a missing one.
 */
import { picture } from '../pictures'
import type { World } from '../world'
import type { Goods, GoodsType, Spec } from '../world/goods'
import { cents } from '../world/money'
import { storeOf } from '../world/stores'
import { DAY, HOUR } from '../world/time'
import { specSets } from './goodsSpecs'

/**
 * `more` is spread last in `cityGoods`, so it overrides whatever was derived from the other
 * columns, and its values are taken as they are, without passing through `cents`. Row 805 shows
 * both: as points goods it gets 200 points and a price of 0, then `price: 990` replaces that 0.
 * The exception is `from`, which is taken out first because here it is an offset from `start`, not
 * a point in time.
 */
type Row = [
  id: string,
  type: GoodsType,
  sid: string,
  title: string,
  icons: string,
  /** Yuan; points for points goods. */
  price: string,
  old: string,
  stock: number,
  sold: number,
  more?: Partial<Goods>
]
/**
 * Returns its arguments unchanged. With `Row` as the type of the rest parameter, each call is
 * checked column by column, and the labels of the tuple serve as parameter names.
 */
const row = (...parts: Row) => parts

/** Holders of the member card pay less. */
const members: Partial<Goods> = { cardMark: 1 }
/** Flash sales that have not begun. Members can set a reminder. */
const notStarted = { from: 20 * HOUR }

/** Duration of a sale. */
export const SALE = 52 * HOUR

/**
 * Row order is kept in the result. Without an offset of its own a sale began 60 days before
 * `start`; `notStarted` moves that to 20 hours after it. Both end 52 hours after `start`, so the
 * late ones run for 32 hours. The limit is 5 for type 1, 1 for a type 5 whose price is zero, such
 * as 503, and 0 otherwise. Goods without an entry in `ways` get way 0. For type 8 `price` holds
 * points, but `old` is still converted as yuan.
 */
const rows: Row[] = [
  row('101', '1', '1', '招牌红烧肉双人餐', 'curry-rice+chopsticks', '58.00', '128.00', 36, 214),
  row('102', '1', '2', '手工可颂六只装', 'croissant+butter', '29.90', '54.00', 12, 88),
  row('103', '1', '8', '向日葵花束 送到家', 'sunflower+bouquet', '49.00', '99.00', 0, 150),
  row('104', '1', '11', '草莓奶盖两杯', 'bubble-tea+strawberry', '15.80', '32.00', 200, 632),
  row(
    '105',
    '1',
    '13',
    '鲜肉小馄饨加葱油拌面单人早餐套餐，周一到周五早上 9 点前可用',
    'steaming-bowl+dumpling',
    '9.90',
    '22.00',
    80,
    0,
    notStarted
  ),
  row('106', '1', '22', '炭烤羊肉串二十串 配精酿两杯', 'cut-of-meat+beer-mug', '78.00', '156.00', 42, 318, {
    ladder: [
      { max: 300, price: 6800 },
      { max: 350, price: 7800 },
      { max: 400, price: 8800 }
    ]
  }),
  row('107', '1', '18', '当季水果礼盒 五斤装', 'watermelon+grapes+cherries', '39.90', '79.00', 65, 540, members),
  row('108', '1', '14', '鲸落日料单人午市定食', 'sushi+fried-shrimp', '66.00', '118.00', 24, 96, members),
  row('109', '1', '23', '羽绒服精洗一件 上门取送', 'coat+bubbles', '19.90', '58.00', 100, 0, notStarted),
  row('110', '1', '17', '单色美甲加手部护理', 'nail-polish+sparkles', '68.00', '158.00', 18, 73, { bookable: true }),
  row('111', '1', '6', '亲子乐园两小时单次票', 'balloon+deer', '29.00', '68.00', 210, 186, { logo: '' }),
  row('112', '1', '21', '证件照当天取 精修两张', 'camera-with-flash', '35.00', '80.00', 55, 262),
  row('201', '2', '3', '四人火锅畅吃套餐', 'pot-of-food+hot-pepper', '198.00', '368.00', 80, 1203),
  row('202', '2', '6', '亲子乐园通玩票', 'ferris-wheel+balloon', '69.00', '128.00', 300, 421),
  row('203', '2', '9', '健身体验周卡', 'person-lifting-weights+stopwatch', '39.90', '199.00', 50, 97, {
    notice: '<p><strong>购买前请确认</strong></p><p>仅限首次到店的新会员，须年满 16 周岁。</p>'
  }),
  row('204', '2', '5', '龙井茶席两小时', 'teapot+herb', '88.00', '168.00', 40, 66, { bookable: true }),
  row('205', '2', '20', '攀岩馆单人全天票 含装备租借和新手教学', 'person-climbing+sparkles', '79.00', '128.00', 120, 354, members),
  row('206', '2', '24', '瑜伽小班体验课 三节', 'person-in-lotus-position+lotus', '99.00', '360.00', 36, 88, members),
  row('207', '2', '16', '全合成机油小保养', 'automobile+wrench', '258.00', '480.00', 60, 142),
  row('209', '2', '25', '满觉陇小院桂花下午茶双人份', 'teapot+shortcake', '98.00', '168.00', 30, 44, { bookable: true }),
  row('210', '2', '25', '满觉陇桂花园入园票', 'admission-tickets+herb', '25.00', '40.00', 200, 36, { ticket: { days: 30, names: 'all' } }),
  row('211', '2', '2', '麦田烘焙电子提货卡 50 元', 'credit-card+croissant', '45.00', '50.00', 80, 61, {
    isCard: true,
    notice: '<p>付款后马上收到卡号和卡密，不能退款。到店或电话订货时报卡号使用。</p>'
  }),
  row('208', '2', '7', '东海渔家六人海鲜宴', 'lobster+fish', '468.00', '798.00', 15, 57, members),
  row('301', '3', '7', '鲜活大闸蟹 8 只', 'crab+lemon', '118.00', '188.00', 60, 305),
  row('302', '3', '2', '生日蛋糕 6 寸', 'birthday-cake+strawberry', '99.00', '158.00', 25, 178),
  row('303', '3', '10', '宠物洗护套餐', 'dog-face+soap', '45.00', '88.00', 70, 132),
  row('304', '3', '18', '阳光玫瑰葡萄 两串装', 'grapes+leafy-green', '36.00', '59.00', 90, 476),
  row('305', '3', '11', '多肉葡萄四杯分享装', 'bubble-tea+grapes', '39.90', '72.00', 150, 820),
  row('306', '3', '13', '手工鲜肉馄饨 冷冻生胚 60 只', 'dumpling+steaming-bowl', '32.00', '48.00', 0, 233),
  row('501', '5', '1', '满 100 减 30 代金券', 'admission-tickets', '9.90', '30.00', 500, 980),
  row('502', '5', '12', '双人电影券', 'clapper-board+popcorn', '59.00', '120.00', 90, 245),
  row('503', '5', '4', '剪发体验券（免费领）', 'scissors+sparkles', '0.00', '35.00', 60, 41),
  row('504', '5', '22', '夜宵满 150 减 50', 'admission-tickets+beer-mug', '19.90', '50.00', 200, 431),
  row('505', '5', '15', '自习室半日体验券', 'books+hot-beverage', '0.00', '25.00', 80, 112),
  row('506', '5', '24', '会员专享瑜伽单次券', 'person-in-lotus-position', '29.00', '120.00', 40, 36, { cardMark: 2 }),
  row('507', '5', '2', '早餐面包牛奶券', 'bread+glass-of-milk', '8.80', '15.00', 200, 64),
  row('701', '7', '9', '运动蓝牙耳机', 'headphone', '0.00', '259.00', 10, 18),
  row('702', '7', '2', '一周早餐面包卡', 'bread+glass-of-milk', '19.00', '105.00', 30, 57),
  row('703', '7', '8', '每周一束鲜花 月卡', 'tulip+bouquet', '39.00', '199.00', 20, 34),
  row('704', '7', '21', '全家福拍摄套餐', 'framed-picture+camera-with-flash', '99.00', '599.00', 0, 12),
  row('801', '8', '8', '多肉小盆栽', 'succulent', '300', '29.90', 45, 210),
  row('802', '8', '5', '随行保温杯', 'thermos', '1200', '89.00', 20, 63),
  row('803', '8', '2', '手工曲奇一罐', 'cookie+glass-of-milk', '500', '36.00', 60, 148),
  row('804', '8', '23', '折叠雨伞', 'umbrella', '800', '49.00', 33, 91),
  row('805', '8', '1', '老灶头小米辣酱配桂花糖藕伴手礼两件装（到店自提，冬天放得住）', 'hot-pepper+honey-pot', '200', '45.00', 25, 37, {
    price: 990
  }),
  row('806', '8', '5', '明前龙井品鉴装', 'teapot+herb', '650', '58.00', 0, 120, { logo: '' }),
  // Goods that are off the shelf.
  row('191', '1', '2', '海盐卷四只装', 'salt-roll', '12.80', '20.00', 40, 46, { off: true }),
  row('192', '2', '2', '中秋月饼礼盒（去年款）', 'moon-cake+full-moon', '88.00', '128.00', 6, 34, { off: true, shelf: 'bin' }),
  row('193', '2', '2', '九十九元试吃会员卡', 'credit-card', '99.00', '99.00', 100, 0, { off: true, shelf: 'refused' }),
  row('194', '3', '2', '全麦核桃葡萄干低糖老面包三个装，每天早上七点出炉，卖完为止，次日不售', 'bread', '26.00', '39.00', 30, 0, {
    off: true,
    shelf: 'review',
    logo: ''
  })
]

/** Delivery options of goods that are not used at the store. */
const ways: Record<string, Goods['way']> = {
  102: 2,
  103: 4,
  104: 4,
  107: 1,
  109: 4,
  301: 1,
  302: 4,
  304: 1,
  306: 1,
  701: 1,
  702: 2,
  703: 4,
  801: 1,
  802: 1
}

/**
 * Goods without an entry in `specSets` get an empty list here, while their `groups` stays
 * undefined. The id is the joined option ids after an "s": options 21 and 31 of goods 302 give
 * "s21_31". `alone` stays undefined where a spec has no price for a single buyer, instead of being
 * converted. The stocks in a set add up to the stock of the row, for example 12 + 8 + 5 = 25 for
 * 302, so change them together.
 */
const specsOf = (id: string): Spec[] =>
  (specSets[id]?.specs ?? []).map(([specs, title, price, stock, alone]) => ({
    id: `s${specs}`,
    specs,
    title,
    price: cents(price),
    stock,
    alone: alone && cents(alone)
  }))

/** Goods of the city's stores. Times of sales are relative to `start`. */
export const cityGoods = (world: World, start: number): Goods[] =>
  rows.map(([id, type, sid, title, icons, price, old, stock, sold, { from = -60 * DAY, ...more } = {}]) => ({
    id,
    type,
    title,
    icons,
    stock,
    sold,
    store: storeOf(world, sid)!,
    logo: picture(icons, 600, 600, { of: title }),
    price: type === '8' ? 0 : cents(price),
    old: cents(old),
    points: type === '8' ? Number(price) : 0,
    specs: specsOf(id),
    groups: specSets[id]?.rows,
    way: ways[id] ?? 0,
    limit: type === '1' ? 5 : type === '5' && !Number(price) ? 1 : 0,
    from: start + from,
    until: start + SALE,
    cardMark: 0,
    notice: '',
    ...more
  }))
