import { http, lookup } from '@/common/http'
import type { Company } from './user'

/** The companies that the filters of customer lists offer. */
export const getCompanyList = () => http.get<Company[]>('api/crm/customer/getCompanyList', {}, lookup)
