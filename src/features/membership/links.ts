import { openPage } from '@/app/links'
import { backPage, getPages } from '@/platform/pages'

const CARD_CENTRE = 'pages/mainPages/memberCard/memberCard'
/** Leaves a page that has got the member a card, for the centre: the one below, if it came from there. */
export function goToCentre() {
  if (getPages().at(-2)?.route === CARD_CENTRE) backPage()
  else openPage(CARD_CENTRE, {}, 'rediRect')
}
