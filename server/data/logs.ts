import type { ApprovalLogEntry, UserRecord } from '@/api/user'
import { userRecord, type Person } from './people'
import { mayDecide, stepOf, type Reviewable, type Workflow } from './workflows'

/** An action of a user on a record. */
export interface LogEntry extends ApprovalLogEntry {
  busiId: number
  createBy: UserRecord
  createDate: string
}

/** Log entries for the steps that sample records have already passed, each by a person who may take the step. */
export function pastSteps<Row extends Reviewable>(
  workflow: Workflow<Row>,
  rows: Row[],
  people: Person[],
): LogEntry[] {
  return rows.flatMap((row) => {
    const steps = workflow.steps(row)
    const current = stepOf(workflow, row)
    const behind = current
      ? steps.slice(0, steps.indexOf(current))
      : workflow.statusOf(row) === workflow.passed
        ? steps
        : []
    return behind.flatMap((step, index) => {
      const person = people.find((each) => mayDecide(workflow, row, each, step))
      return person
        ? {
            busiId: row.id,
            createBy: userRecord(person),
            createDate: `${row.updateDate.slice(0, 11)}${10 + index}:36:00`,
            operateName: step.name,
            logDesc: '同意。',
          }
        : []
    })
  })
}
