/*
 * Follows a conversation's draft through logout, guest use and a new login.
 */
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import { logOut, openSession } from '@/app/session'
import { outboxOf } from './outbox'

test('a member who opened the chat as a guest finds their unsent text after the login', async () => {
  openSession('first', { mid: '7' })
  outboxOf('chat').draft = '晚上见'
  // The watcher that stores the draft must run before the logout, as it saves only for the current
  // member.
  await nextTick()
  logOut()
  const guest = outboxOf('chat')
  expect(guest.draft).toBe('')
  openSession('second', { mid: '7' })
  expect(outboxOf('chat').draft).toBe('晚上见')
  // The open page shows the same outbox.
  expect(guest.draft).toBe('晚上见')
})
