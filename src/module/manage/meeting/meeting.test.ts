/*
 * Answers a meeting twice, with the ready-made text and in a second window, then deletes one
 * answer. The number on the tab shows that the page has followed each step.
 */
import { expect, test } from 'vitest'
import { openAs, topWindow, windowsAre } from '@tests/app'
import { sentTo } from '@tests/server'
import { meetingDetail } from './pages'

test('the user answers a meeting with one tap or his own words, and can delete his answer', async () => {
  const meeting = await openAs('demo', meetingDetail, { meetingId: 74_012 })
  const replies = (count: number) => meeting.getByRole('tab', { name: `回复 ${count}` })
  await expect.element(replies(0)).toBeVisible()
  await meeting.getByRole('button', { name: '已收到' }).click()
  await expect.element(replies(1)).toBeVisible()

  await meeting.getByRole('button', { name: '回复', exact: true }).click()
  await windowsAre(2)
  const page = await topWindow()
  await page.getByRole('textbox').fill('本周落实。')
  await page.getByRole('button', { name: '提交' }).click()
  // The form closes itself after submitting, which brings the meeting back to the top.
  await windowsAre(1)
  await replies(2).click()
  expect(sentTo('crm/comment/save')).toEqual([
    expect.objectContaining({ businessId: '74012', comments: '我已收到并查阅会议内容！' }),
    expect.objectContaining({ businessId: '74012', comments: '本周落实。', commentType: 'mgt_meeting' }),
  ])
  // Two answers are listed, so the first button is taken and the number falls from 2 to 1.
  await meeting.getByRole('button', { name: '删除' }).first().click()
  await expect.element(replies(1)).toBeVisible()
})
