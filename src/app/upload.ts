import { Base64 } from 'js-base64'
import { appConfig } from '@/routes'
import { showModal } from '@/platform/dialogs'
import { isTransportError, sendFile } from '@/platform/http'
import { canShowVideo } from '@/platform/media'
import { loadPicture, videoWithoutPosition, withoutPosition } from '@/platform/photos'
import { waitStill } from '@/platform/still'
import { NO_ANSWER, NO_CONNECTION, showError } from './feedback'
import { actionUrl, type Answer } from './request'

export interface Uploaded {
  /** URL that shows the file. */
  img: string
  /** Path on the server, which forms send. */
  image: string
}

/** The fault lies with the file. Another file may still be stored. */
export class UnusableFile extends Error {}

const TOO_LARGE = '文件太大，请换一个小一点的'

interface UploadOptions {
  fields?: Record<string, string>
  progress?: (part: number) => void
  signal?: AbortSignal
}

const readFile = (path: string, convert = (file: Blob): Blob | Promise<Blob> => file) =>
  fetch(path)
    .then(picked => picked.blob())
    .then(convert)
    .catch(error => {
      showError('文件读取失败，请重新选择')
      throw new UnusableFile('picked file not read', { cause: error })
    })

/** Uploads one file. On failure, tells the user and rejects. */
async function uploadFile(file: Blob, { fields = {}, progress = () => {}, signal }: UploadOptions = {}): Promise<Answer<Uploaded>> {
  const body = new FormData()
  body.append('file', file, `upload.${extensionOf(file.type)}`)
  for (const [name, value] of Object.entries(fields)) body.append(name, value)
  const response = await sendFile(actionUrl('&do=uploadFiles'), {
    body,
    timeout: appConfig.networkTimeout.uploadFile,
    progress,
    signal
  })
  const answer = isTransportError(response) || response.statusCode !== 200 ? undefined : (response.data as Answer<Uploaded> | null)
  if (!answer || typeof answer !== 'object') {
    const isTooLarge = !isTransportError(response) && response.statusCode === 413
    const content = isTransportError(response) ? NO_CONNECTION : isTooLarge ? TOO_LARGE : NO_ANSWER
    // If the user has cancelled the upload, there is no error message.
    if (!signal?.aborted) void showModal({ title: '上传失败', content, showCancel: false })
    if (isTooLarge) throw new UnusableFile('file too large')
    throw new Error(isTransportError(response) ? response.errMsg : `upload answered with status ${response.statusCode}`)
  }
  // Without the path, the form would be sent without the file.
  if (answer.errno !== 0 || !answer.data?.image) {
    showError(answer.message || '上传失败')
    throw new Error(`upload refused: ${answer.message}`)
  }
  return answer
}

/** Rejects files that can't be decoded as a picture or video. */
async function requireDecodable<T>(loading: Promise<T>, other: string) {
  const loaded = await loading
  if (loaded) return loaded
  showError(`无法识别这个文件，请换${other}`)
  throw new UnusableFile('picked file not recognised')
}

const extensions: Record<string, string> = { jpeg: 'jpg', quicktime: 'mov' }

function extensionOf(type: string) {
  const kind = type.split('/')[1]?.split('+')[0] || 'jpg'
  return extensions[kind] ?? kind
}

async function convertAndUpload(path: string, signal: AbortSignal) {
  const original = await readFile(path)
  const picture = await withoutPosition(original, await requireDecodable(loadPicture(path), '一张'))
  if (picture) return uploadFile(picture, { signal })
  showError('这张照片里有拍摄地点，手机没能去掉它，请换一张')
  throw new UnusableFile('position not removed')
}

/** Uploads a picture without the position where it was taken. */
export async function uploadPicture(path: string, text = '上传中...'): Promise<Answer<Uploaded>> {
  const stop = new AbortController()
  const answer = await waitStill(convertAndUpload(path, stop.signal), { text })
  if (answer) return answer
  stop.abort()
  throw new Error('the user has stopped the upload')
}

/** Uploads a video without the position where it was filmed. The returned `img` is the URL that plays it. */
export async function uploadVideo(path: string, sending: Pick<UploadOptions, 'progress' | 'signal'>): Promise<Uploaded> {
  await requireDecodable(canShowVideo(path, sending.signal), '一个')
  const { data } = await uploadFile(await readFile(path, videoWithoutPosition), { ...sending, fields: { upload_type: '1', is_base: '1' } })
  return { img: Base64.decode(data.img), image: Base64.decode(data.image) }
}
