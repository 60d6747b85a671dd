import type { OperationResult } from '@/common/types'
import { chinaTime } from '@/common/dates'
import { now, userRecord, type Data } from './data'
import { sentBackOf, toDosOf } from './data/messages'
import { mayDecide, moveTo, stepOf, type Reviewable, type Workflow } from './data/workflows'
import { done, refuse, type Ask } from './operation'

/** Returns true if the record was changed after the user saw it. Forms send its time as a text or as a date. */
const hasChanged = ({ updateDate }: Reviewable, seen?: string) =>
  !!seen && seen !== updateDate && Date.parse(seen) !== chinaTime(updateDate).getTime()

/** Adds an action of the user to the log of a record. */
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

/** Marks all to-dos about a record as done. */
export function endToDos({ messages }: Data, { busiType }: { busiType: string }, { id }: Reviewable): void {
  for (const message of messages)
    if (message.busiType === busiType && message.bussId === id) message.done = true
}

/** Marks the to-dos of the last step as done, and sends new ones to the people who may take the current step. */
export function sendToDos<Row extends Reviewable>(data: Data, workflow: Workflow<Row>, row: Row): void {
  endToDos(data, workflow, row)
  const next = [...toDosOf(workflow, row, data.people), ...sentBackOf(workflow, row)]
  data.messages.unshift(...next.map((each, index) => ({ ...each, id: 7001 + data.messages.length + index })))
}

export type Verdict = 'pass' | 'refuse' | 'reject'
/** Prefix of the log entry. Without it, a refusal would read like an approval. */
const verdicts: Record<Verdict, string> = { pass: '', refuse: '拒绝', reject: '驳回' }

interface Decision {
  opinion?: string
  /** Status to which the reviewer rejects the record, if he has chosen one. */
  to?: string
  /** After a rejection: the next approval returns the record directly to this reviewer's step. */
  returns?: boolean
}

/**
 * Takes a user's decision about a record of any kind: moves it to its next status, writes the log and sends the
 * messages. Refuses if it isn't the user's turn, or if the record was changed after he saw it.
 */
export function decide<Row extends Reviewable>(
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
  const current = steps.findIndex(({ status }) => status === step.status)
  const next = {
    pass: row.returnTo ?? steps[current + 1]?.status ?? workflow.passed,
    refuse: workflow.refused ?? back,
    reject: back,
  }
  row.returnTo = verdict === 'reject' && returns ? step.status : undefined
  moveTo(workflow, row, next[verdict])
  // `now()` always ends in ":00". Other seconds tell two changes in one minute apart.
  row.updateDate = `${now().slice(0, 17)}${String(data.logs.length % 60).padStart(2, '0')}`
  log(ask, row.id, step.name, [verdicts[verdict], opinion].filter(Boolean).join('：'))
  sendToDos(data, workflow, row)
  return done
}
