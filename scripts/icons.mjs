// Draws the icons of the home screen from the app's mark, after that has changed: `node scripts/icons.mjs`. Phones cut them
// into their own shape, so the mark's ground goes to the edges.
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
