/*
 * Opens the form page for a stored job, empties its address and submits, to check which address is
 * sent. The mocked request serves the labels and the job, and collects the address of every
 * submitted job in `sent`. An empty `sent` therefore means that the form was held back.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { forgetDrafts } from '@/app/drafts'
import RegionField from '@/components/form/RegionField.vue'
import { pageKey } from '@/platform/pageKey'
import JobFormPage from './JobFormPage.vue'

const label = { id: '1', title: '不限' }
/**
 * The job has to pass every check of the form, or nothing would be sent in the first case either.
 */
const job = {
  title: '烘焙师',
  ...{ work_province: '33', work_city: '3301', work_area: '330106' },
  ...{ work_address: '文三路', work_lat: '30', work_lng: '120' },
  ...{ show_industry_pid: label, show_industry_id: label, show_position_id: label, welfare: ['1'] },
  ...{ contacts: '林小满', contact_phone: '13800000000', age_min: '18', age_max: '60', people_number: '1', job_description: '现烤' }
}
const sent: string[] = []
vi.mock('@/app/request', () => ({
  async ask(action: string, fields: { data?: string } | null) {
    if (action.endsWith('getLabel')) return { data: [label] }
    // Returns a copy, so that changes made by the page don't reach the next case.
    if (!fields?.data) return { data: { ...job } }
    sent.push((JSON.parse(fields.data) as typeof job).work_address)
  }
}))
beforeEach(() => {
  sent.length = 0
  forgetDrafts()
})

test.each([
  ['keeps its former text', false, ['文三路']],
  ['is not sent with the region to which the job has moved', true, []]
])('an emptied address of a job %s', async (_, moves, addresses) => {
  const view = mount(JobFormPage, {
    global: {
      provide: { [pageKey as symbol]: { events: mitt(), query: { id: '7' } } },
      stubs: { FarBottom: true, TabBars: true, PermissionPopup: true }
    }
  })
  await flushPromises()
  await view.get('[data-field=work_address] textarea').setValue('')
  // Moves the job from city 3301 to 3302, so the former address no longer fits.
  if (moves) view.findComponent(RegionField).vm.$emit('update:modelValue', [{ id: '33' }, { id: '3302' }])
  await view.get('form').trigger('submit')
  await flushPromises()
  expect(sent).toEqual(addresses)
})
