import { openPage } from '@/app/links'
import { backPage, getPages } from '@/platform/pages'
import type { Route } from '@/routes'

const GOODS = 'pages/subPages/merchant/merchantOrder/merchantOrder'

/** Leaves an editor for the list `list`: goes back if the list is below, otherwise replaces the editor. */
export const leaveFor = (list: Route) => (getPages().at(-2)?.route === list ? backPage() : openPage(list, {}, 'rediRect'))
export const leaveForGoods = () => leaveFor(GOODS)
