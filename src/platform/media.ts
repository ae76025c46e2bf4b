import { nextTick } from 'vue'
import { showToast } from './dialogs'
import { openLayer } from './focus'
import { closeOnBack } from './pages'

interface ChooseOptions {
  count?: number
  camera?: boolean
  accept?: string
}

/** Lets the user pick files; their paths are good for `<img>`, `<video>` and the upload. Nothing is picked: an empty list. */
function chooseFiles({ count = 1, camera = false, accept = 'image/*' }: ChooseOptions = {}): Promise<string[]> {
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

/** Width to height of a picture, once it has come; nothing where it doesn't. */
export const pictureRatio = (url: string) =>
  new Promise<number | undefined>(resolve => {
    const picture = new Image()
    picture.onload = () => resolve(picture.naturalWidth / picture.naturalHeight || undefined)
    picture.onerror = () => resolve(undefined)
    picture.src = url
  })

/** Whether a picked video can be shown. Where the phone takes long to tell, the server may see. */
export const canShowVideo = (path: string) =>
  new Promise<boolean>(resolve => {
    const video = document.createElement('video')
    video.preload = 'metadata'
    video.muted = video.playsInline = true
    video.onloadedmetadata = () => resolve(video.videoWidth > 0)
    video.onerror = () => resolve(false)
    setTimeout(() => resolve(true), 5000)
    video.src = path
  })

export async function previewImages(urls: string[], start = 0) {
  const { showImagePreview } = await import('vant/es/image-preview')
  await import('vant/es/image-preview/style/index')
  const closings = [closeOnBack(() => preview?.close())]
  const preview = showImagePreview({
    images: urls,
    startPosition: start,
    teleport: '#frame',
    closeable: true,
    closeOnPopstate: false,
    onClose: () => closings.forEach(close => close())
  })
  await nextTick()
  const box = document.querySelector<HTMLElement>('#frame > .van-image-preview')!
  box.ariaLabel = '查看图片'
  box.querySelector('.van-image-preview__close-icon')!.ariaLabel = '关闭'
  closings.push(openLayer(box))
}

/** A phone's album takes no drawings. */
async function asPng(drawing: Blob): Promise<Blob> {
  const picture = new Image()
  picture.src = URL.createObjectURL(drawing)
  await picture.decode()
  URL.revokeObjectURL(picture.src)
  const { naturalWidth: width, naturalHeight: height } = picture
  const scale = Math.max(1, 1080 / width)
  const canvas = Object.assign(document.createElement('canvas'), { width: width * scale, height: height * scale })
  canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height)
  return new Promise((resolve, reject) => canvas.toBlob(png => (png ? resolve(png) : reject(new Error('picture not drawn')))))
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

/** Saves a picture to the phone. Tells the user how it went, and resolves with whether it was handed over. */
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
