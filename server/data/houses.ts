/*
 * Produces the housing listings a world starts with: building projects, homes for sale, homes to
 * let and 980 generated homes. Compact rows become forms, through project for buildings and home
 * for dwellings, and seed then wraps a form with its publisher, state and times relative to start.
 * cityHouses joins the four groups. The generated homes are computed once, on import, by
 * arithmetic on their index instead of random numbers, so their content repeats. The housing
 * advisers at the end are built on import too, from the records of people.
 */
import { picture } from '../pictures'
import type { World } from '../world'
import type { House, HouseForm } from '../world/houses'
import type { ListingState } from '../world/listings'
import { memberOf } from '../world/people'
import { storeOf } from '../world/stores'
import { DAY, HOUR, seconds } from '../world/time'
import { communities, type Community } from './communities'
import { houseLabels } from './houseLabels'
import { people } from './people'

/** The store id of the estate agency. */
export const AGENCY = '26'

/**
 * The id must exist in communities: an unknown one gives undefined, and home then fails when it
 * takes the community apart.
 */
const communityOf = (id: string) => communities.find(one => one.id === id)!
/**
 * Turns label titles into ids for one kind of listing. The same title can differ by kind: 近地铁 is 1
 * for a project or a rental but 4 for a home for sale. Titles without a match drop out, so a
 * misspelt label disappears without an error.
 */
const idsOf = (kind: 1 | 2 | 3, titles: string) =>
  titles.split(' ').flatMap(title => houseLabels[kind].find(one => one.title === title)?.id ?? [])
const rooms = ['couch-and-lamp+window', 'bed+potted-plant', 'bathtub']
/** Pictures of a home. All rooms of one home share a style. */
const pictures = (icons: string, of: string) =>
  icons ? [icons, ...rooms.filter(room => room !== icons)].map(names => picture(names, 750, 560, { of })) : []

interface Seed {
  id: string
  /** Age of the listing. */
  days: number
  /** The publisher. The default is the agency. */
  mid?: string
  state?: ListingState
  reason?: string
  fee?: number
  top?: boolean
}

/**
 * Without mid, member 21 publishes for the agency's store and releasetype is '2'; with mid there
 * is no store and releasetype is '1'. The extra hour keeps even a listing of 0 days older than
 * start. As form is spread last, a name or mobile of its own would replace the publisher's.
 */
function seed(world: World, start: number, form: HouseForm, { id, days, mid, state = 'shown', reason, fee, top }: Seed): House {
  // The member must already be in the world, because nickname and mobile are read from it below.
  const by = memberOf(world, mid ?? '21')!
  return {
    id,
    kind: 'house',
    by,
    store: mid ? undefined : storeOf(world, AGENCY),
    state,
    reason,
    fee,
    at: start - days * DAY - HOUR,
    topUntil: top ? start + 5 * DAY : 0,
    stock: 0,
    sold: 0,
    form: { name: by.nickname, mobile: by.mobile, releasetype: mid ? '1' : '2', ...form }
  }
}

/**
 * Read by position, so a new column has to go in the same place here, in each row and in the
 * destructuring inside project.
 */
type Project = [
  title: string,
  icons: string,
  /** Kind of building. */
  house_type: string,
  /** Id of its district. */
  district: string,
  address: string,
  lat: number,
  lng: number,
  /** Yuan for a square metre; 0: not known yet. */
  price: number,
  least: number,
  most: number,
  /** Days until it opens, or since. */
  opens: number,
  labels: string
]
/**
 * Position sets id and age: the first row is project 1 at 0 days, the second is project 2 at 1
 * day. Append new rows to keep existing ids. Empty icons mean no pictures, and a zero price or
 * size leaves its fields blank, as for 江南里.
 */
