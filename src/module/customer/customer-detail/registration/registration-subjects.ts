/*
 * Describes the tabs with a company's registration data: the request behind each, its heading, and
 * either rows, columns or a card component. `by` turns a request for one value into a loader that
 * takes the company and the page, while 对外投资 and 控股企业 pass their requests on directly and so skip
 * its key check. `subject` adds the shared setting `keepsRows`. `company-tiles.ts` builds tiles
 * from both arrays and finds their counts by title, so a changed title must be changed there too.
 */
import {
  findTopTenHolderList,
  getBranchList,
  getChangeList,
  getEciBeneficiary,
  getEciHoldingCompanys,
  getEmployeeList,
  getInvestmentList,
  getQichaList,
  getTEciCompanyInfo,
  type Beneficiary,
  type Branch,
  type CompanyRef,
  type HeldCompany,
  type Investment,
  type KeyPerson,
  type Shareholder,
  type TopHolder,
} from '@/api/company-data'
import { dashIfZero, blankIfMissing, plain, rounded, toNumber, wan, wanYuan } from '@/common/amounts'
import type { PagedAnswer, PageQuery } from '@/common/types'
import { orDashes } from '@/ui/field-rows'
import { listKind } from '@/ui/list/list-kind'
import ChangeCard from './ChangeCard.vue'
import RegistrationCard from './RegistrationCard.vue'

/** Returns an empty list, without a request, for companies that have no key in the outside register. */
const by =
  (field: keyof CompanyRef) =>
  <Row>(load: (value: string, page: PageQuery) => Promise<PagedAnswer<Row>>) =>
  async ({ pageNo, pageSize, ...company }: CompanyRef & PageQuery): Promise<PagedAnswer<Row>> =>
    company.qichaCompanyId ? load(company[field]!, { pageNo, pageSize }) : { count: 0, list: [] }
/**
 * Both loaders test the register key, even `byName`: a company with a name but no key gets count 0
 * and an empty list. `byName` also relies on the name being set, as the `!` only quiets the type
 * checker.
 */
const byKey = by('qichaCompanyId')
const byName = by('customerName')

/** List that is loaded only once. */
const subject = <Row = object>(kind: Parameters<typeof listKind<Row, CompanyRef>>[0]) =>
  listKind<Row, CompanyRef>({ keepsRows: true, ...kind })

/** Amount of a share: 33.3% of "1000万元人民币" is "333万元人民币". */
export function shareAmount(capital?: string, ratio?: string): string {
  // The ratio is in percent, hence the division by 100: "500万元人民币" and "20%" give 500 * 20 / 100 =
  // 100. Rounding matters because products of decimals can carry tiny errors.
  const amount = rounded((toNumber(capital) * toNumber(ratio)) / 100)
  // `toNumber` keeps just the number, so the unit and the currency have to be added again.
  return `${wanYuan(amount, dashIfZero(plain))}人民币`
}

/** Tabs that are always shown. */
export const registration = [
  subject({
    index: 2,
    title: '工商信息',
    load: byKey(getTEciCompanyInfo),
    part: RegistrationCard,
  }),
  subject<Shareholder>({
    index: 3,
    title: '股东信息',
    load: byKey(getQichaList),
    // The same pattern is used by the other counted tabs, with the measure word that suits them.
    head: (count) => `股东信息：共${count}条`,
    name: ({ stockName }) => stockName,
    rows: [
      { label: '股东类型', value: 'stockType' },
      { label: '持股比例', value: 'stockPercent' },
      {
        label: '认缴出资额',
        // Shows the amount as stated, with '--' for a missing one. Nothing is calculated from the
        // percentage, unlike in the investment tabs. In the next tab, `keepsRows: false` takes
        // effect because `subject` spreads the given settings after its own default.
        value: ({ shouldCapi }) => `${wan(shouldCapi, blankIfMissing(plain, '--'))}人民币`,
      },
    ],
  }),
  subject<TopHolder>({
    index: 11,
    title: '十大股东',
    load: byName(findTopTenHolderList),
    keepsRows: false,
    rows: [
      { label: '名称', value: 'holderName' },
      { label: '持股', value: 'proportion' },
    ],
  }),
]

/** Tabs that are shown only if the page was opened for them. */
export const furtherRegistration = [
  subject<Beneficiary>({
    index: 4,
    title: '受益人',
    load: byName(getEciBeneficiary),
    head: (count) => `受益人：共${count}条`,
    rows: [
      { label: '名称', value: 'name' },
      { label: '持股比例', value: 'totalStockPercent' },
    ],
  }),
  subject<Investment>({
    index: 5,
    title: '对外投资',
    load: getInvestmentList,
    wait: '',
    // The rows of this tab and the next have field names with capitals, such as `Name`, unlike the
    // other tabs. Keep the spelling, since values are read by these names.
    head: (count) => `对外投资 ：共${count}条`,
    name: ({ Name }) => Name,
    rows: [
      { label: '法定代表人', value: 'OperName' },
      { label: '注册资本', value: 'RegistCapi', as: orDashes },
      { label: '持股比例', value: 'FundedRatio' },
      { label: '投资数额', value: ({ RegistCapi, FundedRatio }) => shareAmount(RegistCapi, FundedRatio) },
    ],
  }),
  subject<HeldCompany>({
    index: 6,
    title: '控股企业',
    load: getEciHoldingCompanys,
    size: 5,
    // `PercentTotal` also serves as the ratio for the amount: "51%" of "2000万元人民币" gives 1020.
    head: (count) => `控股企业 ：共${count}条`,
    name: ({ Name }) => Name,
    rows: [
      { label: '投资比例', value: 'PercentTotal' },
      { label: '注册资本', value: 'RegistCapi', as: orDashes },
      { label: '持股比例', value: 'PercentTotal' },
      { label: '投资数额', value: ({ RegistCapi, PercentTotal }) => shareAmount(RegistCapi, PercentTotal) },
    ],
  }),
  subject<KeyPerson>({
    index: 7,
    title: '主要人员',
    load: byKey(getEmployeeList),
    // People are laid out in two columns and not as labelled rows, so there is no `name` for a
    // heading.
    head: (count) => `主要人员 ：共${count}人`,
    columns: [
      { label: '姓名', value: 'name', text: true },
      { label: '职务', value: 'job', text: true },
    ],
  }),
  subject<Branch>({
    index: 8,
    title: '分支机构',
    load: byKey(getBranchList),
    size: 15,
    // The branch name is an ordinary row here, as no `name` function is given.
    head: (count) => `分支机构 ：共${count}家`,
    rows: [
      { label: '机构名称', value: 'name' },
      { label: '备注', value: 'remarks' },
    ],
  }),
  subject({ index: 9, title: '变更记录', load: byKey(getChangeList), part: ChangeCard }),
]
