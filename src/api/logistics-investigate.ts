import { http, pageOf, unlessRefused, type Fields, type FieldValue } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'
import type { AttachFile } from './file'

const stamped = { stamp: true }

/** What was written down under these names. */
type Told<Names extends string> = { [Name in Names]?: string | number }

/** What staff write about companies that store and transport has this in common. */
interface LogisticsRecord {
  id: Id
  customerId?: Id
  customerName?: string
  createBy?: { id: Id; userName?: string }
  createName?: string
  createDate?: string
  /** The first-level and the second-level department of who wrote it. */
  createCompanyId?: Id
  createCompanyName?: string
  createDepId?: Id
  createDepName?: string
}

/** Who wanted an inspection. */
interface Required {
  requireCompanyId?: Id
  requireCompanyName?: string
  requireDepId?: Id
  requireDepName?: string
}

interface CustomerClass {
  customerTypeName?: string
  /** In lists: the type with the class. */
  customerTypeDesc?: string
  classifyFirst?: Code
  classifySecond?: Code
}

interface Contact {
  contactName?: string
  contactPosition?: string
  contactPhone?: string
}

/** Finds out whether a company can be trusted with goods. */
export interface CreditInvestigationTable
  extends
    LogisticsRecord,
    CustomerClass,
    Told<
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
    // Of international carriers
    Told<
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
  investCode: string
  /** 0 for companies in general, 1 for international carriers. */
  templateType?: Code
  /** 0 draft, 1 in review, 3 and 5 passed, 4 sent back, 6 cancelled. */
  investStatus?: Code
  investStatusDesc?: string
  /** Who reviews it. */
  companyLeader?: Id
  mainTalkContent?: string
  otherRemarks?: string
  proContacts?: Contact[]
  proCreditLogisticsInfo?: Told<
    | 'pledgeLimit'
    | 'pledgeExpiryDate'
    | 'pledgeRemarks'
    | 'mortgageLimit'
    | 'mortgageExpiryDate'
    | 'mortgageRemarks'
  >
}

/** Tells of an inspection, of a company or of a project with it. */
export interface InvestigationReport extends LogisticsRecord, Required, CustomerClass {
  reportCode: string
  /** 0 a project, 1 a supplier. */
  investType?: Code
  investDate?: string
  warehouse?: { id: Id; warehouseName: string }
  involvedDepName?: string
  /** 0 draft, 1 in review, 3 to be approved, 4 sent back, 5 passed, 6 cancelled. */
  reportStatus?: Code
  reportStatusDesc?: string
  investUserName?: string
  contactName?: string
  address?: string
  investInfo?: string
  cooperationDescription?: string
  otherInfo?: string
  proContacts?: Contact[]
  proLogisticsInvestReportManage?: Told<
    | 'manageType'
    | 'developHistory'
    | 'staffNumber'
    | 'staffInfo'
    | 'workStartTime'
    | 'workEndTime'
    | 'isSupportOverwork'
    | 'isSupportLadingbill'
    | 'isHasSysteminfo'
    | 'currentStorage'
    | 'mainFactory'
    | 'monthThroughput'
    | 'priceInfo'
    | 'freeDays'
    | 'manageStandard'
    | 'manageInfo'
    | 'otherService'
    | 'otherServiceRemarks'
  >
  proLogisticsInvestReportSysteminfo?: Told<
    | 'systemName'
    | 'systemDeveloper'
    | 'isSupportRemote'
    | 'isExternalInterface'
    | 'isMonitorSystem'
    | 'isExternalConnect'
  >
  proLogisticsInvestReportProperty?: Told<
    'propertyName' | 'propertyAmount' | 'propertyValue' | 'isPropertyPledge' | 'propertyRemarks'
  >[]
  proLogisticsInvestReportRisk?: Told<'isRelateTrade' | 'isAreaUnique' | 'otherInfo'>
  proLogisticsInvestReportLocation?: Told<'instockWay' | 'outstockWay' | 'weighingWay' | 'stationInfo'>
  proLogisticsInvestReportWarehouse?: Told<
    | 'warehouseName'
    | 'locationType'
    | 'locationSize'
    | 'goodsKind'
    | 'maxCapacity'
    | 'loadEquipment'
    | 'equipmentAmount'
    | 'maxTon'
  >[]
  proLogisticsInvestReportEquipment?: Told<
    'processType' | 'processKind' | 'processLineAmount' | 'processAbility' | 'processTimes' | 'otherInfo'
  >[]
  proLogisticsInvestReportWharf?: Told<
    | 'wharfName'
    | 'wharfLength'
    | 'wharfParkAmount'
    | 'wharfSize'
    | 'wharfMaxCapacity'
    | 'wharfMaxDepth'
    | 'loadEquipment'
    | 'equipmentAmount'
    | 'maxTon'
    | 'loadRate'
    | 'shortDistance'
    | 'cooperatation'
  >[]
  proLogisticsInvestReportRailwayLine?: Told<
    'railwayStation' | 'railwaySpecialLine' | 'railwayLength' | 'loadEquipment' | 'equipmentAmount' | 'maxTon'
  >[]
}

