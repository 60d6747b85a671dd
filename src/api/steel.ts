import { http } from '@/common/http'
import type { Code, Id } from '@/common/types'

/** Type and number of each kind of plant. 0 means that the field wasn't filled in. */
type Plants = Partial<
  Record<`${'sinter' | 'coking' | 'furnace' | 'convertor' | 'mill'}${'Type' | 'Quantity'}`, string | number>
>

/** Findings about a customer's steel mill. */
export interface SteelMill extends Plants {
  id: Id
  steelCode?: string
  deviceOwnership?: Code
  proCstmrSteelLoadList?: { variety?: string; capacity?: string; production?: string; workRate?: string }[]
  sourceCost?: string
  investmentMoney?: string
  preOutput?: string
  electricitySelfRate?: string
  cashFlow?: string
  saleCostRadius?: string
  brandRecognitionDegree?: string
  profitLossInfo?: string
  capitalChainInfo?: string
  financeReport?: string
  motive?: string
  continueEvaluate?: string
  patternReport?: string
}

/** A sheet about a steel mill, and the investigation that it belongs to. */
export interface SteelSheet {
  cstmrInvest?: {
    customerName?: string
    createDepName?: string
    investigatorName?: string
    investigatorMobile?: string
    investDate?: string | number
    investStatusDesc?: string
  }
  cstmrSteel?: SteelMill
}

export const findSteelInfoByInvestId = (investId: Id) =>
  http.get<SteelSheet | null>(
    'api/crm/customer/findSteelInfoByInvestId',
    { investId },
    { token: true, stamp: true, needs: 'investId' },
  )
