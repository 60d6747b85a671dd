import type { FinanceCreditRow } from '@/api/customer-credits'
import type { Credit } from './credits'
import { codeOf, daysAgo } from './days'
import type { Warehouse } from './warehouses'

export interface FinanceCredit extends Omit<FinanceCreditRow, 'reqId'> {
  id: number
  reqCode: string
  customerId: number
  customerName: string
  createDate: string
}

const banks = ['中国工商银行苏州分行', '中国农业银行无锡分行', '交通银行上海市分行']

/** Banks finance goods in supervised warehouses for customers who have a credit; the latest stand first. */
export const createFinanceCredits = (credits: Credit[], warehouses: Warehouse[]): FinanceCredit[] =>
  credits
    .filter(({ creditStatus }) => creditStatus === 10)
    .map((credit, index) => {
      const { creditCode, customerId, customerName, depName, hasGuarantee } = credit
      const id = 40_001 + index
      const createDate = daysAgo(index * 13 + 4)
      const isPassed = index % 3 === 0
      const applyMoney = [1500, 2400.5, 600][index % 3]!
      return {
        id,
        reqCode: codeOf('JR', id, createDate),
        customerId,
        customerName,
        createDate,
        statusDesc: isPassed ? '审批通过' : ['', '物流部审核', '主办和协办责任人审核'][index % 3],
        applyMoney,
        approvedMoney: isPassed ? applyMoney : undefined,
        businessup: '岚衡供应链集团有限公司',
        depName,
        cooperateDepName: index % 2 ? '仓储监管部' : '',
        cooperateBankName: banks[index % 3],
        bankCount: (index % 3) + 1,
        cooperationMode: (index % 8) + 1,
        warehouseName: warehouses[index % warehouses.length]!.warehouseName,
        warehouseCount: (index % 2) + 1,
        creditCode,
        hasGuarantee: Number(hasGuarantee),
      }
    })
