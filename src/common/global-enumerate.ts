/** Window ids of pages that open the shared picker. The id decides whether it lists units, companies or departments. */
export const FromPageEnum = {
  Credit: '../../credit/html/credit',
  CreditList: 'credit-list',
  CustomerList: '../../customer/customer-list/html/customer-list',
  ClientOverdueSum: 'client-overdue-sum',
  LogisticsCredit: 'logistics-credit-tab',
  LogisticsCreditList: 'logistics-credit-list',
  RiskControlManagementList: 'risk-control-management-list',
  OverdueMain: 'overdue-main',
  OverdueReceivables: 'receivables-summary',
  OverdueAdvancePayment: 'advance-payment-summary',
  OverdueShipments: 'thirty-days-send-goods',
  OverdueEstimate: 'thirty-days-estimate',
  OverdueInventory: 'sixty-days-inventory',
} as const

/** The levels of the organisation. */
export const ListTypeEnum = { Office: 1, Company: 2, Department: 3 } as const

export const MessageTypeEnum = {
  Remind: '1',
  Read: '2',
  Notice: '3',
  Prompting: '4',
  Report: '5',
  MeetingId: '6',
} as const

/** From where a detail page was opened: a message list or a push notification. */
export const FromSourceEnum = {
  MessageRemind: 1,
  MessageRead: 2,
  NotifyRemind: 3,
  NotifyRead: 4,
  NotifyPrompting: 5,
} as const

/** Tabs of the logistics investigation lists, done and pending. */
export const LogisticsInvestigateTabIndexEnum = {
  InvestProcessed: 0,
  InvestReportProcessed: 1,
  InventoryProcessed: 2,
  WarehouseProcessed: 3,
  InvestPending: 4,
  InvestReportPending: 5,
  InventoryPending: 6,
  WarehousePending: 7,
} as const

/** Kinds of records that messages and files belong to. */
export const BusiTypeEnum = {
  PRO_CREDIT_BASIC_INFO: 'pro_credit_basic_info',
  PRO_CSTMR_REQUISITION: 'pro_cstmr_requisition',
  PRO_CSTMR_INTERVIEW_TASK: 'pro_cstmr_interview_task',
  PRO_CSTMR_INTERVIEW_DETAIL: 'pro_cstmr_interview_detail',
  PRO_CSTMR_INVEST: 'pro_cstmr_invest',
  PRO_OVERDUE: 'pro_overdue',
  PRO_CREDIT_RISK_CTRL: 'pro_credit_risk_ctrl',
  PRO_CREDIT_RISK_MEETING: 'pro_credit_risk_meeting',
  PRO_CREDIT_LOGISTICS_INFO: 'pro_credit_logistics_info',
  PRO_LOGISTICS_INVEST: 'pro_logistics_invest',
  PRO_LOGISTICS_WAREHOUSE: 'pro_logistics_warehouse',
  PRO_LOGISTICS_INVEST_REPORT: 'pro_logistics_invest_report',
  PRO_LOGISTICS_INVENTORY: 'pro_logistics_inventory',
  PRO_LOGISTICS_INTERVIEW_DETAIL: 'pro_logistics_interview_detail',
  PRO_DAILY_REPORT_DETAIL: 'pro_daily_report_detail',
  PRO_MANAGEMENT_MEETING: 'pro_management_meeting',
  PRO_QUOTA_RECYCLE: 'pro_quota_recycle',
  PRO_RISK_MEETING_ONLINE: 'pro_risk_meeting_online',
  PRO_CREDIT_TEMPORARY_QUOTA: 'pro_credit_temporary_quota',
  PRO_CSTMR_INTERVIEW_APPLICATION: 'pro_cstmr_interview_application',
  PRO_CREDIT_TEMPORARY: 'pro_credit_temporary',
  PRO_LOGISTICS_INVEST_APPLY: 'pro_logistics_invest_apply',
  PRO_GRADE_MAIN: 'pro_grade_main',
  PRO_LOGISTICS_CONTRACT_SUPPLIER: 'pro_logistics_contract_supplier',
  PRO_LOGISTICS_OA_CONTRACT: 'pro_logistics_oa_contract',
  PRO_CREDIT_CHAIN: 'pro_credit_chain',
  PRO_LOGISTICS_FINANCE_CREDIT: 'pro_logistics_finance_credit',
} as const
