/*
 * Builds an outdoor scene for a name in the `places` table. `outside` looks up the place, lets
 * `land` paint sky, hills and foreground in the palette of the hour, and then sets up to three
 * things on top. Fragments are joined from back to front, so their order decides what covers what.
 * Positions are fractions of the picture's width, height or shorter side, which lets one scene fit
 * any shape. The random choices come from the dice in the frame, so the order of throws is part of
 * the result.
 */
import { box, disc, fade, line, put, shade, shape, thing, times, type Dice, type Frame } from './ink'
import { cornerShop, lantern } from './shops'
import { standing } from './things'

/** Draws the city and its lake. `x` and `y` are the bottom centre of each thing. */

const hours = {
  day: {
    sky: ['#bfe0e8', '#fdf3df'],
    sun: '#fff4cd',
    far: ['#b3cfc4', '#93b9a2'],
    water: ['#a9d3da', '#d8ecea'],
    ground: '#a8c48c',
    near: '#7fa56c',
    lit: '#fff6dc'
  },
  dusk: {
    sky: ['#f3b193', '#fde3b5'],
    sun: '#fff0c2',
    far: ['#c99a94', '#a07783'],
    water: ['#eeb39a', '#f9dcb6'],
    ground: '#b5a878',
    near: '#7f8a5f',
    lit: '#ffe2a1'
  },
  snow: {
    sky: ['#c3d5e2', '#f6eee6'],
    sun: '#fff6e0',
    far: ['#c6d5dc', '#b3c7d0'],
    water: ['#bdd3dc', '#e3edf0'],
    ground: '#f4f6f5',
    near: '#dbe6ea',
    lit: '#ffdf9c'
  },
  night: {
    sky: ['#2f3f63', '#8a7a9b'],
    sun: '#fbeecb',
    far: ['#55597e', '#414768'],
    water: ['#4a5680', '#8d83a5'],
    ground: '#4f6a66',
    near: '#3d5552',
    lit: '#ffd885'
  }
} as const
/**
 * The drawing code tells hours apart by comparing with `hours.night` and the like, so pass the
 * object from the table and not a copy.
 */
type Hour = (typeof hours)[keyof typeof hours]

/**
 * `y` is the base line of the ridge and `tall` its rough height. The shape ends 4 units below `y`,
 * which lets the landscape in front overlap it without a gap.
 */
const hills = (width: number, y: number, tall: number, colour: string, dice: Dice) => {
  const step = width / 4
  // Two throws for each of the four curves: one for the control point, one for the dip where the
  // curve ends. At a width of 600 the first curve bends around x = 75 and ends at x = 150.
  const tops = times(4, at => `Q${step * (at + 0.5)} ${y - tall * dice(0.7, 1.5)} ${step * (at + 1)} ${y - tall * dice(0.1, 0.5)}`)
  return shape(`M0 ${y - tall * 0.3}${tops}V${y + 4}H0z`, colour)
}
/**
 * The opacity is set on the group, so the three overlapping puffs blend as one shape and show no
 * darker or lighter seams.
 */
const cloud = (x: number, y: number, size: number) =>
  `<g fill="#fff" opacity=".7">${disc(x, y, size, '#fff', '', size * 0.26)}${disc(x - size * 0.25, y - size * 0.2, size * 0.4, '#fff', '', size * 0.3)}${disc(x + size * 0.3, y - size * 0.14, size * 0.32, '#fff', '', size * 0.22)}</g>`

/**
 * Kind 0 has a round crown, kind 1 a pointed one, and other values give a bent trunk with nine
 * hanging strands. The tree is drawn upwards from an origin at its foot, so `put` can take the
 * ground position directly. The shadow stands outside `put` and uses picture coordinates.
 */
