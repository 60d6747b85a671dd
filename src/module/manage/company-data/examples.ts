/*
 * Supplies an example for each record page by requesting the matching list and passing on its
 * first row. The lists are requested when an example is prepared, not on import.
 */
import type { Example } from '@/host/examples'
import type { Page } from '@/host/pages'
import { companyRecords } from '@/api/company-records'
import { recordCopies, recordPages } from './pages'

const company = { customerName: '江苏恒屹金属材料有限公司', qichaCompanyId: 'qcc-501' }

type Kind = keyof typeof companyRecords

/** The page of each kind, with the first record that the company has. */
const firstOf = (pages: Partial<Record<Kind, Page<{ data: object }>>>) =>
  Object.entries(pages).map(([kind, page]): Example<{ data: object }> => [
    page,
    async () => {
      const { list } = companyRecords[kind as Kind]
      // Relies on the company having at least one record of the kind; for an empty list `data`
      // would be undefined.
      return { data: (await list({ ...company, pageNo: 1, pageSize: 10 })).list[0]! }
    },
  ])

export default [...firstOf(recordPages), ...firstOf(recordCopies)] as Example[]
