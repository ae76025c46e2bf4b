import { expect, test } from 'vitest'
import { afterRefusal, neededCodes } from './phoneBinding'

test('an SMS code is wanted when its switch is 0, a picture code when its switch is 1', () => {
  expect(neededCodes({ smsver: '0', verifycode: '1' })).toEqual({ image: true, sms: true })
  expect(neededCodes({ smsver: '1', verifycode: '0' })).toEqual({ image: false, sms: false })
  expect(neededCodes({})).toEqual({ image: false, sms: false })
})

test.each([
  ['a wrong SMS code never merges accounts', { message: '验证码不正确', data: {} }, 'nothing'],
  ['a number of another account', { message: '是否合并账号?', mergeflag: 1 }, 'merge'],
  ['one that cannot be merged', { message: '不能合并', mergeflag: '1', data: { code: '1' } }, 'tell'],
  ['one that cannot be bound twice', { message: '手机号已存在,无法重复绑定', mergeflag: 1 }, 'tell']
])('%s', (_, answer, next) => expect(afterRefusal(answer)).toBe(next))
