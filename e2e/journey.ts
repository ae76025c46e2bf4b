import { afterAll, beforeAll, expect } from 'vitest'
import type { Browser, Locator, Page } from 'playwright-core'
import { logIn, named, openPhone, serveBuilt, topOf } from './phone'

interface Upload {
  name: string
  mimeType: string
  buffer: Buffer
}

/** The smallest picture there is. */
export const pixel: Upload = {
  name: 'pixel.png',
  mimeType: 'image/png',
  buffer: Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==', 'base64')
}

/** All journeys of a process share one browser. */
let browser: Browser | undefined

/** A phone with the built app, for one test file. `errors` collects what the app logs as an error. */
export function onPhone() {
  let server: Awaited<ReturnType<typeof serveBuilt>>
  const phone = {
    page: undefined as unknown as Page,
    errors: [] as string[],
    /** Opens a page of the app as a new user, as the seeded member, or with another member's token. */
    async open(route = '', { login = false, timezoneId }: { login?: boolean | string; timezoneId?: string } = {}) {
      await phone.page?.context().close()
      const { page, browser: started } = await openPhone(browser, 1, timezoneId)
      browser = started
      phone.page = page
      phone.errors = []
      page.setDefaultTimeout(60_000)
      page.on('pageerror', error => phone.errors.push(error.message))
      page.on('console', message => message.type() === 'error' && phone.errors.push(message.text()))
      if (login) await logIn(page, login === true ? undefined : login)
      await page.goto(route ? `${server.url}#/${route}` : server.url)
    },
    top: () => topOf(phone.page),
    tap: (text: string) => named(phone.page, text).click(),
    /**
     * Returns a finger that taps the middle of an element. Later taps hit the same place, so many milliseconds after the first one. The app
     * sees these times however slow the machine is.
     */
    async fingerOn(element: Locator) {
      await element.scrollIntoViewIfNeeded()
      const { x, y, width, height } = (await element.boundingBox())!
      const devtools = await phone.page.context().newCDPSession(phone.page)
      const start = Date.now()
      return async (after = 0) => {
        const timestamp = (start + after) / 1000
        // The click follows at once, but the app may stop it.
        const clicked = phone.page.evaluate(
          () => new Promise<void>(resolve => addEventListener('mouseup', () => setTimeout(resolve), { capture: true, once: true }))
        )
        const touchPoints = [{ x: x + width / 2, y: y + height / 2 }]
        await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, timestamp })
        await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp })
        await clicked
      }
    },
    /** Answers the modal with this text. */
    async answer(question: string, button = 'confirm') {
      // A modal that fades out is answered already.
      const dialog = phone.page.locator('.van-dialog:not(.van-dialog-bounce-leave-active)', { hasText: question })
      await dialog.locator(`.van-dialog__${button}`).click()
      await dialog.waitFor({ state: 'hidden' })
    },
    /** Presses a button that opens a file picker, and chooses the files. */
    async upload(button: string, files: Upload | Upload[] = pixel) {
      const chooser = phone.page.waitForEvent('filechooser')
      await phone.top().getByRole('button', { name: button }).click()
      await (await chooser).setFiles(files)
    },
    async back() {
      // The button does nothing while the screen holds still.
      await phone.page.locator('#frame:not(.on-hold)').waitFor()
      await phone.top().getByLabel('返回').click()
    },
    /** Waits until a page with this route is on top. The address bar follows a moment later. */
    async at(route: string) {
      await expect.poll(() => phone.top().getAttribute('data-route')).toBe(route)
      await expect.poll(() => phone.page.url()).toContain(`#/${route}`)
    }
  }
  beforeAll(async () => {
    server = await serveBuilt()
  })
  afterAll(async () => {
    await phone.page?.context().close()
    await server?.close()
  })
  return phone
}
