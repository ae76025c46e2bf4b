import { couple, isPerson, portrait } from './faces'
import { floorPlan, home, isHome } from './homes'
import { box, diceFor, disc, escape, fade, icon, INK, PAPER, put, seedOf, shade, sheet, thing, times, tones, type Frame } from './ink'
import { isNight, isOutdoors, outside } from './outdoors'
import { LETTERS, shopFront, shopSign } from './shops'
import { arrange } from './stillLife'
import { standing } from './things'
import { isDish, setTable } from './table'

export { escape }

const PICTURES = '/addons/pictures/'

interface PictureOptions {
  /** Words on the picture. A shop has them on its sign. */
  title?: string
  text?: string
  /** Index of a colour in `tones`. The default depends on the picture's names. */
  tone?: number
  /** Tells apart several pictures with the same names, such as portraits. */
  of?: string
}

/**
 * Address of a drawn picture. `names` lists what the picture shows, joined by "+", the main thing first: dishes, people, places or
 * anything from the icon set. The same address always shows the same drawing. Width and height set its shape.
 */
export function picture(names: string, width = 600, height = 600, options: PictureOptions = {}): string {
  const query = new URLSearchParams({ w: String(width), h: String(height) })
  // `of` may be personal, so the address holds only its hash.
  for (const [key, value] of Object.entries(options)) query.set(key, String(key === 'of' ? seedOf(value as string) : value))
  return `${PICTURES}${names}.svg?${query}`
}

/** An icon without a background. */
export const iconPicture = (name: string) => `${PICTURES}icon/${name}.svg`

const outlines = {
  share: 'M13.500 5 21 11.500 13.500 18v-4C8.500 14 5.500 15.500 3 19c.5-6 4-10 10.500-10.300z',
  chat: 'M4 5h16v12h-7.500L8 20.500V17H4zM8.500 11h.01M12 11h.01M15.500 11h.01',
  phone:
    'M5.500 3.500h3l1.700 4.300-2.100 1.600a12 12 0 0 0 6.500 6.500l1.600-2.100 4.300 1.700v3a2 2 0 0 1-2.100 2A16.500 16.500 0 0 1 3.500 5.600a2 2 0 0 1 2-2.100z'
} as const
/** A line icon in the style of the app's own bars. */
export const outlinePicture = (name: keyof typeof outlines) => `${PICTURES}outline/${name}.svg`

/** A store seen from the street, with its goods in the window. */
export const shopPicture = (storename: string, names: string, width = 750, height = 420) =>
  picture(`shop+${names}`, width, height, { title: storename })
export const signPicture = (storename: string) => picture('sign', 200, 200, { title: storename })

/** Symbols stand alone on a plain background. */
const isEmblem = (name: string) =>
  /^(waving-hand|loudspeaker|megaphone|speech-balloon|bust|busts|handshake|high-voltage|two-hearts|red-heart|love-letter|credit-card|people-hugging|shield|paw-prints|sos-button|thumbs-up|writing-hand|identification-card|page-facing-up|scroll|map|world-map|locked|flexed-biceps|party-popper|sparkles|star|snowflake|droplet|blood|fire$)/.test(
    name
  )

function emblem(names: string[], { width, height, x, y, size, tone }: Frame): string {
  const [name = '', ...others] = names
  return [
    fade('ground', tone[0], tone[1], 'x2="1" y2="1"') + box(0, 0, width, height, 'url(#ground)'),
    disc(x, y, size * 0.62, '#fffaf3', 'opacity=".35"') + disc(x, y, size * 0.5, '#fffaf3', 'opacity=".5"'),
    times(7, at => disc(width * ((0.09 + at * 0.37) % 1), height * ((0.16 + at * 0.43) % 1), size * 0.022, tone[2], 'opacity=".3"')),
    shade(x, y + size * 0.37, size * 0.34, size * 0.06) + put(thing(name), x, y, size * 0.7),
    ...others.map((other, at) =>
      put(thing(other), x + (at % 2 ? -0.46 : 0.46) * size, y + (at % 2 ? -0.26 : 0.3) * size, size * 0.3, at % 2 ? -12 : 12)
    )
  ].join('')
}

