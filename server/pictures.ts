/*
 * Composes addresses of pictures and draws the SVG that such an address names. An address carries
 * icon names in its path, and size, words and tone in its query. Drawing expects the path without
 * the common prefix, finds the icons in a set kept in memory after the first read, and measures
 * the layout from the shorter side. Colours and tilt come from a hash of the names, so the same
 * address gives the same picture.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { join } from 'node:path'

interface IconSet {
  icons: Record<string, { body: string }>
  aliases?: Record<string, { parent: string }>
  width: number
}

let iconSet: IconSet | undefined
function icon(name: string): string | undefined {
  // Read on the first lookup and then kept. The package is resolved from the working directory, so
  // the process must start where its package.json can reach the icon set.
  iconSet ??= JSON.parse(
    readFileSync(createRequire(join(process.cwd(), 'package.json')).resolve('@iconify-json/fluent-emoji-flat/icons.json'), 'utf8')
  ) as IconSet
  // An alias is followed one step only: its parent must itself be an entry in `icons`.
  return (iconSet.icons[name] ?? iconSet.icons[iconSet.aliases?.[name]?.parent ?? ''])?.body
}

const PICTURES = '/addons/pictures/'

interface PictureOptions {
  title?: string
  text?: string
  /** Which of the colour pairs, else one by the icon's name. */ tone?: number
}

/**
 * Address of a drawn picture. `icons` are names of the icon set joined by "+": the first stands large, the others around it.
 * Sizes are its shape; it is drawn sharp at any size.
 */
export function picture(icons: string, width = 600, height = 600, options: PictureOptions = {}): string {
  const query = new URLSearchParams({ w: String(width), h: String(height) })
  for (const [key, value] of Object.entries(options)) query.set(key, String(value))
  return `${PICTURES}${icons}.svg?${query}`
}

/** An icon alone, without a ground. */
export const iconPicture = (name: string) => `${PICTURES}icon/${name}.svg`

const tones = [
  ['#ffe3d3', '#ffb79c'],
  ['#fff0c9', '#ffd27d'],
  ['#dcf3e1', '#a5dcb5'],
  ['#d9efff', '#a3d2f7'],
  ['#ece3ff', '#c9b5f7'],
  ['#ffe0ea', '#fbb3c8'],
  ['#d8f3f1', '#9bdcd6'],
  ['#f3eadf', '#dcc6ab']
] as const

/** Text for a drawing. */
export const escape = (text: string) => text.replace(/[<>&"]/g, mark => `&#${mark.charCodeAt(0)};`)
/**
 * The shift keeps the sum an unsigned 32-bit number. For "a" it is 7 * 31 + 97 = 314, which gives
 * tone 314 % 8 = 2 and a tilt of 314 % 40 - 20 = 14 degrees.
 */
const hash = (text: string) => [...text].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) >>> 0, 7)

function place(name: string, x: number, y: number, size: number, turn = 0): string {
  // Bodies are taken as 32 units square, hence the scale and the turn about 16 16. An unknown name
  // draws nothing but keeps its place in the layout.
  const body = icon(name)
  return body ? `<g transform="translate(${x} ${y}) scale(${size / 32}) rotate(${turn} 16 16)">${body}</g>` : ''
}

/** Draws what `picture` and `iconPicture` name; nothing for an unknown icon. */
export function drawPicture(path: string, query: URLSearchParams): string | undefined {
  const single = path.match(/^icon\/([\w-]+)\.svg$/)?.[1]
  if (single) return icon(single) && `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">${icon(single)}</svg>`
  const names = path.replace(/\.svg$/, '').split('+')
  // Only the main icon has to exist; unknown small ones are left out by `place`.
  if (!icon(names[0]!)) return undefined
  const width = Number(query.get('w')) || 600
  const height = Number(query.get('h')) || 600
  const seed = hash(names.join())
  const [light, deep] = tones[Number(query.get('tone') ?? seed) % tones.length]!
  const title = query.get('title') ?? ''
  const text = query.get('text') ?? ''
  const short = Math.min(width, height)
  const wide = width / height > 1.5
  const titled = !wide && title !== ''
  const beside = wide && title !== ''
  const others = names.slice(1)
  // A square of 600 without a title gets a main icon of 336 at 132, 132 and small ones of 102.
  const size = short * (beside ? 0.66 : wide ? 0.74 : 0.56)
  const side = short * (wide ? 0.24 : 0.17)
  const gap = wide ? short * 0.03 : 0
  // Words stand on the left of a wide picture, and all drawings on their right.
  const left = beside ? width - size - (others.length ? side + gap : 0) - short * 0.12 : (width - size) / 2
  const top = titled ? height - size - short * 0.08 : (height - size) / 2
  // The small ones stand beside the main drawing: at its upper right, then across.
  const small = others.map((name, index) => {
    // Without a title beside them, small icons go upper right, lower left, lower right, upper
    // left; a fifth lands on the first. Beside a title they keep to the right, alternating high
    // and low.
    const isLeft = !beside && index % 2 === 1
    const isLow = beside ? index % 2 === 1 : index % 4 === 1 || index % 4 === 2
    return place(name, isLeft ? left - side - gap : left + size + gap, isLow ? top + size - side : top, side, (seed % 40) - 20)
  })
  const room = beside ? left - short * 0.2 : width - short * 0.28
  // Counts each character as wide as the font size, as Chinese ones are. With a room of 432 on a
  // square of 600, four characters get the full 72 and ten get 43.2.
  const fit = (words: string, largest: number) => Math.min(short * largest, room / words.length)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}" preserveAspectRatio="xMidYMid slice">
<defs><linearGradient id="ground" x2="1" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></linearGradient></defs>
<rect width="${width}" height="${height}" fill="url(#ground)"/>
<circle cx="${left + size / 2}" cy="${top + size / 2}" r="${size * 0.72}" fill="#fff" opacity=".28"/>
<circle cx="${width * 0.08}" cy="${height * 0.95}" r="${short * 0.3}" fill="#fff" opacity=".18"/>
<ellipse cx="${left + size / 2}" cy="${top + size * 0.97}" rx="${size * 0.36}" ry="${size * 0.05}" fill="#40210f" opacity=".13"/>
${small.join('')}${place(names[0]!, left, top, size)}
${title && `<text x="${short * 0.14}" y="${titled ? short * 0.2 : height * (text ? 0.47 : 0.56)}" font-family="PingFang SC,Noto Sans CJK SC,Microsoft YaHei,sans-serif" font-weight="700" font-size="${fit(title, titled ? 0.12 : 0.17)}" fill="#4a2a1c">${escape(title)}</text>`}
${text && `<text x="${short * 0.145}" y="${titled ? short * 0.32 : height * 0.66}" font-family="PingFang SC,Noto Sans CJK SC,Microsoft YaHei,sans-serif" font-size="${fit(text, titled ? 0.065 : 0.11)}" fill="#7a5645">${escape(text)}</text>`}
</svg>`
}
