import type { Operations } from './operation'

export const customer: Operations = {
  getCompanyList: ({ data }) => data.companies,
}
