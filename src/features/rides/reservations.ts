import { confirmed } from '@/app/feedback'
import { openPage } from '@/app/links'
import type { Answer } from '@/app/request'
import type { Id } from '@/app/wire'
import { showLoading } from '@/platform/dialogs'

/** How the platform's own car service is reached. */
export interface CarService {
  mobile?: string
  kefuqrcode?: string
}

/** What a member has asked of the car service. */
export interface CarReservation {
  /** 0 a car, 1 rides for a child, 2 a car in some city. */
  type: Id
  fromaddress?: string
  toaddress?: string
  /** Hours of a charter. Single rides may have some too. */
  usetime?: Id
  /** Place of the child's school in `scenes`, counted from 1. */
  chscene?: Id
  usecity?: string
  start_time_text?: string
}

export const scenes = [
  { title: '幼儿园', note: '支持无家长陪伴', icon: 'smile-o' },
  { title: '小学', note: '固定管家接送', icon: 'certificate' },
  { title: '初中及以上', note: '晚自习下课更安心', icon: 'medal-o' }
]

/** What its card says: two lines and a tag, and nothing for a kind that is not known. */
export function summaryOf({ type, fromaddress, toaddress, usetime, chscene, usecity }: CarReservation) {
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

/** As `lost` of what is sent to the car service. */
export async function lookFirst() {
  if (await confirmed('没有收到回复，预约可能已经提交成功。要先去我的预约看看吗？')) openPage(RESERVATIONS)
}

/** Sends something to the car service. Resolves with what it says, and with nothing where it didn't take it. */
export async function reserve(waiting: string, send: () => Promise<Answer | undefined>): Promise<string | undefined> {
  const done = showLoading(waiting, true)
  const answer = await send()
  done()
  return answer && (answer.message || '提交成功')
}
