import { showToast } from './dialogs'

declare const __BUILD__: string

/** Asks the web server whether it holds a newer build than the one that runs. A reload starts it. */
export async function hasNewBuild(): Promise<boolean> {
  if (import.meta.env.DEV) return false
  try {
    const { build } = await (await fetch('./version.json', { cache: 'no-store', signal: AbortSignal.timeout(5000) })).json()
    return !!build && build !== __BUILD__
  } catch (error) {
    console.info('no update information', error)
    return false
  }
}

const HOUR = 3_600_000

/** Runs now, and again when the app comes back to the front, at most once an hour. */
export function nowAndOnReturn(run: () => Promise<unknown>) {
  let running = false
  let last = 0
  const look = async () => {
    // A clock that was set back must not put it off.
    if (running || document.hidden || Math.abs(Date.now() - last) < HOUR) return
    running = true
    await run()
    running = false
    last = Date.now()
  }
  document.addEventListener('visibilitychange', look)
  void look()
}

const TEXT_FIELDS = 'textarea, input:not([type=checkbox], [type=radio], [type=file]), [contenteditable=true]'

/**
 * Whether the app may start the new build without asking. It may not when text stands in a field, because not all of that outlives
 * a reload. Nor may it right after a reload: that one brought the old build again.
 */
export function canRestartUnasked() {
  const [start] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  return (
    start?.type !== 'reload' &&
    ![...document.querySelectorAll<HTMLInputElement>(TEXT_FIELDS)].some(field => field.value ?? field.textContent)
  )
}

/** Starts the app anew, on the pages that are open, unless the web server is out of reach: then nothing would be left. */
export async function restartApp() {
  try {
    await fetch(location.pathname, { method: 'HEAD', cache: 'no-store' })
    location.reload()
  } catch {
    showToast('网络不给力，请检查后重试')
  }
}
