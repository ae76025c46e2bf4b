/*
 * Composes a wall, one of three backgrounds picked by dice, and things around a table into one SVG
 * string. arrange works out the table's edge and foot line from the frame, then splits the things
 * in two: those for which peeps holds look over the table from behind, the others stand on it. The
 * table top is painted between the two groups, and this order is what hides the lower part of
 * those behind.
 */
import { box, disc, fade, INK, line, PAPER, put, shade, shape, sunlight, times, type Frame } from './ink'
import { isPartOf, peeps, standing } from './things'

/** Draws things on a table in front of a wall, lit by a window. */

const walls: ((frame: Frame, edge: number) => string)[] = [
  // A window with a hill behind it
  ({ width, height, tone, dice }, edge) => {
    const [w, h] = [Math.min(width * 0.4, height * 0.62), edge * 0.76]
    const x = dice.one([width * 0.06, width * 0.94 - w])
    return (
      box(x, edge * 0.08, w, h, '#d9edf0') +
      disc(x + w * 0.68, edge * 0.3, w * 0.1, '#fff3cf') +
      shape(
        `M${x} ${edge * 0.62}Q${x + w * 0.3} ${edge * 0.36} ${x + w * 0.6} ${edge * 0.6}T${x + w} ${edge * 0.54}V${edge * 0.08 + h}H${x}z`,
        '#b5d0ac'
      ) +
      `<path d="M${x} ${edge * 0.08}h${w}v${h}h${-w}zM${x + w / 2} ${edge * 0.08}v${h}M${x} ${edge * 0.4}h${w}" fill="none" stroke="${PAPER}" stroke-width="${height * 0.018}"/>` +
      box(x - width * 0.015, edge * 0.08 + h, w + width * 0.03, height * 0.025, tone[1])
    )
  },
  // A shelf with pots
  ({ width, height, tone, dice }, edge) => {
    const x = dice.one([width * 0.05, width * 0.55])
    const y = edge * 0.36
    return (
      box(x, y, width * 0.4, height * 0.022, tone[2], 'opacity=".7"') +
      times(3, at => {
        const [px, h] = [x + width * (0.05 + at * 0.12), height * [0.1, 0.07, 0.12][at]!]
        return box(px, y - h, width * 0.075, h, [tone[1], PAPER, tone[2]][at]!, `rx="${height * 0.012}" opacity=".85"`)
      })
    )
  },
  // A picture and a hanging lamp
  ({ width, height, tone, dice }, edge) => {
    const x = dice.one([width * 0.08, width * 0.7])
    const size = Math.min(width, height) * 0.24
    // Mirrors the picture's centre, so the lamp hangs on the other side: at 750 by 320, a picture
    // centred on 98.4 puts the lamp at 651.6.
    const lamp = width - x - size / 2
    return (
      box(x, edge * 0.14, size, size * 1.15, PAPER, 'rx="4"') +
      box(x + size * 0.1, edge * 0.14 + size * 0.1, size * 0.8, size * 0.95, tone[1]) +
      disc(x + size * 0.5, edge * 0.14 + size * 0.5, size * 0.22, tone[0]) +
      line(`M${lamp} 0V${edge * 0.12}`, INK, 3, 'opacity=".6"') +
      shape(
        `M${lamp - size * 0.36} ${edge * 0.3}Q${lamp - size * 0.3} ${edge * 0.12} ${lamp} ${edge * 0.12}T${lamp + size * 0.36} ${edge * 0.3}z`,
        tone[2]
      ) +
      shape(`M${lamp - size * 0.36} ${edge * 0.3}h${size * 0.72}l${size * 0.5} ${edge * 0.7}h${-size * 1.72}z`, '#fff3c9', 'opacity=".28"')
    )
  }
]

export function arrange(names: string[], frame: Frame): string {
  const { width, height, x, y, size, tone, dice } = frame
  const [name = '', ...others] = names
  // The edge lies above the foot line, and both are capped so that some table stays in view. With
  // height 320, y 160 and size 200 they are 212 and 252.
  const edge = Math.min(height * 0.86, y + size * 0.26)
  const foot = Math.min(height * 0.96, y + size * 0.46)
  // Words on the left leave room for only one more thing.
  const beside = others.filter(other => !isPartOf(name, other)).slice(0, x > width / 2 ? 1 : 4)
  const wall =
    fade('wall', '#fffaf2', tone[0], 'x2=".6" y2="1"') +
    box(0, 0, width, height, 'url(#wall)') +
    box(0, 0, width, height, tone[0], 'opacity=".45"')
  const top =
    box(0, edge, width, height - edge, '#dcae7c') +
    box(0, edge, width, height * 0.014, '#f0cda2') +
    line(`M0 ${edge + (height - edge) * 0.5}H${width}`, '#c99562', 2, 'opacity=".6"')
  const stand = (thing: string, at: number, footAt: number, scale: number, more: string[] = []) =>
    shade(at + scale * 0.1, footAt - scale * 0.01, scale * 0.56, scale * 0.1) + put(standing(thing, more), at, footAt - scale * 0.5, scale)
  // Empty when the first thing stands on the table. The return below tests this to draw it there
  // instead, after the table top.
  const main = peeps(name) ? put(standing(name), x, edge - size * 0.24, size * 0.78) : ''
  const shift = beside.length ? size * 0.1 : 0
  const company = beside.map((other, at) => {
    // Places go right, left, right, left, and on the table the third and fourth things are smaller
    // and further out. With size 200, x 300 and shift 20, the first is 72 big at 386 and the
    // fourth 56 big at 120.
    const right = at % 2 === 0
    const scale = size * (at < 2 ? 0.36 : 0.28)
    return peeps(other)
      ? [put(standing(other), x + (right ? 1 : -1) * size * 0.5, edge - size * 0.12, size * 0.46), '']
      : ['', stand(other, x - shift + (right ? 1 : -1) * size * (at < 2 ? 0.53 : 0.8), foot + size * 0.02, scale)]
  })
  return [
    wall,
    dice.one(walls)(frame, edge),
    sunlight(frame, 0.4),
    ...company.map(([behind]) => behind!),
    main,
    top,
    main ? '' : stand(name, x - shift, foot - size * 0.02, size * 0.78, others),
    ...company.map(([, before]) => before!)
  ].join('')
}
