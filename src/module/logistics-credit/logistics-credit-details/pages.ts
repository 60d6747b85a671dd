import { page, type Page, stepKey } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

const at = (name: string) => `logistics-credit/logistics-credit-details/${name}`

/** `idx` 4 shows the tab with the summary of the risk-control meeting first. */
export const logisticsCreditDetailNew = page<
  { creditId: Id; idx?: number } & MessageRef,
  { refreshSummaryStatus: object }
>(at('logistics-credit-detail-new'), { key: ['creditId'] })

/** Older version of the page above. Nothing in the app opens it; it is kept for its address. */
export const logisticsCreditDetails = page<{ creditId: Id } & MessageRef>(at('logistics-credit-details'), {
  key: ['creditId'],
})

interface Decided {
  /** The application, as loaded by the page that opens this one. */
  creditDetails: object
}

const key = ({ creditDetails }: Decided) => stepKey(creditDetails, 'creditStatus')

/** Decides about a new quota for the cloud warehouse. */
export const yuncangApprove = page<Decided>(at('yuncang-approve'), {
  key: ({ creditDetails }) => stepKey(creditDetails, 'cloudWarehouseLimitStatus'),
})

const stepNames = [
  'logistics-credit-depld-auditing',
  'logistics-credit-person-liable',
  'logistics-credit-department',
  'logistics-credit-manager-auditing',
  'logistics-credit-business-unit-leader',
  'logistics-credit-risk-management-leader',
  'logistics-credit-general-manager',
  'logistics-credit-assistantLeader-auditing',
  'logistics-lhLgst',
  'logistics-resource',
  'logistics-office-business',
  'logistics-office-lgstSup',
  'logistics-office-manger',
  'logistics-toInside',
  'lh-lgst-risk-auditing',
] as const

/** One page for each approval step of a logistics credit. All share one component. */
export const logisticsStepPages = Object.fromEntries(
  stepNames.map((name) => [
    name,
    page<Decided>(at(name), { key, file: at('logistics-step'), setting: name }),
  ]),
) as Record<(typeof stepNames)[number], Page<Decided>>

/** Decides about an application at any step. The name is from an earlier version, which could only reject. */
export const commonOverruleDialog = page<Decided>(at('common-overrule-dialog'), {
  key,
  file: at('logistics-step'),
})
