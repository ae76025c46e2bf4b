/*
 * Builds the seed data for opening a store and for a few forms of choice. The local helper in
 * cityApplicants lays a handful of fields over a blank store of member 1, and each application
 * then adds or replaces what differs. The choice lists share one numbering helper, so a title's
 * place in its list decides its id.
 */
import { shopPicture, signPicture } from '../pictures'
import type { World } from '../world'
import { memberOf } from '../world/people'
import { blankStore, type Store } from '../world/stores'

/** 林小满 has applied for more stores. One application is unpaid, one in review and one refused. */
export function cityApplicants(world: World): Store[] {
  // Later spreads win: blankStore fills each field, the named ones replace its defaults, and more
  // comes last so that a row can override even those. Store 34 relies on this, because its empty
  // logo must replace the picture made from its name.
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

/**
 * Both memberships show this same text; each \n starts a new line of it.
 */
const creditNotes =
  '付多少存多少，全部存为您在本店的余额。\n到店消费时由店员从余额扣款，不另打折。\n余额只能在本店使用，不会过期，不能提现。'

/** Memberships that stores sell to their customers. The buyer gets the price as credit. */
export const memberships = [
  { id: '1', name: '尝鲜储值卡', price: '19.90', is_hot: 0, detail: creditNotes },
  { id: '2', name: '常客储值卡', price: '128.00', is_hot: 1, detail: creditNotes }
]

/**
 * Ids are strings that count from 1, so '50-100 人' in scale gets id '3'. A title inserted before
 * others renumbers them; append new ones instead.
 */
const choices = (...titles: string[]) => titles.map((title, index) => ({ id: String(index + 1), title }))

/** Options of the company profile. */
export const companyChoices = {
  nature: choices('个体经营', '民营企业', '国有企业', '外资企业'),
  scale: choices('20 人以下', '20-50 人', '50-100 人', '100 人以上'),
  industry: choices('餐饮', '零售', '生活服务', '教育培训', '运动健身')
}

export const hotelServices = choices('免费停车', '含早餐', '可带宠物', '行李寄存', '接送站')
