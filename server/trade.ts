import type { Operations } from './operation'

export const trade: Operations = {
  findCompanysForMb: ({ data }) => data.companies,
  findDepsForMb: ({ data }) => data.departments,
}
