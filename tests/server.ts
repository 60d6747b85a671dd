import { createServer } from '@server/index'
import type { BadDay } from '@server/switch'
import type { SentRecord } from '@/api/risk-meeting'

let server = createServer()

/** What the app has sent in this test: the paths below `api/`, with their fields. */
export const sent: { path: string; fields: Record<string, string> }[] = []

/** The fields of all requests to a path, oldest first. */
export const sentTo = (path: string) => sent.filter((each) => each.path === path).map(({ fields }) => fields)

/** How often a list was loaded from its start; how much more it asks for depends on the height of its cards. */
export const loadsOf = (path: string) => sentTo(path).filter(({ pageNo }) => pageNo === '1').length

const realFetch = window.fetch.bind(window)

let underway = 0

/** Whether the app waits for an answer. */
export const isAsking = () => underway > 0

/** The paths whose next requests stay on their way, and what lets go of them. */
const held = new Map<string, { requests: number; end: Promise<void>; letGo(): void }>()

/**
 * Keeps the next requests to a path from the server until the test lets them go: what happens meanwhile doesn't hang on how
 * fast the machine is.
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

/** For the end of a test, also one that has failed. */
export const holdNothing = () => held.forEach(({ letGo }) => letGo())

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
    const way = [...held].find(([part]) => path.includes(part))?.[1]
    if (way && way.requests-- > 0) await way.end
    return await server.fetch(request)
  } finally {
    underway--
  }
}

/** Forms with files go by this, for their progress; here they take the way of everything else. */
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

/** Each test has a server of its own, with its data as they were. */
export function startServer(): void {
  server = createServer()
  sent.length = 0
  lines.length = 0
  isCut = false
}

/** Makes the server slow, failing, refusing or answering something else, for a part of a path. */
export async function turn(path: string, how: BadDay['how'], more: Omit<BadDay, 'how'> = {}): Promise<void> {
  await server.request('/sample/switch', {
    method: 'POST',
    body: new URLSearchParams({ path, how, ...more }),
  })
}

/** The lines that phones hold to a meeting, the latest last. Other sockets are those of the tests themselves. */
const lines: MeetingLine[] = []
const RealSocket = window.WebSocket

class MeetingLine implements Partial<WebSocket> {
  onopen?: () => void
  onmessage?: (event: { data: string }) => void
  onclose?: () => void
  readonly #path: string
  #other?: ReturnType<typeof server.enter>

  constructor(address: string) {
    const url = new URL(address.replace(/^ws/, 'http'))
    this.#path = url.pathname.slice(1)
    lines.push(this)
    queueMicrotask(() => {
      if (isCut) return this.cut()
      this.onopen?.()
      this.#other = server.enter(url, { send: (data) => this.onmessage?.({ data }), close: () => this.cut() })
    })
  }
  send(text: string): void {
    if (text !== 'ping') sent.push({ path: this.#path, fields: JSON.parse(text) })
    this.#other?.heard(text)
  }
  close(): void {
    this.#other?.left()
  }
  cut(): void {
    this.close()
    this.onclose?.()
  }
}
window.WebSocket = new Proxy(RealSocket, {
  construct: (_, [address, ...more]) =>
    String(address).includes('/meetingOnline/')
      ? new MeetingLine(String(address))
      : new RealSocket(address, ...more),
})

let isCut = false
/** Breaks all lines to meetings, or lets phones in again. */
export function cutLines(now = true): void {
  isCut = now
  if (now) for (const line of lines.splice(0)) line.cut()
}

/** Brings a text to every phone in a meeting, as if the server had sent it. */
export function tellPhones(data: string): void {
  for (const line of lines) line.onmessage?.({ data })
}

/** Somebody else says something in a meeting, on a phone of his own. */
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
