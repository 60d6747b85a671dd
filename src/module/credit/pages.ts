import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

export const credit = page('credit/credit')
export const creditDetailNew = page<{ creditId: Id; creditCode?: string; idx?: number } & MessageRef>(
  'credit/credit-detail-new',
  {
    key: ['creditId'],
  },
)
export const creditRiskMeeting = page<{ meetingId: Id } & MessageRef>('credit/credit-risk-meeting', {
  key: ['meetingId'],
})
export const creditTempDetail = page<{ bussId: Id }>('credit/credit-temp-detail', { key: ['bussId'] })
export const creditStatisticsReport = page('credit/credit-statistics-report')
export const creditRiskList = page('credit/credit-risk-list')
