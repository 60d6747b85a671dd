/*
 * Checks which windows stay open when the user goes back from the visit list, and which visits its
 * pending tab shows. The first test stacks several pages on a form with unsaved text; the second
 * gives the server a fixed answer of two records.
 */
import { expect, test } from 'vitest'
import { openPage, openWindows, pressBack } from '@/host/windows'
import { interviewDetail } from '@/module/customer/interview-detail/pages'
import { taskDetail } from '@/module/interview/task-detail/pages'
import { openAs, topWindow } from '@tests/app'
import { turn } from '@tests/server'
import { createInterviewParent } from '../create-interview/pages'
import { interviewList } from './pages'

test('back from the list also closes the pages that led there, but no form with unsaved input', async () => {
  const form = await openAs('demo', createInterviewParent, { interviewId: 5043 })
  await form.getByRole('button', { name: /主要合作模式/ }).click()
  // This unsaved text is what keeps the form open. The two detail pages opened after it hold no
  // input and close together with the list.
  await form.getByRole('textbox', { name: '主要合作模式' }).fill('代采')
  openPage(taskDetail, { taskId: 5402 })
  openPage(interviewDetail, { interviewId: 5043 })
  openPage(interviewList)
  await topWindow()
  pressBack()
  expect(openWindows().map(({ id }) => id)).toEqual([createInterviewParent.id])
})

test('a visit without details is left out of the list, and the question before 作废 names the visit', async () => {
  const visit = { id: 7, interviewCode: 'ZF7', interviewStatus: 0, createBy: { id: 1 } }
  // The first record has no `proCstmrInterviewDetail`, from which the rows of the list take the
  // code, the date and the status.
  const list = [{ customerName: '甲' }, { customerName: '乙', proCstmrInterviewDetail: visit }]
  await turn('crm/interviewParent/getInterviewPage', 'answer', {
    answer: JSON.stringify({ count: 2, totalPage: 1, list }),
  })
  const screen = await openAs('demo', interviewList, { queryType: 'pending' })
  await expect.element(screen.getByRole('button', { name: '乙' })).toBeVisible()
  // Checked only after the other visit is visible; before that, an empty result would just mean
  // that the list is still loading.
  expect(screen.getByRole('button', { name: '甲' }).elements()).toEqual([])
  await screen.getByRole('button', { name: '作废' }).click()
  await expect.element(screen.getByRole('dialog').getByText(/乙\s+ZF7\s+确定作废此数据/)).toBeVisible()
})
