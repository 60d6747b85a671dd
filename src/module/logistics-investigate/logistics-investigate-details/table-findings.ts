/*
 * Builds what an investigation table shows, in one of two templates: titled sections for the
 * general one, a flat list of titled parts for international carriers. Row definitions pair a
 * label with a key of the table and carry no data themselves; `part` brings them together with the
 * table that the caller passes in. The general template picks a formatter for nearly every row,
 * while the carrier template gives most of its fields none. Nothing is loaded or stored here, so
 * both functions depend only on their argument.
 */
import { ask } from '@/host/dialogs'
import type { CreditInvestigationTable } from '@/api/logistics-invest'
import { blankIfMissing, plain, type Amount } from '@/common/amounts'
import { day } from '@/common/dates'
import { answered, inWords, orDashes, type FieldRow } from '@/ui/field-rows'
import { numbered, part, rowsOf, type RowPart, type RowSection } from '@/ui/row-parts'
import { contactText } from './texts'

type Table = CreditInvestigationTable
/**
 * The type `keyof Table & string` makes the compiler reject a label that points to a field the API
 * type lacks. A field renamed in the API therefore shows up here as a type error, not as an empty
 * row.
 */
const rowsOrDashes = (fields: Record<string, keyof Table & string>) => rowsOf<Table>(fields, orDashes)
/**
 * Fixes the type argument without calling `rowsOf`, so field names are still checked against the
 * table while each call chooses its own formatter, or none.
 */
const rows = rowsOf<Table>
/** Amounts are numbers, or texts with their unit: "5000万元". */
const amountOrDashes = (amount: Amount) => (amount ? plain(amount) : '--')
/**
 * The formatter tests for truthiness, so a number 0 shows as '--' just like a missing amount or an
 * empty text. A text such as "5000万元" is truthy and goes through `plain`.
 */
const amounts = (fields: Record<string, keyof Table & string>) => rowsOf<Table>(fields, amountOrDashes)

/** Limit and expiry date of a pledge or mortgage. A tap shows the remarks. */
const pledge = (label: string, name: 'pledge' | 'mortgage'): FieldRow<Table> => ({
  label,
  // The prefix selects the fields: 'pledge' reads `pledgeLimit` and `pledgeExpiryDate`, 'mortgage'
  // the two that begin with mortgage. If the table has no credit info, the limit becomes '--' and
  // the date an empty text, which gives "-- / （说明）" instead of the word undefined.
  value: ({ proCreditLogisticsInfo: credit }) =>
    `${amountOrDashes(credit?.[`${name}Limit`])} / ${credit?.[`${name}ExpiryDate`] ?? ''}（说明）`,
  // The dialog opens even when there are no remarks, then with an empty text. Its result is
  // dropped on purpose with `void`, since the only button just confirms.
  open: ({ proCreditLogisticsInfo: credit }) =>
    void ask({ title: `${label}说明`, text: String(credit?.[`${name}Remarks`] ?? ''), buttons: ['确定'] }),
})

