/*
 * Lists the cities with their position and status, finds the city for a position, and provides a
 * tree of provinces, cities and districts. The two sets of data are separate: cities has entries
 * that the tree lacks, so an areaid from the list can't be assumed to exist in regionTree. The
 * order matters in both, because nearestCity falls back to the first city and district ids are
 * counted from their place in the list.
 */
import { distance, type Place } from '../world/places'

interface ServedCity {
  aid: string
  areaid: string
  areaname: string
  /** For the lettered list and the search. */
  pinyin: string
  /**
   * Coordinates are kept as strings in the served form; nearestCity turns them back into numbers
   * before measuring.
   */
  lat: string
  lng: string
  status: number
}

/**
 * Takes numeric coordinates and turns them into strings, so trailing zeros are lost: 121.5440
 * would be served as "121.544". Leaving out the status gives 0, which counts as open.
 */
const city = (aid: string, areaid: string, areaname: string, pinyin: string, lat: number, lng: number, status = 0): ServedCity => ({
  aid,
  areaid,
  areaname,
  pinyin,
  lat: String(lat),
  lng: String(lng),
  status
})
/**
 * Fixes the status at 1 and leaves aid blank, so these cities can be told apart only by areaid.
 */
const wantsAgent = (areaid: string, areaname: string, pinyin: string, lat: number, lng: number) =>
  city('', areaid, areaname, pinyin, lat, lng, 1)

/** Status 1: looks for an agent; 2: has no merchants yet; any other: open. */
export const cities = [
  city('1', '330100', '杭州市', 'hangzhou', 30.2741, 120.1551),
  city('2', '330200', '宁波市', 'ningbo', 29.8683, 121.544),
  city('3', '320500', '苏州市', 'suzhou', 31.299, 120.5853),
  city('', '330400', '嘉兴市', 'jiaxing', 30.7461, 120.7555, 2),
  city('', '330500', '湖州市', 'huzhou', 30.893, 120.0868, 2),
  wantsAgent('330600', '绍兴市', 'shaoxing', 30.0303, 120.5802),
  wantsAgent('110100', '北京市', 'beijing', 39.9042, 116.4074),
  wantsAgent('220100', '长春市', 'changchun', 43.8171, 125.3235),
  wantsAgent('430100', '长沙市', 'changsha', 28.2282, 112.9388),
  wantsAgent('510100', '成都市', 'chengdu', 30.5728, 104.0668),
  wantsAgent('500100', '重庆市', 'chongqing', 29.563, 106.5516),
  wantsAgent('210200', '大连市', 'dalian', 38.914, 121.6147),
  wantsAgent('350100', '福州市', 'fuzhou', 26.0745, 119.2965),
  wantsAgent('440100', '广州市', 'guangzhou', 23.1291, 113.2644),
  wantsAgent('520100', '贵阳市', 'guiyang', 26.647, 106.6302),
  wantsAgent('230100', '哈尔滨市', 'haerbin', 45.8038, 126.535),
  wantsAgent('340100', '合肥市', 'hefei', 31.8206, 117.2272),
  wantsAgent('370100', '济南市', 'jinan', 36.6512, 117.1201),
  wantsAgent('330700', '金华市', 'jinhua', 29.0789, 119.6474),
  wantsAgent('530100', '昆明市', 'kunming', 24.8801, 102.8329),
  wantsAgent('331100', '丽水市', 'lishui', 28.4676, 119.9229),
  wantsAgent('360100', '南昌市', 'nanchang', 28.682, 115.8579),
  wantsAgent('320100', '南京市', 'nanjing', 32.0603, 118.7969),
  wantsAgent('320600', '南通市', 'nantong', 31.9802, 120.8943),
  wantsAgent('370200', '青岛市', 'qingdao', 36.0671, 120.3826),
  wantsAgent('330800', '衢州市', 'quzhou', 28.9701, 118.8595),
  wantsAgent('310100', '上海市', 'shanghai', 31.2304, 121.4737),
  wantsAgent('440300', '深圳市', 'shenzhen', 22.5431, 114.0579),
  wantsAgent('331000', '台州市', 'taizhou', 28.6564, 121.4208),
  wantsAgent('120100', '天津市', 'tianjin', 39.0842, 117.2009),
  wantsAgent('330300', '温州市', 'wenzhou', 27.9938, 120.6994),
  wantsAgent('420100', '武汉市', 'wuhan', 30.5928, 114.3055),
  wantsAgent('320200', '无锡市', 'wuxi', 31.4912, 120.3119),
  wantsAgent('350200', '厦门市', 'xiamen', 24.4798, 118.0894),
  wantsAgent('610100', '西安市', 'xian', 34.3416, 108.9398),
  wantsAgent('410100', '郑州市', 'zhengzhou', 34.7466, 113.6254),
  wantsAgent('330900', '舟山市', 'zhoushan', 29.9853, 122.2072)
]

/** Positions far from all cities belong to the first city. */
export function nearestCity(at: Place) {
  const away = ({ lat, lng }: ServedCity) => distance(at, { lat: Number(lat), lng: Number(lng) })
  // On equal distances the earlier city wins, because only a strictly smaller distance replaces
  // the best one. The status plays no part, so a city without merchants or an agent can be the
  // result.
  const nearest = cities.reduce((best, one) => (away(one) < away(best) ? one : best))
  // A distance of exactly 200 already counts as too far. If the distances are NaN, both
  // comparisons are false and the first city is returned as well.
  return away(nearest) < 200 ? nearest : cities[0]!
}

/**
 * Numbering starts at 02 and is padded to two digits: with the prefix 3301, 上城区 becomes 330102,
 * 拱墅区 330103 and the tenth name 330111. New districts belong at the end, since one in the middle
 * would shift the ids after it.
 */
const names = (prefix: string, text: string) =>
  text.split(' ').map((name, index) => ({ id: `${prefix}${String(index + 2).padStart(2, '0')}`, name }))

/**
 * The communities take the first province and its first city from here by position, so these two
 * have to stay in front.
 */
export const regionTree = [
  {
    id: '330000',
    name: '浙江省',
    area: [
      { id: '330100', name: '杭州市', dist: names('3301', '上城区 拱墅区 西湖区 滨江区 萧山区 余杭区 临平区 钱塘区 富阳区 临安区') },
      { id: '330200', name: '宁波市', dist: names('3302', '海曙区 江北区 北仑区 镇海区 鄞州区 奉化区') },
      { id: '330400', name: '嘉兴市', dist: names('3304', '南湖区 秀洲区') },
      { id: '330600', name: '绍兴市', dist: names('3306', '越城区 柯桥区 上虞区') }
    ]
  },
  {
    id: '320000',
    name: '江苏省',
    area: [
      { id: '320100', name: '南京市', dist: names('3201', '玄武区 秦淮区 建邺区 鼓楼区') },
      { id: '320500', name: '苏州市', dist: names('3205', '姑苏区 虎丘区 吴中区 相城区 吴江区') }
    ]
  }
]
