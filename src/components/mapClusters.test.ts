/*
 * Checks the grouping on a dense, repeatable spread of points for overlaps and lost marks, and on
 * three numbers for which marks end up together.
 */
import { expect, test } from 'vitest'
import { clusterMarks, type Spot } from './mapClusters'

test('a thousand marks are grouped into bubbles that never overlap, and no mark is lost', () => {
  const marks: Spot[] = Array.from({ length: 1000 }, (_, index) => ({ x: (index * 389) % 997, y: (index * 613) % 991 }))
  const clusters = clusterMarks(marks, mark => mark, { x: 88, y: 40 })
  expect(clusters.flatMap(one => one.marks)).toHaveLength(1000)
  // The marks lie within 997 × 991 pixels, so they touch at most 12 × 25 = 300 squares, each with
  // one group at most.
  expect(clusters.length).toBeLessThan(300)
  const touching = clusters.some((one, index) =>
    clusters.slice(index + 1).some(({ at }) => Math.abs(at.x - one.at.x) < 88 && Math.abs(at.y - one.at.y) < 40)
  )
  expect(touching).toBe(false)
})

test('marks at the same place share a bubble, distant marks have their own', () => {
  const clusters = clusterMarks([10, 10, 500], x => ({ x, y: -3 }))
  expect(clusters.map(({ marks }) => marks)).toEqual([[10, 10], [500]])
})
