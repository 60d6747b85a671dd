import { findAllCompanys, findOffices } from '@/api/user'
import type { Code } from '@/common/types'
import { toOptions, type Option } from '../input/fields'
import { useRecord } from '../use-record'

export interface ParentUnits {
  types: Option[]
  /** "全部" and the units of a type. */
  unitsOf(type: Code): Option[]
}

/** The divisions and companies that departments are narrowed to, asked for once for all reports of a page. */
export function useParentUnits(): ParentUnits {
  const { record: offices } = useRecord(findOffices)
  const { record: companies } = useRecord(findAllCompanys)
  return {
    types: [
      { value: '1', text: '事业部' },
      { value: '2', text: '一级部门' },
    ],
    unitsOf: (type) => [
      { value: '', text: '全部' },
      ...(type === '1'
        ? toOptions(offices.value ?? null, 'officeName')
        : toOptions(companies.value ?? null, 'companyShortname')),
    ],
  }
}
