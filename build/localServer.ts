import type { IncomingMessage, ServerResponse } from 'node:http'
import { join } from 'node:path'
import { getRequestListener } from '@hono/node-server'
import { normalizePath, runnerImport, type Plugin, type PreviewServer, type ViteDevServer } from 'vite'

const ENTRY = normalizePath(join(import.meta.dirname, '../server/index.ts'))

/** Mounts the local platform server in Vite's dev and preview server, so that one process runs all. */
export function localServer(): Plugin {
  let listener: Promise<ReturnType<typeof getRequestListener>> | undefined
  /** Files that restart the dev server when they change. */
  let watched: string[]
  let timeZone: string | undefined
  async function load() {
    // Vite keeps the values of .env files to itself, and the server reads this variable.
    if (timeZone) process.env.VITE_TIME_ZONE = timeZone
    const { module, dependencies } = await runnerImport<typeof import('../server')>(ENTRY)
    watched.push(ENTRY, ...dependencies)
    return getRequestListener(module.createServer().fetch)
  }
  /** After a failed start, the next request tries again. */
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
    // Starts early, to be ready when the browser opens. The requests report a failed start.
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
