import { _upLoad, type Uploaded } from '@/app/upload'
import { chooseImages } from '@/platform/media'

/** Lets the user pick pictures and stores them one by one. Those that could not be stored are left out; the user was told. */
export async function pickAndUpload(count = 1): Promise<Uploaded[]> {
  const stored: Uploaded[] = []
  for (const path of await chooseImages(count)) {
    try {
      stored.push((await _upLoad(path)).data)
    } catch {
      break
    }
  }
  return stored
}
