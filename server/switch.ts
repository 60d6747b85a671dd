import type { MiddlewareHandler } from 'hono'
import { formOf, refuse } from './operation'

/**
 * A simulated fault: requests to a path are slow, fail, are refused, return invalid JSON, lose their answer, or get a
 * given answer.
 */
export interface Fault {
  how: 'slow' | 'fail' | 'refuse' | 'garbage' | 'lose' | 'answer' | 'off'
  /** Delay of "slow", in ms. */
  ms?: string
  /** JSON text to return: immediately for "answer", after the delay for "slow". */
  answer?: string
}

/**
 * Simulates bad networks and servers. `/sample/switch` with `path` (a part of the path) and the fields of `Fault`
 * turns a fault on. "off" turns it off again, or all faults if no path is given. From a shell: `curl
 * localhost:5173/sample/switch -d path=api/login -d how=fail`
 */
export function simulateFaults(): MiddlewareHandler {
  const faults = new Map<string, Fault>()

  return async (context, next) => {
    const { path } = context.req
    if (path === '/sample/switch') {
      const { path: part = '', ...fields } = (await formOf(context.req)).fields
      const fault = fields as unknown as Fault
      if (fault.how !== 'off') faults.set(part, fault)
      else if (part) faults.delete(part)
      else faults.clear()
      return context.json(Object.fromEntries(faults))
    }
    const fault = [...faults].find(([part]) => path.includes(part))?.[1]
    if (fault?.how === 'fail') return context.text('Internal Server Error', 500)
    if (fault?.how === 'refuse') return context.json(refuse('服务器拒绝了这次操作'))
    if (fault?.how === 'garbage') return context.html('<h1>Bad Gateway</h1>')
    if (fault?.how === 'slow') await new Promise((resolve) => setTimeout(resolve, Number(fault.ms) || 5000))
    if (fault?.answer) return context.json(JSON.parse(fault.answer))
    await next()
    if (fault?.how === 'lose') context.res = new Response('', { status: 504 })
  }
}
