/*
 * Derives sample guarantees from the credits whose hasGuarantee is '1'. Both guarantees of a
 * credit share its terms, and the one by a customer also refers to an investigation of that
 * guarantor if there is one.
 */
import type { Guarantee } from '@/api/credit'
import type { Credit } from './credits'
import type { Customer } from './customers'
import { daysAgo } from './days'
import type { Investigation } from './investigations'
import type { LogisticsCredit } from './logistics-credits'

export interface StoredGuarantee extends Guarantee {
  id: number
  creditId: number
  /** Securities that the customer itself gives: 1 if there are any. */
  creditLogisticsInfo: { hasPledge: number; hasMortgage: number }
}

/** Two guarantors for each credit with a guarantee: a person and another customer. */
export const createGuarantees = (
  credits: (Credit | LogisticsCredit)[],
  customers: Customer[],
  investigations: Investigation[],
): StoredGuarantee[] =>
  credits
    .filter(({ hasGuarantee }) => hasGuarantee === '1')
    .flatMap(({ id: creditId, customerId: owner, applyMoney }, index) => {
      // The owner is left out so that no customer guarantees its own credit. Index 8 picks
      // position 3, as 32 % 29 is 3. With fewer than 29 other customers some positions would be
      // empty and the destructuring would throw.
      const { id: customerId, customerName } = customers.filter(({ id }) => id !== owner)[(index * 4) % 29]!
      const investigation = investigations.find((each) => each.customerId === customerId)
      const terms = {
        creditId,
        guaranteeMoney: applyMoney,
        guaranteeExpiryDate: daysAgo([-300, -12, 8, -300, -25, 41][index % 6]!),
        creditLogisticsInfo: { hasPledge: index % 2, hasMortgage: index % 3 ? 0 : 1 },
      }
      // Each credit takes two ids in a row: index 0 gets 20,001 and 20,002, index 1 gets 20,003
      // and 20,004.
      return [
        {
          ...terms,
          id: 20_001 + index * 2,
          customerName: '江予安',
          guaranteeType: 0,
          guaranteeRemarks: '法定代表人',
        },
        {
          ...terms,
          id: 20_002 + index * 2,
          customerId,
          customerName,
          guaranteeType: 1,
          investId: investigation?.id,
          investCode: investigation?.investCode,
        },
      ]
    })
