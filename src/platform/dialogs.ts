/*
 * Keeps the open modals and a single toast as reactive state. `showModal` adds an entry whose
 * `answer` removes it and resolves the caller's promise, for a refusal too. `showToast` replaces
 * the former toast and starts the timer that hides it.
 */
import { reactive, shallowRef } from 'vue'

interface ModalOptions {
  title?: string
  content?: string
  showCancel?: boolean
  confirmText?: string
  cancelText?: string
}

export interface ModalResult {
  confirm: boolean
  cancel: boolean
}

interface OpenModal extends ModalOptions {
  answer: (confirmed: boolean) => void
}

export interface Toast {
  text: string
  icon: 'none' | 'success' | 'fail'
  mask: boolean
}

const modals = reactive<OpenModal[]>([])
const toast = shallowRef<Toast>()
let toastTimer: ReturnType<typeof setTimeout> | undefined

/** State for `DialogHost` and `MessageHost`. */
export const dialogState = { modals, toast }

/** Opens a modal, or queues it while another one is open. */
export function showModal(options: ModalOptions): Promise<ModalResult> {
  return new Promise(resolve => {
    const modal: OpenModal = {
      showCancel: true,
      ...options,
      answer(confirmed) {
        const at = modals.findIndex(open => open.answer === modal.answer)
        // A second answer, such as from a double tap, finds no entry and does nothing.
        if (at < 0) return
        modals.splice(at, 1)
        resolve({ confirm: confirmed, cancel: !confirmed })
      }
    }
    modals.push(modal)
  })
}

export function showToast(text: string, { icon = 'none', mask = false, duration = 1500 }: Partial<Toast> & { duration?: number } = {}) {
  // Otherwise the former toast's timer would hide this one early: with toasts at 0 and 1000 ms,
  // the second would vanish at 1500 instead of 2500.
  clearTimeout(toastTimer)
  toast.value = { text, icon, mask }
  toastTimer = setTimeout(hideToast, duration)
}

export function hideToast() {
  toast.value = undefined
}
