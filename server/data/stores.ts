/*
 * Builds the starting stores from short positional rows. The factory fills the other fields from
 * the row itself, from a tag table by category and from arithmetic on the id, then spreads the
 * overrides for that id last so that exceptions win. The array is built once, while the module
 * loads, and both lookups at the end compare sid with it, so a store whose id isn't in it doesn't
 * count as seeded. Its objects are handed out without copying, so a change to one is seen by
 * everyone who holds it.
 */
import { picture, shopPicture, signPicture } from '../pictures'
import { qrSvg } from '../qr'
import type { Store } from '../world/stores'

/**
 * Keys must match the category in the rows exactly; an unknown category gets an empty list. Stores
 * of one category share the same array, so changing it in place affects them all. Overrides
 * replace these tags instead of adding to them: store 1 loses 可预约. This table and the overrides
 * must stay above the seeded array, because building it reads them at load time.
 */
const tagsOf: Record<string, string[]> = {
  美食: ['停车方便', '可预约', '包厢'],
  甜品饮品: ['现做', '可外带'],
  丽人: ['免费停车', '需预约'],
  休闲: ['安静', '无线网络'],
  亲子: ['有母婴室', '家长陪同'],
  生活: ['上门服务', '开发票'],
  运动: ['淋浴间', '储物柜'],
  宠物: ['24 小时急诊', '可寄养']
}

/** Pictures of a hotel: the building and its rooms instead of a shop window. */
export const housePictures = (icons: string) => ({
  logo: picture(icons, 600, 600),
  thumb: picture(icons, 750, 420),
  pictures: [icons, 'bed+window', 'bathtub+potted-plant'].map(names => picture(names, 750, 420, { of: icons + names }))
})

/** Differences from the defaults, by store. */
const special: Record<string, Partial<Store>> = {
  1: {
    alliance: true,
    food: true,
    laidOut: true,
    video: '/addons/videos/kitchen.webm',
    panorama: picture('curry-rice+chopsticks+pot-of-food+teapot', 2400, 1000),
    tags: ['老字号', '停车方便', '包厢', '宝宝椅', '可开发票', '会员折上折'],
    packet: { id: 'r1', cut: 1000, full: 5000, left: 60 },
    group: {
      imgUrl: picture('curry-rice+speech-balloon', 200, 200),
      name: '阿婆家常菜老客群',
      introduce: '每天中午报菜单，周三群友价',
      qrcodeUrl: qrSvg('阿婆家常菜老客群'),
      phone: '0571-86666601'
    }
  },
  2: { food: true },
  3: { food: true, panorama: picture('pot-of-food+hot-pepper+beer-mug+cut-of-meat', 2400, 1000) },
  5: { video: '/addons/videos/teahouse.webm' },
  7: { alliance: true, food: true },
  10: { deposit: true },
  11: { closed: true, food: true },
  13: { alliance: true, food: true, certified: true, packet: { id: 'r13', cut: 300, full: 1500, left: 200 } },
  16: { logo: '', tags: [], pictures: [], album: [], introduction: '' },
  21: { closed: true },
  23: { profile: { housekeepstatus: '1' } },
  25: { hotel: true, ...housePictures('house-with-garden+bed'), tags: ['湖景', '含早餐', '可带宠物'] }
}

/**
 * The id drives several defaults. It is padded with sixes to seven digits for the phone, so '13'
 * gives 6666613. Ids divisible by 3 aren't certified and odd ids have a deposit, unless an
 * override says otherwise, as for 10. The album has seven pictures: the shop front, then all icons
 * and the first icon alone in each of the tones 0, 2 and 4. Overrides replace whole fields, so
 * store 25 gets hotel pictures but keeps the album made here, while store 16 ends up with no logo,
 * pictures or tags.
 */
export const store = (
  sid: string,
  storename: string,
  icons: string,
  category: string,
  address: string,
  lat: number,
  lng: number,
  score: string,
  hours = '10:00-21:30'
): Store => ({
  sid,
  storename,
  icons,
  category,
  address,
  score,
  hours,
  logo: signPicture(storename),
  thumb: shopPicture(storename, icons),
  mobile: `0571-8${sid.padStart(7, '6')}`,
  at: { lat, lng },
  pictures: [shopPicture(storename, icons), picture(icons, 750, 420)],
  album: [
    shopPicture(storename, icons, 600, 600),
    ...[0, 1, 2].flatMap(tone =>
      [icons, icons.split('+')[0]!].map(names => picture(names, 600, 600, { tone: tone * 2, of: storename + names + tone }))
    )
  ],
  introduction: `<p><b>${storename}</b>在${address}，街坊开的店，做街坊的生意。</p><p>${category}类口碑商户，明码标价，不满意当场处理。节假日人多，建议提前打个电话。</p><p><img src="${picture(icons, 750, 420)}" /></p>`,
  tags: tagsOf[category] ?? [],
  certified: Number(sid) % 3 > 0,
  deposit: Number(sid) % 2 > 0,
  clerks: [],
  ...special[sid]
})

