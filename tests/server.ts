import { createServer } from '@server/index'
import type { Fault } from '@server/switch'
import type { SentRecord } from '@/api/risk-meeting'

let server = createServer()

/** All requests of the current test: path below `api/`, and fields. */
export const sent: { path: string; fields: Record<string, string> }[] = []

/** The fields of all requests to a path, oldest first. */
export const sentTo = (path: string) => sent.filter((each) => each.path === path).map(({ fields }) => fields)

/** Number of times that a list has loaded its first page. The number of further pages depends on the height of its cards. */
export const loadsOf = (path: string) => sentTo(path).filter(({ pageNo }) => pageNo === '1').length

const realFetch = window.fetch.bind(window)

let unanswered = 0

/** True while the app waits for an answer. */
export const isAsking = () => unanswered > 0

/** Held requests by path, see `hold`: how many are still to be held, and the function that releases them. */
const held = new Map<string, { requests: number; end: Promise<void>; letGo(): void }>()

/**
 * Holds the next requests to a path until the test calls the returned function. So the test decides what happens before the
 * answer, however fast the machine is.
 */
export function hold(path: string, requests = 1): () => void {
  let end!: () => void
  const letGo = () => {
    held.delete(path)
    end()
  }
  held.set(path, { requests, end: new Promise((resolve) => (end = resolve)), letGo })
  return letGo
}

/** Releases all held requests, after every test. */
export const releaseHeld = () => held.forEach(({ letGo }) => letGo())

/** Sends the app's requests to a sample server in the same page. Requests to other servers are errors. */
window.fetch = async (input, init) => {
  const request = new Request(input, init)
  const { pathname, searchParams, origin } = new URL(request.url)
  if (origin !== location.origin) {
    const error = new TypeError(`A test has sent a request to ${origin}`)
    // The app treats the thrown error as a network problem. Report it, so that the test run fails.
    reportError(error)
    throw error
  }
  const [, path] = /^\/+api\/(.+)/.exec(pathname) ?? []
  if (!path) return realFetch(input, init)
  const form = new URLSearchParams(await request.clone().text())
  sent.push({ path, fields: Object.fromEntries([...searchParams, ...form]) })
  unanswered++
  try {
    const hold = [...held].find(([part]) => path.includes(part))?.[1]
    if (hold && hold.requests-- > 0) await hold.end
    return await server.fetch(request)
  } finally {
    unanswered--
  }
}

/** The app uploads files by `XMLHttpRequest`, because it reports their progress. Sends them through `fetch` above. */
window.XMLHttpRequest = class extends XMLHttpRequest {
  #address = ''
  #headers = new Headers()

  open(method: string, address: string | URL): void {
    this.#address = String(address)
    super.open(method, address, true)
  }
  setRequestHeader(name: string, value: string): void {
    this.#headers.set(name, value)
    super.setRequestHeader(name, value)
  }
  send(body?: XMLHttpRequestBodyInit): void {
    if (body instanceof FormData) void this.#sendHere(body)
    else super.send(body)
  }
  async #sendHere(body: FormData): Promise<void> {
    this.upload.dispatchEvent(new ProgressEvent('progress', { loaded: 1, total: 2 }))
    try {
      const answer = await window.fetch(this.#address, { method: 'POST', headers: this.#headers, body })
      const text = await answer.text()
      Object.defineProperties(this, { status: { value: answer.status }, responseText: { value: text } })
      this.dispatchEvent(new ProgressEvent('load'))
    } catch {
      this.dispatchEvent(new ProgressEvent('error'))
    }
  }
}

/** Starts a new server with fresh sample data, before every test. */
export function startServer(): void {
  server = createServer()
  sent.length = 0
  lines.length = 0
  isCut = false
}

/** Makes requests whose path contains `path` slow, fail, or get another answer: `turn('crm/truck', 'fail')`. */
export async function turn(path: string, how: Fault['how'], more: Omit<Fault, 'how'> = {}): Promise<void> {
  await server.request('/sample/switch', {
    method: 'POST',
    body: new URLSearchParams({ path, how, ...more }),
  })
}

/** Open connections to live meetings, latest last. */
const lines: MeetingLine[] = []
const RealSocket = window.WebSocket

/** Replaces the web socket of a meeting, and connects it to the sample server in this page. */
class MeetingLine implements Partial<WebSocket> {
  onopen?: () => void
  onmessage?: (event: { data: string }) => void
  onclose?: () => void
  readonly #path: string
  #server?: ReturnType<typeof server.enter>

  constructor(address: string) {
    const url = new URL(address.replace(/^ws/, 'http'))
    this.#path = url.pathname.slice(1)
    lines.push(this)
    queueMicrotask(() => {
      if (isCut) return this.cut()
      this.onopen?.()
      this.#server = server.enter(url, {
        send: (data) => this.onmessage?.({ data }),
        close: () => this.cut(),
      })
    })
  }
  send(text: string): void {
    if (text !== 'ping') sent.push({ path: this.#path, fields: JSON.parse(text) })
    this.#server?.heard(text)
  }
  close(): void {
    this.#server?.left()
  }
  cut(): void {
    this.close()
    this.onclose?.()
  }
}
// Vitest itself uses web sockets, too: leave those alone.
window.WebSocket = new Proxy(RealSocket, {
  construct: (_, [address, ...more]) =>
    String(address).includes('/meetingOnline/')
      ? new MeetingLine(String(address))
      : new RealSocket(address, ...more),
})

let isCut = false
/** Closes all connections to meetings and refuses new ones. `cutLines(false)` allows them again. */
export function cutLines(now = true): void {
  isCut = now
  if (now) for (const line of lines.splice(0)) line.cut()
}

/** Sends a web-socket message to every phone in a meeting. */
export function tellPhones(data: string): void {
  for (const line of lines) line.onmessage?.({ data })
}

/** Sends a record to a meeting as another user. */
export async function sayAs(account: string, meetingId: number, said: SentRecord): Promise<void> {
  const form = new URLSearchParams({ userName: account, password: 'demo' })
  const { token } = await (await server.request('/api/login', { method: 'POST', body: form })).json()
  const body = new URLSearchParams({ token })
  const { id } = await (await server.request('/api/crm/user/getUserForMb', { method: 'POST', body })).json()
  const address = new URL(`/meetingOnline/${meetingId}?id=${id}&token=${token}`, location.href)
  const { heard, left } = server.enter(address, { send() {}, close() {} })
  await heard(JSON.stringify(said))
  left()
}
