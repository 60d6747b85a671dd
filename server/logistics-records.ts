/*
 * Finds logistics records and visits, mostly by the customer they belong to. A lookup takes a list
 * from the data, reduces it to that customer through `customerOf` and `recordsOf`, and then runs
 * `select` with a table of filters keyed by the names of the request fields. Kinds of records
 * share one factory and are paged, while visits have a table of their own and come back whole.
 */
import type { VisitCollectionRow } from '@/api/customer-records'
import type { Id } from '@/common/types'
import { customerOf, recordsOf } from './customer'
import type { Data } from './data'
import type { LogisticsVisit, Written } from './data/logistics-records'
import { has, is, paged, select, since, until, type Ask, type Filters, type Operations } from './operation'

/** Each kind has names of its own for the days that it is sought by. */
const ofDays = (name: string): Filters<Written> => ({
  [`${name}StartTime`]: since(({ createDate }) => createDate),
  [`${name}EndTime`]: until(({ createDate }) => createDate),
})

/** What lists of all kinds are narrowed by; each asks for what it knows. */
export const recordFilters: Filters<Written> = {
  ...ofDays('invest'),
  ...ofDays('interview'),
  ...ofDays('dailyTrack'),
  customerId: is(({ customerId }) => customerId),
  createName: has(({ createName }) => createName),
  createByName: has(({ createName }) => createName),
  createCompanyId: is(({ createCompanyId }) => createCompanyId),
  createDepId: is(({ createDepId }) => createDepId),
  warehouseName: has(({ warehouseName }) => warehouseName),
  'warehouse.warehouseName': has(({ warehouseName }) => warehouseName),
}

/** The records of one kind about a customer. */
const findByCustomerId = <Row extends Written & { requireCompanyId?: Id }>(
  rowsOf: (data: Data) => Row[],
  statusOf?: (row: Row) => number,
): Operations => ({
  // Takes `customerId` out of the fields because `recordsOf` has already settled the customer, so
  // the filter of that name in `recordFilters` isn't applied again. A kind without `statusOf`,
  // such as daily tracks, gets no `statusList` filter: spreading `undefined` adds no key.
  findByCustomerId: ({ data, fields: { customerId, ...fields } }) =>
    paged(
      select(recordsOf(rowsOf(data), customerOf(data, customerId)), fields, {
        ...recordFilters,
        ...(statusOf && { statusList: is(statusOf) }),
      }),
      fields,
    ),
})
export const logisticsInvests = findByCustomerId(
  ({ logisticsInvests }) => logisticsInvests,
  ({ investStatus }) => investStatus,
)
export const investReports = findByCustomerId(
  ({ investReports }) => investReports,
  ({ reportStatus }) => reportStatus,
)
export const warehouseForms = findByCustomerId(
  ({ warehouseForms }) => warehouseForms,
  ({ warehouseStatus }) => warehouseStatus,
)
export const dailyTracks = findByCustomerId(({ dailyTracks }) => dailyTracks)

const visitsTo = ({ data, fields }: Ask) =>
  recordsOf(data.logisticsVisits, customerOf(data, fields.customerId))

const visitFilters: Filters<LogisticsVisit> = {
  parentId: is(({ parentId }) => parentId),
  createCompanyId: is(({ createCompanyId }) => createCompanyId),
  customerName: has(({ customerName }) => customerName),
  interviewType: is(({ proLogisticsInterviewDetail: { interviewType } }) => interviewType),
  statusList: is(({ proLogisticsInterviewDetail: { interviewStatus } }) => interviewStatus),
  ...ofDays('interview'),
  year: ({ createDate }, value) => createDate.startsWith(value),
}

export const logisticsVisits: Operations = {
  getInterviewDetailListByCustId: (ask) => select(visitsTo(ask), ask.fields, visitFilters),

  // Groups visits by `parentId`, in the order in which each parent first appears. Visits with the
  // parents 5, 7, 5 give two rows: 5 with a count of 2, and 7 with a count of 1. The names come
  // from the first visit of each group, which must exist because the id was taken from these same
  // visits.
  findInterviewParentListByCstmrId(ask): VisitCollectionRow[] {
    const { statusList = '', year = '' } = ask.fields
    const visits = select(visitsTo(ask), { statusList, year }, visitFilters)
    return [...new Set(visits.map(({ parentId }) => parentId))].map((id) => {
      const own = visits.filter(({ parentId }) => parentId === id)
      const { createDepName = '', warehouseName } = own[0]!
      return { id, createDepName, warehouseName, interviewCount: own.length }
    })
  },

  // Needs no customer, since `parentId` picks the visits. The answer has one group for each of the
  // three types, even if it is empty; a visit of another type appears in none.
  findCollectInterviewByCstmrId({ data, fields: { parentId = '', year = '' } }) {
    const visits = select(data.logisticsVisits, { parentId, year }, visitFilters)
    return [3, 4, 8].map((interviewType) => ({
      interviewType,
      proLogisticsInterviewParentList: visits.filter(
        ({ proLogisticsInterviewDetail: detail }) => detail.interviewType === interviewType,
      ),
    }))
  },
}
