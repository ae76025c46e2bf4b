import { box, disc, escape, fade, INK, line, PAPER, put, shade, shape, times, type Frame } from './ink'
import { standing } from './things'

export const LETTERS = 'font-family="PingFang SC,HarmonyOS Sans SC,Noto Sans CJK SC,Microsoft YaHei,sans-serif" font-weight="700"'

/** A store's name as people say it: without its branch and what it also sells. */
export const shortName = (name: string) => name.replace(/[（(·].*/, '').slice(0, 9)

const lantern =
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

const wallpapers: ((w: number, h: number, colour: string) => string)[] = [
  (w, h, colour) =>
    times(7, row =>
      times(6, at =>
        (at * 5 + row * 3) % 7 < 3
          ? box((at + (row % 2) / 2) * (w / 5.5), row * (h / 7), w / 13, h / 44, colour, 'opacity=".5" rx="2"')
          : ''
      )
    ),
  (w, h, colour) => times(16, at => box((at * w) / 16, 0, 2, h, colour, 'opacity=".45"')),
  () => ''
]

/** A shop from across the street, with its name over the door and what it sells in the window. */
export function shopFront(names: string[], sign: string, frame: Frame): string {
  const { width: w, height: h, tone, dice } = frame
  const [light, middle, deep] = tone
  const unit = Math.min(w * 0.56, h)
  const pavement = h * 0.87
  const flip = dice(0, 1) > 0.5
  const doorWidth = Math.min(w * 0.2, unit * 0.34)
  const [left, right] = [w * 0.09, w * 0.91]
  const doorX = flip ? left : right - doorWidth
  const windowX = flip ? left + doorWidth + w * 0.05 : left
  const windowWidth = right - left - doorWidth - w * 0.05
  const awning = h * 0.36
  const drop = h * 0.13
  const stripes = Math.max(7, Math.round(w / unit) * 6 + 1)
  const stripe = (w * 0.92) / stripes
  const text = shortName(sign)
  const board = Math.min(w * 0.82, Math.max(w * 0.5, text.length * h * 0.13 + w * 0.08))
  const letters = Math.min(h * 0.115, (board * 0.86) / text.length)
  const glassTop = awning + drop * 0.6
  const glassFoot = pavement - h * 0.08
  const shown = names.filter((_, at) => at < 3)
  const place = windowWidth / (shown.length + (shown.length < 3 ? 1 : 0))
  const scale = Math.min(place * 0.86, (glassFoot - glassTop) * 0.72)
  const goods = [...shown, ...(shown.length < 3 ? [shown[0] ?? 'potted-plant'] : [])]
  const wallColour = dice.one([light, '#f7ead8', '#f3dccb', '#e9e3d6'])
  return [
    box(0, 0, w, h, wallColour),
    dice.one(wallpapers)(w, h, middle),
    // The board over the door
    shade(w / 2, h * 0.215, board * 0.56, h * 0.12),
    box((w - board) / 2, h * 0.09, board, h * 0.19, deep, `rx="${h * 0.025}"`),
    box(
      (w - board) / 2 + h * 0.014,
      h * 0.104,
      board - h * 0.028,
      h * 0.162,
      'none',
      `rx="${h * 0.016}" stroke="${PAPER}" stroke-opacity=".45" stroke-width="2"`
    ),
    text &&
      `<text x="${w / 2}" y="${h * 0.185 + letters * 0.36}" text-anchor="middle" letter-spacing="${letters * 0.04}" ${LETTERS} font-size="${letters}" fill="${PAPER}">${escape(text)}</text>`,
    // Window and door
    fade('glass', '#ffe7b0', '#fbd08d'),
    box(windowX - 6, glassTop - 6, windowWidth + 12, glassFoot - glassTop + 14, INK, 'rx="5" opacity=".8"'),
    box(windowX, glassTop, windowWidth, glassFoot - glassTop, 'url(#glass)'),
    box(windowX, glassFoot - h * 0.07, windowWidth, h * 0.07, '#b57a4b'),
    ...goods.map((name, at) =>
      put(standing(name, names), windowX + place * (at + 0.5), glassFoot - h * 0.05 - scale * 0.46, scale * (at === 1 ? 1 : 0.84))
    ),
    shape(
      `M${windowX + windowWidth * 0.62} ${glassTop}h${windowWidth * 0.13}L${windowX + windowWidth * 0.5} ${glassFoot}h${-windowWidth * 0.13}z`,
      '#fff',
      'opacity=".3"'
    ),
    box(windowX - 10, glassFoot + 6, windowWidth + 20, h * 0.022, middle),
    box(doorX - 6, glassTop - 6, doorWidth + 12, pavement - glassTop + 6, INK, 'opacity=".8"'),
    box(doorX, glassTop, doorWidth, pavement - glassTop, deep),
    box(doorX + doorWidth * 0.16, glassTop + h * 0.03, doorWidth * 0.68, (pavement - glassTop) * 0.62, 'url(#glass)', 'rx="4"'),
    box(doorX + doorWidth * 0.28, glassTop + h * 0.17, doorWidth * 0.44, h * 0.07, PAPER, 'rx="3"'),
    `<text x="${doorX + doorWidth / 2}" y="${glassTop + h * 0.219}" text-anchor="middle" ${LETTERS} font-size="${Math.min(doorWidth * 0.14, h * 0.042)}" fill="${deep}">营业中</text>`,
    disc(doorX + doorWidth * (flip ? 0.88 : 0.12), glassTop + (pavement - glassTop) * 0.6, h * 0.012, '#f0cd84'),
    // Awning, with its shadow on what stands below
    box(w * 0.05, awning + drop, w * 0.9, h * 0.045, '#4a2211', 'opacity=".2"'),
    times(stripes, at => {
      const x = w * 0.04 + at * stripe
      return shape(
        `M${x} ${awning - h * 0.05}h${stripe}V${awning + drop * 0.7}a${stripe / 2} ${drop * 0.34} 0 0 1 ${-stripe} 0z`,
        at % 2 ? PAPER : middle
      )
    }),
    box(w * 0.04, awning - h * 0.06, w * 0.92, h * 0.022, deep),
    // The street
    box(0, pavement, w, h - pavement, '#d8c8b4'),
    box(0, pavement, w, h * 0.016, '#efe2cf'),
    times(5, at => line(`M${w * (0.1 + at * 0.2)} ${pavement + h * 0.02}l${w * (at - 2) * 0.02} ${h}`, '#c3b09a', 2)),
    ...[windowX + windowWidth * (flip ? 0.94 : 0.04), flip ? w * 0.035 : w * 0.965].map(
      (x, at) =>
        shade(x + unit * 0.02, pavement + h * 0.045, unit * 0.12, h * 0.02) +
        put(bush(at ? '#6f9a6a' : '#86ab74'), x, pavement - unit * 0.02, unit * 0.22)
    ),
    ...(names.some(name => /bowl|pot-of|rice|fish|meat|oden|lantern|dumpling/.test(name))
      ? [0.07, 0.93].map(at => put(lantern, w * at, awning + drop * 1.8, unit * 0.24))
      : [])
  ].join('')
}

/** A store's sign: its first letters, as a painter would set them. */
export function shopSign(name: string, { width, height, tone, dice }: Frame): string {
  const [light, middle, deep] = tone
  const size = Math.min(width, height)
  const [x, y] = [width / 2, height / 2]
  const text = name.slice(0, 2)
  const [ground, ink] = dice.one([
    [deep, PAPER],
    [light, deep],
    [PAPER, deep]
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
  const frameAt = Math.floor(dice(0, 3))
  const isColumn = frameAt < 2 && dice(0, 1) > 0.6
  const letters = size * (isColumn ? 0.31 : 0.33)
  const middleY = y + letters * 0.36 + (frameAt === 2 ? size * 0.07 : 0)
  const words = isColumn
    ? [...text].map((letter, at) => `<tspan x="${x}" y="${middleY + (at - 0.5) * letters * 1.04}">${escape(letter)}</tspan>`).join('')
    : escape(text)
  return [
    box(0, 0, width, height, ground!),
    frames[frameAt]!(),
    `<text x="${x}" y="${middleY}" text-anchor="middle" ${LETTERS} font-size="${letters}" fill="${ink}">${words}</text>`
  ].join('')
}
