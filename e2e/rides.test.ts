/*
 * Two journeys publish trips from the same start to the same destination, once as a passenger and
 * once as a driver, and share `fillIn` for the form that both use. The passenger's trip goes
 * straight to the list, after which a second member searches for it by its start. The driver's
 * trip goes to the cashier first, is left unpaid there, and is then paid from the list.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { CASHIER, MAP, RESULT } from './buyer'
import { onRidersPhone } from './rider'

const { phone, press, shows, payFromBalance, pick, pickTime } = onRidersPhone()
const R = 'pages/subPages2/hitchRide'
const BOARD = `${R}/index/index`
const FORM = `${R}/hitchSchedule/hitchSchedule`
const LIST = `${R}/hitchList/hitchList`
// Real time returns even if a test fails while its clock is faked.
afterEach(() => void vi.useRealTimers())

const fill = (label: string, text: string) => phone.top().getByLabel(label, { exact: true }).fill(text)
/**
 * Expects the form to be on top. `count` is the label of the number field, which differs between
 * the forms: '人数' for a passenger, '空位' for a driver.
 */
async function fillIn(count: string) {
  await fill(count, '2')
  await pickTime()
  await phone.top().getByLabel('出发地址', { exact: true }).click()
  await pick('拱宸桥', FORM)
  await phone.top().getByLabel('终点地址', { exact: true }).click()
  // The place still goes into the right field.
  await phone.at(MAP)
  await phone.page.reload()
  await pick('河坊街', FORM)
  await fill('联系人', '小满')
  await fill('联系方式', '13800000000')
}

test('a passenger publishes a trip, and a driver finds the trip by its start', async () => {
  await phone.open(BOARD, { login: true })
  await phone.tap('人找车')
  await phone.at(FORM)
  await press('提交')
  await phone.page.getByText('请填写人数').waitFor()
  await fillIn('人数')
  await press('提交')
  await phone.at(LIST)
  const own = phone.top().locator('article.page-card', { hasText: '拱宸桥' })
  await own.getByText('待审核').waitFor()
  expect(phone.errors).toEqual([])

  // Only `Date` is faked, so timers keep running and the waits of the test still work.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 30_000 })
  await phone.open(BOARD, { login: 'local-13' })
  await phone.tap('我是车主')
  await press('出发地')
  await pick('拱宸桥', BOARD)
  await press('搜索')
  const far = phone.top().locator('article', { hasText: '德清县' })
  // The distant trip must vanish before the click, otherwise the click could land in the list as
  // it was before the search.
  await far.waitFor({ state: 'detached' })
  await phone.top().locator('article', { hasText: '河坊街' }).click()
  await phone.at(`${R}/hitchRideDetails/hitchRideDetails`)
  await shows('拨打电话')
  await press('收藏')
  await phone.page.getByText('收藏成功').waitFor()
  expect(phone.errors).toEqual([])
})

test('a driver’s trip stays unpaid in the driver’s list until the driver pays', async () => {
  await phone.open(`${FORM}?index=2`, { login: true })
  await fillIn('空位')
  await press('提交')
  await phone.at(CASHIER)
  await phone.back()
  await phone.at(LIST)
  // A passenger's trip from the same start may also be in the list, so the card must carry '车找人'
  // too.
  const own = phone.top().locator('article.page-card', { hasText: '拱宸桥' }).filter({ hasText: '车找人' })
  await own.getByText('待付款').waitFor()
  await own.getByRole('button', { name: '去支付' }).click()
  await phone.at(CASHIER)
  await payFromBalance()
  await phone.at(RESULT)
  await phone.back()
  await phone.at(LIST)
  await own.getByText(/待审核|进行中/).waitFor()
  expect(phone.errors).toEqual([])
})
