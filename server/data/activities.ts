import { picture } from '../pictures'
import { seededStore } from './stores'

export interface Activity {
  id: string
  sid: string
  goods_name: string
  icons: string
  logo: string
  address: string
  catename: string
  price: string
  minprice: string
  maxprice: string
  [more: string]: unknown
}

const activity = (
  id: string,
  sid: string,
  goods_name: string,
  icons: string,
  catename: string,
  price: string,
  minprice = '',
  maxprice = ''
): Activity => ({
  id,
  sid,
  goods_name,
  icons,
  logo: picture(icons, 600, 600),
  address: seededStore(sid).address,
  catename,
  price,
  minprice,
  maxprice
})

/** Events and courses that people sign up for. */
export const activities: Activity[] = [
  activity('1101', '20', '周六新手攀岩体验课 教练全程陪同', 'person-climbing+sparkles', '运动', '59.00'),
  activity('1102', '5', '明前龙井炒茶半日课', 'teapot+herb', '手作', '168.00', '168.00', '298.00'),
  activity('1103', '2', '小小面包师：和爸爸妈妈一起烤一个自己名字的吐司，带回家当早餐', 'baguette-bread+child', '亲子', '88.00'),
  activity('1104', '15', '周五读书夜：聊聊城市里的河', 'books+hot-beverage', '沙龙', '0.00'),
  activity('1105', '19', '尤克里里零基础四周班', 'guitar+musical-notes', '音乐', '399.00', '399.00', '699.00'),
  activity('1106', '8', '圣诞花环手作', 'bouquet+wrapped-gift', '手作', '128.00')
]
