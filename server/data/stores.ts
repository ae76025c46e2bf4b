import { picture } from '../pictures'

/** A store of the city; features keep what they need of it here. */
export interface Store {
  sid: string
  storename: string
  logo: string
  thumb: string
  /** Names of the icon set that its pictures are drawn from. */
  icons: string
  category: string
  address: string
  mobile: string
  lat: string
  lng: string
  score: string
  hours: string
  [more: string]: unknown
}

const store = (sid: string, storename: string, icons: string, category: string, address: string, lat: number, lng: number, score: string, hours = '10:00-21:30'): Store => ({
  sid, storename, icons, category, address, score, hours,
  logo: picture(icons.split('+')[0]!, 200, 200), thumb: picture(icons, 750, 420), mobile: `0571-8${sid.padStart(7, '6')}`, lat: String(lat), lng: String(lng)
})

export const stores: Store[] = [
  store('1', '阿婆家常菜', 'curry-rice+chopsticks', '美食', '西湖区文三路 128 号', 30.2762, 120.1312, '4.9'),
  store('2', '麦田烘焙', 'croissant+baguette-bread', '甜品饮品', '拱墅区信义坊步行街 17 号', 30.3046, 120.1421, '4.8', '07:00-20:00'),
  store('3', '山城老灶火锅（湖滨店）', 'pot-of-food+hot-pepper', '美食', '上城区湖滨银泰 C 区 4 楼', 30.2547, 120.1644, '4.7', '11:00-02:00'),
  store('4', '老陈理发店', 'barber-pole+scissors', '丽人', '西湖区古墩路 56 号', 30.2889, 120.1098, '4.9', '09:00-20:30'),
  store('5', '一叶茶馆', 'teacup-without-handle+herb', '休闲', '西湖区龙井路 9 号', 30.2298, 120.1173, '4.8'),
  store('6', '小鹿亲子乐园', 'deer+balloon', '亲子', '滨江区星光大道二期 3 楼', 30.2091, 120.2117, '4.6'),
  store('7', '东海渔家', 'fish+shrimp', '美食', '萧山区市心中路 288 号', 30.1836, 120.2645, '4.5'),
  store('8', '暖阳花店', 'bouquet+tulip', '生活', '上城区中山北路 301 号', 30.2631, 120.1698, '5.0', '08:30-19:00'),
  store('9', '悦动健身（钱江新城）', 'person-lifting-weights+flexed-biceps', '运动', '上城区富春路 701 号', 30.2447, 120.2101, '4.7', '06:30-23:00'),
  store('10', '毛孩子宠物医院', 'dog-face+cat-face', '宠物', '拱墅区莫干山路 620 号', 30.3012, 120.1236, '4.9', '全天'),
  store('11', '甜心奶茶', 'bubble-tea+strawberry', '甜品饮品', '余杭区未来科技城利尔达 1 楼', 30.2803, 120.0112, '4.4'),
  store('12', '星空影咖', 'clapper-board+popcorn', '休闲', '钱塘区下沙金沙湖天街 5 楼', 30.3083, 120.3287, '4.6', '10:00-24:00')
]

export const storeOf = (sid: string | number | undefined) => stores.find(one => one.sid === String(sid))
