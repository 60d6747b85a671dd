import { formKey, page } from '@/host/pages'
import type { Id } from '@/common/types'

export const inventoryImagesCreate = page<{ warehouseId?: Id; warehouseName?: string }>(
  'logistics-investigate/logistics-investigate-create/inventory-images-create',
  { key: ['warehouseId'] },
)

/** Extras of a form. With `investId` it changes a stored record, without it creates a new one. */
interface InvestigationForm {
  investId?: Id
  index?: number
  customerId?: Id
  customerName?: string
  isChecked?: boolean
}
const form = (name: string) =>
  page<InvestigationForm>(`logistics-investigate/logistics-investigate-create/${name}`, {
    key: formKey('investId', 'customerId'),
  })
export const logisticsInterviewCreate = form('logistics-interview-create')
export const creditInvestigateCreate = form('credit-investigate-create')
export const logisticsDailyTrackCreate = form('logistics-daily-track-create')
export const logisticsInventoryCreate = form('logistics-inventory-create')
export const investigateReportCreateFirst = form('investigate-report-create-first')

/** Answer of a second step: the record is stored, and the first step can close. */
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

/** Second step of a visit: its texts. `setting` is the template. */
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
