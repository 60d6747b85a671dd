import type { Customer } from './customers'

export interface Warehouse {
  id: number
  customerId: number
  warehouseName: string
  /** 1 in use, 2 closed. */
  warehouseStatus: number
}

/** The halls of storage companies, and one of each customer on both sides of the register. */
export const createWarehouses = (customers: Customer[]): Warehouse[] =>
  [
    ...customers.filter(({ classifySecond }) => classifySecond === '301'),
    ...customers.filter(({ trade, logistics }) => trade && logistics),
  ].flatMap(({ id: customerId, customerName, trade }, index) =>
    Array.from({ length: trade ? 1 : index + 2 }, (_, place) => ({
      id: 13_001 + index * 10 + place,
      customerId,
      warehouseName: `${customerName.replace('有限公司', '')}${place + 1}号库`,
      warehouseStatus: 1,
    })),
  )
