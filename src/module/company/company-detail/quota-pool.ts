/*
 * Describes the list of customers who share the quota of one division, with its columns, name
 * filter and loader. The division's id is held by the closure, so each request and each detail
 * page opened from the list belong to the same division.
 */
import { openPage } from '@/host/windows'
import { getQuotaPool, type PooledCustomer } from '@/api/quota-pool'
import { fixed, type Amount } from '@/common/amounts'
import type { Id, PageQuery } from '@/common/types'
import { quotaPoolDetail } from '@/module/office/office-detail/pages'
import { listKind } from '@/ui/list/list-kind'
import type { ValueColumn } from '@/ui/table/columns'

const amount = (label: string, value: 'total' | 'occupancyQuota' | 'lockQuota') =>
  ({ label: `${label}(万元)`, value, as: (quota: unknown) => fixed(quota as Amount) }) as const

/** Customers who share the quota of a division. */
export const quotaPoolOf = (orgId: Id) => {
  const columns: ValueColumn<PooledCustomer>[] = [
    {
      label: '客户名称',
      value: 'customerName',
      text: true,
      // The tapped row goes along as `detail`, which gives the next page the figures already
      // loaded here.
      open: (customer) =>
        openPage(quotaPoolDetail, {
          orgId,
          customerId: customer.customerId,
          customerName: customer.customerName,
          detail: customer,
        }),
    },
    { ...amount('总额度', 'total'), sort: 'ascending' },
    amount('已占用', 'occupancyQuota'),
    amount('锁定', 'lockQuota'),
  ]
  return listKind({
    title: '额度池',
    size: 15,
    filter: {
      title: '额度池查询',
      fields: [
        {
          label: '客户名称',
          field: 'customerName',
          control: 'text',
          placeholder: '请输入客户名称关键字',
        },
      ],
    },
    // `orgId` stands after the spread, so no field of the query can replace the division.
    load: (query: { customerName: string } & PageQuery) => getQuotaPool({ ...query, orgId }),
    columns,
    empty: '额度池中暂无客户',
  })
}
