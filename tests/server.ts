import { createServer } from '@server/index'
import type { BadDay } from '@server/switch'

let server = createServer()

/** What the app has sent in this test: the paths below `api/`, with their fields. */
export const sent: { path: string; fields: Record<string, string> }[] = []

/** The fields of all requests to a path, oldest first. */
export const sentTo = (path: string) => sent.filter((each) => each.path === path).map(({ fields }) => fields)

const realFetch = window.fetch.bind(window)

let underway = 0

/** Whether the app waits for an answer. */
export const isAsking = () => underway > 0

/** Requests go to a sample server in the page itself; what is not meant for it is an error. */
window.fetch = async (input, init) => {
  const request = new Request(input, init)
  const { pathname, searchParams, origin } = new URL(request.url)
  if (origin !== location.origin) {
    const error = new TypeError(`No test asks ${origin}`)
    // The app takes what is thrown for a bad network; reported, it fails the run.
    reportError(error)
    throw error
  }
  const [, path] = /^\/+api\/(.+)/.exec(pathname) ?? []
  if (!path) return realFetch(input, init)
  const form = new URLSearchParams(await request.clone().text())
  sent.push({ path, fields: Object.fromEntries([...searchParams, ...form]) })
  underway++
  try {
    return await server.fetch(request)
  } finally {
    underway--
  }
}

/** Each test has a server of its own, with its data as they were. */
export function startServer(): void {
  server = createServer()
  sent.length = 0
}

/** Makes the server slow, failing, refusing or answering something else, for a part of a path. */
export async function turn(path: string, how: BadDay['how'], more: Omit<BadDay, 'how'> = {}): Promise<void> {
  await server.request('/sample/switch', {
    method: 'POST',
    body: new URLSearchParams({ path, how, ...more }),
  })
}
