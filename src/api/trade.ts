import { http, listOf, withTokenAndTime } from '@/common/http'
import type { Company, Department, Office } from './user'

/** The divisions that trade reports offer. */
export const findOfficesForMb = () =>
  listOf<Office>(http.get('api/crm/trade/findOfficesForMb', {}, withTokenAndTime))

/** The companies that trade reports and visit forms offer. */
export const findCompanysForMb = () =>
  listOf<Company>(http.get('api/crm/trade/findCompanysForMb', {}, withTokenAndTime))

/** The departments that trade reports and visit forms offer. */
export const findDepsForMb = () =>
  listOf<Department>(http.get('api/crm/trade/findDepsForMb', {}, withTokenAndTime))
