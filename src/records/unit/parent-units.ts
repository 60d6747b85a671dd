import { findAllCompanys, findOffices } from '@/api/user'
import { same, type Code } from '@/common/types'
import { toOptions } from '@/ui/input/fields'
import type { ParentUnits } from '@/ui/reports/use-unit-report'
import { useRecord } from '@/ui/use-record'
import { parentTypes } from './unit-fields'

/** The divisions and companies that departments are narrowed to, asked for once for all reports of a page. */
export function useParentUnits(): ParentUnits {
  const offices = useRecord(findOffices)
  const companies = useRecord(findAllCompanys)
  return {
    types: parentTypes,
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

/** Only the units of one type: 1 divisions, 2 companies. */
export const parentsOfType = (parents: ParentUnits, type: Code): ParentUnits => ({
  ...parents,
  types: parents.types.filter(({ value }) => same(value, type)),
})
