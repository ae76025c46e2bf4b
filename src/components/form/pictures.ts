import type { Uploaded } from '@/app/upload'
import { listOf, type List } from '@/app/wire'

/**
 * Pictures as a record of the server names them: one, or a list. What it sent goes back as it came.
 * Where the record has a list of shown addresses beside that of the stored paths, `shown` is the former.
 */
export function picturesOf(stored: List<string> | string | undefined, shown = stored): Uploaded[] {
  const [paths, addresses] = [stored, shown].map(list => (typeof list === 'string' ? [list] : listOf(list)))
  return paths!.map((image, at) => ({ image, img: addresses![at] || image })).filter(({ image }) => image)
}
