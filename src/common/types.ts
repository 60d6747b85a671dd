/** The server sends ids and codes as numbers or as texts; compare them with `same`. */
export type Id = string | number
export type Code = string | number

/** The part of a list that is asked for, its pages counted from 1. */
export interface PageQuery {
  pageNo: number
  pageSize: number
}

export interface PagedAnswer<Row> {
  /** The page answered, from 1. */
  pageNo?: number
  /** Rows in all pages. */
  count?: number
  totalPage?: number
  list: Row[]
}

export interface OperationResult {
  success: boolean
  /** For the user. */
  msg?: string
}

/** Whose records a list holds, where they are those of one person. */
export interface OfPerson {
  'createBy.id'?: Id
}

/** What a table hands on when it is turned on its side: its rows in their order. */
export interface TableState {
  rows: object[]
  totals?: object[]
  /** The place of the column that they are sorted by. */
  order?: { place: number; direction: 'ascending' | 'descending' }
}

/** A unit of the organisation, by the id of its level: a division, a company of it, or a department of that. */
export interface UnitRef {
  officeId?: Id
  companyId?: Id
  depId?: Id
}

/** A step of a record's way through its approval. */
export interface ProcessStep {
  status: Code
  statusDesc?: string
  userName?: string
  /** 1: part of the guide. */
  isShow?: Code
}

/** Whether two ids or codes are the same, be they numbers or texts. A missing one is the same as no other. */
export const same = (one: unknown, other: unknown): boolean =>
  one !== undefined && one !== null && one !== '' && String(one) === String(other)
