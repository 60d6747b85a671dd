import { openPage, type OpenOptions } from '@/host/windows'
import type { CustomerEvidence } from '@/api/credit'
import type { Id } from '@/common/types'
import { customerDetailNew } from '@/module/customer/customer-detail/pages'
import { customerZoufangHistoryDetail } from '@/module/customer/customer-zoufang-history-detail/pages'
import { customerZoufangList } from '@/module/customer/customer-zoufang-list/pages'
import { inspectDetail2 } from '@/module/customer/inspect-detail/pages'
import { steelDetail } from '@/module/steel/steel-detail/pages'
import type { FieldRow } from '@/ui/field-rows'
import { creditDetailNew } from '@/module/credit/pages'

/** Whoever an application rests on, with the records that speak for them. */
interface Backed extends CustomerEvidence {
  customerId?: Id
  customerName?: string
}

export const openCredit = ({ id }: { id?: Id }) => {
  if (id) openPage(creditDetailNew, { creditId: id })
}

export const openCustomer = ({ customerId, customerName }: Backed, options?: OpenOptions) => {
  if (customerId) openPage(customerDetailNew, { custId: customerId, custName: customerName }, options)
}
/** Leaves a view of the customer that led here in its place beneath. */
export const openCustomerAnew = (backed: Backed) => openCustomer(backed, { fresh: true })

/** The records of a customer; those written before there were templates for visits open a page of their own. */
export const evidenceRows = (isOldVisit: (backed: Backed) => boolean): FieldRow<Backed>[] => [
  {
    label: '资信调查表',
    value: 'investCode',
    when: ({ investCode }) => !!investCode,
    open: ({ investId }) => investId && openPage(inspectDetail2, { investId }),
  },
  {
    label: '钢厂情况表',
    value: 'steelCode',
    when: ({ steelCode }) => !!steelCode,
    open: ({ investId, steelCode }) => investId && openPage(steelDetail, { investId, steelCode }),
  },
  {
    label: '实地走访表',
    value: 'interviewCode',
    when: ({ interviewCode }) => !!interviewCode,
    open(backed) {
      const { interviewId, interviewCode, customerName } = backed
      if (!interviewId) return
      if (isOldVisit(backed)) openPage(customerZoufangHistoryDetail, { interviewId, interviewCode })
      else
        openPage(customerZoufangList, {
          parentId: interviewId,
          custName: customerName,
          year: String(new Date().getFullYear()),
        })
    },
  },
]
