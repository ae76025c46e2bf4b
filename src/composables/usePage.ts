import { computed, inject, onScopeDispose } from 'vue'
import { site } from '@/app/site'
import { pageKey } from '@/platform/pageKey'
import type { Page, PageEvents, PageQuery } from '@/platform/pages'

/**
 * The page that a component stands on: its query and its lifecycle.
 * Handlers and timers end with the component. `onPullDown` may return a promise: the indicator stays until it settles.
 */
export function usePage<Q extends object = Partial<PageQuery>>() {
  const page = inject(pageKey)
  if (!page) throw new Error('usePage is for components on a page')

  const on =
    <E extends keyof PageEvents>(event: E) =>
    (handler: (told: PageEvents[E]) => unknown) => {
      page.events.on(event, handler)
      onScopeDispose(() => page.events.off(event, handler))
    }

  const timers = new Set<ReturnType<typeof setTimeout>>()
  onScopeDispose(() => timers.forEach(clearTimeout))
  function after(milliseconds: number, run: () => void) {
    const timer = setTimeout(() => {
      timers.delete(timer)
      run()
    }, milliseconds)
    timers.add(timer)
    return () => clearTimeout(timer)
  }

  return {
    page: page as Page,
    route: page.route,
    /** As it stood in the link. Text that may be encoded there is `decoded()` by the page, once. */
    query: page.query as Q,
    onShow: on('show'),
    onHide: on('hide'),
    onUnload: on('unload'),
    onPullDown: on('pullDownRefresh'),
    onReachBottom: on('reachBottom'),
    onShared: on('shared'),
    setTitle: (title: string) => void (page.window.title = title),
    /** Runs once after the given milliseconds, unless the page has gone. */
    after,
    /** Waits as long; what stands after it isn't done once the page has gone. */
    pause: (milliseconds: number) => new Promise<void>(resolve => after(milliseconds, resolve)),
    /** Runs again and again while the page is on screen. */
    every(milliseconds: number, run: () => void) {
      let timer: ReturnType<typeof setInterval> | undefined
      const pause = () => clearInterval(timer)
      const start = () => {
        pause()
        timer = setInterval(run, milliseconds)
      }
      on('show')(start)
      on('hide')(pause)
      onScopeDispose(pause)
      if (page.shown) start()
    },
    imagePrefix: computed(() => site.imgfix),
    imageRoot: computed(() => site.img_root),
    languageStatus: computed(() => site.languageStatus)
  }
}
