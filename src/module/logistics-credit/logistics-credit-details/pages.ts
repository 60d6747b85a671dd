import { page, type Page, versionOf } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

const at = (name: string) => `logistics-credit/logistics-credit-details/${name}`

/** `idx` 4 shows the summary of its risk-control meeting. */
export const logisticsCreditDetailNew = page<
  { creditId: Id; idx?: number } & MessageRef,
  { refreshSummaryStatus: object }
>(at('logistics-credit-detail-new'), { key: ['creditId'] })

/** The older page of a credit, which nothing opens any more. */
export const logisticsCreditDetails = page<{ creditId: Id } & MessageRef>(at('logistics-credit-details'), {
  key: ['creditId'],
})

interface Decided {
  /** The application as its page shows it. */
  creditDetails: object
}

/** Once the application has changed, the page opens anew. */
const key = ({ creditDetails }: Decided) => versionOf(creditDetails)

/** Another quota in the cloud warehouse. */
export const yuncangApprove = page<Decided>(at('yuncang-approve'), { key })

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

/** The steps at which a logistics credit is decided, all on one page. */
export const logisticsStepPages = Object.fromEntries(
  stepNames.map((name) => [
    name,
    page<Decided>(at(name), { key, file: at('logistics-step'), setting: name }),
  ]),
) as Record<(typeof stepNames)[number], Page<Decided>>

/** Decides about an application at whatever step it waits. Earlier it could only be rejected here. */
export const commonOverruleDialog = page<Decided>(at('common-overrule-dialog'), {
  key,
  file: at('logistics-step'),
})
