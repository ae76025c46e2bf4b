/*
 * Covers the pure helpers that decide how requests, providers and designed entries are shown:
 * status texts with their buttons, paid promotion, links, grouping and badges.
 */
import { expect, test } from 'vitest'
import { byKind, canPromote, demandStatus, entryBadge, providerLink, type HomemakingEntry } from './homemaking'

// Status '9' isn't in the table, so it falls back to 待支付 without buttons, unlike the known '3'. An
// empty status gives no state at all.
test.each([
  ['0', '已关闭', ['上架', '管理']],
  ['1', '发布中', ['下架', '删除', '管理']],
  ['3', '待支付', ['去支付']],
  ['9', '待支付', []],
  ['', undefined, undefined]
])('a request with status %j shows "%s" and its buttons', (status, text, actions) => {
  expect(demandStatus(status)?.text).toBe(text)
  expect(demandStatus(status)?.actions).toEqual(actions)
})

test('paid refreshing must be enabled by the platform, and the request must be online', () => {
  expect(canPromote('1', { set: { payrefstatus: '1' } })).toBe(true)
  expect(canPromote('5', { set: { payrefstatus: '1' } })).toBe(false)
  expect(canPromote('1', {})).toBe(false)
})

// A non-empty `mid` marks a person; an empty string counts as absent and leads to the store's
// page.
test("provider cards link to the person's or the store's page", () => {
  expect(providerLink({ id: '7', mid: '3' })).toContain('homepersonalCenter?mid=3&id=7')
  expect(providerLink({ id: '7', mid: '' })).toContain('merchantcustomization?sid=7')
})

test('entries are grouped by kind, and the block can hide their badges', () => {
  // Ids are the positions 0 to 3. Both stores come first as 1 and 3, then request 2, then service
  // 0.
  const entries = ['4', '1', '3', '1'].map((service_type, id) => ({ id: String(id), service_type }) as HomemakingEntry)
  expect(byKind(entries).map(({ id }) => id)).toEqual(['1', '3', '2', '0'])
  expect(entryBadge({ service_type: '2' }, {})).toBe('个人服务商')
  expect(entryBadge({ service_type: '2' }, { hidepersontag: 1 })).toBe('')
  expect(entryBadge({ service_type: '1' }, { hidepersontag: 1 })).toBe('商户服务商')
  // A `jbstatus` of 2 hides the badge whatever the kind, while `hidepersontag` affects persons
  // only.
  expect(entryBadge({ service_type: '1' }, { jbstatus: '2' })).toBe('')
})
