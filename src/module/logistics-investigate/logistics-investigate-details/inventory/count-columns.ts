import { ask } from '@/host/dialogs'
import type { InventoryCategoryRow } from '@/api/logistics-inventory'
import { blankIfMissing, weight } from '@/common/amounts'
import { difference } from '@/records/logistics-record/inventories'
import type { ValueColumn } from '@/ui/table/columns'

/** Narrow column for texts, which leaves room for the figures beside it. */
export const narrow = { text: true, width: 72 }

/** Columns for the booked amount, the amount found and their difference, in pieces and in tons. */
export const countColumns = (booked: string): ValueColumn<InventoryCategoryRow>[] => [
  { label: `${booked}件数`, value: 'accountsNumber' },
  { label: '实存件数', value: 'realNumber' },
  { label: '差异件数', value: 'differenceNumber', tone: (line) => difference(line.differenceNumber) },
  { label: `${booked}吨数`, value: 'accountsWeight', as: blankIfMissing(weight) },
  { label: '实存吨数', value: 'realWeight', as: blankIfMissing(weight) },
  {
    label: '差异吨数',
    value: 'differenceWeight',
    as: blankIfMissing(weight),
    tone: (line) => difference(line.differenceWeight),
  },
]

/** Shows the full text that a table cuts off or leaves out. */
const showFullText = (title: string, text = '') => void ask({ title, text, buttons: ['确定'] })
export const showCompany = ({ companyName }: InventoryCategoryRow) => showFullText('涉及公司', companyName)
export const showReason = ({ differenceReason }: InventoryCategoryRow) =>
  showFullText('差异原因', differenceReason)
export const hasReason = ({ differenceReason }: InventoryCategoryRow) => !!differenceReason
