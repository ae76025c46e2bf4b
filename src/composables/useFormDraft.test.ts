/*
 * Checks what happens to form input when the app reloads, when server data arrives late and when a
 * save gets no answer. The tests play the server by handing records to `load`, directly or through
 * the `reload` that `renew` calls. A reload is played by stopping the effect scope and calling
 * `useFormDraft` again with the same key, so the second form finds what the first one stored.
 * Storing happens in a watcher, so an edit needs a `nextTick` before the scope stops. Drafts
 * outlive a single test, which is why they are forgotten before each one.
 */
import { createApp, effectScope, nextTick, reactive, ref, shallowRef, watch } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { forgetDrafts } from '@/app/drafts'
import { events } from '@/app/events'
import { pageKey } from '@/platform/pageKey'
import type { Page } from '@/platform/pages'
import { useFormDraft } from './useFormDraft'
import { useRecord } from './useRecord'

beforeEach(forgetDrafts)

/** Opens the form. After a reload, it is on the same page as before. */
function open(isStored = false, key = 'page') {
  const form = reactive({ name: '', hours: [{ start: '00:00' }], password: '' })
  const scope = effectScope()
  const app = createApp({}).provide(pageKey, { key } as Page)
  // `runWithContext` lets `useFormDraft` inject the page without a mounted component, and the
  // scope collects its watchers so that `close` can stop them. There is no component instance
  // here, so the part that provides `draftKey` doesn't run.
  const draft = app.runWithContext(() => scope.run(() => useFormDraft('store', form, { isStored, secret: ['password'] })))!
  const record = shallowRef<object>()
  // The spread makes a new object for each reload. `renew` compares the record before and after by
  // identity, so handing out `stored` itself again would look like a failed load and give false.
  const renew = () => draft.renew({ record, reload: async () => draft.load((record.value = { ...stored })) } as never)
  return { form, draft, renew, close: () => scope.stop() }
}
const stored = { name: '老店', password: 'abc' }

test.each([false, true])('input survives a reload and the data that loads afterwards (stored record: %s)', async isStored => {
  const first = open(isStored)
  first.draft.load(stored)
  first.form.name = '新店'
  first.form.hours[0]!.start = '09:00'
  // The watcher that stores the draft runs with the next flush. If the scope stopped before that,
  // the two edits would never reach the storage.
  await nextTick()
  first.close()

  const { form, draft } = open(isStored)
  expect(form).toEqual({ name: '新店', hours: [{ start: '09:00' }], password: '' })
  // This answer names neither `name` nor `hours`, so the restored input must come through the
  // merge untouched, nested row included.
  draft.load({ password: 'abc' })
  expect(form).toMatchObject({ name: '新店', hours: [{ start: '09:00' }] })
})

// With 'new' typed, the password differs from the loaded 'abc', so the draft notes the field in
// `typedSecrets` but stores an empty value. In the second row the password still equals 'abc',
// nothing is noted, and the server's value may simply fill the field again.
test.each([
  ['another password', 'new', 'typed'],
  ['only another name', undefined, 'loaded']
])('a form restored with %s: the password is not stored, and never the old one by mistake', async (_, password, expected) => {
  const first = open(true)
  first.draft.load(stored)
  Object.assign(first.form, { name: '新店', ...(password && { password }) })
  await nextTick()
  expect(JSON.stringify({ ...sessionStorage })).not.toContain('new')
  first.close()

  // The second round starts from a draft that was itself written by a restored form. It shows that
  // a secret typed again after one reload is again noted as lost after the next.
  for (let reload = 0; reload < 2; reload++) {
    const { form, draft, renew, close } = open(true)
    draft.load(stored)
    // The array reads the password before `renew` runs. A missing secret stays empty although the
    // record contains 'abc', and `renew` refuses before it reloads anything.
    expect([form.password, await renew()]).toEqual(expected === 'typed' ? ['', false] : ['abc', true])
    // This fills the field in the first case only; in the second it already holds 'abc'. Filling
    // it takes it off the missing list, so the next `renew` passes.
    form.password ||= 'new'
    expect(await renew()).toBe(true)
    form.password = expected === 'typed' ? 'newer' : 'abc'
    await nextTick()
    close()
  }
})

