import { openPage } from '@/app/links'
import type { Id } from '@/app/wire'
import { setStored } from '@/platform/storage'
import { selectionText, type CartSelection } from './cart'

export const openMenu = (sid: Id, tableid: Id = '') =>
  openPage('pages/subPages2/businessCenter/foodList/foodList', { id: sid, storeid: sid, ...(tableid && { tableid }) })

const orderForm = 'pages/subPages2/businessCenter/foodOrder/foodOrder'

/** Opens the order form for everything in the cart of one store. */
export const openOrderForm = (sid: Id, tableid: Id = '') => openPage(orderForm, { id: sid, tableid })

/** Opens the order form for a selection from several carts. */
export function orderSelection(selection: CartSelection) {
  setStored('rameck', selection)
  openPage(orderForm, { param: selectionText(selection) })
}
