/*
 * Covers activities from both sides: a guest enrols and pays, and a merchant edits an activity
 * that buyers then see. The last test checks that the index beside the categories and the scroll
 * position steer each other. The steps build on one another, so a test can't be entered halfway.
 */
import { expect, test } from 'vitest'
import { CASHIER, DETAILS, FORM, onBuyersPhone, RESULT } from './buyer'

const { phone, press, go, shows, payFromBalance, logInByCode, enterStore } = onBuyersPhone()
const LIST = 'pages/subPages2/coursegoods/localindex/localindex'
const ACTIVITY = 'pages/subPages2/coursegoods/coursegoods'
const EDITOR = 'pages/subPages2/coursegoods/establishDoods/establishDoods'

test('a guest finds an activity, logs in, enrols two people and pays', async () => {
  await phone.open(`${LIST}?type=14`)
  await phone.tap('亲子')
  // Polls until the filter has left a single heading, because the list changes some time after the
  // tap.
  await expect.poll(() => phone.top().getByRole('heading', { level: 3 }).count()).toBe(1)
  await phone.top().getByText('小小面包师').click()
  await phone.at(ACTIVITY)
  await press('立即报名')
  await press('同意')
  await phone.page.getByLabel('数量').fill('9')
  await phone.page.getByLabel('数量').press('Enter')
  // Only six places are left: the form corrects the count, and the guest confirms again.
  await press('立即报名')
  await expect.poll(() => phone.page.getByLabel('数量').inputValue()).toBe('6')
  await phone.page.getByLabel('数量').fill('2')
  await press('立即报名')
  await phone.at('pages/mainPages/login/login')
  // The login interrupts the enrolment, and the test then expects the form directly, so the app
  // has to remember where the guest was going.
  await logInByCode('13712345679')

  await phone.at(FORM)
  // The total for the two people chosen before the login, which shows that the count survived it
  // too.
  await shows('176.00')
  await press('提交订单')
  // The first attempt leaves out the child's name on purpose, to see the form refuse it.
  await phone.page.getByText('请填写孩子的小名').waitFor()
  await phone.top().getByPlaceholder('印在围裙上').fill('豆豆')
  await press('提交订单')
  await phone.at(CASHIER)
  await payFromBalance()
  await phone.at(RESULT)
  await phone.tap('查看订单')
  await phone.at(DETAILS)
  await shows('待使用')
  await shows('豆豆')
  expect(phone.errors).toEqual([])
})

test('an activity form survives a reload, and the saved activity opens unchanged', async () => {
  await enterStore('麦田烘焙')
  await go(`${EDITOR}?id=908&sid=2`)
  await phone.top().getByLabel('活动标题').fill('夏季新品试吃会')
  await phone.tap('规格设置')
  await phone.tap('添加规格')
  // Confirms the empty specification first, so that the message about incomplete details has to
  // appear.
  await phone.tap('确定')
  await phone.page.getByText('请完善规格信息').waitFor()
  for (const [name, text] of Object.entries({ 规格名: '靠窗座', 报名费: '9.9', 最小人数: '1', 最大人数: '4' }))
    await phone.page.locator('.van-popup').getByLabel(name, { exact: true }).fill(text)
  await phone.tap('确定')
  // Nothing has been submitted yet, so after the reload the title and the new specification can
  // only come from a stored draft.
  await phone.page.reload()
  await expect.poll(() => phone.top().getByLabel('活动标题').inputValue()).toBe('夏季新品试吃会')
  await shows('靠窗座')
  await phone.top().getByRole('switch').click()
  await press('提 交')
  await phone.at('pages/subPages/merchant/merchantOrder/merchantOrder')
  await go(`${LIST}?type=14`)
  await phone.top().getByText('夏季新品试吃会').click()
  await phone.at(ACTIVITY)
  await press('立即报名')
  // The specification added in the editor has to be on offer to buyers as well.
  await phone.page.getByRole('button', { name: '靠窗座' }).waitFor()
  expect(phone.errors).toEqual([])
})

test('the index of the categories follows the scroll position, and its entries scroll to their category', async () => {
  await phone.open('pagesA/Rushtobuygroupbuyclass/Rushtobuygroupbuyclass?type=groupon')
  const chosen = () => phone.top().locator('.side-index [aria-pressed="true"]').textContent()
  await phone.top().locator('.side-index').getByText('休闲').click()
  await expect
    .poll(() =>
      phone
        .top()
        .locator('.classes')
        .evaluate(area => area.scrollTop)
    )
    .toBeGreaterThan(50)
  // Gives the scrolling time to settle. The entry has to stay chosen afterwards, although the
  // scroll position also sets the choice.
  await phone.page.waitForTimeout(600)
  expect((await chosen())?.trim()).toBe('休闲')
  // Wheel events go to whatever lies under the pointer, so it has to be over the list first.
  await phone.top().locator('.classes').hover()
  await phone.page.mouse.wheel(0, -3000)
  await expect.poll(async () => (await chosen())?.trim()).toBe('美食')
})
