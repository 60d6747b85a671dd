// Shared by the scripts that open the built app in a browser, with the sample server.
import { chromium } from 'playwright'
import { preview } from 'vite'
import { findChromium } from './chromium.mjs'

/** Serves the build of `npm run build:sample`, or another folder, on a free port. */
export async function serveBuild(outDir = 'dist-sample') {
  const server = await preview({
    // Missing files are answered with 404, not with index.html.
    appType: 'mpa',
    build: { outDir },
    preview: { port: 0, host: '127.0.0.1' },
    logLevel: 'error',
  })
  return { url: `http://127.0.0.1:${server.httpServer.address().port}/`, close: () => server.close() }
}

export const startBrowser = (args = []) => chromium.launch({ executablePath: findChromium(), args })

export const phone = {
  viewport: { width: 390, height: 844 },
  isMobile: true,
  hasTouch: true,
  locale: 'zh-CN',
}

/** Signs in on the sign-in page, and waits for the home page. */
export async function signIn(page) {
  await page.getByLabel('账号', { exact: true }).fill('demo')
  await page.getByLabel('密码', { exact: true }).fill('demo')
  await page.getByRole('checkbox', { name: '同意' }).tap()
  await page.getByRole('button', { name: '登录', exact: true }).tap()
  await page.getByText('首页').waitFor()
}
