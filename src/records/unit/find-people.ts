import { getListAllUser } from '@/api/user'
import { toOptions, type FindOptions } from '@/ui/input/fields'

/** For fields that seek anybody in the group. All come at once, thousands, when the field opens; typing only narrows them. */
export function findPeople(): FindOptions {
  let all: ReturnType<typeof getListAllUser> | undefined
  return async ({ text, pageNo, pageSize }) => {
    if (!text && pageNo === 1) all = undefined
    const people = await (all ??= getListAllUser()).catch((error) => {
      all = undefined
      throw error
    })
    const found = people.filter(({ userName }) => userName.includes(text.trim()))
    return {
      count: found.length,
      totalPage: Math.ceil(found.length / pageSize),
      list: toOptions(found.slice((pageNo - 1) * pageSize, pageNo * pageSize), 'userName'),
    }
  }
}
