/*
 * Lists the pages of this folder with parameters to open them with. An entry holds a page, its
 * parameters and, where needed, the user to sign in as. Parameters that depend on server data are
 * given as an async function, which fetches them first. Some pages appear more than once, to show
 * another tab or a customer with different data.
 */
import { examples } from '@/host/examples'
import { getBaiduDoc } from '@/api/company-data'
import { findbankUnitAmountTab } from '@/api/customer'
import { findCstmrTradeDetailList, getReceivableReportsByCstmr } from '@/api/customer-figures'
import { getMerchantExpireList } from '@/api/customer-structure'
import { getMonth } from '@/common/dates'
import * as pages from './pages'

/** Has a trade side (503) and a logistics side (303). */
const onBothSides = { custId: '303,503', custName: '宁波沐桓港机制造有限公司' }
/**
 * The usual customer; entries spread it and add what their page needs on top, such as `corpKeyNo`
 * or `taxpayerCode`.
 */
const customer = { custId: 501, custName: '江苏恒屹金属材料有限公司' }
/**
 * Used for both tabs of the label page, the second one with `currIndex: 1`.
 */
const storage = { custId: 512, custName: '太仓新泾仓储有限公司' }
/**
 * Used for the stock pages, and for the risk page with an empty `corpKeyNo`, the case of a
 * customer without such a key.
 */
const stocked = { custId: 513, custName: '嘉兴泊远仓储有限公司' }
/**
 * Relative to today, so the examples don't stay behind in a fixed month.
 */
const month = getMonth(-1)
/**
 * A month like '2026-02' gives 2026 and 2; `Number` drops the leading zero. The pages behind a
 * figure take these two numbers, while the monthly trade page takes the text as it is.
 */
const [numYear, numMonth] = month.split('-').map(Number)
/**
 * Parameters shared by the pages that open from a figure of the structural analysis.
 */
const behindFigure = { officeId: 1, numYear, numMonth }
/**
 * Has the app's own origin, so the pages that frame an address need no other host.
 */
const outsidePage = `${location.origin}/sample/picture/page?page`

export default examples(
  [pages.customerDetailNew, customer],
  [pages.customerDetail, customer],
  [pages.customerBasicInfo, customer],
  [pages.customerBasicInfo, { custId: 507 }],
  [pages.customerBasicInfoOld, customer],
  [pages.customerOtherBasicInfo, customer],
  [
    pages.viewCustomerDetail,
    { companyInfo: { company: { companyName: customer.custName, keyNo: 'qcc-501' } } },
  ],
  [pages.custQichaDetail, { ...customer, qichaUrl: outsidePage }],
  [pages.qichaDetail, { qichaUrl: outsidePage }],
  [pages.antDetail, { antUrl: outsidePage }],
  [pages.cardCreate, customer],
  [pages.cardCreate],
  [pages.customerLabel, storage],
  [pages.customerLabel, { ...storage, currIndex: 1 }],
  [pages.monitorCustomerList, customer],
  [pages.monitorCustomerList, { ...customer, idx: 2 }],
  [pages.customerInterviewList, customer],
  [pages.customerInterviewList, { custId: 502, custName: '浙江澜川重工装备股份有限公司' }, 'leader'],
  [pages.customerInvestList, onBothSides],
  [pages.lgcustomerInvestApplyList, onBothSides],
  [pages.lgcustomerInvestigateList, onBothSides],
  [pages.customerSteelList, { custId: 530, custName: '连云港汇砺钢铁有限公司' }],
  [pages.steelDetail2, { investId: 15_001 }],
  [pages.customerRiskManageList, { ...customer, corpKeyNo: 'qcc-501' }],
  [pages.customerRiskManageList, { ...stocked, corpKeyNo: '', currIndex: 2 }],
  [pages.customerReportList, { ...customer, corpKeyNo: 'qcc-501' }],
  [pages.customerReportList, { custId: 507, custName: '杭州序禾钢构工程有限公司' }],
  [pages.qccDetail, async () => ({ ...customer, data: (await getBaiduDoc('qcc-501'))[0]! })],
  [pages.custDetailStock, { ...stocked, warehouseIds: '' }],
  [pages.custDetailStock, { ...stocked, warehouseIds: '', tabIndex: 1 }],
  [pages.businessNetworkDetail, { ...customer, customerName: customer.custName }],
  // Closes as soon as the text is drawn on the picture
  [pages.imagePreview, { imageUrl: '', waterMark: '' }],
  [pages.earlierPreviews[0], { imageUrl: '', waterMark: '' }],
  [pages.earlierPreviews[1], { imageUrl: '', waterMark: '' }],
  [pages.bankAmountListH, async () => ({ bankUnitList: (await findbankUnitAmountTab('1')) ?? [] })],
  [pages.customerCreditListNew, customer],
  [pages.customerCreditList, { ...customer, statusForMb: 1 }],
  [pages.customerGuaranteeList, { custId: 507, custName: '杭州序禾钢构工程有限公司' }],
  [pages.logisticsFinanceList, customer],
  [pages.supplyChainCList, customer],
  [pages.customerFinancialList, { ...customer, taxpayerCode: '91320203967419X' }],
  [pages.customerQualityDetails, customer],
  [pages.customerTradeDetails, customer],
  [
    pages.customerMonthTradeDetails,
    async () => ({
      ...customer,
      statisticDate: month,
      ...(await findCstmrTradeDetailList(501, month))[0],
    }),
  ],
  [pages.customerInventoryDetails, customer],
  [
    pages.customerInventoryHp,
    async () => ({ ...customer, detailList: await getReceivableReportsByCstmr(501) }),
  ],
  [pages.customerStructuralAnalysis, {}, 'boss'],
  [pages.customerStructuralChild, behindFigure, 'boss'],
  [pages.customerStructuralChild2, behindFigure, 'boss'],
  [pages.customerStructuralTable1, behindFigure, 'boss'],
  [pages.customerStructuralTable2, behindFigure, 'boss'],
  [
    pages.customerStructuralTable3,
    async () => {
      // Table 3 shows the details of one row, so a row has to be fetched first. The request wants
      // the month without its hyphen: '2026-02' becomes '202602'.
      const overdue = await getMerchantExpireList({
        officeId: 1,
        depId: '',
        ztype: '',
        beginDate: month.replace('-', ''),
      })
      // Stays undefined if the request gives nothing or there are no overdue purchases. The page
      // then opens with the office and month alone.
      const rowDetail = overdue?.purchaseOverdueList?.[0]
      return { ...behindFigure, depId: rowDetail?.depId, rowDetail }
    },
    'boss',
  ],
  [pages.industryDatabase, {}, 'boss'],
  [pages.industryDatabaseDetail, { province: '江苏', year: numYear! - 1 }, 'boss'],
)
