import { shopPicture, signPicture } from '../pictures'
import type { World } from '../world'
import { memberOf } from '../world/people'
import { blankStore, type Store } from '../world/stores'

/** 林小满 has applied for more stores. One application is unpaid, one in review and one refused. */
export function cityApplicants(world: World): Store[] {
  const apply = (sid: string, storename: string, icons: string, application: Store['application'], more: Partial<Store>): Store => ({
    ...blankStore(sid, memberOf(world, '1')!),
    storename,
    icons,
    application,
    logo: signPicture(storename),
    thumb: shopPicture(storename, icons),
    mobile: '13800000000',
    introduction: `<p>${storename}，邻居开的店。</p>`,
    ...more
  })
  return [
    apply('31', '麦田烘焙（滨江店）', 'baguette-bread+croissant', 'unpaid', {
      category: '甜品饮品',
      kinds: ['201'],
      address: '滨江区江汉路 1515 号'
    }),
    apply('32', '麦田咖啡车', 'hot-beverage+delivery-truck', 'review', {
      category: '甜品饮品',
      kinds: ['202'],
      address: '西湖区北山街 32 号'
    }),
    apply('33', '小满花车', 'bouquet+sunflower', 'refused', { category: '生活', kinds: ['601'], address: '拱墅区小河直街 50 号' }),
    apply('34', '小满家的周末手作面包与意式咖啡体验教室（运河天地二期店）', 'bread+person-raising-hand', 'uncertified', {
      logo: '',
      category: '亲子',
      kinds: ['501'],
      address: '拱墅区运河天地二期 3 楼'
    })
  ]
}

/** Prices of opening a store. */
export const storePlans = [
  { id: '1', name: '基础版', days: 365, price: '365.00' },
  { id: '2', name: '专业版', days: 365, price: '980.00' },
  { id: '3', name: '体验版', days: 30, price: '0.00' }
]

/** Memberships that stores sell to their customers. */
export const memberships = [
  {
    id: '1',
    name: '月卡',
    price: '19.90',
    is_hot: 0,
    detail: '30 天内到店消费 9.5 折，每次都算。\n生日当天送招牌小食一份。\n开通后立即生效，不退不换。'
  },
  {
    id: '2',
    name: '年卡',
    price: '128.00',
    is_hot: 1,
    detail: '365 天内到店消费 9 折，外卖免配送费。\n每月送 10 元店内红包一个。\n开通后 7 天内没有使用过，可以全额退款。'
  }
]

const choices = (...titles: string[]) => titles.map((title, index) => ({ id: String(index + 1), title }))

/** Options of the company profile. */
export const companyChoices = {
  nature: choices('个体经营', '民营企业', '国有企业', '外资企业'),
  scale: choices('20 人以下', '20-50 人', '50-100 人', '100 人以上'),
  industry: choices('餐饮', '零售', '生活服务', '教育培训', '运动健身')
}

export const hotelServices = choices('免费停车', '含早餐', '可带宠物', '行李寄存', '接送站')
