/*
 * Plays two tasks from start to end: confirming a summary from its credit, and leaving a memo on a
 * meeting. In both, a second window does the work and closes, and the page beneath must then show
 * the result without being opened again. The tests also look at the requests and the stored
 * record, since the screen alone would not prove what was saved.
 */
import { expect, test } from 'vitest'
import { getCreditRiskdetail } from '@/api/risk-control'
import { creditDetailNew } from '@/module/credit/pages'
import { openAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { riskControlMeetingDetails } from './pages'

test('the user confirms a summary once, and its credit no longer asks for it', async () => {
  const credit = await openAs('demo', creditDetailNew, { creditId: 3001 })
  const asks = credit.getByRole('button', { name: '确认风控会议纪要' })
  await asks.click()
  await windowsAre(2)
  const summary = await topWindow()
  await summary.getByRole('button', { name: '确认风控会议纪要' }).click()
  await summary.getByRole('button', { name: '确定' }).click()
  await toastSays('意见发表成功')
  await windowsAre(1)
  await expect.element(asks).not.toBeInTheDocument()
  await credit.getByRole('tab', { name: '记录' }).click()
  await expect.element(credit.getByText('同意。').first()).toBeVisible()
  // Splitting the first request from the rest shows that exactly one was sent, because the rest
  // must be empty.
  const [sent, ...more] = sentTo('crm/creditRisk/creditRiskConfirmOrReject')
  expect([sent, more]).toMatchObject([{ recordId: '16500', opinion: '同意。', isReject: '0' }, []])
  expect(sent!.remarks).toMatch(/^\d{4}-\d\d-\d\d /)
  // Reads the record back: summary 16500 now has status 5 and no longer wants a confirmation.
  expect(await getCreditRiskdetail(16_500)).toMatchObject({ recordStatus: 5, showConfirm: false })
})

test('a refused memo keeps its text, and a saved one is shown with the meeting', async () => {
  const meeting = await openAs('demo', riskControlMeetingDetails, { creditRiskId: 73_002 })
  await meeting.getByRole('button', { name: '留言', exact: true }).click()
  await windowsAre(2)
  const memo = await topWindow()
  await memo.getByRole('button', { name: '提交' }).click()
  await expect.element(memo.getByRole('dialog').getByText('留言不能为空')).toBeVisible()
  await memo.getByRole('button', { name: '确定' }).click()

  await memo.getByRole('textbox').fill('请补充报表。')
  await turn('crm/creditRisk/saveCreditMemo', 'refuse')
  await memo.getByRole('button', { name: '提交' }).click()
  // Waits for the refused request to arrive. Otherwise the next check could pass before anything
  // had been sent.
  await expect.poll(() => sentTo('crm/creditRisk/saveCreditMemo')).toHaveLength(1)
  await expect.element(memo.getByRole('textbox')).toHaveValue('请补充报表。')

  // The same text is submitted again without typing, so this also depends on the form having kept
  // it.
  await turn('crm/creditRisk/saveCreditMemo', 'off')
  await memo.getByRole('button', { name: '提交' }).click()
  await windowsAre(1)
  await expect.element(meeting.getByRole('tab', { name: '留言(1)', selected: true })).toBeVisible()
  await expect.element(meeting.getByText('请补充报表。')).toBeVisible()
})
