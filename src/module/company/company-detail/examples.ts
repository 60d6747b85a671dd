/*
 * Opens the overview and every list of a company, a department and a division. The overview takes
 * the unit's row, the lists its id, so `view` is split off.
 */
import { examples } from '@/host/examples'
import { companyPages, departmentPages, officePages } from './pages'

const levels = [
  { pages: companyPages, unit: { companyId: 101 }, row: { company: { id: 101 } } },
  { pages: departmentPages, unit: { depId: 1001 }, row: { company: { id: 1001 } } },
  { pages: officePages, unit: { officeId: 1 }, row: { office: { id: 1 } } },
]

export default levels.flatMap(({ pages: { view, ...lists }, unit, row }) => [
  ...examples([view, row, 'boss']),
  ...Object.values(lists).flatMap((list) => examples([list, unit, 'boss'])),
])
