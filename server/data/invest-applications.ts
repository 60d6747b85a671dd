/*
 * Defines the three-step review of applications for an investigation and supplies sample details
 * for them. The first step goes to the person in logisticsDirector, while the other two name a
 * permission key instead of a field. In the details, an odd index drops the first contact and adds
 * the optional fields; for an even index the spread of `false` or 0 adds nothing.
 */
import type { InvestApply } from '@/api/invest-application'
import { daysAgo } from './days'
import type { Written } from './logistics-records'
import { step, type Workflow } from './workflows'

/**
 * Omits the keys of Written from InvestApply so that the types in Written hold for fields that
 * both declare.
 */
export type InvestApplication = Written &
  Omit<InvestApply, keyof Written> & { applyStatus: number; logisticsDirector?: number }

const steps = [
  step<InvestApplication>(10, '物流总监审核', 'logisticsDirector'),
  step<InvestApplication>(20, '物流部审核', undefined, 'logistics-department-auditing'),
  step<InvestApplication>(30, '物流部经理审核', undefined, 'logistics-department-manager-auditing'),
]
const GRANTED = 40

export const investApplicationWorkflow: Workflow<InvestApplication> = {
  busiType: 'pro_logistics_invest_apply',
  busiName: '考察申请',
  steps: () => steps,
  otherStatuses: { 5: '已驳回', [GRANTED]: '审核通过' },
  passed: GRANTED,
  rejected: 5,
  statusOf: ({ applyStatus }) => applyStatus,
  // auditDate copies updateDate at the moment of granting, so updateDate has to be current before
  // this call. Any other status clears auditDate.
  setStatus: (apply, applyStatus, applyStatusName) =>
    Object.assign(apply, {
      applyStatus,
      applyStatusName,
      auditDate: applyStatus === GRANTED ? apply.updateDate : undefined,
    }),
  message: ({ customerId, customerName, createName }) => ({
    customerId,
    content: `${createName}申请考察${customerName}，请您审核。`,
  }),
}

/** Details of an application. Every other one has only the required fields. */
export const findingsOfApplication = ({ createDepName, createName }: Written, index: number) => ({
  depName: createDepName,
  createUser: createName,
  investTypeName: index % 3 ? '供应商考察' : '项目考察',
  investDateReqName: ['一周内', '两周内', ''][index % 3],
  reportDate: index % 10 === 5 || index % 10 === 7 ? daysAgo(index * 11) : undefined,
  proContacts: [
    { contactName: '钱雨泽', contactPosition: '仓储部经理', contactPhone: '13800023451' },
    { contactName: '俞安澜', contactPhone: '13800023452', contactEmail: 'yuanlan@example.com' },
  ].slice(index % 2),
  creditMoney: 1200 + index * 150,
  monthlyCooperationVolume: 1.5,
  ...(index % 2 && {
    address: '江苏省太仓市浮桥镇新港路 88 号',
    cargoKind: '热轧卷板、中厚板',
    upstreamCustomer: '连云港汇砺钢铁有限公司',
    downstreamCustomer: '苏州启屿精密管业有限公司',
    businessType: '存货质押，凭提单放货',
    logisticsRemark: '库区紧邻码头，建议尽快安排现场考察。',
  }),
})
