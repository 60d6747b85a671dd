/*
 * Answers requests about the score sheets of customers: one sheet with its history, the decision
 * on it, and the list. The detail and the decision find their sheet by the `id` field, and the
 * decision runs through `decide` with the workflow that also supplies the file type and the passed
 * status.
 */
import { gradeWorkflow } from './data/score-sheets'
import { decide } from './decide'
import { filesOf } from './file'
import { byId, has, paged, select, type Ask, type Operations } from './operation'

const requestedSheet = ({ data, fields }: Ask) => byId(data.scoreSheets, fields.id)

export const grade: Operations = {
  detail(ask) {
    const { data } = ask
    const found = requestedSheet(ask)
    if (!found) return {}
    // Dates are compared strictly, which also keeps the sheet out of its own history.
    const earlier = data.scoreSheets.filter(
      ({ customerId, createDate }) => customerId === found.customerId && createDate < found.createDate,
    )
    return {
      detail: {
        ...found,
        attachFileList: filesOf(data, gradeWorkflow.busiType, found.id),
        proGradeMainhisList: earlier.map(({ id, gradeCode }) => ({ id, gradeCode })),
        logList: data.logs.filter(({ busiId }) => busiId === found.id).reverse(),
      },
    }
  },
  audit(ask) {
    // A `result` other than 1, even a missing one, is a rejection.
    const { result, auditOpnion: opinion } = ask.fields
    const { success, msg } = decide(
      ask,
      gradeWorkflow,
      requestedSheet(ask),
      result === '1' ? 'pass' : 'reject',
      {
        opinion,
      },
    )
    return success ? { rtn: 'ok' } : { rtn: 'error', msg }
  },
  listPage: ({ data, user, fields }) =>
    paged(
      select(data.scoreSheets, fields, {
        customerName: has(({ customerName }) => customerName),
        // Scope 2 shows all sheets, and others just those that the user created or leads.
        hidePermittedData: ({ createBy, companyLeader }, scope) =>
          scope === '2' || [createBy.id, companyLeader].includes(user.id),
        hasfinish: (sheet, finished) => (sheet.gradeStatus === gradeWorkflow.passed) === (finished === '1'),
      }),
      fields,
    ),
}
