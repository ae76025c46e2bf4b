/*
 * Checks that an error event sets the mark and a load event removes it.
 */
import { expect, it } from 'vitest'
import { markBrokenPictures } from './pictures'

it('marks a picture that can’t be loaded until another one has loaded in the same element', () => {
  markBrokenPictures()
  // Must be in the document: its capturing listeners get these events, which don't bubble.
  const picture = document.body.appendChild(new Image())
  picture.dispatchEvent(new Event('error'))
  expect(picture.hasAttribute('data-lost')).toBe(true)
  picture.dispatchEvent(new Event('load'))
  expect(picture.hasAttribute('data-lost')).toBe(false)
})
