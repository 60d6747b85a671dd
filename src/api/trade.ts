import { http, listOf, withTokenAndTime } from '@/common/http'
import type { Company, Department, Office } from './user'

/** Divisions for the filters of trade reports. */
export const findOfficesForMb = () =>
  listOf<Office>(http.get('api/crm/trade/findOfficesForMb', {}, withTokenAndTime))

/** Companies for the filters of trade reports and for visit forms. */
export const findCompanysForMb = () =>
  listOf<Company>(http.get('api/crm/trade/findCompanysForMb', {}, withTokenAndTime))

/** Departments for the filters of trade reports and for visit forms. */
export const findDepsForMb = () =>
  listOf<Department>(http.get('api/crm/trade/findDepsForMb', {}, withTokenAndTime))
