/*
 * Sends one keydown per row to a small HTML sample and counts the clicks that bubble to the body.
 * All rows share the one window listener that `supportKeyboard` adds, so the event has to bubble
 * to reach it.
 */
import { expect, test, vi } from 'vitest'
import { supportKeyboard } from './keyboard'

supportKeyboard()

test.each([
  ['<article role="link"></article>', 'Enter', 1],
  ['<article role="link"></article>', ' ', 0],
  ['<div role="radio"></div>', ' ', 1],
  ['<div role="switch"></div>', 'Enter', 1],
  // The browser clicks its own buttons.
  ['<article role="link"><button></button></article>', 'Enter', 0],
  ['<input role="searchbox">', ' ', 0]
])('%s with the key "%s" is clicked %i times', (html, key, times) => {
  document.body.innerHTML = html
  const clicked = vi.fn()
  document.body.onclick = clicked
  const target = document.querySelector('button') ?? document.body.firstElementChild!
  target.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }))
  expect(clicked).toHaveBeenCalledTimes(times)
})
