/*
 * Checks which facts a member card shows in each mode, with one member whose fields the cases
 * override.
 */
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

// `education_text` is empty, so campus mode shows two facts instead of three.
test.each([
  ['no campus or matchmaking mode', undefined, {}, []],
  ['no mode, but owns a home and a car', undefined, { live: '2', travel: '2' }, ['租房', '暂未购车']],
  ['matchmaking mode', '0', {}, ['租房', '暂未购车', '医生']],
  ['campus mode', '1', {}, ['大三', '医生']]
])('the facts on a member card: %s', (_, university, more, facts) =>
  expect(memberFacts({ ...member, ...more }, university).map(({ text }) => text)).toEqual(facts)
)
