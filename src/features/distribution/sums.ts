import { big } from '@/app/money'
import type { Amount } from '@/app/wire'

/** An amount without a currency sign, for labels that already name the unit. */
export const yuanText = (amount: Amount) => big(amount).toFixed(2)
