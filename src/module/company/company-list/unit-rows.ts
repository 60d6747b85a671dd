/*
 * Describes the cards that stand for divisions and companies in a list, and opens the matching
 * detail page.
 */
import { openPage } from '@/host/windows'
import type { UnitRow } from '@/api/unit-360'
import { companyPages, officePages } from '@/module/company/company-detail/pages'
import type { CardList } from '@/ui/list/list-kind'

/** Card of a division or a company with its figures of this month. */
export const unitCards: Omit<CardList<UnitRow>, 'title' | 'load'> = {
  wait: '加载中...',
  // A division is known by its `officeName`; other rows show the company's short name, or nothing.
  name: ({ officeName, companyShortname = '' }) => officeName ?? companyShortname,
  rows: [
    { label: '客户走访', value: 'itvThisMonthCount' },
    { label: '客户新增', value: 'cstmrThisMonthCount' },
  ],
  // The whole row is handed over as the unit.
  open: (unit) =>
    unit.officeName === undefined
      ? openPage(companyPages.view, { company: unit })
      : openPage(officePages.view, { office: unit }),
}
