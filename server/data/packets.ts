import { picture } from '../pictures'

interface OfferedPacket {
  id: string
  title: string
  /** Cents. */
  cut: number
  full: number
  days: number
  where: string
}

/** A group of red packets that the home page offers. */
export interface Festival {
  current?: string
  image: string
  packets: OfferedPacket[]
}

export const packetColors = { bg_color: '#F2583E', price_color: '#D62B0D', button_color: '#FFE2A3', text_color: '#B3360F' }

export const newcomerPackets: OfferedPacket[] = [
  { id: '901', title: '新人见面礼', cut: 800, full: 3000, days: 7, where: '全平台可用' },
  { id: '902', title: '美食红包', cut: 1500, full: 8000, days: 7, where: '美食商家可用' }
]

export const festivals: (Festival & { current: string })[] = [
  {
    current: '1',
    image: picture('christmas-tree+wrapped-gift+sparkles', 640, 260, { title: '冬日暖心节', text: '热汤热饭，省着吃', tone: 2 }),
    packets: [
      { id: '911', title: '暖锅红包', cut: 1000, full: 9900, days: 10, where: '全平台可用' },
      { id: '912', title: '热饮红包', cut: 300, full: 1500, days: 10, where: '全平台可用' }
    ]
  },
  {
    current: '2',
    image: picture('firecracker+red-paper-lantern', 640, 260, { title: '迎新年', text: '开年第一份好运', tone: 0 }),
    packets: [{ id: '921', title: '新年红包', cut: 2000, full: 20000, days: 30, where: '全平台可用' }]
  }
]

/** The current festival. The New Year festival lasts through January and February. */
export const festivalAt = (now: number) => festivals[new Date(now).getMonth() < 2 ? 1 : 0]!

/** A single red packet of the red packet square. */
export interface SquarePacket extends OfferedPacket {
  /** A discount instead of an amount: the payable share of the price, in tenths. */
  tenths?: number
  /** The only store that accepts the red packet. */
  sid?: string
}

export const squarePackets: SquarePacket[] = [
  { id: '931', title: '街坊见面红包', cut: 300, full: 2000, days: 14, where: '全平台可用' },
  { id: '932', title: '下午茶红包', cut: 600, full: 3800, days: 7, where: '甜品饮品商家可用' },
  { id: '933', title: '一叶茶馆老客折扣', cut: 0, tenths: 8.5, full: 6000, days: 30, where: '', sid: '5' },
  {
    id: '934',
    title: '冬天第一顿火锅、烧烤和海鲜通通都能用的大红包（周末和节假日也可以用）',
    cut: 5000,
    full: 39900,
    days: 30,
    where: '美食商家可用'
  },
  { id: '935', title: '随手红包', cut: 50, full: 0, days: 2, where: '全平台可用' },
  { id: '936', title: '周末遛娃红包', cut: 1800, full: 12800, days: 20, where: '亲子商家可用' },
  { id: '937', title: '动起来红包', cut: 1000, full: 8800, days: 20, where: '运动商家可用' }
]