/** All stores at the start. */
export const seededStores: Store[] = [
  store('1', '阿婆家常菜', 'curry-rice+chopsticks', '美食', '西湖区文三路 128 号', 30.2762, 120.1312, '4.9'),
  store('2', '麦田烘焙', 'croissant+baguette-bread', '甜品饮品', '拱墅区信义坊步行街 17 号', 30.3046, 120.1421, '4.8', '07:00-20:00'),
  store(
    '3',
    '山城老灶火锅（湖滨店）',
    'pot-of-food+hot-pepper',
    '美食',
    '上城区湖滨步行街东区 4 楼',
    30.2547,
    120.1644,
    '4.7',
    '11:00-02:00'
  ),
  store('4', '老陈理发店', 'barber-pole+scissors', '丽人', '西湖区古墩路 56 号', 30.2889, 120.1098, '4.9', '09:00-20:30'),
  store('5', '一叶茶馆', 'teacup-without-handle+herb', '休闲', '西湖区龙井路 9 号', 30.2298, 120.1173, '4.8'),
  store('6', '小鹿亲子乐园', 'deer+balloon', '亲子', '滨江区星光大道二期 3 楼', 30.2091, 120.2117, '4.6'),
  store('7', '东海渔家', 'fish+shrimp', '美食', '萧山区市心中路 288 号', 30.1836, 120.2645, '4.5'),
  store('8', '暖阳花店', 'bouquet+tulip', '生活', '上城区中山北路 301 号', 30.2631, 120.1698, '5.0', '08:30-19:00'),
  store(
    '9',
    '悦动健身（钱江新城）',
    'person-lifting-weights+flexed-biceps',
    '运动',
    '上城区富春路 701 号',
    30.2447,
    120.2101,
    '4.7',
    '06:30-23:00'
  ),
  store('10', '毛孩子宠物医院', 'dog-face+cat-face', '宠物', '拱墅区莫干山路 620 号', 30.3012, 120.1236, '4.9', '全天'),
  store('11', '甜心奶茶', 'bubble-tea+strawberry', '甜品饮品', '余杭区未来科技城创新街 1 楼', 30.2803, 120.0112, '4.4'),
  store('12', '星空影咖', 'clapper-board+popcorn', '休闲', '钱塘区下沙金沙湖广场 5 楼', 30.3083, 120.3287, '4.6', '10:00-24:00'),
  store(
    '13',
    '小巷子手工馄饨·片儿川·葱油拌面（武林夜市总店）',
    'steaming-bowl+dumpling',
    '美食',
    '拱墅区武林路 211 号武林夜市美食广场一层 A07 铺位',
    30.2731,
    120.1593,
    '4.8',
    '全天'
  ),
  store('14', '鲸落日料', 'sushi+fried-shrimp', '美食', '上城区解放东路 45 号', 30.2498, 120.2088, '4.6', '11:30-22:00'),
  store('15', '拾光自习室', 'books+hot-beverage', '休闲', '西湖区文一西路 98 号 6 楼', 30.2884, 120.0987, '4.7', '全天'),
  store(
    '16',
    '安心汽车保养中心（城西店）',
    'automobile+wrench',
    '生活',
    '西湖区紫荆花北路 188 号',
    30.2971,
    120.0893,
    '4.5',
    '08:30-18:30'
  ),
  store('17', '指尖美甲美睫', 'nail-polish+sparkles', '丽人', '滨江区江南大道 228 号江南广场 2 楼', 30.2076, 120.2051, '4.9'),
  store('18', '果然新鲜水果铺', 'watermelon+grapes', '生活', '余杭区五常大道 166 号', 30.2569, 120.0412, '4.7', '07:30-23:00'),
  store('19', '琴岛音乐教室', 'musical-keyboard+violin', '亲子', '西湖区天目山路 274 号', 30.2712, 120.1184, '5.0', '09:00-20:00'),
  store('20', '岩点攀岩馆', 'person-climbing+sparkles', '运动', '钱塘区文泽路 55 号', 30.3121, 120.3395, '4.8', '12:00-22:00'),
  store('21', '旧时光照相馆', 'camera-with-flash+framed-picture', '生活', '上城区清河坊 38 号', 30.2402, 120.1694, '4.6', '09:30-18:00'),
  store('22', '大口吃肉烧烤', 'cut-of-meat+beer-mug', '美食', '拱墅区胜利河美食街 12 号', 30.3015, 120.1558, '4.3', '17:00-03:00'),
  store('23', '泡泡洗衣', 't-shirt+bubbles', '生活', '萧山区金城路 560 号', 30.1788, 120.2693, '4.4', '08:00-21:00'),
  store('24', '云朵瑜伽', 'person-in-lotus-position+lotus', '运动', '滨江区闻涛路 1199 号', 30.1976, 120.1803, '4.9', '07:00-21:00'),
  store('25', '湖畔小院民宿', 'house-with-garden+bed', '休闲', '西湖区满觉陇路 72 号', 30.2203, 120.1296, '4.9', '全天'),
  store('26', '湖畔置业', 'houses+key', '生活', '西湖区文三路 398 号', 30.2774, 120.1248, '4.7', '08:30-20:00')
]

/** Whether a store existed at the start. Such stores have visitors, sales and likes without records. */
export const isSeeded = ({ sid }: Store) => seededStores.some(one => one.sid === sid)

/**
 * The assertion only satisfies the type checker: an id that isn't in the rows gives undefined at
 * run time. Pass the id as a string, since the comparison doesn't convert numbers. The result is
 * the object in the array, not a copy.
 */
export const seededStore = (sid: string) => seededStores.find(one => one.sid === sid)!
