import { isApple } from '@/platform/phone'
import { settings } from './settings'
import { isOn, type Flag } from './wire'

/** Where apps may not sell by themselves, the platform hides what costs money. Some features bring a switch of their own. */
export const paidOptionsClosed = (payclose: Flag | undefined = settings.service.payclose) => isApple() && isOn(payclose)
