import { UnusableFile, uploadPicture, type Uploaded } from '@/app/upload'
import { showToast } from '@/platform/dialogs'
import { chooseImages } from '@/platform/media'

/**
 * Lets the user pick up to `count` pictures and uploads them one by one, up to a total of `limit` including the `held` ones.
 * Leaves out unusable files and stops at any other failure, each after an error message.
 * Don't call this in `useBusy`: the button would stay disabled if the browser doesn't report that the user has cancelled.
 */
export async function pickAndUpload(count = 1, held = 0, limit = count): Promise<Uploaded[]> {
  const stored: Uploaded[] = []
  const paths = await chooseImages(count)
  for (const [at, path] of paths.entries()) {
    if (held + stored.length >= limit) {
      showToast(`最多上传${limit}张图片`)
      break
    }
    try {
      stored.push((await uploadPicture(path, `上传中 ${at + 1}/${paths.length}`)).data)
    } catch (error) {
      if (!(error instanceof UnusableFile)) break
    }
  }
  return stored
}
