/** The column for the next tile. The first tiles fill the columns from left to right. Later tiles go to the lowest column. */
export const nextColumn = (placed: number, heights: number[]) => (placed < heights.length ? placed : heights.indexOf(Math.min(...heights)))