export const tree = (x: number, y: number, size: number, green: string, kind = 0) =>
  shade(x + size * 0.08, y, size * 0.34, size * 0.06) +
  put(
    box(-3, -34, 6, 34, '#8c5f42') +
      (kind === 0
        ? disc(0, -58, 27, green) + disc(-15, -45, 17, green) + disc(16, -46, 17, green) + disc(-8, -66, 11, '#fff', 'opacity=".14"')
        : kind === 1
          ? shape('M0-104C16-78 20-40 14-18H-14C-20-40-16-78 0-104z', green) +
            shape('M0-104C-16-78-20-40-14-18H-6C-10-44-8-74 0-104z', '#fff', 'opacity=".14"')
          : line('M0-30Q2-66-10-86', '#8c5f42', 5) +
            times(9, at =>
              line(`M${at * 6 - 30}-${84 - Math.abs(at - 4) * 5}q${at * 1.5 - 8} 26 ${at * 2 - 10} ${44 + (at % 3) * 9}`, green, 6)
            )),
    x,
    y,
    size
  )

/**
 * Five tiers from the top down: the roof edge drops from -78 to -10 while the top of the roof
 * widens from 16 to 43.2. The minus sign before the height is written into the path, so the number
 * after it has to stay positive. A sixth tier would give 78 - 85 = -7 and the unreadable "--7".
 */
const pagoda = (colour: string) =>
  line('M0-104V-92', colour, 3) +
  times(
    5,
    at =>
      shape(`M${-(8 + at * 3.4)}-${78 - at * 17}h${16 + at * 6.8}l7 5h${-(30 + at * 6.8)}z`, colour) +
      box(-(6 + at * 3), -(76 - at * 17), 12 + at * 6, 14, colour)
  ) +
  shape('M-12-78 0-96 12-78z', colour)

/** A building with lit and dark windows. */
export const block = (x: number, foot: number, width: number, height: number, wall: string, glass: string, dice: Dice, roof = 0) => {
  // Aims at one window per 26 units of width and one floor per 34 of height, within limits. A wall
  // of 75 by 150 gets 3 across and 4 down.
  const [across, down] = [Math.min(5, Math.max(2, Math.round(width / 26))), Math.min(9, Math.max(2, Math.round(height / 34)))]
  // The size of one window cell. The pane fills 52% of its width with 24% free on either side.
  const [w, h] = [width / across, height / down]
  // Here `x` is the left edge, not the centre. Each window takes one throw, and about 16% are left
  // out so that the wall shows through. Roof 1 is a gable and roof 2 a raised block that overlaps
  // the wall by one unit; other values add nothing. The number of throws depends on the size of
  // the building, so resizing one changes the random values that follow.
  return (
    (roof === 1
      ? shape(
          `M${x - width * 0.07} ${foot - height}L${x + width / 2} ${foot - height - width * 0.34} ${x + width * 1.07} ${foot - height}z`,
          '#b9593f'
        )
      : roof === 2
        ? box(x + width * 0.2, foot - height - 14, width * 0.6, 15, wall)
        : '') +
    box(x, foot - height, width, height, wall) +
    `<g fill="${glass}">${times(across * down, at => (dice(0, 1) > 0.16 ? box(x + (at % across) * w + w * 0.24, foot - height + Math.floor(at / across) * h + h * 0.24, w * 0.52, h * 0.5, glass, 'rx="2"') : ''))}</g>` +
    box(x + width * 0.84, foot - height, width * 0.16, height, '#4a2211', 'opacity=".1"')
  )
}

const wheel =
  line('M0-52-24 46M0-52 24 46', '#8f6070', 4) +
  `<g fill="none" stroke="#d9604a" stroke-width="3"><circle cy="-52" r="45"/><circle cy="-52" r="39" stroke-width="1.500"/></g>` +
  times(12, at => {
    // Twelve cabins at steps of 30 degrees. As y points down, the fourth one (`at` = 3) sits at
    // the bottom of the rim, at about (0, -7).
    const [cos, sin] = [Math.cos((at * Math.PI) / 6), Math.sin((at * Math.PI) / 6)]
    const [x, y] = [cos * 45, sin * 45 - 52]
    // `toFixed` keeps rounding noise from sine and cosine out of the path. The cabin's top edge,
    // not its centre, lies on the rim, so it appears to hang there.
    return (
      line(`M0-52L${x.toFixed(1)} ${y.toFixed(1)}`, '#e9a3a5', 1.4) +
      box(x - 5, y, 10, 11, ['#f0bf5f', '#8fc3b5', '#f2a283', '#93bfcc'][at % 4]!, 'rx="4"')
    )
  }) +
  disc(0, -52, 7, '#f0bf5f')
