/*
 * Checks how a rider's registration is validated, read from a server response and encoded for
 * sending.
 */
import { Base64 } from 'js-base64'
import { expect, test } from 'vitest'
import { blankRider, riderFault, riderFields, riderForm, type RiderForm } from './riders'

const picture = { img: '/a.png', image: 'images/a.png' }
const whole: RiderForm = {
  ridername: '大树',
  gender: '1',
  mobile: '13900000000',
  types: ['3'],
  cardnum: '33010619920307881x',
  thumb: picture,
  cardfront: picture,
  cardback: picture,
  agreed: true
}

// Each row changes the valid form `whole` and expects only the first error in the order of checks.
// The number with 16 characters leaves out the century and passes; 15 or 17 characters, or month
// 13, fail.
test.each<[Partial<RiderForm>, string | undefined]>([
  [{}, undefined],
  [{ cardnum: '3301069203078813' }, undefined],
  [{ cardnum: '330106920307881' }, '请填写正确的身份证号'],
  [{ cardnum: '33010619920307881' }, '请填写正确的身份证号'],
  [{ cardnum: '330106199213078813' }, '请填写正确的身份证号'],
  [{ cardnum: '', thumb: undefined }, '请填写身份证号'],
  [{ types: [], cardnum: '' }, '请至少选择一个服务类型'],
  [{ cardback: undefined, agreed: false }, '请上传身份证背面'],
  [{ agreed: false }, '请同意入驻协议']
])('a registration with %j shows the error %s', (changed, fault) => expect(riderFault({ ...whole, ...changed })?.text).toBe(fault))

test('service types are sent as whole entries, also with Chinese names', () => {
  const cate = [
    {
      id: '1',
      name: '帮买',
      children: [
        { id: '3', name: '代买药品', selectflag: '1' },
        { id: '4', name: '买菜' }
      ]
    }
  ]
  // An empty list stands for no record, so only the types flagged in the tree come back.
  expect(riderForm({ rider: [], cate })).toEqual({ types: ['3'] })
  // The entries follow the order of the chosen ids, and "9", which is not in the tree, is dropped.
  const sent = riderFields({ ...blankRider(), types: ['4', '3', '9'] }, cate).cateidArray
  expect(JSON.parse(Base64.decode(sent))).toEqual([
    { id: '4', name: '买菜', checked: true },
    { id: '3', name: '代买药品', selectflag: '1', checked: true }
  ])
})
