/*
 * Decides what a user may do, from his role alone. One table maps each privilege to a display name
 * and the roles that have it. `mayUse` looks up a single privilege there, and `privilegesOf`
 * collects all those of a role. Both read the same table, so a check and the list given out for a
 * role agree, and a change to a row affects both at once. Nothing here depends on the user's unit
 * or on a particular record, so such limits have to be applied by the caller.
 */
import type { PrivilegeEntry } from '@/common/app'
import type { Privilege } from '@/common/privileges'

/**
 * The role `nobody` stands in no row of the table: `mayUse` is false for it whatever the
 * privilege, and `privilegesOf` returns an empty list. A new role starts out the same way until it
 * is added to the lists or rows below.
 */
export type Role = 'manager' | 'leader' | 'risk' | 'logistics' | 'boss' | 'nobody'

/**
 * Despite its name this leaves out `nobody`. Adding that role here would give it the `customer`
 * privilege.
 */
const everyone: Role[] = ['manager', 'leader', 'risk', 'logistics', 'boss']
/**
 * Leaves out `risk` and `logistics`. Rows that are also meant for risk staff put `'risk'` in front
 * and spread this list after it.
 */
const trade: Role[] = ['manager', 'leader', 'boss']
/**
 * A part of `trade`, without `manager`. Many rows share this list, either directly or spread into
 * a longer one, so adding a role here widens all of them together. To open a single privilege to
 * another role, change its own row instead.
 */
const leaders: Role[] = ['leader', 'boss']

