/*
 * Describes the lists of records that belong to one customer: how each is loaded, headed and laid
 * out, and which page a tapped record opens. The investigation and steel lists share a status
 * filter and ask without page numbers, while the two logistics lists load page by page.
 * `recordLists` gathers them with the finance credits. Its keys have to match the `setting` texts
 * in `pages.ts`, such as 'steelMills', so rename both together.
 */
import { openPage } from '@/host/windows'
import { getCustProCstmrInvestInfoList, getProCstmrSteelList } from '@/api/customer-records'
import type { CreditInvestigationForm } from '@/api/invest'
import { findInvestApplications } from '@/api/invest-application'
import { findInvestReports } from '@/api/logistics-invest-report'
import { day } from '@/common/dates'
import { same, type PageQuery } from '@/common/types'
import { inspectDetail2 } from '@/module/customer/inspect-detail/pages'
import {
  investApplyDetail,
  investigateReportDetails,
} from '@/module/logistics-investigate/logistics-investigate-details/pages'
import type { OfCustomer } from '@/records/customer/of-customer'
import { orDashes, type FieldRow } from '@/ui/field-rows'
import { listKind } from '@/ui/list/list-kind'
import { financeCredits } from './customer-credits'
import { steelDetail2 } from './pages'

/** 1 submitted, 3 reviewed, 5 approved. Drafts and rejected forms are left out. */
const investStatusList = '1,3,5'

/**
 * Shared by the two lists whose records hold the creator as an object. Just the label differs.
 */
const writtenBy = (label: string): FieldRow<Pick<CreditInvestigationForm, 'createBy' | 'createDate'>> => ({
  label,
  // If the creator is missing, the part before the slash stays empty and the date is still shown.
  value: ({ createBy, createDate }) => `${createBy?.userName ?? ''} / ${day(createDate)}`,
})

const investigations = listKind({
  title: '客户资信调查表',
  // The filter goes along as one comma-separated text, not as an array.
  load: ({ customerId }: OfCustomer) => getCustProCstmrInvestInfoList({ customerId, investStatusList }),
  wait: '加载中',
  head: (count) => `共${count}份`,
  name: ({ investCode }) => investCode,
  rows: [
    writtenBy('考察人/时间'),
    { label: '二级部门', value: 'createDepName' },
    { label: '状态', value: 'investStatusDesc', tone: 'state' },
  ],
  open: ({ id }) => openPage(inspectDetail2, { investId: id }),
})

const steelMills = listKind({
  title: '生产信息表',
  load: ({ customerId }: OfCustomer) => getProCstmrSteelList({ customerId, investStatusList }),
  wait: '加载中',
  head: (count) => `共${count}份`,
  // The code belongs to the nested steel record, not to the form around it. A missing code gives
  // an empty name.
  name: ({ proCstmrSteel }) => proCstmrSteel.steelCode ?? '',
  rows: [
    writtenBy('创建人/时间'),
    { label: '创建部门', value: 'createDepName' },
    { label: '状态', value: 'investStatusDesc', tone: 'state' },
  ],
  // Two ids are in play: `id` is that of the form and goes out as `investId`, the nested one is
  // that of the steel record. Swapping them would ask for the wrong records.
  open: ({ id, proCstmrSteel: { id: steelId, steelCode } }) =>
    openPage(steelDetail2, { investId: id, steelId, steelCode }),
})

/**
 * The two rows for approval and completion dates appear only once their date is set, so a fresh
 * application shows neither.
 */
const applications = listKind({
  title: '物流考察申请',
  // Passes on the page number and size, and no status filter, unlike the lists above.
  load: ({ customerId, pageNo, pageSize }: OfCustomer & PageQuery) =>
    findInvestApplications({ customerId, pageNo, pageSize }),
  wait: '加载中',
  head: (count) => `共${count}份`,
  name: ({ applyCode }) => applyCode,
  rows: [
    { label: '创建部门', value: 'depName' },
    {
      label: '创建人 / 时间',
      // `createUser` is already the name here, not an object, so `writtenBy` can't be used.
      value: ({ createUser, createDate }) => `${createUser ?? ''} / ${day(createDate)}`,
    },
    { label: '考察类型', value: 'investTypeName', as: orDashes },
    { label: '时间要求', value: 'investDateReqName', as: orDashes },
    { label: '通过时间', value: 'auditDate', when: ({ auditDate }) => !!auditDate },
    { label: '考察完成时间', value: 'reportDate', when: ({ reportDate }) => !!reportDate },
    { label: '状态', value: 'applyStatusName', tone: 'state' },
  ],
  // This page expects the id as `busId`, while the other detail pages opened here take `investId`.
  open: ({ id }) => openPage(investApplyDetail, { busId: id }),
})

const reports = listKind({
  title: '物流考察报告',
  load: ({ customerId, pageNo, pageSize }: OfCustomer & PageQuery) =>
    findInvestReports({ customerId, pageNo, pageSize }),
  wait: '加载中',
  head: (count) => `共${count}份`,
  name: ({ reportCode }) => reportCode,
  rows: [
    {
      label: '考察类型',
      // 0 is a real type here, so the value is compared and not tested for truth. Anything other
      // than 1 or 0 leaves the text empty.
      value: ({ investType }) => (same(investType, 1) ? '供应商考察' : same(investType, 0) ? '项目考察' : ''),
    },
    { label: '创建单位', value: 'requireDepName' },
    { label: '仓库名称', value: ({ warehouse }) => warehouse?.warehouseName ?? '--' },
    { label: '创建人', value: ({ createBy }) => createBy?.userName },
  ],
  open: ({ id }) => openPage(investigateReportDetails, { investId: id }),
})

/** Records of a customer, by the `setting` of their pages. */
export const recordLists = { financeCredits, investigations, steelMills, applications, reports }
