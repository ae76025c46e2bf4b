/*
 * Checks which tools a store's back office lists for given switches, how the link to the yellow
 * pages is named by status, and where the marks of a chart's axis fall. The tools are compared by
 * name and order, against a baseline taken from a store without switches.
 */
import { expect, test } from 'vitest'
import { closedTools, directoryTool, toolsOf, type StoreCentre } from './centre'
import { axisMarks } from './chart'

const names = (store: StoreCentre) => toolsOf(store, '2', new Set(closedTools(store))).map(({ name }) => name)
const all = names({})

// An empty string and null count as off, just like '0'. A switch that is absent from the record
// hides nothing.
test.each<[store: StoreCentre, gone: string[]]>([
  [{ storevip: '0', recruit_switch: '0' }, ['商户VIP', '我的招聘']],
  [{ diyformstatus: '', hotelstatus: null }, ['表单列表', '房间列表']],
  [{ hotelstatus: '0', housestatus: '0', housekeepstatus: '1' }, ['房间列表', '看房预约']]
])('a tool is hidden only if its switch is off: %o', (store, gone) => {
  expect(names(store)).toEqual(all.filter(name => !gone.includes(name)))
})

test('switches add further tools, and each link contains the store’s id', () => {
  const tools = toolsOf({ housestatus: '1', tableflag: '1', switch: '1', attestation: { attestation: '3' } }, '2', new Set())
  expect(tools.slice(-4).map(({ name, query, state }) => [name, query, state])).toEqual([
    ['房源列表', { reltype: '2', newtype: '1', typecu: '1', ids: '2' }, undefined],
    ['获客列表', { type: '2', sids: '2' }, undefined],
    ['餐位管理', { sid: '2' }, undefined],
    ['企业认证', { rzType: '2' }, '被驳回']
  ])
  expect(toolsOf({ switch: '1', attestation: [] }, '2', new Set()).at(-1)!.state).toBe('未认证')
})

test.each([
  [undefined, undefined],
  ['', undefined],
  ['0', undefined],
  ['3', '前往黄页'],
  ['1', '入驻黄页'],
  ['2', '查看黄页']
])('the link to the yellow pages for status %o is called %s', (oofflag, name) => {
  expect(directoryTool({ oofflag }, '2')?.name).toBe(name)
})

// There are six marks, so a step is a fifth of the range. The value 12 lifts the upper end from 10
// to 12, giving steps of 2.4. If everything is 0, the steps are 1.
test.each([
  [[3, 8], 0, 10, [0, 2, 4, 6, 8, 10]],
  [[0, 0], 0, 0, [0, 1, 2, 3, 4, 5]],
  [[12], 0, 10, [0, 2.4, 4.8, 7.2, 9.6, 12]],
  [[-5, 5], 0, 0, [-5, -3, -1, 1, 3, 5]]
])('the axis for %j from %d to %d has even steps', (values, min, max, marks) => {
  expect(axisMarks(values, min, max)).toEqual(marks)
})
