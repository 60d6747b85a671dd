import { http, type Fields } from '@/common/http'
import type { Code, Id, OperationResult } from '@/common/types'

/** A customer's score sheet. */
export interface ScoreSheet {
  id: Id
  customerId?: Id
  customerName?: string
  /** 2: with the first-level leader, 3: with the customer department. */
  gradeStatus?: Code
  gradeStatusDesc?: string
  companyLeader?: Id
  depName?: string
  createBy?: { id?: Id; userName?: string }
}

const post = <Answer>(operation: string, fields: Fields) =>
  http.post<Answer>(`api/crm/grade/proGradeMain/${operation}`, fields, { stamp: true })

export const getScoreSheet = async (id: Id) =>
  (await post<{ detail?: ScoreSheet } | null>('detail', { id }))?.detail ?? null

/** `result` 1 passes a sheet, 2 sends it back. The answer is "ok", or says why not. */
export async function auditScoreSheet(fields: {
  id: Id
  result: Code
  auditOpnion: string
}): Promise<OperationResult> {
  const { rtn, msg } = (await post<{ rtn?: string; msg?: string } | null>('audit', fields)) ?? {}
  return { success: rtn === 'ok', msg }
}
