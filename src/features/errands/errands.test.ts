/*
 * Tests the rules for errands without a page or a server: the buttons and labels for a status, the
 * decoding of a route, and what the form rejects and sends. The label tests pass the word for
 * riders themselves, so they don't depend on the platform's settings.
 */
import { expect, test } from 'vitest'
import {
  errandFault,
  errandForm,
  hasSameStartAndEnd,
  actionsFor,
  routePoints,
  sentErrand,
  serviceLabel,
  statusLabel,
  type ErrandDemand,
  type ErrandForm
} from './errands'

// Status, type (1 errand, 2 delivery), then the buttons: details page of publisher and rider, list of publisher and rider.
test.each([
  ['0', '1', '', '', '去支付', '去支付'],
  ['1', '1', '取消需求', '接单', '取消需求', ''],
  ['1', '2', '', '接单', '', ''],
  ['2', '1', '在线聊|联系|取消接单', '在线聊|联系|取消接单|开始代办>6', '取消接单', '取消接单|开始代办>6'],
  ['2', '2', '在线聊|联系|取消接单', '在线聊|联系|取消接单|确认取货>3', '取消接单', '取消接单|确认取货>3'],
  ['6', '1', '在线聊|联系|确认开始>3', '在线聊|联系', '确认开始>3', ''],
  ['3', '1', '在线聊|联系', '在线聊|联系| 确认完成>4', '', ' 确认完成>4'],
  ['3', '2', '在线聊|联系', '在线聊|联系|确认送达>4', '', '确认送达>4'],
  ['4', '1', '在线聊|联系| 确认完成', '在线聊|联系', ' 确认完成', ''],
  ['4', '2', '在线聊|联系|评价', '在线聊|联系', '评价', ''],
  ['5', '1', '', '', '', ''],
  ['9', '1', '', '', '', ''],
  ['7', '2', '', '', '', '']
])('with status %s and type %s, publisher and rider get "%s" and "%s", in lists "%s" and "%s"', (status, type, ...expected) => {
  // The nesting of page and side must follow the column order of the table. A button is written as
  // its text, plus `>` and the next status if it has one: “确认取货>3” moves the errand to status 3.
  // The space before “确认完成” is part of the button's text.
  const texts = (['details', 'list'] as const).flatMap(page =>
    (['publisher', 'rider'] as const).map(side =>
      actionsFor({ status, type }, side, page)
        .map(({ text, to }) => text + (to ? `>${to}` : ''))
        .join('|')
    )
  )
  expect(texts).toEqual(expected)
})

// Status 7 has no entry and falls back to “已完成”. Type 3 is neither errand nor delivery, so its
// text is empty even though status 1 is known.
test.each([
  ['6', '1', '骑手已就位'],
  ['6', '2', '已完成'],
  ['4', '1', '骑手已完成'],
  ['2', '2', '待取货'],
  ['7', '2', '已完成'],
  ['1', '3', '']
])('status %s of type %s is shown as "%s"', (status, type, text) => expect(statusLabel({ status, type }, '骑手').text).toBe(text))

test('the service label covers visits and deliveries', () =>
  expect(['1', '2', '5'].map(type => serviceLabel(type, '骑手').text)).toEqual(['骑手上门', '用户上门', '商品配送']))

// Differences add up: from 39.9 and 116.4, the pair 1000 and -2000 leads to 39.901 and 116.398.
// One unreadable number empties the whole route, because each later point builds on it.
test.each<[string, ErrandDemand['route'], [number, number][]]>([
  [
    'differences in millionths of a degree',
    { routes: [{ polyline: ['39.9', '116.4', '1000', '-2000'] }] },
    [
      [39.9, 116.4],
      [39.901, 116.398]
    ]
  ],
  [
    'several differences',
    { routes: [{ polyline: ['30', '120', '500', '500', '500', '500'] }] },
    [
      [30, 120],
      [30.0005, 120.0005],
      [30.001, 120.001]
    ]
  ],
  ['no routes', {}, []],
  ['an empty route', [], []],
  ['an invalid number', { routes: [{ polyline: ['x', '1', '2', '3'] }] }, []]
])('decodes a route with %s', (_, route, expected) => {
  const points = routePoints(route)
  // The loop below visits only the expected points, so surplus ones would go unnoticed without
  // this check.
  expect(points).toHaveLength(expected.length)
  expected.forEach(([lat, lng], at) => {
    // Adding fractions leaves rounding errors, so the comparison stops at 8 decimals, still finer
    // than the route's unit of a millionth.
    expect(points[at]!.lat).toBeCloseTo(lat, 8)
    expect(points[at]!.lng).toBeCloseTo(lng, 8)
  })
})

test('the errand form shows its first error, and editing keeps unknown fields', () => {
  // This form has several gaps at once. The checks below fill or break one field at a time and
  // thereby fix the order in which errors appear.
  const form = errandForm({ startaddress: '文三路', startlat: '30' })
  expect(errandFault(form)?.text).toBe('请填写联系电话')
  expect(errandFault({ ...form, mobile: '123' })?.text).toBe('电话号码格式不正确')
  const mobile = '13800000000'
  expect(errandFault({ ...errandForm(), mobile })?.text).toBe('请选择起点地址')
  expect(errandFault({ ...form, mobile })?.text).toBe('请选择终点地址')
  expect(errandFault({ ...form, mobile, startlat: '' })?.text).toBe('请点“定位”，在地图上选择起点')
  // Both longitudes are empty and so equal, which leaves the latitude to decide: 30 and 30 match,
  // 30 and 31 don't.
  expect([hasSameStartAndEnd({ ...form, endlat: '30' }), hasSameStartAndEnd({ ...form, endlat: '31' })]).toEqual([true, false])
  // `remark` isn't a field of the form, hence the cast. It must come back from the loaded errand
  // unchanged.
  const demand = { projectid: '7', remark: 'x' } as unknown as ErrandForm
  const pictures = [{ image: 'images/a.png', img: '/a.png' }]
  // The empty `projectid` gives way to the errand's own 7, and a picture is sent as its `image`
  // path, not as `img`.
  expect(sentErrand({ ...form, pictures }, { id: '3', projectid: '', demand })).toMatchObject({
    id: '3',
    projectid: '7',
    remark: 'x',
    startlat: '30',
    thumbs: ['images/a.png']
  })
  const sent = sentErrand(form, { id: '', projectid: '2' })
  // For a new errand the `id` key must be absent, not just empty.
  expect(sent).not.toHaveProperty('id')
  expect(sent).not.toHaveProperty('startlocated')
})
