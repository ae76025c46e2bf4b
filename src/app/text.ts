import { Base64 } from 'js-base64'

/** A list or record as one form field. */
export const base64Json = (value: unknown) => Base64.encode(JSON.stringify(value))

/** Turns escaped server HTML into markup. It is outside text: show it with RichText only, which cleans it. */
export function showhtml(text: string): string {
  const marks: Record<string, string> = { '&lt;': '<', '&gt;': '>', '&quot;': '"', '&#39;': "'" }
  return text
    .replace(/&(?!#?\w+;)/g, '&amp;')
    .replace(/&lt;|&gt;|&quot;|&#39;/g, mark => marks[mark]!)
    .replaceAll('&amp;nbsp;', '\u3000')
}
