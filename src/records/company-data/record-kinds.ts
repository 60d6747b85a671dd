import type { companyRecords } from '@/api/company-records'
import { businessKinds } from './business-kinds'
import { permitKinds } from './permit-kinds'
import type { RecordKind } from './record-kind'
import { riskKinds } from './risk-kinds'

export type KindName = keyof typeof companyRecords

/** All kinds of records of the outside register, by the names of their requests. */
export const recordKinds: Record<KindName, RecordKind> = {
  ...riskKinds,
  publishedPenalty: riskKinds.penalty,
  ...businessKinds,
  headline: businessKinds.news,
  ...permitKinds,
}