/** The part of a logistics visit that its own number and template belong to. */
export interface LogisticsInterviewDetail {
  id: Id
  interviewCode: string
  /** The template: 3, 4 or 8. */
  interviewType?: Code
  interviewDate?: string
  /** Who went, by ids and by names, both joined by ",". */
  interviewUserIds?: string
  interviewUserNames?: string
  /** 0 draft, 1 in review, 3 passed, 4 sent back, 6 cancelled. */
  interviewStatus?: Code
  interviewStatusDesc?: string
  createDate?: string
  createBy?: { id: Id; userName?: string }
  /** What was written; the template says what each text is about. */
  field0?: string
  field1?: string
  field2?: string
  field3?: string
  field4?: string
  field5?: string
}

/** A visit to a company that stores or transports. */
export interface LogisticsInterview extends LogisticsRecord {
  customerType?: Code
  warehouseId?: Id
  warehouseName?: string
  proLogisticsInterviewDetail: LogisticsInterviewDetail
}

/** A line that was counted. Pieces and tons are booked, found, and the difference. */
export interface InventoryCategoryRow {
  companyName?: string
  warehouseName?: string
  varietyName?: string
  accountsNumber?: number
  realNumber?: number
  differenceNumber?: number
  accountsWeight?: number
  realWeight?: number
  differenceWeight?: number
  differenceReason?: string
}

interface InventoryDifference {
  sumDiffNumber?: number
  sumDiffWeight?: number
}

/** Tells what was found in a warehouse, set against the books. */
export interface InventoryReport extends LogisticsRecord, Required {
  inventoryName?: string
  inventoryCode?: string
  inventoryType?: Code
  inventoryDate?: string
  inventoryDateBegin?: string
  inventoryDateEnd?: string
  checkerNames?: string
  warehouseId?: Id
  warehouseName?: string
  existProblems?: string
  /** 0 draft, 1 in review, 2 and 5 the same at two levels, 3 passed, 4 sent back, 6 cancelled, 7 a question is open. */
  inventoryStatus?: Code
  inventoryStatusDesc?: string
  totalAccountsNumber?: number
  totalAccountsWeight?: number
  totalRealNumber?: number
  totalRealWeight?: number
  totalDifferenceNum?: number
  totalDifferenceWeight?: number
  inventoryWarehousesList?: (InventoryDifference & { warehouseName?: string })[]
  inventoryCompanysList?: (InventoryDifference & { companyName?: string })[]
  inventoryCategoriesMap?: Record<string, InventoryCategoryRow[]>
  questionList?: (Told<'questionType' | 'companyWarehouseName' | 'description' | 'requirements'> & {
    attachFiles?: AttachFile[]
  })[]
  feedbackList?: (Told<
    'questionType' | 'companyWarehouseReqName' | 'questionSource' | 'description' | 'feedback'
  > & { attachFiles?: AttachFile[] })[]
  dynamicList?: { dynamicDesc?: string; attachFiles?: AttachFile[] }[]
  /** Who are to answer the open question, by ids with commas between them; and the level that it was asked at. */
  communicatorIds?: string
  communicateRole?: Code
}

/** Tells what was seen at a company on a day. */
export interface DailyTrackRecord extends LogisticsRecord {
  trackCode: string
  warehouseId?: Id
  warehouseName?: string
  trackDetail?: string
  /** The summary of the risk-control meeting that it follows up. */
  riskCtrl?: { id: Id; recordCode: string }
}

