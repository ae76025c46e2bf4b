/*
 * Follows a user who changes place in three ways: through the city list, through an address search
 * and by moving a map. The first two tests check both the route and a text on it, because an
 * unserved city and an opened one can both lead to `notOpen`. The map test compares names over
 * time, since the name under the pin arrives late.
 */
import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const HOME = 'pages/mainPages/index/index'
const CITY = 'pages/subPages/city/city'

test('another city changes the home page, and an unserved city shows a message', async () => {
  await phone.open()
  await phone.tap('杭州市')
  await phone.at(CITY)
  await phone.top().getByPlaceholder('输入城市名或拼音查询').fill('ning')
  await phone.tap('搜索')
  await phone.tap('宁波市')
  await phone.at(HOME)
  await phone.top().getByText('湖畔同城 · 宁波市').waitFor()
  await phone.top().getByText('宁波市站开通啦').first().waitFor()

  // The reload shows that the chosen city outlives the page's memory.
  await phone.page.reload()
  await phone.top().getByText('湖畔同城 · 宁波市').waitFor()
  await phone.tap('宁波市')
  await phone.at(CITY)
  await phone.top().getByText('最近选择').waitFor()
  await phone.top().locator('[data-index="S"]').click()
  await phone.tap('绍兴市')
  await phone.at('pages/mainPages/notOpen/notOpen')
  await phone.top().getByText('绍兴市还没有开通').waitFor()
  await phone.top().getByText('申请成为城市代理').waitFor()
  await phone.tap('选择其他城市')
  await phone.at(CITY)
  expect(phone.errors).toEqual([])
})

test('choosing an address opens the home page of its area', async () => {
  await phone.open('pages/subPages/city/selectAddress?id=320500')
  await phone.top().getByPlaceholder('请输入当前位置').fill('观前')
  await phone.tap('观前街')
  await phone.at('pages/mainPages/notOpen/notOpen')
  await phone.top().getByText('苏州市站开通啦').first().waitFor()
  expect(phone.errors).toEqual([])
})

test('the map names the place under its pin, and a search result stays selected', async () => {
  await phone.open('pages/subPages2/map/index')
  const current = phone.top().locator('header p.one-line')
  // The header puts a `[当前]` mark beside the name. Without removing it, the comparisons with an
  // empty text and with 拱宸桥 would fail.
  const name = async () => (await current.textContent())!.replace('[当前]', '').trim()
  await expect.poll(name).not.toBe('')
  const before = await name()
  // The drag goes 240 pixels left and 150 up, in steps, so that the map receives several move
  // events.
  await phone.page.mouse.move(300, 330)
  await phone.page.mouse.down()
  await phone.page.mouse.move(60, 180, { steps: 8 })
  await phone.page.mouse.up()
  // An empty name means that the lookup is still running, so the poll ends only at a name that is
  // neither empty nor the old one.
  await expect.poll(async () => ['', before].includes(await name())).toBe(false)

  await phone.top().getByLabel('搜索地址').click()
  await phone.top().getByPlaceholder('请输入地址').fill('拱宸桥')
  await phone.tap('拱宸桥')
  await expect.poll(name).toBe('拱宸桥')
  await expect.poll(() => phone.top().locator('.places li').count()).toBeGreaterThan(5)
  // A late answer to a lookup by position could still replace the chosen name, so it is read again
  // after a pause.
  await phone.page.waitForTimeout(600)
  expect(await name()).toBe('拱宸桥')
  expect(phone.errors).toEqual([])
})
