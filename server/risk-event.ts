/*
 * Serves risk events: their detail records, their read state for a user, and reporting them to
 * colleagues. The detail requests share recordOf, which is set up once per event type. Reporting
 * stores a report on the event, which turns its status from 0 to 3, and puts a message for each
 * chosen person at the front of the shared messages.
 */
import type { RiskEvent } from '@/api/monitor'
import type { ReportReceiver, RiskReport } from '@/api/risk-event'
import { now, userRecord } from './data'
import { alertOf } from './data/messages'
import type { Role } from './data/privileges'
import type { RiskEventRow } from './data/risk-events'
import { byId, done, refuse, type Ask, type Operations } from './operation'

/** 0 not reported, 3 reported. */
export const statusOf = ({ reports }: RiskEventRow) => (reports.length ? 3 : 0)

/** An event with the user's own read state. */
export function eventFor({ data, user }: Ask, event?: RiskEventRow): RiskEvent | undefined {
  if (!event) return undefined
  // These three are taken out so that the spread below doesn't send them: readers and reports
  // reach the client as read and status instead.
  const { record: _record, readers, reports: _reports, ...row } = event
  // The event's customer must exist, since the result is destructured without a check.
  const { id, customerName, customerType } = byId(data.customers, String(event.customerId))!
  return {
    ...row,
    read: readers.has(user.id) ? '已读' : '未读',
    status: statusOf(event),
    customer: { id, customerName, customerType },
  }
}

const recordOf =
  (type: string) =>
  ({ data, origin, fields: { id } }: Ask) => {
    // The id may be the detailId or the event's own id. The type is checked on the first match, so
    // an event of another type answers 201, as does one without a record. The status is part of
    // the answer's body.
    const event = data.riskEvents.find((row) => row.detailId === id || String(row.id) === id)
    if (event?.type !== type || !event.record) return { status: 201, message: '没有查询到这条记录' }
    const { newsUrl } = event.record
    return { status: 200, result: { ...event.record, ...(newsUrl ? { newsUrl: origin + newsUrl } : {}) } }
  }

/** People to whom an event can be reported: risk control, or the leaders of the company. */
const receivers =
  (role: Role) =>
  ({ data }: Ask): ReportReceiver[] =>
    data.people.filter((person) => person.role === role).map(({ id, userName }) => ({ id, userName }))
const auditors = receivers('risk')
const leaders = receivers('boss')

function report(ask: Ask, offered: ReportReceiver[], people = '', content = '') {
  const { data, user, fields } = ask
  const event = byId(data.riskEvents, fields.id)
  // Ids are looked up among the offered people, so an id outside that list is dropped. All checks
  // come before the first change: a refused report leaves the data as it was.
  const chosen = people.split(',').flatMap((id) => byId(offered, id) ?? [])
  if (!event) return refuse('该风险动态已不存在')
  if (!chosen.length || !content.trim()) return refuse('请选择上报人员并填写说明')
  event.reports.push({
    reporters: user.userName,
    receivedUserName: chosen.map(({ userName }) => userName).join(),
    content,
  })
  const about = { createBy: userRecord(user), createDate: now() }
  // The id is set after the spread to replace the one from alertOf. The list doesn't grow until
  // unshift, so index keeps the ids apart: with 10 messages, two people get 7011 and 7012, and the
  // next report starts at 7013.
  const alerts = chosen.map(({ id }, index) => ({
    ...alertOf(event, { userId: Number(id), ...about }, `${user.userName}上报：${content}`),
    id: 7001 + data.messages.length + index,
  }))
  data.messages.unshift(...alerts)
  return done
}

export const riskEvents: Operations = {
  getTzhiXingDetail: recordOf('9'),
  getshiXinDetail: recordOf('10'),
  getTjudgementDetail: recordOf('11'),
  getcourtAnnouncementDetail: recordOf('12'),
  getTLandPublishDetail: recordOf('13'),
  getauctionDetail: recordOf('14'),
  getEquityPledgeDetail: recordOf('18'),
  getTaxIllegalDetail: recordOf('26'),
  getTaxOweDetail: recordOf('27'),
  getFinancingDynamicsDetail: recordOf('28'),
  getServiceAnnouncementDetail: recordOf('32'),

  // An unknown event gives an empty list, like one that was never reported.
  findListBymonitorInfoId: ({ data, fields: { monitorInfoId } }): RiskReport[] =>
    byId(data.riskEvents, monitorInfoId)?.reports ?? [],
  findAuditors: auditors,
  findLeaders: leaders,
  // The list of receivers is built again here, so the choice is checked against the same people
  // that findAuditors offers.
  saveAuditors: (ask) => report(ask, auditors(ask), ask.fields.auditors, ask.fields.remarks),
  saveLeaders: (ask) => report(ask, leaders(ask), ask.fields.leaders, ask.fields.auditorOpinion),
}
