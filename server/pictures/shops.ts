/*
 * Draws shops as SVG markup: a whole street front, a small nameless shop and a square sign with
 * two letters. shopFront derives its measures from the frame, picks one of the fronts by the goods
 * or by dice, and lets it paint the roof or awning with the board on which the name is then
 * written. Shapes are joined in painting order, so a later one covers an earlier one. Window goods
 * come from onCounter for dishes and from standing for the rest.
 */
import { box, disc, escape, fade, INK, line, PAPER, put, shade, shape, thing, times, type Frame } from './ink'
import { isDish, onCounter } from './table'
import { standing } from './things'

export const LETTERS = 'font-family="PingFang SC,HarmonyOS Sans SC,Noto Sans CJK SC,Microsoft YaHei,sans-serif" font-weight="700"'

/** A store's short name, without its branch and additions. */
export const shortName = (name: string) => name.replace(/[（(·].*/, '').slice(0, 9)

export const lantern =
  line('M0-30V-18', INK, 2) +
  disc(0, 0, 19, '#cf4632', '', 16) +
  disc(0, 0, 9, '#e8785a', '', 16) +
  box(-9, -19, 18, 5, '#e9b24f') +
  box(-9, 14, 18, 5, '#e9b24f') +
  line('M0 19v14', '#e9b24f', 3)
const bush = (green: string) =>
  disc(-12, -8, 16, green) +
  disc(12, -8, 16, green) +
  disc(0, -20, 18, green) +
  disc(-5, -24, 6, '#fff', 'opacity=".18"') +
  shape('M-17 4H17L13 32H-13z', '#c9734e') +
  box(-20, 0, 40, 8, '#dc8a63', 'rx="2"')

/** The measures and drawings of a shop front. */
interface Front {
  /** Top of the glass and centre of the name, as fractions of the height. */
  glass: number
  name: number
  /**
   * Returns the roof or awning together with the sign. Here board is the sign's width, not its
   * markup. The name is written afterwards, as the panel would cover it.
   */
  above(frame: Frame, board: number): string
  /** Colours of the sign's letters and frame. The default is the shop's own colour. */
  letters?: string
}
/**
 * The middle is a fraction of the height. The panel reaches 0.092 above and below it, and the thin
 * inner frame sits 0.014 of the height inside on all sides, hence 0.184 - 0.028 = 0.156. The
 * shadow comes first and 0.03 lower, so that it shows beneath.
 */
const board = ({ width, height }: Frame, wide: number, middle: number, colour: string, edge: string) =>
  shade(width / 2, height * (middle + 0.03), wide * 0.56, height * 0.12) +
  box((width - wide) / 2, height * (middle - 0.092), wide, height * 0.184, colour, `rx="${height * 0.02}"`) +
  box(
    (width - wide) / 2 + height * 0.014,
    height * (middle - 0.078),
    wide - height * 0.028,
    height * 0.156,
    'none',
    `rx="${height * 0.012}" stroke="${edge}" stroke-opacity=".6" stroke-width="2"`
  )

/**
 * Each front hands board the same fraction it gives as name, such as 0.21 for the awning. Change
 * both together, or the letters slip off the panel.
 */
const fronts = {
  awning: {
    glass: 0.5,
    name: 0.21,
    above: (frame, wide) => {
      const { width, height, tone } = frame
      const [top, drop] = [height * 0.35, height * 0.16]
      // Twice a number plus one is odd, so the first and last stripes share the colour tone[1]. A
      // frame of 750 by 320 gives round(9.375) = 9, thus 19 stripes.
      const stripes = Math.round((width / height) * 4) * 2 + 1
      const stripe = (width * 0.92) / stripes
      return (
        board(frame, wide, 0.21, tone[2], PAPER) +
        box(width * 0.05, top + drop, width * 0.9, height * 0.045, '#4a2211', 'opacity=".2"') +
        times(stripes, at =>
          shape(
            `M${width * 0.04 + at * stripe} ${top}h${stripe}v${drop * 0.8}a${stripe / 2} ${drop * 0.28} 0 0 1 ${-stripe} 0z`,
            at % 2 ? PAPER : tone[1]
          )
        ) +
        box(width * 0.04, top - height * 0.012, width * 0.92, height * 0.022, tone[2])
      )
    }
  },
  eaves: {
    glass: 0.4,
    name: 0.275,
    letters: '#f7d795',
    above: (frame, wide) => {
      const { width, height } = frame
      // Whole tiles make the row end exactly at the right edge: 750 by 320 gives round(25.78) = 26
      // tiles of about 28.8. The round caps sit at 0.28 of a tile, the middle of a strip 0.56
      // wide.
      const tiles = Math.round((width / height) * 11)
      const tile = width / tiles
      return (
        box(0, 0, width, height * 0.12, '#6d686c') +
        times(tiles, at => box(at * tile, 0, tile * 0.56, height * 0.12, '#837d80')) +
        times(
          tiles,
          at =>
            disc((at + 0.28) * tile, height * 0.12, tile * 0.3, '#5a5559') + disc((at + 0.28) * tile, height * 0.12, tile * 0.16, '#928b8d')
        ) +
        box(0, height * 0.145, width, height * 0.02, '#4a2211', 'opacity=".22"') +
        board(frame, wide, 0.275, '#5f3626', '#f0cd84')
      )
    }
  },
  canopy: {
    glass: 0.38,
    name: 0.185,
    above: (frame, wide) => {
      const { width, height, tone } = frame
      return (
        board(frame, wide, 0.185, PAPER, tone[2]) +
        box(width * 0.04, height * 0.33, width * 0.92, height * 0.045, tone[2], 'rx="3"') +
        box(width * 0.06, height * 0.375, width * 0.88, height * 0.04, '#4a2211', 'opacity=".18"') +
        [-0.3, 0, 0.3]
          .map(
            at =>
              line(`M${width / 2 + wide * at} ${height * 0.06}v${height * 0.02}`, INK, 4) +
              shape(
                `M${width / 2 + wide * at - height * 0.03} ${height * 0.1}h${height * 0.06}l${-height * 0.015}-${height * 0.03}h${-height * 0.03}z`,
                INK
              )
          )
          .join('')
      )
    }
  }
} satisfies Record<string, Front>

/**
 * Matches parts of names, except that tea must stand at the start: teapot counts, milk-tea does
 * not. One such name among the goods is enough for the old style.
 */
const isOldTrade = (name: string) => /bowl|pot-of|rice|fish|meat|oden|lantern|dumpling|^tea|osmanthus|chestnut|wood/.test(name)

/** A shop seen from across the street, with its name over the door and its goods in the window. */
export function shopFront(names: string[], sign: string, frame: Frame): string {
  const { width: w, height: h, tone, dice } = frame
  const [light, middle, deep] = tone
  // Measure for the door, plants and lanterns that keeps them in proportion on a narrow frame: 320
  // for 750 by 320, but 179.2 for 320 by 320.
  const unit = Math.min(w * 0.56, h)
  const isOld = names.some(isOldTrade)
  const front: Front = isOld ? fronts.eaves : dice.one([fronts.awning, fronts.canopy])
  const text = shortName(sign)
  // The board grows with the name but stays between 0.46 and 0.86 of the width. Lanterns hang 0.05
  // of the width beyond its ends, so at the upper limit their centres are at 0.02 and 0.98, still
  // inside the frame.
  const wide = Math.min(w * 0.86, Math.max(w * 0.46, text.length * h * 0.125 + w * 0.1))
  // Long names get smaller letters, to fit 0.86 of the board. Nine letters on 320 by 320 ask for a
  // board of 392, get 275.2, and shrink from 36.8 to about 26.3.
  const letters = Math.min(h * 0.115, (wide * 0.86) / Math.max(1, text.length))
  const pavement = h * 0.87
  const [glassTop, glassFoot] = [h * front.glass, pavement - h * 0.075]
  const glassHeight = glassFoot - glassTop
  const flip = dice(0, 1) > 0.5
  const doorWidth = Math.min(w * 0.19, unit * 0.34)
  const [left, right] = [w * 0.08, w * 0.92]
  const doorX = flip ? left : right - doorWidth
  const windowX = flip ? left + doorWidth + w * 0.045 : left
  const windowWidth = right - left - doorWidth - w * 0.045
  const shown = names.slice(0, 3)
  // A short list gets its first good once more: one becomes a, a and two become a, b, a. An empty
  // list shows a single potted plant, so the division for place never meets a zero.
  const goods = shown.length < 3 ? [...shown, shown[0] ?? 'potted-plant'] : shown
  const place = windowWidth / goods.length
  const counter = glassFoot - h * 0.06
  const frameColour = isOld ? '#7b4a32' : deep
  // The order matters: wall, window with goods, bars and glare, door, the front's own part, name,
  // and the street last. On newer shops the wall has bricks where (at * 5 + row * 3) % 7 is 0 or
  // 1, two in each row of seven, such as columns 0 and 3 in row 0. The final filter drops the
  // false that isOld can leave, which join would write out as text.
  return [
    box(0, 0, w, h, isOld ? dice.one(['#f3e3cb', '#eed5bd', '#e7dcc8']) : dice.one([light, '#f7ead8', '#f3dccb'])),
    isOld
      ? times(4, at => box(w * (0.02 + at * 0.31), 0, w * 0.026, pavement, '#a9694a'))
      : times(9, row =>
          times(7, at =>
            (at * 5 + row * 3) % 7 < 2
              ? box((at + (row % 2) / 2) * (w / 6.5), row * h * 0.1, h * 0.1, h * 0.026, middle, 'opacity=".35" rx="2"')
              : ''
          )
        ),
    // The window: lamps, a shelf, and goods on the counter
    fade('glass', '#fff3d9', '#fbd9a0'),
    box(windowX - 7, glassTop - 7, windowWidth + 14, glassHeight + 14, frameColour, 'rx="5"'),
    box(windowX, glassTop, windowWidth, glassHeight, 'url(#glass)'),
    box(windowX, glassTop + glassHeight * 0.4, windowWidth, h * 0.012, '#c98f5c', 'opacity=".7"'),
    times(Math.round(windowWidth / (h * 0.075)), at =>
      (at * 7) % 5 === 0
        ? ''
        : box(
            windowX + h * (0.02 + at * 0.073),
            glassTop + glassHeight * 0.4 - h * (0.045 + ((at * 3) % 4) * 0.01),
            h * 0.042,
            h * (0.045 + ((at * 3) % 4) * 0.01),
            [middle, '#f0c98e', light, '#e3a27c'][at % 4]!,
            'rx="3" opacity=".8"'
          )
    ),
    box(windowX, counter, windowWidth, glassFoot - counter, '#b57a4b'),
    box(windowX, counter, windowWidth, h * 0.012, '#dba572'),
    ...goods.map((name, at) => {
      // Dishes may take 1.15 of the glass height because onCounter flattens them. The second good
      // keeps its full size, the others 0.9 of it. With 94.4 of glass and ample room, a second
      // good is 108.6 as a dish and 69.9 otherwise.
      const size = Math.min(place * 1.02, glassHeight * (isDish(name) ? 1.15 : 0.74)) * (at === 1 ? 1 : 0.9)
      return isDish(name)
        ? put(onCounter(name, `w${at}`), windowX + place * (at + 0.5), counter - size * 0.36, size)
        : put(standing(name, names), windowX + place * (at + 0.5), counter - size * 0.47, size)
    }),
    line(
      `M${windowX + windowWidth / 3} ${glassTop}v${glassHeight}M${windowX + (windowWidth * 2) / 3} ${glassTop}v${glassHeight}`,
      frameColour,
      h * 0.01
    ),
    shape(
      `M${windowX + windowWidth * 0.3} ${glassTop}h${windowWidth * 0.12}L${windowX + windowWidth * 0.2} ${glassFoot}h${-windowWidth * 0.12}z`,
      '#fff',
      'opacity=".28"'
    ),
    box(windowX - 12, glassFoot + 7, windowWidth + 24, h * 0.022, middle),
    // The door
    box(doorX - 6, glassTop - 6, doorWidth + 12, pavement - glassTop + 6, INK, 'opacity=".75"'),
    box(doorX, glassTop, doorWidth, pavement - glassTop, frameColour),
    box(doorX + doorWidth * 0.15, glassTop + h * 0.03, doorWidth * 0.7, (pavement - glassTop) * 0.66, 'url(#glass)', 'rx="4"'),
    isOld
      ? [0, 1, 2]
          .map(
            at =>
              box(doorX + doorWidth * (0.02 + at * 0.325), glassTop, doorWidth * 0.31, h * 0.15, tone[2], 'rx="2"') +
              disc(doorX + doorWidth * (0.175 + at * 0.325), glassTop + h * 0.075, doorWidth * 0.07, PAPER, 'opacity=".85"')
          )
          .join('')
      : box(doorX + doorWidth * 0.25, glassTop + h * 0.14, doorWidth * 0.5, h * 0.075, PAPER, 'rx="3"') +
        `<text x="${doorX + doorWidth / 2}" y="${glassTop + h * 0.192}" text-anchor="middle" ${LETTERS} font-size="${Math.min(doorWidth * 0.145, h * 0.044)}" fill="${deep}">营业中</text>`,
    disc(doorX + doorWidth * (flip ? 0.92 : 0.08), glassTop + (pavement - glassTop) * 0.62, h * 0.012, '#f0cd84'),
    front.above(frame, wide),
    text &&
      `<text x="${w / 2}" y="${h * front.name + letters * 0.36}" text-anchor="middle" ${LETTERS} font-size="${letters}" fill="${front.letters ?? (front === fronts.canopy ? deep : PAPER)}">${escape(text)}</text>`,
    // The street
    box(0, pavement, w, h - pavement, '#d8c8b4') + box(0, pavement, w, h * 0.016, '#efe2cf'),
    times(5, at => line(`M${w * (0.1 + at * 0.2)} ${pavement + h * 0.02}l${w * (at - 2) * 0.02} ${h}`, '#c3b09a', 2)),
    ...[flip ? w * 0.96 : w * 0.04, flip ? doorX + doorWidth + w * 0.022 : doorX - w * 0.022].map(
      (x, at) =>
        shade(x + unit * 0.02, pavement + h * 0.045, unit * 0.12, h * 0.02) +
        put(bush(at ? '#6f9a6a' : '#86ab74'), x, pavement - unit * 0.02, unit * (at ? 0.17 : 0.23))
    ),
    isOld && [0.5 - wide / w / 2 - 0.05, 0.5 + wide / w / 2 + 0.05].map(at => put(lantern, w * at, h * 0.29, unit * 0.3)).join('')
  ]
    .filter(Boolean)
    .join('')
}

/** A shop without a name, with its goods in the window. */
export const cornerShop = (sold: string[]) => {
  // The fallbacks fill the places the match leaves free, so there are exactly three goods. Teapot
  // comes last and appears only when nothing sold matches, so a sold teapot isn't repeated by it.
  const goods = [...sold.filter(one => /bowl|rice|dumpling|tea|bread|fruit/.test(one)), 'potted-plant', 'red-apple', 'teapot'].slice(0, 3)
  return (
    box(-44, -36, 88, 86, '#f8ead6') +
    box(36, -36, 8, 86, '#4a2211', 'opacity=".08"') +
    box(-47, -40, 94, 6, '#96603f', 'rx="2"') +
    box(-30, -31, 60, 17, '#c9593a', 'rx="3"') +
    `<text y="-18" text-anchor="middle" ${LETTERS} font-size="12" letter-spacing="2" fill="${PAPER}">街角小店</text>` +
    box(-39, 0, 50, 34, '#7b4a32', 'rx="2"') +
    box(-37, 2, 46, 30, '#ffe6b0') +
    box(-37, 27, 46, 5, '#b57a4b') +
    goods.map((one, at) => put(thing(one), at * 15 - 29, 20, 14)).join('') +
    box(-41, 34, 54, 4, '#c98f5c', 'rx="1"') +
    box(17, 0, 21, 50, '#3f8577') +
    box(20, 6, 15, 25, '#ffe6b0', 'rx="1"') +
    disc(20.5, 36, 1.5, '#f0cd84') +
    box(-45, 4, 90, 4, '#4a2211', 'opacity=".16"') +
    times(9, at => shape(`M${at * 10.6 - 47.7}-11h10.6V3a5.300 4 0 0 1-10.600 0z`, at % 2 ? PAPER : '#e98a5c')) +
    box(-48, -13, 96, 3, '#c9593a', 'rx="1"') +
    box(-36, 42, 20, 8, '#c9734e', 'rx="1"') +
    times(4, at => disc(at * 5 - 33.5, 40, 4.5, at % 2 ? '#86ab74' : '#6f9a6a'))
  )
}

/** A square sign with the first letters of a store's name. */
export function shopSign(name: string, { width, height, tone, dice }: Frame): string {
  const [light, middle, deep] = tone
  const size = Math.min(width, height)
  const [x, y] = [width / 2, height / 2]
  const text = name.slice(0, 2)
  const [ground, ink] = dice.one([
    [deep, PAPER],
    [light, deep],
    [middle, PAPER]
  ])!
  const frames = [
    () => disc(x, y, size * 0.41, 'none', `stroke="${ink}" stroke-width="${size * 0.022}"`),
    () =>
      box(
        x - size * 0.39,
        y - size * 0.39,
        size * 0.78,
        size * 0.78,
        'none',
        `rx="${size * 0.1}" stroke="${ink}" stroke-width="${size * 0.022}"`
      ),
    () =>
      times(5, at =>
        shape(
          `M${(at * width) / 5} 0h${width / 5}v${size * 0.12}a${width / 10} ${size * 0.08} 0 0 1 ${-width / 5} 0z`,
          at % 2 ? PAPER : middle
        )
      )
  ]
  // The upper bound has to match the length of frames, which the result indexes. 2 stands for the
  // stripes along the top, and with them the letters stay side by side.
  const frameAt = Math.floor(dice(0, 3))
  const isColumn = frameAt < 2 && dice(0, 1) > 0.6
  const letters = size * (isColumn ? 0.31 : 0.33)
  // Text is placed by its baseline, so 0.36 of the letter size brings it down to look centred.
  // Under the stripes it goes lower still: at a size of 100, 50 + 11.88 + 7 = 68.88.
  const middleY = y + letters * 0.36 + (frameAt === 2 ? size * 0.07 : 0)
  // In a column each letter needs its own x, or the second would follow beside the first. Only the
  // letters are escaped, as the tspan tags must stay markup.
  const words = isColumn
    ? [...text].map((letter, at) => `<tspan x="${x}" y="${middleY + (at - 0.5) * letters * 1.04}">${escape(letter)}</tspan>`).join('')
    : escape(text)
  return [
    box(0, 0, width, height, ground!),
    frames[frameAt]!(),
    `<text x="${x}" y="${middleY}" text-anchor="middle" ${LETTERS} font-size="${letters}" fill="${ink}">${words}</text>`
  ].join('')
}
