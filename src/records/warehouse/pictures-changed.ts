import { fire } from '@/host/windows'
import { warehouseDetail } from '@/module/logistics/logistics-warehouse-list-new/pages'

/** Tells open pages that pictures of a warehouse were added or deleted. */
export const picturesChanged = () => fire(warehouseDetail, 'refreshPictures')
