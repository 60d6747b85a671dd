/*
 * Turns the description of a record kind into a list: the name selects the request, the texts, the
 * rows and the page to open.
 */
import { openPage } from '@/host/windows'
import type { CompanyQuery } from '@/api/company-data'
import { companyRecords, type OutsideRecord } from '@/api/company-records'
import type { PagedAnswer } from '@/common/types'
import { recordPages } from '@/module/manage/company-data/pages'
import { listKind, type ListKind } from '@/ui/list/list-kind'
import { cardRows, textAt } from './record-kind'
import { recordKinds, type KindName } from './record-kinds'

interface Differences {
  index?: number
  title?: string
  size?: number
  load?(query: CompanyQuery): Promise<PagedAnswer<OutsideRecord>>
  open?(data: OutsideRecord): void
}

/** Makes the list for a kind of record. A tap opens the page of a record, if its kind has one. */
export function recordList(name: KindName, more: Differences = {}): ListKind<CompanyQuery> {
  const kind = recordKinds[name]
  // `recordPages` covers some of the names; for others `page` and thus `open` stay undefined.
  const page = name in recordPages ? recordPages[name as keyof typeof recordPages] : undefined
  return listKind<OutsideRecord, CompanyQuery>({
    title: kind.title,
    load: companyRecords[name].list,
    keepsRows: true,
    head: (count) => (count ? `共${count}条` : ''),
    // A record without a name shows the title of its kind instead.
    name: (row) => textAt(row, kind.name) || kind.title,
    rows: cardRows(kind),
    open: page && ((data) => openPage(page, { data })),
    ...more,
  })
}
