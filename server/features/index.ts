import type { Feature } from '../feature'
import { accounts } from './accounts'
import { home } from './home'
import { shell } from './shell'

export const features: Feature[] = [shell, accounts, home]
