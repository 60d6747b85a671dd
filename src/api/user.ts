import type { CrmDictEntry, PrivilegeEntry } from '@/common/app'
import { http, listIn, listOf, withTokenAndTime, pageOf, RequestFailure } from '@/common/http'
import type { Code, Id, OperationResult } from '@/common/types'

/** A user as the server describes him. */
export interface UserRecord {
  id: Id
  /** The person's name: "沈国梁". */
  userName?: string
  /** The account name. */
  loginName?: string
  mobile?: string
  company?: { id: Id; companyName?: string }
  sysDep?: { id: Id; depName?: string }
  grade?: Code
  officeidforapp?: Id
}

/**
 * The signed-in user, or the one whose token is passed. An answer without an id throws: with it the app would forget who is
 * signed in.
 */
export async function getUserForMb(as?: string): Promise<UserRecord | null> {
  const path = 'api/crm/user/getUserForMb'
  const user = await http.post<UserRecord | null>(path, {}, { ...withTokenAndTime, timeout: 15_000, as })
  if (user !== null && !user.id) throw new RequestFailure('parsererror', path)
  return user
}

export const getCrmDictListData = () =>
  http.post<CrmDictEntry[] | null>('api/crm/user/getCrmDictListData').then(listIn)

export const getPrivilegeList = () =>
  http.post<PrivilegeEntry[] | null>('api/crm/user/getPrivilegeList').then(listIn)

export const getUserById = (userId: Id) =>
  http.post<UserRecord | null>('api/crm/user/getUserById', { userId }, { stamp: true, needs: 'userId' })

/* Passwords */

/** Sends a code to the phone by text message. The returned `token` is needed to set the new password. */
export const getSmsRandomCode = (phone: string) =>
  http.post<{ token?: string }>('api/crm/user/getSmsRandomCode', { phone }, { timeout: 120_000 })

export const updatePasswordByPhone = (fields: {
  phone: string
  password: string
  token: string
  code: string
}) => http.post<OperationResult>('api/crm/user/updatePasswordByPhone', fields, { timeout: 120_000 })

/* Sign-ins */

export interface SignIn {
  id: Id
  /** Missing if the user's account was deleted. */
  createBy?: UserRecord
  createDate?: string
  loginType?: Code
}

/** A user with the number of his sign-ins. */
export interface SignInCount extends UserRecord {
  loginCount: number
  lastLoginDate?: string
}

export interface SignInQuery {
  userName: string
  companyId: Id
  depId: Id
  /** Only for `findListForMb`. */
  loginType?: Code
  orderBy: 'desc' | 'asc'
  pageNo: number
  pageSize: number
}

/** Sign-ins, ordered by time. */
export const findListForMb = (query: SignInQuery) =>
  pageOf<SignIn>(http.post('api/crm/user/findListForMb', { ...query }, { timeout: 20_000 }))

/** Users, ordered by the number of their sign-ins. */
export const findByCustomerIdForMb = (query: SignInQuery) =>
  pageOf<SignInCount>(http.post('api/crm/user/findByCustomerIdForMb', { ...query }, { timeout: 20_000 }))

/** Sign-ins of one user. */
export const findSignInsOf = (userId: Id) =>
  pageOf<SignIn>(http.post('api/crm/user/findListForMb', { userId }, { stamp: true }))

/* Organisation: divisions with their companies, and these with their departments */

export interface Office {
  id: Id
  officeName?: string
  officeCode?: string
}

export interface Company {
  id: Id
  companyName?: string
  companyShortname?: string
  companyCode?: string
}

export interface Department {
  id: Id
  depName?: string
  depCode?: string
}

export interface OrgUnitSet {
  Office?: Office[]
  Company?: Company[]
  SysDep?: Department[]
}

export interface UserEntry {
  id: Id
  userName: string
  loginName: string
}

export const findOffices = () => listOf<Office>(http.get('api/crm/user/findOffices', {}, withTokenAndTime))

