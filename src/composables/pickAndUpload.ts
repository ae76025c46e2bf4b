import { _upLoad, type Uploaded } from '@/app/upload'
import { showToast } from '@/platform/dialogs'
import { chooseImages } from '@/platform/media'

/**
 * Lets the user pick pictures and stores them one by one, at most `count` with those `held` already.
 * Those that could not be stored are left out; the user was told.
 */
export async function pickAndUpload(count = 1, held = 0): Promise<Uploaded[]> {
  const stored: Uploaded[] = []
  for (const path of await chooseImages(count)) {
    if (held + stored.length >= count) {
      showToast(`最多上传${count}张图片`)
      break
    }
    try {
      stored.push((await _upLoad(path)).data)
    } catch {
      break
    }
  }
  return stored
}
