import { effectScope, nextTick, reactive } from 'vue'
import { beforeEach, expect, test } from 'vitest'
import { forgetDrafts } from '@/app/drafts'
import { useFormDraft } from './useFormDraft'

beforeEach(forgetDrafts)

/** The page as it stands after it was opened or reloaded. */
function open() {
  const form = reactive({ name: '', hours: [{ start: '00:00' }], password: '' })
  const scope = effectScope()
  const draft = scope.run(() => useFormDraft('store', form, ['password']))!
  return { form, draft, close: () => scope.stop() }
}
const stored = { name: '老店', password: 'abc' }

test('what was typed outlives a reload, and the answer that comes after it', async () => {
  const first = open()
  first.draft.load(stored)
  first.form.name = '新店'
  first.form.hours[0]!.start = '09:00'
  await nextTick()
  first.close()

  const { form, draft } = open()
  expect(form).toEqual({ name: '新店', hours: [{ start: '09:00' }], password: '' })
  draft.load(stored)
  expect(form).toEqual({ name: '新店', hours: [{ start: '09:00' }], password: 'abc' })
})

test('a form is loaded once', () => {
  const { form, draft } = open()
  draft.load(stored)
  form.name = '新店'
  draft.load(stored)
  expect(form.name).toBe('新店')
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
