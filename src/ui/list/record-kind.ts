import { ref, shallowRef, type Ref } from 'vue'
import { currentWindow } from '@/host/windows'
import type { Fields } from '@/common/http'
import type { PagedAnswer } from '@/common/types'
import type { FieldRow } from '../field-rows'
import type { QueryField } from '../input/fields'
import { run } from '../run'
import { usePagedList, type PagedList, type PageQuery } from './use-paged-list'

/** A kind of business record: how its lists ask, filter and look, and what opens a row. */
export interface RecordKind<Row = object, Filter extends object = object, Sums = object> {
  /** Names the list where several stand beside each other. */
  title: string
  /** Title of the filter panel. */
  query: string
  fields: QueryField<Filter>[]
  /** What is sent at first, all fields that the server expects. */
  filter: Filter
  load(query: Filter & PageQuery): Promise<PagedAnswer<Row>>
  /** What all records of a query come to. */
  sums?(query: Filter): Promise<Sums>
  /** What stands above the list; it may have several lines. */
  head(count: number, sums?: Sums): string
  name(row: Row): string
  tags?(row: Row): string[]
  rows: FieldRow<Row>[]
  open(row: Row): void
}

/** Declares a kind. Who shows its lists need not know its records. */
export const recordKind = <Row, Filter extends object, Sums>(kind: RecordKind<Row, Filter, Sums>) =>
  kind as unknown as RecordKind

export interface RecordList {
  kind: RecordKind
  filter: Ref<object>
  list: PagedList<object>
  sums: Readonly<Ref<object | undefined>>
}

/** A list of one kind. `scope` says whose records: fields that go along with every query. */
export function useRecordList(kind: RecordKind, scope: Fields): RecordList {
  const window = currentWindow()
  const filter = ref({ ...kind.filter })
  const sums = shallowRef<object>()
  let latest: object

  async function sumUp(query: object) {
    latest = query
    const answer = await run(() => kind.sums!(query), { window })
    // Without an answer none show: the last ones may belong to other rows.
    if (latest === query) sums.value = answer
  }
  const list = usePagedList(
    (query) => {
      if (kind.sums && query.pageNo === 1) void sumUp(query)
      return kind.load(query)
    },
    { query: () => ({ ...scope, ...filter.value }), wait: '' },
  )
  return { kind, filter, list, sums }
}
