/*
 * Fills in a report, loses the response, and reopens the popup to see whether the text survived. A
 * second, successful request must then clear it.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { ask, type AskOptions } from '@/app/request'
import { pageKey } from '@/platform/pageKey'
import ListingRequest from './ListingRequest.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

/**
 * Each call mounts a fresh instance for the same page key and business, so text that reappears
 * must have been kept outside the component.
 */
const open = () =>
  mount(ListingRequest, {
    props: { kind: 'report', id: '7', listing: {} },
    global: {
      provide: { [pageKey as symbol]: { key: 'listing', events: mitt() } },
      stubs: { PopManager: { template: '<div><slot /></div>' } }
    }
  })

test('a report is sent with a whole landline number, and its text stays until the server has taken it', async () => {
  vi.mocked(ask).mockImplementationOnce((async (_: string, __: object, { lost }: AskOptions) => lost!()) as never)
  const view = open()
  const [name, mobile] = view.findAll('input')
  await name!.setValue('林小满')
  await mobile!.setValue('0571-88881234')
  await view.get('textarea').setValue('电话打不通')
  await view.get('form').trigger('submit')
  await flushPromises()
  // The second argument of `ask` holds the sent fields. The number must arrive with its area code
  // and hyphen.
  expect(vi.mocked(ask).mock.calls[0]![1]).toMatchObject({ mobile: '0571-88881234', desc: '电话打不通' })
  expect(view.emitted('close')).toBeUndefined()

  // A tap beside the popup removes it.
  view.unmount()
  const again = open()
  expect(again.get('textarea').element.value).toBe('电话打不通')
  vi.mocked(ask).mockResolvedValueOnce({} as never)
  await again.get('form').trigger('submit')
  await flushPromises()
  again.unmount()
  expect(open().get('textarea').element.value).toBe('')
})
