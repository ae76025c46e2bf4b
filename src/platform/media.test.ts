/*
 * Opens the viewer twice at once above a second page. The first step back may only close the
 * viewer; the second has to reach the home page.
 */
import { nextTick } from 'vue'
import { expect, test } from 'vitest'
import { previewImages } from './media'
import { goBackOrCloseLayer, pushPage, startPages, topPage } from './pages'

test('a second tap while the picture viewer is loading leaves the back button working', async () => {
  document.body.innerHTML = '<div id="frame"></div>'
  startPages()
  const home = topPage()
  pushPage('pages/subPages/city/city')
  await Promise.all([previewImages(['a.png']), previewImages(['a.png'])])
  goBackOrCloseLayer()
  await nextTick()
  goBackOrCloseLayer()
  expect(topPage()).toBe(home)
})
