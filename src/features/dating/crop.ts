export interface Size {
  width: number
  height: number
}

/** Position of the picture in the frame: its scale and its top left corner. */
export interface Placement {
  scale: number
  x: number
  y: number
}

const MOST = 5

const between = (least: number, value: number, most: number) => Math.min(most, Math.max(least, value))

/** The nearest position in which the picture fills the whole frame. */
export function fillFrame(picture: Size, frame: Size, { scale, x, y }: Placement): Placement {
  const least = Math.max(frame.width / picture.width, frame.height / picture.height)
  const fitting = between(least, scale, least * MOST)
  return {
    scale: fitting,
    x: between(frame.width - picture.width * fitting, x, 0),
    y: between(frame.height - picture.height * fitting, y, 0)
  }
}

/** Centres the picture, as small as possible while it still fills the frame. */
export function centreInFrame(picture: Size, frame: Size): Placement {
  const { scale } = fillFrame(picture, frame, { scale: 0, x: 0, y: 0 })
  return { scale, x: (frame.width - picture.width * scale) / 2, y: (frame.height - picture.height * scale) / 2 }
}

/** Zooms the picture around a point of the frame. */
export const zoomAt = ({ scale, x, y }: Placement, factor: number, at: { x: number; y: number }): Placement => ({
  scale: scale * factor,
  x: at.x - (at.x - x) * factor,
  y: at.y - (at.y - y) * factor
})
