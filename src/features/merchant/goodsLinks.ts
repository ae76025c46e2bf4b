import { openPage } from '@/app/links'
import { backPage, getPages } from '@/platform/pages'

const GOODS = 'pages/subPages/merchant/merchantOrder/merchantOrder'

/** From an editor to the merchant's goods: back to their list, or to a new one in the editor's place. */
export const leaveForGoods = () => (getPages().at(-2)?.route === GOODS ? backPage() : openPage(GOODS, {}, 'rediRect'))
