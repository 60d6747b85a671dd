import { getDepsByCompanyId } from '@/api/user'
import { app } from '@/common/app'
import type { Id } from '@/common/types'
import type { FormField } from '@/ui/input/fields'
import { unitFields, withNames, type UnitLookups } from './unit-fields'

/** Records belong to who has created them, or to who has required them. */
type Side = 'create' | 'require'
type Unit<Of extends Side> = Record<`${Of}CompanyId` | `${Of}DepId`, Id> &
  Record<`${Of}CompanyName` | `${Of}DepName`, string>

/** The user's own unit, with which a new record begins. */
export function ownUnit<Of extends Side>(side: Of): Unit<Of> {
  const user = app.getUser()
  return {
    [`${side}CompanyId`]: user.crmUserCompanyId,
    [`${side}CompanyName`]: user.crmUserCompanyName,
    [`${side}DepId`]: user.crmUserDepId,
    [`${side}DepName`]: user.crmUserDepName,
  } as Unit<Of>
}

interface Settled {
  /** The record keeps its unit; it may still move to another department while `department` says no. */
  fixed?(): boolean
  department?(): boolean
}

/** The fields of a form for the company and the department that its record belongs to. */
export function unitForm<Of extends Side>(
  side: Of,
  { fixed = () => false, department = fixed }: Settled = {},
  lookups: Partial<UnitLookups> = {},
): FormField<Unit<Of>>[] {
  const fields = unitFields(
    { 一级部门: `${side}CompanyId`, 二级部门: `${side}DepId` },
    { departments: async (companyId) => (companyId ? getDepsByCompanyId(companyId) : []), ...lookups },
  )
  const missing = side === 'require' ? ['请选择需求公司', '请选择需求部门'] : []
  return withNames(fields).map(({ options, ...field }, place) => {
    const isFixed = place ? department : fixed
    return {
      ...field,
      required: missing[place] ?? true,
      fixed: isFixed,
      options: async (entry: never) =>
        isFixed() ? [] : typeof options === 'function' ? options(entry) : options,
    }
  }) as unknown as FormField<Unit<Of>>[]
}
