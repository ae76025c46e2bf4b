import { openPage } from '@/app/links'
import { backPage, getPages } from '@/platform/pages'

const CARD_CENTRE = 'pages/mainPages/memberCard/memberCard'
/** Returns to the card's main page. If that page is not directly below, replaces the current page with it. */
export function goToCentre() {
  if (getPages().at(-2)?.route === CARD_CENTRE) backPage()
  else openPage(CARD_CENTRE, {}, 'rediRect')
}
