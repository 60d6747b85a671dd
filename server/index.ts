import { Hono } from 'hono'
import { customer } from './customer'
import { createData } from './data'
import { message } from './message'
import { fieldsOf, type Operations } from './operation'
import { session, userOf } from './session'
import { badDays } from './switch'
import { trade } from './trade'
import { user } from './user'

/** Families of operations, each under its path. */
const families: Record<string, Operations> = {
  '': session,
  'crm/user/': user,
  'crm/trade/': trade,
  'crm/customer/': customer,
  'crm/message/': message,
}

/** Can be asked by who isn't signed in. */
const open = new Set(['crm/user/getSmsRandomCode', 'crm/user/updatePasswordByPhone'])

/** A CRM server with sample data of its own, which last as long as it does. */
export function createServer(): Hono {
  const data = createData()
  const server = new Hono({ getPath: (request) => new URL(request.url).pathname.replace(/\/{2,}/g, '/') })

  server.use(badDays())
  for (const [place, operations] of Object.entries(families)) {
    for (const [name, operation] of Object.entries(operations)) {
      server.all(`/api/${place}${name}`, async (context) => {
        const fields = await fieldsOf(context.req)
        const token = context.req.header('Authorization')?.replace('Bearer ', '') ?? fields.token ?? ''
        const person = userOf(data, token)
        if (!person && place && !open.has(place + name)) return context.json({ msg: '请重新登录' }, 401)
        const answer = operation({ fields, token, user: person!, data }) ?? null
        return context.json(answer as object)
      })
    }
  }
  return server
}