const projects: Project[] = [
  [
    '湖畔云庐',
    'cityscape+evergreen-tree',
    '1',
    '330104',
    '西湖区双浦镇灵山路 88 号',
    30.1462,
    120.0633,
    32800,
    98,
    143,
    -90,
    '近地铁 精装交付 人车分流 品牌物业'
  ],
  [
    '钱江壹号院',
    'cityscape+sunset',
    '1',
    '330102',
    '上城区之江路与姚江路交叉口东南角',
    30.2366,
    120.2012,
    68500,
    168,
    320,
    -200,
    '一线江景 大平层'
  ],
  [
    '未来城市科技产业园·滨水国际青年社区（二期高层组团）',
    'office-building+laptop',
    '4',
    '330107',
    '余杭区文一西路 1818 号海创园东侧 300 米',
    30.2836,
    120.0094,
    21500,
    42,
    89,
    -30,
    '低总价 近地铁 近商圈 精装交付 可注册公司'
  ],
  ['江南里', 'houses+lotus', '1', '330105', '滨江区闻涛路 2218 号', 30.2089, 120.1902, 0, 0, 0, 60, '低密度 中式庭院'],
  [
    '星汇商业中心',
    'office-building+shopping-bags',
    '2',
    '330106',
    '萧山区市心北路 801 号',
    30.2071,
    120.2668,
    45000,
    35,
    120,
    -400,
    '沿街铺面 现铺'
  ],
  ['云栖写意', 'house-with-garden+herb', '1', '330104', '西湖区转塘街道云栖路', 30.1731, 120.0889, 39600, 128, 186, -120, '山景 学校旁'],
  ['运河天境', 'houses+sunset', '1', '330103', '拱墅区丽水路 56 号', 30.3189, 120.1402, 47200, 115, 168, 25, '运河景观'],
  ['创新智慧大厦', 'office-building', '3', '330105', '滨江区江陵路 1916 号', 30.2104, 120.2167, 26800, 80, 1600, -150, '近地铁 可分割'],
  ['金沙印象', '', '1', '330109', '钱塘区金沙大道 500 号', 30.3094, 120.3221, 24300, 89, 125, -60, ''],
  ['青山湖畔', 'house-with-garden+sunset', '1', '330111', '临安区青山湖街道', 30.2497, 119.8034, 16800, 95, 138, -80, '湖景'],
  ['良渚文旅小镇', 'classical-building+evergreen-tree', '1', '330107', '余杭区良渚街道', 30.3742, 120.0391, 28900, 105, 188, -45, '低密度'],
  ['东方润园', 'cityscape+fountain', '1', '330102', '上城区钱潮路 369 号', 30.2567, 120.2141, 72000, 180, 280, 40, '市中心 会所'],
  [
    '城市驿站青年公寓',
    'cityscape+key',
    '4',
    '330106',
    '萧山区建设三路 77 号',
    30.2113,
    120.2587,
    11800,
    30,
    52,
    -20,
    '低总价 近地铁 精装交付'
  ]
]

