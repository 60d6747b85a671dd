import { fire } from '@/host/windows'
import { customerDetailNew, customerLabel } from '@/module/customer/customer-detail/pages'
import { logisticsComment, logisticsCustomerDetailC } from '@/module/customer/logistics-customer/pages'
import { followList } from '@/module/manage/follow/pages'
import { meetingDetail, meetingList } from '@/module/manage/meeting/pages'

/** Pages that show posts about a customer. */
export const commentPages = [customerDetailNew, logisticsCustomerDetailC, customerLabel, logisticsComment]

/** Tells open pages that a post about a customer or a meeting was added or deleted. */
export function commentsChanged(): void {
  for (const page of commentPages) fire(page, 'refreshCommentList')
  fire(followList, 'refreshList')
  fire(meetingDetail, 'commentRefresh')
  fire(meetingList, 'listRefresh')
}
