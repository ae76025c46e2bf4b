import { Base64 } from 'js-base64'

/** Encodes a list or record as one request field. */
export const base64Json = (value: unknown) => Base64.encode(JSON.stringify(value))

const marks: Record<string, string> = { lt: '<', gt: '>', quot: '"', '#39': "'" }

/** Unescapes HTML that the server has escaped twice. The result is unsafe until `RichText` has sanitised it. */
export const unescapedHtml = (html: string) =>
  html
    .replace(/&(?!(?:[a-z]\w*|#\d+|#x[\da-f]+);)/gi, '&amp;')
    .replace(/&(lt|gt|quot|#39);/g, (_, mark: string) => marks[mark]!)
    .replaceAll('&amp;nbsp;', '\u3000')

/** Keeps dates and hours like "2027-01-24" or "08:30-18:30" on one line. */
export const keepRangesTogether = (text?: string | null) => text?.replace(/(\d)-(?=\d)/g, '$1-\u2060')

/** Keeps units like "元/月" on one line. */
export const keepUnitsTogether = (text?: string | null) => text?.replaceAll('/', '\u2060/\u2060')

/** The accessible name of an upload button, made from the label of its field. */
export const uploadLabel = (label: string) => `上传${label.replace(/^上传/, '')}`
