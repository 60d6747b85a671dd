/*
 * Arranges the lists of the outside register into the subjects of four groups. Most subjects are a
 * single list made by `recordList`; others build several lists for a company when `lists` is
 * called, or show a component of their own. Where the default title, request or page of a kind
 * doesn't suit, the subject passes its own.
 */
import { h, type Component } from 'vue'
import { openPage } from '@/host/windows'
import type { CompanyRef } from '@/api/company-data'
import { companyRecords } from '@/api/company-records'
import { recordCopies, recordPages } from '@/module/manage/company-data/pages'
import { creditRatingDetail } from '@/module/manage/management-info/pages'
import type { ListKind } from '@/ui/list/list-kind'
import FinanceStatements from './FinanceStatements.vue'
import NewsList from './NewsList.vue'
import type { KindName } from './record-kinds'
import { recordList } from './record-list'

/** A subject of the outside register: one list, several lists in tabs, or a component of its own. */
export type Subject =
  | ListKind<CompanyRef>
  | { index: number; title: string; lists(company: CompanyRef): ListKind<CompanyRef>[] }
  | { index: number; title: string; view: Component<{ company: CompanyRef; shown: boolean }> }

const one = (index: number, name: KindName) => recordList(name, { index })

/** Makes a list for this year and each of the three years before it. */
const years = (name: 'client' | 'supplier') => () =>
  Array.from({ length: 4 }, (_, before) => {
    // Runs when `lists` is called, not when the module loads, so the years follow the calendar: in
    // 2026 the tabs are 2026 to 2023.
    const year = new Date().getFullYear() - before
    return recordList(name, {
      title: `${year}年`,
      // Replaces the default request of the kind to add the year, which comes after the spread and
      // so wins over one in the query.
      load: (query) => companyRecords[name].list({ ...query, year }),
    })
  })

/**
 * An index is not a position in the array: 11 and 18 don't occur, so `taxViolation` has index 12
 * but position 11. Keep the numbers when adding or removing subjects.
 */
export const riskSubjects: Subject[] = [
  one(0, 'judgment'),
  one(1, 'courtNotice'),
  one(2, 'hearing'),
  one(3, 'enforcement'),
  one(4, 'dishonesty'),
  {
    index: 5,
    title: '行政处罚',
    // Both names share one record kind and hence its title, so each tab needs a title that tells
    // it apart.
    lists: () => [
      recordList('penalty', { title: '工商登记' }),
      recordList('publishedPenalty', {
        title: '信用中国',
        // `recordList` would look for a page under `publishedPenalty`; this sends the records to
        // the page for `penalty` instead.
        open: (data) => openPage(recordPages.penalty, { data }),
      }),
    ],
  },
  one(6, 'environmentPenalty'),
  one(7, 'abnormality'),
  one(8, 'violation'),
  one(9, 'freeze'),
  one(10, 'filing'),
  one(12, 'taxViolation'),
  one(13, 'taxArrears'),
  one(14, 'summons'),
  one(15, 'equityPledge'),
  one(16, 'chattelMortgage'),
  one(17, 'auction'),
  one(19, 'cancellation'),
  one(20, 'landMortgage'),
  one(21, 'liquidation'),
]

export const businessSubjects: Subject[] = [
  { index: 1, title: '财务数据', view: FinanceStatements },
  one(3, 'bond'),
  one(4, 'financing'),
  one(5, 'annualReport'),
  {
    index: 6,
    title: '土地信息',
    // No titles are passed, so the tabs take those of their kinds.
    lists: () => [recordList('landPurchase'), recordList('landPublication'), recordList('landTransfer')],
  },
  one(7, 'spotCheck'),
  one(8, 'taxCredit'),
  one(9, 'customs'),
  {
    index: 10,
    title: '信用评级',
    // The default `open` passes just the record, but this page also gets the customer's name.
    lists: ({ customerName = '' }) => [
      recordList('rating', { open: (data) => openPage(creditRatingDetail, { data, customerName }) }),
    ],
  },
  one(11, 'product'),
  one(12, 'tender'),
  { index: 13, title: '客户', lists: years('client') },
  { index: 14, title: '供应商', lists: years('supplier') },
  one(16, 'microblog'),
  { index: 17, title: '新闻舆情', view: NewsList },
  one(18, 'job'),
  one(19, 'investor'),
]

export const permitSubjects: Subject[] = [
  {
    index: 0,
    title: '行政许可',
    // Both kinds are titled 行政许可, like the subject itself, so the tabs are named by their sources.
    lists: () => [
      recordList('licence', { title: '工商登记' }),
      recordList('publishedLicence', { title: '信用中国' }),
    ],
  },
  one(1, 'telecomLicence'),
  one(2, 'qualification'),
  one(3, 'trademark'),
  one(4, 'patent'),
  one(5, 'certificate'),
  one(6, 'work'),
  one(7, 'software'),
  one(8, 'website'),
]

/** Some of the lists above, whose records open on other pages. */
export const newsSubjects: Subject[] = [
  { index: 0, title: '新闻舆情', view: (given) => h(NewsList, { ...given, page: recordCopies.headline }) },
  recordList('bond', { index: 1, open: (data) => openPage(recordCopies.bond, { data }) }),
  one(2, 'taxCredit'),
  recordList('tender', { index: 3, open: (data) => openPage(recordCopies.tender, { data }) }),
]
