import { openPage } from '@/host/windows'
import type { Code, Id } from '@/common/types'
import { creditDetailNew } from '@/module/credit/pages'
import { logisticsCreditDetailNew } from '@/module/logistics-credit/logistics-credit-details/pages'
import { supplyChainDetail } from '@/module/supply-chain-credit/pages'

/** Opens a credit application by its kind, see `creditVarieties`. Other kinds have no page. */
export function openCredit(variety: Code | undefined, creditId: Id): void {
  if (String(variety) === '0') openPage(creditDetailNew, { creditId })
  else if (String(variety) === '1') openPage(logisticsCreditDetailNew, { creditId })
  else if (String(variety) === '3') openPage(supplyChainDetail, { reqId: creditId })
}
