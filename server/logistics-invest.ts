/*
 * Lists, reviews, saves and cancels the records in `data.logisticsInvests`. Saving creates a
 * record at status 0 or changes the talk fields of a stored one; the review operations and
 * cancelling then move it through logisticsInvestWorkflow.
 */
import { codeOf } from './data/days'
import { beginRecord, logisticsInvestWorkflow, storer, type LogisticsInvest } from './data/logistics-records'
import { leadersOf } from './data/people'
import { moveTo } from './data/workflows'
import {
  cancel,
  findByCustomerId,
  saveForm,
  ofClass,
  pageOf,
  reviewOf,
  resultOf,
  unitOf,
  type Begin,
} from './logistics-record'
import { byId, type Operations } from './operation'

export const logisticsInvests: Operations = {
  ...findByCustomerId(
    ({ logisticsInvests }) => logisticsInvests,
    ({ investStatus }) => investStatus,
  ),
  ...reviewOf('invest', logisticsInvestWorkflow, ({ logisticsInvests }) => logisticsInvests),
  getLogisticsInvestPage: pageOf(
    ({ logisticsInvests }) => logisticsInvests,
    logisticsInvestWorkflow,
    ofClass,
  ),
}

/** Requests of the form. */
export const logisticsInvestForm: Operations = {
  // The form sends the id as logisticsInvestId, not as `id`.
  getLogisticsInvestDetials: ({ data, fields }) => byId(data.logisticsInvests, fields.logisticsInvestId),

  saveLogisticsInvest(ask) {
    const { classifySecond, templateType, mainTalkContent, otherRemarks } = ask.fields
    // Runs only when saveForm finds no stored record, so the code, the unit and the company leader
    // are fixed when the record is created.
    const begin: Begin<LogisticsInvest> = (writer, made, ...about) =>
      moveTo(
        logisticsInvestWorkflow,
        {
          ...beginRecord(writer, made, ...about),
          ...unitOf(ask, 'create'),
          investCode: codeOf('CY', made.id, made.createDate),
          ...storer,
          classifyFirst: '03',
          companyLeader: leadersOf(ask.data.people, writer).companyLeader,
          investStatus: 0,
        },
        0,
      )
    // Written for new and stored records alike, so these four are what an edit can change.
    const changes = { classifySecond, templateType, mainTalkContent, otherRemarks }
    return resultOf(saveForm(ask, ask.data.logisticsInvests, begin, changes))
  },
  cancelLogisticsInvest: (ask) => cancel(ask, logisticsInvestWorkflow, ask.data.logisticsInvests),
}
