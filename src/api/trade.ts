import { http, listOf, lookup } from '@/common/http'
import type { Company, Department, Office } from './user'

/** The divisions that trade reports offer. */
export const findOfficesForMb = () => listOf<Office>(http.get('api/crm/trade/findOfficesForMb', {}, lookup))

/** The companies that trade reports and visit forms offer. */
export const findCompanysForMb = () =>
  listOf<Company>(http.get('api/crm/trade/findCompanysForMb', {}, lookup))

/** The departments that trade reports and visit forms offer. */
export const findDepsForMb = () => listOf<Department>(http.get('api/crm/trade/findDepsForMb', {}, lookup))
