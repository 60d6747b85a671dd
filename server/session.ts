import { now, type Data, type Person } from './data'
import { done, refuse, type Operations } from './operation'

/**
 * Tokens contain the account, so that sessions survive a restart of the development server. **Only for sample data:
 * anybody could forge such a token.** `number` tells two sessions of the same moment apart.
 */
const tokenOf = ({ loginName }: Person, number: number) => btoa(`${loginName}:${Date.now()}:${number}`)

export function userOf({ people, ended }: Data, token = ''): Person | undefined {
  if (!token || ended.has(token)) return undefined
  try {
    const [account] = atob(token).split(':')
    return people.find(({ loginName }) => loginName === account)
  } catch {
    return undefined
  }
}

export const session: Operations = {
  'appForceUpdate/checkOnlineUpdate': () => ({ isUpdate: false, isForce: false }),

  check: ({ user }) => ({ tokenExpire: !user, msg: user ? '' : '登录已过期，请重新登录' }),

  loginLog: () => done,

  login({ fields: { userName = '', password, loginFrom }, data }) {
    const person = data.people.find(({ loginName, mobile }) => [loginName, mobile].includes(userName.trim()))
    if (!person || person.password !== password) return refuse('用户名或密码错误')
    data.addSignIn(person, now(), loginFrom ? '1' : '2')
    return { ...done, token: tokenOf(person, data.signIns.length) }
  },

  logout({ token, data }) {
    data.ended.add(token)
    return done
  },
}
