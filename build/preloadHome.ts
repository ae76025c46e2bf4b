/*
 * Once the bundle exists, walks from the home page's chunk through its static imports and emits a
 * preload tag for the scripts and styles it meets, except those that the HTML already mentions.
 */
import type { HtmlTagDescriptor, Plugin, Rolldown } from 'vite'

/** Lets the browser fetch the home page together with the app, and not after it has started. */
export function preloadHome(): Plugin {
  return {
    name: 'tovimo-preload-home',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle = {} }) {
        const files = new Set<string>()
        const add = (name: string) => {
          const chunk = bundle[name]
          // The name enters the set before its imports are followed, so chunks that import each
          // other end the recursion here. Names missing from the bundle and assets are skipped
          // too.
          if (files.has(name) || chunk?.type !== 'chunk') return
          files.add(name)
          chunk.viteMetadata?.importedCss.forEach(file => files.add(file))
          chunk.imports.forEach(add)
        }
        const chunks = Object.values(bundle).filter((file): file is Rolldown.OutputChunk => file.type === 'chunk')
        chunks.filter(chunk => chunk.facadeModuleId?.endsWith('/home/HomePage.vue')).forEach(chunk => add(chunk.fileName))
        return [...files].filter(file => !html.includes(file)).map((file): HtmlTagDescriptor => ({
          tag: 'link',
          attrs: file.endsWith('.css') ? { rel: 'preload', as: 'style', crossorigin: true, href: `./${file}` } : { rel: 'modulepreload', crossorigin: true, href: `./${file}` },
          injectTo: 'head'
        }))
      }
    }
  }
}
