/*
 * Defines the lists with tabs, where the block itself holds no items: each tab carries a
 * request_link, a query with p and do that names the action to call. Tabs may share one link and
 * differ only in an extra field, as the dating tabs do with gneder and the vehicle tabs with
 * status. What a list shows is named per tab in options and options5, but once in params, as
 * goods_type, in the options2 lists. In those, total equals the number of tabs, written as a
 * string.
 */
import { picture } from '../../../pictures'
import { byPosition, type Block } from './block'

/**
 * Each list below takes this default, so one change here recolours them all.
 */
const plain = { background: '#ffffff', selectBg: '#D62B0D', defaultBg: '#4E5969', marginBottom: '6' }
/**
 * Turns the array of tabs into C0, C1 and so on, so the first tab written is the first by key:
 * nearby has the store list at C0 and the flash sales at C1. The tabs are plain objects with no
 * common type, so the compiler does not notice a misspelt field.
 */
const tabs = (id: string, params: object, data: object[], style: object = plain): Block => ({ id, params, style, data: byPosition(data) })

/** Tabbed lists. Each tab names the action that lists its items. */
export const tabbedLists = {
  nearby: tabs('options', { categoryloading: '' }, [
    { type: 'store', nickname: '附近好店', request_link: 'p=store&do=homeList&order=2' },
    { type: 'rush', nickname: '限时抢购', request_link: 'p=rush&do=homeList' },
    { type: 'pocket', nickname: '街坊消息', request_link: 'p=pocket&do=infoList' },
    { type: 'groupon', nickname: '超值团购', request_link: 'p=groupon&do=homeList' },
    { type: 'coupon', nickname: '优惠券', request_link: 'p=coupon&do=homeList' },
    { type: 'fight', nickname: '好友拼团', request_link: 'p=nkfightgroup&do=homeList' },
    { type: 'bargain', nickname: '一起砍价', request_link: 'p=bargain&do=homeList' }
  ]),
  everyday: tabs('options5', { categoryloading: '' }, [
    { goods_type: 'recruit', name: '最新职位', request_link: 'p=recruit&do=homeList' },
    { goods_type: 'house', house_type: '3', name: '附近租房', request_link: 'p=house&do=rentingList' },
    { goods_type: 'vehicle', status: 1, name: '找车主', request_link: 'p=vehicle&do=homeList' },
    { goods_type: 'vehicle', status: 2, name: '找乘客', request_link: 'p=vehicle&do=homeList' },
    { goods_type: 'headline', name: '本地头条', request_link: 'p=headline&do=HeadlineList' },
    { goods_type: 'citycard', name: '同城名片', request_link: 'p=citycard&do=homeList' },
    { goods_type: 'yellowpage', name: '电话本', request_link: 'p=yellowpage&do=homeList' }
  ]),
  houses: tabs('options2', { goods_type: 'house', total: '3', largelabel: '0' }, [
    { house_title: '新房', request_link: 'p=house&do=newHouseList' },
    { house_title: '二手房', request_link: 'p=house&do=oldHouseList' },
    { house_title: '租房', request_link: 'p=house&do=rentingList' }
  ]),
  homemaking: tabs('options2', { goods_type: 'housekeep', total: '3', largelabel: '0' }, [
    { name: '附近阿姨', request_link: 'p=housekeep&do=getNewStorelist' },
    { name: '到家服务', request_link: 'p=housekeep&do=getServicelist' },
    { name: '邻居需求', request_link: 'p=housekeep&do=getDemandlist' }
  ]),
  dating: tabs('options2', { goods_type: 'dating', total: '3', largelabel: '0' }, [
    { name: '推荐', request_link: 'p=dating&do=homeList' },
    { name: '男生', gneder: 1, request_link: 'p=dating&do=homeList' },
    { name: '女生', gneder: 2, request_link: 'p=dating&do=homeList' }
  ]),
  food: tabs(
    'options2',
    {
      goods_type: 'rush',
      total: '1',
      categoryloading: '0',
      class_list: [
        { id: '1', title: '美食' },
        { id: '2', title: '甜品饮品' },
        { id: '3', title: '丽人' },
        { id: '4', title: '休闲' },
        { id: '5', title: '亲子' },
        { id: '6', title: '生活' }
      ]
    },
    [{ name: '全部抢购', request_link: 'p=rush&do=homeList' }]
  )
}

/**
 * The tabbed lists are spread in last, so one named areaSelect or shopJoin would replace the entry
 * above it. They are the same objects as in tabbedLists, not copies, and a change made through one
 * name shows through the other.
 */
export const listsBlocks: Record<string, Block> = {
  areaSelect: { id: 'area_select', params: {}, style: { marginBottom: '6' } },
  shopJoin: {
    id: 'shop_join',
    params: { title: '商家入驻', text: '把店开到邻居的手机里，首月免费' },
    data: byPosition([
      {
        imgurl: picture('croissant', 100, 100),
        title: '麦田烘焙',
        text: '3 分钟前入驻',
        linkurl: 'pagesA/merchantcustomization/merchantcustomization?sid=2'
      },
      {
        imgurl: picture('bouquet', 100, 100),
        title: '暖阳花店',
        text: '1 小时前入驻',
        linkurl: 'pagesA/merchantcustomization/merchantcustomization?sid=8'
      }
    ])
  },
  ...tabbedLists
}
