import { confirmed } from '@/app/feedback'
import { openPage } from '@/app/links'
import type { Answer } from '@/app/request'
import type { Id } from '@/app/wire'

/** Contact details of the platform's car service. */
export interface CarService {
  mobile?: string
  kefuqrcode?: string
}

/** A booking or enquiry at the car service. */
export interface CarReservation {
  /** 0: car booking, 1: rides to school, 2: a car in another city. */
  type: Id
  fromaddress?: string
  toaddress?: string
  /** Hours of a charter. Single rides may also have a value. */
  usetime?: Id
  /** Position of the kind of school in `scenes`, counted from 1. */
  chscene?: Id
  usecity?: string
  start_time_text?: string
}

export const scenes = [
  { title: '幼儿园', note: '支持无家长陪伴', icon: 'smile-o' },
  { title: '小学', note: '固定管家接送', icon: 'certificate' },
  { title: '初中及以上', note: '晚自习下课更安心', icon: 'medal-o' }
]

/** The texts of a reservation's card. `undefined` for unknown types. */
export function reservationTexts({ type, fromaddress, toaddress, usetime, chscene, usecity }: CarReservation) {
  const isCharter = !toaddress && Number(usetime) > 0
  switch (Number(type)) {
    case 0:
      return { lines: [fromaddress, isCharter ? `包车${usetime}小时` : toaddress], tag: isCharter ? '包车' : '预约出行' }
    case 1:
      return { lines: [`场景：${(scenes[Number(chscene) - 1] ?? scenes[2]!).title}`, usecity], tag: '儿童接送' }
    case 2:
      return { lines: ['城市出行', usecity], tag: '城市出行' }
    default:
      return undefined
  }
}

const RESERVATIONS = 'pagesA/hitchhikingpage/reserveList'

/** Pass as `lost` to `ask`: suggests a look at the reservations before the user tries again. */
export async function suggestReservations() {
  if (await confirmed('没有收到回复，预约可能已经提交成功。要先去我的预约看看吗？')) openPage(RESERVATIONS)
}

/** The success message of the car service, or undefined after a failure. */
export const successOf = (answer: Answer | undefined) => answer && (answer.message || '提交成功')
