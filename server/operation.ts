import type { HonoRequest } from 'hono'
import { same, type Id, type PagedAnswer } from '@/common/types'
import type { Data, Person } from './data'

/** A request: its fields as texts, its files, and the user who sends it. */
export interface Ask {
  fields: Record<string, string>
  files: File[]
  /** Token of the session. */
  token: string
  /** Address of this server: "http://localhost:5173". */
  origin: string
  user: Person
  data: Data
}

/** Functions that answer requests, by path. They return a `Response`, or data that is sent as JSON. */
export type Operations = Record<string, (ask: Ask) => unknown>

/** Reads the fields of a request from its query and its form, and the files from its form. */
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

/** Page of a list that the fields `pageNo` and `pageSize` ask for. */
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

/** Number in a field, or `undefined` (not 0) if the field is empty. */
export const numberIn = (text?: string) => (text ? Number(text) : undefined)

export const byId = <Row extends { id: Id }>(rows: Row[], id?: string) => rows.find((row) => same(row.id, id))

/** Groups rows by a common value, in the order in which the values occur. */
export function groupBy<Row, Key>(rows: Row[], keyOf: (row: Row) => Key): [Key, Row[]][] {
  const groups = new Map<Key, Row[]>()
  for (const row of rows) groups.set(keyOf(row), [...(groups.get(keyOf(row)) ?? []), row])
  return [...groups]
}

/** Counts records by a common value, in the order in which the values occur. */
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

/* Filters for `select`. Each compares a value of the record with a field of the request. */

type Filter<Row> = (row: Row, value: string) => boolean

/** The value contains the typed text. */
export const has =
  <Row>(valueOf: (row: Row) => unknown): Filter<Row> =>
  (row, value) =>
    String(valueOf(row) ?? '').includes(value.trim())

/** The value equals the code or id, or one of several: "3,5". */
export const is =
  <Row>(valueOf: (row: Row) => unknown): Filter<Row> =>
  (row, value) =>
    value.split(',').includes(String(valueOf(row)))

/** The time is on this day or later. */
export const since =
  <Row>(valueOf: (row: Row) => string | undefined): Filter<Row> =>
  (row, value) =>
    (valueOf(row) ?? '').slice(0, 10) >= value.slice(0, 10)

export const until =
  <Row>(valueOf: (row: Row) => string | undefined): Filter<Row> =>
  (row, value) =>
    (valueOf(row) ?? '').slice(0, 10) <= value.slice(0, 10)

export type Filters<Row> = Record<string, Filter<Row>>

/**
 * Rows that match the fields of a request: `select(trucks, fields, { plate: has(({ plate }) => plate) })`. Filters
 * whose field is empty or missing are ignored.
 */
export const select = <Row>(rows: Row[], fields: Ask['fields'], filters: Filters<Row>): Row[] =>
  rows.filter((row) =>
    Object.entries(filters).every(([name, fits]) => !fields[name] || fits(row, fields[name])),
  )
