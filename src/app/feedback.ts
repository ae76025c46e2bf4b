import { showModal, showToast, type ModalResult } from '@/platform/dialogs'

/** The modal in which the app speaks to the user. */
export function showError(text: string, callback?: (result: ModalResult) => void, showCancel = false) {
  void showModal({ title: '友情提示', content: text, showCancel }).then(callback)
}

/** Asks a question in that modal; resolves with whether the user said yes. */
export const confirmed = (question: string) => new Promise<boolean>(resolve => showError(question, ({ confirm }) => resolve(confirm), true))

export function showSuccess(text: string, callback?: () => void) {
  showToast(text, { icon: 'success', mask: true })
  if (callback) setTimeout(callback, 1500)
}

/** What is said wherever the server cannot be reached. */
export const NO_CONNECTION = '网络不给力，请检查后重试'
export const noConnection = () => showToast(NO_CONNECTION)

/** What is said when an answer came that can't be read: the network is not to blame. */
export const NO_ANSWER = '服务器暂时没有响应，请稍后再试'

/** What is said of a refusal that came without words. */
export const REFUSED = '操作没有成功，请稍后再试'

/** What stands in place of a list or record whose session has ended. */
export const SESSION_ENDED = '登录已失效'

/** As `lost` of a request that writes: it may have been done, so what it changes is loaded anew, and the user looks before trying again. */
export const mayBeDone = (what: string, refresh?: () => unknown) => () => {
  showError(`没有收到回复，${what}可能已经成功。请先查看，以免重复操作。`)
  refresh?.()
}