function project(start: number, row: Project): HouseForm {
  const [title, icons, house_type, current_area, address, lat, lng, price, least, most, opens, labels] = row
  const cover_image = icons && picture(icons, 600, 450, { of: title })
  // Cuts start down to a whole DAY, so opening and delivery dates don't shift with the hour at
  // which the world starts.
  const day = Math.floor(start / DAY) * DAY
  // Sizes of the model homes: smallest, middle and largest, the largest capped at twice the
  // smallest. 98 to 143 gives 98, 121 (from 120.5) and 143; 80 to 1600 gives 80, 120 and 160.
  // Without a smallest size there are no model homes.
  const sizes = least ? [0, 0.5, 1].map(part => Math.round(least + (Math.min(most, least * 2) - least) * part)) : []
  // Other prices derive from the average: 32800 gives a minimum of 30176 and a maximum of 37720,
  // and the model homes ask 32800, 34440 and 36080. Their room count follows size: 98 and 121 get
  // 3 rooms, 143 gets 4.
  return {
    kind: 1,
    title,
    cover_image,
    images: pictures(icons, title),
    cover_video: title === '湖畔云庐' ? '/addons/videos/greenway.webm' : '',
    panorama: title === '湖畔云庐' ? picture('cityscape+evergreen-tree+lotus+sunset', 2400, 1000) : '',
    describe: `<p><b>${title}</b>位于${address}。</p><p>园林由本地团队设计，地下车库直达电梯厅；样板间每天 9:00 至 17:30 开放，到访请带身份证登记。</p>`,
    address,
    lat: String(lat),
    lng: String(lng),
    current_province: '330000',
    current_city: '330100',
    current_area,
    apartment_id: '0',
    house_type,
    elevator: '1',
    average_price: price ? String(price) : '',
    min_price: price ? String(Math.round(price * 0.92)) : '',
    max_price: price ? String(Math.round(price * 1.15)) : '',
    architecture_size: least ? String(least) : '',
    architecture_max_size: most ? String(most) : '',
    start_time: String(seconds(day + opens * DAY)),
    delivery_time: String(seconds(day + (opens + 540) * DAY)),
    developers: '杭州湖畔城市建设发展有限公司',
    investor: '湖畔控股',
    brand_dealer: '湖畔置业',
    agent_company: '湖畔置业',
    year: house_type === '1' ? '70' : '40',
    use_year: house_type === '1' ? '70' : '40',
    decoration_id: '3',
    new_ids: idsOf(1, labels),
    // The form has no field for `images`, which the server puts together from the galleries.
    plan_images: pictures(icons, title),
    house_model: sizes.map((size, index) => ({
      room: String(size < 60 ? 1 : size < 90 ? 2 : size < 130 ? 3 : size < 180 ? 4 : 5),
      office: size < 100 ? '1' : '2',
      wei: size < 100 ? '1' : '2',
      kitchen: '1',
      architecture_size: String(size),
      architecture_max_size: String(size + 4),
      orientation: '1',
      average_price: String(Math.round(price * (1 + index / 20))),
      cover_image: picture('floor-plan', 600, 450, { of: `${title}${index}` }),
      status: index === 2 ? '2' : '1'
    }))
  }
}

/**
 * Counts the whole home even if only one room is let: 滨江 朝南主卧带阳台 has 3 rooms but a size of 22.
 */
type Rooms = [room: number, office: number, wei: number]

/** Fields that homes for sale and for rent share. */
function home(
  kind: 2 | 3,
  title: string,
  icons: string,
  community: Community,
  [room, office, wei]: Rooms,
  size: number,
  labels: string
): HouseForm {
  const { id, at, region, address, name, year } = community
  // Gives a repeatable floor from 1 to 18: size 142 with 3 rooms is 997 % 18 = 7, so floor 8.
  // Buildings up to the year 2000 have 7 floors, so there the value is folded into 1 to 6, and 8
  // becomes 3.
  const floor = 1 + ((size * 7 + room) % 18)
  // Details vary with size instead of being typed in. orientation runs from 1 to 8, which skips 未知
  // at 0: size 62 with 2 rooms gives 1. 精装 or 全新装修 in title or labels sets decoration 3; otherwise
  // size picks 2 to 4. Odd sizes get fridge, washing machine and wardrobe, even ones a gas stove.
  return {
    ...region,
    kind,
    title,
    cover_image: icons && picture(icons, 600, 450, { of: title }),
    images: pictures(icons, title),
    cover_video: '',
    panorama: '',
    describe: `<p>${name}，${room}室${office}厅，${size} 平方米，采光和通风都不错。</p><p>楼下就是菜场和公交站，看房请提前一天联系。</p>`,
    address,
    lat: at.lat.toFixed(6),
    lng: at.lng.toFixed(6),
    apartment_id: id,
    apartment_name: name,
    house_type: '1',
    architecture_size: String(size),
    elevator: year > 2000 ? '1' : '2',
    room: String(room),
    office: String(office),
    wei: String(wei),
    kitchen: '1',
    current_floor: String(year > 2000 ? floor : (floor % 6) + 1),
    total_floor: year > 2000 ? '18' : '7',
    orientation: String(1 + ((size + room) % 8)),
    decoration_id: /精装|全新装修/.test(title + labels) ? '3' : String(2 + (size % 3)),
    facilities_ids: ['1', '5', '6', '7', ...(size % 2 ? ['3', '4', '8'] : ['10'])],
    [kind === 2 ? 'old_ids' : 'renting_ids']: idsOf(kind, labels)
  }
}

