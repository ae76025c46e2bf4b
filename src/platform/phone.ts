/*
 * Hands numbers, text and places to the device through link schemes and the clipboard. Where that
 * isn't possible, a dialog or toast tells the user, and `openMapApp` falls back to `copyText`.
 */
import { showModal, showToast } from './dialogs'

export const isApple = () => /iPhone|iPad/.test(navigator.userAgent)

export function dial(number: string) {
  // Keeps only characters that can be dialled: `(010) 55-66` becomes `0105566`. Text without any
  // of them opens nothing.
  const digits = number.replace(/[^\d+*#,]/g, '')
  if (digits) location.href = `tel:${digits}`
}

export async function copyText(text: string, message = '复制成功'): Promise<boolean> {
  try {
    // Outside secure contexts `navigator.clipboard` is undefined. The resulting TypeError also
    // leads to the fallback below.
    await navigator.clipboard.writeText(text)
  } catch {
    const area = document.createElement('textarea')
    area.value = text
    // Invisible but still rendered, because text under `display: none` can't be selected for
    // copying.
    area.style.cssText = 'position:fixed;opacity:0'
    document.body.append(area)
    area.select()
    const copied = document.execCommand('copy')
    area.remove()
    if (!copied) {
      void showModal({ title: '请手动复制', content: text, showCancel: false })
      return false
    }
  }
  showToast(message)
  return true
}

/** Opens a place in the phone's map app. */
export function openMapApp({
  latitude,
  longitude,
  name,
  address
}: {
  latitude: number
  longitude: number
  name?: string
  address?: string
}) {
  // `||` also skips an empty name, so the address can take its place.
  const label = encodeURIComponent(name || address || '目的地')
  const agent = navigator.userAgent
  if (isApple()) location.href = `maps://?ll=${latitude},${longitude}&q=${label}`
  else if (/Android/.test(agent)) location.href = `geo:${latitude},${longitude}?q=${latitude},${longitude}(${label})`
  else void copyText([name, address].filter(Boolean).join(' ') || `${latitude},${longitude}`, '这里没有地图应用，地址已复制')
}

/** Mini programs run only in the messaging app, so a browser can't open them. */
export function openMiniProgram(appId: string, path: string) {
  console.info('mini program', appId, path)
  void showModal({ title: '友情提示', content: '请在手机应用中打开此小程序', showCancel: false })
}
