import type { Spot } from './mapClusters'

/** Pixels between two arrows. */
const ARROW_DISTANCE = 70

/** The places and angles of the direction arrows along a line. */
export function directionArrows(line: Spot[]): (Spot & { angle: number })[] {
  const arrows: (Spot & { angle: number })[] = []
  let ahead = ARROW_DISTANCE / 2
  for (const [index, to] of line.entries()) {
    const from = line[index - 1] ?? to
    const length = Math.hypot(to.x - from.x, to.y - from.y)
    const angle = Math.atan2(to.y - from.y, to.x - from.x)
    for (; ahead < length; ahead += ARROW_DISTANCE) {
      const part = ahead / length
      arrows.push({ x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part, angle })
    }
    ahead -= length
  }
  return arrows
}
