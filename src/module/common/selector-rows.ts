/*
 * Brings the rows of different callers into the one form that the selection list shows. The
 * calling page decides which fields hold value and text; on one page the level decides instead.
 */
import { FromPageEnum, ListTypeEnum } from '@/common/global-enumerate'
import { same, type Code } from '@/common/types'

export interface SelectorRow {
  sValue: Code
  sText?: string
}

type Fields = readonly [value: string, text: string]
const unit: Fields = ['cId', 'cName']
const department: Fields = ['id', 'depName']
const company: Fields = ['id', 'companyName']

const fieldsOf: Record<string, Fields> = {
  [FromPageEnum.Credit]: unit,
  [FromPageEnum.LogisticsCredit]: unit,
  [FromPageEnum.ClientOverdueSum]: unit,
  [FromPageEnum.OverdueMain]: unit,
  [FromPageEnum.OverdueReceivables]: unit,
  [FromPageEnum.OverdueAdvancePayment]: unit,
  [FromPageEnum.OverdueShipments]: unit,
  [FromPageEnum.OverdueEstimate]: unit,
  [FromPageEnum.OverdueInventory]: unit,
  [FromPageEnum.CreditList]: department,
  [FromPageEnum.LogisticsCreditList]: department,
  [FromPageEnum.CustomerList]: company,
}

/** Adds "全部" to the rows of callers with their own field names. Other callers pass rows that are ready to show. */
export function selectorRows(
  rows: (object | null)[] | null = [],
  source?: string,
  listType?: number | string,
): SelectorRow[] {
  // An unknown or missing source finds no entry in the table, and `fields` stays undefined.
  const fields =
    source !== FromPageEnum.RiskControlManagementList
      ? fieldsOf[source ?? '']
      : same(listType, ListTypeEnum.Company)
        ? company
        : same(listType, ListTypeEnum.Department)
          ? department
          : undefined
  // The default of the parameter covers only undefined, so null is caught here.
  const filled = (rows ?? []).filter((row) => row !== null)
  if (!fields) return filled as SelectorRow[]
  const [value, text] = fields
  // 全部 is built with the caller's own field names, so that it passes through the same mapping. It
  // comes first, with an empty value, even if there are no rows.
  const own = [{ [value]: '', [text]: '全部' }, ...filled] as Record<string, Code>[]
  return own.map((row) => ({ sValue: row[value]!, sText: row[text] as string }))
}
