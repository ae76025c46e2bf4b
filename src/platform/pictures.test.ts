import { expect, it } from 'vitest'
import { markLostPictures } from './pictures'

it('marks a picture as lost until another one comes in its place', () => {
  markLostPictures()
  const picture = document.body.appendChild(new Image())
  picture.dispatchEvent(new Event('error'))
  expect(picture.hasAttribute('data-lost')).toBe(true)
  picture.dispatchEvent(new Event('load'))
  expect(picture.hasAttribute('data-lost')).toBe(false)
})
