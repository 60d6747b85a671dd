/*
 * Loads a customer for the older pages and keeps its name and data current when a decision about
 * it is announced.
 */
import { computed, ref } from 'vue'
import { useWindow } from '@/host/use-window'
import { fire } from '@/host/windows'
import type { CustomerRecord } from '@/api/customer'
import { same } from '@/common/types'
import { customerList } from '@/module/main/pages'
import { useRecord } from '@/ui/data/use-record'
import { customerDetail } from '../pages'
import { mainSide } from './old-facts'

/** Customer on the older pages: its main side, and its name, which changes when an application is approved. */
export function useOlderCustomer(load: () => Promise<CustomerRecord | null>) {
  const { extras, on } = useWindow(customerDetail)
  // "9,12" becomes two ids, so an event for either one matches.
  const ids = String(extras.custId).split(',')
  const custName = ref(extras.custName ?? '')

  const loaded = useRecord(load, { wait: '加载中...' })
  const side = computed(() => loaded.record.value && mainSide(loaded.record.value))

  on('detailRefresh', ({ through, id }) => {
    if (!ids.some((own) => same(own, id))) return
    const { part: { customerName } = { customerName: '' }, old } = side.value ?? {}
    // A rejected application brings back the old name. If the chosen name is empty, the shown one
    // stays. This reads the data loaded before the event, as the reload starts afterwards.
    custName.value = (through ? customerName : old?.customerName) || custName.value
    if (through) fire(customerList, 'listRefresh', { id, customerName })
    void loaded.reload()
  })
  return { loaded, side, custName }
}
