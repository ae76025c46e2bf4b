import { openPage } from '@/app/links'
import type { Id } from '@/app/wire'
import { backPage, getPages } from '@/platform/pages'

const CENTRE = 'pages/subPages/attestationCenter/index'

/** Leaves for the attestation centre: the one that lies below, else a new one in this page's place. */
export function toCentre(rzType: Id | undefined) {
  if (getPages().at(-2)?.route === CENTRE) backPage()
  else openPage(CENTRE, { rzType }, 'rediRect')
}
