/*
 * Checks when a registration needs an SMS code and which error a new password gets.
 */
import { expect, test } from 'vitest'
import { needsSmsCode, newPasswordFault } from './registration'

// Missing and empty settings count as 0, which keeps the code required.
test.each([
  [undefined, true],
  ['', true],
  ['0', true],
  ['0', true],
  ['1', false],
  ['1', false]
])('with sms_switch %j, registration requires an SMS code: %s', (sms_switch, needed) => expect(needsSmsCode({ sms_switch })).toBe(needed))

// The order of the checks matters: `abcde` matches its repetition, but fails on its length of 5.
test.each([
  ['', 'a', '输入的密码不能为空'],
  ['a', '', '输入的密码不能为空'],
  ['abcde', 'abcde', '密码至少要有6个字符'],
  ['abcdef', 'abcdeg', '两次输入的密码不一致'],
  ['abcdef', 'abcdef', undefined]
])('the new password %j repeated as %j: %s', (password, again, fault) => expect(newPasswordFault(password, again)).toBe(fault))
