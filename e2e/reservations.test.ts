/*
 * Two browser journeys run on the one phone that `onRidersPhone` sets up. The first reserves a car
 * for another person, passing through the map, the page of special requests and a reload, and
 * holds the submit answer back so that the sent data can be checked. The second fills in a request
 * in two steps and fetches the city from a separate list page. Both finish by requiring that
 * `phone.errors` is still empty.
 */
import { expect, test } from 'vitest'
import { onRidersPhone } from './rider'

const { phone, press, shows, go, holdAnswers, pick, pickTime } = onRidersPhone()
const P = 'pagesA/hitchhikingpage'
const STROLL = 'pages/mainPages/index/diypage'
const BOOKING = `${P}/hitchhikingpage`

test('a car is booked once for another person, with requests, and appears in the reservations', async () => {
  await phone.open(`${STROLL}?type=2`, { login: 'local-14' })
  await pickTime('请选择用车时间')
  await press('请输入你的出发地')
  await pick('拱宸桥', STROLL)
  await press('请输入你的目的地')
  await pick('河坊街', STROLL)
  // The booking page opens once both places are known.
  await phone.at(BOOKING)
  await shows('河坊街')
  await press(/定制行程/)
  await phone.at(`${P}/customizeditinerary`)
  await press('请选择行李件数')
  await phone.page.getByRole('radio', { name: '没有行李' }).click()
  await press('请走高架')
  // A reload keeps the wishes, and the booking on the page below.
  await phone.page.reload()
  await press('完成定制')
  await phone.at(BOOKING)
  await shows('已定制')
  await press('为他人叫车')
  await phone.page.getByPlaceholder('乘车人手机号').fill('13811112222')
  await phone.page.getByPlaceholder('乘车人称呼').fill('王阿姨')
  await phone.page.getByRole('button', { name: '确认代叫' }).click()
  await shows('乘车人 王阿姨')

  // Hold the answer before pressing the button, because the progress message is looked for while
  // the answer is outstanding.
  const { requests, release } = await holdAnswers('reservationSubmit')
  await press('预约用车')
  await phone.page.getByText('预约中...').waitFor()
  release()
  await phone.at(STROLL)
  expect(requests).toHaveLength(1)
  // The body is form-encoded, so numbers arrive as text: `luggageid` must equal '1', not 1.
  // `toMatchObject` ignores further fields, but `pettypeid` has to be present and empty.
  expect(Object.fromEntries(new URLSearchParams(requests[0]))).toMatchObject({
    toaddress: expect.stringContaining('河坊街'),
    isreplace: '1',
    replacename: '王阿姨',
    luggageid: '1',
    pettypeid: '',
    remark: '请走高架'
  })
  await go('pages/subPages2/hitchRide/personalCenter/personalCenter')
  await press('我的预约')
  await phone.at(`${P}/reserveList`)
  await shows(/河坊街/)
  expect(phone.errors).toEqual([])
})

test('rides for a child are requested in two steps, with a city from the list', async () => {
  await phone.open(`${P}/pickupanddropoffcar`, { login: 'local-14' })
  await press('获取报价')
  // `last()` keeps Playwright's strict mode from failing if the same text stands in more than one
  // element.
  await phone.page.getByText('请选择预计使用周期').last().waitFor()
  await press('使用周期')
  await phone.tap('确认')
  await press('用车城市')
  await phone.at('pages/subPages/city/city')
  await phone.top().getByRole('button', { name: '宁波市' }).first().click()
  await phone.at(`${P}/pickupanddropoffcar`)
  await shows('宁波市')
  await press('获取报价')
  await phone.top().getByLabel('联系方式').fill('13811112222')
  await press('了解渠道')
  await phone.tap('确认')
  await press('确认提交')
  await phone.page.getByText('我们会尽快与您联系').waitFor()
  expect(phone.errors).toEqual([])
})
