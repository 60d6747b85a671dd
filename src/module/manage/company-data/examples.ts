import type { Example } from '@/host/examples'
import { companyRecords } from '@/api/company-records'
import { recordPages } from './pages'

const company = { customerName: '江苏恒屹金属材料有限公司', qichaCompanyId: 'qcc-501' }

/** The first record that the company has of each kind. */
export default Object.entries(recordPages).map(([kind, page]): Example<{ data: object }> => [
  page,
  async () => {
    const { list } = companyRecords[kind as keyof typeof recordPages]
    return { data: (await list({ ...company, pageNo: 1, pageSize: 10 })).list[0]! }
  },
]) as Example[]
