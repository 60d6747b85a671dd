import { fire } from '@/host/windows'
import { warehouseDetail } from '@/module/logistics/logistics-warehouse-list-new/pages'

/** Pictures of a warehouse were stored or deleted: who counts them counts again. */
export const picturesChanged = () => fire(warehouseDetail, 'refreshPictures')
