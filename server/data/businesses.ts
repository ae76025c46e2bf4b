/*
 * Fills the directory of local businesses: two levels of categories, twenty entries, and the
 * banners, group and terms shown around them. cityBusinesses runs a local builder over handwritten
 * facts; it looks up member and store in the given world and derives dates, phone, pictures and
 * figures from the id. The entries refer to categories by ids that come from positions, so the
 * table of trades and the entries have to change together.
 */
import { picture } from '../pictures'
import { qrSvg } from '../qr'
import type { World } from '../world'
import type { Business, BusinessForm } from '../world/directory'
import { memberOf } from '../world/people'
import { storeOf } from '../world/stores'
import { DAY, HOUR } from '../world/time'

/**
 * Single spaces separate the names, so a name cannot contain one.
 */
const kinds = (text: string) => text.split(' ')
/**
 * Order decides the ids of businessCategories, so append new trades and kinds. Moving 汽车 from
 * fifth place would leave 502, used by the roadside rescue, pointing elsewhere. A tenth trade
 * would get the id 10, which does not fit one_class, a single character.
 */
const trades: [name: string, kinds: string[]][] = [
  ['生活服务', kinds('搬家 开锁 送水 洗衣 保洁')],
  ['维修', kinds('家电维修 管道疏通 手机维修 水电安装')],
  ['便民', kinds('证件照 打印复印 快递点 药店')],
  ['餐饮', kinds('烘焙 小吃 团餐')],
  ['汽车', kinds('洗车保养 道路救援 驾校')],
  ['教育', kinds('托班 书法 乐器')],
  ['宠物', kinds('宠物医院 寄养')]
]
/** Ids of the second level start with the parent's id: "103" is the third child of "1". */
export const businessCategories = trades.map(([name, names], at) => ({
  id: String(at + 1),
  name,
  list: names.map((kind, index) => ({ id: `${at + 1}0${index + 1}`, name: kind }))
}))

/**
 * The builder takes by, sid, state, reason, until and top for itself; whatever else is given
 * replaces a generated form field. until counts days from start and may be negative.
 */
type More = Partial<BusinessForm> & { by?: string; sid?: string; state?: Business['state']; reason?: string; until?: number; top?: boolean }

