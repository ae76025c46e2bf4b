const PARTS = 5

/** The marks of a value axis, in ascending order. The bounds widen to include all values. */
export function axisMarks(values: number[], min = 0, max = 0): number[] {
  const low = Math.min(min, ...values)
  const high = Math.max(max, ...values)
  const step = (high > low ? high - low : PARTS) / PARTS
  return Array.from({ length: PARTS + 1 }, (_, index) => Number((low + step * index).toFixed(2)))
}
