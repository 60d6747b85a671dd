import { page } from '@/host/pages'
import type { Id } from '@/common/types'

export const gradeDetail = page<{ reqId: Id }>('grade-manage/grade-detail', { key: ['reqId'] })
export const gradeList = page('grade-manage/grade-list')
