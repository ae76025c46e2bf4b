/** Which column takes the next tile: the first ones stand side by side, then the lowest column takes it, the left one of equals. */
export const nextColumn = (placed: number, heights: number[]) => (placed < heights.length ? placed : heights.indexOf(Math.min(...heights)))
