import { effectScope, nextTick, reactive, ref, shallowRef, watch } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { forgetDrafts } from '@/app/drafts'
import { events } from '@/app/events'
import { useFormDraft } from './useFormDraft'

const confirmed = vi.hoisted(() => vi.fn<() => Promise<boolean>>())
vi.mock('@/app/feedback', () => ({ confirmed }))

beforeEach(forgetDrafts)

/** The page as it stands after it was opened or reloaded. */
function open(isStored = false) {
  const form = reactive({ name: '', hours: [{ start: '00:00' }], password: '' })
  const scope = effectScope()
  const draft = scope.run(() => useFormDraft('store', form, { isStored, secret: ['password'] }))!
  return { form, draft, close: () => scope.stop() }
}
const stored = { name: '老店', password: 'abc' }

test.each([false, true])('what was typed outlives a reload, and the answer that comes after it (stored: %s)', async isStored => {
  const first = open(isStored)
  first.draft.load(stored)
  first.form.name = '新店'
  first.form.hours[0]!.start = '09:00'
  await nextTick()
  first.close()

  const { form, draft } = open(isStored)
  expect(form).toEqual({ name: '新店', hours: [{ start: '09:00' }], password: '' })
  draft.load({ password: 'abc' })
  expect(form).toMatchObject({ name: '新店', hours: [{ start: '09:00' }] })
})

test('a new form is begun once', () => {
  const { form, draft } = open()
  draft.load(stored)
  draft.forget()
  draft.load({ name: '' })
  expect(form.name).toBe('老店')
})

test.each([
  ['was only loaded', () => {}],
  ['was sent', (page: ReturnType<typeof open>) => page.draft.forget()],
  ['belonged to a session that has ended', forgetDrafts]
])('nothing is kept of a form that %s', async (how, end) => {
  const page = open()
  page.draft.load(stored)
  await nextTick()
  if (how !== 'was only loaded') page.form.name = '新店'
  await nextTick()
  end(page)
  page.close()
  expect(open().form.name).toBe('')
})

test('what was only picked again gives way to the record of now', () => {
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
/** Sold, dearer and taken off the shelf on another phone. */
const now = { title: '面包', num: '7', isOffered: false, options: [row('大', '1'), row('小', '6', '12')] }

const cases: [string, (form: Goods) => unknown, Partial<Goods>][] = [
  ['a title leaves all else as it is by now', form => (form.title = '吐司'), { title: '吐司' }],
  ['a raised stock counts from what was shown', form => (form.num = '20'), { num: '14' }],
  ['a lowered one never falls below none', form => (form.num = '2'), { num: '0' }],
  ['what has arrived already is not counted twice', form => (form.num = '7'), {}],
  [
    'so does that of a row, and the others stay',
    form => (form.options[0]!.stock = '9'),
    { options: [row('大', '5'), row('小', '6', '12')] }
  ],
  ['a row that was taken out stays out', form => form.options.pop(), { options: [row('大', '1')] }]
]
test.each(cases)('a change of something stored: %s', async (_, change, changed) => {
  for (const reloads of [false, true]) {
    const answers = [goods, now]
    const visit = () => {
      const form = reactive<Goods>({ title: '', num: '', isOffered: false, options: [] })
      const record = shallowRef<Goods>()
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
    expect(await page.draft.renew(page.stored)).toBe(true)
    change(page.form)
    await nextTick()
    if (reloads) {
      page.close()
      page = visit()
    }
    expect(await page.draft.renew(page.stored)).toBe(true)
    expect(page.form).toEqual({ ...now, ...changed })

    // Nothing is saved over a record that didn't come.
    page.stored.reload.mockResolvedValue(undefined)
    expect(await page.draft.renew(page.stored)).toBe(false)
    page.draft.forget()
    page.close()
  }
})

test.each([
  ['arrived, and two were sold since', '20', '18', '18'],
  ['never arrived, and two were sold since', '20', '11', '18'],
  ['arrived as fewer, and one was sold since', '5', '4', '4'],
  ['never arrived as fewer, and two were sold since', '8', '11', '6']
])('a stock whose answer was lost: it %s', async (_, typed, found, num) => {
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
  await first.draft.renew({ record, reload })
  for (const { form, draft } of [visit(), first]) {
    draft.load({ num: found })
    expect(form.num).toBe(num)
  }
})

test.each([
  ['raised further', '33', { num: '33' }],
  ['put back', '13', { num: '13' }]
])('a stock whose answer was lost, and then was %s', async (_, typed, saved) => {
  const form = reactive({ num: '' })
  const draft = useFormDraft('goods', form, { isStored: true, counted: ['num'] })
  const record = shallowRef<{ num: string }>()
  watch(record, now => draft.load(now!))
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

test('what is secret is loaded below what was kept of a new form', async () => {
  const first = open()
  first.form.name = '新店'
  await nextTick()
  first.close()
  const { form, draft } = open()
  draft.load(stored)
  expect(form).toMatchObject({ name: '新店', password: 'abc' })
})

/** The form of something stored, which reads one of these records with each load. */
async function openStored<T extends object>(form: T, ...answers: Partial<T>[]) {
  const record = shallowRef<Partial<T>>()
  const stored = { record, reload: async () => void (record.value = answers.shift()) }
  const draft = effectScope().run(() => useFormDraft('stored', form, { isStored: true, counted: ['num'] }))!
  watch(record, now => draft.load(now!))
  await stored.reload()
  await nextTick()
  return { renew: () => draft.renew(stored) }
}

test('a refused save has changed no stock', async () => {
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

test('a list that both sides changed is not saved until the user takes the stored one', async () => {
  const at = (start: string) => ({ hours: [{ start }] })
  const form = reactive(at(''))
  const { renew } = await openStored(form, at('08:00'), at('10:00'), at('10:00'), at('10:00'))
  form.hours[0]!.start = '09:00'
  for (const takesStored of [false, true]) {
    confirmed.mockResolvedValue(takesStored)
    expect(await renew()).toBe(false)
    expect(form).toEqual(at(takesStored ? '10:00' : '09:00'))
  }
  expect(await renew()).toBe(true)
})
