/*
 * Checks the helpers behind the lottery, the promotion tasks, the quiz and the daily sign-in,
 * which turn loosely typed server data into lists, links, labels and button states. Many cases
 * feed in the same fact in several shapes, such as an empty array, an empty string or null for
 * "nothing there". The quiz case is the only one that builds up state, passing each answer on to
 * the next tap.
 */
import { expect, test } from 'vitest'
import { holdsPrize, itemLink, lotteryTag, prizesOf, lotteryShareLink, type LotteryRecord } from './lottery'
import { taskTime, stateOf, taskButton, tasksIn } from './promotionTasks'
import { choose, emptyAnswers, isChosen, optionLetter } from './quiz'
import { dayMark, rewardText, signsInAutomatically } from './signIn'

// The last row has no `onecodenum`, yet the first prize is listed. An empty `thrcodenum` converts
// to 0 and drops the third prize.
test.each([
  [{ onecodenum: 1 }, ['一等奖']],
  [{ onecodenum: '1', twocodenum: '0', thrcodenum: '5', thrcodes: { 0: 7 } }, ['一等奖', '三等奖']],
  [{ twocodenum: '2', thrcodenum: '' }, ['一等奖', '二等奖']]
])('lists only the prizes that the lottery has', (record, names) => {
  const prizes = prizesOf({ recordid: '1', ...record } as LotteryRecord)
  expect(prizes.map(({ text }) => text)).toEqual(names)
  // The third prize is at index 1 because the second has no codes and was filtered out. Its codes
  // arrive as an object with numeric keys and must come out as an array.
  if ('thrcodes' in record) expect(prizes[1]!.codes).toEqual([7])
})

// An empty link falls back to the lottery page. In the last row, the old `recordid=1` is
// overwritten in place, while the unrelated `aid` is kept.
test.each([
  ['', 'pages/subPages2/lottery/lotteryIndex/lotteryIndex?recordid=9&id=3'],
  ['pages/mainPages/index/index', 'pages/mainPages/index/index?recordid=9&id=3'],
  ['a/b?id=3&recordid=1&aid=2', 'a/b?id=3&recordid=9&aid=2']
])('the share link made from %j contains the ids of lottery and round once', (link, shared) =>
  expect(lotteryShareLink(link, '3', '9')).toBe(shared)
)

test('lottery goods link to their page, codes from sharing have no link', () => {
  // `fightgroup` is looked up as `nkfightgroup`, so both names have to lead to the same kind of
  // sale.
  expect(itemLink({ plugin: 'fightgroup', id: '5' })).toBe('pages/subPages/goods/index?id=5&type=3')
  expect(itemLink({ plugin: 'drawshare', id: '5' })).toBeUndefined()
  expect([lotteryTag('nkfightgroup'), lotteryTag('other'), lotteryTag(undefined)]).toEqual(['拼团', undefined, undefined])
  expect([holdsPrize({ recordid: '1', mycodeid: '0' }), holdsPrize({ recordid: '1', mycodeid: '12' })]).toEqual([false, true])
})

// An empty array, null and an empty string all mean that the task is not accepted yet. It can then
// be taken only while it is running (status 1). A participation of "-1" has no review text, so its
// button disappears once the task has stopped running.
test.each([
  ['1', [], { text: '立即领取', action: 'take' }],
  ['1', null, { text: '立即领取', action: 'take' }],
  ['1', { status: '-1' }, { text: '立即提交', action: 'send' }],
  ['2', { status: '-1' }, undefined],
  ['2', '', undefined],
  ['2', { status: '0' }, { text: '审核中' }],
  ['1', { status: '1' }, { text: '已完成' }],
  ['1', { status: '2' }, { text: '审核失败' }],
  ['1', { status: '7' }, undefined]
] as const)('a task with status %s and participation %j has the button %j', (status, joinflag, button) =>
  expect(taskButton({ title: '', status, joinflag })).toEqual(button)
)

test('reads task lists in both formats and shows missing times as dashes', () => {
  expect([tasksIn([1]), tasksIn({ list: [1] }), tasksIn({ list: '' }), tasksIn<number>(null)]).toEqual([[1], [1], [], []])
  // Both an empty string and "0" convert to 0, which stands for no time. The last value is built
  // from a +08:00 time, and the text must show that same clock time.
  expect([taskTime(''), taskTime('0'), taskTime(String(Date.parse('2025-01-05T07:08+08:00') / 1000))]).toEqual([
    '--',
    '--',
    '2025-01-05 07:08'
  ])
  expect([stateOf({ tid: '1', status: '2' }).text, stateOf({ tid: '1', status: '9' }).text]).toEqual(['已拒绝', '未知状态'])
})

test('selects only the tapped option, even if its text contains another option', () => {
  // A question with one answer starts as an empty string, one with several answers as an empty
  // array. `choose` has to keep that difference.
  const [one, several] = emptyAnswers({ question: [{ title: '' }, { title: '', multiple: '1' }] })
  expect([one, several]).toEqual(['', []])
  const twelve = choose(choose(one, '2'), '12')
  // "12" contains "2", so a plain substring search would wrongly mark both options.
  expect([isChosen(twelve, '12'), isChosen(twelve, '2')]).toEqual([true, false])
  // Tapping "12" a second time removes it from the several answers and leaves "2".
  expect(choose(choose(choose(several, '12'), '2'), '12')).toEqual(['2'])
  expect(optionLetter(2)).toBe('C')
})

test('marks signed and missed days, and signs in automatically only if enabled and not yet signed in', () => {
  const auto = [
    ['1', '0'],
    ['0', '0'],
    ['1', '1']
  ].map(([is_auto, is_sign]) => signsInAutomatically({ is_auto, is_sign: is_sign! }))
  expect(auto).toEqual([true, false, false])
  // An empty `is_sign` is neither signed nor missed, so the day gets no mark.
  expect(['1', '0', '1', ''].map(is_sign => dayMark({ is_sign }))).toEqual(['signed', 'missed', 'signed', undefined])
  // The comma appears only between two texts, so a reward without `times` has none in front.
  expect([rewardText({ times: '连签7天', reward: '50积分' }), rewardText({ times: '', reward: '50积分' }), rewardText({})]).toEqual([
    '连签7天,50积分',
    '50积分',
    ''
  ])
})
