/*
 * Builds sample contacts for customers, tying each to its customer through `businessId` and to a
 * creator among the first three people. Counts, names and ids follow from positions in the arrays.
 */
import type { CustomerContact } from '@/api/contacts'
import type { Customer } from './customers'
import { daysAgo } from './days'
import type { Person } from './people'

type Contact = CustomerContact & { id: number; businessId: string; createBy: { id: number } }

const names = ['江予安', '傅思齐', '乔月明', '戴宏图', '孟清和', '白景行']
const positions = ['采购经理', '财务总监', '总经理', '仓储主管']

/**
 * A customer gets `(index * 3) % 5` contacts: 0, 3, 1, 4, 2, then 0 again. That stays below 10, so
 * the id blocks of ten don't overlap.
 */
export const createContacts = (people: Person[], customers: Customer[]): Contact[] =>
  customers.flatMap((customer, index) =>
    Array.from({ length: (index * 3) % 5 }, (_, contactIndex) => {
      const { id, userName } = people[(index + contactIndex) % 3]!
      return {
        id: 12_001 + index * 10 + contactIndex,
        businessId: String(customer.id),
        contactName: names[(index + contactIndex) % names.length]!,
        contactPhone: `139${String(20_000_000 + index * 3331 + contactIndex * 17)}`,
        contactPosition: positions[contactIndex % positions.length],
        ext1: contactIndex % 2 ? '中层' : '高层',
        createBy: { id },
        createrName: userName,
        createDate: daysAgo(30 + index * 4 + contactIndex),
        isDel: 0,
      }
    }),
  )
