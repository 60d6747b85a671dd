import type {
  CreditGuaranteeRow,
  CreditInvestigationForm,
  CustomerCreditRow,
  VisitCollectionRow,
} from '@/api/customer-records'
import { creditsOf, customerOf } from './customer'
import { sidesOf } from './data/customer-sides'
import { daysAgo } from './data/days'
import type { Ask, Operations } from './operation'

function soughtCredits({ data, fields }: Ask) {
  const found = customerOf(data, fields.customerId)
  return found ? creditsOf(data, found) : []
}

/** What has been written about a customer, below the path of customers. */
export const customerRecords: Operations = {
  getCustomerCreditManualList: (ask): CustomerCreditRow[] =>
    soughtCredits(ask).map((credit) => ({ ...credit, sysDep: { depName: credit.depName ?? '' } })),

  getCustomerCreditGrtList: (ask): CreditGuaranteeRow[] =>
    soughtCredits(ask)
      .filter(({ hasGuarantee }) => hasGuarantee === '1')
      .map(({ id, creditCode, depName, creditList, approveMoney, expiryDate }) => ({
        proCreditBasicInfo: { id, creditCode, depName, customerName: creditList[0]!.customerName },
        guaranteeMoney: approveMoney,
        guaranteeExpiryDate: expiryDate,
        type: '1',
      })),

  getCustProCstmrInvestInfoList({ data, fields }): CreditInvestigationForm[] {
    const found = customerOf(data, fields.customerId)
    if (!found) return []
    return Array.from({ length: found.id % 5 }, (_, index) => {
      const investDate = daysAgo(40 + index * 170)
      return {
        id: found.id * 10 + index,
        investCode: `ZX${investDate.slice(0, 10).replace(/-/g, '')}${found.id}`,
        investDate,
        investigatorName: data.people[index]!.userName,
        createCompanyName: found.company.companyName,
      }
    }).filter(({ investDate }) => investDate.startsWith(fields.investYearForMB ?? ''))
  },
}

/** The visits to a customer on one side of the register, counted by department. */
const visitCollections = (side: 'trade' | 'logistics'): Operations => ({
  findInterviewParentListByCstmrId({ data, fields }): VisitCollectionRow[] {
    const found = customerOf(data, fields.customerId)
    if (!found || !sidesOf(found)[side]) return []
    const visits = data.visits.filter(
      ({ customerName, createDate }) =>
        customerName === found.customerName && createDate!.startsWith(fields.year ?? ''),
    )
    return [...new Set(visits.map(({ createDepName }) => createDepName!))].map((createDepName) => {
      const own = visits.filter((visit) => visit.createDepName === createDepName)
      const warehouseName = side === 'logistics' ? `${found.customerName.slice(0, 4)}一号库` : undefined
      return { id: own[0]!.id, createDepName, warehouseName, interviewCount: own.length }
    })
  },
})
export const tradeVisits = visitCollections('trade')
export const logisticsVisits = visitCollections('logistics')
