import { sendFiles } from '@/host/files'
import { app } from './app'
import { chinaText } from './dates'
import { diagnose } from './settings'
import { same, type OperationResult, type PagedAnswer } from './types'

export type FieldValue = string | number | boolean | Date | null | undefined
/** Form fields. Nested ones have dotted names, `createBy.id`. */
export type Fields = Record<string, FieldValue>

export interface RequestOptions {
  /** Adds the time to the address, so that no cache answers. */
  stamp?: boolean
  /** Sends the session token as the field `token` too. Every request carries it as a header anyway. */
  token?: boolean
  /** In milliseconds; 0 for none. Without one a request ends after a minute, and with it all that waits for it. */
  timeout?: number
  /**
   * The field that names the record; as a rule `id`, where there is one. While it is empty nothing goes out, and the
   * request is refused. False where it may be empty, as in the save of a new record.
   */
  needs?: string | false
  /** Leaves the answer as it came, for a record that goes back whole. Its numbers are texts, so that none is rounded. */
  whole?: boolean
}

/** How lists to choose from are asked for, unless an operation's own description says otherwise. */
export const withTokenAndTime: RequestOptions = { token: true, stamp: true }

/** How pages of a list are asked for. */
export const listing: RequestOptions = { timeout: 20_000 }

export type FailureKind = 'error' | 'timeout' | 'parsererror' | 'refused' | 'expired'

/** A request that brought no answer. */
export class RequestFailure extends Error {
  /** See `withErrorNumber`. */
  number = ''

  constructor(
    readonly kind: FailureKind,
    path = '',
    /** What the server says to the user. */
    readonly msg?: string,
  ) {
    super(`${kind}: ${path.replace(/\?.*/, '')}`)
  }
}

/** Where this request fails, its number ends what the user is told, so that he can say which one it was. */
export const withErrorNumber = <Answer>(number: string, request: Promise<Answer>): Promise<Answer> =>
  request.catch((error: unknown) => {
    if (error instanceof RequestFailure) error.number = number
    throw error
  })

/** Asks for a list that comes whole. One that isn't there is empty. */
export const listOf = async <Row>(request: Promise<Row[] | null>): Promise<Row[]> => rowsIn(await request)

const rowsIn = <Row>(list: Row[] | null = []): Row[] => listIn(list) ?? []

/** Passes on a list, or none. */
export function listIn<Row>(list: Row[] | null): Row[] | null {
  if (list !== null && !Array.isArray(list)) throw new RequestFailure('parsererror')
  return list
}

/** Passes on a record, or none. Whatever else the server says, a text or a number, is no answer. */
export function recordIn<Answer>(answer: Answer): Answer {
  if (typeof (answer ?? {}) !== 'object') throw new RequestFailure('parsererror')
  return answer
}

/** Asks for a record whose parts may all be missing. One that isn't there is empty. */
export const recordOf = async <Answer extends object>(request: Promise<Answer | null>): Promise<Answer> =>
  recordIn(await request) ?? ({} as Answer)

/** A count that may come as a text, "12". A missing one stays missing: it is no 0. */
const countIn = (count?: number | string) => (count === undefined || count === '' ? undefined : Number(count))

/** Turns the counts of a record, which some servers send as texts, into numbers: "0" is none, and "3" and 1 are 4 together. */
export function countsIn<Counts>(counts: Counts): Counts {
  if (typeof counts === 'string' && /^-?\d{1,15}(\.\d+)?$/.test(counts)) return Number(counts) as Counts
  if (Array.isArray(counts)) return counts.map(countsIn) as Counts
  if (typeof counts !== 'object' || !counts) return counts
  return Object.fromEntries(Object.entries(counts).map(([name, count]) => [name, countsIn(count)])) as Counts
}

/** Asks for a record with its `countInfo`. */
export async function countedOf<Answer extends { countInfo?: object } | null>(request: Promise<Answer>) {
  const answer = await request
  return answer?.countInfo ? { ...answer, countInfo: countsIn(answer.countInfo) } : answer
}

/** Asks for a page of a list. */
export async function pageOf<Row, Page extends PagedAnswer<Row> = PagedAnswer<Row>>(
  request: Promise<Partial<Page> | null>,
): Promise<Page> {
  const page = recordIn(await request)
  const { count, totalPage } = page ?? {}
  return { ...page, count: countIn(count), totalPage: countIn(totalPage), list: rowsIn(page?.list) } as Page
}

/** For a change that may answer anything: whatever comes is a success. */
export const unlessRefused = async <Answer extends Partial<OperationResult>>(
  request: Promise<Answer | null>,
) => ({ success: true, ...(await request) }) as Answer & OperationResult

/** An answer with `success` false is a failure of the kind "refused", so that nobody takes it for data. */
export const http = {
  get: <Answer>(path: string, fields?: Fields, options?: RequestOptions) =>
    send<Answer>('GET', path, fields, options),
  post: <Answer>(path: string, fields?: Fields, options?: RequestOptions) =>
    send<Answer>('POST', path, fields, options),
  /** Sends files. On a weak network they take as long as they take, but what doesn't move any more has broken off. */
  upload: <Answer>(path: string, files: FormData, onProgress = (_share: number) => {}) =>
    send<Answer>('POST', path, files, { timeout: 120_000 }, onProgress),
}

let isExpired = async (_path: string, _token: string) => false
/** Sets what finds out after a 401 whether the request's session has expired, and then leaves for the sign-in page. */
export const afterUnauthorized = (find: typeof isExpired) => void (isExpired = find)

