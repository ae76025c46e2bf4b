/*
 * Supplies the phone book and the business cards. Two small builders, `listing` and `card`, turn
 * positional arguments into records and derive plausible counters from the id, so the numbers are
 * the same on each run. Ids must therefore be numeric strings. `cardTrades` keeps trades in order
 * of first appearance, which makes 房产 number 1 and 法律 number 2; reordering the cards renumbers the
 * filters.
 */
import { picture } from '../pictures'

/**
 * Id '6' gives the phone number 0571-87000006, 6 * 217 = 1302 views, 78 in `total_collect` and 30
 * shares. An empty icon leaves `logo` empty, and an empty tuple leaves `at` undefined, as for
 * 老街照相馆. `more` is spread last and can replace any field, such as `mid`; its type is plain
 * `object`, so a misspelled key is not reported.
 */
const listing = (
  id: string,
  name: string,
  icon: string,
  oneCateName: string,
  twoCateName: string,
  address: string,
  [lat, lng]: [number, number] | [],
  desc: string,
  more: object = {}
) => ({
  id,
  name,
  logo: icon && picture(icon, 200, 200),
  oneCateName,
  twoCateName,
  address,
  at: lat && lng ? { lat, lng } : undefined,
  desc,
  mobile: `0571-8700${id.padStart(4, '0')}`,
  showtel: 1,
  mid: '2',
  pv: (Number(id) * 217) % 3000,
  collectNum: 0,
  total_collect: (Number(id) * 13) % 90,
  share: (Number(id) * 5) % 40,
  top_is: '0',
  ...more
})

/** Businesses of the phone book. */
export const listings = [
  listing(
    '1',
    '顺达搬家',
    'delivery-truck',
    '生活服务',
    '搬家',
    '拱墅区石祥路 59 号',
    [30.3289, 120.1587],
    '居民搬家、长途搬运、钢琴搬运，明码标价。',
    { top_is: '1' }
  ),
  listing(
    '2',
    '急开锁（公安备案）',
    'locked-with-key',
    '生活服务',
    '开锁',
    '西湖区古墩路 120 号',
    [30.2831, 120.1079],
    '24 小时，15 分钟到门口。'
  ),
  listing(
    '3',
    '杭州安心家电制冷设备维修服务有限公司城西服务站',
    'wrench',
    '维修',
    '家电维修',
    '西湖区留下街道西溪路 698 号天堂软件园旁边小巷进去第二个门',
    [30.2619, 120.0701],
    '空调、冰箱、洗衣机、热水器上门维修，修不好不收费，配件保修一年，支持开发票。'
  ),
  listing('4', '清泉送水', 'droplet', '生活服务', '送水', '上城区秋涛路 18 号', [30.2438, 120.1873], '桶装水半小时送达。'),
  listing('5', '老街照相馆', '', '便民', '证件照', '上城区清河坊 38 号', [], ''),
  listing('6', '城北疏通', 'plunger', '维修', '管道疏通', '拱墅区丽水路', [30.3216, 120.1402], '马桶、地漏、化粪池。', { mid: '0' })
]

/**
 * Works like `listing`, with its own multipliers: id '7' gives 917 views, 49 in `total_collect`
 * and 77 in `laud`. All cards share one address unless `more` replaces it. A member can hold
 * several cards, as member 1 does, so look cards up by `id` and not by `mid`.
 */
const card = (
  id: string,
  mid: string,
  position: string,
  company: string,
  one_class_title: string,
  two_class_title: string,
  desc: string,
  more: object = {}
) => ({
  id,
  mid,
  position,
  company,
  address: '杭州市西湖区文三路',
  one_class_title,
  two_class_title,
  desc,
  branch: '',
  show_mobile: '1',
  pv: (Number(id) * 131) % 2000,
  total_collect: (Number(id) * 7) % 60,
  laud: (Number(id) * 11) % 80,
  top_is: '0',
  ...more
})

/** Business cards; names, faces and phones are those of the people themselves. */
export const cityCards = [
  card('1', '21', '置业顾问', '湖畔置业', '房产', '二手房', '八年只做城西，带看随叫随到。', { top_is: '1' }),
  card('2', '22', '律师', '浙江江岸律师事务所', '法律', '合同纠纷', '劳动、合同、婚姻家事，首次咨询免费。'),
  card('3', '23', '首席体验设计师兼产品负责人', '未来城市智慧生活科技（杭州）有限公司', '互联网', '设计', '小程序、应用、品牌视觉。'),
  card('4', '24', '', '', '维修', '', '', { show_mobile: '0' }),
  card('5', '25', '主治医师', '城西口腔门诊', '医疗', '口腔', '种植、正畸、儿童牙科。'),
  card('6', '1', '店主', '麦田烘焙', '餐饮', '烘焙', '每天现烤，也接生日蛋糕和下午茶订单。', { branch: '门店' }),
  card('7', '1', '主理人', '湖畔周末手作市集与社区面包节筹备小组', '生活服务', '活动', '想摆摊的街坊来找我。')
]

/** Trades of the business cards; filters name them by position, from 1. */
export const cardTrades = [...new Set(cityCards.map(({ one_class_title }) => one_class_title))]
