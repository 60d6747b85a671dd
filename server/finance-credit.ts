/*
 * Answers requests about finance credits: details, lists, decisions and statistics, all read from
 * `data.financeCredits`. A decision goes through `decideFinanced`, and only if that succeeds does
 * `copyOpinion` write the admissions and amounts of the form into the stored application. Lists
 * and statistics compute their sums and customer states from those stored rows at each request, so
 * they show a decision at once. The bank and the warehouse in a list row are the first ones of the
 * application, which therefore needs at least one of each.
 */
import type { FinanceCreditRow } from '@/api/customer-credits'
import type { FinanceCreditListRow, FinanceCustomerRow, FinanceStatisticsRow } from '@/api/finance-credit'
import { same } from '@/common/types'
import { customerOf, sum } from './customer'
import type { Data } from './data'
import {
  CAPITAL,
  CUSTOMERS,
  financeWorkflow,
  type FinanceCredit,
  type FinancedCredit,
} from './data/finance-credits'
import { stepOf, type Workflow } from './data/workflows'
import { decide, type Verdict } from './decide'
import { filesOf } from './file'
import { byId, has, is, numberIn, paged, select, type Ask, type Filters, type Operations } from './operation'

/** Codes of a decision. **Credits of customers use 3 for a refusal, not 4.** */
export const verdicts: Record<string, Verdict> = { 1: 'pass', 2: 'reject', 3: 'reject', 4: 'refuse' }

/** Takes a decision from the fields that finance and supply-chain credits send. */
export function decideFinanced<Row extends FinancedCredit>(
  ask: Ask,
  workflow: Workflow<Row>,
  row: Row | undefined,
  verdict = verdicts[ask.fields.oType ?? '']!,
) {
  const { opinion, newStatus, oType } = ask.fields
  // Codes 2 and 3 are both a rejection, and `returns` is what tells them apart for `decide`.
  return decide(ask, workflow, row, verdict, { opinion, to: newStatus, returns: oType === '3' })
}

/** The applicant and the steps that a record has passed. */
export function stepsBehind<Row extends FinancedCredit>(workflow: Workflow<Row>, row: Row) {
  const steps = workflow.steps(row)
  const current = steps.findIndex(({ status }) => status === row.status)
  // The applicant isn't a step of the workflow, so it is put in front. The current step is left
  // out: at the third step the list has the applicant and two steps.
  return [{ status: 1, name: '申请人' }, ...steps.slice(0, current)]
}

/** An application with its files, steps and log. */
export function applicationOf<Row extends FinancedCredit>(data: Data, workflow: Workflow<Row>, row: Row) {
  // The groups are stored under ids such as "12#1". Group 3 goes out as `attacheFileList`, without
  // a number.
  const files = (group: number) => filesOf(data, workflow.busiType, `${row.id}#${group}`)
  return {
    ...row,
    attacheFileList1: files(1),
    attacheFileList2: files(2),
    attacheFileList: files(3),
    processList: workflow.steps(row).map(({ status, name, user }) => ({
      status,
      statusText: name,
      userName: user && data.people.find(({ id }) => id === row[user])?.userName,
    })),
    logList: data.logs.filter(({ busiId }) => busiId === row.id).reverse(),
  }
}

type Customer = FinanceCredit['creditList'][number]
const customerStates: Record<number, string> = {
  10: '客户不准入',
  20: '银行不准入',
  30: '审批中',
  40: '过会中',
  50: '过会通过',
  70: '审批拒绝',
}
function stateOf({ status }: FinanceCredit, { admit, approvedMoney }: Customer): number {
  // The customer's own result comes before the status of the application, so a customer who wasn't
  // admitted stays at 10 even when the application passes. These states are numbered apart from
  // the workflow: an unfinished application at status 70 gives 40, not 70.
  if (same(admit, 0)) return 10
  if (same(approvedMoney, 0)) return 20
  if (status === financeWorkflow.passed) return 50
  if (status === financeWorkflow.refused) return 70
  return status >= 70 ? 40 : 30
}
/**
 * Returns a copy, so the computed state isn't stored with the customer.
 */
const withState = (credit: FinanceCredit, customer: Customer) => {
  const status = stateOf(credit, customer)
  return { ...customer, status, statusDesc: customerStates[status] }
}

