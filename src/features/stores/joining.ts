import { openPage } from '@/app/links'

/** Opens the list of the member's stores, with the status of each application. */
export const openOwnStores = () => openPage('pages/subPages/merchant/merchantChangeShop/merchantChangeShop')

export const storeTerms = {
  name: '《商家入驻相关条款》',
  read: () => openPage('pagesA/agreement/agreement', { agremType: 'store' })
}
