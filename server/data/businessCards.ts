/*
 * Creates the business cards of the city from a table of rows, together with the trades, plans and
 * terms around them. cityCards joins a row with its member, who supplies name, phone, picture and
 * position, and derives the figures from the row's place in the table. Times count from the start
 * passed in, and the members must already exist in the world.
 */
import type { World } from '../world'
import type { BusinessCard, CardPlan } from '../world/businessCards'
import { memberOf } from '../world/people'
import { DAY, HOUR } from '../world/time'
import { cities, regionTree } from './cities'
import { districtOf } from './places'

/**
 * Numbers the children from 1 behind the parent's id: trade 3 gets 301, 302 and 303. The fixed 0
 * suits up to nine children, and the rows below refer to these ids.
 */
const trade = (id: string, name: string, ...below: string[]) => ({
  id,
  name,
  childrens: below.map((one, index) => ({ id: `${id}0${index + 1}`, name: one }))
})

/** Professions, by trade. */
export const cardTrades = [
  trade('1', '房产', '二手房', '租房', '装修设计'),
  trade('2', '法律', '合同纠纷', '婚姻家事'),
  trade('3', '互联网', '设计', '开发', '运营'),
  trade('4', '维修', '家电', '木工', '水电'),
  trade('5', '医疗', '口腔', '儿科'),
  trade('6', '餐饮', '烘焙', '私房菜'),
  trade('7', '生活服务', '活动', '跑腿', '家政'),
  trade('8', '教育', '学科辅导', '艺术')
]

export const cardMeals: CardPlan[] = [
  { id: '1', name: '体验版', day: 7, price: 0 },
  { id: '2', name: '月卡', day: 30, price: 990 },
  { id: '3', name: '年卡', day: 365, price: 6800 }
]
export const cardTops: CardPlan[] = [
  { id: '11', name: '置顶一天', day: 1, price: 200 },
  { id: '12', name: '置顶一周', day: 7, price: 990 }
]

export const cardTerms = `<h3>名片发布协议条款</h3>
<p>1. 名片上的姓名、公司和联系方式应当真实，并由本人发布。</p>
<p>2. 手机号、微信号和地址是否公开由您决定，随时可以在编辑名片时更改。</p>
<p>3. 冒用他人身份、发布违法或虚假信息的名片会被下架，费用不退。</p>
<p>4. 名片在有效期内展示，到期后可以续费。</p>`

/**
 * The last part replaces generated form fields; days and isTop are taken out of it first and do
 * not land in the form.
 */
type Row = [
  mid: string,
  position: string,
  company: string,
  trade: string,
  desc: string,
  more?: Partial<BusinessCard['form']> & { days?: number; isTop?: boolean }
]
const rows: Row[] = [
  ['21', '置业顾问', '湖畔置业', '101', '八年只做城西，带看随叫随到。', { isTop: true, branch: '文三路店' }],
  ['22', '律师', '浙江江岸律师事务所', '201', '劳动、合同、婚姻家事，首次咨询免费。', { branch: '民商事部' }],
  [
    '23',
    '首席体验设计师兼产品负责人',
    '未来城市智慧生活科技（杭州）有限公司',
    '301',
    '小程序、应用、品牌视觉。',
    { branch: '用户体验与品牌创新中心', address: '余杭区文一西路 969 号未来科技城海创园 18 幢 B 座 1206 室（从东门进，右手边电梯）' }
  ],
  ['24', '', '', '401', '', { show_mobile: '0', show_wechat: '0', show_addr: '0', wechat: '' }],
  ['25', '主治医师', '城西口腔门诊', '501', '种植、正畸、儿童牙科。', { branch: '种植科' }],
  ['1', '店主', '麦田烘焙', '601', '每天现烤，也接生日蛋糕和下午茶订单。', { branch: '门店', days: 200 }],
  ['1', '主理人', '湖畔周末手作市集与社区面包节筹备小组', '701', '想摆摊的街坊来找我。', { branch: '招商', days: 3, show_mobile: '0' }],
  ['15', '木匠', '陈记木作', '402', '老家具翻新，定做书架和餐桌，榫卯活都接。', { branch: '工坊' }],
  ['19', '高级技师', '张师傅家电维修', '401', '空调、冰箱、洗衣机，修不好不收钱。', { branch: '城西服务点' }],
  ['18', '前端工程师', '江畔软件', '302', '周末接小程序和网站，先聊清楚再动手。', { branch: '研发部' }],
  ['26', '语文老师', '', '801', '小学阅读与写作，小班，只在周末。'],
  ['30', '主厨', '阿Ken 私房菜', '602', '一天只做两桌，提前三天订。', { branch: '厨房' }],
  ['2', '骑手', '湖畔同城跑腿', '702', '拱墅、西湖两区，半小时到。', { branch: '城北站', show_wechat: '0' }],
  ['36', '工长', '郑家装修队', '103', '水电改造和旧房翻新，报价包干，不加项。', { branch: '施工部' }]
]

export function cityCards(world: World, start: number): BusinessCard[] {
  const province = regionTree[0]!
  const city = province.area[0]!
  return rows.map(([mid, position, company, two_class, desc, { days = 90, isTop, ...more } = {}], index) => {
    // Also sets the age and the figures, so moving a row changes them. Card 14 dates from 14 * 5 =
    // 70 hours before start and has 154 % 80 = 74 likes.
    const id = index + 1
    const by = memberOf(world, mid)!
    // The district comes from the member's position and must be spelled alike in regionTree, since
    // countyid is found by name and stays '' without a match.
    const name = districtOf(cities[0]!, by.at)
    // In the form, two_class[0] is the first character, 4 for 402, which holds while trade ids
    // have one digit. more is spread last, so a row can set its own address, but lat, lng and
    // countyid still follow the member.
    return {
      id: String(id),
      kind: 'card',
      by,
      state: 'shown',
      at: start - id * 5 * HOUR,
      topUntil: isTop ? start + 20 * DAY : 0,
      stock: 0,
      sold: 0,
      form: {
        name: by.nickname,
        mobile: by.mobile,
        wechat: `hupan_${mid.padStart(4, '0')}`,
        company,
        branch: '',
        position,
        desc,
        address: `杭州市${name}`,
        lat: String(by.at.lat),
        lng: String(by.at.lng),
        provinceid: province.id,
        cityid: city.id,
        countyid: city.dist.find(one => one.name === name)?.id ?? '',
        one_class: two_class[0]!,
        two_class,
        logo: by.avatar,
        show_mobile: '1',
        show_wechat: '1',
        show_addr: '1',
        until: start + days * DAY,
        pv: (id * 131) % 2000,
        share: (id * 3) % 20,
        likes: (id * 11) % 80,
        keepers: (id * 7) % 60,
        ...more
      }
    }
  })
}
