import { reactive } from 'vue'
import { pageStorage } from '@/host/storage'
import { getCrmDictListData, getPrivilegeList, getUserForMb, type UserRecord } from '@/api/user'
import { app } from '@/common/app'

/** What every page leans on: who the user is, what the codes mean, and what the user may do. */
export const startData = reactive({ failed: false, loaded: false })

let underway: { token: string; done: Promise<void> } | undefined

/** Loads the start data of the session, once at a time. */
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

  /** Takes what came, unless another user has signed in since. What didn't come keeps its last state. */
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
  // A position or a count of the former user must not live on.
  pageStorage.clear()
}
