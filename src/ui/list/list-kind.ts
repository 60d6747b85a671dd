import type { Component } from 'vue'
import type { PagedAnswer, PageQuery } from '@/common/types'
import type { RecordAction } from '../actions/record-action'
import type { FieldRow, Tag } from '../field-rows'
import type { QueryField } from '../input/fields'
import type { TableColumn } from '../table/columns'

/** The requests and the filter of a list. `Query` is what the server accepts, without page number and page size. */
interface ListRequests<Row, Query extends object, Sums> {
  /** Title of the list's tab, if a page has several lists. */
  title: string
  /** Number of the list's tab, by which other pages open it. */
  index?: number
  /** Returns a page of rows, or an array if the server sends all rows at once. */
  load(query: Query & PageQuery): Promise<PagedAnswer<Row> | Row[]>
  /** Rows per page, by default 10. */
  size?: number
  /** Text of the waiting dialog; `false` shows no dialog. */
  wait?: string | false
  /** The filter panel. Fields that the user hasn't filled in are sent as "". */
  filter?: { title?: string; fields: QueryField<NoInfer<Query>>[] }
  /** Loads the totals of all records that match the query. */
  sums?(query: NoInfer<Query>): Promise<Sums>
  /**
   * Text above the list; may have several lines. `rows` are the rows loaded so far: add them up only if the server
   * sends all rows at once. `query` is the filter that they were loaded with.
   */
  head?(
    count: number,
    sums: NoInfer<Sums> | undefined,
    rows: readonly NoInfer<Row>[],
    query: Partial<NoInfer<Query>>,
  ): string
  /** Text shown when the list is empty, by default 暂无数据! */
  empty?: string
  /** Doesn't reload when the user returns to this tab, unless the list is empty. */
  keepsRows?: boolean
}

interface Cards<Row> {
  name?(row: Row): string | undefined
  tags?(row: Row): Tag[]
  rows: FieldRow<Row>[]
  open?(row: Row): void
  /** By default every card can be opened. */
  canOpen?(row: Row): boolean
  /** Small buttons at the bottom of a card. */
  actions?: RecordAction<Row>[]
  /** Heading above the first row of each group. */
  group?(row: Row): string | undefined
}

interface ComponentRows {
  part: Component
  /** Also pass all loaded rows to the component, as `rows`. */
  withRows?: boolean
}

/** How the rows are drawn: as cards, as lines of a table, or by a component of its own that takes a `record`. */
type RowLook<Row> = Cards<Row> | { columns: TableColumn<Row>[]; frozenColumns?: number } | ComponentRows

/** For what several similar lists of cards have in common. */
export type CardList<Row, Query extends object = object, Sums = object> = ListRequests<Row, Query, Sums> &
  Cards<Row>

/** A list as data, which several pages can show: its title, requests, filter and rows. */
export type ListKind<Query extends object = object> = ListRequests<object, object, object> &
  RowLook<object> & { readonly types?: Query }

/** Declares a list. Pages that show it see only the type of its query, not that of its rows. */
export const listKind = <Row, Query extends object, Sums = object>(
  kind: ListRequests<Row, Query, Sums> & RowLook<NoInfer<Row>>,
) => kind as unknown as ListKind<Query>
