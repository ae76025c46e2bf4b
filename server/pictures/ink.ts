/*
 * Turns numbers, colours and names into strings of SVG markup, which the drawing code joins into
 * one picture. Small builders write single elements, `put` places a finished group, and `sheet`
 * wraps the result and defines the gradient that `shade` refers to. Randomness comes from a seeded
 * generator, so equal seeds and equal calls give equal drawings. Icons are read from a JSON
 * package on first use, then recoloured by `thing` and kept by name.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { join } from 'node:path'

/** Shared by all drawings: colours, light, random numbers and icons. */

export const INK = '#4a2a1c'
export const PAPER = '#fffaf3'

/** A light, a middle and a dark shade of each colour. Picture addresses hold the index. */
export const tones = [
  ['#fbd9c8', '#f2a283', '#c9593a'],
  ['#fbe8bd', '#f0bf5f', '#b97a1f'],
  ['#dbe8cf', '#a3c195', '#5d8460'],
  ['#d3e6ec', '#93bfcc', '#457f92'],
  ['#e4dcef', '#b6a5d1', '#755f99'],
  ['#f9dcdb', '#e9a3a5', '#b85c68'],
  ['#d0e7e0', '#8fc3b5', '#3f8577'],
  ['#f1e3d0', '#d9b78d', '#96683f']
] as const
export type Tone = (typeof tones)[number]

/** The space for a drawing: its size, the centre and size of the main subject, and a random number generator. */
export interface Frame {
  width: number
  height: number
  /**
   * Moves right when a title stands beside the subject: a titled 900 by 400 picture has size 352
   * and x = 900 - 352 * 0.66 = 667.68.
   */
  x: number
  y: number
  size: number
  tone: Tone
  /**
   * One generator serves the whole picture, so an added, dropped or reordered throw changes what
   * is drawn after it.
   */
  dice: Dice
}

export interface Dice {
  (from: number, to: number): number
  one<T>(list: readonly T[]): T
}

/**
 * Works on code points and keeps the sum an unsigned 32-bit number. Picture addresses carry this
 * hash for `of`, so another formula would change existing drawings.
 */
export const seedOf = (text: string) =>
  [...text].reduce((sum, letter) => Math.imul(sum ^ letter.codePointAt(0)!, 16777619) >>> 0, 2166136261)
/**
 * A number is taken as the seed itself, so `diceFor(seedOf(text))` throws the same values as
 * `diceFor(text)`.
 */
export function diceFor(start: string | number): Dice {
  let seed = typeof start === 'string' ? seedOf(start) : start
  const next = () => {
    seed = (seed + 0x6d2b79f5) >>> 0
    let mixed = Math.imul(seed ^ (seed >>> 15), seed | 1)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)
    // Dividing an unsigned 32-bit number by 2 ** 32 keeps the result below 1, so `one` cannot read
    // past the end of its list. The list needs at least one entry.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
  const dice = (from: number, to: number) => from + next() * (to - from)
  return Object.assign(dice, { one: <T>(list: readonly T[]) => list[Math.floor(next() * list.length)]! })
}

/**
 * Works in a single pass, so the ampersands it writes are not escaped again: "<" becomes "&#60;".
 */