/** Collects what there is to know of a warehouse. */
export interface WarehouseInfoForm
  extends
    LogisticsRecord,
    Told<
      | 'siteOwnership'
      | 'previousHandlingCapacity'
      | 'monitoringDevice'
      | 'fitStoreVariety'
      | 'address'
      | 'mainCooperationCompany'
      | 'mainProduceCompany'
      | 'takeGoodsPlace'
      | 'softwareDeveloperCompany'
      | 'warehouseReportWay'
      | 'softwareLimit'
      | 'hasLongQuery'
      | 'hasSoftwarePort'
      | 'outdoorArea'
      | 'indoorArea'
      | 'outdoorCraneTonnage'
      | 'indoorCraneTonnage'
      | 'outdoorCraneNum'
      | 'indoorCraneNum'
      | 'wharfName'
      | 'berthageNum'
      | 'wharfMaxTonnage'
      | 'shorelineLength'
      | 'maxDepth'
      | 'wharfCraneTonnage'
      | 'wharfCraneNum'
      | 'wharfArea'
      | 'unloadSpeed'
      | 'shortBargeDistance'
      | 'mainLane'
      | 'shipAgencyCompany'
      | 'railwayStation'
      | 'dedicatedLineName'
      | 'railwayCraneTonnage'
      | 'railwayCraneNum'
      | 'unloadNum'
      | 'allCharge'
      | 'carShipJoin'
      | 'warehouseInCharge'
      | 'warehouseOutCharge'
      | 'hoistingCharge'
      | 'transferCharge'
      | 'retallyCharge'
      | 'freeDay'
      | 'warehouseCharge'
      | 'highTCharge'
      | 'deliverWorkTime'
      | 'overtimeCharge'
      | 'billWorkTime'
      | 'processRemarks'
      | 'remarks'
    > {
  warehouseCode: string
  warehouse?: { id?: Id; warehouseName?: string }
  /** 1 in review, 3 passed, 4 sent back. */
  warehouseStatus?: Code
  warehouseStatusDesc?: string
  /** Who reviews it. */
  companyLeader?: Id
  /** Codes of the dictionary, a list or joined by ",". */
  processType?: Code | Code[]
  contactList?: Told<'contactName' | 'mobilePhone' | 'phone' | 'fax' | 'remarks'>[]
}

const family = 'api/crm/logisticsInvestigateDetails'

export const getLogisticsInvestDetials = (logisticsInvestId: Id) =>
  http.post<CreditInvestigationTable | null>(
    `${family}/getLogisticsInvestDetials`,
    { logisticsInvestId },
    { ...stamped, needs: 'logisticsInvestId' },
  )

export const getLogisticsInvestReportDetials = (id: Id) =>
  http.post<InvestigationReport | null>(`${family}/getLogisticsInvestReportDetials`, { id }, stamped)

/** The head of an inventory report, as its form has it. */
export const getLogisticsInventoryDetials = (id: Id) =>
  http.post<InventoryReport | null>(`${family}/getLogisticsInventoryDetials`, { id }, stamped)

/** An inventory report with all that was counted. */
export const getLogisticsInventoryDetialsAndList = (id: Id) =>
  http.post<InventoryReport | null>(`${family}/getLogisticsInventoryDetialsAndList`, { id }, stamped)

export const getLogisticsInterviewDetails = (id: Id) =>
  http.post<LogisticsInterview | null>(
    'api/crm/logistics/interview/getLogisticsInterviewDetails',
    { id },
    stamped,
  )

/** The same for its forms, which ask elsewhere. */
export const getStoredInterview = (interviewId: Id) =>
  http.get<LogisticsInterview | null>(
    `${family}/getLogisticsInterviewDetails`,
    { interviewId },
    { ...stamped, needs: 'interviewId' },
  )

export const getDailyTrack = (id: Id) =>
  http.post<DailyTrackRecord | null>('api/crm/logistics/dailyTrack/getDetail', { id }, stamped)

export const getWarehouseInfoForm = (id: Id) =>
  http.get<WarehouseInfoForm | null>('api/crm/logistics/warehouse/getDetail', { id }, stamped)

/** The photos of an inventory check, under the report's id. */
export interface InventoryPictures {
  id: Id
  /** The report's own number. */
  code?: string
  createDate?: string
  warehouse?: { warehouseName?: string }
  attachFileList?: AttachFile[]
}

/** Whatever else the query holds narrows it. */
export type LogisticsPageQuery = PageQuery & Fields
const pageAt =
  <Row>(path: string) =>
  (query: LogisticsPageQuery) =>
    pageOf<Row>(http.post(`api/crm/logistics/${path}`, query, { token: true }))

export const getLogisticsInvestPage = pageAt<CreditInvestigationTable>('invest/getLogisticsInvestPage')
export const getInvestReportPage = pageAt<InvestigationReport>('investReport/getInvestReportPage')
export const getInventoryReportPage = pageAt<InventoryReport>('inventory/getLogisticsInventoryPage')
export const getLogisticsWarehousePage = pageAt<WarehouseInfoForm>('warehouse/getLogisticsWarehousePage')
export const getLogisticsInterviewParentPage = pageAt<LogisticsInterview>(
  'interview/getLogisticsInterviewParentPage',
)
export const getLogisticsDailyTrackPage = pageAt<DailyTrackRecord>('dailyTrack/getLogisticsDailyTrackPage')
export const getLogisticsImagePage = pageAt<InventoryPictures>('inventory/getLogisticsImagePage')

