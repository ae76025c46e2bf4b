import { isApple } from '@/platform/phone'
import { settings } from './settings'
import { isOn, type Flag } from './wire'

/** Whether paid options are hidden. The platform can hide them on Apple devices. Some features have their own `payclose` switch. */
export const paidOptionsClosed = (payclose: Flag | undefined = settings.service.payclose) => isApple() && isOn(payclose)
