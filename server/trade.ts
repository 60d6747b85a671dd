/*
 * Returns all divisions, companies and departments, unfiltered, for selection lists.
 */
import type { Operations } from './operation'

export const trade: Operations = {
  findOfficesForMb: ({ data }) => data.offices,
  findCompanysForMb: ({ data }) => data.companies,
  findDepsForMb: ({ data }) => data.departments,
}