function compose(names: string[], frame: Frame, title: string): string | undefined {
  const [name = '', ...others] = names
  if (name === 'shop') return shopFront(others, title, frame)
  if (name === 'sign') return shopSign(title, frame)
  if (name === 'couple') return couple(frame)
  if (name === 'floor-plan') return floorPlan(frame)
  if (isPerson(name)) return portrait(names, frame)
  if (isDish(name)) return setTable(names, frame)
  if (isHome(name)) return home(names, frame)
  if (isOutdoors(name)) return outside(names, frame)
  if (!standing(name)) return undefined
  return (isEmblem(name) ? emblem : arrange)(names, frame)
}

function draw(path: string, query: URLSearchParams): string | undefined {
  const single = path.match(/^icon\/([\w-]+)\.svg$/)?.[1]
  if (single) return icon(single) && `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">${icon(single)}</svg>`
  const outline = path.match(/^outline\/(\w+)\.svg$/)?.[1]
  if (outline)
    return Object.hasOwn(outlines, outline)
      ? `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="#1f2329" stroke-width="1.600" stroke-linecap="round" stroke-linejoin="round"><path d="${outlines[outline as keyof typeof outlines]}"/></svg>`
      : undefined
  const names = path.replace(/\.svg$/, '').split('+')
  const asked = (key: string) => Math.min(4000, Math.max(40, Number(query.get(key)) || 600))
  const [width, height] = [asked('w'), asked('h')]
  const title = query.get('title') ?? ''
  const text = query.get('text') ?? ''
  const isSign = names[0] === 'shop' || names[0] === 'sign'
  const dice = diceFor(isSign ? title : Number(query.get('of')) || names.join())
  const chance = Math.floor(dice(0, tones.length))
  const tone = tones[(Math.abs(Number(query.get('tone') ?? chance)) || 0) % tones.length] ?? tones[0]
  const short = Math.min(width, height)
  const lettered = !isSign && title !== ''
  const beside = lettered && width > height * 1.5
  const size = short * (beside ? 0.88 : lettered ? 0.66 : 0.8)
  // A wide picture has its words on the left, others have them at the top.
  const frame: Frame = {
    width,
    height,
    x: beside ? width - size * 0.66 : width / 2,
    y: lettered && !beside ? height - size * 0.52 : height / 2,
    size,
    tone,
    dice
  }
  const drawing = compose(names, frame, title)
  if (drawing === undefined) return undefined
  if (!lettered) return sheet(width, height, drawing)
  const left = short * (beside ? 0.12 : 0.1)
  const room = beside ? frame.x - size * 0.56 - left : width - left * 2
  const fit = (words: string, largest: number) => Math.min(short * largest, room / words.length)
  const [large, small] = [fit(title, beside ? 0.19 : 0.15), fit(text, beside ? 0.105 : 0.085)]
  const first = beside ? height / 2 + (text ? -large * 0.1 : large * 0.36) : left + large * 0.9
  const [ground, ink, soft] = isNight(names[0]!) ? ['#2f3f63', PAPER, '#f3dfc4'] : [PAPER, INK, '#6b4434']
  return sheet(
    width,
    height,
    `${drawing}<defs><linearGradient id="veil" ${beside ? '' : 'x2="0" y2="1"'}><stop offset=".6" stop-color="${ground}" stop-opacity=".86"/><stop offset="1" stop-color="${ground}" stop-opacity="0"/></linearGradient></defs>
${beside ? box(0, 0, frame.x - size * 0.3, height, 'url(#veil)') : box(0, 0, width, height * 0.5, 'url(#veil)')}
<text x="${left}" y="${first}" ${LETTERS} font-size="${large}" fill="${ink}">${escape(title)}</text>
${text && `<text x="${left}" y="${first + small * 1.7}" ${LETTERS.replace('700', '400')} font-size="${small}" fill="${soft}">${escape(text)}</text>`}`
  )
}

const shown = new Map<string, string | undefined>()
const KEPT = 600
/** Draws the picture of an address, or returns undefined for an unknown name. Drawings are cached. */
export function drawPicture(path: string, query: URLSearchParams): string | undefined {
  const address = `${path}?${query}`
  if (!shown.has(address)) {
    if (shown.size === KEPT) shown.delete(shown.keys().next().value!)
    shown.set(address, draw(path, query))
  }
  return shown.get(address)
}

/** Draws the picture of an address as a square. Returns undefined for an uploaded photo. */
export function drawAgain(address: string, size: number): string | undefined {
  const [path, query] = address.split(PICTURES)[1]?.split('?') ?? []
  if (!path) return undefined
  const asked = new URLSearchParams(query)
  asked.set('w', String(size))
  asked.set('h', String(size))
  return drawPicture(decodeURIComponent(path), asked)
}
