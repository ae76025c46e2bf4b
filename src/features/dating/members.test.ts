import { expect, test } from 'vitest'
import { memberFacts } from './members'

const member = {
  id: '1',
  live: '3',
  live_text: '租房',
  travel: '1',
  travel_text: '暂未购车',
  marital_status_text: '大三',
  education_text: '',
  work: '医生'
}

test.each([
  ['without a wording', undefined, {}, []],
  ['without a wording, owning both', undefined, { live: '2', travel: '2' }, ['租房', '暂未购车']],
  ['matchmaking', '0', {}, ['租房', '暂未购车', '医生']],
  ['campus', '1', {}, ['大三', '医生']]
])('the facts on a member card: %s', (_, university, more, facts) =>
  expect(memberFacts({ ...member, ...more }, university).map(({ text }) => text)).toEqual(facts)
)
