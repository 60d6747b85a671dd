import { http, lookup } from '@/common/http'
import type { Company, Department } from './user'

/** The companies that trade reports and visit forms offer. */
export const findCompanysForMb = () => http.get<Company[]>('api/crm/trade/findCompanysForMb', {}, lookup)

/** The departments that trade reports and visit forms offer. */
export const findDepsForMb = () => http.get<Department[]>('api/crm/trade/findDepsForMb', {}, lookup)
