import { http, pageOf, unlessRefused } from '@/common/http'
import type { Code, Id, OperationResult } from '@/common/types'

/** Pictures of a warehouse's stock that somebody has stored together. */
export interface WarehousePictures {
  id: Id
  createDate?: string
  createBy?: { userName?: string }
  /** 1 from the office; 2 from the phone. */
  inventorySource?: Code
  /** The server wants it back with a picture that is deleted. */
  picDataClass?: Code
  /** Each with who has taken it. */
  picAttachFiles?: { id: Id; createBy?: { id?: Id } }[]
}

/** Those of a year, "2025", or of all. */
export const findWarehousePictures = async (warehouseId: Id, year: string) =>
  (
    await pageOf<WarehousePictures>(
      http.get(
        'api/crm/logistics/inventory/findPicPageWithoutHis',
        {
          pageNo: 1,
          pageSize: 99_999,
          warehouseId,
          createStartTime: year && `${year}-01-01`,
          createEndTime: year && `${year}-12-31`,
        },
        { stamp: true, token: true, needs: 'warehouseId' },
      ),
    )
  ).list

export const deleteWarehousePicture = ({ id, picDataClass }: WarehousePictures, delPicId: Id) =>
  unlessRefused(
    http.get<Partial<OperationResult> | null>(
      'api/crm/logistics/inventory/deleteInvPic',
      { id, delPicId, picDataClass },
      { stamp: true },
    ),
  ).then((answer) => ({ ...answer, success: answer.success && !!answer.msg }))

/** `attacheFileIds` are joined with a comma behind each. */
export const saveWarehousePictures = (warehouseId: Id, attacheFileIds: string) =>
  http.post<OperationResult>(
    'api/crm/logistics/inventory/saveInvPicture',
    { warehouseId, attacheFileIds, inventorySource: 2 },
    { stamp: true, needs: 'warehouseId' },
  )
