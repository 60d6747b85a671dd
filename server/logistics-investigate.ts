import type { Data } from './data'
import { inventoryWay } from './data/inventories'
import {
  investReportWay,
  logisticsInvestWay,
  logisticsVisitWay,
  warehouseFormWay,
} from './data/logistics-records'
import type { Decided, Way } from './data/ways'
import { decide, type Verdict } from './decide'
import { byId, type Ask, type Operations } from './operation'

const sought =
  <Row extends Decided>(rowsOf: (data: Data) => Row[]) =>
  ({ data, fields: { id } }: Ask) =>
    byId(rowsOf(data), id)

/** The review of a kind, whose operations begin alike. */
function reviewOf<Row extends Decided>(
  name: string,
  way: Way<Row>,
  rowsOf: (data: Data) => Row[],
): Operations {
  const by = (verdict: Verdict) => (ask: Ask) =>
    decide(ask, way, sought(rowsOf)(ask), verdict, { opinion: ask.fields.refuseRemarks })
  return {
    [`${name}ToReview`]: by('pass'),
    [`${name}ReviewThrough`]: by('pass'),
    [`${name}RefuseAudit`]: by('reject'),
  }
}

const visitOf = sought(({ logisticsVisits }) => logisticsVisits)

/** What can be done with the records of each kind, below its own path. */
export const logisticsReviews = {
  invest: reviewOf('invest', logisticsInvestWay, ({ logisticsInvests }) => logisticsInvests),
  investReport: reviewOf('investReport', investReportWay, ({ investReports }) => investReports),
  inventory: reviewOf('inventory', inventoryWay, ({ inventories }) => inventories),
  warehouse: {
    ...reviewOf('warehouse', warehouseFormWay, ({ warehouseForms }) => warehouseForms),
    getDetail: sought(({ warehouseForms }) => warehouseForms),
  },
  interview: {
    ...reviewOf('interview', logisticsVisitWay, ({ logisticsVisits }) => logisticsVisits),
    getLogisticsInterviewDetails: visitOf,
  },
  dailyTrack: { getDetail: sought(({ dailyTracks }) => dailyTracks) },
} satisfies Record<string, Operations>

export const logisticsInvestigate: Operations = {
  getLogisticsInvestDetials: ({ data, fields }) => byId(data.logisticsInvests, fields.logisticsInvestId),
  getLogisticsInvestReportDetials: sought(({ investReports }) => investReports),
  getLogisticsInventoryDetials: sought(({ inventories }) => inventories),
  getLogisticsInventoryDetialsAndList: sought(({ inventories }) => inventories),
}
