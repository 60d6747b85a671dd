import type { Customer } from './customers'

export const createWarehouses = (customers: Customer[]) =>
  customers
    .filter(({ classifySecond }) => classifySecond === '301')
    .flatMap((customer, index) =>
      Array.from({ length: index + 2 }, (_, place) => ({
        id: 13_001 + index * 10 + place,
        customerId: String(customer.id),
        warehouseName: `${customer.customerName.replace('有限公司', '')}${place + 1}号库`,
      })),
    )
