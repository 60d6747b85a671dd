/*
 * Configures the list of credit investigations: the filter form, the request that loads a page,
 * the rows of a card and the page that a card opens. Some choices in the filter depend on the
 * values already in the query, so the same list serves divisions, departments and companies. Names
 * and days are put into text here, while plain fields are read by their key.
 */
import { openPage } from '@/host/windows'
import { getInvestPage4Company360 } from '@/api/company'
import { day } from '@/common/dates'
import { inspectDetail2 } from '@/module/customer/inspect-detail/pages'
import { unitFields, withNames } from '@/records/unit/unit-fields'
import { hiddenField, withCurrent } from '@/ui/input/fields'
import { listKind } from '@/ui/list/list-kind'
import { investStatusList, investTypeList, officeInvestTypeList } from './codes'

/** Credit investigations by the staff of a unit. */
export const investigations = listKind({
  title: '资信调查表',
  filter: {
    title: '客户资信调查表查询',
    fields: [
      ...withNames(unitFields({ 二级部门: 'createDepId' })),
      { label: '客户名称', field: 'customerName', control: 'text', placeholder: '请输入客户名称关键字' },
      {
        label: '资信表类型',
        field: 'investType',
        control: 'choice',
        // A query with an `officeId` gets the longer list, which adds 7 关系维护. The type already in
        // the query is handed to `withCurrent` along with the options.
        options: ({ officeId, investType }) =>
          withCurrent(officeId ? officeInvestTypeList : investTypeList, 'invest_type', investType),
      },
      {
        label: '考察人',
        field: 'investigatorName',
        control: 'text',
        placeholder: '请输入考察人名称关键字',
      },
      { label: '考察日期', field: 'investStartTime', until: 'investEndTime', control: 'days' },
      {
        label: '状态',
        field: 'investStatus',
        control: 'choice',
        // Lists of departments don't offer 已驳回.
        options: ({ officeId, createCompanyId }) =>
          investStatusList.filter(({ value }) => officeId || createCompanyId || value !== '4'),
      },
      hiddenField('investYearForMB', '调查时间'),
    ],
  },
  load: getInvestPage4Company360,
  head: (count) => `共 ${count} 张`,
  empty: '没有查询到相关数据',
  name: ({ customerName }) => customerName ?? '',
  rows: [
    { label: '表单编号', value: 'investCode' },
    {
      label: '调查人 / 时间',
      // A missing investigator leaves the place before the slash empty instead of printing
      // "undefined".
      value: ({ investigatorName, investDate }) => `${investigatorName ?? ''} / ${day(investDate)}`,
    },
    {
      label: '创建人 / 时间',
      value: ({ createBy, createDate }) => `${createBy?.userName ?? ''} / ${day(createDate)}`,
    },
    { label: '二级部门', value: 'createDepName' },
    { label: '状态', value: 'investStatusDesc', tone: 'state' },
  ],
  // The detail page gets the id under the name `investId`, together with the form's code.
  open: ({ id, investCode }) => openPage(inspectDetail2, { investId: id, investCode }),
})
