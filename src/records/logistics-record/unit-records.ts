/*
 * Configures two searchable lists for `listKind`, one of logistics visits and one of storage
 * credit investigations. Both spread the same texts and reuse the department and customer filters,
 * so a change to these shared constants affects both lists. Each list brings its own status codes,
 * server call, rows and detail page. The main difference is the shape of the items: visits keep
 * their code, creator and status in a nested object, while investigations are flat.
 */
import { openPage } from '@/host/windows'
import { getdLgInterviewPage4Company360, getLgInvestPage4Company360 } from '@/api/company'
import { getAllDepsByCompanyId } from '@/api/user'
import { day } from '@/common/dates'
import {
  creditInvestigateDetails,
  logisticsInterviewDetails,
} from '@/module/logistics-investigate/logistics-investigate-details/pages'
import { unitFields, withNames } from '@/records/unit/unit-fields'
import { logisticsVisitTypeList } from '@/records/visit/codes'
import { codeOptions } from '@/ui/input/fields'
import { listKind } from '@/ui/list/list-kind'

// Records about companies that store or transport goods, written by the staff of a unit.

const departments = withNames(
  unitFields(
    { 二级部门: 'createDepId' },
    { departments: (companyId = '', officeId) => getAllDepsByCompanyId(companyId, officeId) },
  ),
)
const customerName = {
  label: '客户名称',
  field: 'customerName',
  control: 'text',
  placeholder: '请输入客户名称关键字',
} as const
const asked = {
  // With 12 records the head reads 当前共有：12个.
  head: (count: number) => `当前共有：${count}个`,
  empty: '没有查询到相关数据',
}

/**
 * The status codes differ from those of `storageInvestigations`: 4 exists only here, 5 and 7 only
 * there.
 */
export const logisticsVisits = listKind({
  ...asked,
  title: '物流走访',
  filter: {
    title: '物流走访查询',
    fields: [
      ...departments,
      customerName,
      { label: '走访类型', field: 'interviewType', control: 'choice', options: logisticsVisitTypeList },
      { label: '走访日期', field: 'interviewStartTime', until: 'interviewEndTime', control: 'days' },
      {
        label: '状态',
        field: 'interviewStatus',
        control: 'choice',
        options: codeOptions('0 待提交 1 待复核 3 复核通过 4 已驳回'),
      },
    ],
  },
  load: getdLgInterviewPage4Company360,
  // Read from the item itself, unlike the code and status, which come from
  // `proLogisticsInterviewDetail`.
  name: (visit) => visit.customerName ?? '',
  rows: [
    { label: '表单编号', value: ({ proLogisticsInterviewDetail: visit }) => visit.interviewCode },
    {
      label: '创建人 / 时间',
      // A visit without a creator still gets a text, with nothing before the slash.
      value: ({ proLogisticsInterviewDetail: { createBy, createDate } }) =>
        `${createBy?.userName ?? ''} / ${day(createDate)}`,
    },
    { label: '二级部门', value: 'createDepName' },
    {
      label: '状态',
      value: ({ proLogisticsInterviewDetail: visit }) => visit.interviewStatusDesc,
      tone: 'state',
    },
  ],
  // The id is that of the nested visit. It is passed as `investId`, the same name that the page of
  // an investigation takes.
  open: ({ proLogisticsInterviewDetail: { id } }) => openPage(logisticsInterviewDetails, { investId: id }),
})

export const storageInvestigations = listKind({
  ...asked,
  title: '储运资信',
  filter: {
    title: '储运资信调查表查询',
    fields: [
      ...departments,
      customerName,
      {
        label: '考察人',
        field: 'ourMeetingStaff',
        control: 'text',
        placeholder: '请输入考察人名称关键字',
      },
      { label: '考察日期', field: 'investStartTime', until: 'investEndTime', control: 'days' },
      {
        label: '状态',
        field: 'investStatus',
        control: 'choice',
        options: codeOptions('0 待提交 1 待复核 3 复核通过 5 审核通过 7 待二级责任人复核'),
      },
    ],
  },
  load: getLgInvestPage4Company360,
  name: (table) => table.customerName ?? '',
  rows: [
    { label: '表单编号', value: 'investCode' },
    {
      label: '考察人 / 时间',
      // Without `ourMeetingStaff` the part before the slash stays empty instead of reading
      // "undefined".
      value: ({ ourMeetingStaff = '', interviewDate }) => `${ourMeetingStaff} / ${day(interviewDate)}`,
    },
    {
      label: '创建人 / 时间',
      value: ({ createName = '', createDate }) => `${createName} / ${day(createDate)}`,
    },
    { label: '二级部门', value: 'createDepName' },
    { label: '状态', value: 'investStatusDesc', tone: 'state' },
  ],
  open: ({ id }) => openPage(creditInvestigateDetails, { investId: id }),
})
