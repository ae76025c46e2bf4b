import type { List } from '@/app/wire'
import { saleKind } from './saleKinds'

/** Promotion pictures and text of one goods item. */
export interface ExtensionInfo {
  extension_img?: List<string>
  extension_text?: string | null
}

/** The goods' sale kind, by the kind of its poster; 0 where it has no such pictures. */
export function saleKindOf(posterKind: string | undefined) {
  const kind = saleKind(posterKind)
  return kind?.isPromoted ? kind.sale : 0
}

/** Adds a picture at the end, or takes it out. They are saved in the order chosen. */
export const toggleImage = (chosen: string[], url: string) => (chosen.includes(url) ? chosen.filter(one => one !== url) : [...chosen, url])

/** A page that came securely may not fetch pictures the plain way. */
export const secureAddress = (url: string, pageProtocol = location.protocol) =>
  pageProtocol === 'http:' ? url : url.replace(/^http:/, 'https:')
