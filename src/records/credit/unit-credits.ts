import { findCreditStatics4Company360, getCreditPage4Company360 } from '@/api/company'
import type { UnitCreditFilter } from '@/api/credit-lists'
import type { Code, PageQuery } from '@/common/types'
import { codeOptions, dictOptions, hiddenField, type QueryField } from '@/ui/input/fields'
import { listKind } from '@/ui/list/list-kind'
import { levelFirst, unitName, unitPart, withNames } from '../unit/unit-fields'
import { creditCards, creditFields } from './credits'
import { guaranteeField } from './guarantee-field'
import { totalText } from './texts'

const units = withNames(levelFirst({ 事业部: 'officeId', 一级部门: 'companyId', 二级部门: 'depId' }))
/** `creditedBy` returns the name of the unit in a filter, `unitOf` all filter values about the unit. */
export const creditedBy = (filter: object) => unitName(units, filter)
export const unitOf = (filter: object) => unitPart(units, filter)

/** Additional filter fields in the lists of each level; "true" shows only these credits. */
const only = {
  company: [guaranteeField('hasTemporary', '有临额')],
  department: [],
  office: [
    guaranteeField('occupies', '占用额度'),
    guaranteeField('exceeds', '超额'),
    guaranteeField('hasGuaranteeCond', '有担保'),
  ],
}
export type UnitLevel = keyof typeof only

interface Filter extends UnitCreditFilter {
  /** Level from which the user chooses a unit: 1 division, 2 company. */
  queryType?: Code
  hasTemporary: string
  hasGuaranteeCond: string
  occupies: string
  exceeds: string
}

/** Sent by lists that were opened from the report on amounts: the server then counts credits as that report does. */
export const moneyLevelFlag = (
  { officeId, companyId, depId }: Partial<UnitCreditFilter>,
  isMoneyLevel?: boolean,
) => (isMoneyLevel && (officeId || companyId || depId) ? '0' : '')

/** Credits that a list can be limited to. "12" stands for those of one month, which `queryDate` names. */
export const ledgers = codeOptions('11 已生效 13 审批中')

/** Levels of risk control in the filter. Lists opened from the ledger of credits in force offer only the first two. */
const ledgerLevels = (entry: object) =>
  dictOptions('risk_ctrl_level').slice(
    0,
    'fromStandingBook' in entry && entry.fromStandingBook === '11' ? 2 : undefined,
  )

/** Makes the list of a unit's credits. The user can choose another unit in the filter. */
export function unitCredits(level: UnitLevel, isMoneyLevel = false) {
  const sent = ({ occupies, exceeds, ...query }: Filter): UnitCreditFilter => ({
    ...query,
    ...(level === 'company' && { moneyLevelFlag: moneyLevelFlag(query, isMoneyLevel) }),
    ...(level === 'office' && {
      isOccupy: Number(occupies === 'true'),
      isExcess: Number(exceeds === 'true'),
    }),
  })
  const fields: QueryField<Filter>[] = [
    ...units,
    ...creditFields(level === 'company' ? ledgerLevels : undefined),
    ...only[level],
    hiddenField('queryDate', '授信月份'),
    // 重置 in the panel doesn't clear it. The user chooses it by chips above the list of a division, which show it already.
    {
      ...hiddenField('fromStandingBook', level === 'office' ? '' : '授信范围'),
      options: [...ledgers, { value: '12', text: '' }],
      keptOnReset: true,
    },
  ]
  return listKind({
    ...creditCards,
    filter: { title: '客户授信查询', fields },
    load: (query: Filter & PageQuery) => getCreditPage4Company360(sent(query)),
    sums: (query: Filter) => findCreditStatics4Company360(sent(query)),
    empty: level === 'company' ? undefined : '没有查询到相关数据',
    head: isMoneyLevel ? totalText : creditCards.head,
  })
}
