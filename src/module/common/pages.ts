import { page } from '@/host/pages'
import type { Code } from '@/common/types'

/** A list to choose one entry from. The choice comes back as the event `getSelectItems`. */
export const selectorView = page<
  {
    sList: object[]
    sValue?: unknown
    sText?: string
    /** A level of the organisation; it decides which fields some callers' rows are read by, and comes back. */
    listType?: number | string
    /** The window id of the caller: its rows may have fields of their own. */
    pageSourceId?: string
  },
  object,
  { getSelectItems: { selectedValue: Code; selectedText: string; listType?: number | string } }
>('common/selector-view', { fresh: true })
