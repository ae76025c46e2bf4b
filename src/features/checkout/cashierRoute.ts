import { navigationTo } from '@/app/links'
import { backPage } from '@/platform/pages'
import type { Route } from './payment'

const kinds = { push: 'navigate', replace: 'rediRect', relaunch: 'reLaunch' } as const

/** Leaves a payment page for where its order leads. */
export function follow({ url, how }: Route) {
  if (how === 'back') backPage()
  else navigationTo({ url, navType: kinds[how] })
}
