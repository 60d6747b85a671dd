import { app } from '@/common/app'
import { same, type Id, type PagedAnswer, type PageQuery } from '@/common/types'

/**
 * For `findOwn` of a form: the records about a customer that the user has made. `own` narrows their list to him by his name,
 * which a colleague's longer name may contain, so his id decides.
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
