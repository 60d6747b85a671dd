import { app } from '@/common/app'
import { same, type Id, type PagedAnswer, type PageQuery } from '@/common/types'

/**
 * For `findOwn` of a form: loads the ids of the records about a customer that the user has created. `own` filters the list
 * by the user's name. A colleague's longer name may contain that, so the records are also compared by the user's id.
 */
export const ownIn =
  <Own extends object, Row extends { createBy?: { id?: Id } }>(
    load: (query: NoInfer<Own> & PageQuery & { customerId: Id }) => Promise<PagedAnswer<Row>>,
    own: () => Own,
    idOf: (row: Row) => Id = (row) => (row as Row & { id: Id }).id,
  ) =>
  async (customerId: Id): Promise<Id[]> =>
    (await load({ pageNo: 1, pageSize: 100, customerId, ...own() })).list
      .filter(({ createBy }) => same(createBy?.id, app.getUser().crmUserId))
      .map(idOf)
