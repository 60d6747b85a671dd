/** The server sends ids and codes as numbers or as texts; compare them with `same`. */
export type Id = string | number
export type Code = string | number

/** The page of a list to load, counted from 1. */
export interface PageQuery {
  pageNo: number
  pageSize: number
}

export interface PagedAnswer<Row> {
  /** The number of this page, from 1. */
  pageNo?: number
  /** Number of rows in all pages. */
  count?: number
  totalPage?: number
  list: Row[]
}

export interface OperationResult {
  success: boolean
  /** A message for the user. */
  msg?: string
}

/** Limits a list to the records of one person. */
export interface OfPerson {
  'createBy.id'?: Id
}

/** Passed by a table to its landscape page, so that both show the same rows in the same order. */
export interface TableState {
  rows: object[]
  totals?: object[]
  /** The index of the sorted column. */
  order?: { index: number; direction: 'ascending' | 'descending' }
}

/** Names a unit by the id of its level: a division (`officeId`), a company or a department. */
export interface UnitRef {
  officeId?: Id
  companyId?: Id
  depId?: Id
}

/** A step of a record's approval. */
export interface ProcessStep {
  status: Code
  statusDesc?: string
  userName?: string
  /** 1: shown under 流程指引. */
  isShow?: Code
}

/** True if two ids or codes are equal, as numbers or texts: 12 and "12". A missing one equals nothing. */
export const same = (one: unknown, other: unknown): boolean =>
  one !== undefined && one !== null && one !== '' && String(one) === String(other)
