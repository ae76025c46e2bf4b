import { showToast } from './dialogs'

declare const __BUILD__: string

/** Whether the web server has a newer build than the running one. A reload starts it. */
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

/** Runs a function now and whenever the user returns to the app, but at most once an hour. */
export function runNowAndOnReturn(run: () => Promise<unknown>) {
  let running = false
  let last = 0
  const check = async () => {
    // `abs` also covers a clock that was set back.
    if (running || document.hidden || Math.abs(Date.now() - last) < HOUR) return
    running = true
    await run()
    running = false
    last = Date.now()
  }
  document.addEventListener('visibilitychange', check)
  void check()
}

const TEXT_FIELDS = 'textarea, input:not([type=checkbox], [type=radio], [type=file]), [contenteditable=true]'

/**
 * Whether the app may restart without asking the user. It may not if a field contains text, because a reload could lose the text.
 * Nor may it if the app was just reloaded: the reload has brought the old build again, so another one wouldn't help.
 */
export function canRestartUnasked() {
  const [start] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  return (
    start?.type !== 'reload' &&
    ![...document.querySelectorAll<HTMLInputElement>(TEXT_FIELDS)].some(field => field.value ?? field.textContent)
  )
}

/** Reloads the app with its open pages. Does nothing if the web server can't be reached, because the app would be gone. */
export async function restartApp() {
  try {
    await fetch(location.pathname, { method: 'HEAD', cache: 'no-store' })
    location.reload()
  } catch {
    showToast('网络不给力，请检查后重试')
  }
}
