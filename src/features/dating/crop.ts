export interface Size {
  width: number
  height: number
}

/** How a picture lies under the frame: its size there, and the corner that it starts from. */
export interface Placing {
  scale: number
  x: number
  y: number
}

const MOST = 5

const between = (least: number, value: number, most: number) => Math.min(most, Math.max(least, value))

/** The nearest placing that leaves no part of the frame empty. */
export function covering(picture: Size, frame: Size, { scale, x, y }: Placing): Placing {
  const least = Math.max(frame.width / picture.width, frame.height / picture.height)
  const fitting = between(least, scale, least * MOST)
  return {
    scale: fitting,
    x: between(frame.width - picture.width * fitting, x, 0),
    y: between(frame.height - picture.height * fitting, y, 0)
  }
}

/** The whole picture as far as the frame takes it, with its middle in the middle. */
export function centred(picture: Size, frame: Size): Placing {
  const { scale } = covering(picture, frame, { scale: 0, x: 0, y: 0 })
  return { scale, x: (frame.width - picture.width * scale) / 2, y: (frame.height - picture.height * scale) / 2 }
}

/** Makes the picture larger or smaller around a point of the frame. */
export const zoomed = ({ scale, x, y }: Placing, factor: number, at: { x: number; y: number }): Placing => ({
  scale: scale * factor,
  x: at.x - (at.x - x) * factor,
  y: at.y - (at.y - y) * factor
})
