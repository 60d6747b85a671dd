import type { Customer } from './customers'
import { daysAgo } from './days'

export interface Warehouse {
  id: number
  customerId: number
  customerName: string
  warehouseName: string
  /** 1 in use, 2 closed. */
  warehouseStatus: number
  warehouseStatusDesc: string
  warehouseType: string
  /** Only the best warehouses have a grade. */
  warehouseGrade?: string
  /** Region such as "华东区". Some warehouses have none. */
  bigArea: string
  provinceName: string
  cityName: string
  /** Software that keeps the stock, if there is any. */
  system?: string
  fitStoreVariety: string
  contractValidityDate?: string
  /** Largest stock that is allowed, in ten thousand yuan and in ten thousand tons. */
  creditMoney?: number
  creditTon?: number
}

const places: [bigArea: string, provinceName: string, cityName: string][] = [
  ['华东区', '江苏', '太仓'],
  ['华东区', '浙江', '嘉兴'],
  ['', '浙江', '舟山'],
  ['华北区', '天津', '天津'],
  ['华中区', '湖北', '武汉'],
]
const varieties = ['卷板、中厚板', '螺纹钢、线材', '生铁、废钢']

/** Warehouses of storage companies, and one for each customer with both sides. */
export const createWarehouses = (customers: Customer[]): Warehouse[] =>
  [
    ...customers.filter(({ classifySecond }) => classifySecond === '301'),
    ...customers.filter(({ trade, logistics }) => trade && logistics),
  ].flatMap(({ id: customerId, customerName, trade }, index) =>
    Array.from({ length: trade ? 1 : index + 2 }, (_, warehouseIndex) => {
      const id = 13_001 + index * 10 + warehouseIndex
      const [bigArea, provinceName, cityName] = places[(index + warehouseIndex * 2) % places.length]!
      return {
        id,
        customerId,
        customerName,
        warehouseName: `${customerName.replace('有限公司', '')}${warehouseIndex + 1}号库`,
        warehouseStatus: 1,
        warehouseStatusDesc: '使用中',
        warehouseType: trade ? '第三方仓库' : '岚衡物流自管库',
        warehouseGrade: ['A', 'B', undefined, 'C'][id % 4],
        bigArea,
        provinceName,
        cityName,
        system: id % 3 ? '仓储管理系统' : undefined,
        fitStoreVariety: varieties[id % varieties.length]!,
        contractValidityDate: id % 6 ? daysAgo(40 - (id % 9) * 45, 0, 0) : undefined,
        ...(id % 5 && { creditMoney: 1500 + (id % 7) * 500, creditTon: 0.8 + (id % 4) / 4 }),
      }
    }),
  )
