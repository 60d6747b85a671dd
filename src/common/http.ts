import { sendFiles } from '@/host/files'
import { app } from './app'
import { chinaText } from './dates'
import { diagnose } from './settings'
import type { OperationResult, PagedAnswer } from './types'

export type FieldValue = string | number | boolean | Date | null | undefined
/** Form fields. Names of nested fields have dots: `createBy.id`. */
export type Fields = Record<string, FieldValue>

export interface RequestOptions {
  /** Adds the time to the address, so that no cache answers. */
  stamp?: boolean
  /** Sends the session token also as the field `token`. It is always sent as a header. */
  token?: boolean
  /** Time limit in ms, by default one minute; 0 for none. */
  timeout?: number
  /**
   * Field that must not be empty, by default `id` if it is sent. While it is empty nothing is sent, and the request
   * fails as "refused". `false` turns this off, as for a new record.
   */
  needs?: string | false
  /** The token of a session that hasn't begun yet, to ask who has signed in. */
  as?: string
  /** For records that are sent back unchanged: `null`s stay, and numbers are read as text so that none is rounded. */
  whole?: boolean
}

/** Options of most requests for lists to choose from: no cache, and the token also as a field. */
export const withTokenAndTime: RequestOptions = { token: true, stamp: true }

/** Options of requests for a page of a list. */
export const listing: RequestOptions = { timeout: 20_000 }

export type FailureKind = 'error' | 'timeout' | 'parsererror' | 'refused' | 'expired'

/** Thrown by every request that fails. */
export class RequestFailure extends Error {
  /** Shown at the end of the error message, see `withErrorNumber`. */
  number = ''

  constructor(
    readonly kind: FailureKind,
    path = '',
    /** The server's message for the user. */
    readonly msg?: string,
  ) {
    super(`${kind}: ${path.replace(/\?.*/, '')}`)
  }
}

/** Adds a number to the error message of a request, so that the user can tell support which request has failed. */
export const withErrorNumber = <Answer>(number: string, request: Promise<Answer>): Promise<Answer> =>
  request.catch((error: unknown) => {
    if (error instanceof RequestFailure) error.number = number
    throw error
  })

/** For lists without pages: `null` becomes `[]`. */
export const listOf = async <Row>(request: Promise<Row[] | null>): Promise<Row[]> => rowsIn(await request)

const rowsIn = <Row>(list: Row[] | null = []): Row[] => listIn(list) ?? []

/** Returns a list or `null`; anything else throws `parsererror`. */
export function listIn<Row>(list: Row[] | null): Row[] | null {
  if (list !== null && !Array.isArray(list)) throw new RequestFailure('parsererror')
  return list
}

/** Returns a record or `null`; anything else, such as a text or a number, throws `parsererror`. */
export function recordIn<Answer>(answer: Answer): Answer {
  if (typeof (answer ?? {}) !== 'object') throw new RequestFailure('parsererror')
  return answer
}

/** For records whose fields may all be missing: `null` becomes `{}`. */
export const recordOf = async <Answer extends object>(request: Promise<Answer | null>): Promise<Answer> =>
  recordIn(await request) ?? ({} as Answer)

/** Reads a count that the server may send as a text, "12". A missing one stays `undefined`, since it doesn't mean 0. */
const countIn = (count?: number | string) => (count === undefined || count === '' ? undefined : Number(count))

/** Turns counts that the server sends as texts into numbers, also inside objects and lists: "3" + 1 would be "31". */
function countsIn<Counts>(counts: Counts): Counts {
  if (typeof counts === 'string' && /^-?\d{1,15}(\.\d+)?$/.test(counts)) return Number(counts) as Counts
  if (Array.isArray(counts)) return counts.map(countsIn) as Counts
  if (typeof counts !== 'object' || !counts) return counts
  return Object.fromEntries(Object.entries(counts).map(([name, count]) => [name, countsIn(count)])) as Counts
}

/** For records with a `countInfo`: makes its counts numbers. */
export async function countedOf<Answer extends { countInfo?: object } | null>(request: Promise<Answer>) {
  const answer = await request
  return answer?.countInfo ? { ...answer, countInfo: countsIn(answer.countInfo) } : answer
}

