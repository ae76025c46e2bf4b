/*
 * Serves the app on a fixed port, failing if that port is taken, with a Vite cache of its own.
 */
import { createServer } from 'vite'
const server = await createServer({ logLevel: 'error', server: { port: 23987, strictPort: true, host: '127.0.0.1', hmr: false }, cacheDir: 'node_modules/.vite-look/house-detail' })
await server.listen()
console.log('up', server.resolvedUrls!.local[0])
