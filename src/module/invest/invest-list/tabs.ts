/*
 * Builds the two tabs of the list of credit investigations. Both come from the same builder, so
 * they share the filter panel, the layout of a row and the tap that opens the record. They differ
 * in title, in the fixed set of states that they ask for and in the actions on a row. What the
 * user chooses in the filter reaches the server through `load`, page by page.
 */
import { openPage } from '@/host/windows'
import { getInvestPage, type CreditInvestigationForm } from '@/api/invest'
import { app } from '@/common/app'
import { dayInWords } from '@/common/dates'
import type { Code, PageQuery } from '@/common/types'
import { inspectDetail2 } from '@/module/customer/inspect-detail/pages'
import { investTypeList } from '@/records/investigation/codes'
import {
  cancelInvestigation,
  editInvestigation,
  listedReview,
  submitInvestigation,
} from '@/records/investigation/investigation-actions'
import { OPEN_STATES, whoseFields, type WorkingFilter } from '@/records/review/working-lists'
import type { RecordAction } from '@/ui/actions/record-action'
import type { QueryField } from '@/ui/input/fields'
import { listKind } from '@/ui/list/list-kind'

interface Filter extends WorkingFilter {
  investType: Code
  investigatorName: string
}

const fields: QueryField<Filter>[] = [
  ...whoseFields,
  { label: '考察类型', field: 'investType', control: 'choice', options: investTypeList },
  { label: '调查人', field: 'investigatorName', control: 'text' },
  { label: '考察日期', field: 'startDate', until: 'endDate', control: 'days' },
]

const tab = (title: string, statusList: string, actions?: RecordAction<CreditInvestigationForm>[]) =>
  listKind({
    title,
    filter: { title: '客户资信调查表查询', fields },
    // The panel uses general names for company, department and days; this query has its own, so
    // those four are taken out and renamed. `statusList` follows the spread, so the tab's states
    // win over a filter value of that name.
    load: ({ companyId, depId, startDate, endDate, ...query }: Filter & PageQuery) =>
      getInvestPage({
        ...query,
        statusList,
        createCompanyId: companyId,
        createDepId: depId,
        investStartTime: startDate,
        investEndTime: endDate,
      }),
    size: 4,
    wait: '加载中...',
    empty: '无记录！',
    name: ({ customerName }) => customerName ?? '',
    rows: [
      { label: '资信调查表单号', value: 'investCode' },
      { label: '二级部门', value: 'createDepName' },
      {
        label: '考察类型',
        value: ({ investType }) => app.getCrmDictDataLabel('invest_type', investType),
      },
      { label: '考察时间', value: 'investDate', as: dayInWords },
      { label: '状态', value: 'investStatusDesc', tone: 'state' },
    ],
    open: ({ id }) => openPage(inspectDetail2, { investId: id }),
    actions,
  })

/**
 * Reviewed records get no actions: `done` leaves the third argument out.
 */
export const tabs = {
  done: tab('已审核', '2,3,5'),
  pending: tab('待处理', OPEN_STATES, [
    editInvestigation,
    cancelInvestigation,
    submitInvestigation,
    listedReview,
  ]),
}
