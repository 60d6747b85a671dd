import { page } from '@/host/pages'

/** A list to choose one entry from. The choice comes back as the event `getSelectItems`. */
export const selectorView = page<{
  sList: object[]
  sValue?: unknown
  sText?: string
  /** A level of the organisation; it decides which fields some callers' rows are read by, and comes back. */
  listType?: number | string
  /** The window id of the caller: its rows may have fields of their own. */
  pageSourceId?: string
}>('common/selector-view', { fresh: true })
