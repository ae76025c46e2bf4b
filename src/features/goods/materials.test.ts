/*
 * Checks three pure helpers for promotion pictures: the sale kind lookup, the selection by taps
 * and the switch to HTTPS.
 */
import { expect, test } from 'vitest'
import { saleKindOf, secureAddress, toggleImage } from './materials'

test.each([
  ['3', 1],
  ['4', 2],
  ['6', 3],
  ['7', 7],
  ['5', 0],
  [undefined, 0]
])('poster kind %s belongs to sale kind %s', (poster, sale) => {
  expect(saleKindOf(poster)).toBe(sale)
})

test('pictures are saved in the order of selection, and a second tap deselects one', () => {
  // The second 'a' removes the first, which leaves 'c' right behind 'b'.
  const chosen = ['b', 'a', 'c', 'a'].reduce(toggleImage, [] as string[])
  expect(chosen).toEqual(['b', 'c'])
})

test('pictures load over HTTPS, unless the page itself uses HTTP', () => {
  // Only the leading `http:` changes; the one inside the path stays.
  expect(secureAddress('http://img.example/http:a.png', 'https:')).toBe('https://img.example/http:a.png')
  expect(secureAddress('http://127.0.0.1/a.png', 'http:')).toBe('http://127.0.0.1/a.png')
  expect(secureAddress('/a.png', 'https:')).toBe('/a.png')
})
