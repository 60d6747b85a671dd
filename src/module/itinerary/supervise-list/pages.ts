import { page } from '@/host/pages'
import type { Code } from '@/common/types'

/** Supervised matters, and the special visits that some of them resulted from. */
const supervisions = (name: string) =>
  page<
    { willShow?: boolean; isShowZhouFang?: boolean; custName?: string; tabIndex?: Code },
    {
      /** The open matters of the user have changed. */
      'refresh-dbz-list': object
      'refresh-list': object
    }
  >(`itinerary/supervise-list/${name}`, {
    key: ['isShowZhouFang', 'custName'],
    file: 'itinerary/supervise-list/supervise-list',
  })
export const superviseList = supervisions('supervise-list')
/** Older address of `superviseList`. */
export const superviseListBak1 = supervisions('supervise-list-bak1')

/** Landscape table of all matters. It takes over the filter, order and rows of the portrait table. */
export const dubanAllH = page<
  { allDbPage?: object; filter?: object; order?: Code },
  { 'refresh-list': object }
>('itinerary/supervise-list/duban-all-h', { landscape: true, fresh: true })
