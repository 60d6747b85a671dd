/*
 * Derives sample contracts from the logistics credits that have an approved amount, alternating
 * between one and two contracts per credit. Number, customer and credit code come from the credit,
 * so the credits must be complete beforehand.
 */
import type { LogisticsContract } from '@/api/logistics-credit'
import { codeOf, daysAgo } from './days'
import type { LogisticsCredit } from './logistics-credits'

export interface StoredContract extends LogisticsContract {
  id: number
  creditCode?: string
}

/** Signed contracts of the credits in force. */
export const createLogisticsContracts = (credits: LogisticsCredit[]): StoredContract[] =>
  credits
    .filter(({ approveMoney }) => approveMoney)
    .flatMap((credit, index) =>
      Array.from({ length: 1 + (index % 2) }, (_, contractIndex) => {
        // Two ids are reserved per credit, which keeps them unique: the first credit uses 51001
        // and leaves 51002 free, the second uses 51003 and 51004.
        const id = 51_001 + index * 2 + contractIndex
        return {
          id,
          creditCode: credit.creditCode,
          contractNo: codeOf('CC', id, credit.createDate),
          logisticsContractType: contractIndex + 1,
          pledgeExpiryDate: daysAgo(-240),
          contactPhone: `139${id}608`,
          customerName: credit.customerName,
          chargeStandard: contractIndex ? '装卸费 12 元/吨' : '仓储费 0.35 元/吨·天，入库首 7 天免收',
          remarks: contractIndex ? '' : '按年续签，随行情调整收费标准。',
          contractStatusName: '复核通过',
          sealFile: contractIndex,
          auditRemarks: contractIndex ? '' : '盖章页清晰，条款与模板一致。',
        }
      }),
    )