/**
 * price counts in ten thousands, as ordinary divides by 10000 before the call. The year fills
 * architecture_year only; home takes elevator and floors from the community's year.
 */
const sale = (price: number, year: number) => ({ price: String(price), architecture_year: String(year), use_year: '70' })
/**
 * Rentals labelled 押一付一 pass 1 and 1 for deposit and pay; if omitted, pay is 3.
 */
const rent = (type: 1 | 2, price: number, deposit = 1, pay = 3) => ({
  type: String(type),
  rent: String(price),
  deposit: String(deposit),
  pay: String(pay),
  room_number: type === 2 ? '主卧' : ''
})

/**
 * more is spread over the result of home, so it adds the price fields and can replace shared ones:
 * one rental sets house_type '4' over the usual '1'. The seed has no id because cityHouses derives
 * it from the position.
 */
type Home = [
  title: string,
  icons: string,
  community: string,
  rooms: Rooms,
  size: number,
  labels: string,
  more: object,
  seed: Omit<Seed, 'id'>
]

const forSale: Home[] = [
  [
    '翠苑一区 南北通透 满五唯一',
    'couch-and-lamp+potted-plant',
    '1',
    [2, 1, 1],
    62,
    '满五唯一 学校旁 随时看房',
    sale(268, 1988),
    { days: 0, mid: '16' }
  ],
  [
    '绿城深蓝广场 江景大三房 业主急售 全屋进口家电',
    'cityscape+couch-and-lamp',
    '2',
    [3, 2, 2],
    142,
    '江景 精装修 近地铁 带车位 诚心出售',
    { ...sale(980, 2009), panorama: picture('couch-and-lamp+bed+window+bathtub', 2400, 1000) },
    { days: 3, top: true }
  ],
  ['南肖埠 中间楼层 采光好', 'bed', '3', [2, 1, 1], 56, '近公园', sale(235, 1996), { days: 1, mid: '19' }],
  ['滨江彩虹城 四房两厅', 'houses+rainbow', '4', [4, 2, 2], 168, '满两年 品质小区', sale(860, 2006), { days: 2 }],
  ['良渚文化村 带院子', 'house-with-garden', '5', [3, 2, 2], 130, '一楼带院', sale(0, 2011), { days: 3, mid: '37' }],
  ['城西公园旁 小户型', '', '7', [1, 1, 1], 45, '', sale(198, 2014), { days: 4 }],
  ['朝晖六区 低楼层 适合长辈', 'window+potted-plant', '6', [2, 1, 1], 58, '近医院', sale(245, 1986), { days: 5, mid: '12' }],
  ['钱江新城旁 高层 精装两房', 'couch-and-lamp+sunset', '2', [2, 2, 1], 89, '精装修 近地铁', sale(620, 2009), { days: 6 }],
  [
    '信义坊 自住两房 诚心出售',
    'couch-and-lamp+window',
    '10',
    [2, 1, 1],
    71,
    '诚心出售 近公园',
    sale(326, 2002),
    { days: 8, mid: '1', state: 'off' }
  ],
  [
    '信义坊 带露台的小复式',
    'window+potted-plant',
    '10',
    [3, 1, 2],
    96,
    '随时看房',
    sale(455, 2002),
    { days: 0, mid: '1', state: 'review' }
  ],
  ['萧山开元名都 全新装修', 'bed+couch-and-lamp', '9', [3, 2, 2], 118, '精装修', sale(392, 2008), { days: 2, state: 'off' }]
]

/**
 * Rows in state 'refused' carry a reason and those in 'unpaid' a fee; the others leave both
 * undefined.
 */
