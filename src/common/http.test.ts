/*
 * Runs the real request code against a replaced `window.fetch` and checks both directions: the
 * address, headers and form that go out, and the value or `RequestFailure` that comes back. Tests
 * set a canned answer, then ask through `http`, partly wrapped in `listOf` or `pageOf`, which
 * check the shape of the answer themselves. Long ids are written as raw JSON, since a JavaScript
 * number would already be rounded.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { app } from './app'
import { http, listOf, pageOf, type Fields, type RequestFailure } from './http'

/**
 * Builds a new `Response` for every call, because a body can be read only once and some tests ask
 * repeatedly. Calling it again within a test replaces the answer on the same spy.
 */
function answerWith(text: string, status = 200) {
  return vi.spyOn(window, 'fetch').mockImplementation(async () => new Response(text, { status }))
}
afterEach(() => vi.restoreAllMocks())

test('fields are sent as a form: missing ones as "", dates as String(date)', async () => {
  const fetch = answerWith('5')
  const date = new Date(0)
  expect(
    await http.post('api/count', { 'createBy.id': 7, name: undefined, ids: null, ok: false, date }),
  ).toBe(5)
  const [address, { body }] = fetch.mock.calls[0] as [string, { body: URLSearchParams }]
  expect(address).toBe(`${app.api_url}api/count`)
  expect([...body]).toEqual([
    ['createBy.id', '7'],
    ['name', ''],
    ['ids', ''],
    ['ok', 'false'],
    ['date', String(date)],
  ])
  expect(String(body)).toContain('%2B') // the "+" of the time zone
})

test('the session token is sent to our own server only', async () => {
  const fetch = answerWith('null')
  app.setToken('secret')
  await http.get('/api/list?a=1', { b: 2 }, { stamp: true, token: true })
  await http.get('https://map.example/weather', { b: 2 })
  const [[ours, { headers }], their] = fetch.mock.calls as unknown as [[string, RequestInit], unknown]
  // `api_url` ends in "/" and the path begins with one, hence "//". The time is set before the
  // fields, and `token` comes last among them.
  expect(ours).toMatch(/\/\/api\/list\?a=1&_t=\d+&b=2&token=secret$/)
  expect(headers).toEqual({ Authorization: 'Bearer secret' })
  expect(JSON.stringify(their)).not.toContain('secret')
})

test('`null` becomes undefined, a missing list [], and a row that is `null` is left out', async () => {
  const answer = {
    steps: null,
    rows: [null, { name: null, files: [{ id: 1 }, null] }],
    years: [
      ['营业额', null, '12'],
      ['利润', '3', null],
    ],
  }
  answerWith(JSON.stringify(answer))
  // `toEqual` ignores `steps`, which is `undefined` by now. The rows of `years` keep their `null`s
  // because each also holds a text, which makes it a list of plain values.
  expect(await http.get('api/a')).toEqual({ rows: [{ files: [{ id: 1 }] }], years: answer.years })
  // With `whole`, numbers get quotes before parsing, so 1200.50 keeps its last zero. The escaped
  // quote checks that the text around it is matched as one string.
  answerWith('{"id":1234567890123456789,"money":1200.50,"rows":[null,-1e9,"3\\"4,5"],"open":true}')
  expect(await http.get('api/a', {}, { whole: true })).toStrictEqual({
    id: '1234567890123456789',
    money: '1200.50',
    rows: [null, '-1e9', '3"4,5'],
    open: true,
  })
  answerWith('[null,{"id":1}]')
  expect(await listOf<object>(http.get('api/a'))).toEqual([{ id: 1 }])

  answerWith('null')
  expect(await http.get('api/a')).toBeNull()
  expect(await listOf<object>(http.get('api/a'))).toEqual([])
  expect(await pageOf<object>(http.get('api/a'))).toEqual({ list: [] })
  answerWith('{"count":0,"list":null}')
  expect(await pageOf<object>(http.get('api/a'))).toEqual({ count: 0, list: [] })
})

test('long ids are not rounded, and counts and flags sent as texts become numbers and booleans', async () => {
  const id = '1780000000000000121'
  // Only the bare 19-digit id is quoted: `rate` is long too but has a decimal point, and the
  // digits in `name` are inside a string.
  answerWith(
    `{"count":"12","totalPage":"2","list":[{"id":${id},"rate":0.30000000000000004,"name":"号${id}","read":"false"}]}`,
  )
  expect(await pageOf<object>(http.get('api/a'))).toStrictEqual({
    count: 12,
    totalPage: 2,
    list: [{ id, rate: 0.30000000000000004, name: `号${id}`, read: false }],
  })
})

