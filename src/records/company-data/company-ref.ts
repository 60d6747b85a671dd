/** A company as the outside company-data service knows it: some of its lists go by the key there, others by the name. */
export interface CompanyRef {
  qichaCompanyId?: string
  customerName: string
}
