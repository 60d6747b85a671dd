import { page } from '@/host/pages'

export const followList = page('manage/follow/follow-list')
