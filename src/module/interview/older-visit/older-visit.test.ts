/*
 * Checks how older visit records are changed, reviewed and validated. The tests look for a stored
 * record of the wanted type and status and work from its detail page, which has to show the result
 * after the forms above it have closed. `windowsAre` counts the open pages, and `turn` makes the
 * server fail or give a set answer.
 */
import { expect, test } from 'vitest'
import { getCustInterviewInfoById } from '@/api/older-visit'
import { customerZoufangHistoryDetail } from '@/module/customer/customer-zoufang-history-detail/pages'
import { openAs, signInAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { createDynamicInterviewRecord1, createStaticInterviewRecord1 } from './pages'

const SAVE = 'crm/interview/saveInterviewInfo'

/** Finds an older visit by its type and status; with `own`, one that `demo` has written. */
async function visitOf(account: string, type: number, status: number, own = false) {
  // The records are requested as this account, so the sign-in comes before the search.
  await signInAs(account)
  // Tries the ids from 59001 to 59060 in order and takes the first match.
  for (let id = 59_001; id < 59_061; id++) {
    const found = await getCustInterviewInfoById(id)
    // An id without a record gives undefined here, which equals no type, so the search goes on.
    if (found?.interviewType !== type || found.interviewStatus !== status) continue
    if (!own || found.createBy?.userName === '沈国梁') return found
  }
  throw new Error('No such visit')
}

test('the user changes a rejected record in two steps and submits it; its page then shows the new text', async () => {
  const { id } = await visitOf('demo', 2, 2, true)
  const screen = await openAs('demo', customerZoufangHistoryDetail, { interviewId: id })
  await screen.getByRole('button', { name: '修改' }).click()
  const first = await topWindow()
  await turn('saveInterviewInfo', 'fail')
  await first.getByRole('button', { name: '下一步' }).click()
  await expect.poll(() => sentTo(SAVE)).toHaveLength(1)
  // Still the detail page and the first step: a failed save must not lead on to the second step.
  await windowsAre(2)
  await turn('', 'off')
  await first.getByRole('button', { name: '下一步' }).click()
  await windowsAre(3)
  const second = await topWindow()
  await second.getByPlaceholder('填写走访情况').fill('对方同意分期付款')
  await second.getByRole('button', { name: '提交' }).click()
  // Submitting closes both steps, and only the detail page is left.
  await windowsAre(1)
  await expect.element(screen.getByText('对方同意分期付款')).toBeVisible()
  await expect.element(screen.getByText('待复核')).toBeVisible()
  // The failed request is recorded as well, so step 1 appears twice. Both times it has status 0;
  // only the last request, sent as step 5, submits the record with status 1.
  expect(sentTo(SAVE).map(({ step, id, interviewStatus }) => [step, id, interviewStatus])).toEqual([
    ['1', String(id), '0'],
    ['1', String(id), '0'],
    ['5', String(id), '1'],
  ])
})

test('the answer to a task can only be changed if the newer visits have one with the same id and code', async () => {
  const { id, interviewCode } = await visitOf('demo', 3, 0, true)
  const screen = await openAs('demo', customerZoufangHistoryDetail, { interviewId: id })
  // The newer visit has the right id in both cases and only its code varies, so the code alone
  // decides between refusal and change.
  const foundAs = (code: string) =>
    turn('findInterviewDetailById', 'answer', {
      answer: JSON.stringify({ proCstmrInterviewDetail: { id, interviewCode: code, interviewType: 10 } }),
    })
  await foundAs('ZF1')
  await screen.getByRole('button', { name: '修改' }).click()
  await toastSays('该历史走访表不能在手机上修改')
  await windowsAre(1)
  await foundAs(interviewCode!)
  await screen.getByRole('button', { name: '修改' }).click()
  await windowsAre(2)
})

test('a reviewer rejects a record without a reason, and its page shows the new status', async () => {
  // Status 1 is what submitting a record sends, so this one is waiting for its review.
  const { id } = await visitOf('leader', 1, 1)
  const screen = await openAs('leader', customerZoufangHistoryDetail, { interviewId: id })
  await screen.getByRole('button', { name: '复核' }).click()
  await screen.getByRole('button', { name: '复核拒绝' }).click()
  await expect.element(screen.getByText('复核拒绝', { exact: true })).toBeVisible()
  // With the review done, the record no longer offers one.
  await expect.element(screen.getByRole('button', { name: '复核' })).not.toBeInTheDocument()
})

test('only a static record needs a leader', async () => {
  const customer = { customerId: 501, customerName: '客户' }
  // Both forms get the same customer and nothing else. The dynamic one asks for the contact, while
  // the static one stops at the leader.
  const dynamic = await openAs('demo', createDynamicInterviewRecord1, customer)
  await dynamic.getByRole('button', { name: '暂存' }).click()
  await toastSays('请填写走访客户联系方式')
  const still = await openAs('demo', createStaticInterviewRecord1, customer)
  await still.getByRole('button', { name: '暂存' }).click()
  await toastSays('请选择走访领导')
  // Both forms stop at the missing field, before any request is sent.
  expect(sentTo(SAVE)).toEqual([])
})
