import { settings } from '@/app/settings'

/** The platform can rename the balance and the points. */
export const moneyWord = () => settings.text.moneytext || '余额'
export const pointsWord = () => settings.text.credittext || '积分'
