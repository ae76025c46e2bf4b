import { picture } from '../pictures'
import { people } from './people'

type Text = string

const newHouse = (
  id: Text,
  title: Text,
  icons: Text,
  house_type: number,
  address: Text,
  average_price: number | null,
  size: number | null,
  max: number | null,
  status: number,
  label_list: Text[]
) => ({
  id,
  title,
  cover_image: icons && picture(icons, 600, 450),
  house_type,
  address,
  average_price,
  architecture_size: size,
  architecture_max_size: max,
  status,
  label_list,
  create_time: '2026-12-18'
})

export const newHouses = [
  newHouse('1', '湖畔云庐', 'cityscape+evergreen-tree', 1, '西湖区双浦镇灵山路 88 号', 32800, 98, 143, 1, [
    '近地铁',
    '精装交付',
    '人车分流',
    '品牌物业'
  ]),
  newHouse('2', '钱江壹号院', 'bridge-at-night', 1, '上城区之江路与姚江路交叉口东南角', 68500, 168, 320, 1, ['一线江景', '大平层']),
  newHouse(
    '3',
    '未来城市科技产业园·滨水国际青年社区（二期高层组团）',
    'office-building+laptop',
    4,
    '余杭区文一西路 1818 号海创园东侧 300 米',
    21500,
    42,
    89,
    1,
    ['低总价', '双地铁', '近商圈', '带装修', '可注册公司']
  ),
  newHouse('4', '江南里', 'houses+lotus', 1, '滨江区闻涛路 2218 号', null, null, null, 2, ['低密度', '中式庭院']),
  newHouse('5', '星汇商业中心', 'convenience-store+shopping-bags', 2, '萧山区市心北路 801 号', 45000, 35, 120, 1, ['沿街铺面', '现铺']),
  newHouse('6', '云栖写意', 'house-with-garden+herb', 1, '西湖区转塘街道云栖路', 39600, 128, 186, 1, ['山景', '学校旁']),
  newHouse('7', '运河天境', 'sunset+sailboat', 1, '拱墅区丽水路 56 号', 47200, 115, 168, 2, ['运河景观']),
  newHouse('8', '创新智慧大厦', 'office-building', 3, '滨江区江陵路 1916 号', 26800, 80, 1600, 1, ['地铁上盖', '可分割']),
  newHouse('9', '金沙印象', '', 1, '钱塘区金沙大道 500 号', 24300, 89, 125, 1, []),
  newHouse('10', '青山湖畔', 'national-park', 1, '临安区青山湖街道', 16800, 95, 138, 1, ['湖景', '绿道']),
  newHouse('11', '良渚文旅小镇', 'classical-building+evergreen-tree', 1, '余杭区良渚街道', 28900, 105, 188, 1, ['低密度']),
  newHouse('12', '东方润园', 'fountain+cityscape', 1, '上城区钱潮路 369 号', 72000, 180, 280, 2, ['市中心', '会所'])
]

const home = (
  id: Text,
  title: Text,
  icons: Text,
  rooms: [number, number, number],
  size: number,
  elevator: number,
  price: number,
  releasetype: number,
  label_list: Text[]
) => ({
  id,
  title,
  cover_image: icons && picture(icons, 600, 450),
  room: rooms[0],
  office: rooms[1],
  wei: rooms[2],
  architecture_size: size,
  elevator,
  price,
  releasetype,
  label_list,
  status: 2,
  create_time: '2026-12-20'
})

export const oldHouses = [
  home('1', '翠苑一区 南北通透 满五唯一', 'couch-and-lamp+potted-plant', [2, 1, 1], 62, 2, 268, 1, ['满五唯一', '学校旁', '随时看房']),
  home('2', '绿城深蓝广场 江景大三房 业主急售 全屋进口家电', 'cityscape+couch-and-lamp', [3, 2, 2], 142, 1, 980, 2, [
    '江景',
    '精装修',
    '近地铁',
    '带车位',
    '诚心出售'
  ]),
  home('3', '南肖埠 中间楼层 采光好', 'bed', [2, 1, 1], 56, 2, 235, 1, ['近公园']),
  home('4', '滨江彩虹城 四房两厅', 'houses+rainbow', [4, 2, 2], 168, 1, 860, 2, ['满两年', '品质小区']),
  home('5', '良渚文化村 带院子', 'house-with-garden', [3, 2, 2], 130, 2, 0, 1, ['一楼带院']),
  home('6', '城西公园旁 小户型', '', [1, 1, 1], 45, 1, 198, 2, []),
  home('7', '朝晖六区 低楼层 适合长辈', 'potted-plant+window', [2, 1, 1], 58, 2, 245, 1, ['一楼', '近医院']),
  home('8', '钱江新城 高层 精装两房', 'sunset+couch-and-lamp', [2, 2, 1], 89, 1, 620, 2, ['精装修', '近地铁'])
]

const rental = (
  id: Text,
  title: Text,
  icons: Text,
  type: number,
  rooms: [number, number],
  rent: number,
  releasetype: number,
  label_list: Text[],
  deposit = 1,
  pay = 3
) => ({
  id,
  title,
  cover_image: icons && picture(icons, 600, 450),
  type,
  room: rooms[0],
  office: rooms[1],
  wei: 1,
  rent,
  releasetype,
  label_list,
  deposit,
  pay,
  status: 2,
  create_time: '2026-12-22'
})

export const rentals = [
  rental('1', '文三路 精装一房 拎包入住', 'bed+potted-plant', 1, [1, 1], 3200, 1, ['近地铁', '独立厨卫', '可养猫'], 1, 1),
  rental('2', '西溪湿地旁 三室两厅 带地暖中央空调 家电齐全 适合一家人长租', 'couch-and-lamp+evergreen-tree', 1, [3, 2], 7800, 2, [
    '地暖',
    '带车位',
    '南北通透',
    '家电齐全',
    '可长租'
  ]),
  rental('3', '滨江 朝南主卧带阳台', 'window+bed', 2, [3, 1], 1850, 1, ['限女生', '独立卫生间'], 1, 1),
  rental('4', '武林广场 商住两用', 'office-building', 1, [2, 1], 0, 2, ['可办公']),
  rental('5', '下沙大学城 次卧', '', 2, [4, 1], 980, 2, ['押一付一'], 1, 1),
  rental('6', '未来科技城 公寓 民用水电', 'key+cityscape', 1, [1, 1], 2600, 2, ['民用水电', '近地铁']),
  rental('7', '城北 老小区 两房', 'houses', 1, [2, 1], 2900, 1, ['近菜场', '近公园'])
]

const adviser = (id: Text, mid: Text, title: Text, corporate_name: Text | null, district: Text, label_list: Text[]) => {
  const { nickname, avatar, mobile: phone } = people().find(one => one.mid === mid)!
  return { id, nickname: `${nickname}${title}`, avatar, corporate_name, city: '杭州市', district, label_list, phone }
}

export const advisers = [
  adviser('1', '21', '', '湖畔置业文三路店', '西湖区', ['从业 8 年', '熟悉城西']),
  adviser('2', '22', '', '钱江安家', '上城区', ['江景房', '贷款方案']),
  adviser('3', '23', '（新房团购负责人）', '未来城市房产经纪服务有限公司余杭分公司', '余杭区', ['新房', '团购价']),
  adviser('4', '35', '', null, '滨江区', ['租房'])
]