test('a secret that the phone has lost may be left empty once the user has typed in its field', async () => {
  const first = open(true)
  first.draft.load(stored)
  first.form.password = 'new'
  await nextTick()
  first.close()
  const { form, draft, renew } = open(true)
  draft.load(stored)
  expect(await renew()).toBe(false)
  // Both values are set without a flush in between. The watcher on the missing secrets is
  // synchronous, so it sees the '1'; a batched one would see only the final empty string, and the
  // form would stay locked.
  for (const password of ['1', '']) form.password = password
  expect([await renew(), form.password]).toEqual([true, ''])
})

test.each<[string, string, (page: ReturnType<typeof open>) => void]>([
  ['opens the form anew', 'another page', () => {}],
  ['discards the changes', 'page', ({ draft }) => draft.forget()]
])('a half-typed password locks nobody out who %s', async (_, key, goOn) => {
  // The draft now notes the password 'abc1' as typed on 'page', without its value. On another page
  // the missing list starts empty, so 'abc' is loaded and the draft vanishes because nothing
  // differs. On the same page the field stays locked until `forget` clears the list and the draft.
  // Either way the third form starts clean.
  const first = open(true)
  first.draft.load(stored)
  first.form.password += '1'
  await nextTick()
  first.close()

  const back = open(true, key)
  back.draft.load(stored)
  goOn(back)
  back.close()

  const { form, draft, renew } = open(true, key)
  draft.load(stored)
  form.name = '新店'
  expect([await renew(), form]).toEqual([true, { ...stored, name: '新店', hours: [{ start: '00:00' }] }])
})

// After the first visit the form comes back from its draft, where the password is empty. In a
// restored new form all fields except secrets count as changed. If secrets did too, the empty
// password would win over 'abc' from the second visit on.
test('a secret that the server has filled in stays in a new form, however often the form is opened', async () => {
  for (let visit = 0; visit < 3; visit++) {
    const { form, draft, close } = open()
    draft.load(stored)
    expect(form.password).toBe('abc')
    form.name += '新'
    await nextTick()
    close()
  }
})

test('a form whose page closes while the latest record loads must not be sent, because the record was not merged', async () => {
  const form = reactive({ stock: '' })
  // Each request puts its own resolver here, so a call to `answer` settles the latest one.
  let answer!: (record: object) => void
  const scope = effectScope()
  const { draft, record } = scope.run(() => {
    const record = useRecord<{ stock: string }>(() => new Promise(resolve => (answer = data => resolve({ data } as never))))
    const draft = useFormDraft('goods', form, { isStored: true, counted: ['stock'] })
    watch(record.record, found => found && draft.load(found))
    return { draft, record }
  })!
  answer({ stock: '10' })
  await vi.waitFor(() => expect(form.stock).toBe('10'))
  const renewing = draft.renew(record)
  // Stopping the scope ends the watch that passes records to `load`. The latest stock of 3 is
  // therefore never merged, and sending the form would write back the outdated 10.
  scope.stop()
  answer({ stock: '3' })
  expect(await renewing).toBe(false)
})

// The user changed only the address, but `whole` ties `lat` to it. Filling `lat` alone would pair
// 文三路 with the coordinates of 长宁路.
test('fields that belong together are filled together', () => {
  const form = reactive({ address: '', lat: '' })
  const draft = effectScope().run(() => useFormDraft('place', form, { whole: [['address', 'lat']] }))!
  form.address = '文三路'
  draft.load({ address: '长宁路', lat: '31.2' })
  expect(form).toEqual({ address: '文三路', lat: '' })
})

test('a default that the user has switched off stays off, however often the app is reloaded', async () => {
  for (let visit = 0; visit < 4; visit++) {
    const form = reactive({ usesPoints: false })
    const scope = effectScope()
    scope.run(() => useFormDraft('order', form))!.load({ usesPoints: true })
    // The first visit takes the server's true. Switching it off differs from that, so a draft is
    // stored. From then on the restored false equals the form's initial value, yet it counts as
    // input because `shown` has no entry for it, so the draft is kept and the server's true is
    // ignored.
    expect(form.usesPoints).toBe(visit === 0)
    form.usesPoints = false
    await nextTick()
    scope.stop()
  }
})

