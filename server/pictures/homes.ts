/*
 * Turns a list of names and a frame into the SVG markup of a furnished room, a shop interior, a
 * front door or a row of buildings. The first name decides which of these is drawn, while the
 * remaining names adjust it, for example the view from the window, the main piece of furniture or
 * the time of day. Measurements derive from the frame, mostly through one unit length per picture,
 * and variation comes from the frame's dice. Every picture is a concatenation painted from back to
 * front, so moving a part in the list changes what covers what. The floor plan is separate: it
 * takes no names and is called directly.
 */
import { box, disc, line, put, shade, shape, sunlight, times, type Frame } from './ink'
import { block, land, tree } from './outdoors'
import { standing } from './things'

/** Draws rooms, and houses seen from the street. */

const sofa = (colour: string, dark: string, pillow: string) =>
  shade(0, 47, 66, 8) +
  box(-40, 40, 5, 9, '#8c5f42') +
  box(35, 40, 5, 9, '#8c5f42') +
  box(-42, -8, 84, 44, dark, 'rx="12"') +
  box(-40, 14, 80, 28, colour, 'rx="8"') +
  box(-52, 4, 18, 38, colour, 'rx="8"') +
  box(34, 4, 18, 38, colour, 'rx="8"') +
  line('M0 16V32', dark, 2) +
  box(-30, -2, 20, 20, pillow, 'rx="5" transform="rotate(-10 -20 8)"') +
  box(12, 0, 18, 18, '#fffaf3', 'rx="5" transform="rotate(8 20 8)"')
/**
 * The blanket follows the pillows so that its upper edge, which curves from 24 at the sides to 18
 * in the middle, overlaps their lower edge at 22 and seems to lie on them. The dark hem repeats
 * that same curve, so the two paths have to change together.
 */
const bed = (colour: string, dark: string) =>
  shade(4, 47, 74, 8) +
  box(-58, -22, 116, 50, '#a9744c', 'rx="8"') +
  box(-54, 18, 108, 26, '#fffaf3', 'rx="6"') +
  box(-46, 2, 38, 20, '#fffaf3', 'rx="8"') +
  box(8, 2, 38, 20, '#f7ecdd', 'rx="8"') +
  shape('M-56 24Q0 12 56 24V44H-56z', colour) +
  shape('M-56 24Q0 12 56 24V31Q0 19-56 31z', dark) +
  box(-54, 43, 6, 7, '#7d5236') +
  box(48, 43, 6, 7, '#7d5236')
const tub = () =>
  shade(0, 47, 64, 7) +
  line('M38-6V-28H26', '#b7a58e', 4) +
  shape('M-52 4H52Q50 42 34 42H-34Q-50 42-52 4z', '#fffdf8') +
  box(-56, 0, 112, 8, '#efe3d3', 'rx="4"') +
  times(9, at => disc(at * 11 - 44, -2 - (at % 3) * 3, 8, '#fff', 'stroke="#dbe9ea" stroke-width="1.500"')) +
  box(-34, 42, 8, 7, '#c9a36c') +
  box(26, 42, 8, 7, '#c9a36c')
const desk =
  shade(0, 47, 60, 7) +
  box(-46, 4, 92, 7, '#c08a58') +
  line('M-38 10V48M38 10V48', '#9b6a42', 5) +
  box(-16, -24, 36, 25, '#4a4f58', 'rx="3"') +
  box(-13, -21, 30, 19, '#bcdbe0') +
  box(-22, 1, 48, 4, '#767d86', 'rx="2"')
/**
 * Seven copies of one leaf, turned from -60 to 60 degrees around the point 0,14, which is the
 * middle of the pot's upper edge. The pot is painted last and hides the lower ends of the leaves.
 */
const plant =
  shade(0, 48, 24, 4) +
  times(7, at =>
    shape('M0 10C-12-10-8-34 0-44 8-34 12-10 0 10z', at % 2 ? '#6f9a6a' : '#86ab74', `transform="rotate(${at * 20 - 60} 0 14)"`)
  ) +
  shape('M-15 14H15L11 48H-11z', '#dc8a63')
