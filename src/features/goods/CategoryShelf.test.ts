import { flushPromises, mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { ask } from '@/app/request'
import CategoryShelf from './CategoryShelf.vue'

vi.mock('@/app/request', async request => ({ ...(await request<typeof import('@/app/request')>()), ask: vi.fn() }))

it('loads more pages of a category, and starts with the first page of the next one', async () => {
  const names: Record<string, string[]> = { 0: ['一', '二'], 5: ['五'] }
  vi.mocked(ask).mockImplementation(async (_, fields) => {
    const { page, cate_id } = fields as { page: number; cate_id: string }
    return {
      errno: 0,
      message: '',
      data: { list: [{ id: `${cate_id}-${page}`, goods_name: names[cate_id]![page - 1] }], total: names[cate_id]!.length }
    } as never
  })
  const shelf = mount(CategoryShelf, {
    props: { block: { data: { catelist: [{ id: '5', name: '甜品' }] }, request_link: 'p=rush&do=homeList' } }
  })
  const shown = () => shelf.findAll('h3').map(name => name.text())
  const toEnd = async () => {
    await shelf.get('.goods').trigger('scroll')
    await flushPromises()
  }
  await flushPromises()
  expect(ask).toHaveBeenLastCalledWith('&p=rush&do=homeList', { page: 1, is_total: '1', cate_id: '0' })
  await toEnd()
  await toEnd()
  expect(shown()).toEqual(['一', '二'])
  expect(ask).toHaveBeenCalledTimes(2)
  await shelf.findAll('nav button')[1]!.trigger('click')
  await flushPromises()
  expect(ask).toHaveBeenLastCalledWith('&p=rush&do=homeList', { page: 1, is_total: '1', cate_id: '5' })
  expect(shown()).toEqual(['五'])
})
