import type { companyRecords } from '@/api/company-records'
import { businessKinds } from './business-kinds'
import { permitKinds } from './permit-kinds'
import type { RecordKind } from './record-kind'
import { riskKinds } from './risk-kinds'

export type KindName = keyof typeof companyRecords

/** How the records of a company look, by the names under which the server is asked for them. */
export const recordKinds: Record<KindName, RecordKind> = {
  ...riskKinds,
  publishedPenalty: riskKinds.penalty,
  ...businessKinds,
  headline: businessKinds.news,
  ...permitKinds,
}
