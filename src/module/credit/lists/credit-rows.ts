import { openPage } from '@/host/windows'
import type { CreditStanding } from '@/api/credit'
import { app, type User } from '@/common/app'
import { same, type Code, type Id } from '@/common/types'
import type { FieldRow } from '@/ui/field-rows'
import type { QueryField } from '@/ui/fields'
import { creditDetailNew } from '../pages'

/** What the statuses from 1 on are called in lists. */
const statusTexts = [
  ...['草稿', '业务经办确认', '一级部门责任人确认', '客户管理部审核', '客户管理部经理确认', '已驳回'],
  ...['一级风控中', '二级风控中', '风控已完成', '已生效', '已拒绝', '已失效', '事业部分管总确认'],
  ...['风控小组长审核', '事业部总经理确认', '总经理审核', '二级责任人确认', '客户岗初审', '待法务审核'],
]

/** The short ways have statuses of their own, which only the server names. */
export const statusText = ({ creditStatus, creditStatusName }: Partial<CreditStanding>): string =>
  statusTexts[Number(creditStatus) - 1] || creditStatusName || statusTexts[0]!

export const creditTypeText = ({ creditType }: { creditType?: Code }): string =>
  app.getCrmDictDataLabel('credit_type', creditType)

/** Whoever applied may urge, unless it is with him or with a risk-control meeting. */
export const mayUrge = ({ createBy, creditStatus }: CreditStanding, { crmUserId }: User): boolean =>
  same(createBy?.id, crmUserId) && ![1, 6, 7, 8, 9].includes(Number(creditStatus))

export const openCredit = ({ id }: { id: Id }) => openPage(creditDetailNew, { creditId: id })

const head: FieldRow<CreditStanding>[] = [
  { label: '授信单号', value: 'creditCode', open: openCredit },
  { label: '授信部门', value: 'depName' },
]
const type: FieldRow<CreditStanding> = { label: '授信类型', value: creditTypeText }

export const effectiveRows: FieldRow<CreditStanding>[] = [
  ...head,
  {
    label: '审批额度',
    value: ({ approveMoney }) => (same(approveMoney, 0) || !approveMoney ? '--' : `${approveMoney}万`),
  },
  type,
]
export const pendingRows: FieldRow<CreditStanding>[] = [
  ...head,
  { label: '申请额度', value: ({ applyMoney }) => `${applyMoney ?? ''}万` },
  type,
  { label: '状态', value: statusText, tone: 'good' },
]

/** Narrows a list to the credits with a guarantee. */
export const guaranteeField = (label: string): QueryField<{ hasGuaranteeCond: string }> => ({
  label,
  field: 'hasGuaranteeCond',
  control: 'choice',
  start: 'false',
  options: [
    { value: 'false', text: '全部' },
    { value: 'true', text: '只看此类' },
  ],
})
