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
  // Served as they are, or each newly met component would reload the page.
  optimizeDeps: { exclude: ['vant'], include: ['vue', 'dompurify', 'js-base64', 'dayjs', 'dayjs/plugin/utc', 'big.js', 'mitt', 'leaflet'] },
  build: {
    target: 'es2022',
    license: { fileName: 'licenses.md' },
    chunkSizeWarningLimit: 900,
    // The home page is a page like all others, but comes with the first file.
    rolldownOptions: { checks: { ineffectiveDynamicImport: false } }
  },
  test: {
    // Some play hundreds of orders, on machines that are busy with more than that.
    testTimeout: 30_000,
    environment: 'jsdom',
    environmentOptions: { jsdom: { url: 'http://localhost/' } },
    server: { deps: { inline: ['vant'] } },
    projects: [
      // A process is shared, the simulated browser is not.
      {
        extends: true,
        test: {
          name: 'app',
          include: ['src/**/*.test.ts'],
          setupFiles: 'src/testSetup.ts',
          pool: 'vmForks',
          // A phone far from the city shows where the app forgets whose time counts.
          env: { TZ: process.env.TZ || 'America/New_York' }
        }
      },
      // Every test plays a city of its own, so that the files can share all modules.
      { extends: true, test: { name: 'server', environment: 'node', include: ['server/**/*.test.ts'], isolate: false } }
    ]
  }
})
