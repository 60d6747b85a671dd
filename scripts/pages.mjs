// Lists the pages that are declared but not built yet, and different pages that share a window id.
import { existsSync } from 'node:fs'
import { createServer } from 'vite'

const vite = await createServer({ server: { middlewareMode: true }, appType: 'custom', logLevel: 'error' })
const { allPages: pages } = await vite.ssrLoadModule('/src/all-pages.ts')
await vite.close()

const missing = pages.filter(({ file }) => !existsSync(`src/module/${file}.vue`))
console.log(`${pages.length} pages, ${missing.length} of them not built yet:`)
for (const { address } of missing) console.log(`  ${address}`)

const byId = new Map()
for (const page of pages) byId.set(page.id, [...(byId.get(page.id) ?? []), page])
const shared = [...byId].filter(([, { length }]) => length > 1)
console.log(`${shared.length} window ids with several pages:`)
for (const [id, all] of shared) console.log(`  ${id}: ${all.map(({ address }) => address).join(', ')}`)
