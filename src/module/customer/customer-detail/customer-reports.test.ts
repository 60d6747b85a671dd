/*
 * Checks that a report from outside opens only when its document is there, and that the page of an
 * opened report asks for its readers.
 */
import { expect, test } from 'vitest'
import { openWindows } from '@/host/windows'
import { openAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { customerReportList } from './pages'

test('outside reports open once they are ready, and show who has read them', async () => {
  // The first report has `baidudocInfo` and opens; the second lacks it, so a tap gives a message
  // and no window.
  const reports = [
    { id: 1, reportType: '2', reportName: '基础报告', baidudocInfo: '{}' },
    { id: 2, reportType: '3', reportName: '高管报告' },
  ]
  await turn('qichaRisk/getBaiduDoc', 'answer', { answer: JSON.stringify(reports) })
  const screen = await openAs('demo', customerReportList, { custId: 501, corpKeyNo: 'qcc-501' })
  // Two reports come from this answer; the third is counted in addition.
  await expect.element(screen.getByText('报告 (3)')).toBeVisible()
  await screen.getByRole('button', { name: '高管报告' }).click()
  await toastSays('企查查报告正在生成中,请稍候再查看')
  expect(openWindows()).toHaveLength(1)

  await screen.getByRole('button', { name: '基础报告' }).click()
  await windowsAre(2)
  await expect.element((await topWindow()).getByText('暂无数据!')).toBeVisible()
  expect(sentTo('crm/browse/page')).toMatchObject([{ businessId: '1', businessType: 'cstmr_base_report' }])
})
