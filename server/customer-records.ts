/*
 * Answers requests for what is recorded about one customer: credits, guarantees, investigations
 * and visits. Each handler but two starts from the customer named by `customerId`;
 * `getCustInvestInfoById` and `findCollectInterviewByCstmrId` take the id of the record or of the
 * collection instead. The rows are filtered with the filters of the credit, investigation and
 * visit modules, then reshaped for the page. Nothing is written.
 */
import type {
  CreditGuaranteeRow,
  CustomerCreditRow,
  CustomerVisitRow,
  SteelListRow,
  VisitCollectionRow,
  VisitCounts,
} from '@/api/customer-records'
import type { CreditInvestigationForm } from '@/api/invest'
import { same } from '@/common/types'
import { customerCreditFilters } from './customer-credits'
import { creditsOf, customerOf, guaranteedBy, recordsOf } from './customer'
import type { Data, Person } from './data'
import { TASK, type Visit } from './data/visits'
import { investigationFilters } from './invest'
import { byId, countBy, paged, select, type Ask, type Operations } from './operation'
import { typeName, visitFilters } from './visit'

const requestedCustomer = ({ data, fields }: Ask) => customerOf(data, fields.customerId)

/**
 * `recordsOf` has already chosen the customer, so `customerId` is blanked before the remaining
 * fields serve as filters.
 */
const investigationsOf = (ask: Ask) =>
  select(
    recordsOf(ask.data.investigations, requestedCustomer(ask)),
    { ...ask.fields, customerId: '' },
    investigationFilters,
  )

/** Records about a customer. The paths of the requests begin with `crm/customer/`. */
export const customerRecords: Operations = {
  getCustomerCreditManualList: (ask): CustomerCreditRow[] =>
    select(creditsOf(ask.data, requestedCustomer(ask)), ask.fields, customerCreditFilters),

  // Variety 1 keeps only guarantees of type 3; for other varieties all are listed. The credit is
  // taken out of the guarantee and sent under its own name.
  getCustomerCreditGrtList: (ask): CreditGuaranteeRow[] =>
    guaranteedBy(ask.data, requestedCustomer(ask))
      .filter(({ type }) => ask.fields.creditVariety !== '1' || type === '3')
      .map(({ credit, ...guarantee }) => ({ ...guarantee, proCreditBasicInfo: credit })),

  getCustInvestInfoById: ({ data, fields }) => byId(data.investigations, fields.id),
  getCustProCstmrInvestInfoList: (ask): CreditInvestigationForm[] => investigationsOf(ask),
  getCustProCstmrInvestInfoPage: (ask) => paged(investigationsOf(ask), ask.fields),

  // Investigations without steel data are left out, as `flatMap` adds nothing for an empty array.
  getProCstmrSteelList: (ask): SteelListRow[] =>
    investigationsOf(ask).flatMap(({ cstmrSteel, ...row }) =>
      cstmrSteel ? [{ ...row, proCstmrSteel: cstmrSteel }] : [],
    ),
}

/** Leaders may read the visits of their own unit, leaders of the group (grade 0) all visits. */
function mayRead({ companies }: Data, { grade, company, officeidforapp }: Person, visit: Visit): boolean {
  if (grade === 0) return true
  // A person with a company is judged by it alone. For others, the office of the company that
  // created the visit has to be their own.
  if (company) return company.id === visit.createCompanyId
  return companies.find(({ id }) => id === visit.createCompanyId)?.officeId === officeidforapp
}

/** Visits to a customer, for the pages of its trade side. */
export const tradeVisits: Operations = {
  findInterviewParentListByCstmrId(ask): VisitCollectionRow[] {
    const found = requestedCustomer(ask)
    // These pages show the trade side, so a customer without one has no collections.
    if (!found?.trade) return []
    const { statusList = '', year = '' } = ask.fields
    // Only these two fields are passed on, so other fields of the request cannot act as filters.
    const visits = select(recordsOf(ask.data.visits, found), { statusList, year }, visitFilters)
    // The key is the collection together with the department: three visits of one department in
    // one collection become one row with `interviewCount` 3.
    return countBy(visits, ({ parentId, createDepName = '' }) => ({ id: parentId, createDepName })).map(
      ({ num, ...row }) => ({ ...row, interviewCount: num }),
    )
  },

  findCollectInterviewByCstmrId({ data, fields: { parentId = '', year = '' } }) {
    const visits = select(data.visits, { year }, visitFilters).filter((visit) =>
      same(visit.parentId, parentId),
    )
    // Gives one entry for each type from 1 to `TASK`, even if it has no visits, so a type's
    // position is always its number minus one.
    return Array.from({ length: TASK }, (_, index) => ({
      interviewType: index + 1,
      proCstmrInterviewParentList: visits.filter(({ proCstmrInterviewDetail: { interviewType } }) =>
        same(interviewType, index + 1),
      ),
    }))
  },

  findInterviewDetailListByCstmr(ask): CustomerVisitRow[] {
    const { interviewType = '', createDepId = '', year = '' } = ask.fields
    return select(
      recordsOf(ask.data.visits, requestedCustomer(ask)),
      { interviewType, createDepId, year },
      visitFilters,
    ).map((visit) => {
      // The names are taken out of the detail and sent as `interviewUserIds`.
      const { interviewUserNames, ...detail } = visit.proCstmrInterviewDetail
      return {
        ...detail,
        interviewTypeDesc: typeName(ask.data, visit),
        interviewUserIds: interviewUserNames,
        createDepName: visit.createDepName,
        authType: mayRead(ask.data, ask.user, visit) ? '1' : '0',
      }
    })
  },

  findInterviewCountByCstmr(ask): VisitCounts {
    // Counts all visits to the customer. Type, department and year in the request have no effect
    // here, so the counts do not shrink when one is chosen.
    const visits = recordsOf(ask.data.visits, requestedCustomer(ask))
    return {
      typeList: countBy(visits, (visit) => ({
        name: typeName(ask.data, visit),
        type: visit.proCstmrInterviewDetail.interviewType,
      })),
      depList: countBy(visits, ({ createDepId = '', createDepName = '' }) => ({
        name: createDepName,
        id: createDepId,
      })),
      yearList: countBy(visits, ({ createDate }) => ({ year: createDate.slice(0, 4) })),
    }
  },
}
