import { openPage } from '@/app/links'
import { bindPhoneIfMissing } from '@/app/phoneRelay'
import type { Response } from '@/app/request'
import { backPage, getPages, type PageQuery } from '@/platform/pages'
import type { Route } from '@/routes'

const uncertified = ['认证后才能发布需求', '认证后才能入驻成为服务者', '认证后才能发布服务项目']

/**
 * The `fail` handler for a form's first request. If the phone number is missing, asks for it and reloads the form.
 * If a certification is missing, redirects to it. `isStore`: the store must be certified, not the person.
 */
export const handleFormRefusal =
  (reload: () => unknown, isStore = false) =>
  async (refused: Response) => {
    if (await bindPhoneIfMissing(refused)) return reload()
    if (uncertified.includes(refused.data.message))
      openPage('pages/subPages/attestationCenter/index', isStore ? { rzType: 2 } : { rzType: 1, type: 1 }, 'rediRect')
  }

/** Leaves a submitted form for the page that shows the result, without a way back to the form. */
export const leaveForm = (to: Route, query: PageQuery = {}) =>
  getPages().at(-2)?.route === to ? backPage() : openPage(to, query, 'reLaunch')
