/*
 * Two journeys through the market's pages for members. One fills in the long application for a
 * stall, with its uploads, and pays the fee until the new stall shows in the list. The other
 * checks in at two places to claim a treasure, then opens the code of a coupon.
 */
import { expect, test } from 'vitest'
import { CASHIER, onBuyersPhone } from './buyer'
import { pixel } from './journey'

const { phone, press, shows } = onBuyersPhone()
const MARKET = 'pagesA/HomePageCustomization'

async function upload(label: string, count = 1) {
  await phone.upload(`上传${label}`, Array(count).fill(pixel))
  // Waits until `count` pictures with this label point to an address containing `uploads`, so the
  // form isn't sent while a file is still on its way.
  await expect.poll(() => phone.top().locator(`img[alt^="${label}"][src*="uploads"]`).count()).toBe(count)
}

test('a member without a store applies for a market stall and pays for it', async () => {
  await phone.open(`${MARKET}/PersonalCenter/PersonalCenter`, { login: 'local-14' })
  await shows('汽水')
  await phone.tap('商户中心')
  await phone.at(`${MARKET}/MerchantsSettlein`)
  const field = (label: string) => phone.top().getByLabel(label, { exact: true })
  await field('店铺名称').fill('汽水铺')
  await field('姓名').fill('汽水')
  await field('电话').fill('0571-88881234')
  await press('所在地区')
  await phone.tap('确认')
  await press('小摊分类')
  await phone.tap('小吃面馆')
  await phone.tap('完成')
  for (const label of ['营业执照', '其他证明', '身份证（正面）', '身份证（反面）', '店铺头像', '店铺幻灯片']) await upload(label)
  // The album is the only field here that gets several pictures, so its upload waits for all four.
  await upload('店铺相册', 4)
  await field('店铺介绍').fill('自己熬的糖水')
  await phone.tap('阅读并同意')
  await press('下一步')
  await shows('付费入驻')
  await phone
    .top()
    .getByRole('radio', { name: /基础版/ })
    .click()
  await press('提交申请')
  await phone.at(CASHIER)
  await phone.tap('微信支付')
  await phone.tap('确认支付')
  await phone.tap('支付')
  await phone.tap('返回店铺列表')
  await shows('汽水铺')
  expect(phone.errors).toEqual([])
})

test('two more check-ins earn a treasure, and a coupon shows its code', async () => {
  await phone.open(`${MARKET}/TreasureHunt/TreasureHunt?id=21`, { login: true })
  const place = (name: string) => phone.top().getByRole('listitem').filter({ hasText: name })
  // Each check-in has to be confirmed before the next one, and both before the reward is claimed.
  for (const name of ['陈木匠', '猫小姐']) {
    await place(name).getByRole('button', { name: '打卡' }).click()
    await place(name).getByText('已打卡').waitFor()
  }
  await press('领取奖励')
  // A claimed reward must not be claimable again, so the button has to be disabled as well as
  // renamed.
  await expect.poll(() => phone.top().getByRole('button', { name: '已领取' }).isDisabled()).toBe(true)

  await phone.open(`${MARKET}/CustomizedCoupon/CustomizedCoupon`, { login: true })
  await phone.top().getByRole('button', { name: '券码' }).first().click()
  await phone.page.getByAltText('二维码').waitFor()
  expect(phone.errors).toEqual([])
})
