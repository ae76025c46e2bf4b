/*
 * Builds SVG fragments, as plain strings, for flowers in bunches, drinks and a range of household
 * objects. `standing` takes a name and the other names of the same picture, looks up a recipe in
 * `crafted` and runs it, or passes the name to `thing` if there is none. Fixed drawings are put
 * together once, when the module loads, so each part must be declared above the drawing that uses
 * it. Bunches and cups are built on each call, because the other names decide their flowers or
 * colours. Within a drawing, later strings cover earlier ones.
 */
import { box, disc, line, shape, thing, times } from './ink'

/** Draws standing things: 100 wide, with the bottom 50 below the origin. */

const flower = (petals: number, colour: string, heart: string, long = 9) =>
  times(
    petals,
    at => `<ellipse cy="-${long}" rx="${petals > 8 ? 4 : 7}" ry="${long}" transform="rotate(${(at * 360) / petals})" fill="${colour}"/>`
  ) + disc(0, 0, petals > 8 ? 7 : 4.5, heart)
const rose = disc(0, 0, 13, '#cf4b50') + line('M-7 3a8 8 0 1 1 12 4M-3 2a4 4 0 1 1 5 3', '#f1a09c', 2.6)
const tulip = shape('M-9-12-4-5 0-14 4-5 9-12C14 6 6 12 0 12S-14 6-9-12z', '#ee8a78') + shape('M0-14C6-4 6 8 0 12-6 8-6-4 0-14z', '#f6b2a0')
/**
 * Each flower sits around the origin, so that `bunch` can scale and turn it in place. `flower`
 * changes its proportions above 8 petals: the sunflower's 13 petals get an rx of 4 and a heart of
 * 7, whereas the 5 of the hibiscus get 7 and 4.5.
 */
const blossoms: Record<string, string> = {
  sunflower: flower(13, '#f2b632', '#6d4023', 13),
  tulip,
  rose,
  hibiscus: flower(5, '#e8697a', '#f7d069', 11),
  'cherry-blossom': flower(5, '#f7c5cb', '#d9707f', 9),
  daisy: flower(10, '#fffaf0', '#f0b53c', 10),
  bouquet: flower(6, '#f3a7a2', '#f5d27a', 10)
}
/**
 * Looks at own keys only, so an inherited name such as `constructor` doesn't count as a flower.
 */
export const isFlower = (name: string) => Object.hasOwn(blossoms, name)

/** A wrapped bunch of the named flowers and small white flowers. */
const bunch = (names: string[]) => {
  // Drops names that aren't flowers and keeps the order of the rest. The first one left is the
  // main flower below.
  const kinds = names.filter(isFlower)
  // Fewer than three kinds are filled up with daisies and a second share of the main flower:
  // `['tulip']` becomes tulip, daisy, tulip, and no flowers at all give daisy and rose. Repeated
  // names make a flower more frequent.
  const mix = [...kinds, ...(kinds.length > 2 ? [] : ['daisy', kinds[0] ?? 'rose'])]
  // The Set defines each flower once, because ids must not repeat, and the `use` elements below
  // refer to these ids. Leaves and the back of the wrapping come before the flowers, the front
  // folds and the ribbon after them.
  return (
    `<defs>${[...new Set(mix)].map(name => `<g id="${name}">${blossoms[name]}</g>`).join('')}</defs>` +
    times(9, at =>
      shape('M0 0C-8-14-6-34 0-46 6-34 8-14 0 0z', at % 2 ? '#7da26d' : '#5f8a5a', `transform="translate(0 4) rotate(${at * 19 - 76})"`)
    ) +
    shape('M-40-10C-20 6 20 6 40-10L12 38 17 50H-17L-12 38z', '#efd6b8') +
    times(17, at => {
      // Runs from 32 for the first flower down to about 7.8 for the last, so the inner flowers
      // overlap the outer ones. The square root spreads them evenly over the area instead of
      // crowding the middle.
      const away = 32 * Math.sqrt((17 - at) / 17)
      // 2.4 radians are about 137.5 degrees, close to the golden angle, so successive flowers
      // don't line up in spokes.
      const turn = at * 2.4
      // The factors 1.1 and 0.72 flatten the circle into a wide oval centred 19 above the origin.
      // The first flower lands at 35.2, -19.0.
      return `<use href="#${mix[at % mix.length]}" transform="translate(${(Math.cos(turn) * away * 1.1).toFixed(1)} ${(Math.sin(turn) * away * 0.72 - 19).toFixed(1)}) scale(.8) rotate(${at * 31})"/>`
    }) +
    shape('M-40-10C-28 8-8 14 2 12L-6 38-12 38z', '#fbead3') +
    shape('M40-10C28 8 8 14-2 12L6 38 12 38z', '#f4dcbf') +
    shape('M0 35-14 29V42zM0 35 14 29V42z', '#d9604a') +
    disc(0, 35, 4, '#b9473a')
  )
}

