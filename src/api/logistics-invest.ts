/*
 * Types for credit investigations of logistics companies, with the requests that list, read, save,
 * cancel and review them. One record type serves two templates, told apart by `templateType`. All
 * calls but the one for details are made at load by helpers of `logistics-record`.
 */
import { http } from '@/common/http'
import type { Code, Id } from '@/common/types'
import {
  cancel,
  ofCustomer,
  pageAt,
  reviewAt,
  save,
  stamped,
  type Contact,
  type CustomerClass,
  type LogisticsRecord,
  type OptionalFields,
} from './logistics-record'

/** Credit investigation of a logistics company. */
export interface CreditInvestigationTable
  extends
    LogisticsRecord,
    CustomerClass,
    OptionalFields<
      | 'interviewDate'
      | 'investAddress'
      | 'ourMeetingStaff'
      | 'customerMeetingStaff'
      | 'establishDate'
      | 'registeredNumber'
      | 'legalName'
      | 'firmNature'
      | 'registeredMoney'
      | 'actuallyMoney'
      | 'registeredAddress'
      | 'businessAddress'
      | 'isListedCompany'
      | 'topClassCompany'
      | 'benefitOwners'
      | 'professionPraise'
      | 'businessRange'
      | 'shareholderInfo'
      | 'preYearAssets'
      | 'preYearProfits'
      | 'chargeLevel'
      | 'legalInfo'
      | 'signCustomInfo'
      | 'manageComment'
      | 'warehouseName'
      | 'goodsKind'
      | 'upperCustomer'
      | 'lowerCustomer'
      | 'monthCooperate'
      | 'creditQuota'
      | 'riskAndPolicy'
    >,
    // Only for international carriers
    OptionalFields<
      | 'investUserName'
      | 'companyWebsites'
      | 'companyPhone'
      | 'companyFax'
      | 'companyMail'
      | 'previousPropertyTotal'
      | 'previousProfitTotal'
      | 'hasGuarantee'
      | 'operationShipNum'
      | 'privateShipNum'
      | 'rentShipNum'
      | 'rentType'
      | 'rentTypePercent'
      | 'serviceYear'
      | 'transportLine'
      | 'advantageLane'
      | 'transportNum'
      | 'companyScale'
      | 'cooperationPortAgency'
      | 'professionalNumGrade'
      | 'transportPercent'
      | 'industryReputation'
      | 'cooperationShipOwner'
      | 'cooperationCustomer'
      | 'referLawsuitReport'
      | 'shippingLadingSample'
      | 'chargeStandard'
      | 'hasSale'
      | 'historyPromiseInfo'
    > {
  investCode?: string
  /** 0 companies in general, 1 international carriers. */
  templateType?: Code
  /** 0 draft, 1 in review, 3 and 5 passed, 4 sent back, 6 cancelled. */
  investStatus?: Code
  /**
   * A test for "passed" has to accept both 3 and 5 in `investStatus`. Don't share it with
   * inspection reports, where 3 is still to be approved.
   */
  investStatusDesc?: string
  /** Id of the user who reviews it. */
  companyLeader?: Id
  mainTalkContent?: string
  otherRemarks?: string
  proContacts?: Contact[]
  /**
   * One object, not a list: a limit, an expiry date and remarks for the pledge, and the same three
   * for the mortgage.
   */
  proCreditLogisticsInfo?: OptionalFields<
    | 'pledgeLimit'
    | 'pledgeExpiryDate'
    | 'pledgeRemarks'
    | 'mortgageLimit'
    | 'mortgageExpiryDate'
    | 'mortgageRemarks'
  >
}

export const getLogisticsInvestPage = pageAt<CreditInvestigationTable>('invest/getLogisticsInvestPage')
export const findLogisticsInvests = ofCustomer<CreditInvestigationTable>('invest')

/**
 * This request sends its id as `logisticsInvestId`, where the one for an inspection report sends
 * `id`. `needs` names the same key and comes after the spread, so it wins over any `needs` in
 * `stamped`; rename both together. The answer can be null.
 */
export const getLogisticsInvestDetials = (logisticsInvestId: Id) =>
  http.post<CreditInvestigationTable | null>(
    'api/crm/logisticsInvestigateDetails/getLogisticsInvestDetials',
    { logisticsInvestId },
    { ...stamped, needs: 'logisticsInvestId' },
  )

/**
 * Names the departments of the record's creator, where the head of an inspection report names
 * those that required it. The interview, company and carrier fields of the table are not among
 * these names, nor are `investStatus` and `companyLeader`.
 */
export const saveLogisticsInvest = save(
  'logisticsInvestigateDetails/saveLogisticsInvest',
  'id',
  'createCompanyId',
  'createDepId',
  'customerId',
  'classifySecond',
  'templateType',
  'mainTalkContent',
  'otherRemarks',
  'attacheFileIds_1',
)
/**
 * Gets the bare operation, without the `invest` folder that the paths for pages and reviews start
 * with.
 */
export const cancelLogisticsInvest = cancel('cancelLogisticsInvest')
export const investReview = reviewAt('invest/invest')
