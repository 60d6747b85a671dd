import { same, type OperationResult } from '@/common/types'
import { temporaryWay, type TemporaryLine } from './data/temporary-lines'
import { decide, type Verdict } from './decide'
import { byId, has, is, paged, select, type Ask, type Operations } from './operation'

const lineOf = ({ data, fields: { id } }: Ask) => byId(data.temporaryLines, id)

/** 2 goes back to the start, 3 to a step from which the line comes straight here again. */
const verdicts: Record<string, Verdict> = { 1: 'pass', 2: 'reject', 3: 'reject', 4: 'refuse' }

export const creditRisk: Operations = {
  getCreditRiskdetail: ({ data, fields: { id } }) => ({
    creditId: id,
    creditVariety: byId(data.logisticsCredits, id) ? 1 : 0,
  }),

  getRiskSummaryList: ({ data, fields }) =>
    paged(
      select(data.riskSummaries, fields, {
        recordCode: has(({ recordCode }) => recordCode),
        customerId: is(({ proCreditBasicInfo }) => proCreditBasicInfo.customerId),
        depId: is(({ proCreditBasicInfo }) => proCreditBasicInfo.depId),
        companyId: ({ proCreditBasicInfo: { depId } }, id) =>
          data.departments.some((department) => same(department.id, depId) && same(department.companyId, id)),
      }),
      fields,
    ),

  getProCreditTemporaryDetail: lineOf,
  getProCreditTemporaryNodelist({ fields: { temporaryStatus } }) {
    const steps = temporaryWay.steps({} as TemporaryLine)
    const here = steps.findIndex(({ status }) => String(status) === temporaryStatus)
    return steps.slice(0, Math.max(1, here)).map(({ status, name }) => ({ status, temporaryName: name }))
  },

  auditTemp(ask): Partial<OperationResult> {
    const { oType = '', opinion, newStatus: to } = ask.fields
    const returns = oType === '3'
    const { success, msg } = decide(ask, temporaryWay, lineOf(ask), verdicts[oType]!, {
      opinion,
      to,
      returns,
    })
    return { msg: success ? 'ok' : msg }
  },
}
