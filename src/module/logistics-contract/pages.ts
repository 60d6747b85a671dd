/*
 * Declares the two contract review pages, which both need `bussId` and use it as key.
 */
import { page } from '@/host/pages'
import type { Id } from '@/common/types'

export const supplierCheck = page<{ bussId: Id }>('logistics-contract/supplier-check', { key: ['bussId'] })
export const warehouseCheck = page<{ bussId: Id }>('logistics-contract/warehouse-check', { key: ['bussId'] })
