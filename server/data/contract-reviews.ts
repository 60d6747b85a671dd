/*
 * Makes two sets of sample contract reviews, one for suppliers and one for warehouse locations,
 * with a workflow for each. `contractWorkflow` supplies the shared one-step process;
 * `createContractReviews` builds the rows and passes them through `moveTo` with the matching
 * workflow. Both sets come from the same suppliers, so rows at the same position belong to the
 * same customer.
 */
import type { LocationReview, Papers, SupplierReview, WarehouseLocation } from '@/api/logistics-contract'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import type { Person } from './people'
import type { Warehouse } from './warehouses'
import { moveTo, step, type Reviewable, type Workflow } from './workflows'

/**
 * Fields the shared workflow relies on, which both kinds of row must therefore have.
 */
interface Reviewed extends Reviewable {
  customerId: number
  supplierName: string
  status: number
  reviewer: number
}
export type StoredSupplierReview = SupplierReview & Reviewed & { papers: Papers }
export type StoredLocationReview = LocationReview & Reviewed & { oaContractDetailList: WarehouseLocation[] }

const contractWorkflow = <Row extends Reviewed>(busiType: string, busiName: string): Workflow<Row> => {
  // The step refers to the `reviewer` field by name, so each row brings its own reviewer. This one
  // array serves all rows of the workflow; changing it for one row would change it for the others.
  const steps = [step<Row>(1, busiName, 'reviewer')]
  return {
    busiType,
    busiName,
    steps: () => steps,
    otherStatuses: {},
    passed: 2,
    refused: 3,
    statusOf: ({ status }) => status,
    setStatus: (row, status) => (row.status = status),
    message: ({ customerId, supplierName }) => ({ customerId, content: `${supplierName}，合同待复核。` }),
  }
}
export const supplierReviewWorkflow = contractWorkflow<StoredSupplierReview>(
  'pro_logistics_contract_supplier',
  '供应商复核',
)
export const locationReviewWorkflow = contractWorkflow<StoredLocationReview>(
  'pro_logistics_oa_contract',
  '库位复核',
)

/** Contracts with storage companies. Logistics staff compares them with the papers. */
export function createContractReviews(people: Person[], customers: Customer[], warehouses: Warehouse[]) {
  // Throws if no account has the login name `logistics`.
  const reviewer = people.find(({ loginName }) => loginName === 'logistics')!.id
  // With fewer than three matching customers both result lists get shorter, and with none they are
  // empty.
  const suppliers = customers.filter(({ classifySecond }) => classifySecond === '301').slice(0, 3)
  // `index` must be a position in `suppliers`. It also sets id and age: 52001 with index 2 gives
  // id 52003, updated three days ago.
  const reviewed = (id: number, index: number) => {
    const { id: customerId, customerName: supplierName } = suppliers[index]!
    const updateDate = daysAgo(index + 1)
    const createBy = { id: people[12]!.id, userName: people[12]!.userName }
    return { id: id + index, customerId, supplierName, status: 1, reviewer, updateDate, createBy }
  }
  // This term ends 35 days ago and the audited one starts 34 days ago, so they join without a gap.
  const validity = { validityStart: daysAgo(400).slice(0, 10), validityEnd: daysAgo(35).slice(0, 10) }

  // The first row has no contract code and empty papers, while later rows have both, so both cases
  // occur.
  const supplierReviews = suppliers.map((_, index): StoredSupplierReview => {
    const review = reviewed(52_001, index)
    return {
      ...review,
      ...validity,
      auditValidityStart: daysAgo(34).slice(0, 10),
      auditValidityEnd: daysAgo(-331).slice(0, 10),
      contractDate: daysAgo(402).slice(0, 10),
      auditContractDate: daysAgo(36).slice(0, 10),
      auditHasContract: '1',
      contractCode: index ? codeOf('WLHT', review.id, review.updateDate) : '',
      moreContractSupplierName: null,
      abstracts: '仓储服务年度合同',
      contractAlias: null,
      bukrs: '1020',
      depositMoney: 1200.5,
      auditGcdmList: ['G01', 'G02'],
      papers: index ? { hasContract: 0, hasGuarantee: 2 } : {},
    }
  })
  // A supplier without warehouses gets an empty detail list. Its first warehouse has a
  // `warehouseType` but no `auditGcdmRedName`; for further ones it is the other way round.
  const locationReviews = suppliers.map((_, index): StoredLocationReview => {
    const review = reviewed(53_001, index)
    return {
      ...review,
      hasContract: 0,
      hasGuarantee: 1,
      oaContractDetailList: warehouses
        .filter(({ customerId }) => customerId === review.customerId)
        .map(({ id, warehouseName }, warehouseIndex) => ({
          id,
          auditCkdm: `K${id}`,
          warehouseName,
          yWarehouseType: '03',
          warehouseType: warehouseIndex ? null : '03',
          yValidityStart: validity.validityStart,
          yvalidityEnd: validity.validityEnd,
          validityStart: `${daysAgo(34).slice(0, 10)} 00:00:00`,
          validityEnd: `${daysAgo(-331).slice(0, 10)} 00:00:00`,
          provinceName: '江苏省',
          cityName: '苏州市',
          detailAddress: '太仓市港区北环路 18 号',
          auditGcdmBlackName: '岚衡钢贸苏州工厂',
          auditGcdmRedName: warehouseIndex ? '岚衡物流太仓工厂' : null,
          remarks: null,
        })),
    }
  })
  // Status 1 is the workflow's single step, so all rows start out waiting for the reviewer.
  return {
    supplierReviews: supplierReviews.map((review) => moveTo(supplierReviewWorkflow, review, 1)),
    locationReviews: locationReviews.map((review) => moveTo(locationReviewWorkflow, review, 1)),
  }
}