/** Businesses of the directory. 林小满 owns one in each state. */
export function cityBusinesses(world: World, start: number): Business[] {
  // Without options an entry is in the state shown for 200 days, has no store and is looked up
  // under member '0'. The position is a pair with latitude first, and both numbers become strings
  // in the form.
  const business = (
    id: string,
    name: string,
    icons: string,
    two_class: string,
    distid: string,
    address: string,
    [lat, lng]: [number, number],
    desc: string,
    { by = '0', sid, state = 'shown', reason, until = 200, top, ...more }: More = {}
  ): Business => {
    // Splitting an empty string gives one empty part, so first is '' for entry 505. Its logo then
    // stays '' and its thumbs stay an empty list.
    const [first, ...others] = icons.split('+')
    const logo = first ? picture(first, 200, 200) : ''
    // Turns 501, 502 and so on into 1, 2 and so on. An id below 500 would give a negative number
    // and a time after start.
    const number = Number(id) - 500
    // For 514 the number is 14: at lies 98 hours before start, pv is 3038 % 3000 = 38 and kept is
    // 182 % 90 = 2. thumbs starts with the picture of all icons together, followed by one for each
    // icon after the first, so its three icons give three pictures, with tones 6, 7 and 0. An
    // empty desc keeps detail empty instead of leaving bare opening hours. more is spread last, so
    // a given mobile replaces the generated one.
    return {
      id,
      kind: 'business',
      by: memberOf(world, by),
      store: sid ? storeOf(world, sid) : undefined,
      state,
      reason,
      at: start - number * 7 * HOUR,
      topUntil: top ? start + 20 * DAY : 0,
      until: start + until * DAY,
      stock: 0,
      sold: 0,
      fee: 9900,
      form: {
        ...{ pageid: '', name, address, desc, distid, two_class, logo },
        lat: String(lat),
        lng: String(lng),
        logos: logo,
        provinceid: '330000',
        areaid: '330100',
        one_class: two_class[0]!,
        detail: desc && `<p>${desc}</p><p>营业时间 08:00 到 20:00，节假日照常。价格以到店或上门前确认的为准。</p>`,
        mobile: `0571870${String(10000 + number * 371).slice(-5)}`,
        wechat_number: '',
        wechat_qrcode: '',
        wechat_qrcodes: '',
        thumbs: first ? [icons, ...others].map((names, index) => picture(names, 750, 750, { tone: (number + index) % 8 })) : [],
        storeid: sid ?? '',
        meralid: '2',
        pv: (number * 217) % 3000,
        share: (number * 5) % 40,
        kept: (number * 13) % 90,
        ...more
      }
    }
  }
  // Entries 514 to 519 belong to member 1 and cover different stages: shown with 5 days left,
  // unpaid, in review, refused with a reason, off, and expired. The expired one, 519, keeps the
  // state shown and differs just by its until of -3, so state alone does not tell whether an entry
  // still runs. In 507, claimmoney '0.00' is a non-empty string and therefore truthy, unlike a
  // missing one. Ages follow from the ids, so the position in this array does not affect them.
  return [
    business(
      '501',
      '顺达搬家',
      'delivery-truck+package+couch-and-lamp',
      '101',
      '330103',
      '拱墅区石祥路 59 号',
      [30.3289, 120.1587],
      '居民搬家、长途搬运、钢琴搬运，明码标价。',
      {
        by: '36',
        top: true,
        mobile: '13805711036',
        wechat_number: 'shunda_banjia',
        wechat_qrcode: qrSvg('weixin://contacts/profile/shunda_banjia')
      }
    ),
    business(
      '502',
      '急开锁（公安备案）',
      'locked-with-key+key',
      '102',
      '330104',
      '西湖区古墩路 120 号',
      [30.2831, 120.1079],
      '24 小时，15 分钟到门口。',
      {
        by: '19',
        mobile: '13805711019',
        wechat_number: 'zhang_suo19',
        wechat_qrcode: qrSvg('weixin://contacts/profile/zhang_suo19'),
        querymoney: '1.00'
      }
    ),
    business(
      '503',
      '杭州安心家电制冷设备维修服务有限公司城西服务站',
      'wrench+snowflake+electric-plug',
      '201',
      '330104',
      '西湖区留下街道西溪路 698 号天堂软件园旁边小巷进去第二个门',
      [30.2619, 120.0701],
      '空调、冰箱、洗衣机、热水器上门维修，修不好不收费，配件保修一年，支持开发票。',
      { by: '2', mobile: '13900000000' }
    ),
    business('504', '清泉送水', 'droplet+potable-water', '103', '330102', '上城区秋涛路 18 号', [30.2438, 120.1873], '桶装水半小时送达。', {
      by: '33'
    }),
    business('505', '老街照相馆', '', '301', '330102', '上城区清河坊 38 号', [30.2402, 120.1694], '', { sid: '21', by: '35' }),
    business('506', '城北疏通', 'plunger+shower', '202', '330103', '拱墅区丽水路 88 号', [30.3216, 120.1402], '马桶、地漏、化粪池。', {
      claimmoney: '9.90',
      querymoney: '2.00'
    }),
    business(
      '507',
      '信义坊图文快印',
      'printer+open-book',
      '302',
      '330103',
      '拱墅区信义坊步行街 30 号',
      [30.3041, 120.1428],
      '打印、复印、装订，毕业论文加急。',
      {
        claimmoney: '0.00'
      }
    ),
    business(
      '508',
      '阿福洗车',
      'automobile+sponge+bubbles',
      '501',
      '330104',
      '西湖区文一西路 210 号',
      [30.2872, 120.0926],
      '手洗 35 元，内饰吸尘免费。',
      { by: '13' }
    ),
    business(
      '509',
      '毛孩子宠物医院',
      'dog-face+cat-face',
      '701',
      '330103',
      '拱墅区莫干山路 620 号',
      [30.3012, 120.1236],
      '24 小时急诊，疫苗和体检可以预约。',
      {
        sid: '10',
        by: '25'
      }
    ),
    business(
      '510',
      '小太阳托班',
      'sun-with-face+teddy-bear',
      '601',
      '330108',
      '滨江区江南大道 96 号',
      [30.2096, 120.2052],
      '一岁半到三岁，小班六人。',
      { by: '26' }
    ),
    business(
      '511',
      '运河边道路救援',
      'sos-button+tractor',
      '502',
      '330103',
      '拱墅区小河路 466 号',
      [30.3301, 120.1367],
      '搭电、换胎、拖车，全城 30 分钟。',
      { by: '15' }
    ),
    business(
      '512',
      '翰墨书法',
      'writing-hand+scroll',
      '602',
      '330102',
      '上城区河坊街 180 号 2 楼',
      [30.2404, 120.17],
      '成人和孩子都教，第一节课免费。',
      { by: '37' }
    ),
    business(
      '513',
      '百姓大药房',
      'pill+stethoscope',
      '304',
      '330106',
      '余杭区五常大道 170 号',
      [30.2573, 120.0418],
      '医保定点，夜间送药。',
      { by: '32' }
    ),
    business(
      '514',
      '麦田烘焙',
      'croissant+baguette-bread+birthday-cake',
      '401',
      '330103',
      '拱墅区信义坊步行街 17 号',
      [30.3046, 120.1421],
      '每天现烤，也接生日蛋糕和下午茶订单。',
      {
        by: '1',
        sid: '2',
        until: 5,
        mobile: '13800000000'
      }
    ),
    business(
      '515',
      '小满家的周末手作面包与意式咖啡体验教室（运河天地二期店）',
      'bread+person-raising-hand',
      '401',
      '330103',
      '拱墅区运河天地二期 3 楼',
      [30.3188, 120.1411],
      '周末带孩子来揉面。',
      {
        by: '1',
        state: 'unpaid'
      }
    ),
    business(
      '516',
      '麦田咖啡车',
      'hot-beverage+delivery-truck',
      '402',
      '330104',
      '西湖区北山街 32 号',
      [30.2571, 120.1462],
      '哪里有市集就开到哪里。',
      {
        by: '1',
        state: 'review'
      }
    ),
    business('517', '小满花车', 'bouquet+sunflower', '105', '330103', '拱墅区小河直街 50 号', [30.3241, 120.1359], '每周五送一束花。', {
      by: '1',
      state: 'refused',
      reason: '行业分类和介绍对不上，请重新选择'
    }),
    business('518', '小满闲置摊', 'shopping-bags', '105', '330103', '拱墅区桥弄街 2 号', [30.3203, 120.1385], '周末摆摊，东西不多。', {
      by: '1',
      state: 'off'
    }),
    business(
      '520',
      '周师傅水电',
      'wrench+light-bulb',
      '204',
      '330103',
      '拱墅区和睦新村 12 幢',
      [30.3118, 120.1216],
      '修跳闸、换龙头、装灯具，先报价再动手。',
      {
        by: '2',
        mobile: '13900000000'
      }
    ),
    business('519', '小满代收点', 'package', '303', '330103', '拱墅区文晖路 12 号', [30.2914, 120.1531], '晚上十点前都能取件。', {
      by: '1',
      until: -3
    })
  ]
}

