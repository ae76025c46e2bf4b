import { uploadPicture, type Uploaded } from '@/app/upload'
import { showToast } from '@/platform/dialogs'
import { chooseImages } from '@/platform/media'

/**
 * Lets the user pick up to `count` pictures and stores them one by one, at most `limit` with those `held` already.
 * Those that could not be stored are left out; the user was told.
 */
export async function pickAndUpload(count = 1, held = 0, limit = count): Promise<Uploaded[]> {
  const stored: Uploaded[] = []
  const paths = await chooseImages(count)
  for (const path of paths) {
    if (held + stored.length >= limit) {
      showToast(`最多上传${limit}张图片`)
      break
    }
    try {
      stored.push((await uploadPicture(path, `上传中 ${stored.length + 1}/${paths.length}`)).data)
    } catch {
      break
    }
  }
  return stored
}
