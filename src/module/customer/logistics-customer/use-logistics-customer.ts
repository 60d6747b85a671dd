import { computed, reactive, ref, watch } from 'vue'
import { getCommentPage } from '@/api/comment'
import { getLogisticsCustomer } from '@/api/customer'
import { findWarehouseForMb, type CustomerWarehouse } from '@/api/warehouse'
import { RequestFailure } from '@/common/http'
import { askServer } from '@/ui/data/requests'
import { useRecord } from '@/ui/data/use-record'
import type { CustomerRef } from '../customer-detail/pages'

export type LogisticsCustomer = ReturnType<typeof useLogisticsCustomer>['customer']

/** Logistics side of a customer, with the counts that other requests return. */
export function useLogisticsCustomer({ custId, custName = '' }: CustomerRef) {
  const warehouses = ref<CustomerWarehouse[]>([])
  /**
   * True when the warehouses have loaded, but after one second at the latest. They add a row and a tile: shown earlier,
   * the page would jump.
   */
  const settled = ref(false)
  const loaded = useRecord(load, { wait: '加载中...' })
  const posts = useRecord(() =>
    getCommentPage({ businessId: custId, commentType: 'cstmr', pageNo: 1, pageSize: 3 }),
  )
  const follow = ref<boolean>()
  watch(loaded.record, (record) => (follow.value = record && !!record.countInfo?.follow))

  async function load() {
    const answer = await getLogisticsCustomer(custId)
    if (answer && !(answer.proCstmrBasicInfo && answer.countInfo)) throw new RequestFailure('parsererror')
    return answer
  }
  async function loadWarehouses() {
    const answer = await askServer(() => findWarehouseForMb({ customerId: custId }))
    if (answer) warehouses.value = answer.list
  }
  void Promise.race([loadWarehouses(), new Promise((resolve) => setTimeout(resolve, 1000))]).then(
    () => (settled.value = true),
  )

  const part = computed(() => loaded.record.value?.proCstmrBasicInfo)
  const customer = reactive({
    record: loaded.record,
    part,
    counts: computed(() => loaded.record.value?.countInfo ?? {}),
    posts: computed(() => posts.record.value?.count),
    warehouses,
    settled,
    follow,
    /** Id and name that the page was opened with. */
    ref: { custId, custName },
    /** Id and name in the loaded record. */
    own: computed(() => ({
      custId: part.value?.id ?? custId,
      custName: part.value?.customerName ?? custName,
    })),
  })
  return { loaded, customer, countPosts: posts.reload }
}
