import { http, withTokenAndTime, pageOf, withSuccess, type Fields } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'

/** Fields of a form. All of them may be missing. */
type OptionalFields<Names extends string> = Partial<Record<Names, string | number>>

/** A supplier of scrap steel. */
export interface ScrapSupplier extends OptionalFields<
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
export interface ScrapFinance extends OptionalFields<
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

/** Reputation, business and taxes of a scrap-steel supplier. */
export type ScrapBusiness = OptionalFields<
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

export interface ScrapJob extends OptionalFields<'jobType' | 'jobInfo' | 'employCompany' | 'remarks'> {
  employStartDate?: string
  employEndDate?: string
}

export type Place = OptionalFields<'province' | 'city' | 'detailAddr'>

/** A production site of a scrap-steel supplier, with its land, buildings, wharf and machines. */
export interface ProductionSite extends Place {
  productAddressLinkInfo?: OptionalFields<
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
  productAddressLinkInfoDevice?: OptionalFields<
    'deviceType' | 'deviceOwner' | 'deviceGuarantee' | 'devicePower' | 'deviceAmount'
  >[]
}

/** Fields for investigations of scrap-steel suppliers only. */
interface ScrapFindings {
  scrapsteel?: ScrapSupplier
  scrapsteelFinance?: ScrapFinance
  scrapsteelManageinfo?: ScrapBusiness
  manageinfoSourceInfo?: OptionalFields<'province' | 'city' | 'trace'>[]
  manageinfoEmploy?: ScrapJob[]
  manageinfoOfferSteel?: OptionalFields<'steelName' | 'cooperateDesc' | 'cooperateKind' | 'remarks'>[]
  manageinfoSpecRelate?: OptionalFields<
    'specRelateCompanyName' | 'specRelatePeopleName' | 'specRelatePeopleJob' | 'specRelatePeopleDesc'
  >[]
  manageinfoProcessMainProd?: OptionalFields<'mainProduct' | 'mainProductOutput'>[]
  manageinfoTradeMainProd?: OptionalFields<'mainProductTrade' | 'mainProductTradeAmount'>[]
  manageinfoTradeCooperation?: OptionalFields<'cooperateType' | 'cooperateNamePercent'>[]
  manageinfoProcessCooperation?: OptionalFields<'cooperateType' | 'cooperateNamePercent'>[]
  companyManageAddress?: Place[]
  companyPorductAddress?: ProductionSite[]
  companyContacts?: OptionalFields<'contactName' | 'contactPosition' | 'ext1' | 'contactPhone'>[]
  manageinfoProdDevice?: object[]
}

/** Fields for investigations of all other customers. Each type of investigation uses some of them. */
type Findings = OptionalFields<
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

/** A credit investigation of a customer (资信调查表). */
export interface CreditInvestigationForm extends Findings, ScrapFindings {
  id: Id
  investCode?: string
  /** Type of customer: "01" to "06", or "09" for a scrap-steel supplier. */
  investType?: Code
  /** 0 draft, 1 and 7 in review, 4 sent back, 2, 3 and 5 passed. */
  investStatus?: Code
  investStatusDesc?: string
  reviewRefuseRemarks?: string
  investDate?: string | number
  customerId?: Id
  customerName?: string
  /** Company and department of the author. */
  createCompanyId?: Id
  createCompanyName?: string
  createDepId?: Id
  createDepName?: string
  investigatorName?: string
  interviewLeaderName?: string
  createBy?: { id: Id; userName?: string }
  createDate?: string
  /** Id of the user who reviews it at the first level. */
  companyLeader?: Id
  /** Ids of the users who review it at the second level, joined by ",". */
  twoLevelPerson?: string
}

export const getCustInvestInfoById = (id: Id) =>
  http.get<CreditInvestigationForm | null>('api/crm/customer/getCustInvestInfoById', { id }, withTokenAndTime)

export interface InvestigationQuery extends PageQuery {
  /** Status codes joined by ",". */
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

/** The fields that the phone saves. Customer and type can't be changed after the first save. */
export interface InvestigationHead {
  /** Missing before the first save. */
  id?: Id
  createCompanyId: Id
  createDepId: Id
  investDate: Date
  /** Ids of its pictures, each followed by a comma: "12,13,". */
  attacheFileIds_1: string
  customerId?: Id
  investType?: Code
}

/** Saves the investigation as a draft. */
export const saveInvestInfo = (head: InvestigationHead) =>
  withSuccess(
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

/** Submits an investigation for review. */
export const investToReview = (investId: Id) => decide('investToReview', { investId })
export const investReviewThrough = (investId: Id) => decide('investReviewThrough', { investId })
export const investReviewRejected = (investId: Id, reviewRefuseRemarks: string) =>
  decide('investReviewRejected', { investId, reviewRefuseRemarks })
export const investCancel = ({ id, investCode }: CreditInvestigationForm) =>
  decide('investCancel', { investId: id, investCode })