/** For a page of a list: `null` becomes an empty list. */
export async function pageOf<Row, Page extends PagedAnswer<Row> = PagedAnswer<Row>>(
  request: Promise<Partial<Page> | null>,
): Promise<Page> {
  const page = recordIn(await request)
  const { count, totalPage } = page ?? {}
  return { ...page, count: countIn(count), totalPage: countIn(totalPage), list: rowsIn(page?.list) } as Page
}

/** For saves whose answer has no `success`: adds `success: true`. (A refusal has thrown already.) */
export const withSuccess = async <Answer extends Partial<OperationResult>>(request: Promise<Answer | null>) =>
  ({ ...(await request), success: true }) as Answer & OperationResult

/**
 * Sends requests. An answer with `success: false` or a status such as 403 throws a `RequestFailure` of the kind "refused":
 * the server has stored nothing. After any other failure it may have.
 */
export const http = {
  get: <Answer>(path: string, fields?: Fields, options?: RequestOptions) =>
    send<Answer>('GET', path, fields, options),
  post: <Answer>(path: string, fields?: Fields, options?: RequestOptions) =>
    send<Answer>('POST', path, fields, options),
  /** Uploads files. On a slow network this may take long: only two minutes without progress end it. */
  upload: <Answer>(path: string, files: FormData, onProgress = (_share: number) => {}) =>
    send<Answer>('POST', path, files, { timeout: 120_000 }, onProgress),
}

let isExpired = async (_path: string, _token: string) => false
/**
 * Registers what runs after a 401: it asks whether the session has expired and opens the sign-in page. `start.ts`
 * passes it in, since `common` may not import `api`.
 */
export const afterUnauthorized = (find: typeof isExpired) => void (isExpired = find)

/**
 * Marks whose requests these are. New after sign-out or when another user signs in; the same object if the same user
 * returns after his session expired.
 */
let session = {}
/** Answers that arrived after the session expired. They are delivered if the same user signs in again. */
const waiting = new Set<() => void>()

/**
 * Call it when a user has signed in or out. `isBack`: the same user has signed in again after his session expired, and
 * gets the answers that arrived meanwhile. Otherwise they are dropped.
 */
export function changeUser({ isBack = false } = {}): void {
  if (isBack) for (const goOn of waiting) goOn()
  else session = {}
  waiting.clear()
}

/**
 * Waits until the answer may be delivered. **Never resolves if another user has signed in**, so that no old page goes
 * on.
 */
async function awaitUser(asking: object): Promise<void> {
  if (asking === session && !app.getToken()) await new Promise<void>((goOn) => waiting.add(goOn))
  if (asking !== session) await new Promise(() => {})
}

let requests = 0
/** Number of requests sent so far. Forms check with it that they have really loaded their record. */
export const requestsSent = () => requests

