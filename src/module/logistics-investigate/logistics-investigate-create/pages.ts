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
