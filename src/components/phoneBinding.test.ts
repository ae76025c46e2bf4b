/*
 * Checks how the server's loosely typed flags, which come as numbers, as text or not at all,
 * decide the required codes and the step after a refusal.
 */
import { expect, test } from 'vitest'
import { neededCodes, stepAfterRefusal } from './phoneBinding'

test('an SMS code is required if `smsver` is 0, a captcha if `verifycode` is 1', () => {
  expect(neededCodes({ smsver: '0', verifycode: '1' })).toEqual({ image: true, sms: true })
  expect(neededCodes({ smsver: '1', verifycode: '0' })).toEqual({ image: false, sms: false })
  expect(neededCodes({})).toEqual({ image: false, sms: false })
})

// The first case has no `mergeflag`. The last has no `data`, so its exact message alone turns the
// offer to merge into `tell`.
test.each([
  ['a wrong SMS code never merges accounts', { message: '验证码不正确', data: {} }, 'nothing'],
  ['a number of another account offers to merge the accounts', { message: '是否合并账号?', mergeflag: 1 }, 'merge'],
  ["a number that cannot be merged shows the server's message", { message: '不能合并', mergeflag: '1', data: { code: '1' } }, 'tell'],
  ["a number that cannot be bound twice shows the server's message", { message: '手机号已存在,无法重复绑定', mergeflag: 1 }, 'tell']
])('%s', (_, answer, next) => expect(stepAfterRefusal(answer)).toBe(next))
