import { page } from '@/host/pages'
import type { Code, Id, Turned } from '@/common/types'

export const tradeNavigation = page('client-trade-mgt/trade-navigation')

/** A year's sales, month by month, below one unit. Without `willShow` nothing leads back. */
interface OfOffice {
  officeId?: Id
  officeName?: string
  year?: Code
  willShow?: boolean
}
const ofOffice = (address: string, more = {}) =>
  page<OfOffice & { turned?: Turned }>(`client-trade-mgt/${address}`, {
    key: ['officeId', 'year'],
    file: 'client-trade-mgt/client-trade-mgt',
    setting: 'office',
    ...more,
  })
export const clientTradeMgt = ofOffice('client-trade-mgt')
export const clientTradeMgtH = ofOffice('client-trade-mgt-h', { turned: true, fresh: true })

const file = 'client-trade-mgt/client-trade-mgt'
export const clientTradeMgt2 = page<{ companyId: Id; companyName?: string; year?: Code }>(
  'client-trade-mgt/client-trade-mgt-2',
  { key: ['companyId', 'year'], file, setting: 'company' },
)
export const clientTradeMgt3 = page<{ depId: Id; depName?: string; year?: Code }>(
  'client-trade-mgt/client-trade-mgt-3',
  { key: ['depId', 'year'], file, setting: 'department' },
)
