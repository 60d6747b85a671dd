/*
 * Loads a customer in two stages and offers the result as one reactive object. The record comes
 * first; when it changes, a watcher merges the ids, copies the first figures from the record and
 * starts the requests for posts, labels, warehouses, network and bank units. Those requests use
 * the merged ids, so they can't start earlier. Each writes its own field of `more`, and a failed
 * one leaves the others alone. The page can repeat some of them through the returned functions.
 */
import { computed, reactive, ref, toRefs, watch } from 'vue'
import { findCommentPage, getCommentPage, type CommentRow } from '@/api/comment'
import { initReport } from '@/api/company-data'
import { getContactsPage } from '@/api/contacts'
import {
  findbankUnitAmountTab,
  getCstmrBusinessNetwork,
  getCstmrSubInfoById,
  type BusinessNetwork,
  type UnitQuotaRow,
} from '@/api/customer'
import { findWarehouseForMb } from '@/api/warehouse'
import { RequestFailure } from '@/common/http'
import { same, type Id } from '@/common/types'
import { mergeIds, tradePart } from '@/records/customer/customer-record'
import { askServer } from '@/ui/data/requests'
import { useRecord } from '@/ui/data/use-record'
import type { CustomerRef } from '../pages'

/**
 * Derived from the composable, so a field added there is known to the tiles at once.
 */
export type Customer360 = ReturnType<typeof useCustomer360>['customer']

/** Customer of the 360-degree view: loads its record first, then the counts that other requests return. */
export function useCustomer360(opened: CustomerRef) {
  /** Has both ids, "9,12", once the record has loaded. */
  const custId = ref<Id>(opened.custId)
  const loaded = useRecord(load, { wait: '' })
  const record = loaded.record
  // Stays `undefined` until the record is there, so readers need `?.` or a check.
  const trade = computed(() => record.value && tradePart(record.value))

  // Starting values for the time before the answers. `undefined` in `follow`, `labels.count` and
  // `posts` means "not known yet", which 0 or `false` could not express.
  const more = reactive({
    contactCount: 0,
    follow: undefined as boolean | undefined,
    monitored: false,
    /** `count` is `undefined` until the labels have loaded. */
    labels: { count: undefined as number | undefined, list: [] as CommentRow[] },
    posts: undefined as number | undefined,
    warehouses: [] as { id: Id }[],
    network: undefined as BusinessNetwork | undefined,
    bankUnitList: [] as UnitQuotaRow[],
    /**
     * True when labels and warehouses have loaded, but after one second at the latest. They add rows and tiles: shown
     * earlier, the page would jump.
     */
    settled: false,
  })

  /** An answer without the customer is an error. Otherwise the page would look like a customer without data. */
  async function load() {
    const answer = await getCstmrSubInfoById(custId.value)
    // Throwing here turns the answer into a failed load, which the page can offer to repeat. An
    // empty answer is passed on as it is.
    if (answer && !tradePart(answer)) throw new RequestFailure('parsererror')
    return answer
  }
  async function countPosts() {
    const query = { businessId: custId.value, commentType: 'cstmr' as const, pageNo: 1, pageSize: 3 }
    // Without an answer `posts` keeps its value: `undefined` at first, or the last known count
    // when this is a repeat.
    const answer = await askServer(() => getCommentPage(query), { fail: false })
    if (answer) more.posts = answer.count ?? 0
  }
  async function loadLabels() {
    const query = { businessId: custId.value, commentType: 'cstmr_flag' as const, pageNo: 1, pageSize: 10 }
    // Deleted labels are left out. The total comes from `count`, since the list holds ten rows at
    // most.
    const answer = await askServer(() => findCommentPage({ ...query, isDel: 0 }))
    if (answer) more.labels = { count: answer.count ?? 0, list: answer.list }
  }
  async function loadWarehouses() {
    const answer = await askServer(() => findWarehouseForMb({ customerId: custId.value }))
    if (answer) more.warehouses = answer.list
  }
  async function loadNetwork(wait?: string) {
    // Returns the network as well as storing it, so that a caller can wait for it and use it
    // directly. `null` becomes `undefined`, so there is one value for "none".
    more.network = (await askServer(() => getCstmrBusinessNetwork(custId.value), { wait })) ?? undefined
    return more.network
  }
  async function countContacts() {
    const answer = await askServer(() => getContactsPage(custId.value), { fail: false })
    // Replaces the count from the record with the number of contacts just listed.
    if (answer) more.contactCount = answer.list.length
  }

  // Runs again after each reload of the record, so all the figures that depend on it are fetched
  // anew.
  watch(record, async (now) => {
    if (!now || !trade.value) return
    // Must come before the requests below, which read `custId`. Opened with 9, a customer with the
    // sides 9 and 12 is asked for as "9,12".
    custId.value = mergeIds(now)
    more.contactCount = now.countInfo?.contactCount ?? 0
    more.follow = !!now.countInfo?.follow
    more.monitored = same(now.monitoring, 1)
    void countPosts()
    void loadNetwork()
    const { qichaCompanyId } = trade.value
    // The result isn't used here, and a company without a key is skipped.
    if (qichaCompanyId) void askServer(() => initReport(qichaCompanyId), { fail: false })
    const bankCode = now.proLgstBasicInfo?.paymentlines
    if (bankCode)
      void askServer(() => findbankUnitAmountTab(bankCode)).then(
        (answer) => (more.bankUnitList = answer ?? []),
      )

    // Slow requests aren't cancelled after the second; their rows are still added when they
    // arrive.
    await Promise.race([
      Promise.all([loadLabels(), loadWarehouses()]),
      new Promise((resolve) => setTimeout(resolve, 1000)),
    ])
    more.settled = true
  })

  // `toRefs` keeps the fields linked to `more`. A plain spread would copy the values of this
  // moment, and later answers would not reach the page.
  const customer = reactive({
    ...toRefs(more),
    record,
    trade,
    logistics: computed(() => record.value?.proLgstBasicInfo),
    counts: computed(() => record.value?.countInfo ?? {}),
    /** Id and name for other pages. */
    ref: computed(() => ({
      custId: custId.value,
      custName: trade.value?.customerName ?? opened.custName ?? '',
    })),
  })
  return { loaded, customer, countPosts, loadLabels, countContacts, loadNetwork }
}
