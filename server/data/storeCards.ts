import type { Fields } from '../feature'
import { regionTree } from './cities'
import { goods } from './goods'
import { stores, type Store } from './stores'

const names = ['美食', '甜品饮品', '丽人', '休闲', '亲子', '生活', '运动', '宠物']
/** The categories of the city's stores, as filters send them in `cate_one`. */
export const storeCategories = names.map((name, index) => ({ cate_one: String(index + 1), name, list: [] }))

/** Sort orders of store lists, as filters send them in `order`. */
export const storeOrders = [
  { title: '智能推荐', val: '1' },
  { title: '距离最近', val: '2' },
  { title: '评分最高', val: '3' },
  { title: '人气最高', val: '4' }
]

interface Offer {
  name: string
  price?: string
  oldprice?: string
}
const goodsKinds: Record<string, string> = { 1: 'active', 2: 'groupon', 3: 'fightgroup', 5: 'coupon', 7: 'bargain' }
const sold = { active: '', coupon: '', fightgroup: '', groupon: '', halfcard: '', packages: '', bargain: '' }

const tagsOf: Record<string, string[]> = {
  美食: ['停车方便', '可预约', '包厢'],
  甜品饮品: ['现做', '可外带'],
  丽人: ['免费停车', '需预约'],
  休闲: ['安静', '无线网络'],
  亲子: ['有母婴室', '家长陪同'],
  生活: ['上门服务', '开发票'],
  运动: ['淋浴间', '储物柜'],
  宠物: ['24 小时急诊', '可寄养']
}

/** What single stores have beside the usual. */
const special: Record<string, object> = {
  1: {
    memberred: 1,
    deliverystatus: 1,
    panorama: 1,
    videourl: 1,
    tags: ['老字号', '停车方便', '包厢', '宝宝椅', '可开发票', '会员折上折'],
    offers: { halfcard: { name: '湖畔卡会员周三 8 折' }, packages: { name: '生日当天送长寿面一碗' } }
  },
  2: { deliverystatus: 1, videourl: 1 },
  3: {
    deliverystatus: 1,
    panorama: 1,
    offers: { halfcard: { name: '湖畔卡会员锅底半价' }, coupon: { name: '满 200 减 40 代金券', price: '19.90', oldprice: '40.00' } }
  },
  7: { memberred: 2, deliverystatus: 1 },
  10: { attestation: { attestation: 2, bondflag: 1 } },
  11: { is_business: 0, deliverystatus: 1 },
  13: {
    logo: '',
    memberred: 1,
    deliverystatus: 1,
    attestation: { attestation: 2, bondflag: 1 },
    offers: {
      active: { name: '鲜肉小馄饨加葱油拌面单人早餐套餐，周一到周五 9 点前可用', price: '9.90', oldprice: '22.00' },
      groupon: { name: '四人夜宵拼盘', price: '88.00', oldprice: '146.00' },
      coupon: { name: '满 30 减 8' }
    }
  },
  16: { logo: '', tags: [] },
  17: { offers: { groupon: { name: '单色美甲加手部护理', price: '68.00', oldprice: '158.00' } } },
  20: {
    offers: {
      activity: { name: '周六新手攀岩体验课', price: '59.00' },
      groupon: { name: '单人全天票', price: '79.00', oldprice: '128.00' }
    }
  },
  21: { is_business: 0 }
}

function kilometres(store: Store, lat: number, lng: number): number {
  const degree = Math.PI / 180
  const north = (Number(store.lat) - lat) * degree
  const east = (Number(store.lng) - lng) * degree * Math.cos(lat * degree)
  return Math.hypot(north, east) * 6371
}

const distanceText = (away: number) => (away < 1 ? `${Math.round(away * 100) * 10}m` : `${away.toFixed(1)}km`)

export interface Position {
  lat?: string | number
  lng?: string | number
}
const monthlySales = (store: Store) => ((Number(store.sid) * 379) % 1900) + 46

/** Stores as every list of the app shows them. Without a position they have no distance. */
export function storeCards({ lat, lng }: Position = {}, list: Store[] = stores) {
  return list.map(store => {
    const { offers, ...more } = (special[store.sid] ?? {}) as { offers?: Record<string, Offer> }
    const own = goods
      .filter(item => item.sid === store.sid && goodsKinds[item.type])
      .map(item => [goodsKinds[item.type], { name: item.goods_name, price: item.price, oldprice: item.oldprice }])
    return {
      id: store.sid,
      storename: store.storename,
      logo: store.logo,
      shop_url: '',
      score: store.score,
      storehours: `营业时间：${store.hours}`,
      address: store.address,
      catename: store.category,
      distance: lat && lng ? distanceText(kilometres(store, Number(lat), Number(lng))) : '',
      salesVolume: monthlySales(store),
      is_business: 1,
      memberred: 0,
      deliverystatus: 0,
      panorama: 0,
      videourl: 0,
      attestation: { attestation: Number(store.sid) % 3 ? 2 : 0, bondflag: Number(store.sid) % 2 },
      tags: tagsOf[store.category] ?? [],
      goods: { ...sold, ...Object.fromEntries(own), ...offers },
      ...more
    }
  })
}

const districts = regionTree.flatMap(province => province.area.flatMap(city => city.dist))

/** The stores that a list or search asks for, in the order it asks for. */
export function findStores({ search = '', cate_one, region_id, order, lat, lng }: Fields): Store[] {
  const category = storeCategories.find(one => one.cate_one === String(cate_one ?? ''))?.name
  const district = districts.find(({ id }) => id === String(region_id ?? ''))?.name ?? ''
  const word = String(search).trim()
  const found = stores.filter(
    store =>
      (!category || store.category === category) &&
      store.address.startsWith(district) &&
      `${store.storename}${store.category}`.includes(word)
  )
  const ranks: Record<string, (store: Store) => number> = {
    2: store => (lat && lng ? kilometres(store, Number(lat), Number(lng)) : 0),
    3: store => -Number(store.score),
    4: store => -monthlySales(store)
  }
  const rank = ranks[String(order ?? '')]
  return rank ? found.sort((one, other) => rank(one) - rank(other)) : found
}
