/*
 * These tests check what a screen reader and a keyboard can reach while something lies above the
 * page. `heard` reads the names in the accessibility tree and `focused` reads the text of the
 * focused element, so both see the result of hiding and focusing, not the markup behind it. The
 * tests follow the focus into a sheet, a form field and a menu, and back to the element that
 * opened them.
 */
import { expect, test } from 'vitest'
import { GOODS, onBuyersPhone } from './buyer'

const { phone } = onBuyersPhone()

/** The names of everything that a screen reader can reach, from the browser's accessibility tree. */
async function heard() {
  // The full tree comes over Chromium's DevTools protocol, so these tests need a Chromium browser.
  const tree = await phone.page.context().newCDPSession(phone.page)
  const { nodes } = await tree.send('Accessibility.getFullAXTree')
  await tree.detach()
  // Ignored nodes are the ones the browser keeps from assistive technology, such as the content of
  // an inert page.
  return nodes.filter(({ ignored }) => !ignored).map(({ name }) => String(name?.value ?? ''))
}
const focused = () => phone.page.evaluate(() => document.activeElement?.textContent?.trim() ?? '')

test('the sheet that chooses a spec holds the focus and silences its page until it closes', async () => {
  await phone.open('', { login: true })
  await phone.tap('草莓奶盖两杯')
  await phone.at(GOODS)
  await expect.poll(focused).toContain('商品详情')

  await phone.tap('立即抢购')
  const sheet = phone.page.getByRole('dialog', { name: '选择规格和数量' })
  // The sheet's own box takes the focus, not a button inside it.
  await expect.poll(() => sheet.evaluate(box => box === document.activeElement)).toBe(true)
  const reachable = await heard()
  expect(reachable).toContain('热')
  expect(reachable).not.toContain('返回')
  expect(reachable).not.toContain('立即抢购')
  // Twelve steps are meant to run past the last control of the sheet, where the focus could slip
  // into the page below.
  for (let press = 0; press < 12; press++) {
    await phone.page.keyboard.press('Tab')
    expect(await phone.page.evaluate(() => !document.activeElement!.closest('[inert]'))).toBe(true)
  }

  await sheet.getByLabel('关闭').click()
  await expect.poll(focused).toBe('立即抢购')
  expect(await heard()).toContain('返回')
  await phone.back()
  await expect.poll(focused).toContain('草莓奶盖两杯')
  expect(phone.errors).toEqual([])
})

test('an empty form says what is missing in the status line, and focuses that field', async () => {
  await phone.open('pages/subPages/receivingAddress/addReceivingAddress/addReceivingAddress', { login: true })
  await phone.tap('保存')
  await phone.page.getByRole('status').getByText('收货人不能为空').waitFor()
  await expect.poll(focused).toContain('收货人')
  expect(await heard()).toContain('收货人不能为空')
})

test('the menu of a list item takes the focus, and a cancelled question returns it', async () => {
  await phone.open('pages/subPages2/hirePlatform/recruitmentEnter/recruitmentEnter', { login: true })
  const opener = phone.top().getByLabel('更多操作').first()
  const openerHasFocus = () => opener.evaluate(button => button === document.activeElement)
  await opener.click()
  await expect.poll(focused).toContain('删除')
  await phone.page.keyboard.press('Escape')
  await expect.poll(openerHasFocus).toBe(true)

  // The first round closed the menu itself. This one goes on to the question, whose opener, the
  // menu item, is no longer there to take the focus back.
  await opener.click()
  await phone.tap('删除')
  await phone.page.getByRole('dialog', { name: '确定删除该职位' }).waitFor()
  await phone.page.keyboard.press('Escape')
  await expect.poll(openerHasFocus).toBe(true)
})
