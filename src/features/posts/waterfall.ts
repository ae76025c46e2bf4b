/** Which column takes the next tile: the first two stand side by side, then the lower one takes it, the left one on equal heights. */
export function lowerColumn(placed: number, [left, right]: [number, number]): 0 | 1 {
  if (placed < 2) return placed as 0 | 1
  return left > right ? 1 : 0
}
