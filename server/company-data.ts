import type { Data } from './data'
import { registrationOf, type Registration } from './data/registrations'
import { paged, type Ask, type Operations } from './operation'

/** The company that a request names, be it by its key or by its name. */
function sought({ data, fields }: Ask): Registration | undefined {
  const wanted = Object.values(fields)
  return registrations(data).find(({ key, name }) => wanted.includes(key) || wanted.includes(name))
}
const registrations = ({ customers }: Data) =>
  customers.map(registrationOf).filter((found) => found !== undefined)

/** A list as the outside service pages it. */
function outsidePage<Row>(
  rows: Row[],
  fields: Ask['fields'],
  resultOf: (list?: Row[]) => unknown = (list) => list,
) {
  const { count, list } = paged(rows, fields)
  return { Status: 200, Message: '查询成功', Result: resultOf(list), Paging: { TotalRecords: count } }
}

const controlled = ({ investments }: Registration) =>
  investments.filter(({ FundedRatio }) => parseInt(FundedRatio!) > 50)

/** Some of each, or none. */
const counts =
  (...names: string[]) =>
  (ask: Ask) => {
    const company = sought(ask)
    return Object.fromEntries(
      names.map((name, index) => [name, company ? ((company.name.length + index) * 7) % 5 : 0]),
    )
  }

/** Registrations. */
export const companyData: Operations = {
  getTEciCompanyInfo: (ask) => sought(ask)?.info,
  getQichaList: (ask) => sought(ask)?.shareholders ?? [],
  getEciBeneficiary: (ask) => ({
    status: '200',
    message: '查询成功',
    result: { breakThroughList: sought(ask)?.beneficiaries ?? [] },
  }),
  getInvestmentList: (ask) => outsidePage(sought(ask)?.investments ?? [], ask.fields),
  getEciHoldingCompanys(ask) {
    const company = sought(ask)
    const held = (company ? controlled(company) : []).map(({ Name, RegistCapi, FundedRatio }) => ({
      Name,
      RegistCapi,
      PercentTotal: FundedRatio,
    }))
    return outsidePage(held, ask.fields, (Names) => ({ Names }))
  },
  getEmployeeList: (ask) => sought(ask)?.people ?? [],
  getBranchList: (ask) => paged(sought(ask)?.branches ?? [], ask.fields),
  getChangeList: (ask) => sought(ask)?.changes ?? [],

  getTEciCountInfo(ask) {
    const company = sought(ask)
    return (
      company && {
        partnerCount: company.shareholders.length,
        investinfoCount: company.investments.length,
        holdingCompanyCount: controlled(company).length,
        employeeCount: company.people.length,
        branchCount: company.branches.length,
        changeCount: company.changes.length,
      }
    )
  },
  getTIntellectualPropertyCount: counts(
    'patentCount',
    'certificationCount',
    'copyrightsCopyrightCount',
    'copyrightsSoftwarecopyrightCount',
    'websiteCount',
  ),
  getTManageCount: counts(
    'bondDetailCount',
    'landPublishCount',
    'landTransferCount',
    'landPurchaseCount',
    'taxcreditCount',
    'importExportCount',
    'tenderCount',
    'newsinfoCount',
    'recruitinfoCount',
    'adminLicenseCount',
    'tmCount',
  ),
}

/** The outside service's risk reports. */
export const companyRisk: Operations = {
  initReport: () => true,
  getBaiduDoc: ({ data, fields }) =>
    data.outsideReports
      .filter(({ keyNo }) => keyNo === fields.keyNo)
      .map(({ readers, ...report }) => ({ ...report, reportProBrowse: { reportCount: readers.size } })),
  getBusinessRiskCount: counts(
    'adminPenaltyCount',
    'envPunishmentCount',
    'operateexceptionCount',
    'seriousviolationCount',
    'taxIllegalDetailCount',
    'taxOweCount',
    'publishNoticeDetailCount',
    'pledgeCount',
    'movablespledgeCount',
    'auctionCount',
    'simplecancellationCount',
    'landMortgageDetailsCount',
    'liquidationCount',
  ),
  getLawsuitCount: counts(
    'judgementCount',
    'courtCount',
    'courtnoticeCount',
    'zhixingCount',
    'shixinCount',
    'assistanceCount',
    'registerCount',
  ),
}

/** The one list of the outside service that stands among the customers' operations. */
export const topHolders: Operations = {
  findTopTenHolderList: (ask) =>
    sought(ask)?.shareholders.map(({ stockName, stockPercent }) => ({
      holderName: stockName,
      proportion: stockPercent,
    })) ?? [],
}
