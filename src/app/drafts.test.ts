import { expect, test, vi } from 'vitest'
import { forgetDrafts, keepDraft, keptDraft, switchDrafts } from './drafts'

test('drafts stay in memory if the browser refuses to store them', () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  vi.stubGlobal('sessionStorage', undefined)
  switchDrafts('7')
  keepDraft('map', 'end')
  expect(keptDraft('map')).toBe('end')
  switchDrafts('8')
  expect(keptDraft('map')).toBeNull()
  switchDrafts('7')
  expect(keptDraft('map')).toBe('end')
  forgetDrafts()
  expect(keptDraft('map')).toBeNull()
})
