import { appConfig } from '@/routes'
import { showLoading, showModal } from '@/platform/dialogs'
import { isTransportError, sendHttp } from '@/platform/http'
import { NO_CONNECTION, showError } from './feedback'
import { transformUrl, type Answer } from './request'

export interface Uploaded {
  /** Address that shows the picture. */
  img: string
  /** Stored path that forms send back. */
  image: string
}

/** Stores one picked picture. Rejects, after telling the user, for anything but a stored picture. */
export async function _upLoad(path: string): Promise<Answer<Uploaded>> {
  const done = showLoading('上传中...', true)
  try {
    const file = await fetch(path)
      .then(picked => picked.blob())
      .catch(error => {
        showError('图片读取失败，请重新选择')
        throw error
      })
    const body = new FormData()
    body.append('file', file, `upload.${file.type.split('/')[1]?.replace('jpeg', 'jpg').split('+')[0] || 'jpg'}`)
    const response = await sendHttp(transformUrl('&do=uploadFiles'), { body, timeout: appConfig.networkTimeout.uploadFile })
    if (isTransportError(response)) {
      void showModal({ title: '上传失败', content: NO_CONNECTION, showCancel: false })
      throw new Error(response.errMsg)
    }
    const answer = response.data as Answer<Uploaded>
    if (response.statusCode !== 200 || !answer || typeof answer !== 'object') {
      showError('网络请求出错')
      throw new Error(`upload answered with status ${response.statusCode}`)
    }
    // Without a stored path the form would go out with no picture in it.
    if (answer.errno !== 0 || !answer.data?.image) {
      showError(answer.message || '上传失败')
      throw new Error(`upload refused: ${answer.message}`)
    }
    return answer
  } finally {
    done()
  }
}
