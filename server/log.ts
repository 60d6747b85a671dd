import type { Operations } from './operation'

export const log: Operations = {
  /** Number of sign-ins. The app explains its last upgrade until the user has signed in twice. */
  'sysLog/hasLog': ({ data, user }) => data.signIns.filter(({ createBy }) => createBy.id === user.id).length,
}
