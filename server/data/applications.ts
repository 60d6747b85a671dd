/*
 * Defines applications to change a customer, the one-step workflow that decides on them, and a few
 * rows to start with. `createApplications` turns the rows into open applications and passes them
 * through `moveTo`; after that, the status is read and written through the accessors of the
 * workflow.
 */
import type { AuditableCustomerAnswer, CustomerPart } from '@/api/customer'
import { daysAgo } from './days'
import type { Person } from './people'
import { moveTo, step, type Stored, type Workflow } from './workflows'

/** An application to change one side of a customer. `changes` has the new values. */
export interface Application extends Stored<AuditableCustomerAnswer> {
  /**
   * Id of one side of a customer, by which an approval finds the side to change.
   */
  custId: number
  customerName: string
  createDate: string
  changes: Partial<CustomerPart>
  status: number
  statusDesc?: string
}

const steps = [step<Application>(1, '客商审核', 'auditByLg')]

export const applicationWorkflow: Workflow<Application> = {
  busiType: 'pro_cstmr_requisition',
  busiName: '客商申请',
  steps: () => steps,
  otherStatuses: { 3: '已通过', 4: '已驳回' },
  passed: 3,
  rejected: 4,
  statusOf: ({ status }) => status,
  setStatus: (application, status, statusDesc) => Object.assign(application, { status, statusDesc }),
  // `requistType` is the index into the texts, so 2 gives the one about changed basic information;
  // the empty first entry fills place 0.
  message: ({ custId, customerName, requistType }) => ({
    customerId: custId,
    content: `${customerName}${['', '申请成为客商', '申请变更基本信息', '申请冻结'][Number(requistType)]}。`,
  }),
}

const rows: [
  custId: number,
  customerName: string,
  requistType: number,
  auditor: string,
  changes: Partial<CustomerPart>,
][] = [
  [
    507,
    '杭州序禾钢构工程有限公司',
    2,
    'demo',
    { taxpayerCode: '91330106MA2KX7Q41H', billingBankInfo: '杭州银行滨江支行 3301040160012345678' },
  ],
  [303, '宁波沐桓港机制造有限公司', 3, 'demo', {}],
  [514, '舟山泊岚港务物流有限公司', 1, 'logistics', {}],
]

/**
 * `people` must contain the login names used in the rows and have at least seven entries, because
 * the seventh is the creator.
 */
export const createApplications = (people: Person[]): Application[] =>
  rows.map(([custId, customerName, requistType, auditor, changes], index) => {
    const createDate = daysAgo(index * 3 + 1)
    const application: Application = {
      id: 21_001 + index,
      custId,
      customerName,
      requistType,
      auditByLg: people.find(({ loginName }) => loginName === auditor)!.id,
      changes,
      status: 1,
      createBy: { id: people[6]!.id },
      createDate,
      updateDate: createDate,
    }
    return moveTo(applicationWorkflow, application, application.status)
  })
