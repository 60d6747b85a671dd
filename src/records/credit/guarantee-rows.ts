import type { Guarantee } from '@/api/credit'
import { ownDecimals, wanYuan } from '@/common/amounts'
import { day } from '@/common/dates'
import { same } from '@/common/types'
import type { FieldRow } from '@/ui/field-rows'
import { openCustomer } from '../customer/open-customer'
import { evidenceRows } from './links'

// Guarantees for a credit.

/** Term of a guarantee and remarks about it. */
export const termRows: FieldRow<Pick<Guarantee, 'guaranteeExpiryDate' | 'guaranteeRemarks'>>[] = [
  { label: '担保期限', value: ({ guaranteeExpiryDate }) => day(guaranteeExpiryDate) || '--' },
  { label: '担保备注', value: ({ guaranteeRemarks }) => guaranteeRemarks || ' —— ' },
]
const guaranteed: FieldRow<Guarantee>[] = [
  {
    label: '额度/类型',
    value: ({ guaranteeMoney, guaranteeType }) =>
      `${wanYuan(guaranteeMoney, ownDecimals)} / ${same(guaranteeType, 1) ? '无限责任担保' : '额度担保'}`,
  },
  ...termRows,
]
const guarantor: FieldRow<Guarantee> = { label: '担保方', value: 'customerName' }

/**
 * Rows for a guarantee by a company, with links to the investigation and visit records of the company. `isOldVisit` as
 * for `evidenceRows`.
 */
export const companyRows = (isOldVisit: () => boolean): FieldRow<Guarantee>[] => [
  { ...guarantor, open: openCustomer },
  ...guaranteed,
  ...evidenceRows(isOldVisit),
]
export const personRows = [guarantor, ...guaranteed]
