import { afterAll, beforeAll, expect } from 'vitest'
import type { Browser, Page } from 'playwright-core'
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
    /** Answers the modal with this text. Modals ignore taps in their first moment, so this taps until the modal closes. */
    async answer(question: string, button = 'confirm') {
      const dialog = phone.page.locator('.van-dialog', { hasText: question })
      // A modal that fades out is answered already. Another tap would hit the next modal.
      const open = dialog.and(phone.page.locator(':not(.van-dialog-bounce-leave-active)'))
      await dialog.waitFor()
      await expect
        .poll(
          async () => {
            await open
              .locator(`.van-dialog__${button}`)
              .click({ timeout: 500 })
              .catch(() => {})
            return dialog.isVisible()
          },
          { timeout: 8000 }
        )
        .toBe(false)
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
