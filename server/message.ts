import type { Operations } from './operation'

export const message: Operations = {
  getMessageCount: ({ user }) => (user.loginName === 'demo' ? 12 : user.id % 4),
}
