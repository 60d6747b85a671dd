import { paged, type Operations } from './operation'

const OWN = '1'

/** Who follows a matter or supervises it has it among his own. */
export const logisticsSupervise: Operations = {
  listPage({ data, fields, user }) {
    const isOwn = ({ followerNames = '', superviserNames = '' }) =>
      `${followerNames},${superviserNames}`.split(',').includes(user.userName)
    const all = data.logisticsSupervisions
    return paged(fields.hidePermittedData === OWN ? all.filter(isOwn) : all, fields)
  },
}
