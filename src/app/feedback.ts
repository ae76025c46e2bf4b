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
