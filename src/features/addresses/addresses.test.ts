/*
 * Checks how a picked address leads back to the page that asked for it, which faults an address
 * has, and how a place from the map is split.
 */
import { expect, test } from 'vitest'
import { addressFault, splitMapAddress, returnLink } from './addresses'

const address = { id: '3', name: '林', tel: '13800000000', detailed_address: '文三路 1 号 #2&3' }

test('picking an address returns to the page that asked, with its whole query', () => {
  // There is no `type`, so this is an order form. The empty `drawid` stays in the link, but the
  // absent `callid` is left out.
  const request = { goods_id: '5', goods_num: '2', specid: '0', plugin: '3', buystatus: '2', group_id: '8', drawid: '', luckydrawid: '9' }
  expect(returnLink(request, address)).toBe(
    'pages/subPages/submitOrder/submitOrder?goods_id=5&goods_num=2&specid=0&plugin=3&buystatus=2&group_id=8&drawid=&luckydrawid=9'
  )
  expect(returnLink({ type: 'housekeep', id: '1', num: '2', deviceshow: 0 }, address)).toContain(
    'address=%E6%96%87%E4%B8%89%E8%B7%AF%201%20%E5%8F%B7%20%232%263&expressid=3'
  )
  // Undefined tells the caller to go back in the history instead of opening a link.
  expect(returnLink({ type: 'postlist' }, address)).toBeUndefined()
})

// The third row has no street, which is a fault only if the address was chosen on the map.
test.each([
  [{ ...address, areaidName: '杭州市', houseNumber: '1' }, true, undefined],
  [{ ...address, houseNumber: '1' }, true, '没有查到这个地址所在的城市，请重新定位'],
  [{ ...address, detailed_address: '', areaidName: '杭州市', houseNumber: '1' }, false, undefined],
  [{ ...address, detailed_address: '' }, true, '请选择地址']
])('the address %j (chosen on the map: %s) has the error %s', (entry, byMap, fault) => expect(addressFault(entry, byMap)?.text).toBe(fault))

test('a house number typed on the map page fills its own field and appears only once', () => {
  // The typed detail has 7 characters, so the last 7 are cut from the address.
  expect(splitMapAddress({ address: '拱宸桥3 幢 201', detail: '3 幢 201' })).toEqual({
    detailed_address: '拱宸桥',
    houseNumber: '3 幢 201'
  })
  // An empty detail needs its own case, since `slice(0, -0)` would return an empty street.
  expect(splitMapAddress({ address: '拱宸桥', detail: '' })).toEqual({ detailed_address: '拱宸桥' })
})
