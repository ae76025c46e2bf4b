import { MAP, onBuyersPhone } from './buyer'

/** A phone with helpers for journeys by car. */
export function onRidersPhone() {
  const buyer = onBuyersPhone()
  const { phone, press } = buyer

  /** Opens the map, finds a place and returns with it. */
  async function pick(place: string, from: string) {
    await phone.at(MAP)
    await phone.top().getByLabel('搜索地址').click()
    await phone.top().getByPlaceholder('请输入地址').fill(place)
    // The map behind the list may show the same name.
    await phone.top().getByText(place, { exact: true }).first().click()
    await phone.at(MAP)
    await phone.top().locator('header p', { hasText: place }).waitFor()
    await press('确定')
    await phone.at(from)
  }

  /** Chooses the last available day. */
  async function pickTime(row: string | RegExp = '出发时间') {
    await press(row)
    const days = phone.page.locator('.van-picker-column').locator('visible=true')
    await days.first().waitFor()
    for (const column of [0, 1, 2]) await days.nth(column).locator('li').last().dispatchEvent('click')
    await phone.tap('下一步')
    await phone.tap('确认')
    await phone
      .top()
      .getByText(/^20\d\d-\d\d-\d\d \d\d:\d\d$/)
      .waitFor()
  }

  return { ...buyer, pick, pickTime }
}
