import { fire } from '@/host/windows'
import { customerDetailNew, customerLabel } from '@/module/customer/customer-detail/pages'
import { logisticsComment, logisticsCustomerDetailC } from '@/module/customer/logistics-customer/pages'
import { followList } from '@/module/manage/follow/pages'
import { meetingDetail, meetingList } from '@/module/manage/meeting/pages'

/** The pages that show what users write about a customer. */
export const commentPages = [customerDetailNew, logisticsCustomerDetailC, customerLabel, logisticsComment]

/** Says that something was written about a customer or a meeting, or taken back. */
export function commentsChanged(): void {
  for (const page of commentPages) fire(page, 'refreshCommentList')
  fire(followList, 'refreshList')
  fire(meetingDetail, 'commentRefresh')
  fire(meetingList, 'listRefresh')
}
