/*
 * Draws the pictures of a whole generated city directly through drawPicture, without a server. The
 * walk over the records runs once, while the module loads; the first two tests read that city, and
 * the third makes its own address with picture.
 */
import { expect, test } from 'vitest'
import { drawPicture, picture } from '.'
import { createCity } from '../data/city'

const PICTURES = '/addons/pictures/'
const drawn = (address: string) => {
  const [path, query] = address.slice(PICTURES.length).split('?')
  return drawPicture(path!, new URLSearchParams(query))
}

const city = createCity()
/** The addresses of all pictures in the city's records. */
const addresses = new Set<string>()
const seen = new Set<unknown>()
function collect(value: unknown) {
  if (typeof value === 'string') for (const [found] of value.matchAll(/\/addons\/pictures\/[^"'()<>\s]+/g)) addresses.add(found)
  // Records may refer back to each other, so each object is entered only once; without seen, a
  // cycle would recurse until the stack overflows.
  if (!value || typeof value !== 'object' || seen.has(value)) return
  seen.add(value)
  for (const one of value instanceof Map || value instanceof Set ? value.values() : Object.values(value)) collect(one)
}
collect(city)

test('every picture in the city’s data can be drawn', () => {
  expect(addresses.size).toBeGreaterThan(300)
  expect([...addresses].filter(address => !drawn(address))).toEqual([])
  expect([...addresses].filter(address => /NaN|undefined|null/.test(drawn(address)!))).toEqual([])
})

test('no two people, stores or goods look alike', () => {
  const alike = (list: string[]) => {
    // Empty addresses go first, so missing pictures don't count as twins. Five pictures with two
    // equal give 5 - 4 = 1.
    const pictures = list.filter(Boolean).map(address => drawn(address))
    return pictures.length - new Set(pictures).size
  }
  expect(alike(city.members.map(({ avatar }) => avatar))).toBe(0)
  expect(alike(city.stores.flatMap(({ logo, thumb }) => [logo, thumb]))).toBe(0)
  expect(alike(city.goods.map(({ logo }) => logo))).toBe(0)
})

test('text on a picture is escaped', () => {
  expect(drawn(picture('tent', 750, 320, { title: '<script>&"' }))).toContain('&#60;script&#62;&#38;&#34;')
})
