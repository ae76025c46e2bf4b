import { openPage } from '@/app/links'
import { backPage, getPages } from '@/platform/pages'
import type { Route } from '@/routes'

const GOODS = 'pages/subPages/merchant/merchantOrder/merchantOrder'

/** From an editor to the list that shows what was written: back to it, or to a new one in the editor's place. */
export const leaveFor = (list: Route) => (getPages().at(-2)?.route === list ? backPage() : openPage(list, {}, 'rediRect'))
export const leaveForGoods = () => leaveFor(GOODS)
