/*
 * Follows the filter of a list from its initial values to the query that `load` receives. The list
 * runs in an effect scope because it sets up a watcher outside a component.
 */
import { expect, test } from 'vitest'
import { effectScope, shallowReactive } from 'vue'
import type { Id, PageQuery } from '@/common/types'
import { hiddenField } from '../input/fields'
import { listKind } from './list-kind'
import { useList } from './use-list'

interface Query {
  officeId: Id
  depId: Id
  customerId: Id
  status: string
}

test('a list always sends its scope, the user can clear the initial filter, and names are not sent', async () => {
  const sent: object[] = []
  const kind = listKind({
    title: '授信',
    filter: {
      fields: [
        { label: '部门', field: 'depId', control: 'choice', options: [] },
        {
          label: '客户',
          field: 'customerId',
          text: 'customerName',
          control: 'search',
          find: async () => ({ list: [], count: 0 }),
        },
        hiddenField('status'),
      ],
    },
    // Records the query without its page fields, so that the expectations name only filter and
    // scope. The empty array is a complete answer.
    load: async ({ pageNo: _, pageSize: __, ...query }: Query & PageQuery) => (sent.push(query), []),
    rows: [],
  })
  const about = shallowReactive({ officeId: 1 })
  const list = effectScope(true).run(() =>
    useList(kind, () => ({ ...about }), { begin: { depId: 11, customerId: 7, customerName: '华东钢构' } }),
  )!

  await list.reload()
  expect(sent.pop()).toEqual({ officeId: 1, depId: 11, customerId: 7, status: '' })
  expect(list.filter.value).toMatchObject({ customerName: '华东钢构' })

  list.setFilter({ status: '10' })
  await list.reload()
  expect(sent.pop()).toEqual({ officeId: 1, depId: '', customerId: '', status: '10' })

  // Nothing calls `reload` here: the changed scope alone must trigger the request, and the filter
  // set before must survive it.
  about.officeId = 2
  await expect.poll(() => sent.pop()).toMatchObject({ officeId: 2, status: '10' })
})
