import type { Customer } from './customers'
import { daysAgo } from './days'
import type { Person } from './people'

/** A user who watches the risks of a customer. */
export interface Monitor {
  customerId: number
  userId: number
  createDate: string
}

export const createMonitors = (people: Person[], customers: Customer[]): Monitor[] =>
  [0, 2, 8, 12, 19].flatMap((customerIndex, index) =>
    people.slice(0, 12).flatMap(({ id: userId }, userIndex) => {
      // The first user watches the first two customers.
      const watches = userIndex ? (userIndex + index) % 3 === 1 : index < 2
      return watches
        ? [
            {
              customerId: customers[customerIndex]!.id,
              userId,
              createDate: daysAgo(index * 11 + userIndex * 3),
            },
          ]
        : []
    }),
  )
