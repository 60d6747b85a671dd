import { page } from '@/host/pages'
import type { Id } from '@/common/types'

export const inventoryImagesCreate = page<{ warehouseId?: Id; warehouseName?: string }>(
  'logistics-investigate/logistics-investigate-create/inventory-images-create',
  { key: ['warehouseId'] },
)

/** A form for a new record, or for the stored one with this id. */
interface InvestigationForm {
  investId?: Id
  index?: number
  customerId?: Id
  customerName?: string
  isChecked?: boolean
}
const form = (name: string) =>
  page<InvestigationForm>(`logistics-investigate/logistics-investigate-create/${name}`, {
    key: ['investId', 'customerId'],
  })
export const logisticsInterviewCreate = form('logistics-interview-create')
export const creditInvestigateCreate = form('credit-investigate-create')
export const logisticsDailyTrackCreate = form('logistics-daily-track-create')
export const logisticsInventoryCreate = form('logistics-inventory-create')
export const investigateReportCreateFirst = form('investigate-report-create-first')

/** The second steps tell the first one when the record is stored, which is then done too. */
interface Stored {
  stored: object
}
export const investigateReportCreateSecond = page<
  { reportDetails: { id: Id }; title: string },
  object,
  Stored
>('logistics-investigate/logistics-investigate-create/investigate-report-create-second', {
  key: ({ reportDetails }) => reportDetails.id,
})

/** What was written on a visit; the setting is its template. */
const texts = (name: string, setting: string) =>
  page<{ investId: Id; title: string }, object, Stored>(
    `logistics-investigate/logistics-investigate-create/logistics-interview-${name}-create`,
    {
      key: ['investId'],
      file: 'logistics-investigate/logistics-investigate-create/logistics-interview-texts',
      setting,
    },
  )
export const logisticsInterviewAgreementCreate = texts('agreement', '3')
export const logisticsInterviewUsualCreate = texts('usual', '4')
export const logisticsInterviewRiskCreate = texts('risk', '8')