/**
 * The two sides come first, then the dark opening, then the pale flap over it. Its base lies near
 * y = 46, the level that `outside` puts on the ground.
 */
const tent =
  shape('M-50 46-4-36 14 46z', '#e98a5c') +
  shape('M-4-36 50 40 14 46z', '#c9593a') +
  shape('M-26 46-4-36-4 46z', '#7b3a28') +
  shape('M-26 46-4-36-14 46z', '#fbe8bd') +
  line('M-4-36 0-48', '#7b3a28', 3) +
  line('M-50 46-60 50M50 40l10 6', '#7b3a28', 2)
const boat =
  shape('M-46 22H46L30 44H-32z', '#a8643f') +
  line('M-4 22V-52', '#7b4a32', 4) +
  shape('M0-50Q38-10 34 14H0z', '#fffaf3') +
  shape('M-8-40Q-34-8-32 14H-8z', '#f2a283') +
  line('M-40 30H38', '#d9a06f', 3)
/**
 * Twice as wide as the usual 100 units, so it reaches beyond the size given to `put`. The nine
 * posts follow a parabola, from about y = -1.3 at the ends to -30 in the middle. Dividing by 4.6
 * and not by 4 keeps the end posts raised above y = 8.
 */
const bridge = (colour: string) =>
  shape('M-100 24Q0-62 100 24V34H78Q70 4 46 4 22 4 16 34H-16Q-22 4-46 4-70 4-78 34H-100z', colour) +
  line('M-98 14Q0-72 98 14', colour, 5) +
  times(9, at => line(`M${at * 22 - 88} ${8 - 38 * (1 - ((at - 4) / 4.6) ** 2)}v12`, colour, 4))

/**
 * Fourteen stones at steps of 0.449 radians make 6.286, almost exactly a full turn, so the ring
 * closes. A different number of stones needs a different step. The water is drawn after them and
 * covers their inner edges.
 */
const pool =
  disc(0, 32, 54, '#a08b7c', '', 18) +
  times(14, at => disc(Math.cos(at * 0.449) * 50, 32 + Math.sin(at * 0.449) * 15, 8, at % 2 ? '#c3b1a0' : '#b09c8b', '', 6)) +
  disc(0, 32, 43, '#8fcfcb', '', 11) +
  line('M-24 30q8-4 16 0M4 36q9-4 18 0', '#d5efe9', 2.5) +
  line('M-18 14q-8-10 0-20t0-18M2 10q-8-10 0-22t0-20M22 14q-8-10 0-20t0-18', '#fff', 5, 'opacity=".75"')
/**
 * These drawings take precedence over the icon of the same name, for companions as well as for the
 * main thing. The wheel reaches from -97 to about 46, so it is scaled to 72% and lowered by 14 to
 * fit roughly between -56 and 47.
 */
const own: Record<string, string> = {
  'ferris-wheel': put(wheel, 0, 14, 72),
  tent,
  sailboat: boat,
  'bridge-at-night': bridge('#8d7480'),
  'hot-springs': pool
}

