/*
 * Checks that `SearchBar` emits `search` on a tap only while `opens` is set.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import SearchBar from './SearchBar.vue'

test('with `opens`, a tap anywhere on the box emits one search', async () => {
  const bar = mount(SearchBar, {
    props: { placeholder: '搜索', opens: true },
    attachTo: document.body,
    global: { stubs: { 'van-icon': true } }
  })
  // A native click on a label also clicks its input, and the two together must count as one
  // search.
  bar.find<HTMLElement>('label').element.click()
  expect(bar.emitted('search')).toHaveLength(1)
  await bar.setProps({ opens: false })
  bar.find('input').element.click()
  expect(bar.emitted('search')).toHaveLength(1)
})
