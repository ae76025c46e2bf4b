import { randomUUID } from 'node:crypto'
import { Base64 } from 'js-base64'
import { refuse } from './feature'

const UPLOADS = '/addons/uploads/'
const STORED = 'images/'

/** Keeps uploaded files in memory. Forms send back a file's path, and pages show its address. */
export function createUploads() {
  const files = new Map<string, File>()
  return {
    /** Video uploads expect both paths in Base64. */
    take({ file, is_base }: Record<string, string | File | (string | File)[]>, origin: string) {
      if (!file || typeof file === 'string' || Array.isArray(file)) throw refuse('没有收到文件')
      // Random names keep private files, such as identity cards, from being guessed.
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

/**
 * Reads JSON that a form has sent in Base64. Files on this server lose the server's address, because pages may ask for them under
 * another address.
 */
export const decodedForm = <T>(text: string, origin: string) =>
  JSON.parse(Base64.decode(text).replaceAll(`${origin}/addons/`, '/addons/')) as T

/** Converts a stored path to its address. Addresses stay unchanged. */
export const storedAddress = (path: string) => (path.startsWith(STORED) ? UPLOADS + path.slice(STORED.length) : path)
