import { nextTick } from 'vue'
import { showToast } from './dialogs'
import { openLayer } from './focus'
import { closeOnBack } from './pages'
import { drawPicture, encodeCanvas, loadPicture } from './photos'
import { ignoreSecondTap } from './still'

interface ChooseOptions {
  count?: number
  camera?: boolean
  accept?: string
}

/**
 * Lets the user pick files. Returns URLs for `<img>`, `<video>` and uploads, or an empty list if the user cancels.
 * Browsers from before 2023 don't report that the user has cancelled. The promise then stays open, so don't wait for it in `useBusy`.
 */
function chooseFiles({ count = 1, camera = false, accept = 'image/*' }: ChooseOptions = {}): Promise<string[]> {
  // A second tap would open a second chooser after this one.
  ignoreSecondTap()
  return new Promise(resolve => {
    const input = document.createElement('input')
    input.type = 'file'
    input.accept = accept
    input.multiple = count > 1
    if (camera) input.setAttribute('capture', 'environment')
    input.hidden = true
    const finish = () => {
      if ((input.files?.length ?? 0) > count) showToast(`一次最多选择${count}个文件`)
      resolve([...(input.files ?? [])].slice(0, count).map(file => URL.createObjectURL(file)))
      input.remove()
    }
    input.addEventListener('change', finish)
    input.addEventListener('cancel', finish)
    document.body.append(input)
    input.click()
  })
}

export const chooseImages = (count = 1, camera = false) => chooseFiles({ count, camera })
export const chooseVideo = async () => (await chooseFiles({ accept: 'video/*' }))[0]

/** Loads a picture and returns its width divided by its height. Undefined if it can't be loaded. */
export async function pictureRatio(url: string) {
  const picture = await loadPicture(url)
  return picture && (picture.naturalWidth / picture.naturalHeight || undefined)
}

/** Whether the browser can play a video. After 5 seconds without a result, or if `signal` ends the check, assumes that it can. */
export const canShowVideo = (path: string, signal?: AbortSignal) =>
  new Promise<boolean>(resolve => {
    const video = document.createElement('video')
    video.preload = 'metadata'
    video.muted = video.playsInline = true
    video.onloadedmetadata = () => resolve(video.videoWidth > 0)
    video.onerror = () => resolve(false)
    setTimeout(() => resolve(true), 5000)
    signal?.addEventListener('abort', () => resolve(true))
    video.src = path
  })

/** Functions to call when the open picture viewer closes. */
const closings: (() => void)[] = []

export async function previewImages(urls: string[], start = 0) {
  const { showImagePreview } = await import('vant/es/image-preview')
  await import('vant/es/image-preview/style/index')
  // The user has tapped again while the viewer was loading.
  if (closings.length) return
  closings.push(closeOnBack(() => preview?.close()))
  const preview = showImagePreview({
    images: urls,
    startPosition: start,
    teleport: '#frame',
    closeable: true,
    closeOnPopstate: false,
    onClose: () => closings.splice(0).forEach(close => close())
  })
  await nextTick()
  const box = document.querySelector<HTMLElement>('#frame > .van-image-preview')!
  box.ariaLabel = '查看图片'
  box.querySelector('.van-image-preview__close-icon')!.ariaLabel = '关闭'
  closings.push(openLayer(box))
}

/** Converts an SVG, because phone albums don't accept vector graphics. */
async function asPng(drawing: Blob): Promise<Blob> {
  const url = URL.createObjectURL(drawing)
  const picture = await loadPicture(url)
  URL.revokeObjectURL(url)
  if (!picture) throw new Error('picture not loaded')
  return encodeCanvas(drawPicture(picture, Math.max(1, 1080 / picture.naturalWidth)).canvas, 'image/png')
}

async function download(url: string, name: string): Promise<void> {
  const response = await fetch(url)
  if (!response.ok) throw new Error(`status ${response.status}`)
  const picture = await response.blob()
  const link = document.createElement('a')
  link.href = URL.createObjectURL(picture.type.startsWith('image/svg') ? await asPng(picture) : picture)
  link.download = name
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}

/** Downloads a picture to the phone and shows a message. Resolves with whether that succeeded. */
export async function saveImage(url: string, name = 'tovimo.png'): Promise<boolean> {
  try {
    await download(url, name)
    showToast('保存成功', { duration: 2000 })
    return true
  } catch (error) {
    console.warn('picture not saved', error)
    showToast('保存失败，请长按图片保存')
    return false
  }
}
