import type { IncomingMessage, ServerResponse } from 'node:http'
import { join } from 'node:path'
import { getRequestListener } from '@hono/node-server'
import { normalizePath, runnerImport, type Plugin, type PreviewServer, type ViteDevServer } from 'vite'

const ENTRY = normalizePath(join(import.meta.dirname, '../server/index.ts'))

/** Runs the local platform server inside Vite's dev and preview servers. */
export function localServer(): Plugin {
  let listener: Promise<ReturnType<typeof getRequestListener>> | undefined
  /** Vite restarts the dev server when one of these files changes. */
  let watched: string[]
  let timeZone: string | undefined
  async function load() {
    // Vite doesn't copy .env files into `process.env`, where the local server reads the time zone.
    if (timeZone) process.env.VITE_TIME_ZONE = timeZone
    const { module, dependencies } = await runnerImport<typeof import('../server')>(ENTRY)
    watched.push(ENTRY, ...dependencies)
    return getRequestListener(module.createServer().fetch)
  }
  /** Starts the local server once. After a failure, the next request tries again. */
  const started = () =>
    (listener ??= load().catch(error => {
      listener = undefined
      throw error
    }))
  async function handle(request: IncomingMessage, response: ServerResponse, next: (error?: unknown) => void) {
    if (!request.url?.startsWith('/addons/')) return next()
    await started()
      .then(answer => answer(request, response))
      .catch(next)
  }
  function mount({ middlewares, httpServer }: ViteDevServer | PreviewServer) {
    middlewares.use(handle)
    // Starts the local server before the browser opens. Errors are ignored here, because the requests report them.
    httpServer?.once('listening', () => void started().catch(() => {}))
  }
  return {
    name: 'tovimo-local-server',
    configResolved(config) {
      watched = config.configFileDependencies
      timeZone = config.env.VITE_TIME_ZONE
    },
    configureServer: mount,
    configurePreviewServer: mount
  }
}
