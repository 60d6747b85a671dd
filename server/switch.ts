import type { MiddlewareHandler } from 'hono'

/** Makes a path slow, failing, refusing or no JSON, or gives it another answer. */
export interface BadDay {
  how: 'slow' | 'fail' | 'refuse' | 'garbage' | 'answer' | 'off'
  /** For "slow". */
  ms?: string
  /** For "answer": the JSON text to give. */
  answer?: string
}

/**
 * `POST /sample/switch` with `path` (a part of the path) and the fields of `BadDay` turns a bad day on; "off" turns it
 * off again, for all paths where none is named.
 */
export function badDays(): MiddlewareHandler {
  const days = new Map<string, BadDay>()

  return async (context, next) => {
    const { path } = context.req
    if (path === '/sample/switch') {
      const { path: part = '', ...day } = (await context.req.parseBody()) as unknown as BadDay & {
        path?: string
      }
      if (day.how !== 'off') days.set(part, day)
      else if (part) days.delete(part)
      else days.clear()
      return context.json([...days.keys()])
    }
    const day = [...days].find(([part]) => path.includes(part))?.[1]
    if (day?.how === 'fail') return context.json({ msg: '服务器出错了' }, 500)
    if (day?.how === 'refuse') return context.json({ success: false, msg: '服务器拒绝了这次操作' })
    if (day?.how === 'garbage') return context.html('<h1>Bad Gateway</h1>')
    if (day?.how === 'answer') return context.json(JSON.parse(day.answer ?? 'null'))
    if (day?.how === 'slow') await new Promise((resolve) => setTimeout(resolve, Number(day.ms) || 5000))
    await next()
  }
}
