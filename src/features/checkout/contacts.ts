import { isIdentityNumber } from '@/app/people'

/** Who the order is for. */
export interface Contact {
  name: string
  phone: string
  /** The day that a ticket is for. */
  date: string
}

export interface TicketBuyer {
  name: string
  phone: string
  cradId: string
}

/** The ticket supplier knows fewer numbers. */
const isTicketMobile = (text: string) => /^1[345789]\d{9}$/.test(text)

/** What is wrong with the first buyer who is not filled in properly. */
export function buyerFault(buyers: TicketBuyer[], checkPhones: boolean): string | undefined {
  for (const { name, phone, cradId } of buyers) {
    if (!name.trim()) return '购票人姓名不能为空'
    if (checkPhones && !isTicketMobile(phone)) return '手机号码格式不正确'
    if (!isIdentityNumber(cradId)) return '身份证输入有误'
  }
}