/**
 * `cup` falls back to `plain`, so that key must stay.
 */
const drinks: Record<string, [top: string, foot: string, bits: string]> = {
  strawberry: ['#fff3ea', '#ee7f80', '#d64c4c'],
  grapes: ['#efe3f3', '#9a6aa6', '#6c4379'],
  herb: ['#f6f7dc', '#d3d68c', '#6f8f4d'],
  'honey-pot': ['#f7d596', '#b5602f', '#f6cf62'],
  plain: ['#f3dcc0', '#c58a56', '#45291d']
}
const cup = (taste: string) => {
  // A missing or unknown taste gives the plain drink.
  const [top, foot, bits] = drinks[taste] ?? drinks.plain!
  // The straw comes first, so that the cup covers its lower end. The twelve bits fill rows of five
  // from the bottom up, with the upper rows shifted by 2: number 7 lies at x 2, y 34.
  return (
    line('M6-34 16-66', '#d9604a', 6) +
    shape('M-27-34H27L20 48Q0 53-20 48z', foot) +
    shape('M-27-34H27L24-4Q10 6 0-3T-24.500-4z', top) +
    times(12, at => disc(-14 + (at % 5) * 7 + (at > 4 ? 2 : 0), 42 - Math.floor(at / 5) * 8, 3.6, bits)) +
    shape('M-20-28H-12L-8 44Q-12 46-15 45z', '#fff', 'opacity=".35"') +
    box(-31, -41, 62, 8, '#fffaf3', 'rx="4"') +
    shape('M-24-41Q-22-56 0-56T24-41z', '#fffaf3', 'opacity=".75"')
  )
}

const steam = line('M-10-34q-8-9 0-17t0-15M8-36q-8-8 0-16t0-13', '#fff', 4, 'opacity=".75"')
/**
 * The handle starts and ends inside the outline of the body, which is painted later and hides both
 * joints.
 */
const coffee =
  steam +
  disc(0, 45, 42, '#e6d6c1', '', 6) +
  line('M24-8c18-4 20 22-2 22', '#f3e6d5', 7) +
  shape('M-29-20H29C30 20 16 42 0 42S-30 20-29-20z', '#fffaf3') +
  disc(0, -20, 29, '#e6d6c1', '', 7) +
  disc(0, -19, 25, '#8a5230', '', 5) +
  shape('M-8-19Q0-26 8-19 4-15 0-14-4-15-8-19z', '#ecc795')
const teaCup =
  steam +
  shape('M-30-16H30C30 22 16 44 0 44S-30 22-30-16z', '#a9c8b4') +
  shape('M-16 42H16L18 50H-18z', '#8caf9b') +
  disc(0, -16, 30, '#8caf9b', '', 8) +
  disc(0, -14.5, 26, '#d9b658', '', 6) +
  line('M-12-14 2-16M4-12l9-3', '#6f8f4d', 3.4) +
  line('M-20 2q4 18 12 26', '#d3e5d8', 5, 'opacity=".8"')
const teaPot =
  line('M-30-4C-58-14-56 30-28 24', '#7f5038', 7) +
  shape('M28 8C42 6 40-18 54-24L58-18C50-8 50 20 26 26z', '#96603f') +
  disc(0, 14, 36, '#a56c48', '', 33) +
  disc(0, -18, 17, '#7f5038', '', 4) +
  disc(0, -24, 5, '#7f5038') +
  line('M-22 4q4-12 14-15', '#d8a47e', 5, 'opacity=".8"') +
  box(-17, 44, 34, 6, '#7f5038', 'rx="3"')
/**
 * Seven berries from x -32 to 31, with every second one 3 higher.
 */
const berries = times(
  7,
  at => `<g transform="translate(${at * 10.5 - 32} ${at % 2 ? -18 : -15})">${disc(0, 0, 6.5, '#dc4a43')}${disc(-2, -2, 1.6, '#fbc9b8')}</g>`
)
/**
 * The candles come after the berries to stand in front of them. Each flame starts at the middle of
 * its candle: the second candle covers x -2 to 2, and its flame starts at 0.
 */
