/*
 * Checks what a form shows when a guest logs in, a member changes or the member's id arrives late.
 * One fake page serves every route, the login page included, while the real page stack and session
 * code run around it. Before each test, member 7 saves a draft and logs out, and a guest gets a
 * newly opened form.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { ref, watch } from 'vue'
import { backPage, pushPage, relaunchPage, startPages } from '@/platform/pages'
import PageStack from '@/platform/PageStack.vue'
import { readDraft, storeDraft } from './drafts'
import { LOGIN, logOut, openSession, setMember, watchSession } from './session'

/** Each page has a post with a draft, and a comment without one. */
const page = {
  template: '<input v-model="post" /><textarea v-model="comment" />',
  // The draft is read only during setup, so another member's draft appears only after a rebuild.
  setup() {
    const post = ref(readDraft('post') ?? '')
    watch(post, text => storeDraft('post', text || undefined))
    return { post, comment: ref('') }
  }
}
// Vitest hoists this call above the imports. `page` is read only when `loadPage` runs, after its
// initialisation.
vi.mock('@/routes', async original => ({ ...(await original<object>()), loadPage: () => Promise.resolve(page) }))

watchSession()
startPages()
const view = mount(PageStack, { attachTo: document.body })
const field = (name: string) => view.get<HTMLInputElement>(`.page:not(.covered) ${name}`)
const shown = () => [field('input').element.value, field('textarea').element.value]

async function open() {
  relaunchPage('pages/subPages/postRelease/postRelease')
  await flushPromises()
}

/** Without `mid`, the member's record doesn't load. */
async function logIn(mid?: string) {
  pushPage(LOGIN)
  await flushPromises()
  // The click marks the login page as used, not the form beneath it.
  await field('input').trigger('click')
  openSession(`token of ${mid}`, mid ? { mid } : undefined)
  backPage()
  await flushPromises()
}

// Member 7 has typed a long post and logged out.
beforeEach(async () => {
  await open()
  await logIn('7')
  await field('input').setValue('a long post')
  logOut()
  await open()
})

test('a login keeps what the guest has typed, also if the member has drafts', async () => {
  await field('textarea').setValue('a comment')
  await logIn('7')
  expect(shown()).toEqual(['', 'a comment'])
  await open()
  expect(shown()).toEqual(['a long post', ''])
})

test('a form that a guest only opened shows the drafts of the member who logs in, and is empty for others', async () => {
  await logIn('7')
  expect(shown()).toEqual(['a long post', ''])
  // Member 7 still owns the drafts, so `setMember` rebuilds all pages, used or not.
  await logIn('8')
  expect(shown()).toEqual(['', ''])
})

test.each([
  ['nothing', '', '', 'a long post'],
  ['a comment', '', 'a comment', ''],
  ['a short post', 'short', '', 'short']
])("if the member's record loads late, and they have typed %s meanwhile, nothing is lost", async (_, post, comment, expected) => {
  await logIn()
  expect(shown()).toEqual(['', ''])
  if (post) await field('input').setValue(post)
  if (comment) await field('textarea').setValue(comment)
  // The record is loaded again whenever a page is shown.
  pushPage(LOGIN)
  backPage()
  setMember('7')
  await flushPromises()
  expect(shown()).toEqual([expected, comment])
  // Emptying the short post clears its draft, so the long one can show again.
  if (post) await field('input').setValue('')
  await open()
  expect(shown()).toEqual(['a long post', ''])
})
