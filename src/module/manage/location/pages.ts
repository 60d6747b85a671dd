import { page } from '@/host/pages'
import type { Id } from '@/common/types'

export const createLocationRecord = page<{ custId?: Id; custName?: string }>(
  'manage/location/create-location-record',
  {
    fresh: true,
  },
)
