import { same } from '@/common/types'
import { now } from './data'
import { summaryWay, type RiskSummary } from './data/risk-controls'
import { mayDecide } from './data/ways'
import { decide } from './decide'
import { byId, done, has, is, paged, refuse, select, type Ask, type Operations } from './operation'

/** A summary as the user gets it. */
const summaryFor = ({ user }: Ask, summary: RiskSummary) => ({
  ...summary,
  showConfirm: mayDecide(summaryWay, summary, user),
})

export const riskControl: Operations = {
  getCreditRiskdetail(ask) {
    const found = byId(ask.data.riskSummaries, ask.fields.id)
    return found && summaryFor(ask, found)
  },
  creditRiskConfirmOrReject(ask) {
    const { recordId, opinion, remarks: updateDate = '', isReject } = ask.fields
    const seen = { ...ask, fields: { ...ask.fields, updateDate } }
    const summary = byId(ask.data.riskSummaries, recordId)
    return decide(seen, summaryWay, summary, isReject === '1' ? 'refuse' : 'pass', { opinion })
  },

  getRiskSummaryList: ({ data, fields }) =>
    paged(
      select(
        data.riskSummaries.filter(({ creditVariety }) => same(creditVariety, 1)),
        fields,
        {
          recordCode: has(({ recordCode }) => recordCode),
          customerId: is(({ proCreditBasicInfo }) => proCreditBasicInfo.customerId),
          depId: is(({ proCreditBasicInfo }) => proCreditBasicInfo.depId),
          companyId: ({ proCreditBasicInfo: { depId } }, id) =>
            data.departments.some(
              (department) => same(department.id, depId) && same(department.companyId, id),
            ),
        },
      ),
      fields,
    ),

  getCreditRiskMeetingdetail({ data, user, fields: { id } }) {
    const found = byId(data.heldMeetings, id)
    return found && { ...found, canMemo: user.role !== 'nobody' }
  },
  getCreditMemoList: ({ data, fields: { tableId } }) =>
    data.memos.filter((memo) => same(memo.tableId, tableId)),
  saveCreditMemo({ data, user, fields: { tableId, memo = '' } }) {
    const meeting = byId(data.heldMeetings, tableId)
    if (!meeting) return refuse('会议不存在')
    data.memos.unshift({
      id: Math.max(...data.memos.map(({ id }) => id)) + 1,
      tableId: meeting.id,
      memo,
      createDate: now(),
      createBy: { userName: user.userName },
    })
    return done
  },
}
