import { toast } from './host/dialogs'
import { openPage } from './host/windows'
import type { Page } from './host/pages'
import { login } from './api/session'
import { app } from './common/app'
import { beginSession } from './common/session'
import { main } from './module/main/pages'
import { loadStartData } from './module/main/start-data'

const folders = import.meta.glob<Record<string, Page | Record<string, Page>>>('./module/**/pages.ts', {
  eager: true,
})

/**
 * Opens the page of an address like `/credit/credit-detail?creditId=12` above the main frame, signed in as `demo`
 * when nobody is. Each value is read as JSON where it is JSON.
 */
export async function openByAddress(address: string): Promise<void> {
  const { pathname, searchParams } = new URL(address, location.href)
  const pages = Object.values(folders)
    .flatMap((folder) => Object.values(folder))
    .flatMap((each) => ('address' in each ? (each as Page) : Object.values(each)))
  const page = pages.find((each) => each.address === decodeURI(pathname).slice(1))
  const extras = Object.fromEntries([...searchParams].map(([name, value]) => [name, read(value)]))

  if (!app.getToken()) {
    const { token = '' } = await login({ userName: 'demo', password: 'demo', pushClientId: '' })
    beginSession({ account: 'demo', password: 'demo', token })
  }
  openPage(main, {}, { still: true })
  await loadStartData()
  if (!page) toast(`没有这个页面：${pathname}`)
  else if (page.address !== main.address) openPage(page, extras, { still: true })
}

function read(value: string): unknown {
  try {
    return JSON.parse(value)
  } catch {
    return value
  }
}