test('times in milliseconds become texts like all others', async () => {
  // Name and length must both fit: `reportDate` has only 8 digits, `updateTimes` one, and `id` has
  // 13 but the wrong name.
  answerWith('{"createDate":1741136820000,"reportDate":20250305,"updateTimes":3,"id":1741136820000}')
  expect(await http.get('api/a')).toStrictEqual({
    createDate: '2025-03-05 09:07:00',
    reportDate: 20250305,
    updateTimes: 3,
    id: 1741136820000,
  })
})

test.each([
  ['false', false],
  ['"false"', false],
  ['0', false],
  ['"0"', false],
  ['"N"', false],
  ['true', true],
  ['1', true],
  ['"Y"', true],
  ['null', undefined],
  ['""', undefined],
])('yes or no sent as %s is read as %s, but a code stays as it is', async (sent, read) => {
  answerWith(`{"isAllNoGuarantee":${sent},"isForce":${sent},"isShow":"0","status":0}`)
  expect(await http.get('api/a')).toStrictEqual({
    isAllNoGuarantee: read,
    isForce: read,
    isShow: '0',
    status: 0,
  })
  answerWith(`{"success":${sent},"msg":"无权查看"}`)
  // `whole` skips `clean`, so `success` may still be "N" or "0" when `send` judges it. A missing
  // one is no refusal.
  for (const ask of [() => http.get('api/a'), () => http.post('api/a', {}, { whole: true })]) {
    if (read === false) await expect(ask()).rejects.toMatchObject({ kind: 'refused', msg: '无权查看' })
    else await expect(ask()).resolves.toMatchObject({ msg: '无权查看' })
  }
})

// A 4xx status is a refusal whatever the body says, a 5xx only with `success: false`.
test.each([
  [403, '{"msg":"无权查看"}', 'refused', '无权查看'],
  [404, '<html>', 'refused', undefined],
  [500, '{"success":false,"msg":"额度不足"}', 'refused', '额度不足'],
  [500, '{"msg":"系统繁忙"}', 'error', '系统繁忙'],
  [502, '<html>', 'error', undefined],
  [500, 'null', 'error', undefined],
])('status %s with %s fails as "%s" with the server’s message', async (status, text, kind, msg) => {
  answerWith(text, status)
  const failure = await http.get('api/a').catch((error: RequestFailure) => error)
  expect(failure).toMatchObject({ kind, msg })
})

test('a request without the id of its record is not sent', async () => {
  const fetch = answerWith('{"success":true}')
  const sends = (fields: Fields, needs?: string | false) =>
    http.post('api/a', fields, { needs }).then(
      () => true,
      ({ kind }: RequestFailure) => kind !== 'refused',
    )
  for (const id of [undefined, null, '']) {
    expect(await sends({ id, opinion: '同意' })).toBe(false)
    expect(await sends({ creditId: id }, 'creditId')).toBe(false)
  }
  // A field named in `needs` must be there, whereas without `needs` an absent `id` passes.
  expect(await sends({}, 'creditId')).toBe(false)
  expect(fetch).not.toHaveBeenCalled()

  expect(await sends({ id: 0 })).toBe(true)
  expect(await sends({ id: '', name: '新的' }, false)).toBe(true)
  expect(await sends({ depId: '' })).toBe(true)
  expect(fetch).toHaveBeenCalledTimes(3)
})

test('a failed request throws the kind of its failure', async () => {
  answerWith('<html>')
  await expect(http.get('api/a')).rejects.toMatchObject({ kind: 'parsererror' })
  // All four are valid JSON, so `http.get` itself succeeds and the wrappers throw.
  for (const answer of ['0', 'false', '{"list":{"id":1}}', '{"list":0}']) {
    answerWith(answer)
    await expect(pageOf(http.get('api/a'))).rejects.toMatchObject({ kind: 'parsererror' })
    await expect(listOf<object>(http.get('api/a'))).rejects.toMatchObject({ kind: 'parsererror' })
  }
  // Never answers, and rejects only when `send` aborts. The error is a plain one, so "timeout"
  // must come from the aborted signal.
  vi.spyOn(window, 'fetch').mockImplementation(
    (_, options) =>
      new Promise((_resolve, reject) => {
        options!.signal!.onabort = () => reject(new Error('aborted'))
      }),
  )
  await expect(http.get('api/a', {}, { timeout: 5 })).rejects.toMatchObject({ kind: 'timeout' })
})
