/*
 * Turns a table of housing communities into records with an address, a position and region ids,
 * and works out further facts for a community on demand. factsOf computes its figures from the id,
 * year and price alone, so the same community gives the same answer on each call and nothing has
 * to be stored.
 */
import { regionTree } from './cities'

/** Housing communities: address, year of construction and price of a square metre. */
const rows: [
  id: string,
  name: string,
  icons: string,
  district: string,
  street: string,
  lat: number,
  lng: number,
  year: number,
  price: number
][] = [
  ['1', '翠苑一区', 'houses+evergreen-tree', '西湖区', '文一路 122 号', 30.2869, 120.1268, 1988, 43000],
  ['2', '绿城深蓝广场', 'cityscape+sailboat', '上城区', '之江路 928 号', 30.2318, 120.1897, 2009, 69000],
  ['3', '南肖埠', 'houses', '上城区', '凯旋路 226 号', 30.2637, 120.1968, 1996, 41000],
  ['4', '滨江彩虹城', 'houses+rainbow', '滨江区', '江南大道 3880 号', 30.1934, 120.1769, 2006, 51000],
  ['5', '良渚文化村', 'house-with-garden+herb', '余杭区', '良渚街道风情大道', 30.3689, 120.0322, 2011, 29000],
  ['6', '朝晖六区', 'houses+potted-plant', '拱墅区', '朝晖路 180 号', 30.2874, 120.1663, 1986, 42000],
  ['7', '西溪永乐城', 'cityscape+evergreen-tree', '余杭区', '五常大道 488 号', 30.2507, 120.0286, 2014, 36000],
  ['8', '金沙学府', 'houses+books', '钱塘区', '学林街 666 号', 30.3121, 120.3447, 2015, 24000],
  ['9', '萧山开元名都花园', 'houses+fountain', '萧山区', '市心中路 818 号', 30.1866, 120.2636, 2008, 33000],
  ['10', '信义坊小区', 'houses+sunset', '拱墅区', '信义坊步行街 60 号', 30.3049, 120.1418, 2002, 46000],
  ['11', '临平山北人才共有产权住宅与幸福邻里中心（三期）', '', '临平区', '北沙东路 199 号', 30.4236, 120.3021, 2021, 0]
]

/**
 * Taken by position: all rows are placed in the first city of the first province in regionTree.
 */
const [province] = regionTree
const city = province!.area[0]!

/**
 * The district name has to match one in that city's list, or loading fails at the lookup of its
 * id. 西湖区, third in the list, gives current_area 330104.
 */
export const communities = rows.map(([id, name, icons, district, street, lat, lng, year, price]) => ({
  id,
  name,
  icons,
  district,
  address: district + street,
  at: { lat, lng },
  /** Province, city and district, as the housing forms send them. */
  region: {
    current_province: province!.id,
    current_city: city.id,
    current_area: city.dist.find(one => one.name === district)!.id
  },
  year,
  price
}))
export type Community = (typeof communities)[number]

export function factsOf({ id, name, address, icons, year, price }: Community) {
  // Between 18,000 and 107,000 in steps of 1,000. The year 1988 gives a remainder of 26 and so
  // 44,000; its density below is 1.2 + 8 / 8 = 2.2, which makes an architecture_size of 96,800.
  const size = 18000 + ((year * 37) % 90) * 1000
  const density = 1.2 + (year % 12) / 8
  // A community without icons gets only these two fields, so callers have to cope with the others
  // being undefined.
  if (!icons) return { construction: '住宅', describe: '' }
  return {
    construction: year > 2010 ? '住宅、公寓' : '住宅',
    characteristic: year > 2000 ? '人车分流、会所、地下车库' : '生活便利、学校旁',
    phone: Number(id) % 4 ? `0571-8${String(year * 613).slice(-7)}` : '',
    record_name: `杭房备字（${year}）第 ${String(year * 7).slice(-4)} 号`,
    area_size: size,
    architecture_size: Math.round(size * density),
    volume_rate: density.toFixed(2),
    green_rate: 22 + (year % 18),
    property: year > 2000 ? '湖畔物业服务有限公司' : '街道便民物业',
    property_fee: year > 2000 ? '2.80' : '0.65',
    car: year > 2000 ? Math.round(size / 60) : 80,
    describe: `<p><b>${name}</b>建成于 ${year} 年，位于${address}。</p><p>步行 10 分钟内有菜场、社区医院和两条公交线路；傍晚的中心花园最热闹，周末常有邻里集市。</p><p>${
      price > 40000 ? '周边学校和商场较多，小户型成交快。' : '房龄适中，楼间距宽，适合自住。'
    }</p>`
  }
}
