import { fire, openPage } from '@/host/windows'
import { viewInit, type CompanyBrowseRecord, type OutsideCompany } from '@/api/customer-lists'
import { day } from '@/common/dates'
import { same } from '@/common/types'
import { customerDetailNew, qichaDetail } from '@/module/customer/customer-detail/pages'
import type { FieldRow, Tag } from '@/ui/field-rows'
import { askServer } from '@/ui/data/requests'
import { customerSelectList } from './pages'

/** True if a company of the outside register is also a customer, or if its status is missing. */
export const isCustomer = ({ type, crmCustomerStatus, crmQichaCompanyId }: OutsideCompany) =>
  same(type, 1) && !['', '0'].includes(String(crmCustomerStatus ?? '?')) && !!crmQichaCompanyId

export const syncTags = (hit: OutsideCompany): Tag[] =>
  isCustomer(hit) && same(hit.crmCustomerStatus, 2) ? [{ text: '已同步', tone: 'good' }] : []

export const hitRows: FieldRow<OutsideCompany>[] = [
  { label: '法人代表', value: ({ company }) => company?.operName || '--' },
  { label: '成立时间', value: ({ company }) => day(company?.startDate) },
]

export const browseRows: FieldRow<CompanyBrowseRecord>[] = [
  { label: '查询人', value: ({ createBy, origin }) => `${createBy?.userName ?? ''} / ${origin || '--'}` },
  { label: '查询时间', value: 'createDate', as: day },
]

/**
 * Opens the 360-degree view of a customer. For any other company it opens the page in the outside register and records
 * that.
 */
export function openCompany(company: OutsideCompany): void {
  const { id, type, qichaCompanyId, qichaUrl = '' } = company
  const { companyName, keyNo } = company.company ?? {}
  if (isCustomer(company) && id) {
    openPage(customerDetailNew, { custId: id, custName: companyName }, { fresh: true })
    return
  }
  const key = qichaCompanyId || keyNo
  if (!same(type, 1) && key) void record(key)
  openPage(qichaDetail, { qichaUrl })
}

async function record(key: string) {
  if (await askServer(() => viewInit(key), { fail: false })) fire(customerSelectList, 'refreshBrowseList')
}
