import { http, withTokenAndTime, pageOf, unlessRefused, type Fields } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'

/** What was filled in by hand; any of it may be missing. */
type Filled<Names extends string> = Partial<Record<Names, string | number>>

/** A supplier of scrap steel. */
export interface ScrapSupplier extends Filled<
  | 'legalAge'
  | 'personPhone'
  | 'isSmallTaxer'
  | 'provinceName'
  | 'cityName'
  | 'personDetailAddress'
  | 'registeredMoney'
  | 'firmNature'
  | 'isQuotedCompany'
  | 'legalName'
  | 'legalPhone'
  | 'employeeNumber'
  | 'relatedEnterprise'
  | 'registeredAddress'
  | 'shareholderInfo'
  | 'businessScope'
  | 'litigationDefendantAmount'
  | 'loseCreditAmount'
  | 'historyLoseCreditAmount'
  | 'handEnforcedAmount'
  | 'historyHandEnforcedAmount'
  | 'handEnforcedMoney'
  | 'historyHandEnforcedMoney'
> {
  /** 1 a person, 2 a company with production sites; anything else a company. */
  supplierType?: Code
  establishDate?: string
}

/** Money is in ten thousand yuan. */
export interface ScrapFinance extends Filled<
  | 'totalPropertyMoney'
  | 'totalLiabilitiesMoney'
  | 'fixedPropertyMoney'
  | 'flowLiabilitiesMoney'
  | 'purePropertyMoney'
  | 'propertyLiabilitiesPercent'
  | 'advancePaymentMoney'
  | 'bankLoansMoney'
  | 'receivableMoney'
  | 'payableMoney'
  | 'inventoryMoney'
  | 'otherPayableMoney'
  | 'otherPayableMoneyRemark'
  | 'virtuallyPropertyMoney'
  | 'mainBusinessIncome'
  | 'netProfits'
  | 'netCashFlow'
  | 'dataSource'
> {
  propertyValueDate?: string
  profitCashStartDate?: string
  profitCashEndDate?: string
}

/** What a supplier of scrap steel is known for, how he works, and how he is taxed. */
export type ScrapBusiness = Filled<
  | 'lastYearTrades'
  | 'cooperateStability'
  | 'creditManageDesc'
  | 'moralQuality'
  | 'steelEmployExperience'
  | 'marketCommentRemarks'
  | 'mainManageMode'
  | 'syntheticalBacktaxPercent'
  | 'centalValuedBacktaxPercent'
  | 'taxType'
  | 'citySavePercent'
  | 'cityBackPercent'
  | 'taxTypeRemarks'
  | 'backtaxPolicy'
  | 'backtaxVelocity'
  | 'taxCreditLevel'
  | 'recentlyTaxedProve'
  | 'recentlyTaxApplyinfo'
  | 'badTaxRecord'
>

export interface ScrapJob extends Filled<'jobType' | 'jobInfo' | 'employCompany' | 'remarks'> {
  employStartDate?: string
  employEndDate?: string
}

export type Place = Filled<'province' | 'city' | 'detailAddr'>

/** Where a supplier of scrap steel produces, and what stands there. */
export interface ProductionSite extends Place {
  productAddressLinkInfo?: Filled<
    | 'landOwner'
    | 'landGuarantee'
    | 'landRentYear'
    | 'landScale'
    | 'landStoreAmount'
    | 'factoryOwner'
    | 'factoryGuarantee'
    | 'factoryRentYear'
    | 'wharfOwner'
    | 'wharfGuarantee'
    | 'wharfRentYear'
    | 'wharfTonAmount'
  >
  productAddressLinkInfoDevice?: Filled<
    'deviceType' | 'deviceOwner' | 'deviceGuarantee' | 'devicePower' | 'deviceAmount'
  >[]
}

/** What only the investigation of a supplier of scrap steel holds. */
interface ScrapFindings {
  scrapsteel?: ScrapSupplier
  scrapsteelFinance?: ScrapFinance
  scrapsteelManageinfo?: ScrapBusiness
  manageinfoSourceInfo?: Filled<'province' | 'city' | 'trace'>[]
  manageinfoEmploy?: ScrapJob[]
  manageinfoOfferSteel?: Filled<'steelName' | 'cooperateDesc' | 'cooperateKind' | 'remarks'>[]
  manageinfoSpecRelate?: Filled<
    'specRelateCompanyName' | 'specRelatePeopleName' | 'specRelatePeopleJob' | 'specRelatePeopleDesc'
  >[]
  manageinfoProcessMainProd?: Filled<'mainProduct' | 'mainProductOutput'>[]
  manageinfoTradeMainProd?: Filled<'mainProductTrade' | 'mainProductTradeAmount'>[]
  manageinfoTradeCooperation?: Filled<'cooperateType' | 'cooperateNamePercent'>[]
  manageinfoProcessCooperation?: Filled<'cooperateType' | 'cooperateNamePercent'>[]
  companyManageAddress?: Place[]
  companyPorductAddress?: ProductionSite[]
  companyContacts?: Filled<'contactName' | 'contactPosition' | 'ext1' | 'contactPhone'>[]
  manageinfoProdDevice?: object[]
}