test('a new form is filled only once', () => {
  const { form, draft } = open()
  draft.load(stored)
  // `forget` clears the draft but not the note that a record was loaded, so the second `load`
  // returns at once. Otherwise a late answer could empty a form that was just sent.
  draft.forget()
  draft.load({ name: '' })
  expect(form.name).toBe('老店')
})

test.each([
  ['was only loaded', () => {}],
  ['was sent', (page: ReturnType<typeof open>) => page.draft.forget()],
  ['belonged to a session that has ended', forgetDrafts]
])('no draft is kept of a form that %s', async (how, end) => {
  const page = open()
  page.draft.load(stored)
  await nextTick()
  // In the first case the form stays just as the server filled it. Loaded values are also recorded
  // as shown, so they make no difference and no draft is written.
  if (how !== 'was only loaded') page.form.name = '新店'
  await nextTick()
  end(page)
  page.close()
  expect(open().form.name).toBe('')
})

// The string '3' and the number 3 count as equal. The field is thus unchanged and takes the later
// '4'.
test('choosing the same value again doesn’t count as a change', () => {
  const { form, draft } = open(true)
  draft.load({ name: '3' })
  Object.assign(form, { name: 3 })
  draft.load({ name: '4' })
  expect(form.name).toBe('4')
})

const goods = { title: '面包', num: '13', isOffered: true, options: [row('大', '5'), row('小', '8')] }
function row(title: string, stock: string, price = '10') {
  return { title, stock, price }
}
type Goods = typeof goods
/** The goods after sales, and after another phone has raised a price and stopped the offer. */
const now = { title: '面包', num: '7', isOffered: false, options: [row('大', '1'), row('小', '6', '12')] }

/**
 * Six were sold between `goods` and `now` (13 to 7), so a typed 20 becomes 14, and a typed 2 would
 * become -4 and stops at 0. In the row 大 four were sold (5 to 1), so 9 becomes 5. The third column
 * lists just the fields that must differ from `now`.
 */
const cases: [string, (form: Goods) => unknown, Partial<Goods>][] = [
  ['a new title leaves the other fields up to date', form => (form.title = '吐司'), { title: '吐司' }],
  ['a raised stock is reduced by the sales since the form was opened', form => (form.num = '20'), { num: '14' }],
  ['a lowered stock never falls below zero', form => (form.num = '2'), { num: '0' }],
  ['a stock that the server already has is not changed again', form => (form.num = '7'), {}],
  [
    'the stock of a row is merged likewise, and other rows stay up to date',
    form => (form.options[0]!.stock = '9'),
    { options: [row('大', '5'), row('小', '6', '12')] }
  ],
  ['a deleted row stays deleted', form => form.options.pop(), { options: [row('大', '1')] }]
]
test.each(cases)('editing a stored record: %s', async (_, change, changed) => {
  for (const reloads of [false, true]) {
    // Both visits take from this one list. A page opened after the reload therefore gets `now` as
    // its first record, while what was shown before comes from the draft.
    const answers = [goods, now]
    const visit = () => {
      const form = reactive<Goods>({ title: '', num: '', isOffered: false, options: [] })
      const record = shallowRef<Goods>()
      // Once the answers run out, the current record is cloned. The clone has a new identity, so
      // `renew` accepts it as a successful load.
      const reload = vi.fn(async () => void (record.value = structuredClone(answers.shift() ?? record.value)))
      const scope = effectScope()
      const draft = scope.run(() => {
        const made = useFormDraft('goods', form, { isStored: true, counted: ['num', 'stock'] })
        watch(record, found => made.load(found!))
        return made
      })!
      return { form, draft, stored: { record, reload, failed: ref(false) }, close: () => scope.stop() }
    }
    let page = visit()
    // This first `renew` also serves to load the form: it brings `goods` in before the edit.
    expect(await page.draft.renew(page.stored)).toBe(true)
    change(page.form)
    await nextTick()
    if (reloads) {
      page.close()
      page = visit()
    }
    expect(await page.draft.renew(page.stored)).toBe(true)
    expect(page.form).toEqual({ ...now, ...changed })

    // Without the latest record, nothing may be saved.
    page.stored.reload.mockResolvedValue(undefined)
    expect(await page.draft.renew(page.stored)).toBe(false)
    // Both rounds use the key 'goods' within one test, so the draft has to go before the next
    // round opens its form.
    page.draft.forget()
    page.close()
  }
})

