/*
 * Checks the list and map actions against one shared server: filters, sorting, what publishers see
 * of their own homes and the bounds of the map. Requests go out without a token unless a test
 * names one, so they show what the public gets. The tests only read, so their order doesn't
 * matter.
 */
import { expect, test } from 'vitest'
import { freshServer } from '../../asking'

const { ask } = freshServer()
interface Row {
  id: string
  title: string
  price: string | null
  average_price: string | null
  architecture_size: string | null
  rent: string | null
  orientation?: string
  status: number
}
const rows = async (list: string, fields: object, token = '') => (await ask(token, `&p=house&do=${list}`, fields)).data.list as Row[]

test('lists match their filters, and homes without a price are not sorted as the cheapest', async () => {
  // Order 3 is cheapest first. The maximum must drop homes without a price, which would otherwise
  // count as 0.
  const cheap = await rows('oldHouseList', { max_price: 100, order_type: 3 })
  const prices = cheap.map(({ price }) => Number(price))
  expect(prices.length).toBeGreaterThan(3)
  expect(prices.every(price => price > 0 && price <= 100)).toBe(true)
  expect(prices).toEqual([...prices].sort((one, other) => one - other))
  // A project is compared by its price per metre times its smallest size, not by the price per
  // metre alone.
  const projects = await rows('newHouseList', { max_price: 400_000 })
  expect(projects.map(({ title }) => title)).toEqual(['城市驿站青年公寓'])
  expect(await rows('rentingList', { title: '面包店楼上', min_price: 2000, max_price: 3000 })).toHaveLength(1)
  expect(await rows('rentingList', { current_city: '330200' })).toEqual([])
})

test('publishers see their homes in every state, others only the public ones', async () => {
  const own = await rows('rentingList', { is_mine: 1 }, 'local-1')
  // The states are shown (2), refused (5) and unpaid (6). Of these, only the shown home may turn
  // up in the public list below.
  expect(own.map(({ status }) => status).sort()).toEqual([2, 5, 6])
  const shown = await rows('rentingList', { title: '信义坊', page_index: 200 })
  const ids = shown.map(({ id }) => id)
  expect(own.filter(({ id }) => ids.includes(id)).map(({ status }) => status)).toEqual([2])
  expect((await ask('local-14', '&p=house&do=oldHouseList', { is_mine: 1, storeid: 26 })).errno).not.toBe(0)
})

test('the map shows the homes within its bounds', async () => {
  const all = (await ask('', '&p=house&do=map')).data as { latitude: number; longitude: number }[]
  expect(all.length).toBeGreaterThan(1000)
  const few = (await ask('', '&p=house&do=map', { latitude: ['30.27', '30.29'], longitude: ['120.12', '120.14'] })).data as typeof all
  expect(few.length).toBeGreaterThan(0)
  expect(few.every(({ latitude, longitude }) => latitude > 30.27 && latitude < 30.29 && longitude > 120.12 && longitude < 120.14)).toBe(
    true
  )
})
