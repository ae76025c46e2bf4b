import { expect, test } from 'vitest'
import { addressFault, returnLink } from './addresses'

const address = { id: 3, name: '林', tel: '1', detailed_address: '文三路 1 号 #2&3' }

test('a picked address leads back to the page that asked, with nothing lost', () => {
  const request = { goods_id: '5', goods_num: '2', specid: '0', plugin: '3', buystatus: '2', group_id: '8', drawid: '', luckydrawid: '9' }
  expect(returnLink(request, address)).toBe(
    'pages/subPages/submitOrder/submitOrder?goods_id=5&goods_num=2&specid=0&plugin=3&buystatus=2&group_id=8&drawid=&luckydrawid=9'
  )
  expect(returnLink({ type: 'housekeep', id: 1, num: 2, deviceshow: 0 }, address)).toContain(
    'address=%E6%96%87%E4%B8%89%E8%B7%AF%201%20%E5%8F%B7%20%232%263&expressid=3'
  )
  expect(returnLink({ type: 'postlist' }, address)).toBeUndefined()
})

test.each([
  [{ ...address, areaidName: '杭州市', houseNumber: '1' }, true, undefined],
  [{ ...address, houseNumber: '1' }, true, '请选择省市'],
  [{ ...address, detailed_address: '', areaidName: '杭州市', houseNumber: '1' }, false, undefined],
  [{ ...address, detailed_address: '' }, true, '详细地址不能为空']
])('%j (by the map: %s): %s', (entry, byMap, fault) => expect(addressFault(entry, byMap)).toBe(fault))
