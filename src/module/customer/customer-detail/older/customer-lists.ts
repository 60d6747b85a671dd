import { openPage } from '@/host/windows'
import {
  findLogisticsVisits,
  findTradeVisits,
  getCustomerCreditGrtList,
  getCustomerCreditManualList,
  getCustProCstmrInvestInfoList,
  type CreditGuaranteeRow,
  type CreditInvestigationForm,
  type CustomerCreditRow,
  type VisitCollectionRow,
} from '@/api/customer-records'
import { sum } from '@/common/amounts'
import { chinaTime, formatDate } from '@/common/dates'
import { same, type Code, type Id } from '@/common/types'
import { creditDetailNew } from '@/module/credit/pages'
import { customerCreditHistoryList } from '@/module/customer/customer-credit-history-list/pages'
import { customerZoufangHistoryList } from '@/module/customer/customer-zoufang-history-list/pages'
import { customerZoufangList } from '@/module/customer/customer-zoufang-list/pages'
import { inspectDetail2 } from '@/module/customer/inspect-detail/pages'
import { logisticsZoufangList } from '@/module/customer/logistics-zoufang-list/pages'
import { logisticsCreditDetailNew } from '@/module/logistics-credit/logistics-credit-details/pages'
import type { FieldRow } from '@/ui/field-rows'

export interface ListedCustomer {
  custId: Id
  custName?: string
  customerType?: Code
  classifyFirst?: Code
}

/** A list on a tab of the older customer page. */
export interface CustomerList<Row = object> {
  title: string
  load(custId: Id, year?: string): Promise<Row[]>
  /** What stands above the list: a figure and the words around it. */
  total(rows: readonly Row[]): [before: string, figure: number, unit: string]
  /** The list can be narrowed to a year. */
  hasYears?: boolean
  /** The list of what was before. */
  history?: { text: string; open(customer: ListedCustomer): void; shown?(customer: ListedCustomer): boolean }
  /** The rows in the order in which they show, below titles of their own; without it all as they came. */
  groups?(rows: readonly Row[], customer: ListedCustomer): { title?: string; rows: readonly Row[] }[]
  /** The first one heads the card. */
  facts: FieldRow<Row>[]
  tags?(row: Row): string[]
  open(row: Row, customer: ListedCustomer, year?: string): void
}

const list = <Row>(of: CustomerList<Row>) => of as unknown as CustomerList

/** Forms and visits count once their review has begun. */
const reviewed = '3,5'
const tenThousands = (amount: unknown) => `${amount || 0}万`

type Visits = VisitCollectionRow & { isLogistics?: boolean }

const isLogisticsSupplier = ({ customerType, classifyFirst }: ListedCustomer) =>
  same(customerType, 2) && Number(classifyFirst) === 3

export const customerLists = {
  invests: list<CreditInvestigationForm>({
    title: '资信',
    load: (customerId, investYearForMB) =>
      getCustProCstmrInvestInfoList({
        customerId,
        investStatusList: reviewed,
        ...(investYearForMB && { investYearForMB }),
      }),
    total: (rows) => [' 共考察：', rows.length, '次'],
    hasYears: true,
    facts: [
      { label: '考察单号', value: 'investCode' },
      { label: '创建单位', value: 'createCompanyName' },
      {
        label: '考察时间',
        value: ({ investDate }) => investDate && formatDate(chinaTime(investDate), 'yyyy年MM月dd日'),
      },
      { label: '调查人', value: 'investigatorName' },
    ],
    open: ({ id }) => openPage(inspectDetail2, { investId: id }),
  }),
  credits: list<CustomerCreditRow>({
    title: '授信',
    load: getCustomerCreditManualList,
    total: (rows) => ['授信总金额：', sum(rows.map(({ approveMoney }) => approveMoney)), '万'],
    history: {
      text: '查看历史授信>>',
      open: ({ custId, custName }) => openPage(customerCreditHistoryList, { custId, custName }),
    },
    facts: [
      { label: '授信单号', value: 'creditCode' },
      { label: '授信单位', value: ({ sysDep }) => sysDep?.depName },
      { label: '授信金额', value: 'approveMoney', as: tenThousands },
      { label: '已使用授信', value: 'usedMoney', as: tenThousands },
      { label: '授信有效期', value: 'expiryDate' },
    ],
    tags: ({ hasGuarantee }) => (same(hasGuarantee, 1) ? ['担保'] : []),
    open: ({ id, creditCode }) => openPage(creditDetailNew, { creditId: id, creditCode }),
  }),
  guarantees: list<CreditGuaranteeRow>({
    title: '担保',
    load: (custId) => getCustomerCreditGrtList(custId, 0),
    total: (rows) => ['担保总金额：', sum(rows.map(({ guaranteeMoney }) => guaranteeMoney)), '万'],
    facts: [
      { label: '授信单号', value: ({ proCreditBasicInfo }) => proCreditBasicInfo.creditCode },
      { label: '业务单位', value: ({ proCreditBasicInfo }) => proCreditBasicInfo.depName },
      { label: '被担保方', value: ({ proCreditBasicInfo }) => proCreditBasicInfo.customerName },
      { label: '担保金额', value: 'guaranteeMoney', as: tenThousands },
      { label: '担保期限', value: ({ guaranteeExpiryDate }) => guaranteeExpiryDate?.slice(0, 7) },
    ],
    open({ type, proCreditBasicInfo: { id, creditCode } }) {
      if (same(type, 3)) openPage(logisticsCreditDetailNew, { creditId: id })
      else openPage(creditDetailNew, { creditId: id, creditCode })
    },
  }),
  visits: list<Visits>({
    title: '走访',
    async load(customerId, year) {
      const query = { customerId, statusList: reviewed, ...(year && { year }) }
      const [trade, logistics] = await Promise.all([findTradeVisits(query), findLogisticsVisits(query)])
      return [...logistics.map((row) => ({ ...row, isLogistics: true })), ...trade]
    },
    total: (rows) => [' 共走访：', rows.length, '次'],
    hasYears: true,
    history: {
      text: '查看历史走访>>',
      open: ({ custId, custName }) => openPage(customerZoufangHistoryList, { custId, custName }),
      shown: (customer) => !isLogisticsSupplier(customer),
    },
    groups: (rows, customer) => [
      {
        title: '物流走访',
        rows: isLogisticsSupplier(customer) ? rows.filter(({ isLogistics }) => isLogistics) : [],
      },
      { rows: rows.filter(({ isLogistics }) => !isLogistics) },
    ],
    facts: [
      { label: '创建单位', value: 'createDepName' },
      { label: '仓库名称', value: 'warehouseName', when: ({ warehouseName }) => !!warehouseName },
      { label: '走访次数', value: 'interviewCount' },
    ],
    open: ({ id, isLogistics }, { custName }, year = String(new Date().getFullYear())) =>
      openPage(isLogistics ? logisticsZoufangList : customerZoufangList, { parentId: id, custName, year }),
  }),
}

/** This year and the four before it. */
export const lastYears = () =>
  Array.from({ length: 5 }, (_, index) => {
    const value = String(new Date().getFullYear() - index)
    return { value, text: `${value}年` }
  })
