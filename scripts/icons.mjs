// Creates the app's icons for the home screen from its logo. After a change of `mark.svg` run `node scripts/icons.mjs`.
// The logo's round corners are removed, because phones cut the icons into a shape of their own.
import { readFileSync } from 'node:fs'
import { startBrowser } from './browser.mjs'

const mark = readFileSync('src/ui/mark.svg', 'utf8').replace(/ rx="\d+"/, '')
const browser = await startBrowser()
for (const size of [192, 512]) {
  const page = await browser.newPage({ viewport: { width: size, height: size } })
  await page.setContent(`<style>body { margin: 0 } svg { display: block }</style>${mark}`)
  await page.screenshot({ path: `public/icon-${size}.png` })
}
await browser.close()
