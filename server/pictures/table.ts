/*
 * Builds a table seen from above as an SVG string. served stacks one dish from the bottom up:
 * shadow, ware, bed, whole piece, heaps and top, with heap scattering the copies of a piece.
 * setTable splits the names into toppings for the first dish and things beside it, while onCounter
 * reuses served, squeezed flat, for a view from the side. The ids handed down must differ within
 * one picture, since the copies refer to their piece by id.
 */
import { beds, bite, dishes, isBite, type Dish } from './foods'
import { box, disc, line, PAPER, put, shade, sunlight, thing, times, type Frame } from './ink'

/** Draws a set table from above: a dish, its side dishes, and light from a window. */

const rim = (colour: string, inside: string, edge: string) =>
  disc(0, 0, 100, edge) + disc(-1.5, -2, 98, colour) + disc(0, 0, 80, edge) + disc(1.5, 2, 79, inside)

/**
 * Board, steamer and slate ignore the sauce. Oval is 116 by 80 where the round wares have a radius
 * of about 100, so served gives it a flatter shadow, 98 instead of 124.
 */
const wares: Record<Dish['ware'], (sauce: string | undefined, accent: string) => string> = {
  plate: (sauce, accent) =>
    rim('#fffdf8', '#f8f0e4', '#e5d8c6') +
    `<circle r="92" fill="none" stroke="${accent}" stroke-width="2.500" opacity=".7"/>` +
    (sauce ? disc(0, 0, 66, sauce) : ''),
  bowl: (sauce, accent) =>
    disc(0, 0, 100, accent) + disc(-2, -3, 96, '#fffdf8') + disc(0, 0, 86, '#e2d3bd') + disc(1.5, 2, 84, sauce ?? '#f5ecdd'),
  clay: sauce => disc(0, 0, 100, '#4f342b') + disc(-2, -3, 97, '#7a5546') + disc(0, 0, 86, '#3d251d') + disc(1, 2, 84, sauce ?? '#5a3a2e'),
  pot: sauce =>
    line('M-112-18v36M112-18v36', '#5b6062', 13) +
    disc(0, 0, 103, '#767d80') +
    disc(-2, -3, 99, '#aeb5b6') +
    disc(0, 0, 88, '#6b7275') +
    disc(0, 1, 84, sauce ?? '#c2c8c8'),
  board: () =>
    box(-100, -88, 200, 180, '#9c683e', 'rx="26"') +
    box(-100, -92, 200, 178, '#d3a069', 'rx="26"') +
    line('M-84-54Q-20-64 84-52M-84 8Q10-4 84 12M-84 58Q-10 50 84 62', '#bf8a54', 3, 'opacity=".6"'),
  steamer: () =>
    disc(0, 0, 100, '#a8743c') +
    disc(-1, -3, 98, '#d9a967') +
    disc(0, 0, 86, '#a8743c') +
    disc(0, 2, 84, '#ecca91') +
    line('M-78-24H78M-83 8H83M-72 40H72M-58-56H58', '#d1a564', 3),
  slate: () => disc(0, 0, 100, '#33393a') + disc(-2, -3, 98, '#525a5a') + disc(0, 0, 90, '#474f4f'),
  oval: (sauce, accent) =>
    disc(0, 0, 116, '#e0d2be', '', 80) +
    disc(-1, -3, 114, '#fffdf8', '', 77) +
    `<ellipse rx="107" ry="70" fill="none" stroke="${accent}" stroke-width="2.500" opacity=".7"/>` +
    disc(0, 0, 96, sauce ?? '#f5ecdf', 'opacity=".85"', 58)
}

const GOLDEN = 137.508
/** Spreads the pieces like the seeds of a sunflower: evenly, but not in rows. */
const heap = ([name, count, size = 50, spread = 60]: Dish['heaps'][number], start: number, id: string) => {
  const places = Array.from({ length: count }, (_, index) => {
    // The root keeps the pieces evenly dense over the area. The first lies outermost and later
    // ones nearer the middle, on top: with 4 pieces and a spread of 38, the distance falls from
    // about 36.5 to 15.9. A single piece goes to the centre.
    const away = count === 1 ? 0 : spread * Math.sqrt((count - index - 0.3) / count)
    const angle = ((start + index * GOLDEN) * Math.PI) / 180
    return `<use href="#${id}" transform="translate(${(Math.cos(angle) * away).toFixed(1)} ${(Math.sin(angle) * away).toFixed(1)}) rotate(${Math.round(start + index * 83) % 360}) scale(${(size / 50).toFixed(2)})"/>`
  })
  const piece = isBite(name) ? bite(name) : `<g transform="scale(.5)">${bite(name)}</g>`
  return `<defs><g id="${id}">${shade(3, 5, 27, 24)}${piece}</g></defs>${places.join('')}`
}

/** The dish seen from the side, on a counter. */
export const onCounter = (name: string, id: string) =>
  `<g transform="translate(0 18) scale(.5 .3)">${served(name, [], '#c9593a', 20, id)}</g>`

