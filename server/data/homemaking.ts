import dayjs from 'dayjs'
import { iconPicture, picture } from '../pictures'
import type { World } from '../world'
import type { Listing } from '../world/listings'
import { memberOf } from '../world/people'
import { DAY, HOUR } from '../world/time'
import { people } from './people'
import { seededStore } from './stores'

const service = (id: string, name: string, icons: string, price: string, salenum: number, label: string[]) => ({
  id,
  name,
  logo: icons && picture(icons, 300, 300),
  price,
  salenum,
  label
})

export const homemakingServices = [
  service('1', '日常保洁 3 小时', 'broom+sponge', '128.00', 2310, ['自带工具', '满意再付']),
  service('2', '新房开荒保洁（含玻璃、厨房重油污、地面除胶，按套内面积计价）', 'bucket+window', '680.00', 96, ['两人上门', '送除尘']),
  service('3', '空调清洗', 'snowflake+soap', '89.00', 1204, ['当天上门']),
  service('4', '窗帘拆洗', 't-shirt+bubbles', '15.00', 420, ['上门取送']),
  service('5', '水电维修', 'wrench+light-bulb', '60.00', 655, ['30 分钟响应', '先报价']),
  service('6', '月嫂 26 天', 'baby-bottle+baby', '12800.00', 38, ['持证', '可面试']),
  service('7', '上门喂猫', 'cat-face', '35.00', 512, ['拍视频']),
  service('8', '开锁换锁', '', '120.00', 230, [])
]

const offers = (...ids: string[]) =>
  homemakingServices.filter(({ id }) => ids.includes(id)).map(({ id, name, logo, price, salenum }) => ({ id, name, logo, price, salenum }))
const sure = [iconPicture('check-mark-button')]

/** Stores of the city that come to the house; their ids are the stores' own. */
const storeProvider = (sid: string, name: string, label: string[], services: string[]) => {
  const store = seededStore(sid)
  return {
    id: sid,
    mid: '',
    service_type: 1,
    name,
    long_logo: store.thumb,
    logo: store.logo,
    address: store.address,
    badges: sure,
    label,
    at: store.at,
    service: offers(...services)
  }
}
const personProvider = (id: string, mid: string, about: string, address: string, label: string[], services: string[]) => {
  const { nickname, avatar, at } = people().find(one => one.mid === mid)!
  return {
    id,
    mid,
    service_type: 2,
    name: `${nickname}${about}`,
    long_logo: avatar,
    address,
    badges: [] as string[],
    label,
    at,
    service: offers(...services)
  }
}

export const providers = [
  storeProvider('23', '泡泡洗衣 · 居家清洁', ['洗衣', '窗帘', '地毯', '日常保洁'], ['1', '4']),
  personProvider('51', '2', '', '拱墅区和睦新村', ['水电', '灯具', '空调'], ['3', '5']),
  storeProvider('10', '毛孩子宠物医院 · 上门照看', ['喂猫', '遛狗'], ['7']),
  personProvider(
    '52',
    '3',
    ' 月子餐与新生儿照护（十二年经验，持高级母婴护理师证）',
    '滨江区长河街道江南大道 588 号恒鑫大厦附近',
    ['月嫂', '育儿嫂', '月子餐', '产后恢复', '早教'],
    ['6']
  ),
  personProvider('53', '36', '开锁', '', [], ['8'])
]

type Row = [
  mid: string,
  typename: string,
  days: number,
  address: string,
  detail: string,
  icons: string[],
  more?: { isTop?: boolean; hideprivate?: number }
]
const rows: Row[] = [
  [
    '14',
    '日常保洁',
    1,
    '西湖区文三路 128 号 3 幢',
    '两室一厅，重点是厨房和卫生间，家里有猫。',
    ['broom', 'sponge', 'bathtub', 'window', 'cat-face'],
    { isTop: true }
  ],
  ['3', '家电维修', 2, '滨江区江南大道与西兴路交叉口东北侧春江花月苑 12 幢 2 单元 1802 室', '洗衣机脱水时很响，排水也慢。', []],
  ['28', '钟点工', 9, '萧山区市心中路', '每周三次，做两个人的晚饭，口味清淡。', ['curry-rice'], { hideprivate: 1 }]
]

/** What people look for when the city begins. */
export const cityDemands = (world: World, start: number): Listing<'demand'>[] =>
  rows.map(([mid, typename, days, address, detail, icons, { isTop, hideprivate = 0 } = {}], index) => ({
    id: String(index + 1),
    kind: 'demand',
    by: memberOf(world, mid),
    at: start - (index + 1) * HOUR,
    state: 'shown',
    topUntil: isTop ? start + 3 * DAY : 0,
    stock: 0,
    sold: 0,
    form: {
      typename,
      visitingtime: `${dayjs(start + days * DAY).format('YYYY-MM-DD')} 14:00`,
      address,
      detail,
      thumbs: icons.map(name => picture(name, 400, 400)),
      hideprivate
    }
  }))
