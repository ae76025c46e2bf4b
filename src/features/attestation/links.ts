import { openPage } from '@/app/links'
import type { Id } from '@/app/wire'
import { backPage, getPages } from '@/platform/pages'

const CENTRE = 'pages/subPages/attestationCenter/index'

/** Opens the attestation centre in place of the current page. Goes back instead if the centre is the previous page. */
export function openAttestationCentre({ rzType, storeid }: { rzType?: Id; storeid?: Id }) {
  if (getPages().at(-2)?.route === CENTRE) backPage()
  else openPage(CENTRE, { rzType, storeid }, 'rediRect')
}
