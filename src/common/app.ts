import { reactive, shallowRef } from 'vue'
import { keepPassword, readPassword } from '@/host/password'
import { nativeStorage, pageStorage, readStored } from '@/host/storage'
import { discardLeftInput } from '@/host/windows'
import { api_url, debug, ws_url } from './settings'
import type { Privilege } from './privileges'
import type { Code, Id } from './types'

/** What a user may do. Pages test `permission` by `isPrivilege`. */
export interface PrivilegeEntry {
  name: string
  permission: string
}

/** A code of the server with its text. */
export interface CrmDictEntry {
  label: string
  value: Code
  type: string
  parentId?: Id
  id?: Id
}

/** The update package that waits, or the one installed last. */
export interface WgtRecord {
  wgtPath: string
  /** 0 after a failed install. */
  version: string | 0
  preVersion: string
  msg?: string
}

/** The signed-in user: what the app needs to know, over all that the server's record holds. */
export interface User {
  /** The account typed at sign-in; the person's name once the start data have come. */
  userName: string
  /** Lies in the protected store, never in the stored record. */
  readonly password: string
  autoLogin: boolean
  /** Set before the restart after an installed update. */
  toLogin: boolean
  crmUserId: Id
  crmUserName: string
  crmUserCompanyId: Id
  crmUserCompanyName: string
  crmUserDepId: Id
  crmUserDepName: string
  /**
   * 0 company leadership, 1 business-unit leadership, 2 leader of a first-level department, 3 of a
   * second-level one, 4 staff, 5 operations centre of a business unit.
   */
  grade?: Code
  privilegeList: PrivilegeEntry[]
  id?: Id
  loginName?: string
  company?: { id: Id; companyName?: string }
  sysDep?: { id: Id; depName?: string }
  officeidforapp?: Id
  isPrivilege(permission: Privilege): boolean
}

type StoredUser = Omit<User, 'password' | 'isPrivilege'> & { password?: string }

/** Fixed, whatever the stored dictionary says of this type. */
const riskLevels = ['一级风控', '二级风控', '经济责任人权限', '事业部总经理权限', '额度池调用'].map(
  (label, index): CrmDictEntry => ({ label, value: String(index + 1), type: 'risk_ctrl_level' }),
)

const nobody = () => ({
  userName: '',
  autoLogin: true,
  toLogin: false,
  crmUserId: '',
  crmUserName: '',
  crmUserCompanyId: '',
  crmUserCompanyName: '',
  crmUserDepId: '',
  crmUserDepName: '',
  privilegeList: [],
})

let token = ''
let userLoaded = false
const user = reactive<User>({
  ...nobody(),
  get password() {
    return readPassword()
  },
  isPrivilege(permission) {
    return this.privilegeList.some((entry) => entry.permission === permission)
  },
})
const dictionary = shallowRef<CrmDictEntry[]>()

/** The state that all pages share. It lives as long as the app; what outlives it is read from the phone's store. */
export const app = {
  api_url,
  ws_url,
  debug,

  getToken(): string {
    // What can't travel in a header is no token, but garbage that would stop every request.
    const stored = () => /^[\x21-\x7e]+$/.exec(nativeStorage.get('token') ?? '')?.[0] ?? ''
    return (token ||= stored())
  },

  /** An empty token signs out. */
  setToken(value: string): void {
    token = value
    // First removed: should there be no room for the new one, the former user's must not stay.
    nativeStorage.remove('token')
    if (value) nativeStorage.set('token', value)
  },

  getUser(): User {
    if (!userLoaded) {
      userLoaded = true
      mergeUser(
        readStored<StoredUser>(nativeStorage, 'crm_user', 'record') ??
          readStored<StoredUser>(pageStorage, 'user', 'record') ??
          {},
      )
    }
    return user
  },

  /** Sets the given members and stores the record. */
  setUser(members: Partial<StoredUser>): void {
    app.getUser()
    mergeUser(members)
    const { password: _, isPrivilege: __, ...stored } = user
    nativeStorage.set('crm_user', JSON.stringify(stored))
  },

  /** Leaves nothing of the former user, for another one to sign in. */
  forgetUser(): void {
    const { password: _, isPrivilege: __, ...members } = app.getUser()
    for (const name of Object.keys(members)) delete (user as Partial<StoredUser>)[name as keyof StoredUser]
    app.setUser({ ...nobody(), password: '' })
    pageStorage.clear()
    discardLeftInput()
  },

  setCrmDictListData(entries: CrmDictEntry[]): void {
    dictionary.value = entries
    nativeStorage.set('crm_dictListData', JSON.stringify(entries))
  },

  /** The text of a code, empty when there is none. */
  getCrmDictDataLabel: (type: string, value: unknown): string =>
    entries().find((entry) => loose(entry.type, type) && loose(entry.value, value))?.label ?? '',

  /** All codes of a type, or only those below a parent. */
  getCrmDictData: (type: string, parentId?: Id): CrmDictEntry[] =>
    type === 'risk_ctrl_level'
      ? riskLevels
      : entries().filter(
          (entry) => loose(entry.type, type) && (!parentId || loose(entry.parentId, parentId)),
        ),

  getWgt: (): WgtRecord => ({
    wgtPath: '',
    version: '',
    preVersion: '',
    ...readStored<WgtRecord>(nativeStorage, 'wgt', 'record'),
  }),

  setWgt: (members: Partial<WgtRecord>): void =>
    nativeStorage.set('wgt', JSON.stringify({ ...app.getWgt(), ...members })),
}

function mergeUser({ password, ...members }: Partial<StoredUser>): void {
  if (password !== undefined) keepPassword(password)
  Object.assign(user, members)
  user.privilegeList = Array.isArray(user.privilegeList) ? user.privilegeList.filter(Boolean) : []
}

const entries = () =>
  (dictionary.value ??=
    readStored<CrmDictEntry[]>(nativeStorage, 'crm_dictListData', 'list')?.filter(Boolean) ?? [])

/** Codes match over types, 1 and "1"; an absent value matches only an absent one. */
const loose = (one: unknown, other: unknown) => one == other
