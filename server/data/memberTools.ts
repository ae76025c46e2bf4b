/*
 * Holds the tools of the user centre as one flat list, built by a small helper that turns an icon
 * name into a picture. No field marks where a row ends: the rows come only from counting in fives,
 * and the blank lines in the source merely show them. A tool added or removed in the middle
 * therefore shifts all later ones, and the rows no longer match their subjects. Replace a tool in
 * its place, or change the list by whole rows of five.
 */
import { iconPicture } from '../pictures'

/**
 * kefuflag defaults to 0. Customer service is the only tool that sets it to 1, and also the only
 * one with an empty link, since it has no page to open. A link may carry a query, such as id=1,
 * that selects what its page shows.
 */
const tool = (title: string, icon: string, link: string, kefuflag = 0) => ({ title, icon: iconPicture(icon), link, kefuflag })

/**
 * The tools of the user centre: five in a row, one row for each subject, the most used ones first.
 * Tools that a service offers on its own "我的" page are missing here.
 */
export const memberTools = [
  tool('优惠券', 'admission-tickets', 'pages/subPages/coupon/coupon'),
  tool('我的红包', 'red-envelope', 'pages/subPages/redpacket/myredpacket'),
  tool('收货地址', 'round-pushpin', 'pages/subPages/receivingAddress/receivingAddress'),
  tool('联系客服', 'headphone', '', 1),
  tool('设置', 'gear', 'pages/mainPages/userset/userset'),

  tool('我的帖子', 'memo', 'pages/subPages/myPost/myPost'),
  tool('我的跑腿', 'motor-scooter', 'pagesA/Sendexpress/RiderOrderlist/RiderOrderlist'),
  tool('家政订单', 'broom', 'pages/subPages2/homemaking/myorderForm/myorderForm?type=1'),
  tool('我的名片', 'card-index', 'pages/subPages/businesscard/mycard/mycard'),
  tool('个人主页', 'bust-in-silhouette', 'pages/subPages/homepage/homepage/homepage'),

  tool('话费充值', 'mobile-phone', 'pages/subPages2/voucherCenter/voucherCenter'),
  tool('缴电费', 'light-bulb', 'pagesA/payment/Feerecharge?type=electricitybill'),
  tool('积分商城', 'wrapped-gift', 'pages/subPages/integral/integralShop/integralShop'),
  tool('消费记录', 'receipt', 'pages/subPages/consumptionRecords/consumptionRecords'),
  tool('核销记录', 'check-mark-button', 'pages/subPages/writeRecord/index'),

  tool('店铺中心', 'convenience-store', 'pages/subPages/merchant/merchantHome/merchantHome'),
  tool('骑手中心', 'person-biking', 'pagesA/Sendexpress/RiderCenter/RiderCenter'),
  tool('业务员中心', 'briefcase', 'pagesA/Sendexpress/Salesman/Salesman'),
  tool('分销中心', 'money-bag', 'pages/subPages/dealer/index/index'),
  tool('认证中心', 'shield', 'pages/subPages/attestationCenter/index?rzType=1'),

  tool('推广任务', 'megaphone', 'pagesA/promotionTask/promotionTask/promotionTaskList'),
  tool('我的任务', 'clipboard', 'pagesA/promotionTask/promotionTask/promotionMyList'),
  tool('邀请有礼', 'love-letter', 'pagesA/Balancetransfer/MyPromotion/MyPromotion'),
  tool('看直播', 'television', 'pagesA/liveNow/live/liveList'),
  tool('城市答题', 'books', 'pagesA/Public/AnswerQuestions/AnswerQuestions'),

  tool('一起砍价', 'carpentry-saw', 'pages/subPages/bargin/barginlist/barginlist'),
  tool('好友助力', 'handshake', 'pages/subPages/friendshelp/friendshelp?id=1'),
  tool('瓜分红包', 'party-popper', 'pagesA/Dividetheredenvelope/Dividetheredenvelope?id=1'),
  tool('幸运抽奖', 'slot-machine', 'pages/subPages2/drawGame/drawGame?id=1'),
  tool('购物抽奖', 'shopping-bags', 'pages/subPages2/lottery/lotteryIndex/lotteryIndex?id=1')
]
