import { http, pageOf, type Fields } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'
import type { AttachFile } from './file'
import type { ApprovalLogEntry } from './user'

type Figure = number | string

/** Names of the basic financial figures, in ten thousand yuan. */
type Financials =
  | 'mainBusinessIncome'
  | 'mainBusinessCost'
  | 'lastyearMainBusinessIncome'
  | 'totalAssets'
  | 'totalLiabilities'
  | 'netAsset'
  | 'retainedProfits'
  | 'currentAssets'
  | 'inventory'
  | 'currentLiabilities'

export interface ScoreSheetItem {
  scoringClass?: string
  scoringItems?: string
  /** The value or the answer that was scored. For `scoringType` 1 it is a number in `unit`. */
  options?: string
  scoringType?: Code
  unit?: string
  scoringCoefficient?: Figure
  lastScoringCoefficient?: Figure
  /** Instructions for filling in the item. */
  criteria?: string
}

/** A customer's score sheet. */
export interface ScoreSheet extends Partial<Record<Financials, Figure>> {
  id: Id
  gradeCode?: string
  customerId?: Id
  customerName?: string
  customerClassify?: string
  templeteName?: string
  /** 2 in review by the company's leader, 3 by the customer department. */
  gradeStatus?: Code
  gradeStatusDesc?: string
  companyLeader?: Id
  depName?: string
  createBy?: { id?: Id; userName?: string }
  totalScore?: Figure
  lastTotalScore?: Figure
  dataSource?: Code
  financialDate?: string
  details?: ScoreSheetItem[]
  remarks?: string
  attachFileList?: AttachFile[]
  /** Earlier score sheets of the customer. */
  proGradeMainhisList?: { id: Id; gradeCode?: string }[]
  logList?: ApprovalLogEntry[]
}

const stamped = { stamp: true }
const post = <Answer>(operation: string, fields: Fields) =>
  http.post<Answer>(`api/crm/grade/proGradeMain/${operation}`, fields, stamped)

export const getScoreSheet = async (id: Id) =>
  (await post<{ detail?: ScoreSheet } | null>('detail', { id }))?.detail ?? null

/**
 * `result`: 1 passes the sheet, 2 sends it back. The server returns "ok" as `rtn`, or the reason for a refusal as
 * `msg`.
 */
export async function auditScoreSheet(fields: {
  id: Id
  result: Code
  auditOpnion: string
}): Promise<OperationResult> {
  const { rtn, msg } = (await post<{ rtn?: string; msg?: string } | null>('audit', fields)) ?? {}
  return { success: rtn === 'ok', msg }
}

export interface ScoreSheetFilter {
  customerName: string
  /** "1" only the user's own, "2" all. */
  hidePermittedData: Code
  /** "1" finished, "2" under way. */
  hasfinish: Code
}

export const getScoreSheetPage = (query: ScoreSheetFilter & PageQuery) =>
  pageOf<ScoreSheet>(http.get('api/crm/grade/proGradeMain/listPage', { ...query }, stamped))
