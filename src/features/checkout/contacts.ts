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

export const isMobile = (text: string) => /^1[3-9]\d{9}$/.test(text)
/** The ticket supplier knows fewer numbers. */
const isTicketMobile = (text: string) => /^1[345789]\d{9}$/.test(text)

const REGIONS = '11 12 13 14 15 21 22 23 31 32 33 34 35 36 37 41 42 43 44 45 46 50 51 52 53 54 61 62 63 64 65 71 81 82'.split(' ')
const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]

/** Checks a resident identity number: region, birth date and check character. */
export function isIdentityNumber(text: string, now = new Date()): boolean {
  if (!/^\d{17}[\dXx]$/.test(text) || !REGIONS.includes(text.slice(0, 2))) return false
  const [year, month, day] = [text.slice(6, 10), text.slice(10, 12), text.slice(12, 14)].map(Number) as [number, number, number]
  const born = new Date(year, month - 1, day)
  if (year < 1900 || born > now || born.getMonth() !== month - 1 || born.getDate() !== day) return false
  const sum = WEIGHTS.reduce((total, weight, index) => total + weight * Number(text[index]), 0)
  return '10X98765432'[sum % 11] === text[17]!.toUpperCase()
}

/** What is wrong with the first buyer who is not filled in properly. */
export function buyerFault(buyers: TicketBuyer[], checkPhones: boolean): string | undefined {
  for (const { name, phone, cradId } of buyers) {
    if (!name.trim()) return '购票人姓名不能为空'
    if (checkPhones && !isTicketMobile(phone)) return '手机号码格式不正确'
    if (!isIdentityNumber(cradId)) return '身份证输入有误'
  }
}
