import { Base64 } from 'js-base64'

/** A list or record as one form field. */
export const base64Json = (value: unknown) => Base64.encode(JSON.stringify(value))

const marks: Record<string, string> = { lt: '<', gt: '>', quot: '"', '#39': "'" }

/** HTML that the server has escaped once more than needed. `RichText` cleans it after this. */
export const unescapedHtml = (html: string) =>
  html
    .replace(/&(?!(?:[a-z]\w*|#\d+|#x[\da-f]+);)/gi, '&amp;')
    .replace(/&(lt|gt|quot|#39);/g, (_, mark: string) => marks[mark]!)
    .replaceAll('&amp;nbsp;', '\u3000')

/** Keeps dates and hours like "2027-01-24" or "08:30-18:30" on one line. */
export const wholeSpans = (text?: string | null) => text?.replace(/(\d)-(?=\d)/g, '$1-\u2060')

/** Keeps units like "元/月" on one line. */
export const wholeUnits = (text?: string | null) => text?.replaceAll('/', '\u2060/\u2060')

/** How a button is read aloud that uploads what this label names. */
export const uploadLabel = (label: string) => `上传${label.replace(/^上传/, '')}`
