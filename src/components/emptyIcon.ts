/** Icons by the words in the text. The first match wins. */
const iconsByText: [RegExp, string][] = [
  [/找到|关键词/, 'search'],
  [/登录|会员|客户|邀请|好友|顾问|红娘|介绍人/, 'friends-o'],
  [/购物车|菜|点餐/, 'cart-o'],
  [/红包/, 'envelop-o'],
  [/券/, 'coupon-o'],
  [/奖|上榜/, 'medal-o'],
  [/物流|包裹/, 'logistics'],
  [/评论|评价|留言|私信|来信|消息/, 'comment-o'],
  [/预约|签到/, 'calendar-o'],
  [/余额|积分|提现|交易|收益|佣金|转赠|记录|充值/, 'bill-o'],
  [/订单|退款|任务/, 'orders-o'],
  [/地址|行程|小区|地区|车/, 'location-o'],
  [/收藏/, 'star-o'],
  [/视频|直播/, 'video-o'],
  [/照片|全景|素材/, 'photo-o'],
  [/房/, 'home-o'],
  [/名片|简历/, 'idcard'],
  [/职位|招/, 'bag-o'],
  [/店|商户|商家/, 'shop-o'],
  [/商品/, 'goods-collect-o'],
  [/分类/, 'apps-o'],
  [/通知|公告/, 'volume-o']
]

/** The icon for the text of an empty list. */
export const emptyIcon = (text = '') => iconsByText.find(([words]) => words.test(text))?.[1] ?? 'description-o'
