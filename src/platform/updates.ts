import { showToast } from './dialogs'

declare const __BUILD__: string

/** Asks the web server whether it holds a newer build than the one that runs. A reload starts it. */
export async function hasNewBuild(): Promise<boolean> {
  if (import.meta.env.DEV) return false
  try {
    const { build } = await (await fetch('./version.json', { cache: 'no-store' })).json()
    return !!build && build !== __BUILD__
  } catch (error) {
    console.info('no update information', error)
    return false
  }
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
