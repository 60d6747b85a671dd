import type { TradeGroupFlag, TradeUnit } from '@/api/trade-report'
import type { Id } from '@/common/types'

/** A level of the organisation in reports on trade. */
export interface TradeLevel {
  flag: TradeGroupFlag
  unit: string
  name: 'officeName' | 'companyName' | 'depName'
  /** Returns the ids that the request for a row's customers needs. */
  idsOf(row: TradeUnit): { officeId: Id; companyId: Id; depId: Id }
}

const none = { officeId: '', companyId: '', depId: '' }
export const tradeLevels: TradeLevel[] = [
  {
    flag: 3,
    unit: '事业部',
    name: 'officeName',
    idsOf: ({ officeId = '' }) => ({ ...none, officeId }),
  },
  {
    flag: 1,
    unit: '一级部门',
    name: 'companyName',
    idsOf: ({ companyId = '' }) => ({ ...none, companyId }),
  },
  {
    flag: 0,
    unit: '二级部门',
    name: 'depName',
    idsOf: ({ companyId = '', depId = '' }) => ({ ...none, companyId, depId }),
  },
]