/** Banners at the top of the directory. */
export const directoryAdverts = [
  {
    thumb: picture('open-book+telephone-receiver+house', 750, 300, { title: '家里有事找谁', text: '搬家开锁修家电，一个电话' }),
    link: 'pages/subPages2/phoneBook/phoneClass/phoneClass'
  },
  {
    thumb: picture('convenience-store+megaphone+sparkles', 750, 300, { title: '把店放进电话本', text: '前 30 天免费展示' }),
    link: 'pages/subPages2/phoneBook/enterForm/enterForm'
  }
]
/**
 * communqrcode encodes the group's name as plain text, unlike the contact codes of the entries
 * above, which hold a weixin address.
 */
export const directoryGroup = {
  communimg: picture('busts-in-silhouette+telephone-receiver', 200, 200),
  commundesc: '找师傅、问价格，街坊帮你参谋',
  communname: '湖畔便民服务群',
  communqrcode: qrSvg('湖畔便民服务群'),
  systel: '0571-88886666'
}
export const entryTerms =
  '<p>1. 请填写真实的商家名称、地址和联系方式。</p><p>2. 平台会在提交后审核，通过后开始展示。</p><p>3. 付费类型到期前可以续费，到期后不再展示。</p><p>4. 不得发布违法或与行业无关的内容。</p>'
