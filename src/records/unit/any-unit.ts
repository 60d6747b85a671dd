import { findOrgs } from '@/api/user'
import { same, type Code, type Id } from '@/common/types'
import { codeOptions, toOptions, type ChoiceQuery } from '@/ui/input/fields'

/** Filter values for a level of the organisation, and either one unit of it or all. */
export interface AnyUnit {
  searchType: Code
  searchId: Id
  /** Name of the unit. */
  sText: string
}

export const levelOptions = codeOptions('1 事业部 2 公司 3 部门')

/** Fields for `AnyUnit`. With `levels` 2 the user can't choose departments. */
export const anyUnitFields = (levels = 3): ChoiceQuery<AnyUnit>[] => [
  { label: '查询方式', field: 'searchType', control: 'choice', options: levelOptions.slice(0, levels) },
  {
    label: '请选择',
    field: 'searchId',
    text: 'sText',
    dependsOn: 'searchType',
    when: ({ searchType }) => !!searchType,
    control: 'choice',
    async options({ searchType }) {
      const { Office = [], Company = [], SysDep = [] } = (await findOrgs()) ?? {}
      if (same(searchType, 1)) return toOptions(Office, 'officeName')
      return same(searchType, 2) ? toOptions(Company, 'companyName') : toOptions(SysDep, 'depName')
    },
  },
]
