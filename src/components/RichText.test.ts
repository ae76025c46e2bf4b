/*
 * Clicks links inside rendered HTML and checks that the browser's own navigation is cancelled and
 * the address goes to `navigationTo`.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { navigationTo } from '@/app/links'
import RichText from './RichText.vue'

vi.mock('@/app/links', () => ({ navigationTo: vi.fn() }))

test.each([
  ['a link', '<a href="https://shop.test/1">去看看</a>', 'a'],
  ['an area of an image map', '<img usemap="#m" src="a.png"><map name="m"><area href="https://shop.test/1"></map>', 'area']
])("%s opens through the app's own navigation, not in the browser's place", async (_, content, element) => {
  const text = mount(RichText, { props: { content }, attachTo: document.body })
  // Without `cancelable`, `defaultPrevented` would stay false whatever the handler does. `bubbles`
  // lets a listener on a surrounding element receive the click.
  const tap = new MouseEvent('click', { bubbles: true, cancelable: true })
  text.find(element).element.dispatchEvent(tap)
  expect(tap.defaultPrevented).toBe(true)
  expect(navigationTo).toHaveBeenLastCalledWith({ url: 'https://shop.test/1' })
  text.unmount()
})
