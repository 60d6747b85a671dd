import type { OperationResult } from '@/common/types'
import { chinaTime } from '@/common/dates'
import { now, userRecord, type Data } from './data'
import { sentBackOf, toDosOf } from './data/messages'
import { mayDecide, moveTo, stepOf, type Decided, type Workflow } from './data/workflows'
import { done, refuse, type Ask } from './operation'

/** Whether a record is no longer what the user has seen; a form gives its time back as a text or as a date. */
const hasChanged = ({ updateDate }: Decided, seen?: string) =>
  !!seen && seen !== updateDate && Date.parse(seen) !== chinaTime(updateDate).getTime()

/** Notes what the user has done about a record. */
export function log({ data, user }: Ask, busiId: number, operateName: string, logDesc = ''): void {
  data.logs.push({
    busiId,
    createBy: userRecord(user),
    createDate: now(),
    operateName,
    logDesc,
    remarks: 'APP',
  })
}

/** Nobody has to do anything more about a record as it was. */
export function endToDos({ messages }: Data, { busiType }: { busiType: string }, { id }: Decided): void {
  for (const message of messages)
    if (message.busiType === busiType && message.bussId === id) message.done = true
}

/** What there was to do about a record is done, and those whose turn it is now get a message. */
export function tellNext<Row extends Decided>(data: Data, workflow: Workflow<Row>, row: Row): void {
  endToDos(data, workflow, row)
  const next = [...toDosOf(workflow, row, data.people), ...sentBackOf(workflow, row)]
  data.messages.unshift(...next.map((each, index) => ({ ...each, id: 7001 + data.messages.length + index })))
}

export type Verdict = 'pass' | 'refuse' | 'reject'
/** What the log says of them, where the step's name alone would read like a pass. */
const verdicts: Record<Verdict, string> = { pass: '', refuse: '拒绝', reject: '驳回' }

interface Decision {
  opinion?: string
  /** The status that a rejection leads to, if it names one. */
  to?: string
  /** From there it comes straight back to this step. */
  returns?: boolean
}

/** Takes a decision about a record of any kind if it is the user's turn, and about the record as it stands. */
export function decide<Row extends Decided>(
  ask: Ask,
  workflow: Workflow<Row>,
  row: Row | undefined,
  verdict: Verdict,
  { opinion, to, returns }: Decision = {},
): OperationResult {
  const { data, user, fields } = ask
  const step = row && stepOf(workflow, row)
  if (!step || !mayDecide(workflow, row, user)) return refuse('该申请不在您的审批环节，请刷新后再试')
  if (hasChanged(row, fields.updateDate)) return refuse('该申请已被修改，请刷新后再试')

  const steps = workflow.steps(row)
  const back = Number(to || (workflow.rejected ?? steps[0]!.status))
  const place = steps.findIndex(({ status }) => status === step.status)
  const next = {
    pass: row.returnTo ?? steps[place + 1]?.status ?? workflow.passed,
    refuse: workflow.refused ?? back,
    reject: back,
  }
  row.returnTo = verdict === 'reject' && returns ? step.status : undefined
  moveTo(workflow, row, next[verdict])
  // The seconds tell the states of one minute apart.
  row.updateDate = `${now().slice(0, 17)}${String(data.logs.length % 60).padStart(2, '0')}`
  log(ask, row.id, step.name, [verdicts[verdict], opinion].filter(Boolean).join('：'))
  tellNext(data, workflow, row)
  return done
}
