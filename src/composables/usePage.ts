import { computed, inject, onScopeDispose } from 'vue'
import { site } from '@/app/site'
import { pageKey } from '@/platform/pageKey'
import type { Page, PageEvents, PageQuery } from '@/platform/pages'

/**
 * The page that contains the component: its query and its lifecycle events.
 * Handlers and timers are removed with the component. A handler of `onPullDown` may return a promise: the indicator then stays until
 * the promise settles.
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
    /** The query as in the link, not decoded. Read encoded text with `decoded()`, once. */
    query: page.query as Q,
    onShow: on('show'),
    onHide: on('hide'),
    onUnload: on('unload'),
    onPullDown: on('pullDownRefresh'),
    onReachBottom: on('reachBottom'),
    onShared: on('shared'),
    setTitle: (title: string) => void (page.window.title = title),
    /** Like `setTimeout`, but cancelled when the component is removed. Returns a function that cancels it earlier. */
    after,
    /** Waits. The promise never settles if the component is removed meanwhile. */
    pause: (milliseconds: number) => new Promise<void>(resolve => after(milliseconds, resolve)),
    /** Like `setInterval`, but only while the page is on screen. */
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
