import type { Id } from '@/common/types'
import type { Person } from './people'
import type { Privilege } from '@/common/privileges'
import { mayUse } from './privileges'

/** A record that people decide about. Its id is no other record's, of whatever kind. */
export interface Decided {
  id: number
  createBy: { id: number; userName?: string }
  /** The state that a decision must be about. */
  updateDate: string
  /** The step that sent it back and takes it straight again. */
  returnTo?: number
}

/** The record of `src/api` with what decisions about it need. */
export type Kept<Row> = Omit<Row, keyof Decided> & Decided

/** A step of a record's way, and who takes it: those whom the record names, and who have the privilege. */
export interface Step<Row> {
  status: number
  name: string
  /** The field that names them; it may hold several ids with commas between them. */
  user?: keyof Row & string
  privilege?: Privilege
}

/** How records of one kind are decided about. */
export interface Workflow<Row extends Decided> {
  /** The kind, as messages name it. */
  busiType: string
  busiName: string
  steps(row: Row): Step<Row>[]
  /** Where nobody has to act any more, or not yet. */
  ends: Record<number, string>
  /** Where the last step leads, where a refusal, and where a rejection that names no step; without it to the first one. */
  passed: number
  refused?: number
  rejected?: number
  statusOf(row: Row): number
  setStatus(row: Row, status: number, name: string): void
  /** What those are told whose turn it is; nothing about drafts. */
  message(row: Row): { content: string; customerId?: Id } | undefined
  /** What who wrote it is told when a reviewer has sent it back to him. */
  sentBack?(row: Row): string
}

export const step = <Row>(
  status: number,
  name: string,
  user?: keyof Row & string,
  privilege?: Privilege,
): Step<Row> => ({ status, name, user, privilege })

export const stepOf = <Row extends Decided>(workflow: Workflow<Row>, row: Row) =>
  workflow.steps(row).find(({ status }) => status === workflow.statusOf(row))

/** Moves a record to a status, with the name that it has on its way. */
export function moveTo<Row extends Decided>(workflow: Workflow<Row>, row: Row, status: number): Row {
  const name = workflow.ends[status] ?? workflow.steps(row).find((each) => each.status === status)?.name ?? ''
  workflow.setStatus(row, status, name)
  return row
}

/** The ids in a field: one, several with commas between them, or that of a whole person. */
const idsIn = (value: unknown) => String((value as { id?: Id } | null)?.id ?? value ?? '').split(',')

/** Whether it is this person's turn, or was at an earlier step. */
export function mayDecide<Row extends Decided>(
  workflow: Workflow<Row>,
  row: Row,
  person: Person,
  at = stepOf(workflow, row),
): boolean {
  return (
    !!at &&
    (!at.user || idsIn(row[at.user]).includes(String(person.id))) &&
    (!at.privilege || mayUse(person, at.privilege))
  )
}
