import { auditedLogisticsCredits } from './company'
import { customerOf, recordsOf } from './customer'
import { paged, select, type Operations } from './operation'

export const logisticsCredit: Operations = {
  findAuditedLogisticsCreditPage: auditedLogisticsCredits.page,
  getAuditedLogisticsCreditStatics: auditedLogisticsCredits.sums,
  getCustomerLogisticsManualPage: ({ data, fields }) =>
    paged(
      select(recordsOf(data.logisticsCredits, customerOf(data, fields.customerId)), fields, {
        queryYearForMB: ({ createDate }, year) => createDate.startsWith(year),
      }),
      fields,
    ),
}
