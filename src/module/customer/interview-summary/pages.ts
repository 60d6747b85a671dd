import { page } from '@/host/pages'
import type { Code, Id } from '@/common/types'

/** Visits by month; `currIndex` is the level to show first: 0 divisions, 1 companies, 2 departments. */
export const interviewSummaryCollect = page<{ currIndex?: number }>(
  'customer/interview-summary/interview-summary-collect',
  { key: [] },
)

/** Visits behind a tapped count. */
export const summaryInterviewList = page<
  {
    officeId?: Id
    officeName?: string
    createCompanyId?: Id
    createCompanyName?: string
    createDepId?: Id
    createDepName?: string
    interviewType?: Code
    /** "2025-03" */
    queryDate?: string
    /** "11": only visits that the report 完成质量 counts. */
    fromQuality?: string
  },
  { refreshList: object }
>('customer/interview-summary/interview-list', {
  key: ['officeId', 'createCompanyId', 'createDepId', 'interviewType', 'queryDate', 'fromQuality'],
})

/** Progress of the planned visits of a month, by division and company. */
export const interviewSummary = page('customer/interview-summary/interview-summary')
