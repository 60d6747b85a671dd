import { loadPage } from './host/page-files'
import { creditDetailNew } from './module/credit/pages'
import { customerDetailNew } from './module/customer/customer-detail/pages'
import { interviewDetail } from './module/customer/interview-detail/pages'
import { createInterviewParent } from './module/interview/create-interview/pages'
import { logisticsCreditDetails } from './module/logistics-credit/logistics-credit-details/pages'
import { logisticsFinanceDetail } from './module/logistics-finance/pages'
import { tabs } from './module/main/tabs'
import { loadStamping } from './ui/camera/stamp-photo'

/** The pages that users open most. */
const frequentPages = [
  ...tabs.map(({ page }) => page),
  customerDetailNew,
  creditDetailNew,
  interviewDetail,
  createInterviewParent,
  logisticsCreditDetails,
  logisticsFinanceDetail,
]

/**
 * Preloads the files of frequent pages and of the photo watermark, one after another, so that taps stay quick. Stops at the
 * first file that fails: older browsers never request a failed file again, so each further try could break a page.
 */
export async function loadAhead(): Promise<void> {
  for (const { file } of frequentPages) {
    await loadPage(file)
    await new Promise((resolve) => setTimeout(resolve))
  }
  await loadStamping()
}
