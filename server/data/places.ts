/*
 * Answers place searches without a map service. Known places, which are landmarks and in the first
 * city also the stores, are mixed with ordinary ones computed from a grid over the map. Lists near
 * a position and keyword searches use both kinds, while districts are derived from known places
 * alone. Nothing is stored or random, so the same question gets the same answer.
 */
import { cities } from './cities'
import { distance, type Place as Point } from '../world/places'
import { seededStores } from './stores'

export interface Place {
  title: string
  address: string
  location: { lat: number; lng: number }
  ad_info: { adcode: string; city: string; city_code: string }
}

type City = (typeof cities)[0]
/**
 * The address leaves out the city's name, which is added when the place is built.
 */
type Landmark = [title: string, address: string, lat: number, lng: number]

/**
 * By areaid. Order matters: the first landmark of a district represents it, so in 330100 the
 * district 西湖区 stands at 黄龙体育中心. Another one put before it would move all positions that are shown
 * by district.
 */
const landmarks: Record<string, Landmark[]> = {
  330100: [
    ['武林广场', '拱墅区体育场路 538 号', 30.2741, 120.1635],
    ['西湖文化广场', '拱墅区中山北路 581 号', 30.2793, 120.1652],
    ['杭州东站', '上城区天城路 1 号', 30.2909, 120.213],
    ['河坊街', '上城区河坊街 180 号', 30.2404, 120.17],
    ['湖滨步行街', '上城区东坡路 7 号', 30.2557, 120.1632],
    ['黄龙体育中心', '西湖区黄龙路 1 号', 30.2667, 120.134],
    ['浙江图书馆', '西湖区曙光路 73 号', 30.2625, 120.1371],
    ['钱江新城市民中心', '上城区解放东路 18 号', 30.2459, 120.2101],
    ['拱宸桥', '拱墅区桥弄街 2 号', 30.3203, 120.1385]
  ],
  330200: [
    ['天一广场', '海曙区中山东路 188 号', 29.8697, 121.553],
    ['宁波站', '海曙区南站东路 19 号', 29.8616, 121.5347],
    ['老外滩', '江北区中马路 258 号', 29.8817, 121.5592],
    ['月湖公园', '海曙区镇明路 90 号', 29.8671, 121.5424],
    ['南塘老街', '海曙区南郊路 208 号', 29.8563, 121.5409]
  ],
  320500: [
    ['观前街', '姑苏区观前街 47 号', 31.3113, 120.6264],
    ['苏州站', '姑苏区苏站路 27 号', 31.3297, 120.6099],
    ['平江路', '姑苏区平江路 6 号', 31.3155, 120.6328],
    ['石路步行街', '姑苏区石路 18 号', 31.314, 120.6011],
    ['狮山公园', '虎丘区狮山路 35 号', 31.2966, 120.5602]
  ]
}

const roads = ['文晖路', '解放路', '中山路', '学院路', '人民路', '建设路', '新华路', '朝晖路', '湖墅路', '和平路', '文化路', '环城路']
const kinds = ['花园', '菜市场', '地铁站', '小学', '社区服务中心', '便利店', '公园', '写字楼', '新村', '卫生服务站', '图书馆', '邮局']
/**
 * The side of a grid square in degrees, roughly 390 metres from south to north and somewhat less
 * from west to east.
 */
const CELL = 0.0035

const place = ({ areaid, areaname }: City, [title, address, lat, lng]: Landmark): Place => ({
  title,
  address: areaname + address,
  location: { lat, lng },
  ad_info: { adcode: areaid, city: areaname, city_code: `156${areaid}` }
})

/** Generates one ordinary place for each small square of the map. The result is always the same. */
function ordinaryPlace(city: City, row: number, column: number): Place {
  // Mixes row and column into one repeatable number. Math.imul keeps the products within 32 bits,
  // and Math.abs avoids negative remainders, which would miss the arrays below.
  const seed = Math.abs(Math.imul(row, 73856093) ^ Math.imul(column, 19349663))
  const road = roads[seed % roads.length]!
  // Gives 0.2 to 0.79 of a square, so a place stays inside its own square and keeps clear of those
  // next door.
  const spread = (part: number) => (0.2 + (part % 60) / 100) * CELL
  // The shifts of the seed differ for each use, so that name, house number and the two coordinates
  // vary separately.
  const at = (cell: number, part: number) => +(cell * CELL + spread(part)).toFixed(6)
  return place(city, [
    `${road}${kinds[(seed >> 4) % kinds.length]!}`,
    `${road} ${((seed >> 3) % 480) + 1} 号`,
    at(row, seed >> 5),
    at(column, seed >> 9)
  ])
}

function ordinaryPlaces(city: City, lat: number, lng: number, reach: number): Place[] {
  // The offsets from -reach to reach: 3 gives 7 by 7 squares, 49 places, and 8 gives 289.
  const around = Array.from({ length: reach * 2 + 1 }, (_, index) => index - reach)
  // Latitude 30.2768 falls in row 8650, which starts at 30.275.
  const row = Math.floor(lat / CELL)
  const column = Math.floor(lng / CELL)
  return around.flatMap(up => around.map(across => ordinaryPlace(city, row + up, column + across)))
}

function knownPlaces(city: City): Place[] {
  const own = (landmarks[city.areaid] ?? []).map(landmark => place(city, landmark))
  // Compares by identity, so callers must pass the object from cities itself, not a copy.
  if (city !== cities[0]) return own
  // Landmarks come before stores, so a store represents a district only if no landmark lies there.
  return [...own, ...seededStores.map(({ storename, address, at }) => place(city, [storename, address, at.lat, at.lng]))]
}

/** The nearest places, in order of distance. The count equals a page of a map service. */
export const placesNear = (city: City, at: Point): Place[] =>
  [...knownPlaces(city), ...ordinaryPlaces(city, at.lat, at.lng, 3)]
    .sort((one, other) => distance(at, one.location) - distance(at, other.location))
    .slice(0, 20)

/** The district of a position, taken from the nearest place with a known address. */
export function districtOf(city: City, at: Point): string | undefined {
  const [nearest] = knownPlaces(city).sort((one, other) => distance(at, one.location) - distance(at, other.location))
  // Cuts off the city's name, then takes the shortest start that ends in 区: '拱墅区体育场路 538 号' gives
  // '拱墅区'. A city without known places gives undefined.
  return nearest?.address.slice(city.areaname.length).match(/^.+?区/)?.[0]
}

/** A public place that represents a district, to protect a member's exact position. */
export function placeInDistrict(areaid: string, district: string): Point | undefined {
  const city = cities.find(one => one.areaid === areaid)
  return city && knownPlaces(city).find(({ address }) => address.startsWith(city.areaname + district))?.location
}

/** The public place that represents the district of a position. */
export function publicPlaceNear(city: City, at: Point): Point | undefined {
  const district = districtOf(city, at)
  // The answer depends on the district alone, so all positions in one district get the same point.
  return district === undefined ? undefined : placeInDistrict(city.areaid, district)
}

export function findPlaces(city: City, keyword: string): Place[] {
  // Ordinary places are taken around the city's centre, wherever the user is.
  const all = [...knownPlaces(city), ...ordinaryPlaces(city, Number(city.lat), Number(city.lng), 8)]
  const named = all.filter(({ title }) => title.includes(keyword))
  // Matches in the title come first, then those found only by address, without duplicates and at
  // most 20 in total.
  return [...named, ...all.filter(one => !named.includes(one) && one.address.includes(keyword))].slice(0, 20)
}
