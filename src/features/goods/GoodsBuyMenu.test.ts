/*
 * Checks that a chosen variant doesn't survive a change of the goods that removes it: the button
 * then submits nothing and no choice stays pressed, until the buyer picks a variant that is still
 * sold.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import GoodsBuyMenu from './GoodsBuyMenu.vue'

test('if the chosen variant is no longer sold, the buyer has to choose again', async () => {
  const sku = (id: string) => ({ id: `sku${id}`, specs: id, price: '9.00', stock: '5' })
  const list = [{ title: '颜色', item: ['1', '2'].map(id => ({ id, title: id })) }]
  const goods = { type: '1', optionstatus: '1', spec: { list, info: [sku('1'), sku('2')] } }
  const menu = mount(GoodsBuyMenu, { props: { goods }, global: { stubs: { PopManager: { template: '<div><slot /></div>' } } } })
  menu.vm.prepare(goods, true)
  menu.vm.open()
  await menu.findAll('.choice-box')[1]!.trigger('click')
  // Variant 2 stays in the list of choices but loses its entry in `info`, so its choice box is
  // still drawn without anything to buy behind it.
  await menu.setProps({ goods: { ...goods, spec: { list, info: [sku('1')] } } })
  await menu.get('.van-button').trigger('click')
  expect([menu.emitted('submit'), menu.findAll('[aria-pressed=true]').length]).toEqual([undefined, 0])
  await menu.findAll('.choice-box')[0]!.trigger('click')
  await menu.get('.van-button').trigger('click')
  expect(menu.emitted('submit')).toEqual([[{ goods_num: 1, goods_sku_id: 'sku1' }]])
})
