import { fire } from '@/host/windows'
import { logisticsCreditDetailNew } from '@/module/logistics-credit/logistics-credit-details/pages'
import { logisticsCreditList } from '@/module/logistics-credit/logistics-credit-list/pages'
import { creditChanged } from '@/records/credit/credit-changed'

/** Tells open pages that a logistics credit was decided or changed. */
export function logisticsCreditChanged(): void {
  creditChanged()
  fire(logisticsCreditDetailNew, 'refreshSummaryStatus')
  fire(logisticsCreditList, 'refreshList')
}
