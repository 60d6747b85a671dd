import type { Component } from 'vue'
import type { PagedAnswer } from '@/common/types'
import type { FieldRow } from '../field-rows'
import type { TableColumn } from '../table/columns'
import type { PageQuery } from '../list/use-paged-list'

/** A company as the outside company-data service knows it: some of its lists go by the key there, others by the name. */
export interface CompanyRef {
  qichaCompanyId?: string
  customerName: string
}

/** What the outside service knows of companies in one regard; each has a tab. */
interface Subject<Row> {
  /** The number by which other pages open it. */
  index: number
  title: string
  load(company: CompanyRef, page: PageQuery): Promise<PagedAnswer<Row>>
  /** Rows a page. */
  size?: number
  /** The text of the waiting dialog. */
  wait?: string
  /** Is asked for each time it is shown, not only while it is empty. */
  always?: boolean
  /** What stands above the list. */
  head?(count: number): string
}

/** Rows are cards with facts, lines of a table, or drawn by a part of their own that takes the `record`. */
type Look<Row> =
  { name?(row: Row): string; rows: FieldRow<Row>[] } | { columns: TableColumn<Row>[] } | { part: Component }

export type CompanySubject<Row = object> = Subject<Row> & Look<Row>

/** Declares a subject. Who shows it need not know its rows. */
export const companySubject = <Row>(subject: CompanySubject<Row>) => subject as unknown as CompanySubject