const lamp =
  shade(0, 48, 20, 4) +
  line('M0-26V46M-12 47H12', '#7d5236', 3) +
  shape('M-12-48H12L20-24H-20z', '#fbe2a5') +
  shape('M-20-24H20L40 40H-40z', '#fff3c9', 'opacity=".25"')

/**
 * The second parameter works only as a switch: any number other than 0 adds the ladder, and its
 * size has no effect. Four rows of 24 units fill the height from -48 to 48. The colour list must
 * not be empty, since its length is used as a divisor.
 */
const shelves = (colours: readonly string[], height: number) =>
  times(4, row => {
    const y = -48 + row * 24
    return (
      box(-70, y, 140, 24, '#8f5f3f') +
      box(-67, y + 2, 134, 20, '#6f472f') +
      times(17, at => {
        // Book heights run from 12 to 17, which stays within the 20 units of open space in a row.
        // The formula uses slot and row, so the shelf looks irregular yet is the same in every
        // picture.
        const tall = 12 + ((at * 7 + row * 5) % 6)
        // Leaves two of the 17 slots in each row empty, and shifts the gaps from row to row so
        // that they don't line up: slots 7 and 15 in row 0, 4 and 12 in row 1. The books are
        // measured upwards from y + 22, so they share a bottom edge whatever their height.
        return (at + row * 3) % 8 === 7
          ? ''
          : box(-65 + at * 7.7, y + 22 - tall, 6.2, tall, colours[(at * 3 + row) % colours.length]!, 'rx="1"')
      })
    )
  }) + (height ? line('M38 48 52-50M50 48 64-50M40 34h12M42 18h12M44 2h12M46-14h12M48-30h12', '#d3a069', 3) : '')
const chair = (colour: string, dark: string) =>
  shade(0, 48, 44, 6) +
  box(-4, 20, 8, 24, '#8f9699') +
  disc(0, 46, 24, '#767d80', '', 4) +
  box(-22, -34, 44, 46, dark, 'rx="10"') +
  box(-12, -50, 24, 18, dark, 'rx="7"') +
  box(-26, 6, 52, 15, colour, 'rx="7"') +
  box(-33, -8, 9, 20, colour, 'rx="4"') +
  box(24, -8, 9, 20, colour, 'rx="4"')
const mat = (colour: string) => disc(0, 47, 62, colour, '', 7)
/**
 * Matches by prefix, because the pattern has no end anchor, so longer names that begin this way
 * count too. A match leads to a room where the named figure stands on a mat in place of the
 * furniture.
 */
const active = /^(person-(lifting|in-lotus)|woman-dancing|man-dancing|badminton)/

/**
 * Names that are drawn from the inside. Adding a key is enough to get a room, but one without a
 * branch of its own there ends up with the default sofa, as 'couch-and-lamp' does.
 */
const inside: Record<string, true> = {
  bookshop: true,
  barbershop: true,
  'couch-and-lamp': true,
  bed: true,
  window: true,
  bathtub: true,
  shower: true,
  television: true,
  'person-in-bed': true,
  door: true
}
/**
 * Anchored at both ends, so only these exact names match. The list serves the check below and
 * doesn't choose the kind of building; names such as 'cityscape' and 'hospital' have no branch of
 * their own and become towers.
 */
const outsideNames = /^(houses|house|house-with-garden|cityscape|office-building|hotel|classical-building|hospital|derelict-house)$/
export const isHome = (name: string) => Object.hasOwn(inside, name) || outsideNames.test(name) || active.test(name)

/**
 * Shops return early with their own walls and fittings, after the window has been worked out but
 * without using it. For the other rooms the first name matters only for the figure on the mat; the
 * rest of the furnishing depends on whether a name occurs anywhere in the list.
 */
