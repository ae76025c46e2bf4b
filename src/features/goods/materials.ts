import type { List } from '@/app/wire'

/** Promotion pictures and text of one goods item. */
export interface ExtensionInfo {
  extension_img?: List<string>
  extension_text?: string | null
}

const saleKinds: Record<string, number> = { 3: 1, 4: 2, 6: 3, 7: 7 }
/** The goods' sale kind, by the kind of its poster. */
export const saleKindOf = (posterKind: string | undefined) => saleKinds[posterKind ?? ''] ?? 0

/** Adds a picture at the end, or takes it out. They are saved in the order chosen. */
export const toggleImage = (chosen: string[], url: string) => (chosen.includes(url) ? chosen.filter(one => one !== url) : [...chosen, url])

/** A page that came securely may not fetch pictures the plain way. */
export const secureAddress = (url: string, pageProtocol = location.protocol) =>
  pageProtocol === 'http:' ? url : url.replace(/^http:/, 'https:')
