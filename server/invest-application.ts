/*
 * Lists applications for an investigation, shows one with its files and log, and takes the
 * decision on it. Reading happens directly on the shared data, while a decision is handed to
 * `decide` together with the workflow of these applications. The same workflow's `busiType` picks
 * the attached files in `detail`.
 */
import type { InvestigationApplication } from '@/api/invest-application'
import { customerOf, recordsOf } from './customer'
import { investApplicationWorkflow } from './data/invest-applications'
import { decide } from './decide'
import { byId, paged, type Operations } from './operation'

export const investApplications: Operations = {
  list: ({ data, fields }) =>
    paged(recordsOf(data.investApplications, customerOf(data, fields.customerId)), fields),

  // Gives undefined for an unknown id. Files are matched by the id as requested, log entries by
  // the id of the stored application. Reversing the log leaves `data.logs` in its order, because
  // `filter` has already made a new array.
  detail({ data, fields: { id } }): InvestigationApplication | undefined {
    const apply = byId(data.investApplications, id)
    return (
      apply && {
        apply,
        operateUserName: apply.createName,
        logisticsDirector: apply.logisticsDirector,
        // A customer without a warehouse in the register gets a new one.
        sysWarehouseList: apply.warehouse
          ? []
          : [
              {
                warehouseName: `${apply.customerName}临港库`,
                warehouseType: '普通仓库',
                warehouseStatus: 2,
                provinceName: '江苏省',
                cityName: '苏州市',
                detailAddress: '太仓市浮桥镇新港路 88 号',
              },
            ],
        attachFileList: data.files.filter(
          ({ busiType, busiId }) => busiType === investApplicationWorkflow.busiType && busiId === id,
        ),
        logList: data.logs.filter(({ busiId }) => busiId === apply.id).reverse(),
        updateDate: apply.updateDate,
      }
    )
  },

  audit(ask) {
    const { id, oType, remarks } = ask.fields
    // Only '1' passes; a missing or different `oType` rejects.
    const verdict = oType === '1' ? 'pass' : 'reject'
    return decide(ask, investApplicationWorkflow, byId(ask.data.investApplications, id), verdict, {
      opinion: remarks,
    })
  },
}
