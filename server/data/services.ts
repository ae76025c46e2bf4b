/*
 * Builds the catalogue of services for the home page and the search. Each entry joins a link with
 * an icon, a larger picture and search words, and the service's own name is the first of those
 * words. `findServices` compares a text with these words over both lists, so a new service becomes
 * searchable just by being added to one of them.
 */
import { iconPicture, picture } from '../pictures'

const designed = (type: number) => `pages/mainPages/index/diypage?type=${type}`
/**
 * The title is encoded because it is Chinese text inside a query string, where a character such as
 * & would also end the parameter early.
 */
const posts = (id: number, title: string) =>
  `pagesA/econdaryClassification/econdaryClassification?id=${id}&title=${encodeURIComponent(title)}`
const housing = 'pages/subPages2/houseproperty'

/** A link to a service, with the words that find the service in the search. */
const way = (name: string, icon: string, link: string, words = '') => ({
  name,
  icon: iconPicture(icon),
  picture: picture(icon, 600, 450),
  link,
  words: [name, ...words.split(' ').filter(Boolean)]
})

/** The menu of the home page. */
export const mainServices = [
  way(
    '美食外卖',
    'steaming-bowl',
    'pages/subPages2/businessCenter/businessCenter',
    '点餐 订餐 叫餐 送餐 早餐 早饭 午饭 午餐 晚饭 晚餐 夜宵 吃饭'
  ),
  way('限时抢购', 'high-voltage', designed(3), '秒杀 特价'),
  way('超值团购', 'admission-tickets', designed(4), '套餐 电影票'),
  way('领券中心', 'money-with-wings', designed(5), '优惠券 代金券 折扣'),
  way('附近好店', 'convenience-store', 'pages/mainPages/store/list', '商家 商户 商铺 店铺'),
  way('找房租房', 'house-with-garden', designed(20), '房子 买房 看房 中介'),
  way('求职招聘', 'briefcase', 'pages/subPages2/hirePlatform/recruitmentList/recruitmentList', '找工作 上班 兼职 全职 招工 招人 打工'),
  way('顺风车', 'automobile', 'pages/subPages2/hitchRide/index/index', '拼车 打车 搭车 叫车 用车 出租车 网约车 回家 货运'),
  way('家政服务', 'broom', designed(18), '保洁 打扫 钟点工 阿姨 保姆 月嫂 清洗 维修 修理 装修'),
  way('同城信息', 'newspaper', designed(9), '便民信息 发布 帖子 求助'),
  way('酒店预订', 'hotel', 'pagesA/hotelhomepage/hotelhomepage', '宾馆 旅馆 民宿 住宿 订房 开房'),
  way('跑腿代办', 'motor-scooter', 'pagesA/Sendexpress/AgentList/AgentList', '代买 买药 买菜 排队 挂号 同城取送 遛狗'),
  way('寄快递', 'package', 'pagesA/Sendexpress/Sendexpress', '快递 寄件 物流 包裹 邮寄'),
  way('电话本', 'telephone', 'pages/subPages2/phoneBook/phoneBook', '黄页 电话 便民电话 开锁 搬家 疏通 送水'),
  way('话费充值', 'mobile-phone', 'pages/subPages2/voucherCenter/voucherCenter', '充话费 手机充值 流量 生活缴费'),
  way('同城相亲', 'two-hearts', designed(16), '交友 征婚 找对象 红娘 脱单 恋爱'),
  way('同城名片', 'identification-card', designed(13), '人脉'),
  way('同城活动', 'tent', designed(14), '周末 亲子 遛娃 课程 报名 培训 露营'),
  way('小摊市集', 'red-paper-lantern', 'pagesA/HomePageCustomization/HomePageCustomization', '夜市 摆摊 地摊 特产'),
  way('每日签到', 'calendar', 'pages/subPages/signdesk/index/index', '积分')
]

/** Services that only the search offers. */
export const otherServices = [
  way('租房', 'key', `${housing}/rentahouse/rentahouse`, '出租 合租 整租 公寓'),
  way('二手房', 'houses', `${housing}/secondhandhouse/secondhandhouse`, '买房 卖房'),
  way('新房', 'building-construction', `${housing}/anewhouse/anewhouse`, '楼盘 买房'),
  way('二手闲置', 'shopping-bags', posts(1, '二手闲置'), '旧货 家具 转让 跳蚤市场'),
  way('宠物领养', 'cat-face', posts(4, '宠物领养'), '猫 狗 寻宠'),
  way('失物招领', 'handshake', posts(5, '邻里互助'), '丢了 捡到 寻物'),
  way('缴电费', 'light-bulb', 'pagesA/payment/Feerecharge?type=electricitybill', '电费 水电 缴费 生活缴费'),
  way('积分商城', 'wrapped-gift', 'pages/subPages/integral/integralShop/integralShop', '积分 兑换 礼品'),
  way('看直播', 'television', 'pagesA/liveNow/live/liveList'),
  way('湖畔卡', 'credit-card', 'pages/mainPages/memberCard/memberCard', '会员 会员卡 办卡'),
  way('理发', 'barber-pole', `pages/mainPages/store/list?search=${encodeURIComponent('理发')}`, '剪头发 剪发 做头发 美发 烫发 染发'),
  way('商家入驻', 'convenience-store', 'pages/mainPages/Settled/Settled', '开店 入驻 加盟')
]

/** Finds services for a search text, the best match first. The text may be longer than a service's word: "租房子" finds "租房". */
export function findServices(text: string) {
  // 2 stands for a word equal to the text, 1 for a word that contains the text or is contained in
  // it, 0 for no match. For "租房", the service 租房 scores 2 and 找房租房 scores 1. An empty text is
  // contained in every word, so it gives every service 1. The words themselves must not be empty,
  // or they would match any text; `way` filters such entries out.
  const closeness = ({ words }: (typeof mainServices)[number]) =>
    words.includes(text) ? 2 : words.some(word => word.includes(text) || text.includes(word)) ? 1 : 0
  // A closeness of 0 is falsy, so the filter drops services without a match. The sort is stable:
  // equal scores keep the order of the lists, with the home page menu first. "租房子" gives both 找房租房
  // (through its word 房子) and 租房 a 1, so 找房租房 comes first. The sort works on the new array and
  // leaves the two lists untouched.
  return [...mainServices, ...otherServices].filter(closeness).sort((one, other) => closeness(other) - closeness(one))
}
