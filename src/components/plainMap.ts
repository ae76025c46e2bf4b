/*
 * Paints map tiles on canvases without loading anything. Leaflet asks for a tile by its
 * coordinates, which `drawSquare` turns into a window on one endless invented town. It works out
 * which streets, blocks and rivers can reach that window and paints them in layers from the ground
 * up. No state is kept between tiles, so they can be drawn in any order and again at any time.
 */
import { GridLayer, type Coords } from 'leaflet'

/*
 * A drawn background for maps if no map service is configured. The streets are invented. They only show that the map moves.
 * All shapes are computed from world coordinates, so that neighbouring tiles fit together.
 */
const SQUARE = 256
/** The lengths below are pixels at this zoom level. */
const DRAWN_FOR = 16
const STREET = 130
/**
 * Each line whose number is a multiple of this is an avenue.
 */
const AVENUE = 4

type Spot = [x: number, y: number]
interface Ground {
  context: CanvasRenderingContext2D
  left: number
  top: number
  /**
   * World units per tile pixel: 1 at zoom 16, 4 at zoom 14, 0.25 at zoom 18.
   */
  scale: number
}

/**
 * A repeatable number from 0 up to, but not including, 1. The same pair gives the same result in
 * each tile, which `Math.random` would not. `>>> 8` leaves 24 unsigned bits, hence the division by
 * 2 ** 24.
 */
const chance = (row: number, column: number) =>
  (Math.imul(Math.imul(row, 73856093) ^ Math.imul(column, 19349663), 2654435761) >>> 8) / 2 ** 24

/** Bends the straight grid a little. */
const bend = (x: number, y: number): Spot => [
  x + 60 * Math.sin(y / 760) + 22 * Math.sin(x / 310 + y / 520),
  y + 52 * Math.sin(x / 880) + 20 * Math.sin(y / 290 - x / 610)
]

const streetAt = (line: number) => line * STREET + (line % AVENUE ? (chance(line, 7) - 0.5) * 50 : 0)

function trace({ context, left, top, scale }: Ground, spots: Spot[]) {
  context.beginPath()
  // On an empty path the first `lineTo` only sets the starting point, so no `moveTo` is needed.
  for (const [x, y] of spots) context.lineTo((x - left) / scale, (y - top) / scale)
}

/**
 * Includes both ends and may pass `to` by less than a step: from 0 to 100 by 65 gives 0, 65 and
 * 130.
 */
const steps = (from: number, to: number, step: number) =>
  Array.from({ length: Math.ceil((to - from) / step) + 1 }, (_, index) => from + index * step)

function drawSquare(context: CanvasRenderingContext2D, { x, y, z }: Coords) {
  const scale = 2 ** (DRAWN_FOR - z)
  const reach = SQUARE * scale
  const ground: Ground = { context, left: x * reach, top: y * reach, scale }
  // The margin must exceed the farthest shift of a shape: up to 82 by `bend` plus 25 by
  // `streetAt`. With less, streets would break off at the edges of tiles.
  const from = { column: Math.floor((ground.left - 150) / STREET), row: Math.floor((ground.top - 150) / STREET) }
  const to = { column: Math.ceil((ground.left + reach + 150) / STREET), row: Math.ceil((ground.top + reach + 150) / STREET) }
  // True from zoom 14 upwards. Farther out, only avenues, large blocks and rivers are drawn.
  const near = scale <= 4

  const block = (column: number, row: number, size: number, colour: string) => {
    const [west, east, north, south] = [streetAt(column), streetAt(column + size), streetAt(row), streetAt(row + size)]
    trace(ground, [
      bend(west, north),
      bend((west + east) / 2, north),
      bend(east, north),
      bend(east, south),
      bend((west + east) / 2, south),
      bend(west, south)
    ])
    context.fillStyle = colour
    context.fill()
  }
  const line = (spots: Spot[], width: number, colour: string) => {
    trace(ground, spots)
    context.strokeStyle = colour
    context.lineWidth = width
    context.stroke()
  }
  const streets = (isDrawn: (line: number) => boolean, width: number, colour: string) => {
    const step = STREET / 2
    for (let column = from.column; column <= to.column; column++) {
      if (isDrawn(column))
        line(
          steps(ground.top - 200, ground.top + reach + 200, step).map(y => bend(streetAt(column), y)),
          width,
          colour
        )
    }
    for (let row = from.row; row <= to.row; row++) {
      if (isDrawn(row))
        line(
          steps(ground.left - 200, ground.left + reach + 200, step).map(x => bend(x, streetAt(row))),
          width,
          colour
        )
    }
  }

  context.fillStyle = '#f3f1ec'
  context.fillRect(0, 0, SQUARE, SQUARE)
  context.lineJoin = 'round'
  if (near) {
    for (let column = from.column; column <= to.column; column++) {
      for (let row = from.row; row <= to.row; row++) {
        const kind = chance(column, row)
        if (kind < 0.3) block(column, row, 1, kind < 0.05 ? '#d9edcf' : kind < 0.16 ? '#efe9df' : '#f7f5f0')
      }
    }
    streets(index => index % AVENUE !== 0, 5 / scale, '#ffffff')
  }
  // Rounds down to an avenue, also below zero: 6 becomes 4 and -3 becomes -4. Thus all tiles agree
  // on where the large blocks begin.
  const first = (index: number) => Math.floor(index / AVENUE) * AVENUE
  for (let column = first(from.column); column <= to.column; column += AVENUE) {
    for (let row = first(from.row); row <= to.row; row += AVENUE) {
      // The offsets keep this draw apart from the one for the small block at the same corner.
      const kind = chance(column + 3, row + 5)
      if (kind < 0.1) block(column, row, AVENUE, kind < 0.03 ? '#c3dff2' : '#d3eac8')
    }
  }
  const RIVERS = 5600
  // A river swings up to 1040 from its base line, so one more river on either side of the window
  // is enough.
  for (let river = Math.floor(ground.left / RIVERS) - 1; river <= Math.ceil((ground.left + reach) / RIVERS) + 1; river++) {
    const course = steps(ground.top - 300, ground.top + reach + 300, 60 * Math.max(1, scale / 4)).map((y): Spot => [
      river * RIVERS + 800 * Math.sin(y / 2300 + river) + 240 * Math.sin(y / 700),
      y
    ])
    // Rivers cover the small streets and blocks drawn before. The avenues come later and cross
    // them like bridges.
    line(course, 130 / scale, '#c3dff2')
  }
  const isAvenue = (index: number) => index % AVENUE === 0
  const width = Math.max(1.5, 13 / scale)
  // All the edges are drawn before all the fillings. Otherwise the edge of one avenue would cut
  // across another at each crossing.
  streets(isAvenue, width + 1.5, '#e9dcc0')
  streets(isAvenue, width, '#fff3d6')
}

export const PlainMap = GridLayer.extend({
  // Leaflet takes the returned tile as finished because the method has no second parameter. With
  // one, it would wait for a callback.
  createTile(coords: Coords) {
    const square = document.createElement('canvas')
    // Draws more pixels on dense screens, at most three per CSS pixel in each direction. The
    // scaled context lets `drawSquare` keep counting in 256 pixels.
    const sharp = Math.min(3, window.devicePixelRatio || 1)
    square.width = square.height = SQUARE * sharp
    const context = square.getContext('2d')
    if (context) {
      context.scale(sharp, sharp)
      drawSquare(context, coords)
    }
    return square
  }
}) as unknown as new () => GridLayer
