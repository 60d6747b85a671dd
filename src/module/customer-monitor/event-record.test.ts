/*
 * Tests the pages that show the record of one risk event and the form that reports it. The first
 * test follows a report from the record through the checks of the form and a refused request to
 * the updated page. The second compares two event types when the outside register refuses the
 * record: one page stays, the other closes.
 */
import { expect, test } from 'vitest'
import { openWindows, pressBack } from '@/host/windows'
import { openAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { riskPages } from './pages'

const event = { id: 21001, detailId: 'risk-21001', corpKeyNo: 'qcc-501', msource: '2', customerId: 501 }

test('a risk event shows its record, and the user reports it to chosen leaders with his opinion', async () => {
  const screen = await openAs('leader', riskPages[13], { data: event })
  await expect.element(screen.getByText('审判长/主审人')).toBeVisible()
  // The record is asked for by the event's `detailId`, not by its `id`, while the report further
  // down is sent with the `id`.
  expect(sentTo('crm/monitor/getTLandPublishDetail')).toMatchObject([
    { id: 'risk-21001', source: '2', corpKeyNo: 'qcc-501' },
  ])
  await expect.element(screen.getByText('上报情况')).not.toBeInTheDocument()
  await screen.getByRole('button', { name: '上报公司领导' }).click()
  await windowsAre(2)

  const form = await topWindow()
  await form.getByRole('button', { name: '确定' }).click()
  await toastSays('请选择上传相关领导')
  await form.getByRole('button', { name: /^上报相关人员/ }).click()
  for (const name of ['贺知行', '岳启铭']) await form.getByRole('button', { name }).click()
  await form.getByRole('button', { name: '完成' }).click()
  // Blanks alone count as no opinion. In a real opinion they are kept, as the leading blank in the
  // request below shows.
  await form.getByLabelText('风险提示及核实情况').fill('  ')
  await form.getByRole('button', { name: '确定' }).click()
  await toastSays('请填写风险提示及核实情况')
  await form.getByLabelText('风险提示及核实情况').fill(' 已上门核实')
  await turn('saveLeaders', 'refuse')
  await form.getByRole('button', { name: '确定' }).click()
  // The first request must have arrived before the refusal is switched off, or it could be
  // accepted and close the form too early.
  await expect.poll(() => sentTo('crm/monitor/saveLeaders')).toHaveLength(1)
  await turn('saveLeaders', 'off')
  // After the refusal the form is still open with its content, so a second press is enough to send
  // the same report again.
  await windowsAre(2)
  await form.getByRole('button', { name: '确定' }).click()

  await windowsAre(1)
  expect(sentTo('crm/monitor/saveLeaders')[1]).toMatchObject({
    id: '21001',
    leaders: '14,5',
    auditorOpinion: ' 已上门核实',
    customerId: '501',
  })
  await expect.element(screen.getByText('上报情况')).toBeVisible()
  await expect.element(screen.getByText('贺知行,岳启铭')).toBeVisible()
})

test('if the outside register refuses a hearing, the page says why and closes; other events can still be reported', async () => {
  // Both kinds of record get the same refusal. In `eventKinds` only `hearing`, type 13, has
  // `closes`; `auction`, type 14, doesn't and keeps its button for reporting.
  const answer = '{"status":201,"msg":"公告已撤回"}'
  await turn('getauctionDetail', 'answer', { answer })
  await turn('getTLandPublishDetail', 'answer', { answer })
  const screen = await openAs('demo', riskPages[14], { data: event })
  await toastSays('公告已撤回')
  await expect.element(screen.getByRole('button', { name: '上报客户部' })).toBeVisible()
  pressBack()
  await openAs('demo', riskPages[13], { data: event })
  await toastSays('公告已撤回')
  // The page closes a while after the message, so the check waits longer than usual.
  await expect.poll(openWindows, { timeout: 5000 }).toEqual([])
})
