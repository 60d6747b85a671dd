import type { DailyTrackRecord } from '@/api/logistics-daily-track'
import type { LogisticsInterview } from '@/api/logistics-interview'
import type { CreditInvestigationTable } from '@/api/logistics-invest'
import type { InvestigationReport } from '@/api/logistics-invest-report'
import type { WarehouseInfoForm } from '@/api/logistics-warehouse-form'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import {
  findingsOfApplication,
  investApplicationWorkflow,
  type InvestApplication,
} from './invest-applications'
import { findingsOfReport, findingsOfTable, findingsOfWarehouse, textsOfVisit } from './logistics-findings'
import { leadersOf, writtenBy, type Person } from './people'
import type { RiskSummary } from './risk-controls'
import type { Warehouse } from './warehouses'
import { moveTo, step, type Stored, type Step, type Workflow } from './workflows'

/** A record about a customer of the logistics side, and about one of its warehouses if it has any. */
export interface Written extends ReturnType<typeof writtenBy> {
  id: number
  createName: string
  createDate: string
  updateDate: string
  customerId: number
  customerName: string
  warehouse?: Warehouse
  warehouseId?: number
  warehouseName?: string
}

export type LogisticsInvest = Written & Stored<CreditInvestigationTable> & { investStatus: number }
export type InvestReport = Written & Stored<InvestigationReport> & { reportStatus: number }
export type WarehouseForm = Written & Stored<WarehouseInfoForm> & { warehouseStatus: number }
export type DailyTrack = Written & Stored<DailyTrackRecord>
export type LogisticsVisit = Written &
  Stored<LogisticsInterview> & {
    /** Id that all visits of a department to one customer share. */
    parentId: number
    proLogisticsInterviewDetail: { id: number; interviewStatus: number }
  }

/** Workflow of a logistics record. All kinds have one review, and the same texts for their statuses. */
const reviewOf = <Row extends Written>(
  busiType: string,
  busiName: string,
  review: Step<Row>,
  status: Pick<Workflow<Row>, 'statusOf' | 'setStatus'> & Partial<Workflow<Row>>,
): Workflow<Row> => ({
  busiType,
  busiName,
  steps: () => [step(0, '待提交', 'createBy'), review],
  otherStatuses: { 3: '复核通过', 4: '已驳回', 5: '审核通过', 6: '已作废' },
  passed: 3,
  rejected: 4,
  message: (row) =>
    status.statusOf(row)
      ? {
          customerId: row.customerId,
          content: `${row.createName}提交了${row.customerName}的${busiName}，请您复核。`,
        }
      : undefined,
  ...status,
})

export const logisticsInvestWorkflow = reviewOf<LogisticsInvest>(
  'pro_logistics_invest',
  '资信调查表',
  step(1, '待复核', 'companyLeader', 'review-invest'),
  {
    statusOf: ({ investStatus }) => investStatus,
    setStatus: (table, investStatus, investStatusDesc) =>
      Object.assign(table, { investStatus, investStatusDesc }),
  },
)
export const investReportWorkflow = reviewOf<InvestReport>(
  'pro_logistics_invest_report',
  '考察报告',
  step(1, '待复核', undefined, 'review-investigate-report'),
  {
    otherStatuses: { 3: '待审核', 4: '已驳回', 5: '审核通过', 6: '已作废' },
    passed: 5,
    statusOf: ({ reportStatus }) => reportStatus,
    setStatus: (report, reportStatus, reportStatusDesc) =>
      Object.assign(report, { reportStatus, reportStatusDesc }),
  },
)
export const warehouseFormWorkflow = reviewOf<WarehouseForm>(
  'pro_logistics_warehouse',
  '仓库信息收集表',
  step(1, '待复核', 'companyLeader', 'review-warehouse-info'),
  {
    statusOf: ({ warehouseStatus }) => warehouseStatus,
    setStatus: (form, warehouseStatus, warehouseStatusDesc) =>
      Object.assign(form, { warehouseStatus, warehouseStatusDesc }),
  },
)
export const logisticsVisitWorkflow = reviewOf<LogisticsVisit>(
  'pro_logistics_interview_detail',
  '物流走访表',
  step(1, '待复核', undefined, 'review-logistics-interview'),
  {
    statusOf: ({ proLogisticsInterviewDetail: { interviewStatus } }) => interviewStatus,
    setStatus: ({ proLogisticsInterviewDetail: detail }, interviewStatus, interviewStatusDesc) =>
      Object.assign(detail, { interviewStatus, interviewStatusDesc }),
  },
)

const states = [3, 1, 5, 0, 3, 4, 5]

/** Fields for the customer and the warehouse of a record. */
export const subjectOf = ({ id: customerId, customerName }: Customer, warehouse?: Warehouse) => ({
  customerId,
  customerName,
  warehouse,
  warehouseId: warehouse?.id,
  warehouseName: warehouse?.warehouseName,
})

