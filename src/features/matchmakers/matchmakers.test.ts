/*
 * Checks the button, the sent record and the validation of a matchmaker application without
 * rendering a page.
 */
import { expect, test } from 'vitest'
import { applicationFault, applicationForm, applicationStep, blankApplication, sentApplication } from './matchmakers'

// Each row gives the application, whether it is being edited, and the expected label and effect.
// Editing changes the result only for status 3.
test.each([
  ['not sent yet', {}, false, '申请', 'send'],
  ['unpaid', { id: '5', status: '1' }, false, '待付款', 'send'],
  ['in review', { id: '5', status: '2' }, false, '待审核', 'rest'],
  ['approved', { id: '5', status: '3' }, false, '红娘推广中心', 'leave'],
  ['approved and being edited', { id: '5', status: '3' }, true, '编辑', 'send'],
  ['refused', { id: '5', status: '4' }, false, '编辑', 'send']
])('the button for an application that is %s', (_, application, isEditing, text, does) =>
  expect(applicationStep(application, isEditing)).toEqual({ text, does })
)

test('an application keeps fields unknown to the form, except the reason for a rejection', () => {
  const stored = { id: '5', status: '4', reason: '看不清', nickname: '王老师', describe: '热心', level: 2 }
  const form = { ...applicationForm(stored), describe: '更热心' }
  // The reason is set to undefined rather than removed, so the key disappears only when the record
  // is written as JSON. Without this round trip the check for a missing property would fail.
  const sent = JSON.parse(JSON.stringify(sentApplication(stored, form)))
  expect(sent).toMatchObject({ id: '5', level: 2, nickname: '王老师', describe: '更热心', qrcode: '' })
  expect(sent).not.toHaveProperty('reason')
  // Without an id nothing of the loaded application is merged in, so its money and nickname are
  // not sent.
  expect(sentApplication({ nickname: '小满', money: '19.90' }, form)).toEqual(form)
})

test('an application without a valid phone number or pictures is not sent', () => {
  const filled = { ...blankApplication(), nickname: '王', phone: '13800000000', describe: '热心', avatar: 'a.png', qrcode: 'b.png' }
  expect(applicationFault(blankApplication())?.text).toBe('请输入姓名')
  // "12" is not empty, so it passes the first phone check and is caught by canBeCalled.
  expect(applicationFault({ ...filled, phone: '12' })?.field).toBe('phone')
  expect(applicationFault({ ...filled, qrcode: '' })?.text).toBe('请上传红娘二维码')
  expect(applicationFault(filled)).toBeUndefined()
})
