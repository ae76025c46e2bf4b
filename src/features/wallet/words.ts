import { settings } from '@/app/settings'

/** The platform's own words for what a wallet holds. */
export const moneyWord = () => settings.text.moneytext || '余额'
export const pointsWord = () => settings.text.credittext || '积分'
