import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import Components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { early } from './build/early.ts'
import { fonts } from './build/fonts.ts'
import { legalTexts } from './build/legalTexts.ts'
import { localServer } from './build/localServer.ts'
import { rpx } from './build/rpx.ts'
import { versionFile } from './build/versionFile.ts'

export default defineConfig({
  base: './',
  plugins: [
    vue(),
    early(),
    Components({ dirs: [], dts: 'src/vant.d.ts', resolvers: [VantResolver()] }),
    versionFile(),
    legalTexts(),
    localServer()
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  css: { postcss: { plugins: [rpx(), fonts()] } },
  // Without this exclusion, the dev server would reload the page for each newly used Vant component.
  optimizeDeps: { exclude: ['vant'], include: ['vue', 'dompurify', 'js-base64', 'dayjs', 'dayjs/plugin/utc', 'big.js', 'mitt', 'leaflet'] },
  build: {
    target: 'es2022',
    license: { fileName: 'licenses.md' },
    chunkSizeWarningLimit: 900,
    // The home page is also imported statically, as part of the main bundle.
    rolldownOptions: { checks: { ineffectiveDynamicImport: false } }
  },
  test: {
    // Some tests place hundreds of orders, and the machine may be busy.
    testTimeout: 120_000,
    hookTimeout: 120_000,
    environment: 'jsdom',
    environmentOptions: { jsdom: { url: 'http://localhost/' } },
    server: { deps: { inline: ['vant'] } },
    projects: [
      // The tests share processes, but each file gets its own jsdom window.
      {
        extends: true,
        test: {
          name: 'app',
          include: ['src/**/*.test.ts'],
          setupFiles: 'src/testSetup.ts',
          pool: 'vmForks',
          // A phone in another time zone than the city reveals code that uses the phone's time.
          env: { TZ: process.env.TZ || 'America/New_York' }
        }
      },
      // Each test creates its own server data, so test files can share modules.
      { extends: true, test: { name: 'server', environment: 'node', include: ['server/**/*.test.ts'], isolate: false } }
    ]
  }
})
