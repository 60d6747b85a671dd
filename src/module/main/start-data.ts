import { reactive } from 'vue'
import { pageStorage } from '@/host/storage'
import { getCrmDictListData, getPrivilegeList, getUserForMb, type UserRecord } from '@/api/user'
import { app } from '@/common/app'

/** What every page leans on: who the user is, what the codes mean, and what the user may do. */
export const startData = reactive({ failed: false, loaded: false })

let underway: Promise<void> | undefined

export const loadStartData = () =>
  (underway ??= load().finally(() => {
    underway = undefined
  }))

async function load(): Promise<void> {
  const token = app.getToken()
  /** Takes what came, unless another user has signed in since. What didn't come keeps its last state. */
  const part = async <Answer>(request: () => Promise<Answer>, take: (answer: Answer) => void) => {
    const answer = await request()
    if (token === app.getToken()) take(answer)
  }
  const parts = await Promise.allSettled([
    part(getUserForMb, takeUser),
    part(getCrmDictListData, (list) => {
      if (!list) return
      app.setCrmDictListData(
        list.map(({ label, value, type, parentId, id }) => ({ label, value, type, parentId, id })),
      )
    }),
    part(getPrivilegeList, (list) => {
      if (!list) return
      app.setUser({ privilegeList: list.map(({ name, permission }) => ({ name, permission })) })
    }),
  ])
  startData.failed = parts.some(({ status }) => status === 'rejected')
  startData.loaded = !startData.failed
}

function takeUser(record: UserRecord | null): void {
  if (!record) return
  const { company, sysDep } = record
  app.setUser({
    ...record,
    crmUserId: record.id,
    crmUserName: record.userName,
    crmUserCompanyId: company?.id ?? '',
    crmUserCompanyName: company?.companyName ?? '',
    crmUserDepId: sysDep?.id ?? '',
    crmUserDepName: sysDep?.depName ?? '',
  })
  // A position or a count of the former user must not live on.
  pageStorage.clear()
}
