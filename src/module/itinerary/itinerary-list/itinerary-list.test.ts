/*
 * Tests the planned visits of a month and the applications for visits: who may decide, what is
 * sent, and how the lists react to refusals, slow answers and missing privileges. Two tests call
 * `mayAudit` and `leaderCounts` directly. The others work on the screen, steer the test server
 * with `turn` or `hold`, and read the requests back with `sentTo`. Where the day matters, the
 * clock is set before the page opens.
 */
import { expect, test, vi } from 'vitest'
import { openPage, pressBack } from '@/host/windows'
import { getLeaderPlans } from '@/api/itinerary'
import { getMonth } from '@/common/dates'
import { main } from '@/module/main/pages'
import { message } from '@/module/message/pages'
import { mayAudit } from '@/records/itinerary/applications'
import { openAs, signInAs, toastSays, topWindow } from '@tests/app'
import { hold, isAsking, loadsOf, sentTo, turn } from '@tests/server'
import { leaderCounts } from './leader-counts'
import { itineraryList } from './pages'

const LIST = 'crm/cstmrInterviewApplication/listPage'
const COUNT = 'crm/message/getRemindAndReadMsgCount'
const AUDIT = 'crm/cstmrInterviewApplication/audit'
/**
 * Leader 7 may decide about this one from 1 to 5 March 2025. The cases below that expect `false`
 * each break one condition: the day, the month, the leader or the status.
 */
const awaiting = { id: 1, applicationStatus: '10', interviewLeader: 7, interviewDate: '2025-03' }

test.each([
  ['on the fifth day', {}, 7, '2025-03-05', true],
  ['on the sixth day', {}, 7, '2025-03-06', false],
  ['in the month before it', {}, 7, '2025-02-03', false],
  ['as another leader', {}, 8, '2025-03-01', false],
  ['after its approval', { applicationStatus: 20 }, 7, '2025-03-01', false],
])(
  'a leader may decide about an application only in the first five days of its month: %s',
  (_, change, user, day, may) => {
    expect(mayAudit({ ...awaiting, ...change }, user, day)).toBe(may)
  },
)

test('a leader approves an application; if the server refuses, it stays in the list', async () => {
  // Only `Date` is faked, so timers go on running. The clock stands on the third day of next
  // month, within the five days for applications of that month.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${getMonth(1)}-03T09:00`) })
  await openAs('leader', main)
  openPage(itineraryList, { isFromRemind: '0' })
  const screen = await topWindow()
  await screen.getByRole('tab', { name: '走访申请' }).click()
  // A locator is looked up again at each use, so `approve` still finds the first button after the
  // refusal.
  const approve = screen.getByRole('button', { name: '同意', exact: true }).first()
  const confirm = screen.getByRole('button', { name: '确定' })
  await turn(AUDIT, 'answer', { answer: '{"rtn":"error","msg":"该申请已被修改"}' })
  await approve.click()
  await expect.element(screen.getByText('您确定审核通过')).toBeVisible()
  await confirm.click()
  await expect.element(screen.getByRole('dialog').getByText('该申请已被修改')).toBeVisible()
  await screen.getByRole('dialog').getByRole('button').click()
  await turn(AUDIT, 'off')

  // Both numbers are taken after the refusal and before the approval, so the checks below measure
  // the approval alone.
  const counted = sentTo(COUNT).length
  const waiting = await screen.getByRole('button', { name: '同意', exact: true }).all()
  await approve.click()
  await confirm.click()
  await vi.waitFor(async () =>
    expect(await screen.getByRole('button', { name: '同意', exact: true }).all()).toHaveLength(
      waiting.length - 1,
    ),
  )
  // The request carries the status of a waiting application, "10", beside the decision in
  // `result`.
  expect(sentTo(AUDIT).at(-1)).toMatchObject({ applicationStatus: '10', result: '1' })
  await expect.poll(() => sentTo(COUNT).length).toBeGreaterThan(counted)
})