/** New record of any kind. */
export function beginRecord(
  writer: Person,
  { id, createDate }: Pick<Written, 'id' | 'createDate'>,
  customer: Customer,
  warehouse?: Warehouse,
): Written {
  return {
    ...writtenBy(writer),
    id,
    createName: writer.userName,
    createDate,
    updateDate: createDate,
    ...subjectOf(customer, warehouse),
  }
}

/** Type of the customers of these records. */
export const storer = { customerTypeName: '供应商', customerTypeDesc: '供应商 - 储运类法人' }

/** Class of a customer on the logistics side. Customers with both sides count as storage companies (301). */
const classOf = ({ classifyFirst, classifySecond }: Customer) =>
  classifyFirst === '03' ? { classifyFirst, classifySecond } : { classifyFirst: '03', classifySecond: '301' }

/** Records of all kinds, latest first within each. */
export function createLogisticsRecords(
  people: Person[],
  customers: Customer[],
  warehouses: Warehouse[],
  summaries: RiskSummary[],
) {
  const writers = people.filter(({ role, sysDep }) => role === 'logistics' && sysDep)
  const known = customers.filter(({ logistics }) => logistics)

  const write = <Row>(
    firstId: number,
    count: number,
    letters: string,
    more: (record: Written, code: string, index: number, writer: Person, customer: Customer) => Row,
  ) =>
    Array.from({ length: count }, (_, index): Written & Row => {
      const id = firstId + index
      const round = Math.floor(index / known.length)
      const writer = writers[(index + round) % writers.length]!
      const customer = known[index % known.length]!
      const halls = warehouses.filter((each) => each.customerId === customer.id)
      const createDate = daysAgo(index * 11 + 2, 15)
      const record = beginRecord(writer, { id, createDate }, customer, halls[round % (halls.length || 1)])
      return { ...record, ...more(record, codeOf(letters, id, createDate), index, writer, customer) }
    })

  return {
    logisticsInvests: write(22_001, 30, 'CY', ({ customerName }, investCode, index, writer, customer) => ({
      ...findingsOfTable(customerName, customer.classifySecond),
      investCode,
      ...storer,
      ...classOf(customer),
      companyLeader: leadersOf(people, writer).companyLeader,
      investStatus: states[index % states.length]!,
    })).map((table): LogisticsInvest => moveTo(logisticsInvestWorkflow, table, table.investStatus)),

    investReports: write(23_001, 40, 'KC', (record, reportCode, index, _, customer) => {
      const investType = index % 3 ? 1 : 0
      return {
        ...findingsOfReport(investType, record.warehouseName, record.createDepName),
        reportCode,
        investType,
        investDate: record.createDate,
        investUserName: record.createName,
        requireCompanyId: record.createCompanyId,
        requireCompanyName: record.createCompanyName,
        requireDepId: record.createDepId,
        requireDepName: record.createDepName,
        ...storer,
        ...classOf(customer),
        reportStatus: states[index % states.length]!,
      }
    }).map((report): InvestReport => moveTo(investReportWorkflow, report, report.reportStatus)),

    investApplications: write(24_001, 24, 'SQ', (record, applyCode, index, writer) => ({
      ...findingsOfApplication(record, index),
      applyCode,
      logisticsDirector: leadersOf(people, writer).companyLeader,
      applyStatus: [40, 10, 40, 20, 30][index % 5]!,
    })).map((apply): InvestApplication => moveTo(investApplicationWorkflow, apply, apply.applyStatus)),

    warehouseForms: write(25_001, 20, 'CK', (_, warehouseCode, index, writer) => ({
      ...findingsOfWarehouse,
      warehouseCode,
      warehouseStatus: [3, 1, 3, 4][index % 4]!,
      companyLeader: leadersOf(people, writer).companyLeader,
    })).map((form): WarehouseForm => moveTo(warehouseFormWorkflow, form, form.warehouseStatus)),

    dailyTracks: write(
      26_001,
      36,
      'GZ',
      ({ customerId }, trackCode): Pick<DailyTrackRecord, 'trackCode' | 'trackDetail' | 'riskCtrl'> => ({
        trackCode,
        trackDetail: '到库抽查卷板 12 件，标识与台账一致；当日出库 380 吨，均凭有效提单放行。',
        riskCtrl: summaries.find(
          ({ creditVariety, proCreditBasicInfo }) =>
            creditVariety === 1 && proCreditBasicInfo.customerId === customerId,
        ),
      }),
    ),

    logisticsVisits: write(27_001, 40, 'WF', (record, interviewCode, index, writer) => {
      const { id, customerId, createDepId, createDate, createBy } = record
      const interviewType = [4, 8, 3][index % 3]!
      return {
        parentId: customerId * 100 + (Number(createDepId) % 100),
        proLogisticsInterviewDetail: {
          ...textsOfVisit[interviewType],
          id,
          interviewCode,
          interviewDate: createDate,
          interviewType,
          interviewStatus: states[(index * 3) % states.length]!,
          interviewUserIds: String(writer.id),
          interviewUserNames: writer.userName,
          createDate,
          createBy,
        },
      }
    }).map((visit): LogisticsVisit =>
      moveTo(logisticsVisitWorkflow, visit, visit.proLogisticsInterviewDetail.interviewStatus),
    ),
  }
}
