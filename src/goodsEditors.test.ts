import { testEditors } from './testEditors'

/** The forms for what a store sells. */
testEditors(
  {
    'flash sale': { page: 'pages/subPages/createCommodity/index?type=rush&id=102', saves: 'saveGoods', store: '2' },
    'group buy': { page: 'pages/subPages/createCommodity/index?type=groupon&id=192', saves: 'saveGoods', store: '2' },
    // With specs, the stock is the sum of their stocks.
    'team buy': {
      page: 'pages/subPages/createCommodity/index?type=fightgroup&id=302',
      saves: 'saveGoods',
      store: '2',
      bound: { 商品库存: true }
    },
    bargain: { page: 'pages/subPages/createCommodity/index?type=bargain&id=702', saves: 'saveGoods', store: '2' },
    // Each coupon can be used once.
    coupon: {
      page: 'pagesA/cardcoupongoods/cardcoupongoods?id=507',
      saves: 'saveCoupon',
      store: '2',
      bound: { 使用次数: ['the last digit replaced'] }
    },
    activity: { page: 'pages/subPages2/coursegoods/establishDoods/establishDoods?id=908&sid=2', saves: 'createActivityApi', store: '2' },
    'activity with variants': {
      page: 'pages/subPages2/coursegoods/establishDoods/establishDoods?id=903&sid=2',
      saves: 'createActivityApi',
      store: '2'
    },
    dish: { page: 'pages/subPages2/management/addGoods/addGoods?id=904', saves: 'saveDeliveryGoods', store: '2' },
    'dish with sizes': { page: 'pages/subPages2/management/addGoods/addGoods?id=923', saves: 'saveDeliveryGoods', store: '2' }
  },
  { dish: { page: 'pages/subPages2/management/addGoods/addGoods', saves: 'saveDeliveryGoods', store: '2' } }
)
