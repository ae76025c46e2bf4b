/*
 * Publishes a flat for rent and checks that only one listing results, despite a second tap, a
 * return from the cashier, a lost response or a reload. `fillIn` leaves the completed form open
 * for both tests, which then hold back or lose the response to the publishing request. The outcome
 * is judged by the number of requests, the cashier's URL and the count of own listings on the
 * server.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { CASHIER, RESULT, onBuyersPhone } from './buyer'

const { phone, press, shows, elsewhere, holdAnswers, loseAnswer, payFromBalance } = onBuyersPhone()
const LIST = 'pages/subPages2/houseproperty/rentahouse/rentahouse'
const DESK = 'pages/subPages2/houseproperty/secondeman/secondeman'
const FORM = 'pages/subPages2/houseproperty/releaserental/releaserental'
const title = '拱宸桥边带院子的一居室'
const BUTTON = '发布信息(10.00)元'
// Otherwise the date faked in the first test would carry over to the second.
afterEach(() => void vi.useRealTimers())

const fill = (label: string, text: string) => phone.top().getByLabel(label, { exact: true }).fill(text)

/**
 * Enters through the desk instead of opening the form directly, so that the desk lies behind the
 * form when the test goes back later.
 */
async function fillIn() {
  await phone.open(`${DESK}?newtype=0&typecu=3`, { login: true })
  await press('发布租房')
  await phone.at(FORM)
  await press('所属小区')
  await phone.page.locator('.pick-from-list').getByRole('button', { name: '信义坊' }).click()
  await fill('详细地址', '桥弄街 12 号')
  await fill('标题', title)
  await fill('房屋户型室', '1')
  await fill('付款方式押', '1')
  await fill('付款方式付', '3')
  await fill('期望租金', '3333')
  await phone.upload('上传封面图片')
  // Waits for the picture to appear, so the form isn't submitted without it; the same goes for the
  // second upload.
  await phone.top().getByAltText('封面图片 1').waitFor()
  await phone.upload('上传房源图片')
  await phone.top().getByAltText('房源图片 1').waitFor()
}

/**
 * Counts the listings with this title on the first page of the member's own rentals. Earlier runs
 * may have left some, so the result is compared with a count taken before.
 */
const own = async () => {
  const { list } = await elsewhere('&p=house&do=rentingList', { page: '1', is_mine: '1', newtype: '0', storeid: '' })
  return (list as { title: string }[]).filter(one => one.title === title).length
}

test('a flat for rent is published, paid for once, and found with the filter', async () => {
  await fillIn()
  const { requests, release } = await holdAnswers('do=releaseRenting')
  const button = phone.top().getByRole('button', { name: BUTTON })
  await button.click()
  // The button may be disabled or covered while the request is pending. `force` skips Playwright's
  // checks and a failed click is ignored, because only the number of requests matters.
  await button.click({ force: true, timeout: 1000 }).catch(() => {})
  release()
  await phone.at(CASHIER)

  // Going back and on again leads to the same listing and order.
  const cashier = phone.page.url()
  await phone.back()
  await phone.at(FORM)
  await shows('房源已保存，支付后就会发布')
  await press(BUTTON)
  await phone.at(CASHIER)
  expect(phone.page.url()).toBe(cashier)
  // Covers the second tap as well as the press after going back: neither may publish again.
  expect(requests).toHaveLength(1)
  await payFromBalance()
  await phone.at(RESULT)
  await shows('查看信息')
  // Going back skips the form.
  await phone.back()
  await phone.at(DESK)
  await shows('审核中')

  // The platform has approved the listing by then.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 30_000 })
  await phone.open(LIST, { login: 'local-12' })
  await phone.tap('租金')
  // The narrow range from 3330 to 3335 still includes the rent of 3333.
  await phone.top().getByPlaceholder('最低').fill('3330')
  await phone.top().getByPlaceholder('最高').fill('3335')
  await press('确认')
  await phone.top().getByText(title).click()
  await shows('信义坊')
  expect(phone.errors).toEqual([])
})

test('the housing form survives a refusal and a reload, and a lost response causes no second listing', async () => {
  await fillIn()
  const before = await own()
  // The listing is saved although its response gets lost, as the count at the end shows. The page
  // can't know this, so it has to ask before publishing again.
  await loseAnswer('do=releaseRenting')
  await press(BUTTON)
  await phone.answer('房源可能已经发布成功', 'cancel')
  await phone.page.reload()
  // The question has to come up again after the reload, so the form must remember the unclear
  // outcome along with its text.
  await press(BUTTON)
  await phone.answer('确定再发布一次吗', 'cancel')
  expect(await phone.top().getByLabel('标题', { exact: true }).inputValue()).toBe(title)
  // The lost request added one listing, and the two cancelled dialogs added none.
  expect(await own()).toBe(before + 1)
})