function room(names: string[], frame: Frame): string {
  const { width, height, x, size, tone, dice } = frame
  const [light, middle, deep] = tone
  const floor = height * 0.72
  // The scale for everything in the room, capped so that the furniture fits. With a width of 400,
  // a height of 300 and a size of 350 the candidates are 350, 320 and 276, so the unit is 276.
  const unit = Math.min(size, width * 0.8, height * 0.92)
  const has = (name: string) => names.includes(name)
  const isNight = has('night-with-stars') || has('crescent-moon')
  const [w, h] = [unit * (has('window') ? 0.82 : 0.6), height * 0.42]
  // A requested window is centred on x and wider. Otherwise its left edge lies 0.56 or 0.06 units
  // left of x, which puts the middle of the 0.6 wide window about a quarter of a unit to one side,
  // and the dice are used only in this case.
  const windowX = has('window') ? x - w / 2 : x + dice.one([-0.56, -0.06]) * unit
  const windowY = height * 0.11
  const lake = names.some(name => /water|sail|sun|bridge|spring/.test(name))
  // Water takes precedence over greenery, and rooftops are the fallback. Tree discs spill past the
  // window's edges and rely on the clip path applied further down. Each rooftop's height is the
  // complement of its top, so all of them end at the sill: for index 1 the top is at 0.57 of the
  // window and the height is 0.43.
  const view = [
    box(windowX, windowY, w, h, isNight ? '#46547a' : lake ? '#f9d9b4' : '#cfe6ea'),
    disc(windowX + w * 0.7, windowY + h * 0.28, h * 0.1, '#fff3cf'),
    lake
      ? shape(
          `M${windowX} ${windowY + h * 0.64}Q${windowX + w * 0.3} ${windowY + h * 0.36} ${windowX + w * 0.6} ${windowY + h * 0.6}T${windowX + w} ${windowY + h * 0.56}v${h * 0.2}h${-w}z`,
          '#a5b795'
        ) + box(windowX, windowY + h * 0.68, w, h * 0.32, '#93bfcc')
      : names.some(name => /tree|herb|pine|garden|plant/.test(name))
        ? times(5, at =>
            disc(
              windowX + w * (0.1 + at * 0.2),
              windowY + h * (0.84 + (at % 2) * 0.05),
              w * 0.12,
              at % 2 ? '#7fa56c' : '#9bbd84',
              '',
              h * 0.2
            )
          )
        : times(6, at =>
            box(
              windowX + (at * w) / 6,
              windowY + h * (0.5 + ((at * 37) % 30) / 100),
              w / 6.6,
              h * (0.5 - ((at * 37) % 30) / 100),
              isNight ? '#6d6f92' : ['#e5c6ae', '#b9cfcf', '#f0d9bf'][at % 3]!
            )
          )
  ].join('')
  const curtains =
    box(windowX - w * 0.12, windowY - height * 0.03, w * 0.2, h + height * 0.09, middle, 'rx="4"') +
    box(windowX + w * 0.92, windowY - height * 0.03, w * 0.2, h + height * 0.09, middle, 'rx="4"') +
    line(`M${windowX - w * 0.16} ${windowY - height * 0.03}H${windowX + w * 1.16}`, '#9b6a42', 4)
  const [name = ''] = names
  if (name === 'bookshop' || name === 'barbershop') {
    const isShop = name === 'barbershop'
    const colours = ['#c9593a', '#e9b24f', '#5d8460', '#457f92', '#f3e4cf', '#b85c68', '#755f99']
    // Enough bookcases, each 1.3 units apart, to span the width. With a width of 800 and a unit of
    // 300 that is 800 / 390, rounded up to 3, placed at -390, 0 and 390 from x. Only the leftmost
    // gets the ladder.
    const wide = Math.max(1, Math.ceil(width / (unit * 1.3)))
    const ground = floor + height * 0.14
    return [
      box(0, 0, width, height, isShop ? tone[0] : '#a8744c'),
      isShop
        ? times(3, at => {
            const mirror = x + (at - 1) * unit * 0.72
            return (
              disc(mirror, height * 0.33, unit * 0.25, '#9b6a42') +
              disc(mirror, height * 0.33, unit * 0.225, '#dcecec') +
              line(`M${mirror - unit * 0.1} ${height * 0.36}l${unit * 0.12}-${unit * 0.14}`, '#fff', unit * 0.022) +
              box(mirror - unit * 0.26, height * 0.62, unit * 0.52, unit * 0.035, '#b57a4b')
            )
          })
        : times(wide, at => put(shelves(colours, at === 0 ? 1 : 0), x + (at - (wide - 1) / 2) * unit * 1.3, height * 0.36, unit * 0.93)),
      box(0, floor, width, height, '#dcb183') +
        times(5, at => line(`M${(width * at) / 4} ${floor}L${width * (at - 2) * 0.5 + width / 2} ${height}`, '#c99a69', 2, 'opacity=".7"')),
      sunlight(frame, 0.22),
      isShop
        ? put(chair('#c9593a', '#a5452c'), x, ground - unit * 0.3, unit * 0.66) +
          put(standing('barber-pole'), x + unit * 0.6, ground - unit * 0.22, unit * 0.46)
        : shade(x, ground + unit * 0.06, unit * 0.5, unit * 0.05) +
          line(
            `M${x - unit * 0.34} ${floor}V${ground + unit * 0.07}M${x + unit * 0.34} ${floor}V${ground + unit * 0.07}`,
            '#7b4a32',
            unit * 0.03
          ) +
          box(x - unit * 0.44, floor - unit * 0.03, unit * 0.88, unit * 0.05, '#e0b27c', 'rx="6"') +
          put(standing('hot-beverage'), x + unit * 0.16, floor - unit * 0.14, unit * 0.24) +
          put(standing('books'), x - unit * 0.17, floor - unit * 0.16, unit * 0.26)
    ].join('')
  }
  // The first match wins, so a list with both a bed and a laptop shows the bed. Only the sofa, as
  // the last resort, takes a pillow colour from the dice.
  const big = active.test(name)
    ? mat(middle) + standing(name)
    : has('bathtub') || has('shower')
      ? tub()
      : has('bed') || has('person-in-bed') || has('hot-springs')
        ? bed(middle, deep)
        : has('laptop')
          ? desk
          : sofa(middle, deep, dice.one(['#e9b24f', '#d9604a', '#8fc3b5']))
  // The lamp and the small object go on this side, and the plant goes on the other, so they don't
  // compete for the same floor.
  const side = dice.one([1, -1])
  const foot = floor + height * 0.14
  // Places a drawing by its base instead of its centre, lifting the centre by half the scale. This
  // suits the furniture above, whose feet are near y 48. With a height of 300 the foot line is at
  // 258, so a scale of 232 puts the centre at 142.
  const stands = (what: string, at: number, scale: number, base = foot) => put(what, at, base - scale * 0.5, scale)
  // The clipped view comes before the window frame and the curtains, which cover its edges. The
  // wall picture goes to the left of a window on the right, and to the right of it otherwise. Of
  // the small objects only the first matching name is shown, and the light is laid over everything
  // at the end, weaker at night.
  return [
    box(0, 0, width, height, light),
    box(0, 0, width, height, '#fffaf3', 'opacity=".35"'),
    `<g clip-path="url(#view)">${view}</g><defs><clipPath id="view"><rect x="${windowX}" y="${windowY}" width="${w}" height="${h}"/></clipPath></defs>`,
    `<path d="M${windowX} ${windowY}h${w}v${h}h${-w}zM${windowX + w / 2} ${windowY}v${h}" fill="none" stroke="#fffaf3" stroke-width="${unit * 0.018}"/>`,
    curtains,
    // A picture, clock or lamp on the wall
    box(
      windowX > x - unit * 0.3 && !has('window') ? windowX - unit * 0.42 : windowX + w * 1.24,
      height * 0.2,
      unit * 0.2,
      unit * 0.25,
      '#fffaf3'
    ) +
      box(
        (windowX > x - unit * 0.3 && !has('window') ? windowX - unit * 0.42 : windowX + w * 1.24) + unit * 0.025,
        height * 0.2 + unit * 0.025,
        unit * 0.15,
        unit * 0.2,
        deep,
        'opacity=".6"'
      ),
    box(0, floor, width, height, '#dcb183'),
    box(0, floor - height * 0.02, width, height * 0.022, '#fffaf3'),
    times(5, at => line(`M${(width * at) / 4} ${floor}L${width * (at - 2) * 0.5 + width / 2} ${height}`, '#c99a69', 2, 'opacity=".7"')),
    disc(x, foot + height * 0.035, unit * 0.6, middle, 'opacity=".5"', height * 0.07) +
      disc(x, foot + height * 0.035, unit * 0.5, light, 'opacity=".7"', height * 0.053),
    stands(lamp, x + side * unit * 0.62, unit * 0.62, floor + height * 0.07),
    stands(big, x, unit * 0.84),
    stands(plant, x - side * unit * 0.62, unit * (has('potted-plant') || has('pine-decoration') ? 0.52 : 0.36), foot + height * 0.03),
    ...names
      .filter(name => /teddy|television|alarm|baby|cat$|sponge|bubbles|croissant|hot-beverage|teapot/.test(name))
      .slice(0, 1)
      .map(
        name =>
          shade(x + side * unit * 0.42, foot + height * 0.08, unit * 0.12, unit * 0.025) +
          put(standing(name), x + side * unit * 0.42, foot + height * 0.08 - unit * 0.1, unit * 0.2)
      ),
    sunlight(frame, isNight ? 0.1 : 0.35)
  ].join('')
}

