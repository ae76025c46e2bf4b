import { flushPromises, mount } from '@vue/test-utils'
import { afterAll, beforeAll, beforeEach } from 'vitest'
import { launchApp } from '@/app'
import { relaunchPage, startPages } from '@/platform/pages'
import PageStack from '@/platform/PageStack.vue'
import { setStored } from '@/platform/storage'

/** Runs the app with its real pages in a test file. Each test starts as a member, on a page that sends no requests. */
export function runApp() {
  let app: ReturnType<typeof mount>
  beforeAll(() => {
    document.body.innerHTML = '<div id="frame"></div>'
    launchApp()
    startPages()
    app = mount(PageStack, { attachTo: '#frame' })
  })
  beforeEach(async () => {
    setStored('norvak_user_token', 'token')
    relaunchPage('pages/subPages/search/search')
    await flushPromises()
  })
  // A page that is still loading must not appear after the last test.
  afterAll(() => app.unmount())
}
