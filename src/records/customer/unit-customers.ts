import { getCustomersOfUnit, type UnitCustomerFilter } from '@/api/unit'
import type { PageQuery, UnitRef } from '@/common/types'
import { hiddenField } from '@/ui/input/fields'
import { listKind } from '@/ui/list/list-kind'
import { classByTypeAndUnit } from './class-fields'
import { customerTypeList } from './codes'
import { classRow, creditTags, openListedCustomer } from './list-rows'

/**
 * The server can filter by the month in which customers were added, but not by the year. Lists opened from the figure
 * of a year therefore contain the customers of all years, and say so: "新增年份：全部".
 */
interface Added {
  addedIn?: '全部'
}

/** The customers of a unit. */
export const unitCustomers = listKind({
  title: '客户',
  filter: {
    title: '客户查询',
    fields: [
      { label: '客户名称', field: 'customerName', control: 'text' },
      { label: '类型', field: 'customerType', control: 'choice', options: customerTypeList },
      ...classByTypeAndUnit,
      { label: '省份', field: 'provinceName', control: 'text' },
      { label: '行政区域', field: 'cityName', control: 'text', placeholder: '请输入关键字' },
      hiddenField('queryDate', '新增月份'),
      hiddenField('crmAttr'),
      { ...hiddenField('addedIn', '新增年份'), isLocal: true },
    ],
  },
  load: ({ officeId, companyId, depId, ...query }: UnitCustomerFilter & Added & UnitRef & PageQuery) =>
    getCustomersOfUnit(query, { officeId, companyId, depId }),
  wait: '加载中...',
  head: (count, _sums, _rows, { queryDate }) => `${queryDate ? '新增' : '全部'} 客户共${count}家`,
  name: ({ customerName }) => customerName,
  tags: creditTags,
  rows: [classRow],
  // Open suppliers as type 1 (customer), too.
  open: (row) => openListedCustomer({ ...row, customerType: 1 }),
})
