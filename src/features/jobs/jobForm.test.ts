/*
 * Checks the faults found in a job form and the record built from it. Both start from `form()`,
 * which returns a complete form that passes all checks, so a case states just the fields it
 * changes. The record tests look at which pay fields are sent, and at what is kept from the stored
 * job.
 */
import { expect, test } from 'vitest'
import { jobFault, jobForm, jobRecord, type EditedJob, type JobForm } from './jobForm'

const labels = {
  education: [{ id: '1', title: '不限' }],
  experience: [{ id: '1', title: '不限' }],
  welfare: [
    { id: '5', title: '包吃' },
    { id: '6', title: '包住' }
  ]
}
const node = (id: string) => ({ id, title: id })
const region = [{ id: '1' }, { id: '11' }, { id: '111' }]
/**
 * `people_number` is '0' on purpose: as a non-empty string it passes the check, yet it is sent as
 * ''.
 */
const form = (change: Partial<JobForm> = {}): JobForm => ({
  ...jobForm({}, labels, region),
  title: '面包师',
  path: ['1', '1-1', '1-1-1'].map(node),
  welfare: ['6', '5'],
  contacts: '林小满',
  contact_phone: '13800000000',
  work_address: '步行街',
  work_lat: '30',
  work_lng: '120',
  age_min: '18',
  age_max: '60',
  people_number: '0',
  job_description: '早起',
  ...change
})

// Job types 2 and 4 ask for part-time pay, while type 3 asks for welfare like a full-time job.
// `full_type` 2 is the mode that requires both salary limits.
test.each<[Partial<JobForm>, string | undefined]>([
  [{}, undefined],
  [{ path: [node('1')] }, '请选择具体行业'],
  [{ welfare: [] }, '请选择福利待遇'],
  [{ full_type: '2', full_salary_min: '5000' }, '请填写最高薪资'],
  [{ full_type: '2', full_salary_min: '5000', full_salary_max: '3000' }, '最高薪资不能低于最低薪资'],
  [{ job_type: '2' }, '请填写兼职的薪资待遇'],
  [{ job_type: '3', welfare: [] }, '请选择福利待遇'],
  [{ job_type: '4' }, '请填写兼职的薪资待遇'],
  [{ contact_phone: '123' }, '电话号码格式不正确'],
  [{ age_min: '60', age_max: '18' }, '最高年龄不能低于最低年龄'],
  [{ region: [] }, '请选择所在城市'],
  [{ people_number: '' }, '请填写招聘人数'],
  [{ work_lat: '' }, '无经纬度信息请重新选择或定位']
])('checking the form with %o: %s', (change, message) => expect(jobFault(form(change))?.text).toBe(message))

test('a job is sent only with the pay fields of its type', () => {
  const typed = { full_salary_min: '1', full_salary_max: '2', part_salary: '25' }
  const full = jobRecord(form(typed), {}, labels)
  // Welfare was picked as 6, 5 but is sent in the order of the labels.
  expect(full).toMatchObject({ full_type: '1', welfare: ['5', '6'], people_number: '', position_id: '1-1-1', work_area: '111' })
  expect(Object.keys(full).filter(name => /^part_|salary/.test(name))).toEqual([])
  // The stored job has full-time pay fields, which must not be sent back once the type is
  // part-time.
  const part = jobRecord(form({ ...typed, job_type: '2' }), { full_type: '2', welfare: '5' }, labels)
  expect(part).toMatchObject({ part_type: '1', part_salary: '25', part_settlement: '1' })
  expect(Object.keys(part).filter(name => /^full_|welfare/.test(name))).toEqual([])
})

test('editing a job keeps fields unknown to the form, and labels that are no longer offered', () => {
  const job = {
    recruitment_type: '2',
    hidden: '',
    reason: 'x',
    welfare: '6,99',
    disclaimers: 'y',
    job_type: '1',
    work_area: '7'
  } as EditedJob
  const sent = jobRecord({ ...jobForm(job, labels, region) }, job, labels)
  // Label 99 is not among the offered ones, yet it must survive the edit.
  expect(sent).toMatchObject({ recruitment_type: '2', hidden: '', welfare: ['6', '99'] })
  expect(sent).not.toHaveProperty('reason')
  expect(sent).not.toHaveProperty('disclaimers')
})
