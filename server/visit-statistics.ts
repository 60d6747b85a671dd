/*
 * Counts visits and rates how far units have come with visiting their customers. Each figure
 * starts from visits chosen with the same filters as the visit lists, with months turned into a
 * first and last day. Reports by unit go through a table of levels, which yields a row for each
 * division, company or department together with the filter for its visits; a figures function then
 * fills in the row. The counts by type, department and visitor are grouped first and then sorted
 * with the largest on top.
 */
import type {
  UnitVisitCounts,
  VisitorCount,
  VisitProgress,
  VisitQuality,
  VisitTypeCount,
} from '@/api/visit-statistics'
import type { Code } from '@/common/types'
import type { Data } from './data'
import type { Visit } from './data/visits'
import { countBy, is, select, type Ask, type Operations } from './operation'
import { typeName, visitFilters } from './visit'

type Fields = Ask['fields']

/** Visits from one month to another ("2025-03" or "202503"), with the filters of the lists that the counts open. */
const visitsIn = ({ visits }: Data, fields: Fields, first = '', last = first): Visit[] =>
  select(
    visits,
    {
      ...fields,
      interviewStartTime: first && `${first.slice(0, 4)}-${first.slice(-2)}-01`,
      interviewEndTime: last && `${last.slice(0, 4)}-${last.slice(-2)}-31`,
    },
    visitFilters,
  )

/**
 * Sorts by the count that countBy added, then renames it to interviewNum, so callers supply just
 * the columns that identify a group.
 */
const mostFirst = <Row>(rows: (Row & { num: number })[]) =>
  rows.sort((one, other) => other.num - one.num).map(({ num, ...row }) => ({ ...row, interviewNum: num }))

/**
 * The label is derived from the type number, so adding it to the group does not split the counts
 * any further.
 */
const types = (data: Data, visits: Visit[]) =>
  mostFirst(
    countBy(visits, (visit) => ({
      interviewType: visit.proCstmrInterviewDetail.interviewType,
      interviewTypeDesc: typeName(data, visit),
    })),
  )

/** Visits by visitor. A visit counts for everybody who took part. */
const visitors = ({ people }: Data, visits: Visit[]) =>
  mostFirst(
    countBy(
      visits.flatMap(({ proCstmrInterviewDetail: { interviewUserIds = '' } }) =>
        people.filter(({ id }) => interviewUserIds.split(',').includes(String(id))),
      ),
      ({ id, userName, sysDep, company }) => ({
        interviewerId: id,
        interviewer: userName,
        interviewerDepName: (sysDep?.depName ?? company?.companyName)!,
      }),
    ),
  )

const ofOffice = { officeId: is(({ officeId }: { officeId: number }) => officeId) }

/** Rows of a report with the filter for their visits, by level: 2 divisions, 1 companies, 0 departments. */
const levels: Record<Code, (ask: Ask) => { row: object; visits: Fields }[]> = {
  // Ids become text in the visits part because that part is used as request fields, whose values
  // are strings. The row part keeps the original id for the reply.
  2: ({ data }) =>
    data.offices.map(({ id, officeName }) => ({
      row: { officeId: id, officeName },
      visits: { officeId: String(id) },
    })),
  1: ({ data, fields: { officeId = '' } }) =>
    select(data.companies, { officeId }, ofOffice).map(({ id, companyName }) => ({
      row: { companyId: id, companyName },
      visits: { createCompanyId: String(id) },
    })),
  0: ({ data, fields: { officeId = '', companyId = '' } }) =>
    select(
      data.departments,
      { officeId, companyId },
      { ...ofOffice, companyId: is((department) => department.companyId) },
    ).map(({ id, depName }) => ({
      row: { depId: id, depName },
      visits: { createDepId: String(id) },
    })),
}

/** Rows of a report. Units without visits are left out. */
const report = <Row>(
  ask: Ask,
  flag: Code,
  figures: (data: Data, unit: Fields, month?: string) => Row,
): Row[] =>
  levels[flag]!(ask)
    .filter(({ visits }) => select(ask.data.visits, visits, visitFilters).length)
    .map(({ row, visits }) => ({ ...row, ...figures(ask.data, visits, ask.fields.queryDate) }))