/** Companies for the filters of lists. */
export const findCompanys = (companyId?: Id) =>
  listOf<Company>(
    http.get('api/crm/user/findCompanys', companyId === undefined ? {} : { companyId }, withTokenAndTime),
  )

export const findAllCompanys = () =>
  listOf<Company>(http.get('api/crm/user/findAllCompanys', {}, withTokenAndTime))

export const getCompanysByOfficeID = (officeId: Id) =>
  listOf<Company>(http.get('api/crm/user/getCompanysByOfficeID', { officeId }, withTokenAndTime))

/**
 * Departments for the filters of lists. Lists of people and of logistics investigations use `findAllDeps` instead.
 */
export const findDeps = () => listOf<Department>(http.get('api/crm/user/findDeps', {}, withTokenAndTime))

/** Departments for the filters of risk control. */
export const findDepsForRisk = () =>
  listOf<Department>(http.post('api/crm/user/findDepsForRisk', {}, { token: true, timeout: 10_000 }))

export const findAllDeps = () =>
  listOf<Department>(http.get('api/crm/user/findAllDeps', {}, withTokenAndTime))

/** Departments of a company, for the filters of lists. */
export const getDepsByCompanyId = (companyId: Id, officeId?: Id) =>
  listOf<Department>(
    http.get(
      'api/crm/user/getDepsByCompanyId',
      officeId === undefined ? { companyId } : { companyId, officeId },
      withTokenAndTime,
    ),
  )

export const getAllDepsByCompanyId = (companyId: Id, officeId?: Id) =>
  listOf<Department>(
    http.get(
      'api/crm/user/getAllDepsByCompanyId',
      officeId === undefined ? { companyId } : { companyId, officeId },
      withTokenAndTime,
    ),
  )

/** Divisions, companies and departments in one request. */
export const findOrgs = () => http.get<OrgUnitSet>('api/crm/user/findOrgs', {}, withTokenAndTime)

/** All users of the group. There are thousands. */
export const getListAllUser = () =>
  listOf<Pick<UserEntry, 'id' | 'userName'>>(http.post('api/crm/user/getListAllUser'))

/** Users whose name contains a text; an empty text finds all. */
export const getInterviewPperson = (userName: string) =>
  listOf<UserEntry>(http.post('api/crm/user/getInterviewPperson', { userName }, { token: true }))

export const getInterviewPpersonsByIds = (ids: Id[]) =>
  listOf<UserEntry>(http.post('api/crm/user/getInterviewPpersonsByIds', { ids: ids.join(',') }))

export const getUsersByDep = (depId: Id) =>
  listOf<UserEntry>(http.get('api/crm/user/getUsersByDep', { depId }, { stamp: true, needs: 'depId' }))

/** Users of the signed-in user's company. */
export const getUsersByCompany = () =>
  listOf<UserEntry>(http.get('api/crm/user/getUsersByCompany', {}, { stamp: true }))

/* Approval logs */

/** One step in the approval log of a record. */
export interface ApprovalLogEntry {
  createBy?: { userName?: string; sysDep?: { depName?: string } }
  createDate?: string
  operateName?: string
  logDesc?: string
  /** The client that it was done with; empty for the web client. */
  remarks?: string
}

export interface LogQuery {
  busiId: Id
  /** Kind of record: "type_credit". */
  operateType: string
  isFCAudit?: boolean
}

export const findLogById = (query: LogQuery) =>
  listOf<ApprovalLogEntry>(
    http.get('api/crm/user/findLogById', { ...query }, { ...withTokenAndTime, needs: 'busiId' }),
  )

/** Approval log of a request to return quota to the pool. */
export const getLogDetialByProquotaList = (query: LogQuery) =>
  listOf<ApprovalLogEntry>(
    http.post('api/crm/user/getLogDetialByProquotaList', { ...query }, { stamp: true, needs: 'busiId' }),
  )
