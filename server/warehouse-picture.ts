/*
 * Answers requests for pictures of warehouses. A group holds no files itself: `picturesOf` looks
 * them up by `OWNER` and the group's id for each answer, so deleting a picture changes
 * `data.files` alone and leaves its group in place.
 */
import { now, type Data } from './data'
import type { WarehousePictureGroup } from './data/warehouse-pictures'
import { bindFiles, filesOf } from './file'
import { byId, done, is, paged, refuse, select, since, until, type Operations } from './operation'

const OWNER = 'pro_logistics_inventory_picture'

/** Pictures of a group. The person who uploaded them counts as the photographer. */
export const picturesOf = (data: Data, { id, createBy }: WarehousePictureGroup) =>
  filesOf(data, OWNER, id).map((file) => ({ ...file, createBy }))

export const warehousePictures: Operations = {
  // Groups without pictures are dropped before the pages are cut, so a group disappears from the
  // list once its last picture is deleted.
  findPicPageWithoutHis: ({ data, fields }) =>
    paged(
      select(data.warehousePictures, fields, {
        warehouseId: is(({ warehouseId }) => warehouseId),
        createStartTime: since(({ createDate }) => createDate),
        createEndTime: until(({ createDate }) => createDate),
      })
        .map((group) => ({ ...group, picAttachFiles: picturesOf(data, group) }))
        .filter(({ picAttachFiles }) => picAttachFiles.length),
      fields,
    ),

  deleteInvPic({ data, user, fields }) {
    const group = byId(data.warehousePictures, fields.id)
    // Searches this group's pictures only, so the id of a file elsewhere is refused like an
    // unknown one.
    const picture = group && byId(picturesOf(data, group), fields.delPicId)
    if (!picture) return refuse('图片不存在')
    if (picture.createBy.id !== user.id) return refuse('只有上传人可以删除')
    data.files = data.files.filter(({ id }) => id !== picture.id)
    return done
  },

  saveInvPicture({ data, user, fields }) {
    const warehouse = byId(data.warehouses, fields.warehouseId)
    if (!warehouse) return refuse('仓库不存在')
    // One above the highest id, wherever it stands in the list: 3, 9 and 5 give 10.
    const id = Math.max(...data.warehousePictures.map((group) => group.id)) + 1
    data.warehousePictures.unshift({
      id,
      warehouseId: warehouse.id,
      createDate: now(),
      createBy: { id: user.id, userName: user.userName },
      inventorySource: Number(fields.inventorySource),
      picDataClass: 1,
    })
    bindFiles(data, fields.attacheFileIds, id)
    return done
  },
}
