import { uploadPicture, type Uploaded } from '@/app/upload'
import { showToast } from '@/platform/dialogs'
import { chooseImages } from '@/platform/media'

/**
 * Lets the user pick up to `count` pictures and uploads them one by one, up to a total of `limit` including the `held` ones.
 * Stops at the first failed upload, after an error message.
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
