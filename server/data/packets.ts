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

/** Red packets that the home page offers together. */
export interface Festival {
  current?: string
  image: string
  packets: OfferedPacket[]
}

export const packetColors = { bg_color: '#F2583E', price_color: '#E8431F', button_color: '#FFE2A3', text_color: '#B3360F' }

export const newcomerPackets: OfferedPacket[] = [
  { id: '901', title: '新人见面礼', cut: 800, full: 3000, days: 7, where: '全平台商家' },
  { id: '902', title: '美食红包', cut: 1500, full: 8000, days: 7, where: '美食商家' }
]

export const festivals: (Festival & { current: string })[] = [
  {
    current: '1',
    image: picture('christmas-tree+wrapped-gift+sparkles', 640, 260, { title: '冬日暖心节', text: '热汤热饭，省着吃', tone: 2 }),
    packets: [
      { id: '911', title: '暖锅红包', cut: 1000, full: 9900, days: 10, where: '全平台商家' },
      { id: '912', title: '热饮红包', cut: 300, full: 1500, days: 10, where: '全平台商家' }
    ]
  },
  {
    current: '2',
    image: picture('firecracker+red-paper-lantern', 640, 260, { title: '迎新年', text: '开年第一份好运', tone: 0 }),
    packets: [{ id: '921', title: '新年红包', cut: 2000, full: 20000, days: 30, where: '全平台商家' }]
  }
]