interface Place {
  /**
   * Left out, it means day.
   */
  hour?: keyof typeof hours
  /** The landscape in front of the hills. */
  ground: 'lake' | 'park' | 'road' | 'tea' | 'market'
  /** Draws only the landscape, without a thing of that name. */
  bare?: boolean
  /**
   * Share of the `unit` in `outside`, used for the first thing placed. Without it the share is
   * 0.4, and later things ignore it.
   */
  size?: number
  /** Position of its bottom, as a fraction of the height. */
  foot?: number
}
/** Outdoor places by name. */
const places: Record<string, Place> = {
  'national-park': { ground: 'lake', hour: 'dusk', bare: true },
  sunset: { ground: 'lake', hour: 'dusk', bare: true },
  sunrise: { ground: 'lake', hour: 'dusk', bare: true },
  'sunrise-over-mountains': { ground: 'park', hour: 'dusk', bare: true },
  'water-wave': { ground: 'lake', bare: true },
  sailboat: { ground: 'lake', size: 0.6 },
  ferry: { ground: 'lake', size: 0.8 },
  duck: { ground: 'lake', size: 0.5 },
  'bridge-at-night': { ground: 'lake', hour: 'night', size: 0.6 },
  'night-with-stars': { ground: 'lake', hour: 'night', bare: true },
  mountain: { ground: 'park', bare: true },
  herb: { ground: 'tea', bare: true },
  'tea-hills': { ground: 'tea', bare: true },
  'snow-street': { ground: 'road', hour: 'snow', bare: true },
  'night-market': { ground: 'market', hour: 'night', bare: true },
  'deciduous-tree': { ground: 'park', bare: true },
  'evergreen-tree': { ground: 'park', bare: true },
  'leaf-fluttering-in-wind': { ground: 'park', hour: 'dusk', bare: true },
  rainbow: { ground: 'park', size: 0.8 },
  'ferris-wheel': { ground: 'park', hour: 'dusk', size: 0.78 },
  'carousel-horse': { ground: 'park', hour: 'dusk', size: 0.7 },
  tent: { ground: 'park', size: 0.66 },
  bicycle: { ground: 'park', size: 0.6 },
  balloon: { ground: 'park', size: 0.6 },
  airplane: { ground: 'park', size: 0.6 },
  tractor: { ground: 'park', size: 0.66 },
  fountain: { ground: 'park', size: 0.66 },
  fireworks: { ground: 'lake', hour: 'night', size: 0.7 },
  'hot-springs': { ground: 'park', hour: 'dusk', size: 0.6 },
  'person-climbing': { ground: 'park', size: 0.8 },
  automobile: { ground: 'road', size: 0.72 },
  'oncoming-automobile': { ground: 'road', size: 0.72 },
  taxi: { ground: 'road', size: 0.72 },
  minibus: { ground: 'road', size: 0.78 },
  bus: { ground: 'road', size: 0.78 },
  'delivery-truck': { ground: 'road', size: 0.74 },
  'motor-scooter': { ground: 'road', size: 0.66 },
  school: { ground: 'road', size: 0.8, foot: 0.77 },
  'convenience-store': { ground: 'road', size: 0.74, foot: 0.77 },
  'umbrella-with-rain-drops': { ground: 'road', size: 0.6 },
  'red-paper-lantern': { ground: 'road', hour: 'night', bare: true },
  'cityscape-at-dusk': { ground: 'road', hour: 'dusk', bare: true },
  'christmas-tree': { ground: 'park', hour: 'night', size: 0.8 },
  firecracker: { ground: 'road', hour: 'night', size: 0.7 }
}
/** Pictures of the night need light text. */
export const isNight = (name: string) => Object.hasOwn(places, name) && places[name]!.hour === 'night'
/**
 * Checks own keys, so a name such as "constructor" does not count as a place. `outside` relies on
 * this check having passed.
 */
export const isOutdoors = (name: string) => Object.hasOwn(places, name)

/**
 * Snow shares its walls with the day, but its windows are lit as at dusk and at night.
 */
const skyline = (width: number, foot: number, tall: number, hour: Hour, dice: Dice) => {
  const walls =
    hour === hours.night
      ? ['#5c5a7d', '#6a6488', '#4f5274']
      : hour === hours.dusk
        ? ['#e7b79b', '#dba28d', '#f0cbaa']
        : ['#f3e2cc', '#e8cdb4', '#dfe3d6', '#f4d4bf']
  // At least an eighth of the picture, and wider when the buildings are tall, so that they don't
  // become too slim.
  const wide = Math.max(width / 8, tall * 0.34)
  // The row starts 0.3 of a column left of the picture, and the extra building makes up for that.
  // For a width of 900 and columns of 112.5 there are nine, the last starting at 866.25. With
  // eight, the right edge would stay bare.
  return times(Math.ceil(width / wide) + 1, at =>
    block(
      at * wide - wide * 0.3,
      foot,
      wide * dice(0.74, 0.94),
      tall * dice(0.42, 1),
      walls[at % walls.length]!,
      hour === hours.day ? '#9fc3cb' : hour.lit,
      dice,
      at % 3
    )
  )
}

/**
 * Holds the glow behind the lanterns. It has to be in the same picture as the discs that use it,
 * so `lanterns` puts it first.
 */
