/*
 * Checks the crop geometry with a frame of 200 by 300, using numbers that can be followed by hand.
 */
import { expect, test } from 'vitest'
import { centreInFrame, fillFrame, zoomAt } from './crop'

const frame = { width: 200, height: 300 }

// Wide: the scale is max(200/1200, 300/600) = 0.5, so the picture is 600 wide and x = (200 - 600)
// / 2 = -200.
test.each([
  ['wide', { width: 1200, height: 600 }, { scale: 0.5, x: -200, y: 0 }],
  ['tall', { width: 100, height: 900 }, { scale: 2, x: 0, y: -750 }]
])('a %s picture starts centred in the frame', (_, picture, placement) => expect(centreInFrame(picture, frame)).toEqual(placement))

test('moving or shrinking the picture never leaves part of the frame empty', () => {
  const picture = { width: 1200, height: 600 }
  expect(fillFrame(picture, frame, { scale: 0.5, x: 80, y: 50 })).toEqual({ scale: 0.5, x: 0, y: 0 })
  // Scale 0.1 rises to 0.5, and x stops at 200 - 600 = -400.
  expect(fillFrame(picture, frame, { scale: 0.1, x: -900, y: 0 })).toEqual({ scale: 0.5, x: -400, y: 0 })
})

test('zooming keeps the point under the fingers in place', () =>
  expect(zoomAt({ scale: 1, x: -50, y: -20 }, 2, { x: 100, y: 100 })).toEqual({ scale: 2, x: -200, y: -140 }))
