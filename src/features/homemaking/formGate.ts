import { openPage } from '@/app/links'
import { bindWhenMissing } from '@/app/phoneRelay'
import type { Response } from '@/app/request'
import { backPage, getPages, type PageQuery } from '@/platform/pages'
import type { Route } from '@/routes'

const uncertified = ['认证后才能发布需求', '认证后才能入驻成为服务者', '认证后才能发布服务项目']

/**
 * As the `fail` of a form's first question: a missing phone is bound, and the form loads again; whoever has to be certified first, a person
 * or a store, goes there in its place.
 */
export const formGate =
  (reload: () => unknown, isStore = false) =>
  async (refused: Response) => {
    if (await bindWhenMissing(refused)) return reload()
    if (uncertified.includes(refused.data.message))
      openPage('pages/subPages/attestationCenter/index', isStore ? { rzType: 2 } : { rzType: 1, type: 1 }, 'rediRect')
  }

/** From a form that was sent to the page that shows what became of it. Nobody comes back to the form. */
export const leaveForm = (to: Route, query: PageQuery = {}) =>
  getPages().at(-2)?.route === to ? backPage() : openPage(to, query, 'reLaunch')
