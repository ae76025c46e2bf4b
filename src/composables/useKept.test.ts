/*
 * Runs `useKept` and `useResult` on a real page stack to check how long input and choices last.
 * One small component stands in for each route, registers its form under its page's key and
 * records the choices it receives. A reload is played by rebuilding the pages, after which the
 * component is set up again and its form is restored from the draft of that page.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { startEveryPage } from '@/app/everyPage'
import { backPage, getPages, pushPage, rebuildPages, relaunchPage, startPages, topPage } from '@/platform/pages'
import PageStack from '@/platform/PageStack.vue'
import { useKept } from './useKept'
import { usePage } from './usePage'
import { closeWithResult, useResult } from './useResult'

/**
 * Adds the result name used here to the type that `useResult` and `closeWithResult` check against.
 */
declare module './useResult' {
  interface PageResults {
    colour: string
  }
}

/**
 * A page that is set up again replaces its entry, so after a reload `shown` returns the new form
 * and not the old object.
 */
const forms = new Map<string, { colour: string; note: string }>()
const shown = () => forms.get(topPage()!.key)!
let taken: string[]
const page = {
  template: '<div />',
  setup() {
    const form = reactive({ colour: '', note: '' })
    forms.set(usePage().page.key, form)
    const kept = useKept('car', form)
    useResult('colour', colour => {
      taken.push(colour)
      form.colour = colour
    })
    // On a new page this sets the colour to white. On a restored one the whole form counts as
    // input, so the default doesn't replace a chosen colour.
    kept.load({ colour: 'white' })
  }
}
// Vitest moves this call above the imports. That works because `page` is read only when `loadPage`
// is called.
vi.mock('@/routes', async original => ({ ...(await original<object>()), loadPage: () => Promise.resolve(page) }))

const [FORM, PICKER] = ['pages/subPages/search/search', 'pages/subPages/city/city']
/** What the phone does to the pages when it ends the app and opens it again. */
const reload = async () => {
  // The first flush lets the drafts be stored before the pages are rebuilt; the second waits until
  // the page component has loaded again.
  await flushPromises()
  rebuildPages()
  await flushPromises()
}
beforeAll(() => {
  startEveryPage()
  startPages()
  mount(PageStack, { attachTo: document.body })
})
beforeEach(async () => {
  taken = []
  // The stack starts with a page below the form, so that the form can be closed with `backPage`.
  relaunchPage(PICKER)
  pushPage(FORM)
  await flushPromises()
})

test('input survives a reload, but not the closing of its page', async () => {
  expect(shown()).toEqual({ colour: 'white', note: '' })
  shown().note = 'ring twice'
  await reload()
  expect(shown()).toEqual({ colour: 'white', note: 'ring twice' })
  const { key } = topPage()!
  expect(Object.keys(sessionStorage).join()).toContain(key)
  backPage()
  // The draft must be gone as soon as the page closes, without waiting for a flush.
  expect(Object.keys(sessionStorage).join()).not.toContain(key)
  pushPage(FORM)
  await flushPromises()
  expect(shown().note).toBe('')
})

test('a choice arrives once, also if the app was reloaded on the page of the choice, and newer input stays', async () => {
  for (const isReloaded of [false, true]) {
    pushPage(PICKER)
    await flushPromises()
    if (isReloaded) await reload()
    closeWithResult(topPage()!, 'colour', 'red')
    await flushPromises()
    // `splice` also empties the list, so the check after the reload would notice a second delivery
    // of red, which would overwrite the newer blue.
    expect([shown().colour, taken.splice(0)]).toEqual(['red', ['red']])
    shown().colour = 'blue'
    await reload()
    expect([shown().colour, taken]).toEqual(['blue', []])
  }
})

test('a page that the user has left returns nothing', async () => {
  pushPage(PICKER)
  const picker = topPage()!
  backPage()
  closeWithResult(picker, 'colour', 'red')
  await flushPromises()
  // Two pages remain: the late call must neither deliver the colour nor close the form, which is
  // on top by now.
  expect([taken, getPages().length]).toEqual([[], 2])
})
