import { afterEach, expect, test, vi } from 'vitest'
import { app } from './app'
import { http } from './http'

function answerWith(text: string, status = 200) {
  return vi.spyOn(window, 'fetch').mockImplementation(async () => new Response(text, { status }))
}
afterEach(() => vi.restoreAllMocks())

test('fields travel as a form: absent ones empty, dates by their default text', async () => {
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

test('the session travels to our server only', async () => {
  const fetch = answerWith('null')
  app.setToken('secret')
  await http.get('/api/list?a=1', { b: 2 }, { stamp: true, token: true })
  await http.get('https://map.example/weather', { b: 2 })
  const [[ours, { headers }], their] = fetch.mock.calls as unknown as [[string, RequestInit], unknown]
  expect(ours).toMatch(/\/\/api\/list\?a=1&_t=\d+&b=2&token=secret$/)
  expect(headers).toEqual({ Authorization: 'Bearer secret' })
  expect(JSON.stringify(their)).not.toContain('secret')
})

test('what brings no answer fails with its kind', async () => {
  answerWith('<html>')
  await expect(http.get('api/a')).rejects.toMatchObject({ kind: 'parsererror' })
  answerWith('{}', 500)
  await expect(http.get('api/a')).rejects.toMatchObject({ kind: 'error' })
  vi.spyOn(window, 'fetch').mockImplementation(
    (_, options) =>
      new Promise((_resolve, reject) => {
        options!.signal!.onabort = () => reject(new Error('aborted'))
      }),
  )
  await expect(http.get('api/a', {}, { timeout: 5 })).rejects.toMatchObject({ kind: 'timeout' })
})
