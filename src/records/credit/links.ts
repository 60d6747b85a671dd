import { openPage } from '@/host/windows'
import type { CustomerEvidence } from '@/api/credit'
import type { Id } from '@/common/types'
import { creditDetailNew } from '@/module/credit/pages'
import { customerZoufangHistoryDetail } from '@/module/customer/customer-zoufang-history-detail/pages'
import { customerZoufangList } from '@/module/customer/customer-zoufang-list/pages'
import { inspectDetail2 } from '@/module/customer/inspect-detail/pages'
import { steelDetail } from '@/module/steel/steel-detail/pages'
import type { FieldRow } from '@/ui/field-rows'

/** A customer or guarantor of an application, with the records about him. */
interface Backed extends CustomerEvidence {
  customerId?: Id
  customerName?: string
}

export const openCredit = ({ id }: { id?: Id }) => {
  if (id) openPage(creditDetailNew, { creditId: id })
}

/**
 * Links to the investigation and visit records of a customer or guarantor. Visits written before there were templates
 * (`isOldVisit`) open a page of their own.
 */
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
