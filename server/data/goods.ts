import { picture } from '../pictures'

/** Sale kinds of goods: 1 flash sale, 2 group buy, 3 team buy, 5 coupon, 7 bargain, 8 points goods. */
export type GoodsType = '1' | '2' | '3' | '5' | '7' | '8'

/** Goods of the city's stores; the goods pages and the checkout sell from the same stock. */
export interface Goods {
  id: string
  type: GoodsType
  sid: string
  goods_name: string
  icons: string
  logo: string
  /** Yuan with two decimals; points for points goods. */
  price: string
  oldprice: string
  stk: number
  buy_num: number
  [more: string]: unknown
}

const goodsItem = (
  id: string,
  type: GoodsType,
  sid: string,
  goods_name: string,
  icons: string,
  price: string,
  oldprice: string,
  stk: number,
  buy_num: number,
  more: Partial<Goods> = {}
): Goods => ({ id, type, sid, goods_name, icons, logo: picture(icons, 600, 600), price, oldprice, stk, buy_num, ...more })

/** What members of the card save, on goods with a member price. */
const members = (discount_price: string) => ({ vipstatus: '1', discount_price })
/** Flash sales that have not begun; members may have themselves reminded. */
const notStarted = { status: '1', is_follow: 0 }

export const goods: Goods[] = [
  goodsItem('101', '1', '1', '招牌红烧肉双人餐', 'curry-rice+chopsticks', '58.00', '128.00', 36, 214),
  goodsItem('102', '1', '2', '手工可颂六只装', 'croissant+butter', '29.90', '54.00', 12, 88),
  goodsItem('103', '1', '8', '向日葵花束 送到家', 'sunflower+bouquet', '49.00', '99.00', 0, 150),
  goodsItem('104', '1', '11', '草莓奶盖两杯', 'bubble-tea+strawberry', '15.80', '32.00', 200, 632),
  goodsItem(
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
  goodsItem('106', '1', '22', '炭烤羊肉串二十串 配精酿两杯', 'cut-of-meat+beer-mug', '78.00', '156.00', 42, 318),
  goodsItem('107', '1', '18', '当季水果礼盒 五斤装', 'watermelon+grapes+cherries', '39.90', '79.00', 65, 540),
  goodsItem('108', '1', '14', '鲸落日料单人午市定食', 'sushi+fried-shrimp', '66.00', '118.00', 24, 96, members('6.00')),
  goodsItem('109', '1', '23', '羽绒服精洗一件 上门取送', 't-shirt+bubbles', '19.90', '58.00', 100, 0, notStarted),
  goodsItem('110', '1', '17', '单色美甲加手部护理', 'nail-polish+sparkles', '68.00', '158.00', 18, 73),
  goodsItem('111', '1', '6', '亲子乐园两小时单次票', 'balloon+deer', '29.00', '68.00', 210, 186, { logo: '' }),
  goodsItem('112', '1', '21', '证件照当天取 精修两张', 'camera-with-flash', '35.00', '80.00', 55, 262),
  goodsItem('201', '2', '3', '四人火锅畅吃套餐', 'pot-of-food+hot-pepper', '198.00', '368.00', 80, 1203),
  goodsItem('202', '2', '6', '亲子乐园通玩票', 'ferris-wheel+balloon', '69.00', '128.00', 300, 421),
  goodsItem('203', '2', '9', '健身体验周卡', 'person-lifting-weights+stopwatch', '39.90', '199.00', 50, 97, {
    exdetail: '<p><strong>购买前请确认</strong></p><p>仅限首次到店的新会员，须年满 16 周岁。</p>'
  }),
  goodsItem('204', '2', '5', '龙井茶席两小时', 'teapot+herb', '88.00', '168.00', 40, 66),
  goodsItem(
    '205',
    '2',
    '20',
    '攀岩馆单人全天票 含装备租借和新手教学',
    'person-climbing+sparkles',
    '79.00',
    '128.00',
    120,
    354,
    members('10.00')
  ),
  goodsItem('206', '2', '24', '瑜伽小班体验课 三节', 'person-in-lotus-position+lotus', '99.00', '360.00', 36, 88),
  goodsItem('207', '2', '16', '全合成机油小保养', 'automobile+wrench', '258.00', '480.00', 60, 142),
  goodsItem('208', '2', '7', '东海渔家六人海鲜宴', 'lobster+fish', '468.00', '798.00', 15, 57, members('30.00')),
  goodsItem('301', '3', '7', '鲜活大闸蟹 8 只', 'crab+lemon', '118.00', '188.00', 60, 305),
  goodsItem('302', '3', '2', '生日蛋糕 6 寸', 'birthday-cake+strawberry', '99.00', '158.00', 25, 178),
  goodsItem('303', '3', '10', '宠物洗护套餐', 'dog-face+soap', '45.00', '88.00', 70, 132),
  goodsItem('304', '3', '18', '阳光玫瑰葡萄 两串装', 'grapes+leafy-green', '36.00', '59.00', 90, 476),
  goodsItem('305', '3', '11', '多肉葡萄四杯分享装', 'bubble-tea+grapes', '39.90', '72.00', 150, 820),
  goodsItem('306', '3', '13', '手工鲜肉馄饨 冷冻生胚 60 只', 'dumpling+steaming-bowl', '32.00', '48.00', 0, 233),
  goodsItem('501', '5', '1', '满 100 减 30 代金券', 'admission-tickets', '9.90', '30.00', 500, 980),
  goodsItem('502', '5', '12', '双人观影券', 'clapper-board+popcorn', '59.00', '120.00', 90, 245),
  goodsItem('503', '5', '4', '剪发体验券（免费领）', 'scissors+sparkles', '0.00', '35.00', 60, 41),
  goodsItem('504', '5', '22', '夜宵满 150 减 50', 'admission-tickets+beer-mug', '19.90', '50.00', 200, 431, members('5.00')),
  goodsItem('505', '5', '15', '自习室半日体验券', 'books+hot-beverage', '0.00', '25.00', 80, 112),
  goodsItem('506', '5', '24', '会员专享瑜伽单次券', 'person-in-lotus-position', '29.00', '120.00', 40, 36, { vipstatus: '2' }),
  goodsItem('701', '7', '9', '运动蓝牙耳机', 'headphone', '0.00', '259.00', 10, 18),
  goodsItem('702', '7', '2', '一周早餐面包卡', 'bread+glass-of-milk', '19.00', '105.00', 30, 57),
  goodsItem('703', '7', '8', '每周一束鲜花 月卡', 'tulip+bouquet', '39.00', '199.00', 20, 34),
  goodsItem('704', '7', '21', '全家福拍摄套餐', 'framed-picture+camera-with-flash', '99.00', '599.00', 0, 12),
  goodsItem('801', '8', '8', '多肉小盆栽', 'potted-plant', '300', '29.90', 45, 210),
  goodsItem('802', '8', '5', '随行保温杯', 'beverage-box', '1200', '89.00', 20, 63),
  goodsItem('803', '8', '2', '手工曲奇一罐', 'cookie+glass-of-milk', '500', '36.00', 60, 148),
  goodsItem('804', '8', '23', '折叠雨伞', 'umbrella', '800', '49.00', 33, 91)
]

export const goodsOf = (id: string | number | undefined) => goods.find(one => one.id === String(id))
