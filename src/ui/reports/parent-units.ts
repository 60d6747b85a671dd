import { findAllCompanys, findOffices } from '@/api/user'
import type { Code } from '@/common/types'
import { toOptions, type Option } from '../input/fields'
import { useRecord } from '../use-record'

export interface ParentUnits {
  types: Option[]
  /** "全部" and the units of a type. */
  unitsOf(type: Code): Option[]
  /** Asks once more for the units that didn't come. */
  askAgain(): void
}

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
        ? toOptions(offices.record.value ?? null, 'officeName')
        : toOptions(companies.record.value ?? null, 'companyShortname')),
    ],
    askAgain() {
      for (const units of [offices, companies]) if (units.state.value === 'failed') void units.reload()
    },
  }
}