/** What was found out about all other customers; which of it there is depends on the kind. */
type Findings = Filled<
  | 'contactName'
  | 'contactPhone'
  | 'contactPosition'
  | 'contactLevel'
  | 'netAssetsInfo'
  | 'assetDistribution'
  | 'liabilities'
  | 'netAssetLevel'
  | 'cashFlow'
  | 'financingCapacity'
  | 'litigationAndBreachOfTrust'
  | 'actualControllerInvestigation'
  | 'cooperationInfo'
  | 'riskStrategies'
  | 'interviewInfo'
  | 'creditEvaluate'
  | 'mainProducts'
  | 'productionScale'
  | 'productSiteType'
  | 'productSiteOwner'
  | 'businessSiteOwner'
  | 'businessSiteType'
  | 'businessInfo'
  | 'isOwnOre'
  | 'internalOreRate'
  | 'externalOreRate'
  | 'mainSupplier'
  | 'mainCustomer'
  | 'productTechnicalAndIndustry'
  | 'productMarketCompetitiveness'
  | 'industryStatus'
  | 'industryCapacityUtilization'
  | 'targetCustomerCapacityUtilization'
  | 'deviceName'
  | 'deviceType'
  | 'deviceQuantity'
  | 'deviceOwnership'
  | 'requireIndustry'
  | 'steelPercent'
  | 'marketPercent'
  | 'costControlAndProfitability'
  | 'salesAbility'
  | 'deliveryIntroduce'
  | 'moneyResource'
  | 'storeInfo'
  | 'concurrentInfo'
  | 'moneyPercent'
  | 'realRequire'
  | 'beforeProjectInfo'
  | 'nowProjectInfo'
  | 'industryReputation'
  | 'projectIntroduce'
  | 'ownerInfo'
  | 'projectInfo'
  | 'moneySecurity'
  | 'contractorQualification'
  | 'monthSaleQuality'
  | 'businessModel'
  | 'isFirstAngent'
  | 'establishDate'
  | 'registeredMoney'
  | 'firmNature'
  | 'registeredAddress'
  | 'legalName'
  | 'legalPhone'
  | 'relatedEnterprise'
  | 'employeeNumber'
  | 'mainBusiness'
  | 'shareholderInfo'
>

/** A form on which somebody has looked into a customer's standing. */
export interface CreditInvestigationForm extends Findings, ScrapFindings {
  id: Id
  investCode?: string
  /** What the customer does: "01" to "06", or "09" for a supplier of scrap steel. */
  investType?: Code
  /** 0 draft, 1 and 7 in review, 4 sent back, 2, 3 and 5 passed. */
  investStatus?: Code
  investStatusDesc?: string
  reviewRefuseRemarks?: string
  investDate?: string | number
  customerId?: Id
  customerName?: string
  /** The first-level and the second-level department of who wrote it. */
  createCompanyId?: Id
  createCompanyName?: string
  createDepId?: Id
  createDepName?: string
  investigatorName?: string
  interviewLeaderName?: string
  createBy?: { id: Id; userName?: string }
  createDate?: string
  /** Who reviews it at the first level. */
  companyLeader?: Id
  /** Who review it at the second level, by ids with commas between them. */
  twoLevelPerson?: string
}

export const getCustInvestInfoById = (id: Id) =>
  http.get<CreditInvestigationForm | null>('api/crm/customer/getCustInvestInfoById', { id }, withTokenAndTime)

export interface InvestigationQuery extends PageQuery {
  /** Codes joined by ",". */
  statusList: string
  createCompanyId?: Id
  createDepId?: Id
  customerId?: Id
  investigatorName?: string
  investStartTime?: string
  investEndTime?: string
  investType?: Code
}

export const getInvestPage = (query: InvestigationQuery) =>
  pageOf<CreditInvestigationForm>(http.post('api/crm/invest/getInvestPage', { ...query }, { token: true }))

/** What the phone writes of an investigation. The customer and the kind stay as they were first stored. */
export interface InvestigationHead {
  /** None before the first save. */
  id?: Id
  createCompanyId: Id
  createDepId: Id
  investDate: Date
  /** The ids of its pictures, each with a comma behind it. */
  attacheFileIds_1: string
  customerId?: Id
  investType?: Code
}

/** Stores it as a draft. */
export const saveInvestInfo = (head: InvestigationHead) =>
  unlessRefused(
    http.post(
      'api/crm/invest/saveInvestInfo',
      { ...head, investStatus: 0 },
      { ...withTokenAndTime, needs: false },
    ),
  )

const decide = (operation: string, fields: Fields) =>
  http.post<OperationResult>(`api/crm/invest/${operation}`, fields, {
    ...withTokenAndTime,
    needs: 'investId',
  })

/** Hands an investigation in for its review. */
export const investToReview = (investId: Id) => decide('investToReview', { investId })
export const investReviewThrough = (investId: Id) => decide('investReviewThrough', { investId })
export const investReviewRejected = (investId: Id, reviewRefuseRemarks: string) =>
  decide('investReviewRejected', { investId, reviewRefuseRemarks })
export const investCancel = ({ id, investCode }: CreditInvestigationForm) =>
  decide('investCancel', { investId: id, investCode })