async function send<Answer>(
  method: 'GET' | 'POST',
  path: string,
  fields: Fields | FormData = {},
  { stamp = false, token = false, timeout = 60_000, needs, as, whole = false }: RequestOptions = {},
  onProgress?: (share: number) => void,
): Promise<Answer> {
  if (lacksId(fields, needs)) {
    diagnose('Nothing is asked for without its id', path)
    throw new RequestFailure('refused', path, '没有找到这条记录')
  }
  requests++
  const ownToken = as ?? app.getToken()
  const address = new URL(/^[\w-]+:\/\//.test(path) ? path : app.api_url + path)
  if (stamp) address.searchParams.set('_t', String(Date.now()))
  const form = fields instanceof FormData ? fields : encode(token ? { ...fields, token: ownToken } : fields)
  if (method === 'GET') for (const [name, value] of form) address.searchParams.set(name, String(value))

  const sender = { token: address.href.startsWith(app.api_url) ? ownToken : '', session }
  /** Only our own server gets the session token. */
  const headers: Record<string, string> = sender.token ? { Authorization: `Bearer ${sender.token}` } : {}
  const abort = new AbortController()
  let timer: ReturnType<typeof setTimeout> | undefined
  const restartTimer = () => {
    clearTimeout(timer)
    if (timeout) timer = setTimeout(() => abort.abort(), timeout)
  }
  const report = (share: number) => {
    restartTimer()
    onProgress?.(share)
  }
  restartTimer()
  try {
    const { signal } = abort
    const answer = await (form instanceof FormData
      ? sendFiles(address.href, { headers, body: form, signal }, report)
      : fetch(address.href, { method, headers, body: method === 'POST' ? form : undefined, signal }))
    const text = await answer.text()
    if (answer.status === 401 && sender.token && !as && (await isExpired(path, sender.token)))
      throw new RequestFailure('expired', path, '已重新登录，请重试刚才的操作')
    const content = answer.ok ? parse(text, path, whole) : errorIn(text)
    const isRefused = flagIn(content?.success) === false || (answer.status >= 400 && answer.status < 500)
    if (isRefused || !answer.ok) throw new RequestFailure(isRefused ? 'refused' : 'error', path, content?.msg)
    return content
  } catch (error) {
    const failure =
      error instanceof RequestFailure
        ? error
        : new RequestFailure(abort.signal.aborted ? 'timeout' : 'error', path)
    diagnose(failure.message)
    throw failure
  } finally {
    clearTimeout(timer)
    if (sender.token && !as) await awaitUser(sender.session)
  }
}

function lacksId(fields: Fields | FormData, needs?: string | false): boolean {
  if (fields instanceof FormData || needs === false || !(needs || 'id' in fields)) return false
  return String(fields[needs ?? 'id'] ?? '') === ''
}

/** `null` and `undefined` are sent as "", dates as `String(date)`: the server expects that. */
function encode(fields: Fields): URLSearchParams {
  const form = new URLSearchParams()
  for (const [name, value] of Object.entries(fields)) form.append(name, String(value ?? ''))
  return form
}

/**
 * Matches JSON strings, so that digits inside them are left alone, and numbers. Written without backtracking, since an
 * image may be a string of megabytes.
 */
const NUMBERS = /"[^"\\]*(?:\\.[^"\\]*)*"|-?\d[\d.eE+-]*/g
const quote = (part: string) => (part.startsWith('"') ? part : `"${part}"`)

/**
 * Turns whole numbers of 16 digits and more into texts. They are ids, such as 1780000000000000121, which JavaScript
 * would round: another record would open.
 */
const quoteLongNumbers = (json: string) =>
  /\d{16}/.test(json)
    ? json.replace(NUMBERS, (part) => (/^-?\d{16,}$/.test(part) ? quote(part) : part))
    : json

/** Reads JSON of the server, also from web sockets, and makes it fit the types in `src/api`, see `clean`. */
export const readJson = (json: string) => clean(JSON.parse(quoteLongNumbers(json)))

function parse(text: string, path: string, whole: boolean) {
  try {
    return whole ? JSON.parse(text.replace(NUMBERS, quote)) : readJson(text)
  } catch {
    throw new RequestFailure('parsererror', path)
  }
}

/** Reads the answer of a request that has failed. It may be no JSON, but the web page of a proxy. */
function errorIn(text: string): Partial<OperationResult> | null {
  try {
    return readJson(text)
  } catch {
    return null
  }
}

/** Fields that mean yes or no. Codes aren't among them: in some, 0 means yes. */
const flags = new Set(['success', 'isAllNoGuarantee', 'isUpdate', 'isForce', 'tokenExpire'])

/** Reads yes or no, which servers also write as 1 or 0, "Y" or "N". A missing value stays `undefined`. */
function flagIn(flag: unknown): boolean | undefined {
  const text = String(flag ?? '').trim()
  return text === '' ? undefined : !/^(false|0|no?)$/i.test(text)
}

/**
 * True for a time in milliseconds: `"createDate": 1741136820000` becomes "2025-03-05 09:07:00", as other servers send
 * it.
 */
const isStamp = (name: string, value: unknown): value is number =>
  typeof value === 'number' && /^-?\d{12,13}$/.test(String(value)) && /date|time/i.test(name)

/**
 * Removes `null`: fields become `undefined`, and `null`s in a list of records are left out. In a list of plain values,
 * such as the cells of a table, they keep their place. "true" and "false" become booleans, because "false" would count
 * as true.
 */
function clean<Value>(value: Value): Value {
  if (Array.isArray(value)) {
    const isPlain = value.some((item) => typeof item !== 'object')
    return (isPlain ? value : value.filter((item) => item !== null).map(clean)) as Value
  }
  if (typeof value === 'object') {
    const members = value as Record<string, unknown>
    // Set to `undefined`, not deleted: `delete` would make thousands of rows slow.
    for (const name in members) {
      const member = members[name]
      if (flags.has(name)) members[name] = flagIn(member)
      else if (isStamp(name, member)) members[name] = chinaText(member)
      else members[name] = member === null ? undefined : clean(member)
    }
  }
  if (value === 'true' || value === 'false') return (value === 'true') as Value
  return value
}