const cake =
  box(-6, 34, 12, 12, '#d9c7ae') +
  disc(0, 48, 26, '#e6d6c1', '', 5) +
  disc(0, 34, 50, '#fffaf3', '', 7) +
  disc(0, 32, 46, '#ead9c2', '', 5) +
  shape('M-39-12H39V26Q0 38-39 26z', '#f6d9ae') +
  box(-39, 6, 78, 6, '#e98d80') +
  disc(0, -12, 39, '#fffaf3', '', 10) +
  shape('M-39-12Q0 2 39-12V2q-5 8-10 0t-10 4q-5 8-10 0t-9 2q-5 8-10 0t-9-2q-5 8-10 0t-10-4q-5 6-10-2z', '#fffaf3') +
  berries +
  times(
    3,
    at =>
      box(at * 14 - 16, -48, 4, 27, ['#e98d80', '#8fc3b5', '#f0bf5f'][at]!, 'rx="2"') +
      shape(`M${at * 14 - 14}-60q6 8 0 12-6-4 0-12z`, '#f2a03a')
  )
/**
 * Turns around a point below the ticket, so two tickets with different angles spread like a fan.
 */
const ticket = (colour: string, turn: number) =>
  `<g transform="rotate(${turn} 0 40)">${shape('M-44-20H44V-6a7 7 0 0 0 0 14V22H-44V8a7 7 0 0 0 0-14z', colour)}${line('M20-15V18', '#fffaf3', 2.5, 'stroke-dasharray="1 6"')}${line('M-32-6H4M-32 8h22', '#fffaf3', 5, 'opacity=".85"')}</g>`
/**
 * Stacks from the bottom up in steps of 15. The lowest book ends at y 50, the base line, and every
 * second one is shifted by 5.
 */
const books = ['#c9593a', '#5d8460', '#e9b24f', '#457f92']
  .map(
    (colour, at) =>
      box(-38 + (at % 2) * 5, 36 - at * 15, 72, 14, colour, 'rx="3"') +
      box(-30 + (at % 2) * 5, 39 - at * 15, 60, 3, '#fffaf3', 'opacity=".5"')
  )
  .join('')

/**
 * An odd `long` also turns the ring by half a step: 8 leaves of length 33 start at 22.5 degrees, 9
 * of length 42 at 0. `long` must be positive, because the minus signs separate the numbers in the
 * path.
 */
const leaves = (count: number, long: number, colour: string) =>
  times(count, at =>
    shape(
      `M0 0C${-long * 0.46}${-long * 0.4} ${-long * 0.3}${-long * 0.9} 0${-long} ${long * 0.3}${-long * 0.9} ${long * 0.46}${-long * 0.4} 0 0z`,
      colour,
      `transform="rotate(${((at + (long % 2) / 2) * 360) / count})"`
    )
  )
/**
 * The rings go from long to short, so each leaves the tips of the one before visible.
 */
const succulent =
  shape('M-30 8H30L23 46Q0 52-23 46z', '#d98a62') +
  box(-34, 2, 68, 11, '#e8a27c', 'rx="4"') +
  `<g transform="translate(0 -10) scale(1 .8)">${leaves(9, 42, '#6f9f7c')}${leaves(8, 33, '#8fbb94')}${leaves(7, 24, '#b3d3ab')}${leaves(5, 15, '#e9b9ae')}</g>`
const thermos =
  box(-19, -34, 38, 84, '#457f92', 'rx="9"') +
  box(-12, -28, 7, 68, '#fff', 'rx="3.500" opacity=".3"') +
  box(-19, -36, 38, 7, '#d5dcdb') +
  box(-16, -56, 32, 21, '#d9604a', 'rx="6"') +
  line('M16-49q14 2 9 14', '#d9604a', 4)
const spinningTop =
  box(-4, -42, 8, 34, '#a8663b', 'rx="3"') +
  shape('M-40-8Q0-24 40-8 38 18 0 50-38 18-40-8z', '#d9a067') +
  shape('M-38 4Q0 20 38 4L33 14Q0 30-33 14z', '#d9604a') +
  disc(0, -9, 40, '#ecc08a', '', 8) +
  line('M0-12Q24-10 34 10T62 46', '#8f5a3c', 3.5)

/**
 * Both tools are painted before the translucent boxes and show through them.
 */
