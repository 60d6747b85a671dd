import type { ApprovalLogEntry, UserRecord } from '@/api/user'
import { userRecord, type Person } from './people'
import { mayDecide, stepOf, type Decided, type Way } from './ways'

/** What somebody has done about a record. */
export interface LogEntry extends ApprovalLogEntry {
  busiId: number
  createBy: UserRecord
  createDate: string
}

/** The steps that records have behind them, each taken by somebody who may. */
export function pastSteps<Row extends Decided>(way: Way<Row>, rows: Row[], people: Person[]): LogEntry[] {
  return rows.flatMap((row) => {
    const steps = way.steps(row)
    const here = stepOf(way, row)
    const behind = here ? steps.slice(0, steps.indexOf(here)) : way.statusOf(row) === way.passed ? steps : []
    return behind.flatMap((step, place) => {
      const person = people.find((each) => mayDecide(way, row, each, step))
      return person
        ? {
            busiId: row.id,
            createBy: userRecord(person),
            createDate: `${row.updateDate.slice(0, 11)}${10 + place}:36:00`,
            operateName: step.name,
            logDesc: '同意。',
          }
        : []
    })
  })
}
