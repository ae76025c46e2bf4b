import { showModal } from './dialogs'
import { hasNewBuild, restartApp } from './updates'

/** A new build on the web server takes the place of the files that the running app still asks for. */
export const NEW_BUILD = '新版本已经发布，重新加载后就能继续'

const expected = new WeakSet<object>()
let asking = false

/** For code whose absence is shown in its own place, or does no harm. */
export async function withoutNotice<T>(loading: Promise<T>): Promise<T> {
  try {
    return await loading
  } catch (error) {
    expected.add(error as object)
    throw error
  }
}

/** Says so once when a part of the app could not be fetched. A browser remembers that it failed, so only a new start brings it. */
export function watchMissingCode() {
  addEventListener('vite:preloadError', event =>
    // The one who wanted it has a turn to take the matter on.
    setTimeout(async () => {
      if (asking || expected.has(event.payload)) return
      asking = true
      const { confirm } = await showModal({
        title: '友情提示',
        content: (await hasNewBuild()) ? NEW_BUILD : '有内容没有加载出来，请检查网络后重新加载',
        confirmText: '重新加载',
        cancelText: '以后再说'
      })
      asking = false
      if (confirm) await restartApp()
    })
  )
}
