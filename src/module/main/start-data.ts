import { reactive } from 'vue'
import { pageStorage } from '@/host/storage'
import { getCrmDictListData, getPrivilegeList, getUserForMb, type UserRecord } from '@/api/user'
import { app } from '@/common/app'

/** State of the data that every page needs: the user, the texts of codes, and the user's privileges. */
export const startData = reactive({ failed: false, loaded: false })

let underway: { token: string; done: Promise<void> } | undefined

/** Loads the start data. Further calls during a request wait for the same one. */
export function loadStartData(): Promise<void> {
  const token = app.getToken()
  if (underway?.token !== token) {
    const done = load(token).finally(() => {
      if (underway?.done === done) underway = undefined
    })
    underway = { token, done }
  }
  return underway.done
}

async function load(token: string): Promise<void> {
  Object.assign(startData, { failed: false, loaded: false })

  /** Stores an answer, unless another user has signed in since. If a request fails, the old data stay. */
  const part = async <Answer>(
    request: () => Promise<Answer>,
    take: (answer: NonNullable<Answer>) => void,
  ) => {
    const answer = await request().catch(() => undefined)
    if (token !== app.getToken()) return
    if (answer === undefined) startData.failed = true
    else if (answer) take(answer)
  }
  await Promise.all([
    part(getUserForMb, takeUser),
    part(getCrmDictListData, (list) =>
      app.setCrmDictListData(
        list.map(({ label, value, type, parentId, id }) => ({ label, value, type, parentId, id })),
      ),
    ),
    part(getPrivilegeList, (list) =>
      app.setUser({ privilegeList: list.map(({ name, permission }) => ({ name, permission })) }),
    ),
  ])
  if (token === app.getToken()) startData.loaded = !startData.failed
}

function takeUser({ password: _, ...record }: UserRecord & { password?: unknown }): void {
  const { company, sysDep } = record
  app.setUser({
    ...record,
    crmUserId: record.id,
    crmUserName: record.userName ?? '',
    crmUserCompanyId: company?.id ?? '',
    crmUserCompanyName: company?.companyName ?? '',
    crmUserDepId: sysDep?.id ?? '',
    crmUserDepName: sysDep?.depName ?? '',
  })
  // Delete the position and the counts of the last user.
  pageStorage.clear()
}
