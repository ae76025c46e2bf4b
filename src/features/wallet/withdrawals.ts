import { big } from '@/app/money'
import { isOn, recordOf, type Amount, type Flag } from '@/app/wire'

/** The receiving account. */
export interface Payout {
  realname?: string
  alipay?: string
  bank_username?: string
  bank_name?: string
  card_number?: string
}

/** The limits, channels and fee of a withdrawal. */
export interface WithdrawalSettings {
  drawPrice?: Amount
  /** The minimum amount after the fee. */
  min_money?: Amount
  /** 0 or less, or 999999999: no limit. */
  max_money?: Amount
  /** The fee in percent. */
  withdrawcharge?: Amount
  payment_set?: { we_chat?: Flag; alipay?: Flag; bank_card?: Flag; balance?: Flag } | readonly []
  user_info?: Payout | []
}

interface PayoutField {
  name: keyof Payout
  label: string
  placeholder: string
  /** Shown if the field is empty. */
  missing: string
  /** Shown if the card number has an impossible length. */
  wrong?: string
}

interface Channel {
  type: '1' | '2' | '3' | '4'
  title: string
  icon: string
  fields: PayoutField[]
}

interface Words {
  /** The platform's name for the balance. */
  money: string
  /** The platform is under app review: hides the names of banks and other wallets. */
  inReview: boolean
}

const NO_LIMIT = 999999999
const holder: PayoutField = { name: 'realname', label: '真实姓名', placeholder: '请填写真实姓名', missing: '请输入真实姓名' }

export const channelName = (type: unknown, { money, inReview }: Words) =>
  ({ 1: inReview ? '渠道1' : '支付宝', 2: '微信零钱', 3: inReview ? '渠道2账户' : '银行卡账户', 4: `账户${money}` })[Number(type)] ?? ''

const allChannels = (words: Words): (Channel & { key: 'we_chat' | 'alipay' | 'bank_card' | 'balance' })[] => {
  const { inReview } = words
  const wallet = inReview ? '渠道1' : '支付宝'
  const bank = inReview ? '渠道2' : '银行'
  const number = inReview ? '渠道2号' : '银行卡号'
  return [
    { key: 'we_chat', type: '2', title: channelName(2, words), icon: 'checkout/weixin.png', fields: [] },
    {
      key: 'alipay',
      type: '1',
      title: channelName(1, words),
      icon: 'checkout/zhifubao.png',
      fields: [
        { name: 'alipay', label: `${wallet}${inReview ? '' : '帐'}号`, placeholder: `请输入${wallet}账号`, missing: `请输入${wallet}账号` },
        holder
      ]
    },
    {
      key: 'bank_card',
      type: '3',
      title: channelName(3, words),
      icon: 'checkout/card.png',
      fields: [
        { name: 'bank_username', label: '开户姓名', placeholder: '请输入姓名', missing: '请输入开户姓名' },
        { name: 'bank_name', label: `开户${bank}`, placeholder: `请输入开户${bank}`, missing: `请输入正确开户${bank}` },
        {
          name: 'card_number',
          label: number,
          placeholder: `请输入${number}`,
          missing: `请输入${number}`,
          wrong: inReview ? '请输入渠道2号不合法' : '输入的卡号不合法'
        }
      ]
    },
    { key: 'balance', type: '4', title: channelName(4, words), icon: 'checkout/yue.png', fields: [] }
  ]
}

/** The available withdrawal channels. */
export const channelsOf = ({ payment_set }: WithdrawalSettings, words: Words): Channel[] =>
  allChannels(words).filter(({ key }) => isOn(recordOf(payment_set)?.[key]))

/** The maximum of a single withdrawal, if any. */
const limitOf = ({ max_money }: WithdrawalSettings) => (big(max_money).gt(0) && !big(max_money).eq(NO_LIMIT) ? big(max_money) : undefined)

export function termsText(settings: WithdrawalSettings): string {
  const { min_money, withdrawcharge } = settings
  const limit = limitOf(settings)
  return [
    `实得金额${big(min_money)}元起`,
    limit && `单次最高提现金额${limit}元`,
    big(withdrawcharge).gt(0) && `提现手续费${big(withdrawcharge)}%`
  ]
    .filter(Boolean)
    .join('，')
}

/** A fault of the form. `asks`: shows the text in a dialog, `amount`: replaces the typed amount. */
export interface Fault {
  text: string
  asks?: true
  amount?: string
}

const overLimit = (limit: Amount): Fault => ({ text: `单次最大可提现金额为${limit}`, amount: String(limit) })

/** The whole balance, or the maximum of a single withdrawal. */
export function wholeSum(settings: WithdrawalSettings): Partial<Fault> {
  const sum = big(settings.drawPrice)
  const limit = limitOf(settings)
  if (sum.lte(0)) return { text: '没有可提现金额' }
  return limit?.lt(sum) ? overLimit(limit.toString()) : { amount: sum.toString() }
}

export function withdrawalFault(
  amount: string,
  channel: Channel | undefined,
  payout: Payout,
  settings: WithdrawalSettings
): Fault | undefined {
  const limit = limitOf(settings)
  if (!amount) return { text: '请输入提现金额', asks: true }
  if (big(amount).gt(big(settings.drawPrice))) return { text: '可提现金额不足' }
  if (limit?.lt(big(amount))) return overLimit(limit.toString())
  if (!channel) return { text: '请选择提现的渠道' }
  for (const { name, missing, wrong } of channel.fields) {
    const text = payout[name]?.trim() ?? ''
    if (!text) return { text: missing, asks: true }
    if (wrong && (text.length < 13 || text.length > 25)) return { text: wrong, asks: true }
  }
}

/** The error message if the payout after the fee is below the minimum. */
export const payoutFault = (real: Amount, { min_money }: WithdrawalSettings) =>
  big(real).lt(big(min_money)) ? `最低实得金额不能小于${big(min_money)}元,当前实得金额${big(real)}元` : undefined

/** The account fields that the channel needs. */
export function payoutFields({ type }: Channel, { realname, alipay, bank_username, bank_name, card_number }: Payout): Payout {
  if (type === '1') return { realname, alipay }
  return type === '3' ? { bank_username, bank_name, card_number, realname } : {}
}
