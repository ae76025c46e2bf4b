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
export const tagsOf: Record<string, string[]> = {
  美食: ['停车方便', '可预约', '包厢'],
  甜品饮品: ['现做', '可外带'],
  丽人: ['免费停车', '需预约'],
  休闲: ['安静', '无线网络'],
  亲子: ['有母婴室', '家长陪同'],
  生活: ['上门服务', '开发票'],
  运动: ['淋浴间', '储物柜'],
  宠物: ['24 小时急诊', '可寄养']
}

/** What single stores have beside the usual; offers that are no goods of the platform. */
export const special: Record<string, { offers?: Record<string, Offer>; [more: string]: unknown }> = {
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
    offers: { halfcard: { name: '湖畔卡会员锅底半价' } }
  },
  7: { memberred: 2, deliverystatus: 1 },
  10: { attestation: { attestation: 2, bondflag: 1 } },
  11: { is_business: 0, deliverystatus: 1 },
  13: {
    logo: '',
    memberred: 1,
    deliverystatus: 1,
    attestation: { attestation: 2, bondflag: 1 }
  },
  16: { logo: '', tags: [] },
  20: {
    offers: {
      activity: { name: '周六新手攀岩体验课', price: '59.00' }
    }
  },
  21: { is_business: 0 }
}
