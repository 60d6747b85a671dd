/*
 * Declares the follow list, which can be told to refresh.
 */
import { page, type NoExtras } from '@/host/pages'

export const followList = page<NoExtras, { refreshList: object }>('manage/follow/follow-list')
