import { big } from '@/app/money'
import type { Amount } from '@/app/wire'

/** A sum below a word that names its unit already. */
export const yuanText = (amount: Amount) => big(amount).toFixed(2)
