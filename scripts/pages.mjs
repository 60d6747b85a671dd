// Lists the pages that are declared but not built yet, and different pages that share a window id.
import { existsSync, readdirSync } from 'node:fs'
import { createServer } from 'vite'

const vite = await createServer({ server: { middlewareMode: true }, appType: 'custom', logLevel: 'error' })
const folders = readdirSync('src/module', { recursive: true }).filter((file) => /(^|\/)pages\.ts$/.test(file))
const pages = []
for (const file of folders) {
  const declared = Object.values(await vite.ssrLoadModule(`/src/module/${file}`))
  pages.push(...declared.flatMap((each) => ('address' in each ? each : Object.values(each))))
}
await vite.close()

const missing = pages.filter(({ file }) => !existsSync(`src/module/${file}.vue`))
console.log(`${pages.length} pages, ${missing.length} of them not built yet:`)
for (const { address } of missing) console.log(`  ${address}`)

const byId = new Map()
for (const page of pages) byId.set(page.id, [...(byId.get(page.id) ?? []), page])
const shared = [...byId].filter(([, { length }]) => length > 1)
console.log(`${shared.length} window ids with several pages:`)
for (const [id, all] of shared) console.log(`  ${id}: ${all.map(({ address }) => address).join(', ')}`)
