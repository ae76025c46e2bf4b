import type { List } from '@/app/wire'
import { saleKind } from './saleKinds'

/** Pictures and a text that promote a product. */
export interface ExtensionInfo {
  extension_img?: List<string>
  extension_text?: string | null
}

/** The sale kind that matches a poster kind. 0 if it has no promotion pictures. */
export function saleKindOf(posterKind: string | undefined) {
  const kind = saleKind(posterKind)
  return kind?.isPromoted ? kind.sale : 0
}

/** Selects or deselects a picture. The order of selection is kept for saving. */
export const toggleImage = (chosen: string[], url: string) => (chosen.includes(url) ? chosen.filter(one => one !== url) : [...chosen, url])

/** HTTPS pages can't load pictures over HTTP. */
export const secureAddress = (url: string, pageProtocol = location.protocol) =>
  pageProtocol === 'http:' ? url : url.replace(/^http:/, 'https:')