const appliedFor = ({ creditList }: FinanceCredit) => sum(creditList.map(({ applyMoney }) => applyMoney))
export const granted = ({ creditList }: FinanceCredit) =>
  sum(creditList.map(({ approvedMoney }) => approvedMoney))

const listRow = (credit: FinanceCredit): FinanceCreditListRow => ({
  id: credit.id,
  reqCode: credit.reqCode!,
  applyCstmrName: credit.customerName,
  applyCstmrTotal: credit.creditList.length,
  applyMoney: appliedFor(credit),
  approveMoney: granted(credit),
  businessup: credit.businessup,
  depName: credit.depName,
  bankName: credit.bankList![0]!.bankName,
  bankCount: credit.bankList!.length,
  warehouseName: credit.warehouseList![0]!.warehouseName,
  warehouseCount: credit.warehouseList!.length,
  statusDesc: credit.statusDesc,
})

/** An application as a row on the page of one of its customers. */
export const rowOfCustomer = (credit: FinanceCredit): FinanceCreditRow => {
  // Takes out the three fields that this page expects under other names, so they aren't sent
  // twice.
  const { id, approveMoney, bankName, ...row } = listRow(credit)
  return {
    ...row,
    reqId: id,
    approvedMoney: approveMoney,
    cooperateDepName: credit.cooperateDepName,
    cooperateBankName: bankName,
    cooperationMode: credit.bankList![0]!.cooperationMode,
    creditCode: credit.creditCode,
    hasGuarantee: credit.isAllNoGuarantee ? 0 : 1,
  }
}

/** Copies admissions and granted amounts from the form of a department into the application. */
function copyOpinion(credit: FinanceCredit, fields: Ask['fields']) {
  // Finds the rows of a form by their ids: "creditList[0].id" marks a row, and replacing the "id"
  // at its end gives "creditList[0].approvedMoney" for its amount.
  const rows = (list: string) =>
    Object.keys(fields)
      .filter((name) => name.startsWith(`${list}[`) && name.endsWith('.id'))
      .map((name) => ({ id: fields[name], fieldOf: (field: string) => fields[name.replace(/id$/, field)] }))
  for (const { id, fieldOf } of rows('aFinanceCredits')) {
    const customer = byId(credit.creditList, id)
    if (customer) customer.admit = numberIn(fieldOf('admit'))
  }
  for (const { id, fieldOf } of [...rows('creditList'), ...rows('bankList')]) {
    // Customers and banks are searched together, so an id must not occur in both lists.
    const row = byId<{ id: Customer['id']; approvedMoney?: number | string }>(
      [...credit.creditList, ...credit.bankList!],
      id,
    )
    if (row) row.approvedMoney = numberIn(fieldOf('approvedMoney'))
  }
  const [bank] = credit.bankList!
  // Keeps the two sides equal, and has to follow the loops that store the amounts. If customers
  // are granted 300 and 200, the first bank gets 500. If the form lists banks instead, their sum
  // goes to the first customer.
  if (rows('creditList').length) bank!.approvedMoney = granted(credit)
  else if (rows('bankList').length)
    credit.creditList[0]!.approvedMoney = sum(credit.bankList!.map(({ approvedMoney }) => approvedMoney))
  credit.approveCstmrTotal = credit.creditList.filter(({ admit }) => same(admit, 1)).length
}

/** Returns true if a form has 0 in this field of all its rows: no customer admitted, or no money granted. */
const isAllZero = (fields: Ask['fields'], field: string) => {
  // `every` is true for an empty list, so the length is checked too: a form without this field
  // must not count as a refusal. An empty value counts as 0.
  const values = Object.keys(fields).filter((name) => name.endsWith(`].${field}`))
  return values.length > 0 && values.every((name) => !Number(fields[name]))
}

/** Groups of the statistics, by `mobileType`: division, warehouse, bank and mode of cooperation. */
const groupings: ((credit: FinanceCredit, data: Data) => FinanceStatisticsRow[])[] = [
  ({ officeId }, { offices }) => [
    { officeId, officeName: offices.find(({ id }) => id === officeId)?.officeName },
  ],
  ({ warehouseList }) =>
    warehouseList!.map(({ warehouseId, warehouseName }) => ({ warehouseId, warehouseName })),
  ({ bankList }) =>
    bankList!.map(({ bankName }) => ({ bankerId: bankIdOf(bankName), customerName: bankName })),
  ({ bankList }) => [{ cooperationMode: bankList![0]!.cooperationMode }],
]

