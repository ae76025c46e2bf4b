/*
 * Takes the row editor through closing, saving and adding, in an empty component that is mounted
 * only to provide the page.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { confirmed } from '@/app/feedback'
import { pageKey } from '@/platform/pageKey'
import { useRowEditor } from './useRowEditor'

vi.mock('@/app/feedback', () => ({ confirmed: vi.fn() }))

test('a tap beside the popup discards what was typed only after a question', async () => {
  const rows = ref([{ name: '小份' }, { name: '大份' }])
  let editor!: ReturnType<typeof useRowEditor<{ name: string }>>
  mount(
    { template: '<i />', setup: () => void (editor = useRowEditor('sizes', rows, () => ({ name: '' }))) },
    { global: { provide: { [pageKey as symbol]: { key: '1', events: mitt() } } } }
  )
  const tapBeside = async (answer: boolean) => {
    vi.mocked(confirmed).mockResolvedValueOnce(answer)
    // Closing only starts `discard`, which may wait for the user's answer, so pending promises
    // have to settle before `isOpen` is read.
    editor.isOpen.value = false
    await flushPromises()
    return editor.isOpen.value
  }
  editor.edit(1)
  editor.row.value!.name = '特大份'
  expect(await tapBeside(false)).toBe(true)
  expect(await tapBeside(true)).toBe(false)
  editor.edit(1)
  editor.row.value!.name = '中份'
  editor.save()
  editor.edit()
  expect(editor.row.value!.name).toBe('')
  editor.row.value!.name = '家庭装'
  editor.save()
  expect(rows.value.map(({ name }) => name)).toEqual(['小份', '中份', '家庭装'])
  // An untouched new row equals a fresh one, so it closes without a question. No answer is queued
  // for the mock here: a question would get undefined, and the popup would stay open.
  editor.edit()
  editor.isOpen.value = false
  await flushPromises()
  expect(editor.isOpen.value).toBe(false)
})
