/*
 * Checks the round trip of a resume from stored record to form and back, and the message for the
 * first missing field. Both tests build their form with resumeForm from the same stored record, so
 * a change to that record or to the labels affects every case.
 */
import { expect, test } from 'vitest'
import { resumeFault, resumeForm, resumeRecord, type ResumeForm, type StoredResume } from './resumes'

/**
 * The stored education id 9 is not among these labels and must still survive. The experience id is
 * missing, so the first option, 4, is expected in the sent record.
 */
const labels = { education: [{ id: '3', title: '本科' }], experience: [{ id: '4', title: '应届' }] }
const stored = {
  name: '林小满',
  birth_time: '2019-05-01',
  phone: '13800000000',
  gender: '3',
  expect_work_province: '1',
  expect_work_city: '11',
  expect_work_area: '111',
  education_label_id: '9',
  expect_salary_min: '0',
  expect_salary_max: '5',
  show_expect_position: [{ id: '7', title: '面点师' }],
  avatar: '/a.png',
  self_evaluation: '好',
  educational_experience: [{ school: '浙大', major: '', start_time: '2014-09-01', end_time: '' }],
  hidden: '',
  logo: 'x',
  show_avatar: 'y'
} as StoredResume

test('a stored resume is sent back unchanged, with dates as local timestamps', () => {
  const sent = resumeRecord(resumeForm(stored, labels, []), stored)
  expect(sent).toMatchObject({
    birth_time: Date.parse('2019-05-01T00:00+08:00') / 1000,
    expect_work_area: '111',
    education_label_id: '9',
    experience_label_id: '4',
    expect_position: ['7'],
    avatar: '/a.png',
    hidden: '',
    work_experience: [],
    educational_experience: [{ school: '浙大', start_time: Date.parse('2014-09-01T00:00+08:00') / 1000, end_time: 0 }]
  })
  // The first three names are filtered out of the stored record, while photo and region are form
  // fields that resumeRecord takes apart before it copies the rest.
  for (const name of ['logo', 'show_avatar', 'show_expect_position', 'photo', 'region']) expect(sent).not.toHaveProperty(name)
})

test.each<[Partial<ResumeForm>, string | undefined]>([
  [{}, undefined],
  [{ positions: [] }, '请完善资料：期望职位'],
  [{ photo: [] }, '请完善资料：用户头像'],
  [{ self_evaluation: '' }, '请完善资料：自我评价'],
  [{ work_experience: [], educational_experience: [] }, undefined]
])('checking the form with %o: %s', (change, message) =>
  expect(resumeFault({ ...resumeForm(stored, labels, []), ...change })?.text).toBe(message)
)
