import { showModal } from './dialogs'
import { hasNewBuild, restartApp } from './updates'

/** Message if a new build has replaced the files that the running app needs. */
export const NEW_BUILD = '新版本已经发布，重新加载后就能继续'

const handledErrors = new WeakSet<object>()
let isAsking = false

/** Wrap a dynamic import in this to prevent the general error message, because the caller handles a failure itself. */
export async function withoutErrorNotice<T>(loading: Promise<T>): Promise<T> {
  try {
    return await loading
  } catch (error) {
    handledErrors.add(error as object)
    throw error
  }
}

/** Offers a restart if a part of the app can't be loaded. Browsers don't fetch a module again after a failure. */
export function offerRestartOnMissingCode() {
  addEventListener('vite:preloadError', event =>
    // Wait until `withoutErrorNotice` has handled the error.
    setTimeout(async () => {
      if (isAsking || handledErrors.has(event.payload)) return
      isAsking = true
      const { confirm } = await showModal({
        title: '友情提示',
        content: (await hasNewBuild()) ? NEW_BUILD : '有内容没有加载出来，请检查网络后重新加载',
        confirmText: '重新加载',
        cancelText: '以后再说'
      })
      isAsking = false
      if (confirm) await restartApp()
    })
  )
}
