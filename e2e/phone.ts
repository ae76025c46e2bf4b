import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { serve as listen, type ServerType } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { chromium, type Browser, type LaunchOptions, type Page } from 'playwright-core'
import { createServer as createVite } from 'vite'
import { createServer } from '../server'
import { createCity } from '../server/data/city'
import { demoFolder } from './build'

/** Finds the installed browser: from `CHROMIUM`, then on the PATH, then Chrome in its default folder. */
export function ownBrowser(): LaunchOptions {
  const folders = (process.env.PATH ?? '').split(delimiter)
  const found =
    process.env.CHROMIUM ??
    ['chromium', 'chromium-browser', 'google-chrome'].flatMap(name => folders.map(folder => join(folder, name))).find(existsSync)
  return found ? { executablePath: found } : { channel: 'chrome' }
}

/** A browser that behaves like a phone's. `density` 1 also turns off animations, which makes journeys faster. */
export async function openPhone(browser?: Browser, density = 2, timezoneId?: string) {
  const own =
    browser ??
    (await chromium.launch({
      ...ownBrowser(),
      args: [
        '--disable-gpu',
        '--disable-quic',
        '--no-first-run',
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
        '--autoplay-policy=no-user-gesture-required'
      ]
    }))
  const context = await own.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: density,
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId,
    reducedMotion: density === 1 ? 'reduce' : undefined,
    permissions: ['geolocation'],
    geolocation: { latitude: 30.2741, longitude: 120.1551 }
  })
  // The user has accepted the terms and closed the home page's red packets.
  await context.addInitScript(() => {
    localStorage.privacyConsent ??= '1'
    localStorage.redPacketGetTime ??= String(Date.now())
  })
  return { browser: own, context, page: await context.newPage() }
}

/** Logs in 林小满, or another member with the token `local-<mid>`. Takes effect when the app starts next. */
export const logIn = (page: Page, token = 'local-token') =>
  page.addInitScript(text => localStorage.setItem('norvak_user_token', text), JSON.stringify(token))

/** The page on top of the stack. */
export const topOf = (page: Page) => page.locator('.page:not(.covered)').last()

/** The visible element with exactly this text. If several match, the last one lies on top. */
export const named = (page: Page, text: string) => page.locator('#frame').getByText(text, { exact: true }).locator('visible=true').last()

/** Serves the built app with a local server of its own, which sends numbers as text. */
export async function serveBuilt() {
  const world = createCity()
  // Tests can order food at any hour.
  for (const store of world.stores) if (store.food) store.hours = '全天'
  const app = createServer({ sendsText: true, world }).use(serveStatic({ root: demoFolder }))
  let server: ServerType
  const port = await new Promise<number>(resolve => {
    server = listen({ fetch: app.fetch, port: 0, hostname: '127.0.0.1' }, info => resolve(info.port))
  })
  return { url: `http://127.0.0.1:${port}/`, close: () => new Promise(resolve => server.close(resolve)) }
}

/** Serves the app from source, with the local server. */
export async function serve() {
  const server = await createVite({
    logLevel: 'error',
    server: { port: 20000 + (process.pid % 20000), host: '127.0.0.1', hmr: false, watch: null },
    cacheDir: `node_modules/.vite-look/${process.pid}`
  })
  await server.listen()
  return { url: server.resolvedUrls!.local[0]!, close: () => server.close() }
}
