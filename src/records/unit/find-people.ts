import { getListAllUser } from '@/api/user'
import { toOptions, type FindOptions } from '@/ui/input/fields'

/**
 * Finds any user of the group, for search fields. All users, some thousands, are loaded when the field opens; typing
 * only filters them.
 */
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
