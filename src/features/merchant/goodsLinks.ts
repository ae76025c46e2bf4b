import { openPage } from '@/app/links'
import { backPage, getPages } from '@/platform/pages'
import type { Route } from '@/routes'

const GOODS = 'pages/subPages/merchant/merchantOrder/merchantOrder'

/** Leaves an editor and shows the page `list`: goes back if that page is directly below, otherwise replaces the editor. */
export const leaveFor = (list: Route) => (getPages().at(-2)?.route === list ? backPage() : openPage(list, {}, 'rediRect'))
export const returnToGoodsList = () => leaveFor(GOODS)
