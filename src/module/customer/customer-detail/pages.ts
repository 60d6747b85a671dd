import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Code, Id } from '@/common/types'

/** A customer as pages hand it on. `custId` may name the trade and the logistics record, "9,12". */
export interface CustomerRef {
  custId: Id
  custName?: string
}

/** An application about the customer has been decided; `through`: it was granted. */
interface Reviewed {
  detailRefresh: { through: boolean; id: Id }
}

/** The 360-degree view of a customer. */
export const customerDetailNew = page<
  CustomerRef & { customerType?: Code; classifyFirst?: Code; filterBy?: string } & MessageRef,
  Reviewed & { refresh: object; refreshCommentList: object; recordsChanged: object }
>('customer/customer-detail/customer-detail-new', { id: 'customer-detail', key: ['custId'] })

/** The older form of the same. */
export const customerDetail = page<
  CustomerRef & { customerType?: Code; classifyFirst?: Code } & MessageRef,
  Reviewed
>('customer/customer-detail/customer-detail', { id: 'customer-detail-old', key: ['custId'] })

/** A page that shows a part of what there is on a customer. */
const section = <Extras extends object = object, Events extends object = object>(name: string, id?: string) =>
  page<CustomerRef & Extras, Events>(`customer/customer-detail/${name}`, { key: ['custId'], id })

/** The customer's records of one kind. */
const records = (name: string, setting: string) =>
  page<CustomerRef, { refreshList: object }>(`customer/customer-detail/${name}`, {
    key: ['custId'],
    file: 'customer/customer-detail/customer-records',
    setting,
  })

/** A company that is no customer comes with the key and the name that it has outside. */
interface OutsideCompany {
  classifyFirst?: Code
  qichaCompanyId?: string
  customerName?: string
}

export const customerBasicInfo = section<
  {
    /** The whole record, so that the page needn't ask for it. */
    proCstmrBasicInfo?: object
    bankUnitList?: object[]
    index?: number
    customerType?: Code
    fromSource?: number
  } & OutsideCompany,
  { refresh: object }
>('customer-basic-info')
export const customerOtherBasicInfo = page<
  Partial<CustomerRef> &
    OutsideCompany & {
      /** One side of the customer's record, so that the page needn't ask for it. */
      proCstmrBasicInfo?: { qichaCompanyId?: string; customerName?: string }
      index?: number
    },
  { refresh: object }
>('customer/customer-detail/customer-other-basic-info', { key: ['custId', 'qichaCompanyId'] })
/** A company that was found outside and is no customer. */
export const viewCustomerDetail = page<{
  companyInfo: { company: { companyName?: string; companyId?: string; keyNo?: string } }
}>('customer/customer-detail/view-customer-detail')
export const customerSteelList = records('customer-steel-list', 'steelMills')
/** A steel mill, as its customer's investigations know it. */
export const steelDetail2 = page<{ investId: Id; steelId?: Id; steelCode?: string }>(
  'customer/customer-detail/steel-detail2',
  { key: ['investId'], file: 'steel/steel-detail/steel-detail' },
)
export const customerFinancialList = section<{ taxpayerCode?: string }>('customer-financial-list')
export const supplyChainCList = section<{ countInfo?: { supplyChainCount?: number } }>(
  'supply-chain-cList',
  'supply-chain-clist',
)
export const logisticsFinanceList = records('logistics-finance-list', 'financeCredits')
export const customerCreditListNew = section('customer-credit-list-new')
/** The customer's credit applications; `statusForMb` 1 in use, 2 still to be decided, 4 used beyond their amount. */
export const customerCreditList = page<CustomerRef & { depId?: Id; customerType?: Code; statusForMb?: Code }>(
  'customer/customer-detail/customer-credit-list',
  {
    key: ['custId', 'depId', 'customerType', 'statusForMb'],
  },
)
export const customerGuaranteeList = section('customer-guarantee-list')
export const customerInterviewList = section<object, { refreshList: object }>('customer-interview-list')
export const customerInvestList = records('customer-invest-list', 'investigations')
export const customerReportList = section<{ corpKeyNo?: string }>('customer-report-list')
/** A free report of the outside company-data service. */
export const qccDetail = page<
  CustomerRef & {
    data: { id: Id; reportType?: Code; updateDate?: string; baidudocInfo?: string; reportUrl?: string }
  }
>('customer/customer-detail/qcc-detail', { key: ({ data }) => data.id })
export const lgcustomerInvestApplyList = records('lgcustomer-invest-apply-list', 'applications')
export const lgcustomerInvestigateList = records('lgcustomer-investigate-list', 'reports')
export const custDetailStock = section<{ warehouseIds: string; tabIndex?: number; reportDate?: string }>(
  'cust-detail-stock',
)
export const customerQualityDetails = section('customer-quality-details')
/** What the customer has taken, by months. */
export const customerTradeDetails = section('customer-trade-details')
/** A month of it. The sums are those of its opener, in tons and yuan. */
export const customerMonthTradeDetails = page<
  CustomerRef & { statisticDate: string; ladingWeight?: number; ladingMoney?: number }
