import { isOn, type Flag, type Id } from '@/app/wire'
import { say } from '@/app/say'

type PayoutField = 'bank_name' | 'bank_username' | 'card_number' | 'alipay'

interface Payout {
  bankstatus?: Flag
  alipaystatus?: Flag
}

/** The member's profile with the payout accounts, if the platform pays members. */
export interface Profile extends Payout, Partial<Record<PayoutField, string>> {
  avatar?: string
  nickname?: string
  gender?: Id
  realname?: string
}

const fields = (): { name: PayoutField; label: string; placeholder: string }[] => [
  { name: 'bank_name', label: say('开户行', '개설은행'), placeholder: say('请输入银行卡开户行', '개설은행명칭을 입력하세요') },
  { name: 'bank_username', label: say('开户人', '예금주 '), placeholder: say('请输入银行卡开户行人姓名', '예금주 이름을 입력하세요') },
  {
    name: 'card_number',
    label: say('银行卡账号', '은행카드 계좌번호'),
    placeholder: say('请输入银行卡账号', '은행카드 계좌번호를 입력하세요')
  },
  { name: 'alipay', label: say('支付宝账号', '즈푸보 계좌번호'), placeholder: say('请输入支付宝账号', '계좌번호를 입력하세요') }
]

/** The payout accounts that the platform asks for. During a platform review they have neutral labels. */
export const payoutFields = ({ bankstatus, alipaystatus }: Payout, neutral: boolean) =>
  fields()
    .map((field, index) => (neutral ? { ...field, label: `备注信息${index + 1}`, placeholder: `请输入备注信息${index + 1}` } : field))
    .filter(({ name }) => isOn(name === 'alipay' ? alipaystatus : bankstatus))
