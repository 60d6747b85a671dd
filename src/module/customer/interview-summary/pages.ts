import { page } from '@/host/pages'
import type { Code, Id } from '@/common/types'

/** Visits month by month; `currIndex` is the level to begin with: 0 divisions, 1 companies, 2 departments. */
export const interviewSummaryCollect = page<{ currIndex?: number }>(
  'customer/interview-summary/interview-summary-collect',
  { key: [] },
)

/** The visits behind a number of the statistics. */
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
    /** "11": counted by the report on their quality. */
    fromQuality?: string
  },
  { refreshList: object }
>('customer/interview-summary/interview-list', {
  key: ['officeId', 'createCompanyId', 'createDepId', 'interviewType', 'queryDate', 'fromQuality'],
})

/** How far divisions and companies have come with the visits of a month. */
export const interviewSummary = page('customer/interview-summary/interview-summary')
