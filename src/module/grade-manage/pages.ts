import { page, type NoExtras, stepKey } from '@/host/pages'
import type { Id } from '@/common/types'

export const gradeDetail = page<{ reqId: Id }, { refreshStatus: object }>('grade-manage/grade-detail', {
  key: ['reqId'],
})
export const gradeDetailHistory = page<{ reqId: Id }, { refreshStatus: object }>(
  'grade-manage/grade-detail-history',
  { key: ['reqId'], file: 'grade-manage/grade-detail', setting: 'earlier' },
)
export const gradeList = page<NoExtras, { refreshList: object }>('grade-manage/grade-list')
/** The decision about a score sheet. */
export const gradeAudit = page<{ detail: object }>('grade-manage/liable-audit', {
  key: ({ detail }) => stepKey(detail, 'gradeStatus'),
})