const lamp =
  '<defs><radialGradient id="lamp"><stop stop-color="#ffb765" stop-opacity=".65"/><stop offset="1" stop-color="#ffb765" stop-opacity="0"/></radialGradient></defs>'
/** A string of lanterns that hangs in two curves. */
const lanterns = (width: number, y: number, drop: number, size: number, count: number) =>
  lamp +
  line(`M0 ${y}Q${width / 4} ${y + drop * 2} ${width / 2} ${y}Q${width * 0.75} ${y + drop * 2} ${width} ${y}`, '#2b2f4a', 2.5) +
  times(count, at => {
    const along = (at + 0.5) / count
    // Position within the lantern's own curve, from 0 at one end towards 1 at the other.
    const bow = (along * 2) % 1
    // 4 * bow * (1 - bow) follows the sag of the string: its control points lie at twice `drop`,
    // so a curve hangs down by `drop` at its middle. Of seven lanterns the fourth has `along` 0.5
    // and `bow` 0, which is the point where both curves meet. The added 0.3 of the size lets the
    // lantern hang below the string.
    const [lx, ly] = [width * along, y + drop * 4 * bow * (1 - bow) + size * 0.3]
    return disc(lx, ly, size * 0.62, 'url(#lamp)') + put(lantern, lx, ly, size)
  })

/** Flagstones, lit by the stalls. */
const paving = (width: number, height: number) =>
  times(4, row => line(`M0 ${height * (0.83 + row * (0.03 + row * 0.012))}H${width}`, '#4f4258', height * 0.004, 'opacity=".6"')) +
  times(13, at =>
    line(
      `M${width * (at / 12)} ${height * 0.8}L${width * (0.5 + (at / 12 - 0.5) * 1.9)} ${height}`,
      '#4f4258',
      height * 0.004,
      'opacity=".6"'
    )
  ) +
  fade('glow', '#ffc878', '#ffc87800') +
  box(0, height * 0.79, width, height * 0.17, 'url(#glow)', 'opacity=".5"')

/** A person seen from behind, 100 tall, with the feet at the origin. */
const stroller = (coat: string, hair: string, hasBag: boolean) =>
  shade(0, 0, 26, 5) +
  line('M-6-30-7-3M6-30 8-3', '#2f2b42', 9) +
  line('M-14-66-19-40M14-66l5 26', coat, 8) +
  shape('M-16-24C-15-50-20-74-8-77H8C20-74 15-50 16-24Q0-19-16-24z', coat) +
  shape('M-16-68Q-13-77-6-77H6Q13-77 16-68 0-74-16-68z', '#ffd9a0', 'opacity=".5"') +
  box(-4, -82, 8, 7, '#d99a72') +
  disc(0, -90, 10, hair, '', 11) +
  (hasBag ? line('M19-38v8', '#f3dfc4', 2) + box(12, -31, 14, 15, '#e9b24f', 'rx="2"') : disc(0, -102, 5, hair))

const strollers = (width: number, height: number, dice: Dice) => {
  const tall = Math.min(height * 0.27, width * 0.46)
  // People stand about 0.85 of their height apart, with a minimum of three. A picture of 600 by
  // 600 has `tall` 162 and gets four.
  const count = Math.max(3, Math.round(width / tall / 0.85))
  // Each person stays within the middle 40% of an equal share of the width, so neighbours are at
  // least 0.6 of a share apart. The second of every three is small, at 0.66, and makes no throw
  // for the height.
  return times(count, at =>
    put(
      stroller(['#8f4a4f', '#476a75', '#a3764a', '#5f5286'][at % 4]!, at % 3 ? '#2c2638' : '#4a3030', at % 2 === 0),
      (width * (at + dice(0.3, 0.7))) / count,
      height * dice(0.93, 0.975),
      tall * (at % 3 === 1 ? 0.66 : dice(0.92, 1))
    )
  )
}