/** Another one for each user, and after each sign-out. It outlasts an expired session whose user comes back. */
let session = {}
/** What has come for a user whose session has expired. */
const waiting = new Set<() => void>()

/** Somebody has signed in, or out. Who is back gets the answers that wait for him; nobody else ever hears of them. */
export function changeUser({ isBack = false } = {}): void {
  if (isBack) for (const goOn of waiting) goOn()
  else session = {}
  waiting.clear()
}

/** Lets an answer through to the user who has asked for it. */
async function awaitUser(asking: object): Promise<void> {
  if (asking === session && !app.getToken()) await new Promise<void>((goOn) => waiting.add(goOn))
  if (asking !== session) await new Promise(() => {})
}

async function send<Answer>(
  method: 'GET' | 'POST',
  path: string,
  fields: Fields | FormData = {},
  { stamp = false, token = false, timeout = 60_000, needs, whole = false }: RequestOptions = {},
  onProgress?: (share: number) => void,
): Promise<Answer> {
  if (lacksId(fields, needs)) {
    diagnose('Nothing is asked for without its id', path)
    throw new RequestFailure('refused', path, '没有找到这条记录')
  }
  const address = new URL(/^[\w-]+:\/\//.test(path) ? path : app.api_url + path)
  if (stamp) address.searchParams.set('_t', String(Date.now()))
  const form =
    fields instanceof FormData ? fields : encode(token ? { ...fields, token: app.getToken() } : fields)
  if (method === 'GET') for (const [name, value] of form) address.searchParams.set(name, String(value))

  const sender = { token: address.href.startsWith(app.api_url) ? app.getToken() : '', session }
  /** The session travels with every request to our own server, and to no other. */
  const headers: Record<string, string> = sender.token ? { Authorization: `Bearer ${sender.token}` } : {}
  const abort = new AbortController()
  let timer: ReturnType<typeof setTimeout> | undefined
  const patience = () => {
    clearTimeout(timer)
    if (timeout) timer = setTimeout(() => abort.abort(), timeout)
  }
  const moved = (share: number) => {
    patience()
    onProgress?.(share)
  }
  patience()
  try {
    const { signal } = abort
    const answer = await (form instanceof FormData
      ? sendFiles(address.href, { headers, body: form, signal }, moved)
      : fetch(address.href, { method, headers, body: method === 'POST' ? form : undefined, signal }))
    const text = await answer.text()
    if (answer.status === 401 && sender.token && (await isExpired(path, sender.token)))
      throw new RequestFailure('expired', path, '已重新登录，请重试刚才的操作')
    if (!answer.ok) throw new RequestFailure('error', path)
    const content = parse(text, path, whole)
    if (same(content?.success, false)) throw new RequestFailure('refused', path, content.msg)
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
    if (sender.token) await awaitUser(sender.session)
  }
}

function lacksId(fields: Fields | FormData, needs?: string | false): boolean {
  if (fields instanceof FormData || needs === false || !(needs || 'id' in fields)) return false
  return String(fields[needs ?? 'id'] ?? '') === ''
}

/** An absent value is an empty text, a date its default text. */
function encode(fields: Fields): URLSearchParams {
  const form = new URLSearchParams()
  for (const [name, value] of Object.entries(fields)) form.append(name, String(value ?? ''))
  return form
}

/** Matches the texts of an answer, so that they are passed over, and its numbers. A picture may come as a text of megabytes. */
const NUMBERS = /"[^"\\]*(?:\\.[^"\\]*)*"|-?\d[\d.eE+-]*/g
const quote = (part: string) => (part.startsWith('"') ? part : `"${part}"`)

/**
 * Makes texts of whole numbers with 16 digits and more. They are ids, such as 1780000000000000121, and a number of JavaScript
 * would round them: another record would open.
 */
const quoteLongNumbers = (json: string) =>
  /\d{16}/.test(json)
    ? json.replace(NUMBERS, (part) => (/^-?\d{16,}$/.test(part) ? quote(part) : part))
    : json

/** Reads what the server sends, also outside of requests, as the types of `api` describe it. */
export const readJson = (json: string) => clean(JSON.parse(quoteLongNumbers(json)))

function parse(text: string, path: string, whole: boolean) {
  try {
    return whole ? JSON.parse(text.replace(NUMBERS, quote)) : readJson(text)
  } catch {
    throw new RequestFailure('parsererror', path)
  }
}

/** Some servers send times in milliseconds: `"createDate": 1741136820000` is "2025-03-05 09:07:00". */
const isStamp = (name: string, value: unknown): value is number =>
  typeof value === 'number' && /^-?\d{12,13}$/.test(String(value)) && /date|time/i.test(name)

/**
 * What the server leaves empty is absent: a member that is `null`, and a `null` among records. Among plain values, say the
 * cells of a table, it keeps its place. A flag may come as a text: "false" would count as set.
 */
function clean<Value>(value: Value): Value {
  if (Array.isArray(value)) {
    const isPlain = value.some((item) => typeof item !== 'object')
    return (isPlain ? value : value.filter((item) => item !== null).map(clean)) as Value
  }
  if (typeof value === 'object') {
    const members = value as Record<string, unknown>
    // Set and not deleted, which would make thousands of rows slow.
    for (const name in members) {
      const member = members[name]
      members[name] = member === null ? undefined : isStamp(name, member) ? chinaText(member) : clean(member)
    }
  }
  if (value === 'true' || value === 'false') return (value === 'true') as Value
  return value
}
