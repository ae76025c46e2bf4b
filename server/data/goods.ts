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

const goodsItem = (id: string, type: GoodsType, sid: string, goods_name: string, icons: string, price: string, oldprice: string, stk: number, buy_num: number): Goods =>
  ({ id, type, sid, goods_name, icons, logo: picture(icons, 600, 600), price, oldprice, stk, buy_num })

export const goods: Goods[] = [
  goodsItem('101', '1', '1', '招牌红烧肉双人餐', 'curry-rice+chopsticks', '58.00', '128.00', 36, 214),
  goodsItem('102', '1', '2', '手工可颂六只装', 'croissant+butter', '29.90', '54.00', 12, 88),
  goodsItem('103', '1', '8', '向日葵花束 送到家', 'sunflower+bouquet', '49.00', '99.00', 0, 150),
  goodsItem('104', '1', '11', '草莓奶盖两杯', 'bubble-tea+strawberry', '15.80', '32.00', 200, 632),
  goodsItem('201', '2', '3', '四人火锅畅吃套餐', 'pot-of-food+hot-pepper', '198.00', '368.00', 80, 1203),
  goodsItem('202', '2', '6', '亲子乐园通玩票', 'ferris-wheel+balloon', '69.00', '128.00', 300, 421),
  goodsItem('203', '2', '9', '健身体验周卡', 'person-lifting-weights+stopwatch', '39.90', '199.00', 50, 97),
  goodsItem('204', '2', '5', '龙井茶席两小时', 'teapot+herb', '88.00', '168.00', 40, 66),
  goodsItem('301', '3', '7', '鲜活大闸蟹 8 只', 'crab+lemon', '118.00', '188.00', 60, 305),
  goodsItem('302', '3', '2', '生日蛋糕 6 寸', 'birthday-cake+strawberry', '99.00', '158.00', 25, 178),
  goodsItem('303', '3', '10', '宠物洗护套餐', 'dog-face+soap', '45.00', '88.00', 70, 132),
  goodsItem('501', '5', '1', '满 100 减 30 代金券', 'admission-tickets', '9.90', '30.00', 500, 980),
  goodsItem('502', '5', '12', '双人观影券', 'clapper-board+popcorn', '59.00', '120.00', 90, 245),
  goodsItem('503', '5', '4', '剪发体验券（免费领）', 'scissors+sparkles', '0.00', '35.00', 60, 41),
  goodsItem('701', '7', '9', '运动蓝牙耳机', 'headphone', '0.00', '259.00', 10, 18),
  goodsItem('702', '7', '2', '一周早餐面包卡', 'bread+glass-of-milk', '19.00', '105.00', 30, 57),
  goodsItem('801', '8', '8', '多肉小盆栽', 'potted-plant', '300', '29.90', 45, 210),
  goodsItem('802', '8', '5', '随行保温杯', 'beverage-box', '1200', '89.00', 20, 63)
]

export const goodsOf = (id: string | number | undefined) => goods.find(one => one.id === String(id))
