import { page } from '@/host/pages'
import type { Id } from '@/common/types'

export const inventoryImagesCreate = page<{ warehouseId?: Id; warehouseName?: string }>(
  'logistics-investigate/logistics-investigate-create/inventory-images-create',
  { key: ['warehouseId'] },
)
