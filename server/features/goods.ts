/*
 * Answers the list requests for goods, activities, discount cards and partner offers from the data
 * modules, and switches reminders for goods on and off. The goods routes are generated: each entry
 * of the plugin table goes through lists, whose handlers pass the request's fields to findGoods
 * and page the result. Handlers that act for a member call member() first, before they look
 * anything up.
 */
import { activities } from '../data/activities'
import { discountCards, giftVoucher } from '../data/benefits'
import { goodsOf, type GoodsType } from '../data/goods'
import { findGoods, goodsPlugins } from '../data/goodsCards'
import { partnerDeals, partnerMovies } from '../data/partner'
import { storeCategories } from '../data/storeCards'
import { answer, paged, refuse, type Actions, type Feature, type Fields } from '../feature'

/** Lists carry their number of pages only when asked for it; else the answer is the bare list. */
const listed = <T>(list: T[], fields: Fields) => (Number(fields.is_total) === 1 ? paged(list, fields) : paged(list, fields).list)

/**
 * Computed keys turn one plugin name into two routes: "rush" would give "&p=rush&do=homeList" and
 * "&p=rush&do=cateList". The kind narrows the goods only; the categories are the same for each
 * plugin.
 */
const lists = (plugin: string, kind: GoodsType): Actions => ({
  [`&p=${plugin}&do=homeList`]: ({ fields }) => listed(findGoods(kind, fields), fields),
  [`&p=${plugin}&do=cateList`]: () => storeCategories.map(({ cate_one, name }) => ({ id: cate_one, name }))
})

export const goods: Feature = () => ({
  ...Object.assign({}, ...Object.entries(goodsPlugins).map(([kind, plugin]) => lists(plugin, kind as GoodsType))),
  ...lists('nkcoupon', '5'),
  '&p=rush&do=follow': ({ fields, member }) => {
    member()
    // Only goods with status '1' take a reminder. An unknown id gets the same refusal as a sale
    // that has begun.
    const item = goodsOf(fields.id)
    if (!item || item.status !== '1') throw refuse('活动已经开始，直接去抢吧')
    // A missing flag counts as 0 and becomes 1. The message below is chosen from the new value, so
    // the switch has to come first.
    item.is_follow = item.is_follow ? 0 : 1
    return answer({}, item.is_follow ? '已设置提醒，开抢前通知您' : '已取消提醒')
  },
  '&p=activity&do=homeList': ({ fields }) => paged(activities, fields),
  '&p=halfcard&do=homeList': ({ fields }) => paged(discountCards, fields),
  '&p=halfcard&do=useGiftPackage': ({ fields, member }) => {
    member()
    const voucher = giftVoucher(String(fields.id))
    if (!voucher) throw refuse('礼包不存在')
    return voucher
  },
  '&p=wxapp&do=mayiMovie': ({ fields }) => ({
    list: partnerMovies.filter(movie => movie.showStatus === (fields.showType === '0' ? 1 : 0))
  }),
  '&p=wxapp&do=mayiPeriphery': ({ fields }) => ({ list: partnerDeals(fields) })
})
