import { shallowRef } from 'vue'

/** Set while the scanner is open; ScannerSheet answers it. */
export const scanning = shallowRef<(text: string | undefined) => void>()

/** Reads one QR code by camera or from a picture. Resolves with its text, or with nothing when the user gives up. */
export function scanCode(): Promise<string | undefined> {
  scanning.value?.(undefined)
  return new Promise(resolve => {
    scanning.value = text => {
      scanning.value = undefined
      resolve(text)
    }
  })
}
