import { join } from 'node:path'
import { build, type Plugin, type Rolldown } from 'vite'

const src = join(import.meta.dirname, '../src')
const entry = join(src, 'early.ts')

/** Bundles `src/early.ts` into an inline script in the head of the built page. */
export function early(): Plugin {
  let root: string
  let mode: string
  return {
    name: 'tovimo-early',
    apply: 'build',
    configResolved: config => void ({ root, mode } = config),
    transformIndexHtml: {
      // Inserts the script before the stylesheets, because scripts wait for the stylesheets above them.
      order: 'pre',
      async handler() {
        const [built] = (await build({
          configFile: false,
          root,
          mode,
          logLevel: 'error',
          resolve: { alias: { '@': src } },
          plugins: [withoutVue],
          build: {
            write: false,
            target: 'es2022',
            lib: { entry, formats: ['iife'], name: 'early' },
            rolldownOptions: { shimMissingExports: true, treeshake: { moduleSideEffects: id => id === entry } }
          }
        })) as Rolldown.RolldownOutput[]
        return [{ tag: 'script', children: built!.output[0].code, injectTo: 'head' }]
      }
    }
  }
}

/** The script runs before anything renders, so it needs no reactive state. */
const withoutVue: Plugin = {
  name: 'without-vue',
  enforce: 'pre',
  resolveId: id => (id === 'vue' || id.endsWith('.vue') ? '\0plain' : undefined),
  load: id => (id === '\0plain' ? 'const plain = record => record\nexport { plain as reactive, plain as shallowReactive }' : undefined)
}