// The stock was 13 when the form was opened. Each expected number is the typed one minus the
// sales, wherever those are counted from: a found 18 is two below the saved 20, whereas a found 11
// is two below the old 13, which leaves 20 - 2 = 18 as well.
test.each([
  ['was saved, and two were sold since', '20', '18', '18'],
  ['was not saved, and two were sold since', '20', '11', '18'],
  ['was lowered and saved, and one was sold since', '5', '4', '4'],
  ['was lowered but not saved, and two were sold since', '8', '11', '6']
])('a stock whose save got no response: it %s', async (_, typed, found, num) => {
  const visit = () => {
    const form = reactive({ num: '' })
    return { form, draft: useFormDraft('goods', form, { isStored: true, counted: ['num'] }) }
  }
  const first = visit()
  const record = shallowRef<{ num: string }>()
  watch(record, now => first.draft.load(now!))
  const reload = async () => void (record.value = { num: '13' })
  await reload()
  await nextTick()
  first.form.num = typed
  // After this call the form's values are remembered as sent, and no response follows. Only a
  // later `load`, a refusal or `forget` clears them.
  await first.draft.renew({ record, reload })
  // The same answer goes to a form restored from the draft and to the one still open, so the sent
  // values must also survive in storage.
  for (const { form, draft } of [visit(), first]) {
    draft.load({ num: found })
    expect(form.num).toBe(num)
  }
})

test.each([
  ['raised further', '33', { num: '33' }],
  ['changed back', '13', { num: '13' }]
])('a stock whose save got no response, and that was then %s', async (_, typed, saved) => {
  const form = reactive({ num: '' })
  const draft = useFormDraft('goods', form, { isStored: true, counted: ['num'] })
  const record = shallowRef<{ num: string }>()
  watch(record, now => draft.load(now!))
  // The last answer, 23, shows that the save did arrive. Measured from 13, a typed 33 would become
  // 23 + 20 = 43, and a typed 13 would look unchanged and turn into 23. Measured from the sent 23,
  // both stay as typed.
  const answers = ['13', '13', '23']
  const reload = async () => void (record.value = { num: answers.shift()! })
  await reload()
  await nextTick()
  form.num = '23'
  await draft.renew({ record, reload })
  form.num = typed
  await draft.renew({ record, reload })
  expect(form).toEqual(saved)
})

test('secret fields come from the server, not from the draft', async () => {
  const first = open()
  first.form.name = '新店'
  await nextTick()
  first.close()
  const { form, draft } = open()
  draft.load(stored)
  expect(form).toMatchObject({ name: '新店', password: 'abc' })
})

/** Opens the form of a stored record. Each load returns the next of the answers. */
async function openStored<T extends object>(form: T, ...answers: Partial<T>[]) {
  const record = shallowRef<Partial<T>>()
  const stored = { record, reload: async () => void (record.value = answers.shift()) }
  const draft = effectScope().run(() => useFormDraft('stored', form, { isStored: true, counted: ['num'] }))!
  watch(record, now => draft.load(now!))
  await stored.reload()
  // The watcher passes the first answer to `load` in this flush, so a test edits a form that is
  // already filled.
  await nextTick()
  return { renew: () => draft.renew(stored) }
}

// The refusal drops the remembered 12, so the typed 11 is measured from the shown 13. The server
// then has 12, one less, which gives 11 - 1 = 10.
test('a refused save doesn’t affect the stock', async () => {
  const form = reactive({ num: '' })
  const { renew } = await openStored(form, { num: '13' }, { num: '13' }, { num: '12' })
  form.num = '12'
  await renew()
  events.emit('writeRefused')
  // One was sold since. Without the refusal, this would look like the lowered stock.
  form.num = '11'
  await renew()
  expect(form.num).toBe('10')
})
