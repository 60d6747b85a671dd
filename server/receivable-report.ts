/*
 * Answers receivable reports grouped by office, company, department, customer or profit centre. A
 * request is narrowed to the matching receivables, then rowsOf groups them by the identity that
 * keyOf returns, and totalOf adds up each group. Reports that go through summed begin with a grand
 * total row; the two profit centre reports at the end have none. The stored data is read, not
 * changed.
 */
import type { ReceivableRow } from '@/api/receivable-report'
import { sum } from './customer'
import type { Data } from './data'
import type { Ask, Operations } from './operation'

type Receivable = Data['receivables'][number]

/**
 * Receivables name their department by depName alone, and callers destructure the result at once.
 * A receivable whose depName matches no department therefore makes the whole report throw.
 */
const departmentOf = ({ departments }: Data, { depName }: Receivable) =>
  departments.find((department) => department.depName === depName)!

const customerOf =
  ({ customers }: Data) =>
  ({ customerId }: Receivable): ReceivableRow => ({
    customerId,
    customerName: customers.find(({ id }) => id === customerId)!.customerName,
  })

/** Receivables that match the unit and the customer name of the request. */
const owedTo = ({ data, fields }: Ask) =>
  data.receivables.filter((receivable) => {
    const { officeId, companyId, id: depId } = departmentOf(data, receivable)
    if (!customerOf(data)(receivable).customerName!.includes(fields.customerName ?? '')) return false
    // A unit field that is empty or absent doesn't filter. Ids are numbers or text in the data but
    // text in the request, hence String(id).
    return Object.entries({ officeId, companyId, depId }).every(
      ([name, id]) => !fields[name] || fields[name] === String(id),
    )
  })

/**
 * Customers are counted once however many receivables they have: three receivables of two
 * customers give customerNum 2.
 */
function totalOf(receivables: Receivable[]): ReceivableRow {
  const [receivableMoney1, receivableMoney2, receivableMoney3] = [
    sum(receivables.map((each) => each.receivableMoney1)),
    sum(receivables.map((each) => each.receivableMoney2)),
    sum(receivables.map((each) => each.receivableMoney3)),
  ] as const
  return {
    customerNum: new Set(receivables.map(({ customerId }) => customerId)).size,
    totalReceivableMoney: sum([receivableMoney1, receivableMoney2, receivableMoney3]),
    receivableMoney1,
    receivableMoney2,
    receivableMoney3,
  }
}

/** One row per unit, customer or profit centre. */
function rowsOf(
  receivables: Receivable[],
  keyOf: (receivable: Receivable) => ReceivableRow,
): ReceivableRow[] {
  // A Map compares objects by reference, so the identity is turned into JSON to let equal
  // identities share a group, and parsed back for the row. keyOf must return just the identifying
  // fields, in a fixed order: an amount in it would split the group. Rows keep the order in which
  // their groups first appear.
  const groups = new Map<string, Receivable[]>()
  for (const each of receivables) {
    const key = JSON.stringify(keyOf(each))
    groups.set(key, [...(groups.get(key) ?? []), each])
  }
  return [...groups].map(([key, own]) => ({ ...(JSON.parse(key) as ReceivableRow), ...totalOf(own) }))
}

/** Rows with their total before them. `label` is the name of the total, in the column of the rows' names. */
const summed = (ask: Ask, keyOf: (receivable: Receivable) => ReceivableRow, label: ReceivableRow) => {
  const owed = owedTo(ask)
  // The label is spread after the totals. Without matching receivables the answer is an empty
  // list, not a lone total of zero.
  return owed.length ? [{ ...totalOf(owed), ...label }, ...rowsOf(owed, keyOf)] : []
}

export const receivableReports: Operations = {
  getReceivableReportsByOffice: (ask) =>
    summed(
      ask,
      (receivable) => {
        const { officeId } = departmentOf(ask.data, receivable)
        return { officeId, officeName: ask.data.offices.find(({ id }) => id === officeId)!.officeName }
      },
      { officeName: '集团汇总' },
    ),
  getReceivableReportsByCompany: (ask) =>
    summed(
      ask,
      (receivable) => {
        const { companyId } = departmentOf(ask.data, receivable)
        return { companyId, companyName: ask.data.companies.find(({ id }) => id === companyId)!.companyName }
      },
      { companyName: '集团汇总' },
    ),
  getReceivableReportsByDep: (ask) =>
    summed(
      ask,
      (receivable) => {
        const { id: depId, companyId, depName } = departmentOf(ask.data, receivable)
        return { companyId, depId, depName }
      },
      { customerName: '集团汇总' },
    ),
  getReceivableReportsDetail: (ask) => summed(ask, customerOf(ask.data), { customerName: '集团汇总' }),

  // Without a code, rows for all profit centres are returned.
  getReceivableReports: ({ data, fields: { sapLrzxCode = '' } }) =>
    rowsOf(
      data.receivables.filter((each) => !sapLrzxCode || each.sapLrzxCode === sapLrzxCode),
      (each) => ({ sapLrzxCode: each.sapLrzxCode, sapLrzxName: each.sapLrzxName }),
    ),
  getReceivableReportsByLrzx: ({ data, fields }) =>
    rowsOf(
      data.receivables.filter(({ sapLrzxCode }) => sapLrzxCode === fields.sapLrzxCode),
      customerOf(data),
    ),
}
