import type { CreditGuaranteeRow, CustomerCreditRow, VisitCollectionRow } from '@/api/customer-records'
import type { CreditInvestigationForm } from '@/api/invest'
import { creditsOf, customerOf, guaranteedBy, recordsOf } from './customer'
import { byId, is, select, type Ask, type Operations } from './operation'
import { visitFilters } from './visit'

const sought = ({ data, fields }: Ask) => customerOf(data, fields.customerId)

/** What has been written about a customer, below the path of customers. */
export const customerRecords: Operations = {
  getCustomerCreditManualList: (ask): CustomerCreditRow[] => creditsOf(ask.data, sought(ask)),

  getCustomerCreditGrtList(ask): CreditGuaranteeRow[] {
    if (ask.fields.creditVariety === '1') return []
    return guaranteedBy(ask.data, sought(ask)).map(({ credit, ...guarantee }) => ({
      ...guarantee,
      proCreditBasicInfo: credit,
      type: '1',
    }))
  },

  getCustInvestInfoById: ({ data, fields }) => byId(data.investigations, fields.id),

  getCustProCstmrInvestInfoList: (ask): CreditInvestigationForm[] =>
    select(recordsOf(ask.data.investigations, sought(ask)), ask.fields, {
      investStatusList: is(({ investStatus }) => investStatus),
      investYearForMB: ({ investDate }, year) => investDate.startsWith(year),
    }),
}

/** The visits to a customer on one side of the register, counted by department. */
const visitCollections = (side: 'trade' | 'logistics'): Operations => ({
  findInterviewParentListByCstmrId(ask): VisitCollectionRow[] {
    const found = sought(ask)
    if (!found?.[side]) return []
    const { statusList = '', year = '' } = ask.fields
    const visits = select(recordsOf(ask.data.visits, found), { statusList, year }, visitFilters)
    return [...new Set(visits.map(({ parentId }) => parentId))].map((id) => {
      const own = visits.filter(({ parentId }) => parentId === id)
      const hall = recordsOf(ask.data.warehouses, found)[0]
      return {
        id,
        createDepName: own[0]!.createDepName!,
        warehouseName: side === 'logistics' ? hall?.warehouseName : undefined,
        interviewCount: own.length,
      }
    })
  },
})
export const tradeVisits = visitCollections('trade')
export const logisticsVisits = visitCollections('logistics')
