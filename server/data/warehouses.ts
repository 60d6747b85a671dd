import type { Customer } from './customers'

export interface Warehouse {
  id: number
  customerId: number
  warehouseName: string
}

/** The halls of storage companies. */
export const createWarehouses = (customers: Customer[]): Warehouse[] =>
  customers
    .filter(({ classifySecond }) => classifySecond === '301')
    .flatMap(({ id: customerId, customerName }, index) =>
      Array.from({ length: index + 2 }, (_, place) => ({
        id: 13_001 + index * 10 + place,
        customerId,
        warehouseName: `${customerName.replace('有限公司', '')}${place + 1}号库`,
      })),
    )
