import { loadPage } from './host/page-files'
import { creditDetailNew } from './module/credit/pages'
import { customerDetailNew } from './module/customer/customer-detail/pages'
import { interviewDetail } from './module/customer/interview-detail/pages'
import { createInterviewParent } from './module/interview/create-interview/pages'
import { logisticsCreditDetails } from './module/logistics-credit/logistics-credit-details/pages'
import { logisticsFinanceDetail } from './module/logistics-finance/pages'
import { tabs } from './module/main/tabs'
import { loadStamping } from './ui/camera/stamp-photo'

/** Where most taps lead. */
const often = [
  ...tabs.map(({ page }) => page),
  customerDetailNew,
  creditDetailNew,
  interviewDetail,
  createInterviewParent,
  logisticsCreditDetails,
  logisticsFinanceDetail,
]

/**
 * Loads the pages that are opened often, with all that pages share, and what stamps photos: one after another, so that a tap
 * finds the phone free. It ends with the first one that doesn't arrive: older browsers never ask again for a file that has failed.
 */
export async function loadAhead(): Promise<void> {
  for (const { file } of often) {
    await loadPage(file)
    await new Promise((resolve) => setTimeout(resolve))
  }
  await loadStamping()
}
