/*
 * Mounts `PageView` with components that throw at different moments, and checks what the user
 * still sees. `open` puts a component where the mocked `loadPage` finds it, relaunches a real
 * route and mounts the view on the new top page. The tests share this slot and the open pages, so
 * each starts with `open`.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { h, onMounted, ref, type Component } from 'vue'
import { routes } from '@/routes'
import { relaunchPage, startPages, topPage } from './pages'
import PageView from './PageView.vue'

/**
 * Hoisted, because `vi.mock` moves above the imports too. The mock reads `page` at each call, so
 * `open` can swap it.
 */
const shown = vi.hoisted(() => ({ page: {} as Component }))
vi.mock('@/routes', async original => ({ ...(await original<object>()), loadPage: () => Promise.resolve(shown.page) }))

const route = routes.find(entry => 'page' in entry && !('window' in entry))!
startPages()
beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => {}))

async function open(page: Component) {
  shown.page = page
  relaunchPage(route.path)
  const view = mount(PageView, { props: { page: topPage()!, covered: false, lowest: true } })
  // The page must become ready even if its mounted hook throws, or the first test fails here.
  await vi.waitFor(() => expect(topPage()!.ready).toBe(true))
  return view
}

const Broken = {
  setup() {
    throw new Error('a part')
  },
  render: () => null
}

test('a page survives errors in a child component, in a mounted hook and in a click handler', async () => {
  const view = await open({
    setup() {
      onMounted(() => {
        throw new Error('mounted')
      })
      return () =>
        h('div', [
          h(Broken),
          h(
            'button',
            {
              class: 'own',
              onClick() {
                throw new Error('tap')
              }
            },
            '还在'
          )
        ])
    }
  })
  await view.find('.own').trigger('click')
  await view.vm.$nextTick()
  expect(view.text()).toContain('还在')
  expect(view.text()).not.toContain('页面出错了')
})

test('a page that fails to render shows an error, and "retry" renders it again', async () => {
  const view = await open({
    setup() {
      const taps = ref(0)
      return () => {
        // The first render sees 0 and draws the button. The tap makes it 1, so the next render
        // throws. The button can only return if "retry" runs `setup` again, with a new counter at
        // 0.
        if (taps.value) throw new Error('drawing')
        return h('button', { class: 'own', onClick: () => taps.value++ }, '画好了')
      }
    }
  })
  await view.find('.own').trigger('click')
  await vi.waitFor(() => expect(view.text()).toContain('页面出错了'))
  await view.find('.van-empty button').trigger('click')
  await vi.waitFor(() => expect(view.text()).toContain('画好了'))
})