test('opened from the home page, the applications are those that have to be decided now, and no to-do ends', async () => {
  // On the tenth, the five days of the current month are over; the request has to name the next
  // month.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${getMonth(0)}-10T09:00`) })
  const screen = await openAs('leader', itineraryList, { isFromRemind: '0' })
  await screen.getByRole('tab', { name: /^走访申请 [1-9]/ }).click()
  await expect.element(screen.getByText('待审核').first()).toBeVisible()
  expect(sentTo(LIST)).toMatchObject([{ interviewDate: getMonth(1), isFromRemind: '0' }])
})

test('the waiting dialog closes when the user chooses another status before the first list has arrived', async () => {
  const screen = await openAs('leader', itineraryList, { tabIndex: '2' })
  const choose = async (state: string) => {
    await screen.getByRole('button', { name: '审核状态' }).click()
    await screen.getByRole('button', { name: state, exact: true }).click()
  }
  // Wait until nothing is being asked, so that `hold` catches just the requests that the two
  // choices cause.
  await expect.poll(() => isAsking()).toBe(false)
  const letGo = hold(LIST)
  await choose('待审核')
  await expect.element(screen.getByText('加载中...', { exact: true })).toBeVisible()
  await choose('已同意')
  // The answers are still held here, so it is the second choice that closes the dialog and not an
  // arriving list.
  await expect.element(screen.getByText('加载中...', { exact: true })).not.toBeInTheDocument()
  letGo()
})

test('opening the applications from a message removes it from the list of messages, even after an early "back"', async () => {
  await signInAs('leader')
  openPage(message)
  const centre = await topWindow()
  await expect.element(centre.getByText('申请走访', { exact: false }).first()).toBeVisible()
  // Half a second of delay lets the "back" below come while the list is still loading.
  await turn(LIST, 'slow', { ms: '500' })
  openPage(itineraryList, { tabIndex: '2' })
  await topWindow()
  // `isFromRemind` was left out when the page was opened, and the page sends "1" for it.
  await expect.poll(() => sentTo(LIST)[0]).toMatchObject({ isFromRemind: '1' })
  pressBack()
  await expect.element(centre.getByText('申请走访', { exact: false })).not.toBeInTheDocument()
})

test('a user without the privilege sees neither shared plans nor applications', async () => {
  const screen = await openAs('demo', itineraryList, { tabIndex: '2' })
  // The locator must match exactly one element, so this also proves that there is no second tab.
  await expect.element(screen.getByRole('tab')).toHaveTextContent('走访计划')
  await screen.getByRole('button', { name: '共享日程' }).click()
  await toastSays('无权限访问')
})

test('"明细" beside a leader opens his plans of the month', async () => {
  const PLANS = 'crm/itviewPlan/listPage'
  const screen = await openAs('boss', itineraryList, { isFromRemind: '0' })
  await screen.getByRole('button', { name: '共享日程' }).click()
  // Row 0 is the header. Row 1 is the first leader, the same one that `getLeaderPlans` returns
  // first below.
  const row = screen.getByRole('row').nth(1)
  await expect.element(row).toBeVisible()
  const [leader] = await getLeaderPlans(getMonth(0))
  await row.getByRole('button', { name: '明细' }).click()
  await expect.element(screen.getByText(`共 ${leader!.itviewPlanNums} 笔`).last()).toBeVisible()
  expect(sentTo(PLANS).at(-1)).toMatchObject({
    createDate: getMonth(0),
    curUserId: String(leader!.itviewLeaderId),
  })
  expect(loadsOf(PLANS)).toBe(2)
})

test('only the current month has the column 未走访, and its columns are reused', () => {
  const { extraColumns } = leaderCounts(() => {})
  const labels = (month: string) => extraColumns!([{ month }]).map(({ label }) => label)
  expect(labels(getMonth(0))).toEqual(['走访计划', '未走访', '操作'])
  // `toBe` compares identity, not content. The call without rows returns the last columns, which
  // `labels` has just set for the current month; asking for that month again must give the same
  // array.
  expect(extraColumns!([])).toBe(extraColumns!([{ month: getMonth(0) }]))
  expect(labels('2025-01')).toEqual(['走访计划', '操作'])
})
