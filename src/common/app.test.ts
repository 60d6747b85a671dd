/*
 * Checks what `app` keeps in memory and what it writes to storage. The module holds token, user
 * and dictionary in variables and reads each from storage on first use, so a test fills
 * `localStorage`, loads a fresh copy through `startWith` and then compares the answers of `app`
 * with the stored values.
 */
import { beforeEach, expect, test, vi } from 'vitest'

/**
 * Makes each import address unique. With a repeated address the import would return the module
 * already loaded, with the state of the test before.
 */
let starts = 0

/** Starts the app on a phone that has stored these values. */
async function startWith(stored: Record<string, string>) {
  localStorage.clear()
  for (const [key, value] of Object.entries(stored)) localStorage.setItem(`native:${key}`, value)
  const { app } = await import(/* @vite-ignore */ `/src/common/app.ts?start=${++starts}`)
  return app as typeof import('./app').app
}
const storedUser = () => JSON.parse(localStorage.getItem('native:crm_user') ?? '{}')

beforeEach(() => localStorage.clear())

test('without a stored user, or with a damaged one, the app starts with the defaults', async () => {
  // Nothing stored, JSON that breaks off, an object where a list is expected, and a list where a
  // record is expected.
  const phones: Record<string, string>[] = [
    {},
    { crm_user: '{"privi', crm_dictListData: '{"a":1}' },
    { crm_user: '[1]' },
  ]
  for (const stored of phones) {
    const app = await startWith(stored)
    expect(app.getUser()).toMatchObject({ autoLogin: true, privilegeList: [] })
    expect(app.getUser().isPrivilege('user-management')).toBe(false)
    expect(app.getCrmDictDataLabel('grade', 1)).toBe('')
  }
})

test('a password stored by an older version is removed when the user is stored again', async () => {
  const app = await startWith({ crm_user: '{"userName":"沈国梁","password":"secret","officeidforapp":7}' })
  expect(app.getUser().password).toBe('secret')
  app.setUser({ privilegeList: [{ name: '用户管理', permission: 'user-management' }] })
  // `officeidforapp` wasn't among the changed fields: `setUser` loads the stored user first and
  // merges into it.
  expect(storedUser()).toMatchObject({ userName: '沈国梁', officeidforapp: 7 })
  expect(JSON.stringify(localStorage)).not.toContain('secret')
  expect(app.getUser().isPrivilege('user-management')).toBe(true)
})

test('forgetUser deletes all data of the former user', async () => {
  const app = await startWith({
    crm_user: '{"crmUserId":7,"officeidforapp":3,"privilegeList":[{"permission":"a"}]}',
  })
  localStorage.setItem('page:GPSData', 'somewhere')
  app.forgetUser()
  expect(storedUser()).toMatchObject({ crmUserId: '', privilegeList: [] })
  // The defaults don't contain this field, so overwriting the user with them would leave it
  // behind. `forgetUser` has to delete the members first.
  expect(storedUser()).not.toHaveProperty('officeidforapp')
  expect(localStorage.getItem('page:GPSData')).toBeNull()
})

test('a code is found as number or text, and only below its parent', async () => {
  const app = await startWith({})
  app.setCrmDictListData([
    { type: 'custom_supplier_first', value: '1', label: '终端用户', id: 10 },
    { type: 'custom_supplier_second', value: '1', label: '重型机械', parentId: '10' },
    { type: 'custom_supplier_second', value: '2', label: '板材', parentId: '11' },
  ])
  expect(app.getCrmDictDataLabel('custom_supplier_first', 1)).toBe('终端用户')
  expect(app.getCrmDictDataLabel('custom_supplier_first', undefined)).toBe('')
  // The parent's id is the number 10 here but the text "10" in the entry. "板材" belongs to parent
  // 11 and is left out.
  expect(app.getCrmDictData('custom_supplier_second', 10).map(({ label }) => label)).toEqual(['重型机械'])
  expect(app.getCrmDictData('custom_supplier_second', '')).toHaveLength(2)
  expect(app.getCrmDictData('risk_ctrl_level')).toHaveLength(5)
})

test('a browser tab without a session doesn’t take over that of another tab', async () => {
  const app = await startWith({})
  // This first read matters: it fixes "" as the token of this tab, and `getToken` doesn't look at
  // the storage again.
  expect(app.getToken()).toBe('')
  localStorage.setItem('native:token', 'of-another-user')
  expect(app.getToken()).toBe('')
})

test('with full storage a new session works until the app is closed, and the former one is gone', async () => {
  const app = await startWith({ token: 'former' })
  // Only writing fails, removing still works. That is why `setToken` can delete the former token
  // before it tries to store the new one.
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  app.setToken('new')
  vi.restoreAllMocks()
  expect(app.getToken()).toBe('new')
  expect(localStorage.getItem('native:token')).toBeNull()
})
