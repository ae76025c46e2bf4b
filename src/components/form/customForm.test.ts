/*
 * Runs designed forms through `createFormFields` and `collectAnswers` without any user input, and
 * compares what would be sent to the server. The cases cover stored answers, defaults, required
 * fields without an answer and fields that are skipped. The clock is fixed, because some defaults
 * are the current time.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { collectAnswers, createFormFields, type CustomFormField, type FieldSettings } from './customForm'

/**
 * The first province, city and district are the defaults of a region field without a stored
 * answer.
 */
const regions = [
  {
    id: '1',
    name: '浙江省',
    area: [
      {
        id: '11',
        name: '杭州市',
        dist: [
          { id: '111', name: '西湖区' },
          { id: '112', name: '滨江区' }
        ]
      },
      { id: '12', name: '宁波市', dist: [{ id: '121', name: '海曙区' }] }
    ]
  },
  { id: '2', name: '江苏省', area: [{ id: '21', name: '南京市', dist: [{ id: '211', name: '玄武区' }] }] }
]
const form = (...list: CustomFormField[]) => ({ diyform: { list } })
/**
 * The id is also the kind of the field.
 */
const field = (id: string, data: FieldSettings = {}) => ({ id, data })
/**
 * Gives the data of all answers, or the title of the first missing field, so one comparison covers
 * both outcomes.
 */
const collect = (record: ReturnType<typeof form>) => {
  const result = collectAnswers(createFormFields(record), regions)
  return 'list' in result ? result.list.map(({ data }) => data) : result.missing.settings.title
}

// The 20 seconds show that the current time is sent without seconds, while a time from the server
// gets them.
beforeEach(() => vi.useFakeTimers({ now: Date.parse('2026-05-01T09:30:20+08:00') }))
afterEach(() => vi.useRealTimers())

/**
 * The flags are the texts 'true' and 'false', because `fieldLevels` compares text.
 */
const flags = (province: boolean, city: boolean, area: boolean) => ({ province: String(province), city: String(city), area: String(area) })

// In the time span, the stored start is kept and type 0 fills only the end with 09:30. A region
// field with one level answers with a plain name, one with several levels with a list.
test.each<[string, CustomFormField, unknown]>([
  ['an untouched text', field('text'), ''],
  ['a stored text', field('textarea', { value: '旧答案' }), '旧答案'],
  ['a select without a choice answers its first option', field('select', { is_required: '1', options: ['甲', '乙'] }), '甲'],
  ['options and values keyed by position', field('checkbox', { options: { 0: '甲', 1: '乙' }, value: { 0: '乙' } }), ['乙']],
  ['one stored picture', field('img', { number: '1', value: ['a.png'] }), ['a.png']],
  ['a default time from the server', field('time', { type: '1', datetime_local: '2026-01-02T08:05:00' }), '2026-01-02 08:05:00'],
  ['a time without seconds', field('time', { type: '1', datetime_local: '2026-01-02T08:05' }), '2026-01-02 08:05:00'],
  [
    'the current time is sent as it is shown',
    field('time', { type: '0', time_stamp: '1', datetime_local: '2020-01-02T08:05:00' }),
    '2026-05-01 09:30'
  ],
  [
    'a time span with a stored start',
    field('datetime', { type: '0', value: ['2025-01-01 10:00'] }),
    ['2025-01-01 10:00', '2026-05-01 09:30']
  ],
  ['province, city and district', field('city', flags(true, true, true)), ['浙江省', '杭州市', '西湖区']],
  ['city and district', field('city', flags(false, true, true)), ['杭州市', '西湖区']],
  ['province and city, stored', field('city', { ...flags(true, true, false), value: ['江苏省', '南京市'] }), ['江苏省', '南京市']],
  ['a district alone is one name', field('city', flags(false, false, true)), '西湖区'],
  ['no level at all', field('city', flags(false, false, false)), []]
])('%s', (_, one, answer) => expect(collect(form(one))).toEqual([answer]))

// The last field has a start but neither an end nor a type that allows the current time. Its
// answer is a list of two items, so the length alone would not show that the end is missing.
test.each([
  field('text', { title: '姓名', is_required: '1' }),
  field('checkbox', { title: '姓名', is_required: '1', options: ['甲'] }),
  field('img', { title: '姓名', is_required: '1', number: '3' }),
  field('datetime', { title: '姓名', is_required: '1', value: ['2026-05-01 10:00'] })
])('an empty required field ($id) is reported by its title', one => {
  // The optional empty field before must be passed over, and the required one after must not be
  // reported instead.
  expect(collect(form(field('text'), one, field('text', { title: '后面', is_required: '1' })))).toBe('姓名')
})

test('fields of an unknown kind are skipped but keep their number', () => {
  // A picture field with an empty `number` has a limit of 0 and therefore no kind. Both skipped
  // fields are required, yet they don't block the form.
  const fields = createFormFields(
    form(field('map', { is_required: '1' }), field('img', { is_required: '1', number: '' }), field('text', { title: '备注' }))
  )
  // The third field keeps count 2 and key '2', its position in the whole form, although it is the
  // only answer.
  expect(collectAnswers(fields, regions)).toEqual({ list: [{ id: 'text', data: '', count: 2, key: '2', title: '备注' }] })
})
