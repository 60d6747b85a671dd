import { findAllCompanys, findOffices } from '@/api/user'
import { toOptions } from '@/ui/input/fields'
import type { ParentUnits } from '@/ui/reports/use-unit-report'
import { useRecord } from '@/ui/use-record'

/** The divisions and companies that departments are narrowed to, asked for once for all reports of a page. */
export function useParentUnits(): ParentUnits {
  const offices = useRecord(findOffices)
  const companies = useRecord(findAllCompanys)
  return {
    types: [
      { value: '1', text: '事业部' },
      { value: '2', text: '一级部门' },
    ],
    unitsOf: (type) => [
      { value: '', text: '全部' },
      ...(type === '1'
        ? toOptions(offices.record.value ?? [], 'officeName')
        : toOptions(companies.record.value ?? [], 'companyShortname')),
    ],
    askAgain() {
      for (const units of [offices, companies]) if (units.state.value === 'failed') void units.reload()
    },
  }
}
