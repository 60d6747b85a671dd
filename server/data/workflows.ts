import type { Id } from '@/common/types'
import type { Person } from './people'
import type { Privilege } from '@/common/privileges'
import { mayUse } from './privileges'

/**
 * A workflow says how records of one kind are approved: the steps, who takes each of them, and who gets a message. Write
 * one for every new kind of record that has to be approved. Example: a truck is submitted by its author, and reviewed by
 * the leader of his company.
 *
 *     const steps = [
 *       step<Truck>(0, '待提交', 'createBy'),
 *       step<Truck>(1, '待复核', 'companyLeader', 'review-truck'),
 *     ]
 *     export const truckWorkflow: Workflow<Truck> = {
 *       busiType: 'pro_truck',
 *       busiName: '车辆',
 *       steps: () => steps,
 *       otherStatuses: { 3: '复核通过', 4: '已驳回' },
 *       passed: 3,
 *       rejected: 4,
 *       statusOf: ({ status }) => status,
 *       setStatus: (truck, status, statusDesc) => Object.assign(truck, { status, statusDesc }),
 *       message: ({ status, plate }) => (status ? { content: `请您复核车辆${plate}。` } : undefined),
 *       sentBack: ({ plate }) => `车辆${plate}已驳回，请您修改后重新提交。`,
 *     }
 *
 * A truck then moves through these statuses:
 *
 *     0 待提交 ───pass───► 1 待复核 ───pass───► 3 复核通过
 *        ▲                    └─────reject────► 4 已驳回
 *        └───────── the author saves it again ─────┘
 *
 * To use the workflow:
 *
 * 1. After saving a truck call `moveTo(truckWorkflow, truck, 0)`, which makes it a draft, and then
 *    `sendToDos(data, truckWorkflow, truck)`, so that nobody is asked to review the old version.
 * 2. Answer the requests that submit, approve and reject it with `decide` from `server/decide.ts`. It checks whose turn
 *    it is, moves the truck to its next status, writes the log and sends the messages:
 *
 *        truckToReview: (ask) => decide(ask, truckWorkflow, byId(ask.data.trucks, ask.fields.truckId), 'pass'),
 *
 * 3. Add `kind(truckWorkflow, records.trucks)` to `decisions.ts`, which creates the messages about the sample trucks.
 */
export interface Workflow<Row extends Reviewable> {
  /** Kind of record in messages and files: "pro_cstmr_invest". `record-routes.ts` of the app has the page to open. */
  busiType: string
  /** Name of the kind on the screen: "资信调查表". */
  busiName: string
  /** Steps in their order. They may depend on the record: those of a credit depend on its risk-control level. */
  steps(row: Row): Step<Row>[]
  /** Names of the statuses at which nobody has to decide: `{ 3: '复核通过', 4: '已驳回' }`. */
  otherStatuses: Record<number, string>
  /** Status after the last step. */
  passed: number
  /** Status after a final refusal (拒绝). Without it, a refusal does the same as a rejection. */
  refused?: number
  /** Status after a rejection (驳回), if the reviewer hasn't chosen another one. Without it: the first step. */
  rejected?: number
  statusOf(row: Row): number
  /** Stores the status and its name in the fields that this kind has for them. */
  setStatus(row: Row, status: number, name: string): void
  /** To-do for the people who may take the current step. `undefined` sends none, for example about drafts. */
  message(row: Row): { content: string; customerId?: Id } | undefined
  /** Text of the to-do for the author after a rejection. Needs `rejected`, and a `message` for that status. */
  sentBack?(row: Row): string
}

/** A step of a workflow. With both `user` and `privilege`, a person needs both to take it. */
export interface Step<Row> {
  /** Status of a record that waits for this step. */
  status: number
  name: string
  /** Field with the people who may take the step: an id, several ids ("3,12"), or a person such as `createBy`. */
  user?: keyof Row & string
  privilege?: Privilege
}

/**
 * Fields that a record needs for a workflow. **Ids must be unique among all kinds**: logs are found by the id alone.
 */
export interface Reviewable {
  id: number
  createBy: { id: number; userName?: string }
  /** Time of the last change. A decision is refused if the user has seen an older version. */
  updateDate: string
  /** Step that the next approval returns to, if its reviewer has asked for that when he rejected the record. */
  returnTo?: number
}

/** A record as this server stores it: its type from `src/api`, with the fields that a workflow needs. */
export type Stored<Row> = Omit<Row, keyof Reviewable> & Reviewable

/** Creates a step: `step<Truck>(1, '待复核', 'companyLeader', 'review-truck')`. */
export const step = <Row>(
  status: number,
  name: string,
  user?: keyof Row & string,
  privilege?: Privilege,
): Step<Row> => ({ status, name, user, privilege })

/** Step that a record waits for, or `undefined` if nobody has to decide about it. */
export const stepOf = <Row extends Reviewable>(workflow: Workflow<Row>, row: Row) =>
  workflow.steps(row).find(({ status }) => status === workflow.statusOf(row))

/** Gives a record a status and its name. Sends no messages: that is done by `decide` and `sendToDos`. */
export function moveTo<Row extends Reviewable>(workflow: Workflow<Row>, row: Row, status: number): Row {
  const name =
    workflow.otherStatuses[status] ?? workflow.steps(row).find((each) => each.status === status)?.name ?? ''
  workflow.setStatus(row, status, name)
  return row
}

/** Ids in a field that is an id, several ids ("3,12") or a person. */
const idsIn = (value: unknown) => String((value as { id?: Id } | null)?.id ?? value ?? '').split(',')

/** Returns true if the person may take the current step of a record, or the step `at`. */
export function mayDecide<Row extends Reviewable>(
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
