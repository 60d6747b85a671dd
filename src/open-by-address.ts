import { toast } from './host/dialogs'
import { openPage } from './host/windows'
import { allExamples } from './all-examples'
import { allPages } from './all-pages'
import { app } from './common/app'
import { main } from './module/main/pages'
import { loadStartData } from './module/main/start-data'
import { openExample, pageState, signInAs } from './open-example'

/**
 * Opens the page of an address such as `/credit/credit-detail?creditId=12` above the home page. Values may be JSON. An address
 * without extras opens the page's example. If no user is signed in, signs in the example's account or `demo`.
 */
export async function openByAddress(address: string): Promise<void> {
  const { pathname, searchParams, search } = new URL(address, location.href)
  const name = decodeURI(pathname).slice(1)
  const example = allExamples.find((each) => each.address === name + search)
  const page = example?.page ?? allPages.find((each) => each.address === name)

  if (!app.getToken()) await signInAs(example?.account ?? 'demo')
  openPage(main, {}, { still: true })
  await loadStartData()
  const extras = example
    ? await example.getExtras()
    : Object.fromEntries([...searchParams].map(([key, value]) => [key, read(value)]))
  if (!page) toast(`没有这个页面：${pathname}`)
  else if (page.address !== main.address) openPage(page, extras, { still: true })

  // Used by `npm run pictures`.
  Object.assign(window, { allExamples, openExample, pageState })
}

function read(value: string): unknown {
  try {
    return JSON.parse(value)
  } catch {
    return value
  }
}
