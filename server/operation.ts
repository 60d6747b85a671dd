import type { HonoRequest } from 'hono'
import { same, type Id, type PagedAnswer } from '@/common/types'
import type { Data, Person } from './data'

/** What an operation is asked: the form's fields as texts, its files, and who asks. */
export interface Ask {
  fields: Record<string, string>
  files: File[]
  /** The session. */
  token: string
  /** Where the server itself lies. */
  origin: string
  user: Person
  data: Data
}

/** Operations by their paths; what one returns is its answer, as JSON unless it is a `Response`. */
export type Operations = Record<string, (ask: Ask) => unknown>

/** Fields come in the query or in the form, files in the form. */
export async function formOf(request: HonoRequest): Promise<Pick<Ask, 'fields' | 'files'>> {
  const form = Object.entries(await request.parseBody())
  const isFile = (value: unknown): value is File => value instanceof File
  return {
    fields: {
      ...request.query(),
      ...Object.fromEntries(form.filter(([, value]) => !isFile(value)) as [string, string][]),
    },
    files: form.map(([, value]) => value).filter(isFile),
  }
}

export const done = { success: true, msg: '操作成功' }
export const refuse = (msg: string) => ({ success: false, msg })

/** The page that the fields `pageNo` and `pageSize` ask for. */
export function paged<Row>(rows: Row[], { pageNo, pageSize }: Record<string, string>): PagedAnswer<Row> {
  const page = Number(pageNo) || 1
  const size = Number(pageSize) || 10
  return {
    pageNo: page,
    count: rows.length,
    totalPage: Math.ceil(rows.length / size),
    list: rows.slice((page - 1) * size, page * size),
  }
}

/** The number in a field; what was left empty is absent, and no 0. */
export const numberIn = (text?: string) => (text ? Number(text) : undefined)

/** The record with an id. */
export const byId = <Row extends { id: Id }>(rows: Row[], id?: string) => rows.find((row) => same(row.id, id))

/** The rows that have a value in common, in the order in which the values come. */
export function groupBy<Row, Key>(rows: Row[], keyOf: (row: Row) => Key): [Key, Row[]][] {
  const groups = new Map<Key, Row[]>()
  for (const row of rows) groups.set(keyOf(row), [...(groups.get(keyOf(row)) ?? []), row])
  return [...groups]
}

/** How many records have a value in common, in the order in which the values come. */
export function countBy<Item, Row extends object>(
  records: Item[],
  rowOf: (record: Item) => Row,
): (Row & { num: number })[] {
  const rows = new Map<string, Row & { num: number }>()
  for (const row of records.map(rowOf)) {
    const key = JSON.stringify(row)
    rows.set(key, { ...row, num: (rows.get(key)?.num ?? 0) + 1 })
  }
  return [...rows.values()]
}

/* Filters. Each names what a field of the query is compared with. */

type Filter<Row> = (row: Row, value: string) => boolean

/** The typed text stands in it. */
export const has =
  <Row>(of: (row: Row) => unknown): Filter<Row> =>
  (row, value) =>
    String(of(row) ?? '').includes(value.trim())

/** It is the code or id, or one of several: "3,5". */
export const is =
  <Row>(of: (row: Row) => unknown): Filter<Row> =>
  (row, value) =>
    value.split(',').includes(String(of(row)))

/** The time lies on the day or after it. */
export const since =
  <Row>(of: (row: Row) => string | undefined): Filter<Row> =>
  (row, value) =>
    (of(row) ?? '').slice(0, 10) >= value.slice(0, 10)

export const until =
  <Row>(of: (row: Row) => string | undefined): Filter<Row> =>
  (row, value) =>
    (of(row) ?? '').slice(0, 10) <= value.slice(0, 10)

export type Filters<Row> = Record<string, Filter<Row>>

/** The rows that the fields of a query leave; an empty or missing field leaves all. */
export const select = <Row>(rows: Row[], fields: Ask['fields'], filters: Filters<Row>): Row[] =>
  rows.filter((row) =>
    Object.entries(filters).every(([name, fits]) => !fields[name] || fits(row, fields[name])),
  )
