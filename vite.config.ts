import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import Components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { fonts } from './build/fonts'
import { localServer } from './build/localServer'
import { rpx } from './build/rpx'
import { versionFile } from './build/versionFile'

export default defineConfig({
  base: './',
  plugins: [vue(), Components({ dirs: [], dts: 'src/vant.d.ts', resolvers: [VantResolver()] }), versionFile(), localServer()],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  css: { postcss: { plugins: [rpx(), fonts()] } },
  // Served as they are, or each newly met component would reload the page.
  optimizeDeps: { exclude: ['vant'], include: ['vue', 'dompurify', 'js-base64', 'dayjs', 'big.js', 'mitt', 'leaflet'] },
  build: {
    target: 'es2022',
    chunkSizeWarningLimit: 900,
    // The home page is a page like all others, but comes with the first file.
    rolldownOptions: { checks: { ineffectiveDynamicImport: false } }
  },
  test: {
    environment: 'jsdom',
    environmentOptions: { jsdom: { url: 'http://localhost/' } },
    include: ['src/**/*.test.ts', 'server/**/*.test.ts'],
    setupFiles: ['src/testSetup.ts'],
    // Some play hundreds of orders, on machines that are busy with more than that.
    testTimeout: 30_000,
    server: { deps: { inline: ['vant'] } }
  }
})
