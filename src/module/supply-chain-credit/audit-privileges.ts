/** Whoever has the privilege may audit at these steps. */
export const auditPrivileges = {
  75: 'logistics-finance-law-auditing',
  80: 'person-threeLevel-liable-confirm',
  100: 'logistics-finance-auditing',
  120: 'logistics-department-manager-auditing',
} as const
