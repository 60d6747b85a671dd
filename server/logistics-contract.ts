/*
 * Shows and decides two kinds of logistics contract review, one for suppliers and one for
 * locations. Both read the verdict from the same request field and pass it to `decide` with their
 * own workflow. Supplier reviews also take the contract's terms along with the decision.
 */
import type { LocationReviewAnswer, SupplierReviewAnswer } from '@/api/logistics-contract'
import { chinaTime } from '@/common/dates'
import { locationReviewWorkflow, supplierReviewWorkflow } from './data/contract-reviews'
import { decide } from './decide'
import { filesOf } from './file'
import { byId, type Ask, type Operations } from './operation'

/**
 * Only '1' passes; a missing or different value gives 'refuse', not 'reject'.
 */
const verdictOf = ({ fields }: Ask) => (fields.rejectStatusRd === '1' ? 'pass' : 'refuse')
const companyName = '储运管理部'

export const supplierReviews: Operations = {
  detail({ data, fields }): SupplierReviewAnswer | undefined {
    const review = byId(data.supplierReviews, fields.id)
    if (!review) return undefined
    // `papers` is kept apart from the record and its entries are spread into the top level of the
    // answer.
    const { papers, ...record } = review
    return {
      proLogisticsContractSupplier: record,
      proLogisticsOaContractList: [{ id: 1, fdSqdbh: `OA${review.id}` }],
      ...papers,
      accountsList: [
        { sapGcdmCode: 'G01', sapCbzxNameAndsapGcdmCode: '苏州工厂 G01' },
        { sapGcdmCode: 'G02', sapCbzxNameAndsapGcdmCode: '太仓工厂 G02' },
      ],
      companyName,
      summaryAttachFileList: filesOf(data, 'pro_logistics_contract_supplier', review.id),
    }
  },
  supplierAuditParent(ask) {
    const { opinion, contractCode, validityStart, validityEnd, contractDate } = ask.fields
    const review = byId(ask.data.supplierReviews, ask.fields.id)
    const answer = decide(ask, supplierReviewWorkflow, review, verdictOf(ask), { opinion })
    // Runs after `decide`, so a failed decision leaves the contract's code and dates untouched. A
    // successful refusal stores them as well as a pass does.
    if (answer.success) Object.assign(review!, { contractCode, validityStart, validityEnd, contractDate })
    return answer
  },
}

export const locationReviews: Operations = {
  detail({ data, fields }): LocationReviewAnswer | undefined {
    const review = byId(data.locationReviews, fields.id)
    // An unknown id gives undefined. The stored update time is sent as milliseconds, though
    // `proLogisticsOaContract` still carries it in its stored form.
    return (
      review && {
        proLogisticsOaContract: review,
        companyName,
        summaryAttachFileList: filesOf(data, 'pro_logistics_oa_contract', review.id),
        updateDate: chinaTime(review.updateDate).getTime(),
      }
    )
  },
  audit: (ask) =>
    decide(ask, locationReviewWorkflow, byId(ask.data.locationReviews, ask.fields.id), verdictOf(ask), {
      opinion: ask.fields.opinion,
    }),
}
