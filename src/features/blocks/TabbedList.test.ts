/*
 * Mounts the tabbed list with a fake request function and a fake page, then drives it through
 * clicks and the shared `tabsBottom` event. Each request is recorded in `sent` and stays open
 * until the test answers it, so a test decides in which order responses arrive and which ones
 * fail. The block has two tabs, and only the second has a category.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { events } from '@/app/events'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import TabbedList from './TabbedList.vue'

interface Sent {
  path: string
  fields: Record<string, unknown>
  answer: (data?: object) => Promise<void>
}
/**
 * `vi.mock` is moved above the imports, so the array that its factory uses must be created by
 * `vi.hoisted` to exist in time.
 */
const sent = vi.hoisted(() => [] as Sent[])

vi.mock('@/app/request', () => ({
  ask: (path: string, fields: Record<string, unknown>) =>
    new Promise(resolve =>
      sent.push({
        path,
        fields,
        // Called without data, it resolves the request with undefined, which plays the failed
        // request. The flush lets the widget react before the test goes on.
        answer: async data => {
          resolve(data && { errno: 0, message: '', data })
          await flushPromises()
        }
      })
    )
}))

const article = (id: number) => ({ id, title: `第${id}篇`, listshow: 1 })
const articles = (name: string, request_link: string) => ({ name, goods_type: 'headline', request_link })
const block = {
  id: 'options5',
  params: { categoryloading: '0' },
  data: {
    a: articles('热门', 'p=headline&do=hot'),
    b: { ...articles('最新', 'p=headline&do=new'), catelist: { class_list: [{ id: '7', name: '美食' }] } }
  }
}
const page = { shown: true, events: mitt() }

async function open() {
  const widget = mount(TabbedList, { props: { block }, global: { provide: { [pageKey as symbol]: page } } })
  await flushPromises()
  return widget
}
const last = () => sent.at(-1)!

beforeEach(() => {
  // Emptied in place, because the mocked `ask` keeps pushing to this same array.
  sent.length = 0
  page.shown = true
})

test('the list belongs to the last tapped tab, even if an earlier response arrives later', async () => {
  const widget = await open()
  // Must be taken before the click, since `last()` then returns the second tab's request.
  const early = last()
  await widget.findAll('[role="tab"]')[1]!.trigger('click')
  expect(last().path).toBe('&p=headline&do=new')
  await last().answer({ list: [article(2)], total: 1 })
  await early.answer({ list: [article(1)], total: 1 })
  await vi.waitFor(() => expect(widget.text()).toContain('第2篇'))
  expect(widget.text()).not.toContain('第1篇')
})

test('next pages keep the category, load only while the page is on screen, and are requested again after a failure', async () => {
  setStored('curLoction', { latitude: 30, longitude: 120 })
  const widget = await open()
  await widget.findAll('[role="tab"]')[1]!.trigger('click')
  await last().answer({ list: [article(1)], total: 3 })
  await widget.findAll('.chips button')[1]!.trigger('click')
  expect(last().fields).toMatchObject({ page: 1, cate_id: '7', lat: 30, lng: 120 })
  await last().answer({ list: [article(2)], total: 2 })

  const before = sent.length
  page.shown = false
  events.emit('tabsBottom')
  expect(sent).toHaveLength(before)
  page.shown = true
  events.emit('tabsBottom')
  // The second event comes while page 2 is still awaited and must not request it twice.
  events.emit('tabsBottom')
  expect(sent).toHaveLength(before + 1)
  // After this failure the page number must not move on, so the next event asks for page 2 again.
  await last().answer()
  events.emit('tabsBottom')
  expect(last().fields).toMatchObject({ page: 2, cate_id: '7' })
  await last().answer({ list: [article(3)], total: 2 })
  expect(widget.text()).toContain('没有更多了')
  events.emit('tabsBottom')
  expect(sent).toHaveLength(before + 2)

  // The first chip stands for all categories and sends "0". Its first page fails, so page 1 is
  // still the one to request, not page 2.
  await widget.findAll('.chips button')[0]!.trigger('click')
  await last().answer()
  events.emit('tabsBottom')
  expect(last().fields).toMatchObject({ page: 1, cate_id: '0' })
  widget.unmount()
})
