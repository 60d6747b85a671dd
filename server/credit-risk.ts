import { chinaTime } from '@/common/dates'
import { log } from './credit'
import { timeText } from './data'
import { mayAuditLine, temporaryStatusName, temporarySteps, type TemporaryLine } from './data/temporary-lines'
import { passOn } from './message'
import { byId, type Ask, type Operations } from './operation'

const lineOf = ({ data, fields: { id } }: Ask) => byId(data.temporaryLines, id)

/** Where a decision leads: on, out, or back to a step, from which it may come straight here again. */
function next(line: TemporaryLine, { oType, newStatus }: Ask['fields']): number {
  const { temporaryStatus, returnTo } = line
  const place = temporarySteps.findIndex(({ status }) => status === temporaryStatus)
  line.returnTo = oType === '3' ? temporaryStatus : undefined
  if (oType === '4') return 70
  if (oType === '1') return returnTo ?? temporarySteps[place + 1]?.status ?? 90
  return Number(newStatus)
}

export const creditRisk: Operations = {
  /** Every fourth summary is one of logistics. */
  getCreditRiskdetail: ({ fields: { id } }) => ({ creditId: id, creditVariety: Number(id) % 4 ? 0 : 1 }),

  getProCreditTemporaryDetail: lineOf,
  getProCreditTemporaryNodelist: ({ fields: { temporaryStatus } }) =>
    temporarySteps
      .slice(
        0,
        Math.max(
          1,
          temporarySteps.findIndex(({ status }) => String(status) === temporaryStatus),
        ),
      )
      .map(({ status, name }) => ({ status, temporaryName: name })),

  auditTemp(ask) {
    const { data, user, fields } = ask
    const line = lineOf(ask)
    if (!line || !mayAuditLine(line, user)) return { msg: '该临额不在您的审批环节，请刷新后再试' }
    if (Date.parse(fields.updateDate!) !== chinaTime(line.updateDate).getTime())
      return { msg: '该临额已被修改，请刷新后再试' }

    const operateName = temporaryStatusName(line.temporaryStatus)
    line.temporaryStatus = next(line, fields)
    line.temporaryStatusDesc = temporaryStatusName(line.temporaryStatus)
    line.operateId = line.temporaryStatus === 10 ? data.people[0]!.id : undefined
    line.updateDate = timeText(new Date())
    log(ask, line.id, operateName, fields.opinion)
    passOn(
      data,
      {
        busiType: 'pro_credit_temporary',
        busiName: '临时额度',
        operateName: line.temporaryStatusDesc,
        bussId: line.id,
        content: `${line.customerName}申请临时额度 ${line.temporaryMoney} 万元，请您处理。`,
        createBy: { id: data.people[0]!.id },
      },
      (person) => mayAuditLine(line, person),
    )
    return { msg: 'ok' }
  },
}