/** Sends these entries of a form and no others. A new record has no id yet. */
const save =
  <Name extends string, Answer = OperationResult>(path: string, ...names: Name[]) =>
  (entry: Record<Name, FieldValue>) =>
    http.post<Answer>(`api/crm/${path}`, Object.fromEntries(names.map((name) => [name, entry[name]])), {
      ...stamped,
      needs: false,
    })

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
export const saveLogisticsInventory = save(
  'logisticsInvestigateDetails/saveLogisticsInventory',
  'id',
  'customerId',
  'requireCompanyId',
  'requireDepId',
  'warehouseId',
  'inventoryDate',
  'existProblems',
  'isCreate',
  'checkerIds',
  'checkerNames',
  'attacheFileIds_1',
)
export const saveDailyTrackNew = save(
  'logistics/dailyTrack/saveDailyTrackNew',
  'id',
  'customerId',
  'createCompanyId',
  'createDepId',
  'warehouseId',
  'trackDetail',
  'riskId',
  'attacheFileIds_1',
)

export const saveLogisticsInvestReport = save(
  'logisticsInvestigateDetails/saveLogisticsInvestReport',
  'id',
  'investUserName',
  'contactName',
  'address',
  'reportStatus',
  'investInfo',
  'attacheFileIds_1',
)

/** The first step of a form stores the head, which answers the record. Without an id there is none. */
async function storedBy<Row extends { id: Id }>(request: Promise<unknown>) {
  const answer = (await request) as (Row & Partial<OperationResult>) | null
  return { ...answer, success: !!answer?.id && answer.success !== false } as Row & OperationResult
}

const saveReportHead = save(
  'logisticsInvestigateDetails/addLogisticsInvestReportForWarehouse',
  'id',
  'requireCompanyId',
  'requireDepId',
  'customerId',
  'classifySecond',
  'investDate',
  'reportStatus',
  'warehouseId',
)
export const addLogisticsInvestReportForWarehouse = (entry: Parameters<typeof saveReportHead>[0]) =>
  storedBy<InvestigationReport>(saveReportHead(entry))

interface InterviewHead {
  id: Id
  createCompanyId: Id
  createDepId: Id
  customerId: Id
  customerType: Code
  interviewType: Code
  /** Only some templates have one. */
  warehouseId?: Id
  interviewUserIds: string
  interviewUserNames: string
  interviewDate: string
}
export function saveLogisticsInterview({ warehouseId, ...head }: InterviewHead) {
  const { id, createCompanyId, createDepId, customerId, customerType, interviewType } = head
  const fields = {
    ...{ id, createCompanyId, createDepId, customerId, customerType, interviewType },
    ...(warehouseId === undefined ? {} : { warehouseId }),
    interviewStatus: 0,
    'proLogisticsInterviewDetail.interviewUserIds': head.interviewUserIds,
    'proLogisticsInterviewDetail.interviewUserNames': head.interviewUserNames,
    'proLogisticsInterviewDetail.interviewDate': head.interviewDate,
  }
  const options = { ...stamped, token: true, needs: false } as const
  return storedBy<{ id: Id }>(http.post(`${family}/saveLogisticsInterview`, fields, options))
}

/** The texts of a template. They answer anything. */
const saveTexts = <Name extends string>(template: string, ...texts: Name[]) => {
  const send = save<Name | 'id' | 'interviewStatus'>(
    `logisticsInvestigateDetails/saveInterviewFor${template}`,
    'id',
    ...texts,
    'interviewStatus',
  )
  return (entry: Parameters<typeof send>[0]) => unlessRefused(send(entry))
}
export const saveInterviewForAgreement = saveTexts('Agreement', 'field0', 'field1', 'field2', 'field3')
export const saveInterviewForUsual = saveTexts('Usual', 'field1', 'field2', 'field3', 'field4', 'field5')
export const saveInterviewForRisk = saveTexts('Risk', 'field1', 'field2', 'field3', 'field4')

const cancel = (operation: string) => (id: Id) =>
  http.post<OperationResult>(`${family}/${operation}`, { id }, stamped)
export const cancelLogisticsInvest = cancel('cancelLogisticsInvest')
export const cancelLogisticsInventory = cancel('cancelLogisticsInventory')

/** The review of a kind, whose operations begin alike. */
function reviewAt(path: string) {
  const send = (operation: string, fields: { id: Id; refuseRemarks?: string }) =>
    http.post<OperationResult>(`api/crm/logistics/${path}${operation}`, fields, stamped)
  return {
    submit: (id: Id) => send('ToReview', { id }),
    pass: (id: Id) => send('ReviewThrough', { id }),
    reject: (id: Id, refuseRemarks: string) => send('RefuseAudit', { id, refuseRemarks }),
  }
}
export const investReview = reviewAt('invest/invest')
export const reportReview = reviewAt('investReport/investReport')
export const inventoryReview = reviewAt('inventory/inventory')
export const warehouseReview = reviewAt('warehouse/warehouse')
export const interviewReview = reviewAt('interview/interview')
