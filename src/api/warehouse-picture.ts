import { http, pageOf, withSuccess } from '@/common/http'
import type { Code, Id, OperationResult } from '@/common/types'

/** Pictures of a warehouse's stock that a user has uploaded together. */
export interface WarehousePictures {
  id: Id
  createDate?: string
  createBy?: { userName?: string }
  /** 1 from the web client, 2 from the phone. */
  inventorySource?: Code
  /** Has to be sent back when a picture is deleted. */
  picDataClass?: Code
  /** The pictures. `createBy` is the user who has taken it. */
  picAttachFiles?: { id: Id; createBy?: { id?: Id } }[]
}

/** Pictures of one year, "2025", or of all years. */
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
  withSuccess(
    http.get<Partial<OperationResult> | null>(
      'api/crm/logistics/inventory/deleteInvPic',
      { id, delPicId, picDataClass },
      { stamp: true },
    ),
  ).then((answer) => ({ ...answer, success: answer.success && !!answer.msg }))

/** `attacheFileIds`: ids, each followed by a comma: "12,13,". */
export const saveWarehousePictures = (warehouseId: Id, attacheFileIds: string) =>
  http.post<OperationResult>(
    'api/crm/logistics/inventory/saveInvPicture',
    { warehouseId, attacheFileIds, inventorySource: 2 },
    { stamp: true, needs: 'warehouseId' },
  )
