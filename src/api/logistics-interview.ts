import { http, listOf, withTokenAndTime, withSuccess } from '@/common/http'
import type { Code, Id, PagedAnswer } from '@/common/types'
import {
  pageAt,
  reviewAt,
  save,
  stamped,
  savedRecord,
  type LogisticsPageQuery,
  type LogisticsRecord,
} from './logistics-record'

/** The part of a logistics visit with its own number and template. */
export interface LogisticsInterviewDetail {
  id: Id
  interviewCode?: string
  /** Number of the template: 3, 4 or 8. */
  interviewType?: Code
  interviewDate?: string
  /** Ids and names of the visitors, each joined by ",". */
  interviewUserIds?: string
  interviewUserNames?: string
  /** 0 draft, 1 in review, 3 passed, 4 sent back, 6 cancelled. */
  interviewStatus?: Code
  interviewStatusDesc?: string
  createDate?: string
  createBy?: { id: Id; userName?: string }
  /** Texts of the form. Their meaning depends on the template. */
  field0?: string
  field1?: string
  field2?: string
  field3?: string
  field4?: string
  field5?: string
}

/** A visit to a storage or transport company. */
export interface LogisticsInterview extends LogisticsRecord {
  customerType?: Code
  warehouseId?: Id
  warehouseName?: string
  proLogisticsInterviewDetail: LogisticsInterviewDetail
}

/** Leaves out visits without `proLogisticsInterviewDetail`: there is nothing to show. */
const withForm = (visits: LogisticsInterview[] = []) =>
  visits.filter(({ proLogisticsInterviewDetail: form }) => !!form)
export const pageWithForms = (page: PagedAnswer<LogisticsInterview>) => ({
  ...page,
  list: withForm(page.list),
})

/** Returns `null` for a visit without `proLogisticsInterviewDetail`. */
const whole = async (request: Promise<LogisticsInterview | null>) => {
  const visit = await request
  return visit?.proLogisticsInterviewDetail ? visit : null
}

const getParentPage = pageAt<LogisticsInterview>('interview/getLogisticsInterviewParentPage')
export const getLogisticsInterviewParentPage = (query: LogisticsPageQuery) =>
  getParentPage(query).then(pageWithForms)

export interface LogisticsVisitFilter {
  customerName?: string
  createCompanyId?: Id
  interviewType: Code
  interviewStartTime: string
  interviewEndTime: string
}

export const getInterviewDetailListByCustId = (query: { customerId: Id } & LogisticsVisitFilter) =>
  listOf<LogisticsInterview>(
    http.get(
      'api/crm/logistics/interview/getInterviewDetailListByCustId',
      { ...query },
      { ...stamped, needs: 'customerId' },
    ),
  ).then(withForm)

/** Visits to a warehouse, of one year or of all. */
export const findVisitsToWarehouse = (query: { warehouseId: Id; interviewYearForMB: string }) =>
  listOf<LogisticsInterview>(
    http.get(
      'api/crm/logistics/interview/getInterviewDetailListByCustId',
      { ...query },
      { ...withTokenAndTime, needs: 'warehouseId' },
    ),
  ).then(withForm)

/** Visits of a department to a customer in a year, grouped by template. */
export const findCollectInterviewByCstmrId = (parentId: Id, year: string) =>
  listOf<{ interviewType: Code; proLogisticsInterviewParentList?: LogisticsInterview[] }>(
    http.get(
      'api/crm/logistics/interview/findCollectInterviewByCstmrId',
      { parentId, year },
      { ...stamped, needs: 'parentId' },
    ),
  ).then((groups) =>
    groups.map(({ interviewType, proLogisticsInterviewParentList }) => ({
      interviewType,
      visits: withForm(proLogisticsInterviewParentList),
    })),
  )

export const getLogisticsInterviewDetails = (id: Id) =>
  whole(http.post('api/crm/logistics/interview/getLogisticsInterviewDetails', { id }, stamped))

/** Like `getLogisticsInterviewDetails`, for forms that edit the visit. */
export const getStoredInterview = (interviewId: Id) =>
  whole(
    http.get(
      'api/crm/logisticsInvestigateDetails/getLogisticsInterviewDetails',
      { interviewId },
      { ...stamped, needs: 'interviewId' },
    ),
  )

interface InterviewHead {
  id: Id
  createCompanyId: Id
  createDepId: Id
  customerId: Id
  customerType: Code
  interviewType: Code
  /** Only for some templates. */
  warehouseId?: Id
  interviewUserIds: string
  interviewUserNames: string
  interviewDate: string
}
export function saveLogisticsInterview({ warehouseId, ...head }: InterviewHead) {
  const { id, createCompanyId, createDepId, customerId, customerType, interviewType } = head
  const fields = {
    id,
    createCompanyId,
    createDepId,
    customerId,
    customerType,
    interviewType,
    ...(warehouseId === undefined ? {} : { warehouseId }),
    interviewStatus: 0,
    'proLogisticsInterviewDetail.interviewUserIds': head.interviewUserIds,
    'proLogisticsInterviewDetail.interviewUserNames': head.interviewUserNames,
    'proLogisticsInterviewDetail.interviewDate': head.interviewDate,
  }
  const options = { ...stamped, token: true, needs: false } as const
  return savedRecord<{ id: Id }>(
    http.post('api/crm/logisticsInvestigateDetails/saveLogisticsInterview', fields, options),
  )
}

/** Saves the texts of a template. Any answer without `success: false` counts as success. */
const saveTexts = <Name extends string>(template: string, ...texts: Name[]) => {
  const send = save<Name | 'id' | 'interviewStatus'>(
    `logisticsInvestigateDetails/saveInterviewFor${template}`,
    'id',
    ...texts,
    'interviewStatus',
  )
  return (entry: Parameters<typeof send>[0]) => withSuccess(send(entry))
}
export const saveInterviewForAgreement = saveTexts('Agreement', 'field0', 'field1', 'field2', 'field3')
export const saveInterviewForUsual = saveTexts('Usual', 'field1', 'field2', 'field3', 'field4', 'field5')
export const saveInterviewForRisk = saveTexts('Risk', 'field1', 'field2', 'field3', 'field4')

export const interviewReview = reviewAt('interview/interview')
