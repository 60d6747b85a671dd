import { reactive, shallowRef } from 'vue'
import { keepPassword, readPassword } from '@/host/password'
import { nativeStorage, pageStorage, readStored } from '@/host/storage'
import { discardLeftInput } from '@/host/windows'
import { api_url, debug, ws_url } from './settings'
import type { Privilege } from './privileges'
import type { Code, Id } from './types'

/** A right of the user. Pages check its `permission` with `isPrivilege`. */
export interface PrivilegeEntry {
  name: string
  permission: string
}

/** An entry of the server's dictionary: a code with its text. */
export interface CrmDictEntry {
  label: string
  value: Code
  type: string
  parentId?: Id
  id?: Id
}

/** The signed-in user. Lists the fields that the app uses; the server's record has more, and all are stored. */
export interface User {
  /** The account typed at sign-in. Once the start data are loaded, the person's name. */
  userName: string
  /** Kept in memory only, see `host/password.ts`. */
  readonly password: string
  autoLogin: boolean
  crmUserId: Id
  crmUserName: string
  crmUserCompanyId: Id
  crmUserCompanyName: string
  crmUserDepId: Id
  crmUserDepName: string
  /** Leader of the group (0), a division (1), a company (2) or a department (3). 4 staff, 5 operations of a division. */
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

/** Always used for the type `risk_ctrl_level`, even if the server's dictionary has other texts. */
const riskLevels = ['一级风控', '二级风控', '经济责任人权限', '事业部总经理权限', '额度池调用'].map(
  (label, index): CrmDictEntry => ({ label, value: String(index + 1), type: 'risk_ctrl_level' }),
)

const noUser = () => ({
  userName: '',
  autoLogin: true,
  crmUserId: '',
  crmUserName: '',
  crmUserCompanyId: '',
  crmUserCompanyName: '',
  crmUserDepId: '',
  crmUserDepName: '',
  privilegeList: [],
})

let token: string | undefined
let userLoaded = false
const user = reactive<User>({
  ...noUser(),
  get password() {
    return readPassword()
  },
  isPrivilege(permission) {
    return this.privilegeList.some((entry) => entry.permission === permission)
  },
})
const dictionary = shallowRef<CrmDictEntry[]>()

/** State shared by all pages. User, token and dictionary are also stored on the phone, for the next start. */
export const app = {
  api_url,
  ws_url,
  debug,

  getToken(): string {
    // Read only once: later the storage may hold the token of another user, who has signed in in another browser tab.
    // A damaged token would make every `fetch` throw: treat it as none.
    return (token ??= /^[\x21-\x7e]+$/.exec(nativeStorage.get('token') ?? '')?.[0] ?? '')
  },

  /** Stores the session token. "" signs the user out. */
  setToken(value: string): void {
    token = value
    // Remove the old token first: if storage is full, the former user's must not stay.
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

  /** Changes these fields and stores the user. */
  setUser(members: Partial<StoredUser>): void {
    app.getUser()
    mergeUser(members)
    const { password: _, isPrivilege: __, ...stored } = user
    nativeStorage.set('crm_user', JSON.stringify(stored))
  },

  /** Deletes all data of the former user before another one signs in. */
  forgetUser(): void {
    const { password: _, isPrivilege: __, ...members } = app.getUser()
    for (const name of Object.keys(members)) delete (user as Partial<StoredUser>)[name as keyof StoredUser]
    app.setUser({ ...noUser(), password: '' })
    pageStorage.clear()
    discardLeftInput()
  },

  setCrmDictListData(entries: CrmDictEntry[]): void {
    dictionary.value = entries
    nativeStorage.set('crm_dictListData', JSON.stringify(entries))
  },

  /** The text of a code, or "" if the dictionary doesn't have it. */
  getCrmDictDataLabel: (type: string, value: unknown): string =>
    entries().find((entry) => isSameCode(entry.type, type) && isSameCode(entry.value, value))?.label ?? '',

  /** All codes of a type, or only those below `parentId`. */
  getCrmDictData: (type: string, parentId?: Id): CrmDictEntry[] =>
    type === 'risk_ctrl_level'
      ? riskLevels
      : entries().filter(
          (entry) => isSameCode(entry.type, type) && (!parentId || isSameCode(entry.parentId, parentId)),
        ),
}

function mergeUser({ password, ...members }: Partial<StoredUser>): void {
  if (password !== undefined) keepPassword(password)
  Object.assign(user, members)
  user.privilegeList = Array.isArray(user.privilegeList) ? user.privilegeList.filter(Boolean) : []
}

const entries = () =>
  (dictionary.value ??=
    readStored<CrmDictEntry[]>(nativeStorage, 'crm_dictListData', 'list')?.filter(Boolean) ?? [])

/** Compares codes whatever their type: 1 equals "1". A missing value only equals a missing one. */
const isSameCode = (one: unknown, other: unknown) => one == other
