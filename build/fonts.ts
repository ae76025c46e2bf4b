/*
 * Visits the font-face rules that PostCSS finds, decodes a WOFF2 font embedded as base64 and
 * writes it to one shared folder. The declaration then points at the file instead of carrying the
 * bytes.
 */
import { createHash } from 'node:crypto'
import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname, join, relative } from 'node:path'
import type { Plugin } from 'postcss'

const FOLDER = join(import.meta.dirname, '../node_modules/.fonts')

/** Moves fonts that packages embed in their stylesheets into files, so that the first paint doesn't wait for the fonts. */
export function fonts(): Plugin {
  return {
    postcssPlugin: 'fonts',
    AtRule: {
      'font-face'(rule) {
        rule.walkDecls('src', declaration => {
          const data = /url\(["']?data:font\/woff2;[^,]*base64,([^"')]+)/.exec(declaration.value)?.[1]
          const from = declaration.source?.input.file
          // PostCSS visits a changed rule again; the rewritten value has no data URL, so the
          // second visit ends here.
          if (!data || !from) return
          const font = Buffer.from(data, 'base64')
          // Naming by content lets equal fonts share one file.
          const file = join(FOLDER, `${createHash('sha256').update(font).digest('hex').slice(0, 8)}.woff2`)
          mkdirSync(FOLDER, { recursive: true })
          writeFileSync(file, font)
          declaration.value = `url("${relative(dirname(from), file).replaceAll('\\', '/')}") format("woff2")`
        })
      }
    }
  }
}
