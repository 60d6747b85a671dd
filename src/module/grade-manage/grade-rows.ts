import { openPage } from '@/host/windows'
import type { ScoreSheet, ScoreSheetItem } from '@/api/grade'
import { dashIfZero, plain, wanYuan, type Amount } from '@/common/amounts'
import type { User } from '@/common/app'
import { day } from '@/common/dates'
import { same } from '@/common/types'
import { openCustomerInNewWindow } from '@/records/customer/open-customer'
import type { RecordAction } from '@/ui/actions/record-action'
import { orDashes, type FieldRow } from '@/ui/field-rows'
import { codeOptions, optionText } from '@/ui/input/fields'
import { gradeAudit } from './pages'

/** The leader named on the sheet decides first (status 2), then the customer department (status 3). */
export const gradeAction = (user: Pick<User, 'crmUserId' | 'isPrivilege'>): RecordAction<ScoreSheet> => ({
  title: '处理',
  primary: true,
  when: ({ gradeStatus, companyLeader }) =>
    (same(gradeStatus, 2) && same(companyLeader, user.crmUserId)) ||
    (same(gradeStatus, 3) && user.isPrivilege('grade-proGradeMain-customer')),
  record: ({ id }) => `score sheet ${id}`,
  open: (detail) => openPage(gradeAudit, { detail }),
})

export const openSheetCustomer = ({ customerId, customerName = '' }: ScoreSheet) =>
  openCustomerInNewWindow({ customerId, customerName })

export const applicant = ({ createBy, depName }: ScoreSheet) =>
  `${createBy?.userName || '--'} / ${depName || '--'}`

/** Customer and state of a score sheet. */
export const headRows: FieldRow<ScoreSheet>[] = [
  {
    label: '客商',
    value: 'customerName',
    as: orDashes,
    open: openSheetCustomer,
    canOpen: ({ customerId }) => !!customerId,
  },
  { label: '状态', value: 'gradeStatusDesc', as: orDashes, tone: 'state' },
]

export const factRows: FieldRow<ScoreSheet>[] = [
  { label: '评分单号', value: 'gradeCode' },
  { label: '岚衡行业分类', value: 'customerClassify', as: orDashes },
  { label: '评分模型', value: 'templeteName', as: orDashes },
  { label: '申请人/部门', value: applicant },
]

const sources = codeOptions('1 审计报告 2 盖章财务 3 未盖章财务 4 工商财务数据 5 现场调查数据 6 工商财务大数')
const money = (label: string, value: keyof ScoreSheet): FieldRow<ScoreSheet> => ({
  label,
  value,
  as: (amount: Amount) => wanYuan(amount, dashIfZero(plain)),
})
export const financialRows: FieldRow<ScoreSheet>[] = [
  { label: '数据来源', value: ({ dataSource }) => optionText(sources, dataSource) },
  { label: '财报时间', value: ({ financialDate }) => day(financialDate) || '--' },
  money('主营业务收入', 'mainBusinessIncome'),
  money('主营业务成本', 'mainBusinessCost'),
  money('前一年主营业务收入', 'lastyearMainBusinessIncome'),
  money('资产总额', 'totalAssets'),
  money('负债总额', 'totalLiabilities'),
  money('净资产', 'netAsset'),
  money('净利润', 'retainedProfits'),
  money('流动资产', 'currentAssets'),
  money('存货', 'inventory'),
  money('流动负债', 'currentLiabilities'),
]

/** Details of a score for which the table has no room. */
export const itemRows: FieldRow<ScoreSheetItem>[] = [
  { label: '评分条目', value: 'scoringItems', as: orDashes },
  { label: '评分项', value: 'scoringClass', as: orDashes },
  { label: '填写说明', value: 'criteria', as: orDashes },
  { label: '上次得分系数', value: 'lastScoringCoefficient', as: orDashes },
]
