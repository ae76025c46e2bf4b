/** A mark that the map shows as a bubble. */
export interface MapMark {
  lat: number
  lng: number
  text: string
  color?: string
  background?: string
}

export interface Spot {
  x: number
  y: number
}

export interface Cluster<T> {
  at: Spot
  marks: T[]
}

/** The size of a bubble in pixels. */
const BUBBLE_SIZE: Spot = { x: 88, y: 40 }

/** Groups marks whose bubbles would overlap. A group is placed at its first mark. */
export function clusterMarks<T>(marks: readonly T[], spotOf: (mark: T) => Spot, room = BUBBLE_SIZE): Cluster<T>[] {
  // A square is as large as a bubble, so it contains at most one group.
  const squares = new Map<string, Cluster<T>>()
  const around = [0, -1, 1].flatMap(down => [0, -1, 1].map(right => [right, down] as const))
  for (const mark of marks) {
    const at = spotOf(mark)
    const [column, row] = [Math.floor(at.x / room.x), Math.floor(at.y / room.y)]
    const near = around
      .map(([right, down]) => squares.get(`${column + right} ${row + down}`))
      .find(one => one && Math.abs(one.at.x - at.x) < room.x && Math.abs(one.at.y - at.y) < room.y)
    if (near) near.marks.push(mark)
    else squares.set(`${column} ${row}`, { at, marks: [mark] })
  }
  return [...squares.values()]
}