/** Sky, sun, hills and the landscape in front of the hills. */
export function land(place: Pick<Place, 'ground' | 'hour'>, { width, height, x, dice }: Frame): string {
  const hour = hours[place.hour ?? 'day']
  const unit = Math.min(width, height)
  // The horizon. Hills stand on it, and the lake, park and tea landscapes are measured from it.
  const line1 = height * 0.56
  // A subject right of the middle means that a title is on the left, so the sun goes between them
  // without a throw. Otherwise it goes to one side of the subject, at 20% or 78% of the width.
  const sunX = x > width * 0.55 ? width * 0.5 : width * dice.one([0.2, 0.78])
  const sky =
    fade('sky', hour.sky[0], hour.sky[1]) +
    box(0, 0, width, height, 'url(#sky)') +
    disc(sunX, height * 0.25, unit * 0.17, hour.sun, 'opacity=".35"') +
    disc(sunX, height * 0.25, unit * 0.1, hour.sun)
  // Flakes may land as low as 95% of the height because hills and foreground are painted over them
  // later. Stars stop at 40%, above the horizon. Dusk has clouds like the day.
  const above =
    place.hour === 'snow'
      ? times(46, () => disc(dice(0, width), dice(0, height * 0.95), unit * dice(0.004, 0.011), '#fff'))
      : place.hour === 'night'
        ? times(18, () => disc(dice(0, width), dice(0, height * 0.4), dice(1.5, 3.5), '#fff3cf'))
        : cloud(width * dice(0.08, 0.4), height * dice(0.1, 0.2), unit * 0.16) +
          cloud(width * dice(0.6, 0.95), height * dice(0.16, 0.34), unit * 0.12)
  // The taller ridge comes first, so the lower one stands in front of it.
  const far = hills(width, line1, unit * 0.2, hour.far[0], dice) + hills(width, line1, unit * 0.1, hour.far[1], dice)
  // Holds functions and not finished strings, so one landscape is built and its throws alone are
  // made. Building all five would use up dice and change the scene.
  const foreground = {
    lake: () => {
      // The pagoda goes to one side, and the tree on the near bank is later placed on the other.
      const tower = width * dice.one([0.16, 0.86])
      // The nine glints are centred near the sun, through offsets from `sunX`, and run from about
      // 1% to 19% of the height below the horizon. The banks come after the water so that they
      // cover its lower part.
      return (
        put(pagoda(hour === hours.night ? '#34385a' : '#8a5f5a'), tower, line1 - unit * 0.05, unit * 0.2) +
        fade('water', hour.water[0], hour.water[1]) +
        box(0, line1, width, height, 'url(#water)') +
        times(9, at =>
          box(
            sunX - unit * dice(0.04, 0.15),
            line1 + height * 0.022 * (at + 0.6),
            unit * dice(0.1, 0.25),
            height * 0.008,
            hour.sun,
            'rx="2" opacity=".75"'
          )
        ) +
        times(7, () => box(dice(0, width), dice(line1, height), unit * dice(0.08, 0.2), height * 0.006, '#fff', 'rx="2" opacity=".35"')) +
        shape(
          `M0 ${height * 0.86}Q${width * 0.35} ${height * 0.78} ${width * 0.62} ${height * 0.88}T${width} ${height * 0.86}V${height}H0z`,
          hour.ground
        ) +
        shape(`M0 ${height * 0.94}Q${width * 0.5} ${height * 0.86} ${width} ${height * 0.95}V${height}H0z`, hour.near) +
        tree(tower > width / 2 ? width * 0.08 : width * 0.93, height * 0.9, unit * 0.62, hour.near, 2)
      )
    },
    // The five trees start 24% of the width apart, with a small random shift. The path is painted
    // after them and the near bank last, which hides the path's lower end.
    park: () =>
      shape(`M0 ${line1}Q${width * 0.4} ${line1 - height * 0.05} ${width} ${line1 + height * 0.02}V${height}H0z`, hour.ground) +
      times(5, at =>
        tree(
          width * (at * 0.24 + dice(-0.02, 0.06)),
          line1 + height * dice(0.01, 0.05),
          unit * dice(0.2, 0.34),
          at % 2 ? hour.near : hour.far[1],
          at % 3 === 1 ? 1 : 0
        )
      ) +
      shape(
        `M${width * 0.3} ${height}Q${width * 0.5} ${height * 0.8} ${width * 0.34} ${height * 0.7}T${width * 0.6} ${line1 + height * 0.02}Q${width * 0.5} ${height * 0.68} ${width * 0.64} ${height * 0.78}T${width * 0.66} ${height}z`,
        '#f1dfbb',
        'opacity=".8"'
      ) +
      shape(`M0 ${height * 0.93}Q${width * 0.5} ${height * 0.87} ${width} ${height * 0.95}V${height}H0z`, hour.near),
    // Pavement starts at 72% of the height and the roadway at 78%. Places with `foot` 0.77
    // therefore stand on the pavement, while the default of 0.92 puts vehicles on the road.
    road: () =>
      skyline(width, height * 0.72, height * 0.42, hour, dice) +
      times(4, at => tree(width * (0.06 + at * 0.3), height * 0.73, unit * 0.26, hour.near, 0)) +
      box(0, height * 0.72, width, height * 0.28, '#e3d2bb') +
      box(0, height * 0.78, width, height * 0.22, hour === hours.night ? '#5a5a70' : hour === hours.snow ? '#d5dfe3' : '#a79c98') +
      times(7, at => box((width * (at * 2 + 0.5)) / 12, height * 0.89, width / 14, height * 0.014, '#fffaf3', 'opacity=".8" rx="2"')),
    tea: () =>
      times(6, at => {
        // Rows lie 8.5% of the height apart. In a picture 600 high they start at 312, 363 and so
        // on down to 567.
        const y = line1 - height * 0.04 + at * height * 0.085
        const bump = height * 0.05
        const row = `M0 ${y}Q${width * 0.28} ${y - bump} ${width * 0.55} ${y}T${width} ${y - bump * 0.3}`
        // Each row is filled down to the bottom edge, so the next one covers its lower part and
        // the rows must run from far to near. The house and its trees come just before the fill of
        // the second row, which hides their feet. The dashes have length 0, and the round ends set
        // by `line` turn them into a chain of dots that look like bushes.
        return (
          (at === 1
            ? tree(width * 0.2, y, unit * 0.2, '#6f9a6a') +
              block(width * 0.24, y, unit * 0.17, unit * 0.08, '#fffaf3', '#a8795a', dice, 1) +
              tree(width * 0.25 + unit * 0.19, y + 2, unit * 0.16, '#5f8a55', 1)
            : '') +
          shape(`${row}V${height}H0z`, at % 2 ? '#93b87b' : '#7fa76b') +
          line(row, '#618d56', height * 0.03, `stroke-dasharray="0 ${height * 0.034}"`)
        )
      }),
    // Painted from back to front: city, back wall, ground, stalls, people and the lanterns above.
    // The skyline and `strollers` share the dice, so a change to the buildings also moves the
    // people.
    market: () =>
      skyline(width, height * 0.66, height * 0.36, hour, dice) +
      box(0, height * 0.52, width, height * 0.2, '#5b3f45') +
      box(0, height * 0.66, width, height, '#6a5a6c') +
      paving(width, height) +
      times(4, at => {
        // Stalls keep a minimum width, so on a narrow picture the outer ones run over the edges.
        const stallWidth = Math.max(width / 4, unit * 0.42)
        // Centres the row of four. At 600 by 600 a stall is 252 wide and the row starts at (600 -
        // 1008) / 2 = -204.
        const [sx, top] = [at * stallWidth + (width - stallWidth * 4) / 2, height * 0.5]
        const colour = ['#d9604a', '#e9b24f', '#5d9484', '#e98a5c'][at]!
        // Goods are taken three at a time from a list of eight, starting over at its end: the
        // third stall has numbers 6, 7 and 0. The counter is drawn after the goods so that they
        // stand behind its edge, and the awning goes over the top.
        return (
          box(sx + stallWidth * 0.1, top, stallWidth * 0.8, height * 0.3, '#ffd98e') +
          [0, 1, 2]
            .map(good =>
              put(
                thing(
                  ['dumpling', 'oden', 'tangerine', 'steaming-bowl', 'roasted-sweet-potato', 'red-apple', 'dango', 'teapot'][
                    (at * 3 + good) % 8
                  ]!
                ),
                sx + stallWidth * (0.26 + good * 0.24),
                top + height * 0.135,
                unit * 0.09
              )
            )
            .join('') +
          box(sx + stallWidth * 0.07, top + height * 0.18, stallWidth * 0.86, height * 0.13, '#96603f') +
          box(sx + stallWidth * 0.05, top + height * 0.17, stallWidth * 0.9, height * 0.025, '#c98a54') +
          times(6, stripe =>
            shape(
              `M${sx + (stripe * stallWidth) / 6} ${top - height * 0.05}h${stallWidth / 6}v${height * 0.09}a${stallWidth / 12} ${height * 0.03} 0 0 1 ${-stallWidth / 6} 0z`,
              stripe % 2 ? '#fff3e0' : colour
            )
          )
        )
      }) +
      strollers(width, height, dice) +
      lanterns(width, height * 0.2, height * 0.08, unit * 0.17, 7)
  }[place.ground]()
  // This order sets the depth. The dice were thrown earlier, in the order of the statements above,
  // so swapping those changes the picture even if this line stays the same.
  return sky + above + far + foreground
}

