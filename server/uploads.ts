import { randomUUID } from 'node:crypto'
import { refuse } from './feature'

const UPLOADS = '/addons/uploads/'
const STORED = 'images/'

/** The files that people send, with the path that forms hand back and the address that shows it. */
export function createUploads() {
  const files = new Map<string, File>()
  return {
    /** Videos ask for their two paths in Base64. */
    take({ file, is_base }: Record<string, string | File | (string | File)[]>, origin: string) {
      if (!file || typeof file === 'string' || Array.isArray(file)) throw refuse('没有收到文件')
      // Nobody finds the next one by counting: some are of identity cards, or locked.
      const name = `${randomUUID()}-${file.name.replace(/[^\w.]/g, '')}`
      files.set(name, file)
      const coded = Number(is_base) === 1 ? btoa : (path: string) => path
      return { img: coded(origin + UPLOADS + name), image: coded(STORED + name) }
    },
    show(name: string) {
      const file = files.get(name)
      if (!file) return new Response('not found', { status: 404 })
      return new Response(file, {
        headers: {
          'content-type': /^(image|video)\/(?!svg)/.test(file.type) ? file.type : 'application/octet-stream',
          'x-content-type-options': 'nosniff'
        }
      })
    }
  }
}

/** The address of what a form hands back: a stored path, or an address already. */
export const storedAddress = (path: string) => (path.startsWith(STORED) ? UPLOADS + path.slice(STORED.length) : path)