const toLet: Home[] = [
  [
    '文一路 精装一房 拎包入住',
    'bed+potted-plant',
    '1',
    [1, 1, 1],
    42,
    '近地铁 独立厨卫 可养猫',
    rent(1, 3200, 1, 1),
    { days: 0, mid: '14' }
  ],
  [
    '西溪湿地旁 三室两厅 带地暖中央空调 家电齐全 适合一家人长租',
    'couch-and-lamp+evergreen-tree',
    '7',
    [3, 2, 2],
    128,
    '地暖 带车位 南北通透 家电齐全 可长租',
    rent(1, 7800, 2),
    { days: 3, top: true }
  ],
  ['滨江 朝南主卧带阳台', 'window+bed', '4', [3, 1, 1], 22, '限女生 独立卫生间', rent(2, 1850, 1, 1), { days: 1, mid: '33' }],
  ['武林广场 商住两用', 'office-building', '6', [2, 1, 1], 76, '可办公', rent(1, 0), { days: 1 }],
  ['下沙大学城 次卧', '', '8', [4, 1, 2], 14, '押一付一', rent(2, 980, 1, 1), { days: 2 }],
  [
    '未来科技城 公寓 民用水电',
    'cityscape+key',
    '7',
    [1, 1, 1],
    38,
    '民用水电 近地铁',
    { ...rent(1, 2600), house_type: '4', isLet: true },
    { days: 2 }
  ],
  ['城北 老小区 两房', 'houses', '6', [2, 1, 1], 55, '近菜场 近公园', rent(1, 2900), { days: 3, mid: '36' }],
  ['信义坊 面包店楼上的一居室', 'bed+croissant', '10', [1, 1, 1], 40, '近菜场 可养猫', rent(1, 2750, 1, 1), { days: 4, mid: '1' }],
  [
    '信义坊 次卧短租',
    'bed',
    '10',
    [2, 1, 1],
    12,
    '',
    rent(2, 1200, 1, 1),
    { days: 9, mid: '1', state: 'refused', reason: '图片与房源不符，请上传实拍图后重新提交' }
  ],
  ['信义坊 临街小开间', 'window', '10', [1, 0, 1], 25, '可办公', rent(1, 2100), { days: 1, mid: '1', state: 'unpaid', fee: 1000 }],
  ['彩虹城 三房 近幼儿园', 'houses+balloon', '4', [3, 2, 1], 105, '家电齐全', rent(1, 5600), { days: 0, state: 'review' }]
]

const looks = [
  'bed+window',
  'couch-and-lamp',
  'window+potted-plant',
  'houses',
  'bed+sunrise',
  'cityscape',
  'house-with-garden',
  'bathtub+bed'
]
/**
 * Each layout has its smallest size, to which ordinary adds 0 to 10.
 */
const layouts: [Rooms, number][] = [
  [[1, 1, 1], 38],
  [[2, 1, 1], 58],
  [[2, 2, 1], 78],
  [[3, 1, 1], 89],
  [[3, 2, 2], 118],
  [[4, 2, 2], 156]
]
const words = ['南北通透', '随时可看', '中间楼层', '近地铁口', '精心保养', '视野开阔', '安静不临街']

