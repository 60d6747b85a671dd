import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'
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

/**
 * Vant's styles contain its icon font as Base64, which would delay the first screen. This moves it to a file of its
 * own.
 */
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

/**
 * Adds `src/worker.js` to the delivered build, with the names of the files that it stores. The parts that read PDF documents
 * are left out: they are large, and documents need the network anyway.
 */
const serviceWorker: Plugin = {
  name: 'service-worker',
  enforce: 'post',
  generateBundle(_, bundle) {
    const page = bundle['index.html']
    if (page?.type !== 'asset') this.error('The service worker needs index.html')
    const files = Object.keys(bundle).filter((name) => /^assets\/(?!pdf[-.]|.*\.bcmap$)/.test(name))
    // Browsers install a worker only if it has changed. The hash makes it change with index.html, too.
    const hash = createHash('sha256').update(page.source).digest('hex')
    const source = `const FILES = ${JSON.stringify(files)} // ${hash}\n${readFileSync(folder('src/worker.js'), 'utf8')}`
    this.emitFile({ type: 'asset', fileName: 'worker.js', source })
  },
}

/** False for the tables about outside company data: they are long, and only a few pages need them. */
const isCommon = (file: string) => !/records[\\/]company-data|company-records\.ts/.test(file)

export default defineConfig(({ mode }) => ({
  // Tests start a sample server in the page, see `tests/server.ts`.
  plugins: [vue(), iconFontAsFile, mode === 'production' && serviceWorker, mode !== 'test' && sampleServer()],
  resolve: { alias: { '@': folder('src'), '@server': folder('server'), '@tests': folder('tests') } },
  define: {
    __APP_VERSION__: JSON.stringify(packageFile.version),
    // With NODE_ENV "test", Vant gives all fields the same id.
    ...(mode === 'test' && { 'process.env.NODE_ENV': '"development"' }),
  },
  server: { port, strictPort: true, host: true },
  preview: { port, strictPort: true, host: true },
  build: {
    // Never deliver a sample build: its `worker.js` removes the stored app from phones.
    outDir: mode === 'sample' ? 'dist-sample' : 'dist',
    // Web views of phones since 2020
    target: ['chrome87', 'safari14'],
    rolldownOptions: {
      output: {
        // Phones load few files at a time: the first screen is built into one, and code that many pages share into two.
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
  // If Vite found these packages only during the tests, it would reload the page in the middle of them.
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
    // Three browser pages run all test files without reloading; `tests/setup.ts` cleans up after each test.
    isolate: false,
    maxWorkers: 3,
    // The CI tries a failed test once more, and its report names it.
    retry: process.env.CI ? 1 : 0,
    // Long enough for a busy machine. The single steps of a test have shorter limits of their own.
    testTimeout: 60_000,
    expect: { poll: { timeout: 5000 } },
    browser: {
      enabled: true,
      headless: true,
      // Takes another port if tests of another folder are running
      api: { strictPort: false },
      screenshotFailures: false,
      // `getByTestId` finds windows by their number.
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
