/*
 * Lists example openings of the finance credit pages, each as a page, its parameters and, where
 * needed, an account. The detail pages take just an id, but the audit and opinion pages need the
 * whole application, which `application` loads.
 */
import { examples } from '@/host/examples'
import { getFinanceDetail } from '@/api/finance-credit'
import {
  capitalDepartmentOpinion,
  customerDepartmentOpinion,
  financeCollectList,
  financeCommonAudit,
  financeList,
  financeListH,
  financeRiskInfo,
  liableAudit,
  liableAuditNew,
  logisticsFinanceDetail,
} from './pages'

/**
 * Returns a function, so the application is requested when the example needs it, not when this
 * module loads. The id must exist on the server.
 */
const application = (id: number) => async () => ({ detail: (await getFinanceDetail(id))! })

export default examples(
  [financeCollectList],
  [logisticsFinanceDetail, { bussId: 40_001 }],
  [financeRiskInfo, { bussId: 40_002, curIdx: 1 }],
  [logisticsFinanceDetail, { bussId: 40_001, curIdx: 3 }],
  [financeList, {}],
  [financeListH, { cooperationMode: 1 }],
  [financeCommonAudit, application(40_008), 'logistics'],
  [liableAudit, application(40_005), 'jiangxiaotang'],
  [liableAuditNew, application(40_006), 'chengruogu'],
  [customerDepartmentOpinion, application(40_002)],
  [capitalDepartmentOpinion, application(40_003), 'risk'],
  [capitalDepartmentOpinion, application(40_004), 'risk'],
)
