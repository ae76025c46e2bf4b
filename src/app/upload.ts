import { Base64 } from 'js-base64'
import { appConfig } from '@/routes'
import { showLoading, showModal } from '@/platform/dialogs'
import { isTransportError, sendFile } from '@/platform/http'
import { canShowVideo, pictureRatio } from '@/platform/media'
import { NO_ANSWER, NO_CONNECTION, showError } from './feedback'
import { actionAddress, type Answer } from './request'

export interface Uploaded {
  /** Address that shows it. */
  img: string
  /** Stored path that forms send back. */
  image: string
}

const TOO_LARGE = '文件太大，请换一个小一点的'

interface Sending {
  fields?: Record<string, string>
  progress?: (part: number) => void
  signal?: AbortSignal
}

/** Stores one picked file. Rejects, after telling the user, for anything but a stored one. */
async function store(path: string, { fields = {}, progress = () => {}, signal }: Sending = {}): Promise<Answer<Uploaded>> {
  const file = await fetch(path)
    .then(picked => picked.blob())
    .catch(error => {
      showError('文件读取失败，请重新选择')
      throw error
    })
  const body = new FormData()
  body.append('file', file, `upload.${extensionOf(file.type)}`)
  for (const [name, value] of Object.entries(fields)) body.append(name, value)
  const response = await sendFile(actionAddress('&do=uploadFiles'), {
    body,
    timeout: appConfig.networkTimeout.uploadFile,
    progress,
    signal
  })
  const answer = isTransportError(response) || response.statusCode !== 200 ? undefined : (response.data as Answer<Uploaded> | null)
  if (!answer || typeof answer !== 'object') {
    // Who has stopped it need not hear that it failed.
    const content = isTransportError(response) ? NO_CONNECTION : response.statusCode === 413 ? TOO_LARGE : NO_ANSWER
    if (!signal?.aborted) void showModal({ title: '上传失败', content, showCancel: false })
    throw new Error(isTransportError(response) ? response.errMsg : `upload answered with status ${response.statusCode}`)
  }
  // Without a stored path the form would go out with no file in it.
  if (answer.errno !== 0 || !answer.data?.image) {
    showError(answer.message || '上传失败')
    throw new Error(`upload refused: ${answer.message}`)
  }
  return answer
}

/** What is damaged, or no picture at all, would be one to nobody. */
async function checkShown(isShown: Promise<unknown>, other: string) {
  if (await isShown) return
  showError(`无法识别这个文件，请换${other}`)
  throw new Error('picked file not recognised')
}

const extensions: Record<string, string> = { jpeg: 'jpg', quicktime: 'mov' }

function extensionOf(type: string) {
  const kind = type.split('/')[1]?.split('+')[0] || 'jpg'
  return extensions[kind] ?? kind
}

export async function uploadPicture(path: string, shown = '上传中...'): Promise<Answer<Uploaded>> {
  const done = showLoading(shown, true)
  try {
    await checkShown(pictureRatio(path), '一张')
    return await store(path)
  } finally {
    done()
  }
}

/** Stores one picked video: `img` plays it. Its host shows how far it is, and may stop it. */
export async function uploadVideo(path: string, sending: Pick<Sending, 'progress' | 'signal'>): Promise<Uploaded> {
  await checkShown(canShowVideo(path), '一个')
  const { data } = await store(path, { ...sending, fields: { upload_type: '1', is_base: '1' } })
  return { img: Base64.decode(data.img), image: Base64.decode(data.image) }
}