const bankNames = ({ financeCredits }: Data) => [
  ...new Set(financeCredits.flatMap(({ bankList }) => bankList!.map(({ bankName }) => bankName!))),
]
/** Customer id of a bank. This server has no records of banks. */
const bankIdOf = (bankName = '') => 30_000 + bankName.charCodeAt(2)

/**
 * The filters need the whole credit and customer, and `findDetailList` removes both before it
 * answers.
 */
interface Row extends FinanceCustomerRow {
  credit: FinanceCredit
  customer: ReturnType<typeof withState>
}
const rowsOf = (credit: FinanceCredit): Row[] =>
  credit.creditList.map((each) => {
    // The state is computed before filtering, since the `status` filter compares this state and
    // not the step of the application.
    const customer = withState(credit, each)
    const [bank] = credit.bankList!
    return {
      credit,
      customer,
      reqId: credit.id,
      reqCode: credit.reqCode,
      statusDesc: customer.statusDesc,
      customerName: customer.customerName,
      businessup: credit.businessup,
      applyMoney: customer.applyMoney,
      approvedMoney: customer.approvedMoney ?? '',
      warehouseName: credit.warehouseList![0]!.warehouseName,
      cooperateBankName: bank!.bankName,
      bankApplyMoney: bank!.applyMoney,
      bankApprovedMoney: bank!.approvedMoney,
      cooperationMode: bank!.cooperationMode,
      admit: customer.admit ?? '',
      depName: credit.depName,
      cooperateDepName: credit.cooperateDepName,
    }
  })

const filters = (data: Data): Filters<Row> => ({
  reqId: is(({ reqId }) => reqId),
  officeId: is(({ credit }) => credit.officeId),
  companyId: is(({ credit }) => credit.companyId),
  depId: is(({ credit }) => credit.depId),
  customerType: is(({ customer }) => customerOf(data, customer.cstmrId)?.customerType),
  customerName: has(({ customerName }) => customerName),
  status: is(({ customer }) => customer.status),
  cooperationMode: is(({ cooperationMode }) => cooperationMode),
  // A single space means all.
  warehouseId: ({ credit }, id) =>
    !id.trim() || credit.warehouseList!.some(({ warehouseId }) => same(warehouseId, id)),
  // Banks are compared by the id that `getQueryParam` sends for them. It comes from the third
  // character of the name: character code 100 gives 30100.
  bankerId: ({ credit }, id) =>
    !id.trim() || credit.bankList!.some(({ bankName }) => same(bankIdOf(bankName), id)),
})

const requestedCredit = ({ data, fields }: Ask, field = 'id') => byId(data.financeCredits, fields[field])

