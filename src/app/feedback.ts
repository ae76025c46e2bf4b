import { showModal, showToast, type ModalResult } from '@/platform/dialogs'
import { topPage } from '@/platform/pages'

/** Shows a message in a modal. `callback` runs when the user closes the modal. */
export function showError(text: string, callback?: (result: ModalResult) => void, showCancel = false) {
  void showModal({ title: '友情提示', content: text, showCancel }).then(callback)
}

/** Asks a yes-or-no question in a modal. Resolves with true for yes. */
export const confirmed = (question: string) => new Promise<boolean>(resolve => showError(question, ({ confirm }) => resolve(confirm), true))

/** Shows a success message. `callback` runs after it, unless the user has left the page. */
export function showSuccess(text: string, callback?: () => void) {
  showToast(text, { icon: 'success', mask: !!callback })
  const page = topPage()
  if (callback) setTimeout(() => page === topPage() && callback(), 1500)
}

/** Message if the server can't be reached. */
export const NO_CONNECTION = '网络不给力，请检查后重试'
export const noConnection = () => showToast(NO_CONNECTION)

/** Message if the server's response is invalid. */
export const NO_ANSWER = '服务器暂时没有响应，请稍后再试'

/** Message if the server refuses a request without giving a reason. */
export const REFUSED = '操作没有成功，请稍后再试'

/** Shown in place of a list or record if the session has expired. */
export const SESSION_ENDED = '登录已失效'

/**
 * Pass this as `lost` of a write request. Warns the user that the write may have succeeded, and calls `refresh` to show the current state.
 * `what` names the action in the warning.
 */
export const mayBeDone = (what: string, refresh?: () => unknown) => () => {
  showError(`没有收到回复，${what}可能已经成功。请先查看，以免重复操作。`)
  refresh?.()
}
