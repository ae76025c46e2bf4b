/*
 * Books cars through the real page stack in the document, with the server mocked. The tests click
 * what a user would click, hand results back from pages on top, and then inspect the fields
 * collected in `booked`. The first test rebuilds the pages in between, so the chosen car, its
 * wishes and the route have to survive that.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { startEveryPage } from '@/app/everyPage'
import { ask } from '@/app/request'
import { closeWithResult } from '@/composables/useResult'
import { pushPage, rebuildPages, startPages, topPage } from '@/platform/pages'
import PageStack from '@/platform/PageStack.vue'
import type { TripCustomization } from './customization'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

startEveryPage()
startPages()

/**
 * Shared by both tests and not cleared between them, so the second test looks at the last entry.
 */
const booked: object[] = []
// Replies by the end of the action: a booking is recorded and gets no answer, the customization
// gets two contact options with the ids 1 and 2, and other requests get the two cars.
vi.mocked(ask).mockImplementation((async (action: string, fields: object) => {
  if (action.endsWith('reservationSubmit')) return void booked.push(fields)
  if (action.endsWith('getCustomized'))
    return { data: { contactarray: ['短信', '微信'].map((title, index) => ({ id: String(index + 1), title })) } }
  return { data: { carlist: ['1', '2'].map(id => ({ id, name: `${id}号车` })) } }
}) as never)

/**
 * Covered pages stay in the document, so the search is limited to the uncovered one. The result is
 * undefined if no button matches, despite the cast.
 */
const button = (text: string) =>
  [...document.querySelectorAll('.page:not(.covered) button')].find(({ textContent }) => textContent.includes(text)) as HTMLElement
async function book(car: string) {
  button(car).click()
  // The booking must wait until the car is marked as chosen.
  await vi.waitFor(() => expect(button(car).ariaPressed).toBe('true'))
  button('预约用车').click()
  await flushPromises()
}

test('after a reload on the map, a car is booked with its wishes and from the new place, and another car without these wishes', async () => {
  const app = mount(PageStack, { attachTo: document.body })
  pushPage('pagesA/hitchhikingpage/hitchhikingpage?type=1&time=2026-12-25 08:30&cfaddres=西湖&cflat=30&cflng=120')
  await vi.waitFor(() => expect(button('2号车')).toBeTruthy())
  await book('2号车')
  const other = 'pages/subPages/search/search'
  pushPage(other)
  // The search page merely stands in as the page on top: closing it with a result passes the
  // wishes to the booking page below.
  closeWithResult(topPage()!, 'wishes', { carid: '2', seatnumid: '22' } as TripCustomization)
  pushPage(other)
  await flushPromises()
  // Rebuilds while the second search page covers the booking page, so the place chosen next
  // reaches a booking page that was rebuilt.
  rebuildPages()
  closeWithResult(topPage()!, 'place', { name: 'departure', title: '东站', address: '', street: '', lat: '31', lng: '121' })
  await flushPromises()

  // No car is tapped again here: the second expected booking still has car 2, now with the new
  // departure and the wishes.
  button('预约用车').click()
  await book('1号车')
  expect(booked).toEqual([
    expect.objectContaining({ carid: '2', fromaddress: '西湖' }),
    expect.objectContaining({ carid: '2', fromaddress: '东站', fromlat: '31', seatnumid: '22' }),
    expect.not.objectContaining({ seatnumid: '22' })
  ])
  // Without this, the next test's document queries would also find this app's elements.
  app.unmount()
})

test('the wishes for a car can be corrected one by one', async () => {
  const app = mount(PageStack, { attachTo: document.body })
  pushPage('pagesA/hitchhikingpage/hitchhikingpage?type=1&time=2026-12-25 08:30&cfaddres=西湖&cflat=30&cflng=120')
  const find = (part: string, text = '') =>
    vi.waitFor(
      () => {
        const found = [...document.querySelectorAll<HTMLInputElement>(part)].find(({ textContent }) => textContent.includes(text))
        expect(found, text).toBeTruthy()
        return found!
      },
      { timeout: 20_000 }
    )
  const open = async () => (await find('.page:not(.covered) .van-cell', '定制行程')).click()
  const finish = async () => (await find('.page:not(.covered) button', '完成定制')).click()

  await open()
  ;(await find('.page:not(.covered) .van-cell', '短信')).click()
  ;(await find('[role=radio]', '微信')).click()
  await finish()
  // The second visit changes just the remark. The booking must still contain the contact chosen on
  // the first visit.
  await open()
  const remark = await find('.page:not(.covered) textarea')
  remark.value = '两个大箱子'
  // Setting `value` from a script fires no event, so the form would not notice the text without
  // this.
  remark.dispatchEvent(new Event('input'))
  await finish()
  ;(await find('.page:not(.covered) button', '预约用车')).click()
  await vi.waitFor(() => expect(booked.at(-1)).toMatchObject({ contactid: '2', remark: '两个大箱子' }))
  app.unmount()
})
