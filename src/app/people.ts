import { settings } from './settings'
import { reformat, today } from './time'
import { isOn } from './wire'

/** Whether the server accepts a number for SMS codes. The server checks only the length. */
export const isPhoneNumber = (text: string) => text.length === 11

export const isMobile = (text: string) => /^1[3-9]\d{9}$/.test(text)

/** Whether a text is a mobile or landline number, with or without an area code. */
export const isContactNumber = (text: string) => /^(\(\d{3,4}\)|\d{3,4}-|\s)?\d{7,14}$/.test(text)

/** Whether a form may be sent with this phone number. The platform can turn the check off. */
export const canBeCalled = (text: string) => isOn(settings.platform.nocheckmobile) || isContactNumber(text)
export const WRONG_PHONE = '电话号码格式不正确'

const REGIONS = '11 12 13 14 15 21 22 23 31 32 33 34 35 36 37 41 42 43 44 45 46 50 51 52 53 54 61 62 63 64 65 71 81 82'.split(' ')
const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]

/** Checks a resident identity number: region, birth date and check character. */
export function isIdentityNumber(text: string): boolean {
  if (!/^\d{17}[\dXx]$/.test(text) || !REGIONS.includes(text.slice(0, 2))) return false
  const born = `${text.slice(6, 10)}-${text.slice(10, 12)}-${text.slice(12, 14)}`
  // `reformat` turns impossible dates, such as 30 February, into other dates.
  if (born < '1900' || born > today() || reformat(born, 'YYYY-MM-DD') !== born) return false
  const sum = WEIGHTS.reduce((total, weight, index) => total + weight * Number(text[index]), 0)
  return '10X98765432'[sum % 11] === text[17]!.toUpperCase()
}
