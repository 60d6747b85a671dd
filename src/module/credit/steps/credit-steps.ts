import type { CreditApplication } from '@/api/credit'
import { firstGiven, readAmount } from '@/common/amounts'
import type { Fields } from '@/common/http'
import { same, type Code } from '@/common/types'
import type { Choice, Decision, DecisionStep } from '@/ui/decision/step'
import { creditChoices, creditCode } from './credit-choices'

/** Input of some steps besides the opinion. */
export interface StepEntry {
  amount: Code
  /** The risk-control level. */
  level: Code
  /** Investigations and visits that are sent back together with the application, in the order of the user's ticks. */
  invests: Code[]
  visits: Code[]
  /** All visits that could be sent back. */
  offered: Code[]
}

type Verdict = 'pass' | 'refuse' | 'reject'
const verdictOf = ({ code }: Choice): Verdict =>
  code === creditCode.pass ? 'pass' : code === creditCode.refuse ? 'refuse' : 'reject'

type Of<Value> = (record: CreditApplication) => Value

export interface CreditStep {
  title: string | Of<string>
  opinion?: DecisionStep['opinion']
  /** Labels or texts of choices that differ at this step, by code. */
  choices?: Record<number, Partial<Choice>>
  /** Operations of the server: the first for a pass, the second for any other decision. */
  paths: [pass: string, other: string] | Of<[pass: string, other: string]>
  /** The field that carries the opinion. */
  field: string | Of<string>
  /** `oType` of each verdict. */
  types?: Partial<Record<Verdict, string>>
  /** Further fields of this step. They are added last, so they may overwrite common ones. */
  fields?(verdict: Verdict, record: CreditApplication, entry: StepEntry): Fields
  /** A pass sends only the opinion. */
  barePass?: boolean
  /** Status at which a rejected application starts again: 2 by default, "" where the user can't pick a step. */
  restart?: Of<Code>
  /** The user can't pick the step to which the application goes back. */
  withoutNodes?: boolean
  confirmPass?: string
  /** Amount that a pass sets: `start` is its initial value, `otherwise` is shown for any other choice. */
  amount?: { start: Of<Code | undefined>; otherwise: Of<Code | undefined> }
  /** The user can change the risk-control level. */
  level?: boolean
  /** Visits are sent back together with the application: only those that the user ticks, or all. */
  materials?: 'ticked' | 'all' | Of<'ticked' | undefined>
}

const advised = ({ adviceMoney }: CreditApplication) => readAmount(adviceMoney) || undefined
const advisedOrApplied = ({ adviceMoney, applyMoney }: CreditApplication) =>
  readAmount(firstGiven(adviceMoney, applyMoney)) ?? 0

const backHere = { [creditCode.return]: { words: '驳回后直接到本节点' } }
const noMaterials = { rejectInvest: false, rejectInterview: false }

/** The customer management department sets amount and level with every decision. */
const management = {
  types: { pass: '1', refuse: '3', reject: '2' },
  level: true,
}
const division = {
  paths: ['officeOpinionConfirm', 'officeOpinionOperate'] as [string, string],
  field: 'officeOpinion',
  choices: backHere,
}
/** Risk control sets the amount when it passes. */
const riskControl = {
  paths: ['riskAuditConfirm', 'riskAuditOperate'] as [string, string],
  field: 'riskOpinion',
  choices: backHere,
}
const isSupervisor = ({ creditStatus }: CreditApplication) => same(creditStatus, 40)

/** Short workflows for small amounts (3 and 4) and the white list (6), by risk-control level. */
const shortWorkflows: Record<string, { paths: [string, string]; restart: number }> = {
  3: { paths: ['companyAudits', 'operateTypeBycompany'], restart: 30 },
  4: { paths: ['officeAudits', 'operateTypeByOffice'], restart: 60 },
  6: { paths: ['whiteAudits', 'operateTypeByWhite'], restart: 74 },
}
const shortWorkflow = ({ riskCtrlLevel }: CreditApplication) =>
  shortWorkflows[String(riskCtrlLevel)] ?? shortWorkflows[3]!

