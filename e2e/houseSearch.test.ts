/*
 * Drives the housing pages on one phone: price and room filters lead to a home's details, map
 * bubbles are tapped until a single home opens, and saving a home leads through the login. Each
 * test starts with `phone.open`, which closes the former browser context and starts a new error
 * list, so the tests don't build on each other.
 */
import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const housing = (page: string) => `pages/subPages2/houseproperty/${page}/${page}`

test('the filters find a home by price and rooms', async () => {
  await phone.open(housing('anewhouse'))
  await phone.top().getByText('湖畔云庐').waitFor()
  await phone.tap('价格')
  await phone.top().getByPlaceholder('最高价格(万元)').fill('100')
  await phone.tap('确认')
  // Waiting for the home to disappear proves that the price limit took effect before the room
  // filter is added.
  await phone.top().getByText('湖畔云庐').waitFor({ state: 'detached' })
  await phone.tap('房型')
  await phone.tap('一室')
  await phone.tap('确认')
  await phone.tap('城市驿站青年公寓')
  await phone.at(housing('realestatedetails'))
  expect(phone.errors).toEqual([])
})

test('the map groups homes into bubbles, a tap zooms in, and a single home opens', async () => {
  await phone.open(housing('mapsearchroom'))
  const map = phone.top().getByRole('application')
  const bubbles = map.locator('.map-bubble button')
  const many = map.locator('.many button')
  // `parseInt` takes the leading number, so "12套" counts as 12. The 0 covers a map without such
  // bubbles, where `Math.max` would give -Infinity.
  const largest = async () => Math.max(0, ...(await many.allTextContents()).map(text => parseInt(text)))
  await bubbles.first().waitFor()
  await map.hover()
  await expect
    .poll(
      async () => {
        // The wheel turns once per poll until a bubble holds more than 50 homes. It acts where the
        // pointer is, hence the hover before.
        await phone.page.mouse.wheel(0, 300)
        return largest()
      },
      { timeout: 15_000 }
    )
    .toBeGreaterThan(50)
  expect(await bubbles.count()).toBeLessThan(150)

  // Each tap on the largest bubble zooms in.
  await expect
    .poll(
      async () => {
        const homes = await largest()
        // The anchored pattern keeps a tap for 20 homes from hitting "120套". A bubble may vanish
        // between counting and clicking, so a failed click is ignored and the next poll counts
        // again.
        if (homes > 9)
          await many
            .filter({ hasText: new RegExp(`^${homes}套$`) })
            .first()
            .dispatchEvent('click', {}, { timeout: 1000 })
            .catch(() => {})
        // This is the count from before the tap, so its effect shows in the next round.
        return homes
      },
      { interval: 500, timeout: 15_000 }
    )
    .toBeLessThan(10)
  await map.locator('.map-bubble:not(.many) button').first().dispatchEvent('click')
  await expect.poll(() => phone.top().getAttribute('data-route')).toContain('details')
  expect(phone.errors).toEqual([])
})

test('after the login a home shows that the member saved it before', async () => {
  await phone.open(`${housing('realestatedetails')}?house_id=1&type=1`)
  await phone.tap('收藏')
  await phone.at('pages/mainPages/login/login')
  await phone.top().getByPlaceholder('请输入手机号').fill('13800000000')
  await phone.top().getByPlaceholder('请输入密码').fill('123456')
  await phone.top().getByRole('checkbox').click()
  await phone.tap('登录')
  await phone.at(housing('realestatedetails'))
  await phone.top().getByText('已收藏').waitFor()
  expect(phone.errors).toEqual([])
})
