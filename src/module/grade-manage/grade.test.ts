import { expect, test } from 'vitest'
import type { Locator } from 'vitest/browser'
import { getScoreSheet } from '@/api/grade'
import { mayDo } from '@/ui/actions/record-action'
import { openAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { gradeAction } from './grade-rows'
import { gradeDetail } from './pages'

const AUDIT = 'crm/grade/proGradeMain/audit'

test.each([
  [2, '7', false, true],
  ['2', 7, false, true],
  [2, 8, true, false],
  [2, undefined, true, false],
  ['3', 7, false, false],
  [3, 8, true, true],
  [4, 7, true, false],
])(
  'at status %s with leader %s, customer department: %s, user 7 may act: %s',
  (gradeStatus, leader, isCustomerDepartment, may) => {
    const action = gradeAction({ crmUserId: 7, isPrivilege: () => isCustomerDepartment })
    expect(mayDo([action], { id: 1, gradeStatus, companyLeader: leader })).toHaveLength(may ? 1 : 0)
  },
)

async function decide(screen: Locator, choice: string) {
  await screen.getByRole('radio', { name: choice }).click()
  await screen.getByRole('button', { name: '确认' }).click()
  await screen.getByRole('button', { name: '确定' }).click()
}

test('after a lost answer the user can’t decide about a step that he hasn’t seen', async () => {
  const detail = await openAs('leader', gradeDetail, { reqId: 14_501 })
  await detail.getByRole('button', { name: '处理' }).click()
  await windowsAre(2)
  const screen = await topWindow()
  await turn(AUDIT, 'lose')
  await decide(screen, '通过')
  await toastSays('没有收到答复，操作可能已生效，请核对后再试')
  await turn('', 'off')
  await decide(screen, '通过')
  await toastSays('该评分单已不在此环节，请返回核对')
  expect(sentTo(AUDIT)).toHaveLength(1)
})

test('the leader passes a sheet, then the customer department; a refused decision changes nothing', async () => {
  for (const account of ['leader', 'demo']) {
    const detail = await openAs(account, gradeDetail, { reqId: 14_501 })
    await detail.getByRole('button', { name: '处理' }).click()
    await windowsAre(2)
    const screen = await topWindow()
    await turn(AUDIT, 'answer', { answer: JSON.stringify({ rtn: 'error', msg: '请稍后再试' }) })
    await decide(screen, '通过')
    await toastSays('请稍后再试')
    await turn('', 'off')
    await decide(screen, '通过')
    await windowsAre(1)
    expect(sentTo(AUDIT)).toMatchObject([{}, { id: '14501', result: '1', auditOpnion: '通过。' }])
    await expect.element(detail.getByRole('button', { name: '处理' })).not.toBeInTheDocument()
  }
  expect(await getScoreSheet(14_501)).toMatchObject({ gradeStatusDesc: '已办结' })
})
