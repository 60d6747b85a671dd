import type { MiddlewareHandler } from 'hono'
import { formOf, refuse } from './operation'

/**
 * A simulated fault: requests to a path are slow, fail, are refused, return invalid JSON, lose their answer, or get a
 * given answer.
 */
export interface BadDay {
  how: 'slow' | 'fail' | 'refuse' | 'garbage' | 'lose' | 'answer' | 'off'
  /** Delay of "slow", in ms. */
  ms?: string
  /** JSON text to return: immediately for "answer", after the delay for "slow". */
  answer?: string
}

/**
 * Simulates bad networks and servers. `/sample/switch` with `path` (a part of the path) and the fields of `BadDay`
 * turns a fault on. "off" turns it off again, or all faults if no path is given. From a shell: `curl
 * localhost:5173/sample/switch -d path=api/login -d how=fail`
 */
export function badDays(): MiddlewareHandler {
  const days = new Map<string, BadDay>()

  return async (context, next) => {
    const { path } = context.req
    if (path === '/sample/switch') {
      const { path: part = '', ...fields } = (await formOf(context.req)).fields
      const day = fields as unknown as BadDay
      if (day.how !== 'off') days.set(part, day)
      else if (part) days.delete(part)
      else days.clear()
      return context.json(Object.fromEntries(days))
    }
    const day = [...days].find(([part]) => path.includes(part))?.[1]
    if (day?.how === 'fail') return context.json({ msg: '服务器出错了' }, 500)
    if (day?.how === 'refuse') return context.json(refuse('服务器拒绝了这次操作'))
    if (day?.how === 'garbage') return context.html('<h1>Bad Gateway</h1>')
    if (day?.how === 'slow') await new Promise((resolve) => setTimeout(resolve, Number(day.ms) || 5000))
    if (day?.answer) return context.json(JSON.parse(day.answer))
    await next()
    if (day?.how === 'lose') context.res = new Response('', { status: 504 })
  }
}