/** A dish, 200 wide and centred on the origin. Named toppings lie on top. */
function served(name: string, extras: string[], accent: string, start: number, id: string): string {
  // The name has to be a key of dishes, or reading heaps fails. Side dishes pass isDish before
  // they get here; for the first name, the caller of setTable must see to it.
  const dish = dishes[name]!
  // Toppings come after the dish's own heaps and so lie on them. Optional parts of a dish may stay
  // undefined, as join turns these into nothing.
  const heaps = [...dish.heaps, ...extras.map((extra): Dish['heaps'][number] => [extra, 4, 50, 38])]
  return [
    shade(12, 18, 128, dish.ware === 'oval' ? 98 : 124),
    wares[dish.ware](dish.sauce, accent),
    dish.bed && beds[dish.bed],
    dish.whole,
    ...heaps.map((one, at) => (one[1] ? heap(one, start + at * 50, `${id}${at}`) : '')),
    dish.top
  ].join('')
}

const cloths: ((frame: Frame) => string)[] = [
  // Planks
  ({ width, height, tone: [light, middle] }) =>
    box(0, 0, width, height, light) +
    times(
      5,
      at =>
        box(0, (at * height) / 5, width, height / 5, middle, `opacity="${[0.12, 0.24, 0.08, 0.2, 0.14][at]}"`) +
        box(0, (at * height) / 5, width, 2, middle, 'opacity=".5"')
    ),
  // A checked cloth
  ({ width, height, tone: [light, middle] }) => {
    const step = Math.min(width, height) / 7
    // Every second step gets a band: a length of 750 with steps of 45.7 makes 9. The opacity is
    // set on the whole group, so crossings come out no darker than the bands.
    const bands = (length: number) => Array.from({ length: Math.ceil(length / step / 2) }, (_, at) => at * 2 * step)
    return (
      box(0, 0, width, height, light) +
      `<g fill="${middle}" opacity=".24">${bands(width)
        .map(x => box(x, 0, step, height, middle))
        .join('')}${bands(height)
        .map(y => box(0, y, width, step, middle))
        .join('')}</g>`
    )
  },
  // Linen with a border
  ({ width, height, tone: [light, middle] }) =>
    box(0, 0, width, height, light) +
    box(0, height * 0.86, width, height * 0.03, middle, 'opacity=".55"') +
    box(0, height * 0.91, width, height * 0.012, middle, 'opacity=".55"')
]

const chopsticks = line('M-6-90 4 92M12-90 14 92', '#8f4b2c', 6) + line('M-6-90-2-20M12-90l1 70', '#c9593a', 6)
const tea = shade(6, 9, 60) + disc(0, 0, 46, '#e5d8c6') + disc(-1, -2, 45, PAPER) + disc(0, 0, 36, '#c98d3f') + disc(-8, -8, 12, '#e3b168')

/**
 * Asks for own keys only, so an inherited name such as constructor is not taken for a dish.
 */
export const isDish = (name: string) => Object.hasOwn(dishes, name)

/** Sets the table: the first dish in the middle, the other dishes at the edge, and everything else beside them. */
export function setTable(names: string[], frame: Frame): string {
  const { width, height, x, y, size, tone, dice } = frame
  const [name = '', ...others] = names
  const extras = others.filter(isBite)
  const beside = others.filter(other => !isBite(other) && !/child|man$|sparkles|person|speech/.test(other))
  const start = dice(0, 360)
  const unit = size / 2
  // Words need a plain background.
  const isLettered = Math.abs(x - width / 2) > 1 || Math.abs(y - height / 2) > 1
  // Upper right, lower left, upper left. With words on the picture only the first is used.
  const corners = [
    [x + unit * 1.2, y - unit * 1.12],
    [x - unit * 1.22, y + unit * 1.14],
    [x - unit * 1.2, y - unit * 1.16]
  ] as const
  const company = beside.map((other, at) => {
    const [cx, cy] = corners[isLettered ? 0 : at % 3]!
    if (other === 'chopsticks') return put(chopsticks, x + unit * 1.26, y + unit * 0.1, unit * 0.95, 12)
    if (isDish(other)) return put(served(other, [], tone[1], start, `o${at}`), cx, cy, unit * 0.52)
    // Things that aren't dishes move in from the corner: with a unit of 100, the upper right one
    // goes from 120 and -112 off the centre to 98 and -88.
    return put(shade(8, 34, 60, 24) + thing(other), cx - Math.sign(cx - x) * unit * 0.22, cy - Math.sign(cy - y) * unit * 0.24, unit * 0.62)
  })
  const isWide = width > height * 1.4
  // Without words, a wide table gets tea on the left in any case, other tables only if nothing
  // lies beside the dish.
  const more = isLettered
    ? ''
    : isWide
      ? put(tea, x - unit * 1.5, y - unit * 0.6, unit * 0.7)
      : beside.length
        ? ''
        : put(tea, ...corners[dice(0, 2) | 0]!, unit * 0.8)
  return [
    dice.one(cloths)(frame),
    sunlight(frame, 0.35),
    more,
    ...company,
    put(served(name, extras, tone[2], start, 'b'), x, y, unit * 0.98)
  ].join('')
}