/** Names that stand for a place or an hour, not for a thing. */
const isScenery = (name: string) =>
  /tree|lotus|cityscape|sunset|sunrise|national|mountain|^herb$|lantern$|water-wave|^bed$|houses|sparkles/.test(name)
/**
 * These things hang at 30% of the height and cast no shadow on the ground.
 */
const flies = (name: string) => /balloon|airplane|rainbow|fireworks|musical/.test(name)

/**
 * The first name has to be a key of `places`; `compose` makes sure of that with `isOutdoors`.
 */
export function outside(names: string[], frame: Frame): string {
  const { width, height, x, size } = frame
  const [name = '', ...others] = names
  const place = places[name]!
  // A bare place leaves its own name out, so the first companion takes the main position.
  // Companions that are scenery are dropped. Those of a convenience store are handed to
  // `cornerShop` instead, so they don't appear in the street as well.
  const met = [...(place.bare ? [] : [name]), ...others.filter(other => !isScenery(other) && name !== 'convenience-store')]
  // Without words `size` is 0.8 of the shorter side, so the factor 1.25 gives back the full side.
  // With a title above the scene, a 600 by 600 picture has size 396 and a unit of 495, which
  // leaves room for the words.
  const unit = Math.min(width, height, size * 1.25)
  // The view over the tea hills is from a table.
  const isTable = place.ground === 'tea' && met.length > 0
  // Things on a lake stand higher, at 80%, so that they are on the water and not on the near bank.
  const foot = height * (place.foot ?? (place.ground === 'lake' && !place.bare ? 0.8 : 0.92))
  // Conditions that don't hold leave `false` in the list, which the filter removes before joining.
  return [
    land(place, frame),
    name === 'red-paper-lantern' && lanterns(width, height * 0.03, height * 0.1, unit * 0.42, width > height * 1.4 ? 5 : 3),
    isTable && box(0, height * 0.82, width, height * 0.18, '#c98f5c') + box(0, height * 0.82, width, height * 0.014, '#ecc694'),
    ...met.slice(0, 3).map((other, at) => {
      // The first thing gets the size of its own entry in `places`, even if it is a companion in a
      // bare place. Later ones get 0.28 and stand 0.46 of the unit to the right and then to the
      // left.
      const scale = unit * (at ? 0.28 : isTable ? 0.42 : (places[other]?.size ?? 0.4))
      // A rock face continues beyond the edge of the picture.
      const thingX = other === 'person-climbing' ? scale * 0.46 : x + [0, 0.46, -0.46][at]! * unit
      // Drawings are centred on their origin with their base near y = 46, so the centre goes 0.46
      // of the scale above the ground. With `foot` 552 and a scale of 360 that is 386.4.
      const thingY = flies(other) ? height * 0.3 : foot - scale * 0.46
      // The shadow comes first so that the thing stands on top of it.
      return (
        (flies(other) ? '' : shade(thingX + scale * 0.06, foot, scale * 0.52, scale * 0.07)) +
        put(other === 'convenience-store' ? cornerShop(others) : (own[other] ?? standing(other)), thingX, thingY, scale)
      )
    })
  ]
    .filter(Boolean)
    .join('')
}
