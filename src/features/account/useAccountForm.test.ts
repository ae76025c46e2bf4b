/*
 * Follows the shared `phone` through a chain of account pages. The watcher that clears it runs
 * asynchronously, hence the `nextTick` after each page change.
 */
import { nextTick } from 'vue'
import { expect, test } from 'vitest'
import { LOGIN } from '@/app/session'
import { backPage, pushPage, replacePage, startPages } from '@/platform/pages'
import { phone } from './useAccountForm'

test('the typed phone number stays from the registration to the login, but not for the next user', async () => {
  startPages()
  pushPage('pages/subPages/register/register')
  await nextTick()
  phone.value = '13800000000'
  replacePage('pagesA/registerSuses/registerSuses')
  await nextTick()
  pushPage(LOGIN)
  await nextTick()
  expect(phone.value).toBe('13800000000')
  // Closes the login and the page below it, so no account page is left open.
  backPage(2)
  await nextTick()
  expect(phone.value).toBe('')
})
