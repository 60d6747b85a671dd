/*
 * Declares the warehouse report page, which can be given a date.
 */
import { page } from '@/host/pages'

export const warehouseReport = page<{ reportDate?: string }>('warehouse-report/warehouse-report')
