import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Code, Id } from '@/common/types'

/** Customer as passed between pages. `custId` may have both ids, of the trade and of the logistics side: "9,12". */
export interface CustomerRef {
  custId: Id
  custName?: string
}

/** Sent after the decision about an application for the customer; `through` is true if it was approved. */
interface Reviewed {
  detailRefresh: { through: boolean; id: Id }
}

/** 360-degree view of a customer. */
export const customerDetailNew = page<
  CustomerRef & { customerType?: Code; classifyFirst?: Code; filterBy?: string } & MessageRef,
  Reviewed & { refresh: object; refreshCommentList: object; recordsChanged: object }
>('customer/customer-detail/customer-detail-new', { id: 'customer-detail', key: ['custId'] })

/** Older version of the 360-degree view. */
export const customerDetail = page<
  CustomerRef & { customerType?: Code; classifyFirst?: Code } & MessageRef,
  Reviewed
>('customer/customer-detail/customer-detail', { id: 'customer-detail-old', key: ['custId'] })

/** Page about one part of a customer's data. */
const section = <Extras extends object = object, Events extends object = object>(name: string, id?: string) =>
  page<CustomerRef & Extras, Events>(`customer/customer-detail/${name}`, { key: ['custId'], id })

/** Records of one kind that belong to a customer. */
const records = (name: string, setting: string) =>
  page<CustomerRef, { refreshList: object }>(`customer/customer-detail/${name}`, {
    key: ['custId'],
    file: 'customer/customer-detail/customer-records',
    setting,
  })

/** A company that isn't a customer is passed with its key and name in the outside register. */
interface OutsideCompany {
  classifyFirst?: Code
  qichaCompanyId?: string
  customerName?: string
}

export const customerBasicInfo = section<
  {
    /** The whole record, if the opener has it: the page then doesn't load it. */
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
      /** Trade or logistics part of the record, if the opener has it: the page then doesn't load it. */
      proCstmrBasicInfo?: { qichaCompanyId?: string; customerName?: string }
      index?: number
    },
  { refresh: object }
>('customer/customer-detail/customer-other-basic-info', { key: ['custId', 'qichaCompanyId'] })
/** Company from the outside register that isn't a customer. */
export const viewCustomerDetail = page<{
  companyInfo: { company: { companyName?: string; companyId?: string; keyNo?: string } }
}>('customer/customer-detail/view-customer-detail')
export const customerSteelList = records('customer-steel-list', 'steelMills')
/** Steel mill as described in an investigation of the customer. */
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
/** Credit applications of the customer. `statusForMb`: 1 in use, 2 in review, 4 used beyond the approved amount. */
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
/** Free report of the outside register. */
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
/** Sales to the customer by month. */
export const customerTradeDetails = section('customer-trade-details')
/** Sales of one month by department. The opener passes the totals, in tons and yuan. */
export const customerMonthTradeDetails = page<
  CustomerRef & { statisticDate: string; ladingWeight?: number; ladingMoney?: number }
>('customer/customer-detail/customer-month-trade-details', { key: ['custId', 'statisticDate'] })
/** Receivables from the customer. */
export const customerInventoryDetails = section<{ detailList?: object[] }>('customer-inventory-details')
/** Landscape page of the same table. */
export const customerInventoryHp = page<CustomerRef & { detailList?: object[] }>(
  'customer/customer-detail/customer-inventory-hp',
  { file: 'customer/customer-detail/customer-inventory-details', landscape: true },
)
/** `currIndex` 0 shows the posts first, 1 the labels. */
export const customerLabel = section<{ currIndex?: number }, { refreshCommentList: object }>('customer-label')
/** `idx` 0 shows the visitors of the customer's page first, 1 its followers, 2 who monitors it. */
export const monitorCustomerList = section<{ idx?: number }>('monitor-customer-list')
export const businessNetworkDetail = section<{
  networkDetail?: object
  networkSum?: number
  customerName?: string
}>('business-network-detail')
export const customerRiskManageList = section<{ corpKeyNo?: string; currIndex?: number }>(
  'customer-risk-manage-list',
)

/** Page of the customer in the outside register. */
export const custQichaDetail = section<{ qichaUrl: string }>('cust-qicha-detail')
/** Page of a company that isn't a customer. */
export const qichaDetail = page<{ qichaUrl: string }>('customer/customer-detail/qicha-detail', {
  key: ['qichaUrl'],
})
/** Report of the outside risk service. */
export const antDetail = page<{ antUrl: string }>('customer/customer-detail/ant-detail')

/**
 * New contact, or with `detail` an existing one to change. Without `custId` the user chooses the customer in the form.
 */
export const cardCreate = page<Partial<CustomerRef> & { crmAttr?: Code; detail?: object }>(
  'customer/customer-detail/card-create',
  { fresh: true },
)
/** Draws a text below a photo and returns the new picture to the opener. */
const preview = (address: string) =>
  page<{ imageUrl: string; waterMark: string }, object, { 'save-picture': { target: string } }>(address, {
    fresh: true,
    file: 'customer/customer-detail/image-preview',
  })
export const imagePreview = preview('customer/customer-detail/image-preview')
/** Older addresses of the same page. */
export const earlierPreviews = [
  preview('common/camera/image-preview'),
  preview('main-chart/image-preview'),
] as const
/** Landscape page of the quota that each company of the group has at a bank. */
export const bankAmountListH = page<{ bankUnitList: object[] }>(
  'customer/customer-detail/bank-amount-list-h',
  { fresh: true, landscape: true },
)
/** `index` of the first tab: 1 facts, 2 company, 3 bank accounts, 4 contacts. */
export const customerBasicInfoOld = section<{ index?: number }, { refresh: object }>(
  'customer-basic-info-old',
)

export const customerStructuralAnalysis = page('customer/customer-detail/customer-structural-analysis')
/** Filters of the tapped figure in `customerStructuralAnalysis`. `rowDetail` is its row. */
export interface BehindFigure {
  officeId?: Id
  depId?: Id
  ztype?: '' | '采购' | '销售'
  numYear?: number
  numMonth?: number
  classifyFirst?: Code
  classifySecond?: Code
  province?: Id
  provinceName?: string
  city?: Id
  cityName?: string
  /** 1 number of customers, 2 amounts, 3 the customers themselves. */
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
/** Customers: the new ones of a unit, and those of one industry. */
export const customerStructuralChild = behindFigure('child', 'merchant-report')
export const customerStructuralChild2 = behindFigure('child2', 'merchant-report')
/** One industry by department: number of customers, and amounts. */
export const customerStructuralTable1 = behindFigure('table1', 'class-report')
export const customerStructuralTable2 = behindFigure('table2', 'class-report')
/** Customers of a department with overdue amounts. */
export const customerStructuralTable3 = behindFigure('table3', 'overdue-report')

export const industryDatabase = page('customer/customer-detail/industry-database')
/** Steel mills behind a point of the chart. */
export const industryDatabaseDetail = page<{
  customerName?: string
  year?: Code
  area?: string
  province?: string
  productionLevel?: Code
}>('customer/customer-detail/industry-database-detail', {
  key: ['customerName', 'year', 'area', 'province', 'productionLevel'],
})