/** A front door, with the named things in front of the door. */
function doorstep([, ...others]: string[], { width, height, x, size, tone }: Frame): string {
  const [light, middle, deep] = tone
  // Since the unit never exceeds the height, the door and its frame, together 0.755 units tall,
  // fit above the floor line at 0.82 of the height.
  const unit = Math.min(size * 1.1, height)
  const floor = height * 0.82
  const [left, top, w] = [x - unit * 0.24, floor - unit * 0.72, unit * 0.48]
  return [
    box(0, 0, width, height, light),
    box(0, floor, width, height, '#d9c3a8'),
    box(0, floor - height * 0.02, width, height * 0.022, '#fffaf3'),
    box(left - unit * 0.035, top - unit * 0.035, w + unit * 0.07, floor - top + unit * 0.035, '#fffaf3'),
    box(left, top, w, floor - top, deep),
    ...[0.07, 0.4].map(at => box(left + w * 0.16, top + unit * at, w * 0.68, unit * 0.26, middle, `rx="${unit * 0.015}" opacity=".55"`)),
    disc(left + w * 0.91, top + unit * 0.37, unit * 0.022, '#f3cf7a'),
    disc(x, height * 0.9, unit * 0.42, middle, '', height * 0.045),
    ...others.map((other, at) => {
      // Objects alternate between two places, the first to the right of the door's middle and the
      // second to the left. A third one would share the spot of the first, and cover it.
      const [thingX, scale] = [x + (at % 2 ? -0.16 : 0.16) * unit, unit * 0.34]
      return shade(thingX, height * 0.91, scale * 0.5, scale * 0.08) + put(standing(other), thingX, height * 0.91 - scale * 0.46, scale)
    })
  ].join('')
}