const scissors =
  `<g transform="rotate(-10 0 44)">${box(-17, -34, 11, 78, '#e9b24f', 'rx="3"')}${times(9, at => line(`M-17 ${at * 5 - 29}h6`, '#b97a1f', 1.6))}</g>` +
  `<g transform="rotate(12 0 40)">${line('M-5-14 5 36M7-14-3 36', '#aebcc0', 6)}${line('M-5-14-8-24M7-14l3-10', '#c9593a', 6)}<g fill="none" stroke="#c9593a" stroke-width="6"><ellipse cx="-11" cy="-35" rx="8" ry="11"/><ellipse cx="13" cy="-35" rx="8" ry="11"/></g>${disc(1, 6, 3, '#6b7275')}</g>` +
  box(-25, -4, 50, 54, '#cfe6e6', 'rx="7" opacity=".6"') +
  box(-25, 12, 50, 38, '#6fb0b6', 'rx="7" opacity=".72"') +
  box(-18, 2, 6, 40, '#fff', 'rx="3" opacity=".5"') +
  box(-28, -7, 56, 7, '#e6eeec', 'rx="3"')
const mirror =
  box(-24, 43, 48, 7, '#8c5f42', 'rx="3"') +
  box(-4, 24, 8, 22, '#a8754f') +
  disc(0, -9, 36, '#a8754f', '', 40) +
  disc(0, -9, 30, '#cfe6ea', '', 34) +
  shape('M-18 13 12-38Q20-35 24-27L-6 22Q-14 20-18 13z', '#fff', 'opacity=".55"')

/**
 * The nine bars come after the bedding, and the rails and posts then cover the ends of the bars.
 */
const cot =
  line('M-43-24V-52Q-43-60-34-60H-8', '#c48a58', 4) +
  line('M-24-60v12M-8-60v18', '#c48a58', 2) +
  disc(-24, -44, 6, '#f0bf5f') +
  disc(-8, -37, 6, '#e98d80') +
  box(-40, -12, 80, 38, '#f3e4d0') +
  disc(-24, 8, 13, '#fffaf3', '', 8) +
  shape('M-10 2Q14-6 40 4V28H-10z', '#8fc3b5') +
  line('M-10 4Q14-4 40 6', '#fffaf3', 5) +
  times(9, at => box(at * 9 - 38, -20, 4, 48, '#e0ae7a', 'rx="2"')) +
  box(-42, -24, 84, 7, '#c48a58', 'rx="3"') +
  box(-42, 26, 84, 8, '#c48a58', 'rx="3"') +
  times(2, at => box(at * 86 - 47, -30, 8, 76, '#b37a4b', 'rx="4"') + disc(at * 86 - 43, 46, 5, '#6b7275'))

/**
 * A recipe gets the other names of the picture and may ignore them. Cups read only the first one.
 */
const crafted: Record<string, (others: string[]) => string> = {
  bouquet: bunch,
  // Its own name goes first, which makes it the main flower whatever the others are.
  sunflower: others => bunch(['sunflower', ...others]),
  tulip: others => bunch(['tulip', ...others]),
  rose: others => bunch(['rose', ...others]),
  // Ignores the others, so its bunch holds only hibiscus and daisies.
  hibiscus: () => bunch(['hibiscus']),
  'cherry-blossom': () => bunch(['cherry-blossom']),
  'bubble-tea': ([taste = '']) => cup(taste),
  'cup-with-straw': ([taste = '']) => cup(taste),
  'hot-beverage': () => coffee,
  'teacup-without-handle': () => teaCup,
  teapot: () => teaPot,
  'birthday-cake': () => cake,
  'admission-tickets': () => ticket('#e9a33f', -14) + ticket('#d9604a', 6),
  books: () => books,
  scissors: () => scissors,
  mirror: () => mirror,
  succulent: () => succulent,
  thermos: () => thermos,
  'spinning-top': () => spinningTop,
  cot: () => cot
}

/** The ingredients of a drink or a bunch are not drawn again beside it. */
export const isPartOf = (name: string, other: string) =>
  (Object.hasOwn(crafted, name) && isFlower(other)) || (/bubble-tea|cup-with-straw/.test(name) && Object.hasOwn(drinks, other))

export const standing = (name: string, others: string[] = []) => (Object.hasOwn(crafted, name) ? crafted[name]!(others) : thing(name))
/** These icons show only the upper part of an animal, so the animal looks over the edge of the table. */
export const peeps = (name: string) =>
  /-face$|-cat$|^(smiling|crying|pouting|cat-with).*cat|^deer$/.test(name) && !/^(cat|black-cat)$/.test(name)