export const escape = (text: string) => text.replace(/[<>&"]/g, mark => `&#${mark.charCodeAt(0)};`)

/**
 * Calls `draw` in index order, which matters when the callback throws dice. A count of 0 gives an
 * empty string.
 */
export const times = (count: number, draw: (index: number) => string) => Array.from({ length: count }, (_, index) => draw(index)).join('')

/**
 * `put` rounds its scale with this too, so a size of 45.678 ends as scale(0.46).
 */
const short = (number: number) => String(Math.round(number * 100) / 100)

/** Moves and scales a drawing that is 100 wide and centred on the origin. */
export const put = (drawing: string, x: number, y: number, size = 100, turn = 0) =>
  `<g transform="translate(${short(x)} ${short(y)})${turn ? ` rotate(${short(turn)})` : ''}${size === 100 ? '' : ` scale(${short(size / 100)})`}">${drawing}</g>`

export const box = (x: number, y: number, width: number, height: number, fill: string, more = '') =>
  `<rect x="${short(x)}" y="${short(y)}" width="${short(width)}" height="${short(height)}" fill="${fill}" ${more}/>`
/**
 * Without `ry` this is a circle. As `ry` comes last, callers who want an ellipse pass `more`
 * first, if only as an empty string.
 */
export const disc = (x: number, y: number, rx: number, fill: string, more = '', ry = rx) =>
  `<ellipse cx="${short(x)}" cy="${short(y)}" rx="${short(rx)}" ry="${short(ry)}" fill="${fill}" ${more}/>`
export const line = (path: string, colour: string, width: number, more = '') =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${short(width)}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`
export const shape = (path: string, fill: string, more = '') => `<path d="${path}" fill="${fill}" ${more}/>`

/** A soft shadow, darkest in the middle. */
export const shade = (x: number, y: number, rx: number, ry = rx) => disc(x, y, rx, 'url(#shade)', '', ry)

/** Sunlight through a window, on the background. */
export const sunlight = ({ width, height }: Frame, strength = 0.2) => {
  const reach = Math.max(width, height)
  return `<g fill="#fff6dc" opacity="${strength}">${[0.02, 0.3].map(from => shape(`M${short(reach * from)} 0h${short(reach * 0.22)}L${short(reach * (from - 0.13))} ${height}h${short(-reach * 0.22)}z`, '#fff6dc')).join('')}</g>`
}

/**
 * `more` replaces the direction, which otherwise runs from top to bottom. Ids are shared by the
 * whole picture, so two gradients in one drawing need different ones.
 */
const gradient = (id: string, [from, to]: readonly [string, string], more = 'x2="0" y2="1"') =>
  `<linearGradient id="${id}" ${more}><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`
/** A background with a vertical gradient. */
export const fade = (id: string, from: string, to: string, more?: string) => `<defs>${gradient(id, [from, to], more)}</defs>`

export const sheet = (width: number, height: number, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}" preserveAspectRatio="xMidYMid slice"><defs><radialGradient id="shade"><stop offset=".35" stop-color="#4a2211" stop-opacity=".34"/><stop offset="1" stop-color="#4a2211" stop-opacity="0"/></radialGradient></defs>${drawing}</svg>`

interface IconSet {
  icons: Record<string, { body: string }>
  aliases?: Record<string, { parent: string }>
}

let iconSet: IconSet | undefined
export function icon(name: string): string | undefined {
  // Resolves the package from the working directory of the process. If reading fails, the error
  // reaches the caller and nothing is stored, so the next call tries again.
  iconSet ??= JSON.parse(
    readFileSync(createRequire(join(process.cwd(), 'package.json')).resolve('@iconify-json/fluent-emoji-flat/icons.json'), 'utf8')
  ) as IconSet
  // An alias is followed one step, so its parent has to be an entry of `icons` itself.
  return (iconSet.icons[name] ?? iconSet.icons[iconSet.aliases?.[name]?.parent ?? ''])?.body
}

/** Softens a glaring colour. */
const warm = (colour: string) => {
  // Doubles the digits of a short colour: #fa3 becomes #ffaa33.
  const full = colour.length === 4 ? colour.replace(/[^#]/g, '$&$&') : colour
  const channels = [1, 3, 5].map(at => parseInt(full.slice(at, at + 2), 16))
  const grey = channels.reduce((sum, one) => sum + one, 0) / 3
  const light = [255, 214, 170]
  // Mixes in 16% grey, then 10% of the warm light: #ff0000 has grey 85 and becomes #e7221d. Both
  // steps are weighted averages, so channels stay within 0 to 255.
  return `#${channels
    .map((one, at) =>
      Math.round((one * 0.84 + grey * 0.16) * 0.9 + light[at]! * 0.1)
        .toString(16)
        .padStart(2, '0')
    )
    .join('')}`
}

/** Gives people of the icon set a natural skin colour in place of yellow. */
const skinned = (name: string, body: string) =>
  /person|man|woman|hand|nail|biceps|thumbs|baby|child/.test(name)
    ? body
        .replace(/#(ffc83d|fdbb11|fcb100)/gi, '#f6c9a3')
        .replace(/#(d67d00|ed9200|f1a11e)/gi, '#d99a72')
        .replace(/#f59f00/gi, '#7d4533')
    : body

const things = new Map<string, string>()
/** An icon in the city's colours, 100 wide and centred on the origin. */
export function thing(name: string): string {
  // Compares with undefined because an empty string is a valid entry, kept for names without an
  // icon.
  const known = things.get(name)
  if (known !== undefined) return known
  const body = icon(name)
  // Moves the centre of the 32-unit icon grid to the origin before scaling. `skinned` has to run
  // before `warm`, since it looks for the icon set's own colour codes, which `warm` alters.
  const drawn = body
    ? `<g transform="scale(3.4) translate(-16 -16)">${skinned(name, body).replace(/#(?:[\da-f]{6}|[\da-f]{3})\b/gi, warm)}</g>`
    : ''
  things.set(name, drawn)
  return drawn
}