function building(names: string[], frame: Frame): string {
  const { width, height, x, size, dice } = frame
  const [name = ''] = names
  const unit = Math.min(size * 1.15, height, width)
  const foot = height * 0.86
  const hour = names.some(other => /sun|bridge|dusk/.test(other)) ? 'dusk' : 'day'
  const walls = ['#f6e6cf', '#ecc9ad', '#dfe5d8', '#f3d3bf', '#d9e3e4', '#f0dcae']
  const start = Math.floor(dice(0, 6))
  // Consecutive indices give different colours because the list is read in a circle from a random
  // start. With a start of 5, wall 0 takes the last colour and wall 1 the first.
  const wall = (at: number) => walls[(start + at) % 6]!
  const glass = hour === 'dusk' ? '#ffdf9c' : '#8fb9c3'
  const door = (at: number, tall: number) =>
    box(at - tall * 0.25, foot - tall, tall * 0.5, tall, '#a9643f', `rx="${tall * 0.06}"`) +
    disc(at + tall * 0.14, foot - tall * 0.48, tall * 0.045, '#f0cd84')
  // The tallest tower comes last in the list so that it is painted in front. It spans -0.12 to
  // 0.18 units, and the door at 0.03 is its middle, so moving the tower means moving the door as
  // well.
  const towers = () =>
    [-0.44, 0.24, -0.12]
      .map((at, index) => {
        const [w, h] = [unit * [0.27, 0.25, 0.3][index]!, unit * (index === 2 ? dice(0.68, 0.78) : dice(0.42, 0.62))]
        return block(x + at * unit, foot, w, h, wall(index), glass, dice, index === 2 ? 2 : dice.one([0, 2]))
      })
      .join('') + door(x + unit * 0.03, unit * 0.1)
  const cottages = () =>
    [-0.56, 0.2, -0.2]
      .map((at, index) => {
        const w = unit * (index === 2 ? 0.42 : 0.34)
        return block(x + at * unit, foot, w, unit * (index === 2 ? 0.4 : dice(0.26, 0.34)), wall(index), glass, dice, 1)
      })
      .join('') + door(x + unit * 0.01, unit * 0.15)
  // The main house is painted after the low wing and its roof, and covers their left part. The
  // door belongs to the main house, which spans -0.38 to 0.02 units and so has its middle at
  // -0.18.
  const villa = () =>
    block(x - unit * 0.1, foot, unit * 0.5, unit * 0.26, wall(1), glass, dice) +
    shape(`M${x - unit * 0.14} ${foot - unit * 0.26}h${unit * 0.6}l${-unit * 0.07} ${-unit * 0.12}h${-unit * 0.48}z`, '#8a5a4c') +
    block(x - unit * 0.38, foot, unit * 0.4, unit * 0.42, wall(0), glass, dice, 1) +
    door(x - unit * 0.18, unit * 0.17) +
    times(9, at => box(x - unit * 0.62 + at * unit * 0.05, foot - unit * 0.08, unit * 0.022, unit * 0.1, '#fffaf3', 'rx="2"')) +
    box(x - unit * 0.63, foot - unit * 0.05, unit * 0.45, unit * 0.016, '#fffaf3')
  const hall = () =>
    block(x - unit * 0.44, foot, unit * 0.88, unit * 0.34, wall(0), glass, dice) +
    times(6, at => box(x - unit * 0.4 + at * unit * 0.152, foot - unit * 0.34, unit * 0.045, unit * 0.34, '#fffaf3')) +
    shape(
      `M${x - unit * 0.54} ${foot - unit * 0.34}Q${x - unit * 0.4} ${foot - unit * 0.4} ${x - unit * 0.34} ${foot - unit * 0.52}H${x + unit * 0.34}Q${x + unit * 0.4} ${foot - unit * 0.4} ${x + unit * 0.54} ${foot - unit * 0.34}z`,
      '#6b5a58'
    )
  const offices = () =>
    [-0.46, 0.22, -0.14]
      .map((at, index) => {
        const [w, h] = [unit * [0.26, 0.26, 0.34][index]!, unit * (index === 2 ? 0.74 : dice(0.4, 0.6))]
        // The number of floors follows from the height, at roughly 0.055 units each. The front
        // tower of 0.74 units gives 13.45, rounded to 13, and the bands are then spaced by the
        // real height divided by 13, so they fill the facade evenly.
        const [left, floors] = [x + at * unit, Math.round(h / (unit * 0.055))]
        return (
          box(left, foot - h, w, h, ['#7fb0ba', '#93bfcc', '#5f97a6'][index]!, `rx="${unit * 0.02}"`) +
          times(floors, floor => box(left, foot - h + ((floor + 0.7) * h) / floors, w, unit * 0.014, '#f7ead8')) +
          shape(`M${left + w * 0.14} ${foot - h}h${w * 0.2}v${h}h${-w * 0.2}z`, '#fff', 'opacity=".22"')
        )
      })
      .join('') + door(x + unit * 0.03, unit * 0.1)
  const mall = () =>
    box(x - unit * 0.6, foot - unit * 0.46, unit * 1.2, unit * 0.46, wall(0), 'rx="6"') +
    box(x - unit * 0.64, foot - unit * 0.49, unit * 1.28, unit * 0.05, '#c9593a', 'rx="4"') +
    times(5, at => {
      // Five shops with a step of 0.225 units run from -0.55 to 0.55, inside the body of 1.2
      // units. Four awning stripes of 0.05 units add up to the shop's width of 0.2, so these
      // numbers depend on one another.
      const left = x - unit * 0.55 + at * unit * 0.225
      const colour = ['#e98a5c', '#5d9484', '#e9b24f', '#b85c68', '#457f92'][at]!
      return (
        box(left, foot - unit * 0.4, unit * 0.2, unit * 0.13, '#a9d0d6', 'rx="3"') +
        box(left, foot - unit * 0.19, unit * 0.2, unit * 0.19, '#ffe3a6', 'rx="3"') +
        times(4, stripe =>
          box(left + stripe * unit * 0.05, foot - unit * 0.22, unit * 0.05, unit * 0.055, stripe % 2 ? '#fffaf3' : colour)
        ) +
        line(`M${left + unit * 0.1} ${foot - unit * 0.49}v${-unit * 0.13}`, '#8c5f42', 3) +
        shape(
          `M${left + unit * 0.1} ${foot - unit * 0.62}h${unit * 0.09}l${-unit * 0.02} ${unit * 0.03} ${unit * 0.02} ${unit * 0.03}h${-unit * 0.09}z`,
          colour
        )
      )
    })
  // Shopping bags anywhere in the list outrank the first name. The choice is kept as a function,
  // so only the chosen design uses the dice, and not until it is called below, after the
  // landscape.
  const built = names.includes('shopping-bags')
    ? mall
    : name === 'office-building'
      ? offices
      : name === 'houses' || name === 'house'
        ? cottages
        : name === 'house-with-garden' || name === 'hotel'
          ? villa
          : name === 'classical-building'
            ? hall
            : towers
  // The lawn begins at the foot line and covers the lower part of the landscape. The trees and
  // bushes come after the building, so the bushes hide the line where its walls meet the grass.
  return [
    land({ ground: 'park', hour }, { ...frame, dice }),
    box(0, foot, width, height, '#a8c48c'),
    shade(x + unit * 0.08, foot, unit * 0.7, unit * 0.05),
    built(),
    box(0, foot + height * 0.05, width, height * 0.1, '#e8d7bf'),
    tree(x - unit * 0.66, foot + height * 0.02, unit * 0.5, '#7fa56c', 0),
    tree(x + unit * 0.62, foot + height * 0.03, unit * 0.42, '#6f9a6a', dice.one([0, 1])),
    times(6, at => disc(x + unit * (at * 0.2 - 0.5), foot + height * 0.012, unit * 0.07, at % 2 ? '#7fa56c' : '#94b87d', '', unit * 0.04))
  ].join('')
}