/** Privileges with their names and the roles that have them. */
const privileges: Record<Privilege, [name: string, roles: Role[]]> = {
  // Home
  customer: ['日程管理', everyone],
  'customer-credit': ['授信管理', ['manager', 'leader', 'risk', 'boss']],
  warehouse: ['物流管理', ['logistics', 'boss']],
  'logistics-credit': ['物流授信', ['logistics', 'risk', 'boss']],
  'logistics-invest': ['盘点图片', ['logistics']],
  'industry-database-view': ['行业数据', leaders],
  'merchant-proPurchaseSale-view': ['客商分析', leaders],
  'user-management': ['用户管理', trade],
  'company-management': ['公司管理', leaders],

  // Supervision and warnings
  'supervise-list': ['督办管理', leaders],
  'cstmr:itviewSpecial:readOnly': ['督办查看', ['leader']],
  'cstmr:itviewSpecial:admin': ['督办维护', ['boss']],
  'cstmr:proLogisticsInterviewSupervise:manager': ['物流督办维护', ['logistics', 'boss']],
  'risk-control-management': ['风控管理', ['risk', ...leaders]],
  'risk-guarantee-management': ['担保到期', ['risk', ...trade]],
  'risk-warehouse-management': ['库存超额', ['risk', 'logistics', 'boss']],
  'risk-over-occupy-management': ['占用超额', ['risk', 'boss']],
  'monitor-to-auditor': ['上报客户部', ['manager', 'leader']],
  'monitor-to-leader': ['上报公司领导', ['risk', 'leader']],

  // Customers
  'customer-operation-quality-report': ['客户运营质量', trade],
  'contact-viewall': ['查看全部联系人', leaders],
  'credit-report': ['信用报告', ['risk', ...trade]],
  'stpass-auditing': ['贸易客商审核', ['manager']],
  'lgstpass-auditing': ['物流客商审核', ['logistics']],
  'grade-proGradeMain-customer': ['客户评分审核', ['manager']],
  'grade-proGradeMain-admin': ['全部评分', leaders],

  // Visits and credit investigations
  'create-visitor': ['创建走访表', ['manager', 'leader']],
  'create-visitor-mission': ['下达走访任务', leaders],
  'customer-inspect': ['客户资信', ['manager', 'leader']],
  'customer-interview': ['走访统计', leaders],
  'assign-task': ['指派走访任务', leaders],
  'modify-task': ['修改走访任务', leaders],
  'delete-task': ['删除走访任务', leaders],
  'reply-task': ['回复走访任务', ['manager', 'leader']],
  'direct-reply-task': ['直接回复走访任务', ['manager', 'leader']],
  'submit-to-interview': ['提交走访表', ['manager', 'leader']],
  'review-to-interview': ['复核走访表', leaders],
  'interview-to-review': ['复核历史走访表', leaders],
  'create-inspect': ['创建资信调查表', ['manager', 'leader']],
  'submit-to-invest': ['提交资信调查表', ['manager', 'leader']],
  'review-to-invest': ['复核资信调查表', leaders],

  // Steps of a credit application
  'business-confirm': ['业务经办确认', ['manager']],
  'person-threeLevel-liable-confirm': ['客户岗初审', ['risk']],
  'person-twoLevel-liable-confirm': ['二级部门责任人确认', ['manager', 'leader']],
  'person-liable-confirm': ['一级责任人确认', ['manager', 'leader']],
  'customer-management-auditing': ['客户管理部审核', ['manager']],
  'customer-management-manager-auditing': ['客户管理部经理审核', ['leader']],
  'law-auditing': ['法务审核', ['risk']],
  'risk-management-leader-auditing': ['风控小组长审核', ['risk']],
  'business-unit-leader-auditing': ['事业部分管总审核', ['boss']],
  'business-unit-assist-auditing': ['事业部总经理审核', ['boss']],
  'general-manager-auditing': ['总经理审核', ['boss']],
  'credit-temp-edit': ['临时额度经办', ['manager', 'leader']],
  'credit-temp-audit': ['临时额度审核', ['risk']],

  // Steps of a logistics credit application
  'person-liable-auditing': ['一级部门责任人审核', ['leader']],
  'logistics-toInside-auditing': ['业务经办确认', ['logistics']],
  'logistics-department-auditing': ['物流部审核', ['logistics']],
  'logistics-department-manager-auditing': ['物流部经理审核', ['logistics']],
  'logistics-lhLgst-auditing': ['岚衡物流责任人审核', ['logistics']],
  'logistics-resource-auditing': ['资源拓展部专家审核', ['logistics']],
  'logistics-office-business-auditing': ['事业部商务主管审核', ['leader']],
  'logistics-office-lgstSup-auditing': ['事业部物流主管审核', ['logistics']],
  'logistics-office-manger-auditing': ['事业部运管中心负责人审核', ['leader']],
  'lh-lgst-risk-auditing': ['岚衡物流风控专员审核', ['risk']],
  'first-risk-leader-auditing': ['一级风控小组长审核', ['risk']],
  'second-risk-leader-auditing': ['二级风控小组长审核', ['risk']],
  'business-unit-general-auditing': ['事业部分管总审核', ['boss']],
  'logistics-general-manager-auditing': ['总经理审核', ['boss']],

  // Steps of a logistics finance credit
  'logistics-finance-customer-auditing': ['客户部发表意见', ['manager']],
  'logistics-finance-capital-auditing': ['资金部发表意见', ['risk']],
  'logistics-finance-manage-auditing': ['管理部审核', ['boss']],
  'logistics-finance-auditing': ['物流部审核', ['logistics']],
  'logistics-finance-law-auditing': ['法务审核', ['risk']],

  // Warehouses and their records
  'create-invest': ['创建储运调查表', ['logistics']],
  'create-investigate-report': ['创建考察报告', ['logistics']],
  'create-inventory': ['创建盘点报告', ['logistics']],
  'create-logistics-interview': ['创建物流走访表', ['logistics']],
  'create-logistics-daily_track': ['创建日常跟踪表', ['logistics']],
  'inventory-imgList': ['查看盘点图片', ['logistics', 'boss']],
  'review-invest': ['复核储运调查表', ['logistics', 'leader']],
  'review-investigate-report': ['复核考察报告', ['logistics']],
  'review-inventory': ['复核盘点报告', ['logistics']],
  'review-warehouse-info': ['复核仓库信息', ['logistics']],
  'review-logistics-interview': ['复核物流走访表', ['logistics']],
  'logisticsInventory-operatorReview': ['盘点经办复核', ['logistics']],
  'logisticsInventory-managerReview': ['盘点经理复核', ['boss']],

  // Reports
  business: ['经营报表', leaders],
  'trade-statistics-day': ['销售日报', trade],
  'operation-quality': ['运营质量', leaders],
  'receivable-report': ['应收款', trade],
  'overdue-receivables-daily': ['逾期应收日报', trade],
  'customer-overdue': ['逾期三项资金', trade],

  // Pages of companies and divisions
  'company-transaction-report': ['部门交易重量', leaders],
  'company-customer-interview': ['部门客户走访', leaders],
  'company-customer-credit': ['部门客户授信', leaders],
  'company-customer-invest': ['部门资信调查', leaders],
  'company-logistics-credit': ['部门物流授信', leaders],
  'company-logistics-invest': ['部门储运调查', leaders],
  'company-logistics-interview': ['部门物流走访', leaders],
  'company-receivable-report': ['部门应收款', leaders],
  'company-operation-quality': ['部门运营质量', leaders],
  'office-transaction-report': ['事业部交易重量', ['boss']],
  'office-customer-interview': ['事业部客户走访', ['boss']],
  'office-customer-credit': ['事业部客户授信', ['boss']],
  'office-customer-invest': ['事业部资信调查', ['boss']],
  'office-logistics-credit': ['事业部物流授信', ['boss']],
  'office-logistics-invest': ['事业部储运调查', ['boss']],
  'office-logistics-interview': ['事业部物流走访', ['boss']],
  'office-receivable-report': ['事业部应收款', ['boss']],
  'office-operation-quality': ['事业部运营质量', ['boss']],
}

/**
 * The `Record` type demands a row for every `Privilege`, so the lookup needs no fallback. A string
 * forced into that type without having a row would throw here instead of returning false. The
 * parameter asks for nothing but a role, so a whole `Person` can be passed. For example,
 * `review-to-interview` is true for a leader and false for a manager, because its row uses
 * `leaders`.
 */
export const mayUse = ({ role }: { role: Role }, privilege: Privilege): boolean =>
  privileges[privilege][1].includes(role)

/**
 * Filters the whole table by role and keeps the name and the key of each row, in table order. For
 * `logistics` the list starts with `customer`, skips `customer-credit` and goes on with
 * `warehouse`. Names are not unique: 法务审核, for example, belongs to both `law-auditing` and
 * `logistics-finance-law-auditing`. Code that tests for a privilege therefore has to compare
 * `permission`, not `name`.
 */
export const privilegesOf = ({ role }: { role: Role }): PrivilegeEntry[] =>
  Object.entries(privileges)
    .filter(([, [, roles]]) => roles.includes(role))
    .map(([permission, [name]]) => ({ name, permission }))
