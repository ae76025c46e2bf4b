/*
 * Mounts the form with a server that returns different picture URLs for each request, replaces one
 * photo and submits. A stored picture therefore can't be recognised by comparing its URL with one
 * from a later response.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import AgreementLine from '@/components/AgreementLine.vue'
import PictureBox from '@/components/form/PictureBox.vue'
import { pageKey } from '@/platform/pageKey'
import AttestationForm from './AttestationForm.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

test('a new photo of the back replaces the old one, even if stored photos get new URLs with every request', async () => {
  // The first response ends in 1 and 2, the next one in 3 and 4.
  let requests = 0
  vi.mocked(ask).mockImplementation((async () => {
    const pic = ['front', 'back'].map(side => `https://a/${side}?request=${++requests}`)
    return { data: { name: '林小满', cardnum: '1', phone: '13800000000', pic } }
  }) as never)
  const events = mitt()
  const page = mount(AttestationForm, {
    props: { of: 'person' },
    global: { provide: { [pageKey as symbol]: { shown: true, events, query: {} } }, stubs: { FarBottom: true, PermissionPopup: true } }
  })
  events.emit('show')
  await flushPromises()
  // Index 1 is the back, as in the `pic` list of the response.
  page.findAllComponents(PictureBox)[1]!.vm.$emit('update:modelValue', { img: 'https://a/new', image: 'images/new' })
  page.getComponent(AgreementLine).vm.$emit('update:modelValue', true)
  await flushPromises()
  await page.get('.van-button--primary').trigger('click')
  await flushPromises()
  // The new photo is sent by its `image` path, not its `img` URL, and the list still has two
  // entries, so the old back is gone.
  expect(vi.mocked(ask).mock.lastCall![1]).toMatchObject({ pic: [expect.stringContaining('front'), 'images/new'] })
  page.unmount()
})