export function floorPlan({ width, height, dice }: Frame): string {
  const unit = Math.min(width, height)
  const [w, h] = [unit * 0.84, unit * 0.7]
  // Centres the plan in the picture, ignoring the frame's own x and size. In a picture of 400 by
  // 300 the plan is 252 by 210, with its corner at 74,45.
  const [x, y] = [(width - w) / 2, (height - h) / 2]
  const mirrored = dice(0, 1) > 0.5
  // One room takes the full height on the left. The right side is divided into an upper room and,
  // below it, a bathroom with 45% of the remaining width beside a smaller bedroom. With a width of
  // 252 split in half, the bathroom is 56.7 wide.
  const [across, down] = [w * dice(0.38, 0.62), h * dice(0.4, 0.6)]
  const bath = (w - across) * 0.45
  // Floors and furniture are given relative to the plan's corner, whereas the wall paths take
  // picture coordinates and have to add x and y themselves.
  const ground = (left: number, top: number, wide: number, tall: number, colour: string) => box(x + left, y + top, wide, tall, colour)
  const wall = (path: string) => line(path, '#6b4a3a', unit * 0.018)
  const place = (drawing: string, left: number, top: number, size: number) => put(drawing, x + left, y + top, size)
  const bedAbove =
    box(-34, -42, 68, 84, '#a9744c', 'rx="6"') +
    box(-30, -38, 60, 76, '#fffaf3', 'rx="5"') +
    box(-30, -10, 60, 48, '#93bfcc', 'rx="5"') +
    box(-25, -34, 22, 16, '#f1e3d0', 'rx="4"') +
    box(3, -34, 22, 16, '#f1e3d0', 'rx="4"')
  const sofaAbove =
    box(-46, -20, 92, 40, '#e3907a', 'rx="8"') + box(-38, -8, 76, 26, '#f2b6a0', 'rx="5"') + disc(0, 48, 22, '#d9b78d', '', 14)
  const tubAbove = box(-20, -36, 40, 72, '#fffdf8', 'rx="14" stroke="#93bfcc" stroke-width="4"')
  // Mirroring opens a group near the start and closes it at the end under the same condition, so
  // the two must stay paired; the filter removes the false values that would otherwise appear as
  // text. The breaks in the wall path are doorways, for example from 0.26 to 0.5 of the left
  // room's width along the bottom. The windows are thinner lines painted over the finished walls.
  return [
    box(0, 0, width, height, '#fbf4ea'),
    times(12, at => line(`M${(width * at) / 12} 0V${height}M0 ${(height * at) / 12}H${width}`, '#eadfce', 1)),
    mirrored && `<g transform="translate(${width}) scale(-1 1)">`,
    ground(0, 0, across, h, '#f3dcbc'),
    ground(across, 0, w - across, down, '#e7ecd9'),
    ground(across, down, bath, h - down, '#d3e6ec'),
    ground(across + bath, down, w - across - bath, h - down, '#f9dcdb'),
    place(sofaAbove, across / 2, h * 0.3, unit * 0.26),
    place(
      disc(0, 0, 26, '#b57a4b') +
        [0, 90, 180, 270].map(turn => box(-9, -46, 18, 14, '#d9b78d', `rx="4" transform="rotate(${turn})"`)).join(''),
      across / 2,
      h * 0.76,
      unit * 0.18
    ),
    place(bedAbove, across + (w - across) / 2, down / 2, unit * 0.24),
    place(tubAbove, across + bath / 2, down + (h - down) / 2, unit * 0.18),
    place(bedAbove, across + bath + (w - across - bath) / 2, down + (h - down) / 2, unit * 0.16),
    wall(
      `M${x} ${y}h${w}v${h}H${x + across * 0.5}M${x + across * 0.26} ${y + h}H${x}V${y}M${x + across} ${y}v${down * 0.6}M${x + across} ${y + down * 0.9}V${y + h}M${x + across} ${y + down}h${w - across}M${x + across + bath} ${y + down}v${h - down}`
    ),
    line(`M${x + across * 0.2} ${y}h${across * 0.5}M${x + w} ${y + down * 0.25}v${down * 0.5}`, '#93bfcc', unit * 0.01),
    mirrored && '</g>'
  ]
    .filter(Boolean)
    .join('')
}

/**
 * The door is tested first because it is also listed among the inside names and would otherwise
 * become a room. Any name that isn't recognised, and an empty list as well, leads to a building,
 * so callers that need to tell homes apart have to check beforehand.
 */
export function home(names: string[], frame: Frame): string {
  const [name = ''] = names
  if (name === 'door') return doorstep(names, frame)
  return (Object.hasOwn(inside, name) || active.test(name) ? room : building)(names, frame)
}
