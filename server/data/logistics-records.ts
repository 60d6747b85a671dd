import type {
  DailyTrackRow,
  InvestApplyRow,
  InvestReportRow,
  LogisticsInvestRow,
  LogisticsVisitRow,
  WarehouseFormRow,
} from '@/api/logistics-records'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import { writtenBy, type Person } from './people'
import type { Warehouse } from './warehouses'

/** A record about a customer of the logistics side; one who has no hall of his own is written about without any. */
export interface Written extends ReturnType<typeof writtenBy> {
  id: number
  createName: string
  createDate: string
  customerId: number
  customerName: string
  warehouse?: Warehouse
  warehouseName?: string
}

export type LogisticsInvest = Written & LogisticsInvestRow & { investStatus: number }
export type InvestReport = Written & InvestReportRow & { reportStatus: number }
export type InvestApplication = Written & InvestApplyRow & { applyStatus: number }
export type WarehouseForm = Written & WarehouseFormRow & { warehouseStatus: number }
export type DailyTrack = Written & DailyTrackRow
export type LogisticsVisit = Written &
  LogisticsVisitRow & {
    /** The collection of a department's visits to a customer. */
    parentId: number
    proLogisticsInterviewDetail: { interviewStatus: number }
  }

const statuses: Record<number, string> = {
  0: '待提交',
  1: '待复核',
  3: '复核通过',
  4: '已驳回',
  5: '审核通过',
}
const states = [3, 1, 5, 0, 3, 4, 5]
/** Reports are checked first and then approved. */
const reportStatuses: typeof statuses = { ...statuses, 3: '待审核' }
const applyStatuses: Record<number, string> = {
  10: '物流总监审核',
  20: '物流部审核',
  30: '物流部经理审核',
  40: '审核通过',
}

/** The latest of a kind stands first. */
export function createLogisticsRecords(people: Person[], customers: Customer[], warehouses: Warehouse[]) {
  const writers = people.filter(({ role, sysDep }) => role === 'logistics' && sysDep)
  const known = customers.filter(({ logistics }) => logistics)

  const write = <Row>(
    firstId: number,
    count: number,
    letters: string,
    more: (record: Written, code: string, index: number) => Row,
  ) =>
    Array.from({ length: count }, (_, index): Written & Row => {
      const id = firstId + index
      const round = Math.floor(index / known.length)
      const writer = writers[(index + round) % writers.length]!
      const { id: customerId, customerName } = known[index % known.length]!
      const halls = warehouses.filter((each) => each.customerId === customerId)
      const warehouse = halls[round % (halls.length || 1)]
      const createDate = daysAgo(index * 11 + 2, 15)
      const record = {
        ...writtenBy(writer),
        id,
        createName: writer.userName,
        createDate,
        customerId,
        customerName,
        warehouse,
        warehouseName: warehouse?.warehouseName,
      }
      return { ...record, ...more(record, codeOf(letters, id, createDate), index) }
    })

  return {
    logisticsInvests: write(22_001, 30, 'CY', ({ createName }, investCode, index) => {
      const investStatus = states[index % states.length]!
      return {
        investCode,
        ourMeetingStaff: index % 4 ? `${createName}、欧阳振华` : '',
        investStatus,
        investStatusDesc: statuses[investStatus],
      }
    }),
    investReports: write(23_001, 40, 'KC', ({ createName, createDepName }, reportCode, index) => {
      const reportStatus = states[index % states.length]!
      return {
        reportCode,
        investType: index % 3 ? 1 : 0,
        investUserName: createName,
        requireDepName: createDepName,
        reportStatus,
        reportStatusDesc: reportStatuses[reportStatus],
      }
    }),
    investApplications: write(24_001, 24, 'SQ', ({ createDepName, createName }, applyCode, index) => {
      const applyStatus = [40, 10, 40, 20, 30][index % 5]!
      const granted = applyStatus === 40
      return {
        applyCode,
        depName: createDepName,
        createUser: createName,
        investTypeName: index % 3 ? '供应商考察' : '项目考察',
        investDateReqName: ['一周内', '两周内', ''][index % 3],
        auditDate: granted ? daysAgo(index * 11 + 1) : undefined,
        reportDate: granted && index % 2 ? daysAgo(index * 11) : undefined,
        applyStatus,
        applyStatusName: applyStatuses[applyStatus],
      }
    }),
    warehouseForms: write(25_001, 20, 'CK', (_, warehouseCode, index) => ({
      warehouseCode,
      warehouseStatus: [3, 1, 3, 4][index % 4]!,
    })),
    dailyTracks: write(26_001, 36, 'GZ', (_, trackCode) => ({ trackCode })),
    logisticsVisits: write(27_001, 40, 'WF', (record, interviewCode, index) => {
      const { id, customerId, createDepId, createDate, createBy } = record
      const interviewStatus = states[(index * 3) % states.length]!
      return {
        parentId: customerId * 100 + (Number(createDepId) % 100),
        proLogisticsInterviewDetail: {
          id,
          interviewCode,
          interviewDate: createDate,
          interviewType: [4, 8, 3][index % 3]!,
          interviewStatus,
          interviewStatusDesc: statuses[interviewStatus],
          createDate,
          createBy,
        },
      }
    }),
  }
}
