import type { CrmDictEntry, PrivilegeEntry } from '@/common/app'
import { http, listIn, listOf, withTokenAndTime, pageOf, RequestFailure } from '@/common/http'
import type { Code, Id, OperationResult } from '@/common/types'

/** The server's record of a person. */
export interface UserRecord {
  id: Id
  /** The person's name. */
  userName?: string
  /** The account. */
  loginName?: string
  mobile?: string
  company?: { id: Id; companyName?: string }
  sysDep?: { id: Id; depName?: string }
  grade?: Code
  officeidforapp?: Id
}

/** The signed-in user. An answer without an id is none: the app would forget who that is. */
export async function getUserForMb(): Promise<UserRecord | null> {
  const path = 'api/crm/user/getUserForMb'
  const user = await http.post<UserRecord | null>(path, {}, { ...withTokenAndTime, timeout: 15_000 })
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

/** Sends a code to the phone. The answer ties the new password to it. */
export const getSmsRandomCode = (phone: string) =>
  http.post<{ token?: string }>('api/crm/user/getSmsRandomCode', { phone }, { timeout: 120_000 })

export const updatePasswordByPhone = (fields: {
  phone: string
  password: string
  token: string
  code: string
}) => http.post<OperationResult>('api/crm/user/updatePasswordByPhone', fields, { timeout: 120_000 })

/* Sign-ins */

/** One sign-in. */
export interface SignIn {
  id: Id
  /** Missing for somebody whose account is gone. */
  createBy?: UserRecord
  createDate?: string
  loginType?: Code
}

/** A person with the number of sign-ins. */
export interface SignInCount extends UserRecord {
  loginCount: number
  lastLoginDate?: string
}

export interface SignInQuery {
  userName: string
  companyId: Id
  depId: Id
  /** Only for the latest sign-ins. */
  loginType?: Code
  orderBy: 'desc' | 'asc'
  pageNo: number
  pageSize: number
}

/** The latest sign-ins, by their time. */
export const findListForMb = (query: SignInQuery) =>
  pageOf<SignIn>(http.post('api/crm/user/findListForMb', { ...query }, { timeout: 20_000 }))

/** The people, by the number of their sign-ins. */
export const findByCustomerIdForMb = (query: SignInQuery) =>
  pageOf<SignInCount>(http.post('api/crm/user/findByCustomerIdForMb', { ...query }, { timeout: 20_000 }))

/** The sign-ins of one person. */
export const findSignInsOf = (userId: Id) =>
  pageOf<SignIn>(http.post('api/crm/user/findListForMb', { userId }, { stamp: true }))

/* The organisation: divisions, their companies, their departments */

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

/** The companies that list filters offer. */
export const findCompanys = (companyId?: Id) =>
  listOf<Company>(
    http.get('api/crm/user/findCompanys', companyId === undefined ? {} : { companyId }, withTokenAndTime),
  )

export const findAllCompanys = () =>
  listOf<Company>(http.get('api/crm/user/findAllCompanys', {}, withTokenAndTime))

export const getCompanysByOfficeID = (officeId: Id) =>
  listOf<Company>(http.get('api/crm/user/getCompanysByOfficeID', { officeId }, withTokenAndTime))

/** The departments that filters offer. Only lists of people and of logistics investigations offer `findAllDeps`. */
export const findDeps = () => listOf<Department>(http.get('api/crm/user/findDeps', {}, withTokenAndTime))

/** Those that risk control chooses from. */
export const findDepsForRisk = () =>
  listOf<Department>(http.post('api/crm/user/findDepsForRisk', {}, { token: true, timeout: 10_000 }))

/** Every department. */
export const findAllDeps = () =>
  listOf<Department>(http.get('api/crm/user/findAllDeps', {}, withTokenAndTime))

/** The departments of a company that list filters offer. */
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

/** All three levels at once. */
export const findOrgs = () => http.get<OrgUnitSet>('api/crm/user/findOrgs', {}, withTokenAndTime)

/** Everybody in the group: thousands. */
export const getListAllUser = () =>
  listOf<Pick<UserEntry, 'id' | 'userName'>>(http.post('api/crm/user/getListAllUser'))

/** The people whose name holds a text; an empty text finds all. */
export const getInterviewPperson = (userName: string) =>
  listOf<UserEntry>(http.post('api/crm/user/getInterviewPperson', { userName }, { token: true }))

export const getInterviewPpersonsByIds = (ids: Id[]) =>
  listOf<UserEntry>(http.post('api/crm/user/getInterviewPpersonsByIds', { ids: ids.join(',') }))

export const getUsersByDep = (depId: Id) =>
  listOf<UserEntry>(http.get('api/crm/user/getUsersByDep', { depId }, { stamp: true, needs: 'depId' }))

/** The people of the signed-in user's company. */
export const getUsersByCompany = () =>
  listOf<UserEntry>(http.get('api/crm/user/getUsersByCompany', {}, { stamp: true }))

/* Approval logs */

/** One step of a record's approval. */
export interface ApprovalLogEntry {
  createBy?: { userName?: string; sysDep?: { depName?: string } }
  createDate?: string
  operateName?: string
  logDesc?: string
  /** From where it was done; nothing stands for the office's own client. */
  remarks?: string
}

export interface LogQuery {
  busiId: Id
  /** The kind of record, for instance "type_credit". */
  operateType: string
  isFCAudit?: boolean
}

export const findLogById = (query: LogQuery) =>
  listOf<ApprovalLogEntry>(
    http.get('api/crm/user/findLogById', { ...query }, { ...withTokenAndTime, needs: 'busiId' }),
  )

/** The log of a quota-pool request. */
export const getLogDetialByProquotaList = (query: LogQuery) =>
  listOf<ApprovalLogEntry>(
    http.post('api/crm/user/getLogDetialByProquotaList', { ...query }, { stamp: true, needs: 'busiId' }),
  )
