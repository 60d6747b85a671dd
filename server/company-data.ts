/*
 * Answers in the manner of an outside company register, from registrations that are derived from
 * the sample customers. Most operations find one company through `companyOf` and return a part of
 * its registration. Lists of an unknown company are empty, while single records are undefined.
 * `outsidePage` wraps lists in the register's own format, and the risk reports come straight from
 * `data.outsideReports`.
 */
import type { Data } from './data'
import { registrationOf, type Registration } from './data/registrations'
import { paged, type Ask, type Operations } from './operation'

/** Finds the company whose key or name the request sends. */
export function companyOf({ data, fields }: Ask): Registration | undefined {
  // Compares the values of all fields, whatever their names, because operations may send the key
  // or the name under different ones. The first company that matches wins.
  const wanted = Object.values(fields)
  return registrations(data).find(({ key, name }) => wanted.includes(key) || wanted.includes(name))
}
/**
 * Computed again at each call. Customers without a registration drop out, so the callers needn't
 * check for undefined.
 */
const registrations = ({ customers }: Data) =>
  customers.map(registrationOf).filter((found) => found !== undefined)

/** One page of a list, in the format of the outside register. */
export function outsidePage<Row>(
  rows: Row[],
  fields: Ask['fields'],
  resultOf: (list?: Row[]) => unknown = (list) => list,
) {
  // `resultOf` shapes only the rows of this page. The total stays beside them in `Paging`,
  // whatever form `Result` takes.
  const { count, list } = paged(rows, fields)
  return { Status: 200, Message: '查询成功', Result: resultOf(list), Paging: { TotalRecords: count } }
}

/**
 * `parseInt` reads the leading whole number and ignores the percent sign: '60.5%' gives 60 and
 * passes, '50%' doesn't. A text without a leading number gives NaN and is left out.
 */
const controlled = ({ investments }: Registration) =>
  investments.filter(({ FundedRatio }) => parseInt(FundedRatio!) > 50)

/** Registrations of companies: shareholders, beneficiaries, investments. */
export const companyData: Operations = {
  getTEciCompanyInfo: (ask) => companyOf(ask)?.info,
  getQichaList: (ask) => companyOf(ask)?.shareholders ?? [],
  getEciBeneficiary: (ask) => ({
    status: '200',
    message: '查询成功',
    result: { breakThroughList: companyOf(ask)?.beneficiaries ?? [] },
  }),
  getInvestmentList: (ask) => outsidePage(companyOf(ask)?.investments ?? [], ask.fields),
  getEciHoldingCompanys(ask) {
    const company = companyOf(ask)
    const held = (company ? controlled(company) : []).map(({ Name, RegistCapi, FundedRatio }) => ({
      Name,
      RegistCapi,
      PercentTotal: FundedRatio,
    }))
    // Here the rows are nested one level deeper, as `Result.Names`.
    return outsidePage(held, ask.fields, (Names) => ({ Names }))
  },
  getEmployeeList: (ask) => companyOf(ask)?.people ?? [],
  getBranchList: (ask) => paged(companyOf(ask)?.branches ?? [], ask.fields),
  getChangeList: (ask) => companyOf(ask)?.changes ?? [],

  // The holding companies are counted with `controlled`, as in `getEciHoldingCompanys`, so that
  // number and list agree. An unknown company gives undefined, not zeros.
  getTEciCountInfo(ask) {
    const company = companyOf(ask)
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
}

/** Risk reports of the outside register. */
export const companyRisk: Operations = {
  initReport: () => true,
  // Replaces the map of readers by its size. `browse.save` adds to the same map, so the count
  // grows when another user reads a report.
  getBaiduDoc: ({ data, fields }) =>
    data.outsideReports
      .filter(({ keyNo }) => keyNo === fields.keyNo)
      .map(({ readers, ...report }) => ({ ...report, reportProBrowse: { reportCount: readers.size } })),
}

/** Top ten shareholders. They come from the outside register, but the path of the request begins with `crm/customer/`. */
export const topHolders: Operations = {
  // Uses the same shareholders as `getQichaList`, in their stored order, under other field names.
  findTopTenHolderList: (ask) =>
    companyOf(ask)?.shareholders.map(({ stockName, stockPercent }) => ({
      holderName: stockName,
      proportion: stockPercent,
    })) ?? [],
}
