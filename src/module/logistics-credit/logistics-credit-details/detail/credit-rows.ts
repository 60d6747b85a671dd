/*
 * Describes how a logistics credit and the lists inside it are displayed: label and value rows for
 * field lists, columns for tables, and the amounts at its head. Apart from `amountsOf` and
 * `factRows`, the exports are constants. Their functions take the record as an argument, so this
 * code loads nothing and keeps no state. Rows either name a field or compute a text, and may carry
 * a condition and an action that opens another page. Amounts arrive as numbers or strings, so
 * conditions on them go through `isNone` rather than plain truthiness: '0.00' is truthy, but it is
 * no amount.
 */
import { openPage } from '@/host/windows'
import type { LogisticsContract, LogisticsCreditApplication } from '@/api/logistics-credit'
import {
  firstGiven,
  dashIfZero,
  ownDecimals,
  plain,
  sum,
  toNumber,
  wan,
  wanTons,
  wanYuan,
  type Amount,
} from '@/common/amounts'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import { same, type Id } from '@/common/types'
import {
  creditInvestigateDetails,
  investigateReportDetails,
  warehouseInfoCollectDetails,
} from '@/module/logistics-investigate/logistics-investigate-details/pages'
import { openCustomer } from '@/records/customer/open-customer'
import { riskLevels } from '@/records/logistics-credit/codes'
import { orDashes, type FieldRow, type Tone } from '@/ui/field-rows'
import { optionText } from '@/ui/input/fields'
import type { TableColumn } from '@/ui/table/columns'

type Credit = LogisticsCreditApplication

/**
 * Zero and a missing amount both count as none, so callers can't tell "0 was stored" from "nothing
 * was stored".
 */
const isNone = (amount: Amount) => !toNumber(amount)
/** The granted amount, or the sum of all amounts applied for if nothing is granted yet. */
const inAll = (granted: Amount, ...applied: Amount[]) => firstGiven(granted, sum(applied))

/** Total amount of a credit, and the granted part if there is one. */
export function amountsOf(credit: Credit): { label: string; amount?: string; unit?: string; tone?: Tone }[] {
  const { approveMoney, applyMoney, temporaryMoney, approveWeight, applyWeight, temporaryWeight } = credit
  // Without granted money, the weight stands alone; with money, a granted weight goes in brackets
  // inside the unit. `approveMoney` 500 with `approveWeight` 2 reads 500万(2万吨), and `approveMoney`
  // 0 with `approveWeight` '2' reads 2万吨.
  const granted = isNone(approveMoney)
    ? { amount: plain(approveWeight), unit: '万吨' }
    : {
        amount: plain(approveMoney),
        unit: isNone(approveWeight) ? '万' : `万(${wanTons(approveWeight, plain)})`,
      }
  // Money and weight fall back to the applied sums independently of each other. With
  // `approveMoney` 0, `approveWeight` '2' and `applyMoney` '1234.5', the total pairs the applied
  // 1,234.5万 with the granted 2.00万吨. The second entry is left out only if neither money nor
  // weight is granted.
  return [
    {
      label: '总额 / 重量',
      amount: ownDecimals(inAll(approveMoney, applyMoney, temporaryMoney)),
      unit: `万 / ${wanTons(inAll(approveWeight, applyWeight, temporaryWeight), ownDecimals)}`,
    },
    ...(isNone(approveMoney) && isNone(approveWeight)
      ? []
      : [{ label: '审批额度 / 重量', ...granted, tone: 'highlight' as const }]),
  ]
}

export const headRows: FieldRow<Credit>[] = [
  { label: '授信单号', value: 'creditCode' },
  {
    label: '授信客户',
    value: 'customerName',
    // The default replaces only an undefined name; a null would be passed on as it is.
    open: ({ customerId, customerName = '' }) => openCustomer({ customerId, customerName }),
  },
  { label: '申请部门', value: 'depName' },
]

/**
 * Shared by the rows for the quota and the registered capital, so the two appear and vanish
 * together: capital without a quota isn't shown.
 */
const hasCloudQuota = ({ cloudWarehouseLimit }: Credit) => !isNone(cloudWarehouseLimit)

