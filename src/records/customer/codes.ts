import { codeOptions } from '@/ui/input/fields'

// Codes of customers that the server's dictionary doesn't contain.

export const customerTypeList = codeOptions('1 客户 2 供应商 3 客商')

/** For lists in which logistics suppliers have a code of their own. */
export const customerSupplyTypeList = codeOptions('1 客户 2 供应商 30 物流供应商 40 客商')

export const enterpriseNatureList = codeOptions('1 国有控股 2 民营控股 3 外资控股 4 个体经营 5 其他')
