import type { Uploaded } from '@/app/upload'
import { listOf, type List } from '@/app/wire'

/**
 * Reads one picture or a list of pictures from a server record. The stored paths are sent back unchanged.
 * `shown` are the pictures' URLs, if the record has them separately.
 */
export function picturesOf(stored: List<string> | string | undefined, shown = stored): Uploaded[] {
  const [paths, addresses] = [stored, shown].map(list => (typeof list === 'string' ? [list] : listOf(list)))
  return paths!.map((image, at) => ({ image, img: addresses![at] || image })).filter(({ image }) => image)
}