/** `openUse` opens the table of customers and warehouses that share the used amount. */
export const factRows = (openUse: () => void): FieldRow<Credit>[] => [
  {
    label: '授信类型',
    // The label is looked up when the row asks for its value, not when this module loads, so the
    // dictionary may be filled later.
    value: ({ creditClassify }) => app.getCrmDictDataLabel('credit_classify', creditClassify),
    when: ({ creditClassify }) => !!creditClassify,
  },
  {
    label: '临额 / 有效期',
    value: ({ temporaryMoney, temporaryWeight, expiryDate }) =>
      `${wan(temporaryMoney)} / ${wanTons(temporaryWeight)} -- ${day(expiryDate)}`,
    tone: 'highlight',
    // Needs status 0 and at least one amount that isn't zero: 300 with weight 0 is shown, 0 with
    // '0.00' is not. `same` also matches the status if it comes as the string '0'.
    when: ({ temporaryStatus, temporaryMoney, temporaryWeight }) =>
      same(temporaryStatus, 0) && !(isNone(temporaryMoney) && isNone(temporaryWeight)),
  },
  {
    label: '授信占用',
    value: ({ creditoccupy, occupyWeight }) => `${wanYuan(creditoccupy, plain)} / ${wanTons(occupyWeight)}`,
    tone: 'good',
  },
  {
    label: '子占用',
    // A fixed text, because the figures themselves are in the table that `openUse` opens.
    value: () => '查看明细',
    when: ({ hasSubOccupy }) => same(hasSubOccupy, 1),
    open: openUse,
  },
  {
    label: '云仓额度',
    value: ({ cloudWarehouseLimit }) => wanYuan(cloudWarehouseLimit, plain),
    when: hasCloudQuota,
  },
  {
    label: '注册资本金',
    value: ({ registeredCapital }) => `${wanYuan(registeredCapital, plain)}人民币`,
    when: hasCloudQuota,
  },
  { label: '仓库 / 港口', value: 'warehouse' },
  { label: '品种', value: 'variety' },
  { label: '操作类型', value: ({ creditType }) => app.getCrmDictDataLabel('credit_type', creditType) },
  { label: '风控类型', value: ({ riskCtrlLevel }) => optionText(riskLevels, riskCtrlLevel) },
  { label: '当前状态', value: 'creditStatusName', tone: 'state' },
]

/**
 * Element type of a list in the credit. `NonNullable` removes the undefined of an optional list
 * first, since otherwise the array test would fail for it; a key whose field is no list gives
 * `never`.
 */
type Item<Key extends keyof Credit> = NonNullable<Credit[Key]> extends (infer Each)[] ? Each : never

/** Used amount by customer and warehouse. The widths fit on small phones. */
export const usageColumns: TableColumn<Item<'sysWarehouseList'>>[] = [
  { label: '子客商', value: 'customerName', text: true, width: 90 },
  { label: '实体仓库', value: 'warehouseName', text: true, width: 90 },
  {
    label: '省市',
    // The defaults keep the word "undefined" out of the cell if a name is missing.
    value: ({ provinceName = '', cityName = '' }) => `${provinceName}\n${cityName}`,
    text: true,
    width: 60,
  },
  {
    label: '授信占用(万元/万吨)',
    // Each amount gets its dash separately, so a row with money but no weight still shows the
    // money.
    value: ({ creditMoney, creditTon }) => [creditMoney, creditTon].map(dashIfZero(plain)).join(' / '),
  },
]

/**
 * Every type other than 1, a missing one included, reads as a guarantee up to an amount. The rows
 * and the older table both use this, so they can't differ.
 */
const guaranteeWay = ({ guaranteeType }: Item<'guaranteeList'>) =>
  same(guaranteeType, 1) ? '无限责任担保' : '额度担保'

export const guaranteeRows: FieldRow<Item<'guaranteeList'>>[] = [
  {
    label: '担保方',
    value: 'customerName',
    canOpen: ({ customerId }) => !!customerId,
    open: ({ customerId, customerName = '' }) => openCustomer({ customerId, customerName }),
  },
  {
    label: '担保方式',
    // The amount follows either kind of guarantee, also the one with unlimited liability.
    value: (guarantee) => `${guaranteeWay(guarantee)} / ${wan(guarantee.guaranteeMoney, plain)}`,
  },
  { label: '担保期限', value: 'guaranteeExpiryDate', as: (time) => day(time as string) },
  { label: '担保备注', value: ({ remarks }) => remarks || ' —— ' },
]

