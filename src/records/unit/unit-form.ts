import { getDepsByCompanyId } from '@/api/user'
import { app } from '@/common/app'
import type { Id } from '@/common/types'
import type { FormField } from '@/ui/input/fields'
import { unitFields, withNames, type UnitLookups } from './unit-fields'

/** Records belong either to the unit that has created them or to the one that has requested them. */
type Side = 'create' | 'require'
type Unit<Of extends Side> = Record<`${Of}CompanyId` | `${Of}DepId`, Id> &
  Record<`${Of}CompanyName` | `${Of}DepName`, string>

/** Returns the user's own unit, the initial value for new records. */
export function ownUnit<Of extends Side>(side: Of): Unit<Of> {
  const user = app.getUser()
  return {
    [`${side}CompanyId`]: user.crmUserCompanyId,
    [`${side}CompanyName`]: user.crmUserCompanyName,
    [`${side}DepId`]: user.crmUserDepId,
    [`${side}DepName`]: user.crmUserDepName,
  } as Unit<Of>
}

interface ReadonlyUnits {
  /**
   * True if the user can't change the company; `department` is the same for the department, by default equal to
   * `readonly`.
   */
  readonly?(): boolean
  department?(): boolean
}

/** Makes the form fields for the company and the department of a record. */
export function unitForm<Of extends Side>(
  side: Of,
  { readonly = () => false, department = readonly }: ReadonlyUnits = {},
  lookups: Partial<UnitLookups> = {},
): FormField<Unit<Of>>[] {
  const fields = unitFields(
    { 一级部门: `${side}CompanyId`, 二级部门: `${side}DepId` },
    { departments: async (companyId) => (companyId ? getDepsByCompanyId(companyId) : []), ...lookups },
  )
  const missing = side === 'require' ? ['请选择需求公司', '请选择需求部门'] : []
  return withNames(fields).map(({ options, ...field }, index) => {
    const isReadonly = index ? department : readonly
    return {
      ...field,
      required: missing[index] ?? true,
      readonly: isReadonly,
      options: async (entry: never) =>
        isReadonly() ? [] : typeof options === 'function' ? options(entry) : options,
    }
  }) as unknown as FormField<Unit<Of>>[]
}
