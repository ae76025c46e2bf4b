/*
 * Checks that drafts are kept per member, even without the browser's storage, and that forgetting
 * removes them for the current member.
 */
import { expect, test, vi } from 'vitest'
import { forgetDrafts, storeDraft, readDraft, switchDrafts } from './drafts'

test('drafts stay in memory if the browser refuses to store them', () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  vi.stubGlobal('sessionStorage', undefined)
  switchDrafts('7')
  storeDraft('map', 'end')
  expect(readDraft('map')).toBe('end')
  switchDrafts('8')
  expect(readDraft('map')).toBeNull()
  switchDrafts('7')
  expect(readDraft('map')).toBe('end')
  forgetDrafts()
  expect(readDraft('map')).toBeNull()
  vi.unstubAllGlobals()
})

test('a member who cancels their account leaves no drafts, not even unread ones', () => {
  switchDrafts('7')
  storeDraft('post', 'typed')
  // Switching away and back leaves the draft unread, so `forgetDrafts` must remove it without an
  // earlier `readDraft`.
  switchDrafts('')
  switchDrafts('7')
  forgetDrafts()
  expect(readDraft('post')).toBeNull()
})
