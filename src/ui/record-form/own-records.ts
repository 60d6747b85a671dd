import type { Id, PagedAnswer, PageQuery } from '@/common/types'

/** For `findOwn` of a form: the records about a customer that their list finds by what `own` says of the user. */
export const ownIn =
  <Own extends object, Row extends { id: Id }>(
    load: (query: NoInfer<Own> & PageQuery & { customerId: Id }) => Promise<PagedAnswer<Row>>,
    own: () => Own,
    idOf: (row: Row) => Id = ({ id }) => id,
  ) =>
  async (customerId: Id): Promise<Id[]> =>
    (await load({ pageNo: 1, pageSize: 100, customerId, ...own() })).list.map(idOf)