/**
 * A customer visited five times counts once here, whereas the number of visits is taken from the
 * array length.
 */
const customersOf = (visits: Visit[]) => new Set(visits.map(({ customerId }) => customerId)).size

/** Progress of a unit in a month. It should visit each of its customers once, and half of them twice. */
function progress(data: Data, unit: Fields, month?: string) {
  const made = visitsIn(data, unit, month)
  // The target is made of customers with a visit by this unit in any month, since the month is
  // left out of this selection.
  const toVisitCustomers = customersOf(select(data.visits, unit, visitFilters))
  // A quarter, rounded down, counts as potential and the rest as stock, so the two add up to the
  // total: 10 customers give 2 and 8.
  const potentialCustomers = Math.floor(toVisitCustomers / 4)
  const realVisitCustomers = customersOf(made)
  // The rate is a percentage with two decimals: 3 of 7 customers gives 4286 after rounding, then
  // 42.86. Dividing by at least 1 makes the rate 0 for a unit without customers. The visits due
  // are one and a half per customer, rounded up, so 7 customers need 11.
  return {
    completionRate: Math.round((realVisitCustomers / (toVisitCustomers || 1)) * 10_000) / 100,
    stockCustomers: toVisitCustomers - potentialCustomers,
    potentialCustomers,
    toVisitCustomers,
    realVisitCustomers,
    toVisitCnts: Math.ceil(toVisitCustomers * 1.5),
    realVisitCnts: made.length,
  }
}

function quality(data: Data, unit: Fields, month?: string): VisitQuality {
  const { realVisitCnts, realVisitCustomers, completionRate } = progress(data, unit, month)
  // Visits without a score are dropped rather than counted as 0, so they do not pull the average
  // down. Scores of 4, 5 and 5 give 4.67; with no scores the average is 0.
  const scores = visitsIn(data, unit, month).flatMap(({ proCstmrInterviewDetail: { score } }) =>
    score === undefined ? [] : Number(score),
  )
  const sum = scores.reduce((total, score) => total + score, 0)
  return {
    realVisitCnts,
    realVisitCustomers,
    completionRate,
    completionRateDesc: `${completionRate.toFixed(2)}%`,
    avgScores: Math.round((sum / (scores.length || 1)) * 100) / 100,
  }
}

/**
 * Passing one month makes it both start and end of the range: "202503" and "2025-03" both run from
 * 2025-03-01 to 2025-03-31.
 */
const reported = ({ data, fields: { queryDate, officeId = '', createCompanyId = '' } }: Ask) =>
  visitsIn(data, { officeId, createCompanyId }, queryDate)

export const visitStatistics: Operations = {
  // The flag must be a key of levels, as the lookup is not checked. A unit gets a row if it has a
  // visit in any month, so its figures for the requested month can be zero.
  findPublicList: (ask): VisitQuality[] => report(ask, ask.fields.flag!, quality),
  getInterviewTypeList: (ask): VisitTypeCount[] => types(ask.data, reported(ask)),
  // A visit by three people adds one to each of them, so these counts can add up to more than the
  // number of visits. Ids that match no person are left out.
  getInterviewersList: (ask): VisitorCount[] => visitors(ask.data, reported(ask)),
  getOfficePublicList: (ask): VisitProgress[] => report(ask, 2, progress),
  getCompanyPublicList: (ask): VisitProgress[] => report(ask, 1, progress),
}

/** Visits of a unit in a range of months, counted by type, department and visitor. */
export function countVisits({ data, fields }: Ask): UnitVisitCounts {
  const { officeId = '', createCompanyId = '', createDepId = '' } = fields
  // When the end month is absent, visitsIn uses the start month for both ends, so the range is
  // that single month.
  const visits = visitsIn(
    data,
    { officeId, createCompanyId, createDepId },
    fields.mbQueryDateStart,
    fields.mbQueryDateEnd,
  )
  return {
    itviewTypeList: types(data, visits),
    itviewDepList: mostFirst(
      countBy(visits, ({ createDepId: id, createDepName }) => ({
        createDepId: id!,
        createDepName: createDepName!,
      })),
    ),
    itviewList: visitors(data, visits),
  }
}
