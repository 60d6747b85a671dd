import type { CreditApplication } from '@/api/credit'
import { firstGiven, readAmount } from '@/common/amounts'
import type { Fields } from '@/common/http'
import { same, type Code } from '@/common/types'
import type { Choice, Decision, DecisionStep } from '@/ui/decision/step'
import { creditChoices, creditCode } from './credit-choices'

/** What some steps ask for besides the opinion. */
export interface StepEntry {
  amount: Code
  /** The risk-control level. */
  level: Code
  /** Credit investigations and visits that go back together with the application, in the order of their ticks. */
  invests: Code[]
  visits: Code[]
  /** All visits that could go back. */
  offered: Code[]
}

type Verdict = 'pass' | 'refuse' | 'reject'
const verdictOf = ({ code }: Choice): Verdict =>
  code === creditCode.pass ? 'pass' : code === creditCode.refuse ? 'refuse' : 'reject'

type Of<Value> = (record: CreditApplication) => Value

export interface CreditStep {
  title: string | Of<string>
  opinion?: DecisionStep['opinion']
  /** What a choice is called or says here, by its code. */
  choices?: Record<number, Partial<Choice>>
  /** The server's operations: one for passing, one for everything else. */
  paths: [pass: string, other: string] | Of<[pass: string, other: string]>
  /** The field that carries the opinion. */
  field: string | Of<string>
  /** `oType` of each verdict. */
  types?: Partial<Record<Verdict, string>>
  /** Fields of this step alone; they come after the common ones and may change them. */
  fields?(verdict: Verdict, record: CreditApplication, entry: StepEntry): Fields
  /** A pass carries the opinion alone. */
  barePass?: boolean
  /** From which status the application runs again; the second one as a rule, none where no step can be picked. */
  restart?: Of<Code>
  /** Where it goes back to can't be picked. */
  withoutNodes?: boolean
  confirmPass?: string
  /** The amount that a pass sets: what it starts from, and what shows while another choice is made. */
  amount?: { start: Of<Code | undefined>; otherwise: Of<Code | undefined> }
  /** The risk-control level can be changed. */
  level?: boolean
  /** Visits go back too: "ticked" those that the user chooses, "all" whatever could. */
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

/** The short ways of small amounts and of the white list, by their risk-control levels. */
const shortWays: Record<string, { paths: [string, string]; restart: number }> = {
  3: { paths: ['companyAudits', 'operateTypeBycompany'], restart: 30 },
  4: { paths: ['officeAudits', 'operateTypeByOffice'], restart: 60 },
  6: { paths: ['whiteAudits', 'operateTypeByWhite'], restart: 74 },
}
const shortWay = ({ riskCtrlLevel }: CreditApplication) => shortWays[String(riskCtrlLevel)] ?? shortWays[3]!

/** The steps of a credit application, by the pages that they are decided on. */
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
  /** All steps of the short ways. */
  short: {
    title: '授信审批确认',
    paths: (record) => shortWay(record).paths,
    restart: (record) => shortWay(record).restart,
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

/** A setting that may depend on the application. */
export const settled = <Value>(value: Value | Of<Value>, record: CreditApplication): Value =>
  typeof value === 'function' ? (value as Of<Value>)(record) : value

export const choicesOf = ({ choices = {}, withoutNodes }: CreditStep): Choice[] =>
  creditChoices.map((choice) => ({
    ...choice,
    node: choice.node && !withoutNodes,
    ...choices[choice.code as number],
  }))

/** Where a decision goes, and what goes with it. */
export function creditPost(
  step: CreditStep,
  record: CreditApplication,
  { choice, node, opinion }: Decision,
  entry: StepEntry,
): [operation: string, fields: Fields] {
  const verdict = verdictOf(choice)
  const operation = settled(step.paths, record)[verdict === 'pass' ? 0 : 1]
  const remark = { id: record.id, [settled(step.field, record)]: opinion }
  if (verdict === 'pass' && step.barePass) return [operation, remark]

  const type = (step.types ?? { refuse: '2', reject: '1' })[verdict]
  // Mended, it comes straight back to this step, or runs through all of them again.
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