export const financeCredit: Operations = {
  getFinanceDetail(ask) {
    const found = requestedCredit(ask)
    if (!found) return null
    return {
      ...applicationOf(ask.data, financeWorkflow, found),
      creditList: found.creditList.map((customer) => withState(found, customer)),
    }
  },
  getProcessList(ask) {
    const found = requestedCredit(ask)
    return found
      ? stepsBehind(financeWorkflow, found).map(({ status, name }) => ({
          status,
          logisticsFinanceCreditName: name,
        }))
      : []
  },
  getCreditList(ask) {
    const { admit } = ask.fields
    const customers = requestedCredit(ask, 'reqId')?.creditList ?? []
    // The value of `admit` isn't compared. If it isn't empty, only admitted customers with an
    // amount other than 0 remain.
    return admit ? customers.filter((each) => same(each.admit, 1) && Number(each.approvedMoney)) : customers
  },
  getCreditOrBankList(ask) {
    const found = requestedCredit(ask)
    if (!found) return {}
    const { creditList, bankList = [] } = found
    const [bank] = bankList
    // Several customers are decided one by one, so the admitted ones are the rows. With a single
    // customer the banks are the rows, and the customer's data is repeated on each.
    if (creditList.length > 1) {
      return {
        sign: '1',
        creditList: creditList
          .filter(({ admit }) => same(admit, 1))
          .map((customer) => ({
            ...customer,
            shortCooperateBankName: bank!.bankName!.slice(2, 6),
            cooperationMode: bank!.cooperationMode,
            backMoney: bank!.applyMoney,
          })),
      }
    }
    const { customerName, creditCount, grade, applyMoney, admitOpinion } = creditList[0]!
    return {
      sign: '2',
      bankList: bankList.map((each) => ({
        ...each,
        customerName,
        creditCount,
        grade,
        creditMoney: applyMoney,
        admitOpinion,
      })),
    }
  },
  financeAudit(ask) {
    const { fields } = ask
    const found = requestedCredit(ask)
    const passes = verdicts[fields.oType ?? ''] === 'pass'
    // Read before the decision, which can move the application to another step.
    const at = found && stepOf(financeWorkflow, found)?.status
    const ends =
      (at === CUSTOMERS && isAllZero(fields, 'admit')) ||
      (at === CAPITAL && isAllZero(fields, 'approvedMoney'))
    // Passing a form that admits nobody, or grants nothing, refuses the application. With two
    // `admit` fields of 0 at the step `CUSTOMERS`, code 1 becomes 'refuse'. Otherwise `undefined`
    // makes `decideFinanced` use its default, the verdict of the code.
    const answer = decideFinanced(ask, financeWorkflow, found, passes && ends ? 'refuse' : undefined)
    if (!answer.success) return answer
    // Also runs when the pass has become a refusal, so that the zeros are stored and `stateOf` can
    // tell why each customer failed.
    if (passes) copyOpinion(found!, fields)
    // Lets the departments change the rows that they have turned down.
    else found!.reject = 1
    return { msg: 'ok' }
  },

  getStatisticsList({ data, fields }) {
    const groups = new Map<string, FinanceStatisticsRow & Record<'applied' | 'granted', number>>()
    for (const credit of data.financeCredits) {
      // An application counts with its full amount in each of its groups: 500 with two banks adds
      // 500 to both, so the groups can add up to more than was applied for. `mobileType` has to be
      // from 0 to 3.
      for (const group of groupings[Number(fields.mobileType)]!(credit, data)) {
        // Objects are compared by identity in a Map, so the text of the group serves as its key.
        const key = JSON.stringify(group)
        const { applied = 0, granted: all = 0 } = groups.get(key) ?? {}
        groups.set(key, {
          ...group,
          applied: sum([applied, appliedFor(credit)]),
          granted: sum([all, granted(credit)]),
        })
      }
    }
    // Division and warehouse use the first pair of names, bank and mode of cooperation the second.
    // With "Mobile" added, a bank's sum is sent as `bankapplyMoneyMobile`.
    const names =
      Number(fields.mobileType) < 2 ? ['applyMoney', 'approveMoney'] : ['bankapplyMoney', 'bankapproveMoney']
    return {
      list: [...groups.values()]
        .sort((one, other) => other.applied - one.applied)
        .map(({ applied, granted: all, ...group }) => ({
          ...group,
          [`${names[0]}Mobile`]: applied,
          [`${names[1]}Mobile`]: all,
        })),
    }
  },
  // Tab 1 has the applications that are at no step of the workflow, and the other tab those that
  // still are.
  getLgFinancetCreditList: ({ data, fields }) =>
    paged(
      data.financeCredits
        .filter((credit) => !stepOf(financeWorkflow, credit) === (fields.tab === '1'))
        .map(listRow),
      fields,
    ),
  findDetailList({ data, fields }) {
    // The sums below cover all rows that match, not just the requested page, so paging comes last.
    const rows = select(data.financeCredits.flatMap(rowsOf), fields, filters(data)).sort(
      (one, other) => Number(other.applyMoney) - Number(one.applyMoney),
    )
    return {
      applyMoney: sum(rows.map(({ applyMoney }) => applyMoney)),
      approvedMoney: sum(rows.map(({ approvedMoney }) => approvedMoney)),
      page: paged(
        rows.map(({ credit: _, customer: __, ...row }) => row),
        fields,
      ),
    }
  },
  getQueryParam: ({ data }) => ({
    banks: bankNames(data).map((customerName) => ({ id: bankIdOf(customerName), customerName })),
    warehouses: data.warehouses.map(({ id, warehouseName }) => ({ id, warehouseName })),
  }),
}