/** Findings on the general template. */
export const companyFindings = (table: Table): RowSection[] => [
  {
    title: '走访登记信息',
    parts: [
      part(table, [
        ...rows({ 走访日期: 'interviewDate' }, (date) => day(date as string)),
        ...rowsOrDashes({
          访谈地点: 'investAddress',
          我方与会人员: 'ourMeetingStaff',
          对方与会人员: 'customerMeetingStaff',
        }),
        ...numbered('联系人', table.proContacts, contactText),
      ]),
    ],
  },
  {
    title: '资信信息',
    parts: [
      part(table, [
        ...rows({ 成立时间: 'establishDate' }, (date) => day(date as string)),
        ...rowsOrDashes({
          纳税人识别号: 'registeredNumber',
          法人代表: 'legalName',
          企业性质: 'firmNature',
        }),
        ...amounts({ 注册资本: 'registeredMoney', 实缴资本: 'actuallyMoney' }),
        ...rowsOrDashes({ 注册地址: 'registeredAddress', 经营地址: 'businessAddress' }),
        ...rows({ 是否上市公司: 'isListedCompany' }, answered({ 1: '是' }, '否')),
        ...rowsOrDashes({ 一级母公司: 'topClassCompany', 受益所有人: 'benefitOwners' }),
        ...rows({ 行业口碑: 'professionPraise' }, inWords({ 1: '良好', 2: '一般', 3: '较差' })),
        ...rowsOrDashes({ 经营范围: 'businessRange', 股东信息: 'shareholderInfo' }),
      ]),
    ],
  },
  {
    title: '经营信息',
    parts: [
      part(table, [
        ...amounts({ '上年净资产（万）': 'preYearAssets', '上年净利润（万）': 'preYearProfits' }),
        ...rows({ 收费水平: 'chargeLevel' }, inWords({ 1: '比同行优惠', 2: '与同行持平', 3: '比同行偏高' })),
        ...rows({ 涉诉情况: 'legalInfo' }, inWords({ 0: '暂无', 1: '较少', 2: '较多', 3: '很多' })),
        ...rowsOrDashes({ 签约客户情况: 'signCustomInfo', 经营状况综合评价: 'manageComment' }),
        pledge('股权质押', 'pledge'),
        pledge('动产抵押', 'mortgage'),
      ]),
    ],
  },
  {
    title: '业务情况',
    parts: [
      part(table, [
        ...rowsOrDashes({
          仓库名称: 'warehouseName',
          货物品种: 'goodsKind',
          上游客户: 'upperCustomer',
          下游客户: 'lowerCustomer',
        }),
        ...amounts({ '预估月合作量（万吨）': 'monthCooperate', '拟授信额度（万元）': 'creditQuota' }),
        ...rowsOrDashes({ 风险及对策: 'riskAndPolicy' }),
      ]),
    ],
  },
]

/**
 * Defined once because the carrier template shows it twice, under 企业实力 and under 服务能力. This works
 * since row definitions hold no table. Here the answer for 0 is spelled out, whereas 是否上市公司 in the
 * general template spells out the one for 1.
 */
const guarantee = rows({ 有无担保: 'hasGuarantee' }, answered({ 0: '无' }, '有'))

/** Findings on the template for international carriers. */
export const carrierFindings = (table: Table): RowPart[] => [
  part(
    table,
    rows({
      考察人员: 'investUserName',
      公司网站: 'companyWebsites',
      电话号码: 'companyPhone',
      传真号码: 'companyFax',
      联系邮箱: 'companyMail',
    }),
    { title: '基本信息' },
  ),
  part(
    table,
    [
      ...rows({ 注册资本: 'registeredMoney' }, blankIfMissing(plain)),
      ...rows({ 企业性质: 'firmNature', 股东结构: 'shareholderInfo' }),
      ...rows({ 是否上市公司: 'isListedCompany' }, answered({ 0: '否' }, '是')),
      ...rows(
        { 净资本: 'previousPropertyTotal', 上期利润总额: 'previousProfitTotal' },
        blankIfMissing(plain),
      ),
      ...guarantee,
      ...rows({ 所在地: 'businessAddress' }),
    ],
    { title: '企业实力' },
  ),
  part(
    table,
    rows({
      运营船舶数量: 'operationShipNum',
      自有船舶数量: 'privateShipNum',
      租赁船舶数量: 'rentShipNum',
      船舶类型: 'rentType',
      船舶类型配比: 'rentTypePercent',
    }),
    { title: '船舶情况' },
  ),
  part(
    table,
    [
      ...rows({
        服务年限: 'serviceYear',
        运输线路: 'transportLine',
        优势航线: 'advantageLane',
        运输量: 'transportNum',
        企业规模: 'companyScale',
        合作港口船代: 'cooperationPortAgency',
      }),
      ...guarantee,
      ...rows({ 专业人员数量等级: 'professionalNumGrade' }),
    ],
    { title: '服务能力' },
  ),
  part(
    table,
    rows({
      大型港口运输占比: 'transportPercent',
      业内口碑: 'industryReputation',
      合作船东: 'cooperationShipOwner',
      合作客户: 'cooperationCustomer',
    }),
    { title: '行业地位' },
  ),
  part(
    table,
    rows({
      涉诉记录: 'referLawsuitReport',
      海运提单样单: 'shippingLadingSample',
      收费标准: 'chargeStandard',
      有无优惠: 'hasSale',
      历史履约情况: 'historyPromiseInfo',
      其它备注: 'otherRemarks',
    }),
    { title: '企业信誉' },
  ),
]
