import { page } from '@/host/pages'
import type { Code } from '@/common/types'

/** A list from which the user chooses one entry. The choice is returned as `getSelectItems`. */
export const selectorView = page<
  {
    sList: object[]
    sValue?: unknown
    sText?: string
    /** Level of the organisation. Some callers' rows have other fields at each level; returned with the choice. */
    listType?: number | string
    /** Window id of the caller, because the field names of the rows depend on it. */
    pageSourceId?: string
  },
  object,
  { getSelectItems: { selectedValue: Code; selectedText: string; listType?: number | string } }
>('common/selector-view', { fresh: true })
