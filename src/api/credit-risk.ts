import { http } from '@/common/http'
import type { Code, Id } from '@/common/types'

/** The credit application that a risk-control summary belongs to; variety 1 is one of logistics. */
export const getCreditRiskdetail = (id: Id) =>
  http.get<{ creditId: Id; creditVariety?: Code } | null>(
    'api/crm/creditRisk/getCreditRiskdetail',
    { id },
    { stamp: true },
  )
