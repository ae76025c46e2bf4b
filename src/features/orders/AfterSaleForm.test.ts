/*
 * Checks that the after-sale form restores the chosen codes from its draft without writing the
 * codes themselves to the session storage. Each call of `open` mounts a new form, which stands for
 * a reload.
 */
import { mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import { pageKey } from '@/platform/pageKey'
import AfterSaleForm from './AfterSaleForm.vue'

function open(...codes: string[]) {
  const info = { allprice: '30.00', type: ['1'], usestatus: '1', checkcodes: codes.map(checkcode => ({ checkcode, orderprice: '10.00' })) }
  return mount(AfterSaleForm, {
    props: { info, order: { id: '7', plugin: 'rush', afterid: '' } },
    global: {
      provide: { [pageKey as symbol]: { key: '1', shown: true, events: mitt() } },
      stubs: { FormRow: true, PicturesField: true, ReasonField: true }
    }
  })
}
const chosen = (form: ReturnType<typeof open>) => form.findAll('[role=checkbox][aria-checked=true]').map(box => box.text())

test('chosen codes stay chosen after a reload, but are never stored', async () => {
  const form = open('58213077', '58213078', '58213079')
  await form.findAll('[role=checkbox]')[1]!.trigger('click')
  await nextTick()
  form.unmount()
  expect(JSON.stringify({ ...sessionStorage })).not.toContain('58213078')
  // The text consists of the label, the position 2 and the code 58213078. The draft knows this
  // code as "2/3". With two codes left, the names are "1/2" and "2/2", so nothing matches.
  expect(chosen(open('58213077', '58213078', '58213079'))).toEqual(['核销码258213078'])
  // The first code has been used since.
  expect(chosen(open('58213078', '58213079'))).toEqual([])
})