/** Guarantees with their contracts, as the older page shows them. */
export const guaranteeColumns: TableColumn<Item<'guaranteeList'>>[] = [
  { label: '担保方名称', value: 'customerName', text: true },
  { label: '担保方式', value: guaranteeWay },
  { label: '期限', value: 'guaranteeExpiryDate', as: (time) => day(time as string) },
  { label: 'EIP申请单号', value: ({ contractEip }) => contractEip || '-' },
  { label: '合同状态', value: ({ contractStatusName }) => contractStatusName || '-', tone: 'state' },
]

/** A pledge or a mortgage that the customer itself gives. */
const securityRows = (
  remarksLabel: string,
  limit: keyof Credit,
  until: 'pledgeExpiryDate' | 'mortgageExpiryDate',
  remarks: keyof Credit,
): FieldRow<Credit>[] => [
  { label: '最高额度', value: (credit) => wan(credit[limit] as Amount, plain) },
  { label: '有效期', value: (credit) => day(credit[until]) || '——' },
  { label: remarksLabel, value: (credit) => String(credit[remarks] || '——') },
]
/**
 * All three keys must belong to the same kind of security. The compiler checks only the date key
 * closely; for the limit and the remarks it accepts any field of the credit.
 */
export const pledgeRows = securityRows('质押说明', 'pledgeLimit', 'pledgeExpiryDate', 'pledgeRemarks')
export const mortgageRows = securityRows('抵押说明', 'mortgageLimit', 'mortgageExpiryDate', 'mortgageRemarks')

export const contractRows: FieldRow<LogisticsContract>[] = [
  { label: '合同号', value: 'contractNo' },
  {
    label: '合同类型',
    value: ({ logisticsContractType }) =>
      app.getCrmDictDataLabel('logistics_contract_type', logisticsContractType),
  },
  { label: '合同期限', value: ({ pledgeExpiryDate }) => day(pledgeExpiryDate) || '--' },
  { label: '联系人', value: 'contactPhone' },
  { label: '申请人', value: 'customerName' },
  { label: '收费标准', value: 'chargeStandard' },
  { label: '申请备注', value: 'remarks', as: orDashes },
]
/** Result of the contract's review. */
export const reviewRows: FieldRow<LogisticsContract>[] = [
  { label: '复核结果', value: 'contractStatusName', as: orDashes, tone: 'state' },
  { label: '盖单件', value: ({ sealFile }) => (same(sealFile, 0) ? '原件' : '扫描件') },
  { label: '复核备注', value: 'auditRemarks', as: orDashes },
]

/**
 * The string '0' is truthy, so the first test alone would take it for a link; `same` rules it out.
 */
const isLinked = (id?: Id) => !!id && !same(id, 0)

/**
 * The `!` on the ids below relies on `when`: both test the same id, so a row that is shown has
 * one.
 */
export const materialRows: FieldRow<Credit>[] = [
  {
    label: '资信调查表',
    value: 'investCode',
    when: ({ investId }) => isLinked(investId),
    open: ({ investId }) => openPage(creditInvestigateDetails, { investId: investId! }),
  },
  {
    label: '考察报告',
    value: 'investReportCode',
    when: ({ investReportId }) => isLinked(investReportId),
    // The report page also takes its id under the name `investId`, but the value must be the id of
    // the report, not that of the survey.
    open: ({ investReportId }) => openPage(investigateReportDetails, { investId: investReportId! }),
  },
]
export const warehouseFormRows: FieldRow<Item<'logisticsWarehouseList'>>[] = [
  {
    label: '仓库信息表',
    value: 'code',
    canOpen: ({ id }) => !!id,
    // Here `investId` carries the id of the warehouse form itself.
    open: ({ id }) => openPage(warehouseInfoCollectDetails, { investId: id }),
  },
]
