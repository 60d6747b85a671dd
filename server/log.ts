import type { Operations } from './operation'

export const log: Operations = {
  /** Who has signed in more than once knows the upgrade. */
  'sysLog/hasLog': ({ data, user }) => data.signIns.filter(({ createBy }) => createBy.id === user.id).length,
}
