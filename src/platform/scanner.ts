import { shallowRef } from 'vue'

/** Set while the scanner is open. `ScannerSheet` calls it with the result. */
export const scanning = shallowRef<(text: string | undefined) => void>()

/** Scans a QR code with the camera or from a picture. Resolves with its text, or with undefined if the user cancels. */
export function scanCode(): Promise<string | undefined> {
  scanning.value?.(undefined)
  return new Promise(resolve => {
    scanning.value = text => {
      scanning.value = undefined
      resolve(text)
    }
  })
}
