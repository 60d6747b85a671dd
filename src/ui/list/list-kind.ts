import type { Component } from 'vue'
import type { PagedAnswer, PageQuery } from '@/common/types'
import type { RecordAction } from '../actions/record-action'
import type { FieldRow, Tag } from '../field-rows'
import type { QueryField } from '../input/fields'
import type { TableColumn } from '../table/columns'

/** How the records of a list are asked for, narrowed and counted. `Query` is what the server takes, pages apart. */
interface Asking<Row, Query extends object, Sums> {
  /** Names the list where several stand beside each other. */
  title: string
  /** The number by which other pages open this list among several. */
  index?: number
  /** A whole answer is a list of one page. */
  load(query: Query & PageQuery): Promise<PagedAnswer<Row> | Row[]>
  /** Rows a page; 10 without it. */
  size?: number
  /** The text of the waiting dialog; false shows none. */
  wait?: string | false
  /** The filter panel. Its fields go out empty until the user fills them in. */
  filter?: { title?: string; fields: QueryField<NoInfer<Query>>[] }
  /** What all records of a query come to. */
  sums?(query: NoInfer<Query>): Promise<Sums>
  /**
   * What stands above the list; it may have several lines. Sums over `rows` hold for lists that come whole. `query` is the
   * filter that the rows belong to.
   */
  head?(
    count: number,
    sums: NoInfer<Sums> | undefined,
    rows: readonly NoInfer<Row>[],
    query: Partial<NoInfer<Query>>,
  ): string
  /** What an empty list says. */
  empty?: string
  /** Keeps its rows when its tab is shown again. Other lists then load what is new. */
  keeps?: boolean
}

interface Cards<Row> {
  name?(row: Row): string | undefined
  tags?(row: Row): Tag[]
  rows: FieldRow<Row>[]
  open?(row: Row): void
  /** Without it every card opens. */
  canOpen?(row: Row): boolean
  /** Small buttons at the foot of a card. */
  actions?: RecordAction<Row>[]
  /** Stands above the first row of each group. */
  group?(row: Row): string | undefined
}

interface PartLook {
  part: Component
  /** The part gets all `rows` too. */
  withRows?: boolean
}

/** Rows are cards, lines of a table, or drawn by a part of their own that takes the `record`. */
type Look<Row> = Cards<Row> | { columns: TableColumn<Row>[]; frozenColumns?: number } | PartLook

/** For kinds that differ in little: what they have in common. */
export type CardList<Row, Query extends object = object, Sums = object> = Asking<Row, Query, Sums> &
  Cards<Row>

/** A kind of record in lists. It knows no page. */
export type ListKind<Query extends object = object> = Asking<object, object, object> &
  Look<object> & { readonly types?: Query }

/** Declares a kind. Who shows its lists need not know its rows, only whose records it can ask for. */
export const listKind = <Row, Query extends object, Sums = object>(
  kind: Asking<Row, Query, Sums> & Look<NoInfer<Row>>,
) => kind as unknown as ListKind<Query>
