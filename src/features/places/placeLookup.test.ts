/*
 * Runs the place lookups against a configured map service with a fake `fetch`. The environment is
 * stubbed before the module is imported dynamically, so that the module and its dependencies load
 * with these values. Resetting the modules afterwards keeps them out of later imports.
 */
import { afterEach, expect, test, vi } from 'vitest'

afterEach(() => {
  vi.unstubAllEnvs()
  vi.unstubAllGlobals()
  vi.resetModules()
})

const place = { title: '拱宸桥', location: { lat: 30.32, lng: 120.14 } }

test('places come from the configured map service, and a failed request returns undefined', async () => {
  vi.stubEnv('VITE_MAP_GEOCODER', 'https://map.example/near')
  vi.stubEnv('VITE_MAP_SUGGESTION', 'https://map.example/suggest?region=1')
  vi.stubEnv('VITE_MAP_KEY', 'our-key')
  const asked: URL[] = []
  const answers = [{ result: { pois: [place] } }, { data: [place] }]
  vi.stubGlobal('fetch', async (url: URL) => {
    asked.push(url)
    // Two answers are queued, so the third request rejects as `fetch` does without a network.
    if (!answers.length) throw new TypeError('offline')
    return Response.json(answers.shift())
  })
  const { placesAround, suggestPlaces } = await import('./placeLookup')
  expect(await placesAround({ lat: 30.3, lng: 120.1 })).toEqual([place])
  expect(await suggestPlaces('拱宸 桥&x')).toEqual({ data: [place] })
  expect(await suggestPlaces('x')).toBeUndefined()
  expect(asked[0]!.href).toContain('https://map.example/near?location=30.3%2C120.1&get_poi=1')
  // Parsing the query shows that the `&` in the keyword was escaped and that `region` from the
  // configured URL was kept.
  expect(Object.fromEntries(asked[1]!.searchParams)).toEqual({ region: '1', keyword: '拱宸 桥&x', key: 'our-key' })
}, 20_000)
