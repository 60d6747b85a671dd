import { examples } from '@/host/examples'
import { companyPages, departmentPages, officePages } from './pages'

const levels = [
  { pages: companyPages, unit: { companyId: 101 } },
  { pages: departmentPages, unit: { depId: 1001 } },
  { pages: officePages, unit: { officeId: 1 } },
]

export default levels.flatMap(({ pages, unit }) =>
  Object.values(pages).flatMap((page) => examples([page, unit, 'boss'])),
)
