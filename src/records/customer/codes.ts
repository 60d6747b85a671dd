import { codeOptions } from '@/ui/input/fields'

// Codes of customers that the dictionary doesn't hold.

export const customerTypeList = codeOptions('1 客户 2 供应商 3 客商')

/** Some lists tell storage and transport companies apart, by codes of their own. */
export const customerSupplyTypeList = codeOptions('1 客户 2 供应商 30 物流供应商 40 客商')

export const enterpriseNatureList = codeOptions('1 国有控股 2 民营控股 3 外资控股 4 个体经营 5 其他')
