import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { playwright } from '@vitest/browser-playwright'
import type { Plugin } from 'vite'
import { defineConfig } from 'vitest/config'
import packageFile from './package.json' with { type: 'json' }
import { findChromium } from './scripts/chromium.mjs'
import { sampleServer } from './server/vite.ts'

const port = Number(process.env.PORT) || 5173
const folder = (name: string) => fileURLToPath(new URL(name, import.meta.url))

/** The UI kit's styles hold its icon font as text, which the first screen would wait for. It becomes a file. */
const iconFontAsFile: Plugin = {
  name: 'icon-font-as-file',
  enforce: 'post',
  generateBundle(_, bundle) {
    for (const file of Object.values(bundle)) {
      if (file.type !== 'asset' || !file.fileName.endsWith('.css')) continue
      const inText = /src:url\(data:font\/woff2[^,]*,([^)]+)\)[^}]*/
      file.source = String(file.source).replace(inText, (_, font: string) => {
        const source = Buffer.from(font, 'base64')
        const name = this.getFileName(this.emitFile({ type: 'asset', name: 'icons.woff2', source }))
        return `src:url(${name.split('/').pop()})`
      })
    }
  },
}

/** The tables of what public registers hold are long, and only a few pages need them. */
const isCommon = (file: string) => !/records[\\/]company-data|company-records\.ts/.test(file)

export default defineConfig(({ mode }) => ({
  // Tests bring a server of their own.
  plugins: [vue(), iconFontAsFile, mode !== 'test' && sampleServer()],
  resolve: { alias: { '@': folder('src'), '@server': folder('server'), '@tests': folder('tests') } },
  define: {
    __APP_VERSION__: JSON.stringify(packageFile.version),
    // The UI kit gives all fields one id when it believes itself tested.
    ...(mode === 'test' && { 'process.env.NODE_ENV': '"development"' }),
  },
  server: { port, strictPort: true, host: true },
  preview: { port, strictPort: true, host: true },
  build: {
    // The web views of phones from 2020 on
    target: ['chrome87', 'safari14'],
    rolldownOptions: {
      output: {
        // Phones fetch few files at a time: the first screen comes in one, and what many pages share in two.
        codeSplitting: {
          groups: [
            { name: 'start', tags: ['$initial'], priority: 3 },
            { name: 'styles', test: /\.css$/, priority: 2 },
            { name: 'home', test: /main-chart[\\/]home-page\.vue/, priority: 1 },
            { name: 'parts', test: /node_modules|src[\\/]ui/, minShareCount: 3, maxModuleSize: 30_000 },
            { name: 'records', test: isCommon, minShareCount: 3, maxModuleSize: 30_000 },
          ],
        },
      },
    },
  },
  // Named here, or the browser would start again in the middle of the tests
  optimizeDeps: {
    include: [
      'vue',
      'vant',
      'dompurify',
      'hono',
      'pdfjs-dist/legacy/build/pdf',
      'echarts/core',
      'echarts/charts',
      'echarts/components',
      'echarts/renderers',
      '@tabler/icons-vue/dist/esm/icons/*.mjs',
    ],
  },
  test: {
    include: ['src/**/*.test.ts'],
    setupFiles: ['tests/setup.ts'],
    // Three pages go through all files; what a test leaves behind is cleared after it.
    isolate: false,
    maxWorkers: 3,
    // What disturbs a test once on the machine of the CI is tried again there, and the report names it.
    retry: process.env.CI ? 1 : 0,
    // Beside other work a machine may take its time. Whatever a test waits for ends by itself.
    testTimeout: 60_000,
    expect: { poll: { timeout: 5000 } },
    browser: {
      enabled: true,
      headless: true,
      // Beside tests that run in another folder
      api: { strictPort: false },
      screenshotFailures: false,
      // Windows are found by their number.
      locators: { testIdAttribute: 'data-number' },
      viewport: { width: 390, height: 844 },
      provider: playwright({
        actionTimeout: 5000,
        launchOptions: { executablePath: findChromium() },
        contextOptions: { reducedMotion: 'reduce' },
      }),
      instances: [{ browser: 'chromium' }],
    },
  },
}))
