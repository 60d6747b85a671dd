import type { PrivilegeEntry } from '@/common/app'

export type Role = 'manager' | 'leader' | 'risk' | 'logistics' | 'boss' | 'nobody'

const everyone: Role[] = ['manager', 'leader', 'risk', 'logistics', 'boss']

/** Each privilege with its name and the roles that have it. */
const privileges: Record<string, [name: string, roles: Role[]]> = {
  customer: ['日程管理', everyone],
  'customer-credit': ['授信管理', ['manager', 'leader', 'risk', 'boss']],
  'user-management': ['用户管理', ['manager', 'leader', 'boss']],
  'supervise-list': ['督办管理', ['leader', 'boss']],
  'cstmr:itviewSpecial:readOnly': ['督办查看', ['leader']],
  'cstmr:itviewSpecial:admin': ['督办维护', ['boss']],
  'create-visitor': ['创建走访表', ['manager', 'leader']],
  'customer-interview': ['走访统计', ['leader', 'boss']],
  warehouse: ['物流管理', ['logistics', 'boss']],
  'logistics-invest': ['盘点图片', ['logistics']],
  'logistics-credit': ['物流授信', ['logistics', 'risk', 'boss']],
  'industry-database-view': ['行业数据', ['leader', 'boss']],
  'merchant-proPurchaseSale-view': ['客商分析', ['leader', 'boss']],
}

export const privilegesOf = ({ role }: { role: Role }): PrivilegeEntry[] =>
  Object.entries(privileges)
    .filter(([, [, roles]]) => roles.includes(role))
    .map(([permission, [name]]) => ({ name, permission }))
