import type { IncomingMessage, ServerResponse } from 'node:http'
import { getRequestListener } from '@hono/node-server'
import type { Plugin } from 'vite'
import { createServer } from '../server'

/** Mounts the local platform server in Vite's dev and preview server, so that one process runs all. */
export function localServer(): Plugin {
  let listener: ReturnType<typeof getRequestListener> | undefined
  const handle = (request: IncomingMessage, response: ServerResponse, next: () => void) => {
    if (!request.url?.startsWith('/addons/')) return next()
    listener ??= getRequestListener(createServer().fetch)
    void listener(request, response)
  }
  return {
    name: 'tovimo-local-server',
    configureServer: server => void server.middlewares.use(handle),
    configurePreviewServer: server => void server.middlewares.use(handle)
  }
}