>('customer/customer-detail/customer-month-trade-details', { key: ['custId', 'statisticDate'] })
/** What the customer owes. */
export const customerInventoryDetails = section<{ detailList?: object[] }>('customer-inventory-details')
/** The same table on its side. */
export const customerInventoryHp = page<CustomerRef & { detailList?: object[] }>(
  'customer/customer-detail/customer-inventory-hp',
  { file: 'customer/customer-detail/customer-inventory-details', landscape: true },
)
/** `currIndex` 0 shows the posts, 1 the labels. */
export const customerLabel = section<{ currIndex?: number }, { refreshCommentList: object }>('customer-label')
/** `idx` 0 shows who looked, 1 who follows, 2 the monitoring. */
export const monitorCustomerList = section<{ idx?: number }>('monitor-customer-list')
export const businessNetworkDetail = section<{
  networkDetail?: object
  networkSum?: number
  customerName?: string
}>('business-network-detail')
export const customerRiskManageList = section<{ corpKeyNo?: string; currIndex?: number }>(
  'customer-risk-manage-list',
)

/** The customer's page at the outside company-data service. */
export const custQichaDetail = section<{ qichaUrl: string }>('cust-qicha-detail')
/** The same of a company that is no customer. */
export const qichaDetail = page<{ qichaUrl: string }>('customer/customer-detail/qicha-detail', {
  key: ['qichaUrl'],
})
/** A report of the outside risk service. */
export const antDetail = page<{ antUrl: string }>('customer/customer-detail/ant-detail')

/** Without a customer it makes a card of a new one. `detail` is a contact to change. */
export const cardCreate = page<Partial<CustomerRef> & { crmAttr?: Code; detail?: object }>(
  'customer/customer-detail/card-create',
  { fresh: true },
)
/** Writes a text below a photo, and hands the new picture to its opener. */
const preview = (address: string) =>
  page<{ imageUrl: string; waterMark: string }, object, { 'save-picture': { target: string } }>(address, {
    fresh: true,
    file: 'customer/customer-detail/image-preview',
  })
export const imagePreview = preview('customer/customer-detail/image-preview')
/** Where earlier cameras had it. */
export const earlierPreviews = [
  preview('common/camera/image-preview'),
  preview('main-chart/image-preview'),
] as const
/** What first-level units may use at the customer's bank, on its side. */
export const bankAmountListH = page<{ bankUnitList: object[] }>(
  'customer/customer-detail/bank-amount-list-h',
  { fresh: true, landscape: true },
)
/** `index` from 1: facts, company, bank accounts, contacts. */
export const customerBasicInfoOld = section<{ index?: number }, { refresh: object }>(
  'customer-basic-info-old',
)

export const customerStructuralAnalysis = page('customer/customer-detail/customer-structural-analysis')
/** What stands behind a figure of that page: `rowDetail` is its row. */
export interface BehindFigure {
  officeId?: Id
  depId?: Id
  ztype?: '' | '采购' | '销售'
  numYear?: number
  numMonth?: number
  classifyFirst?: Code
  classifySecond?: Code
  province?: Id
  city?: Id
  /** 1 how many, 2 how much, 3 who. */
  searchType?: 1 | 2 | 3
  rowDetail?: object
}
const behindFigure = (name: string, file: string) =>
  page<BehindFigure>(`customer/customer-detail/customer-structural-${name}`, {
    key: [
      'officeId',
      'depId',
      'ztype',
      'numYear',
      'numMonth',
      'classifyFirst',
      'classifySecond',
      'province',
      'city',
      'searchType',
    ],
    file: `customer/customer-detail/structure/${file}`,
    setting: name,
  })
/** Customers: the new ones of a unit, and those of a class of industries. */
export const customerStructuralChild = behindFigure('child', 'merchant-report')
export const customerStructuralChild2 = behindFigure('child2', 'merchant-report')
/** A class by departments, counted and in money. */
export const customerStructuralTable1 = behindFigure('table1', 'class-report')
export const customerStructuralTable2 = behindFigure('table2', 'class-report')
/** Whose money of a department is overdue. */
export const customerStructuralTable3 = behindFigure('table3', 'overdue-report')

export const industryDatabase = page('customer/customer-detail/industry-database')
/** The mills behind a point. */
export const industryDatabaseDetail = page<{
  customerName?: string
  year?: Code
  area?: string
  province?: string
  productionLevel?: Code
}>('customer/customer-detail/industry-database-detail', {
  key: ['customerName', 'year', 'area', 'province', 'productionLevel'],
})
