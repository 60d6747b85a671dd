import { page } from '@/host/pages'
import type { Code } from '@/common/types'

/** Matters that are followed, and the special visits that have raised some of them. */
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
/** An older address of the same. */
export const superviseListBak1 = supervisions('supervise-list-bak1')

/** All matters on their side. The table goes on from the filter, the order and the rows that it had upright. */
export const dubanAllH = page<
  { allDbPage?: object; filter?: object; order?: Code },
  { 'refresh-list': object }
>('itinerary/supervise-list/duban-all-h', { landscape: true, fresh: true })
