/*
 * Opens each listed route as the seeded member, forces the text to 200 % and expects that no
 * button text or price is cut off. `cutTexts` runs inside the browser through `evaluate`, so it
 * can't use anything declared outside its own body. It returns the cut texts themselves, and a
 * failure therefore names them along with the route.
 */
import { expect, test } from 'vitest'
import type { Route } from '@/routes'
import { onPhone } from './journey'
import { queries } from './queries'

const phone = onPhone()

const mostUsed: Route[] = [
  'pages/mainPages/index/index',
  'pages/mainPages/userCenter/userCenter',
  'pages/mainPages/store/list',
  'pages/mainPages/store/index',
  'pages/subPages/goods/index',
  'pages/subPages/submitOrder/submitOrder',
  'pages/subPages/orderList/orderList',
  'pages/subPages2/businessCenter/foodList/foodList',
  'pages/subPages/merchant/merchantOrderList/merchantOrderList'
]

/** Prices and texts of buttons that a box cuts off. Boxes that scroll sideways may cut their last text. */
function cutTexts() {
  const page = [...document.querySelectorAll('.page:not(.covered)')].pop()!
  const isCut = (text: Element) => {
    // A range measures the text itself, which may be larger than the element around it.
    const range = document.createRange()
    range.selectNodeContents(text)
    const { left, right, top, bottom } = range.getBoundingClientRect()
    for (let box: Element | null = text; box && box !== page; box = box.parentElement) {
      const { overflow } = getComputedStyle(box)
      const edge = box.getBoundingClientRect()
      // Only boxes lower than 100 pixels count here, with 4 pixels of tolerance. If the box ends
      // at 40, a text from 20 to 48 is cut, but one that ends at 43 isn't. Text that starts below
      // the box is ignored.
      const isLow = box.clientHeight < 100 && top < edge.bottom && bottom > edge.bottom + 4
      if (overflow !== 'visible' && isLow) return true
      // The search ends at a scrolling box, but only after the height check, so a low scrolling
      // box can still count as cutting its text.
      if (/auto|scroll/.test(overflow)) return false
      if (overflow !== 'visible' && left < edge.right - 4 && right > edge.right + 4) return true
    }
    return false
  }
  return [...page.querySelectorAll(':is(button, button > .one-line, .price-tag):not(.line-ticker *)')]
    .filter(isCut)
    .map(text => text.textContent.trim())
}

test('with the text at 200 %, the most used pages show their prices and buttons in full', async () => {
  for (const route of mostUsed) {
    await phone.open(`${route}?${queries[route] ?? 'storeid=2'}`, { login: true })
    await phone.page.addStyleTag({ content: '* { -webkit-text-size-adjust: 200% !important }' })
    // The app must have noticed the larger text before anything is measured.
    await phone.page.locator('#frame.large-text').waitFor()
    await phone.page.waitForLoadState('networkidle')
    expect(await phone.page.evaluate(cutTexts), route).toEqual([])
  }
})
