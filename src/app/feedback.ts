import { showModal, showToast, type ModalResult } from '@/platform/dialogs'

/** The modal in which the app speaks to the user. */
export function showError(text: string, callback?: (result: ModalResult) => void, showCancel = false) {
  void showModal({ title: '友情提示', content: text, showCancel }).then(callback)
}

export function showSuccess(text: string, callback?: () => void) {
  showToast(text, { icon: 'success', mask: true })
  if (callback) setTimeout(callback, 1500)
}
