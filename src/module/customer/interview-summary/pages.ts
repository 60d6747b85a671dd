import { page } from '@/host/pages'

export const interviewSummaryCollect = page<{ currIndex?: number }>(
  'customer/interview-summary/interview-summary-collect',
  { key: [] },
)