/** Approval steps of a credit application, by the `setting` of their pages. */
export const creditSteps = {
  operation: {
    title: (record) => (isSupervisor(record) ? '商务主管确认' : '业务经办确认'),
    paths: ['firstRemarksConfirm', 'firstRemarksOperate'],
    field: (record) => (isSupervisor(record) ? 'preRemarks' : 'firstRemarks'),
    fields: (_, record) => (isSupervisor(record) ? { creditStatus: record.creditStatus } : {}),
  },
  firstLevel: {
    title: '一级责任人确认',
    paths: ['secondRemarksConfirm', 'secondRemarksOperate'],
    field: 'secondRemarks',
    fields: (verdict, _, { offered }) =>
      verdict === 'refuse'
        ? noMaterials
        : verdict === 'reject'
          ? { rejectItvIds: '', rejectInvestId: '', adoptItvIds: offered.join(), adviceMoney: '' }
          : {},
    choices: backHere,
    materials: 'all',
  },
  secondLevel: {
    title: '二级部门责任人确认',
    opinion: { placeholder: '请输入确认意见' },
    paths: ['towLevelRemarksConfirm', 'towLevelRemarksOperate'],
    field: 'thirdRemarks',
    fields: (verdict) => (verdict === 'refuse' ? noMaterials : {}),
  },
  customerPost: {
    title: '客户岗初审',
    paths: ['threeLevelConfirm', 'threeLevelOperate'],
    field: 'preRemarks',
    fields: (verdict) => (verdict === 'refuse' ? { rejectStatus: '', newStatus: '' } : {}),
    barePass: true,
    choices: backHere,
  },
  management: {
    ...management,
    title: '客户管理部审核',
    paths: ['managementOpinionAudit', 'managementOpinionAudit'],
    field: 'firstOpinion',
    choices: { [creditCode.pass]: { opinion: '同意。' }, ...backHere },
    amount: { start: advisedOrApplied, otherwise: advisedOrApplied },
    fields: (verdict, { creditStatus }, { amount, level, visits, invests }) => ({
      adviceMoney: amount,
      riskCtrlLevel: level,
      ...(verdict === 'reject' && {
        rejectItvIds: visits.join(),
        rejectInvestId: invests.join(),
        creditStatus,
      }),
    }),
    materials: 'ticked',
  },
  managementLeader: {
    ...management,
    title: '客户管理部经理审核',
    paths: ['secondOpinionAudit', 'secondOpinionAudit'],
    field: 'secondOpinion',
    choices: {
      [creditCode.pass]: { opinion: '同意。' },
      [creditCode.return]: { label: '驳回后直接到本节点' },
    },
    amount: { start: (record) => advisedOrApplied(record) || undefined, otherwise: advisedOrApplied },
    fields: (_, __, { amount, level }) => ({ adviceMoney: amount, riskCtrlLevel: level }),
    withoutNodes: true,
    restart: () => '',
  },
  deputy: {
    ...division,
    title: '事业部分管总审核',
    opinion: { rows: 5, placeholder: '请输入审核意见' },
  },
  divisionLeader: {
    ...division,
    title: '事业部总经理审核',
  },
  riskLeader: {
    ...riskControl,
    title: '风控小组长审核',
    amount: { start: advised, otherwise: advisedOrApplied },
    fields: (verdict, { creditStatus }, { amount }) => ({
      adviceMoney: verdict === 'pass' ? amount : '',
      riskCtrlLevel: '1',
      ...(verdict === 'reject' && { creditStatus }),
    }),
  },
  generalManager: {
    ...riskControl,
    title: '总经理审核',
    amount: { start: advised, otherwise: advised },
    fields: (verdict, { creditStatus }, { amount }) => ({
      adviceMoney: verdict === 'refuse' ? '' : amount,
      riskCtrlLevel: '1',
      ...(verdict === 'reject' && { creditStatus }),
    }),
  },
  law: {
    title: '法务审核',
    opinion: { max: 600, placeholder: '请填写审核意见~~', required: '请填写您的审核意见。' },
    paths: ['lawConfirm', 'lawOperate'],
    field: 'riskReq.lawOpinion',
    fields: (verdict) => (verdict === 'refuse' ? { rejectStatus: '2' } : {}),
    confirmPass: '请再次确定您的审核意见！',
  },
  /** All steps of the short workflows. */
  short: {
    title: '授信审批确认',
    paths: (record) => shortWorkflow(record).paths,
    restart: (record) => shortWorkflow(record).restart,
    field: 'preRemarks',
    types: { pass: '1', refuse: '2', reject: '1' },
    fields: (verdict, _, { visits, invests }) =>
      verdict === 'pass'
        ? { rejectStatus: '' }
        : {
            ...(verdict === 'refuse' && { rejectStatus: '', newStatus: '' }),
            rejectItvIds: visits.join(),
            rejectInvestId: invests.join(),
          },
    choices: backHere,
    materials: ({ creditStatus }) => ([4, 50, 72].includes(Number(creditStatus)) ? 'ticked' : undefined),
  },
} satisfies Record<string, CreditStep> as Record<string, CreditStep>

/** Returns a setting that may be a function of the application. */
export const valueFor = <Value>(value: Value | Of<Value>, record: CreditApplication): Value =>
  typeof value === 'function' ? (value as Of<Value>)(record) : value

export const choicesOf = ({ choices = {}, withoutNodes }: CreditStep): Choice[] =>
  creditChoices.map((choice) => ({
    ...choice,
    node: choice.node && !withoutNodes,
    ...choices[choice.code as number],
  }))

/** Operation and fields that send a decision to the server. */
export function creditPost(
  step: CreditStep,
  record: CreditApplication,
  { choice, node, opinion }: Decision,
  entry: StepEntry,
): [operation: string, fields: Fields] {
  const verdict = verdictOf(choice)
  const operation = valueFor(step.paths, record)[verdict === 'pass' ? 0 : 1]
  const remark = { id: record.id, [valueFor(step.field, record)]: opinion }
  if (verdict === 'pass' && step.barePass) return [operation, remark]

  const type = (step.types ?? { refuse: '2', reject: '1' })[verdict]
  // The corrected application returns to this step, or passes all steps again.
  const rejectStatus =
    choice.code === creditCode.return ? record.creditStatus : (step.restart?.(record) ?? '2')
  return [
    operation,
    {
      ...remark,
      updateDate: record.updateDate || new Date(),
      ...(type && { oType: type }),
      ...(verdict === 'reject' && { rejectStatus, ...(!step.withoutNodes && { newStatus: node }) }),
      ...step.fields?.(verdict, record, entry),
    },
  ]
}
