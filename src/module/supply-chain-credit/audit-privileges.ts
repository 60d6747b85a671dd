/** Privilege that allows a user to audit, by status of the application. */
export const auditPrivileges = {
  75: 'logistics-finance-law-auditing',
  80: 'person-threeLevel-liable-confirm',
  100: 'logistics-finance-auditing',
  120: 'logistics-department-manager-auditing',
} as const