/** Generated homes in and around the communities, so that lists are long. */
const ordinary = Array.from({ length: 980 }, (_, index): [HouseForm, Seed] => {
  // The divisor is one less than the length, so the last community gets no generated homes.
  const place = communities[index % (communities.length - 1)]!
  // A scattered but repeatable offset from -0.018 to just under 0.018 degrees, so homes of one
  // community don't pile up on one map point. Index 0 has sine 0 and gets -0.018 for both
  // coordinates.
  const spread = (turn: number) => ((Math.abs(Math.sin(index * turn)) * 9973) % 1) * 0.036 - 0.018
  const community = { ...place, at: { lat: place.at.lat + spread(12.9898), lng: place.at.lng + spread(78.233) } }
  // An odd sum is for sale, an even one for rent: index 1 is for sale, and so is 10, as 10 + 1 is
  // odd. Without the shift every ten homes, an even number of places would tie each place to one
  // kind.
  const kind = (index + Math.floor(index / 10)) % 2 ? 2 : 3
  const [rooms, least] = layouts[(index * 5 + Math.floor(index / 7)) % layouts.length]!
  const size = least + (index % 11)
  const title = `${place.name} ${rooms[0]}室${rooms[1]}厅 ${words[index % words.length]}`
  const labels = kind === 2 ? ['满两年', '近公园', '诚心出售 随时看房'] : ['近菜场', '可长租 家电齐全', '南北通透']
  // With size 50 and a place price of 40000, a sale costs 200, and a rent is 40 * 50 + 600 = 2600.
  // Rents are thus multiples of 50.
  const price =
    kind === 2 ? sale(Math.round((size * place.price) / 10000), place.year) : rent(1, Math.round((size * place.price) / 50000) * 50 + 600)
  const form = { ...home(kind, title, looks[index % looks.length]!, community, rooms, size, labels[index % 3]!), ...price }
  // Every third home has a private publisher. Its index is a multiple of 3, so the members used
  // are 11, 14 and so on up to 35, and they must exist. Ages of 10 to 179 days keep these homes
  // older than those in forSale and toLet, which reach 9 days at most.
  return [form, { id: String(10000 + index), days: 10 + (index % 170), mid: index % 3 ? undefined : String(11 + (index % 27)) }]
})

/** All housing listings at the start. */
export const cityHouses = (world: World, start: number): House[] => [
  ...projects.map((row, index) => seed(world, start, project(start, row), { id: String(index + 1), days: index, top: !index })),
  ...[forSale, toLet].flatMap((homes, index) =>
    homes.map(([title, icons, community, rooms, size, labels, more, about], place) => {
      const form = { ...home(index ? 3 : 2, title, icons, communityOf(community), rooms, size, labels), ...more }
      // Homes for sale are numbered from 101 and rentals from 201, which leaves room for 100 in
      // each list before ids collide. Generated homes start at 10000.
      return seed(world, start, form, { ...about, id: String((index + 1) * 100 + place + 1) })
    })
  ),
  ...ordinary.map(([form, about]) => seed(world, start, form, about))
]

/**
 * Name, picture and phone come from the member, with title appended to the nickname. An unknown
 * mid fails on import.
 */
const adviser = (id: string, mid: string, title: string, corporate_name: string | null, district: string, label_list: string[]) => {
  const { nickname, avatar, mobile: phone } = people().find(one => one.mid === mid)!
  return { id, nickname: `${nickname}${title}`, avatar, corporate_name, city: '杭州市', district, label_list, phone }
}

/**
 * The ids are also the keys of adviserPages, so change both together.
 */
export const advisers = [
  adviser('1', '21', '', '湖畔置业文三路店', '西湖区', ['从业 8 年', '熟悉城西']),
  adviser('2', '22', '', '钱江安家', '上城区', ['江景房', '贷款方案']),
  adviser('3', '23', '（新房团购负责人）', '未来城市房产经纪服务有限公司余杭分公司', '余杭区', ['新房', '团购价']),
  adviser('4', '35', '', null, '滨江区', ['租房'])
]

/** Additional texts on the pages of housing advisers. */
export const adviserPages: Record<string, { describe: string; qq?: string; wechat?: string }> = {
  1: {
    describe: '<p>在城西住了二十年，翠苑、古荡的每个小区都跑过。</p><p>先听您的预算和通勤，再一起看房；晚上 9 点前都能回消息。</p>',
    qq: '3180021',
    wechat: 'zhixia-home'
  },
  2: { describe: '<p>专做江景和改善型住宅，熟悉商贷与公积金组合方案。</p>', wechat: 'luming-river' },
  3: { describe: '<p>新房团购每周六上午集中看房，有接送车。</p>', qq: '8820023', wechat: 'muyun-new' },
  4: { describe: '' }
}
