import { big } from '@/app/money'
import type { Amount } from '@/app/wire'
import type { FoundMember } from './actions'

export interface GiftForm {
  receiver?: FoundMember
  amount: string
  password: string
}

/** The fee and the total cost of a gift, rounded to cents. `percent`: the fee rate. */
export function giftCost(amount: Amount, percent: Amount) {
  const fee = big(amount).times(big(percent)).div(100).round(2)
  return { fee: fee.toString(), total: big(amount).plus(fee).round(2).toString() }
}

/** The total cost of a store's transfer: the amount plus a fixed fee. 0 without an amount. */
export const transferCost = (amount: string, fee: Amount) => (amount ? big(amount).plus(big(fee)).toString() : '0')

interface GiftWords {
  own: string
  heading: string
  label: string
  unit: string
  missing: string
  due: string
}

export const giftWords = (ofPoints: boolean, points: string): GiftWords =>
  ofPoints
    ? {
        own: `我的${points}`,
        heading: `${points}转赠`,
        label: '转赠数量',
        unit: points,
        missing: `请输入转赠${points}`,
        due: `支付${points}`
      }
    : { own: '我的余额', heading: '余额转赠', label: '转赠金额', unit: '元', missing: '请输入转赠金额', due: '支付余额' }

export const giftQuestion = ({ receiver, amount }: GiftForm, unit: string, fee: Amount) =>
  `是否确认向${receiver?.nickname ?? ''}转赠${amount}${unit}？${big(fee).gt(0) ? `另付手续费${unit === '元' ? big(fee).toFixed(2) : big(fee)}${unit}。` : ''}`

/** Whether the server refused a gift because the member has no payment password yet. */
export const lacksPassword = (refusal = '') => /(没有|未|先)设置支付密码/.test(refusal)

/** The error message for the first missing field. */
export function giftFault({ receiver, amount, password }: GiftForm, missing: string, needsPassword: boolean): string | undefined {
  if (!receiver) return '请选中要转赠的对象'
  if (!amount) return missing
  return needsPassword && !password ? '请输入支付密码' : undefined
}
