import { expect, test, vi } from 'vitest'
import { closeWindows } from '@/host/windows'
import { main } from '@/module/main/pages'
import { openAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { sent, sentTo, turn } from '@tests/server'
import { creditDetailNew } from './pages'

/** Opens an application, decides with what the page offers first, and comes back to it. */
async function decide(account: string, creditId: number) {
  closeWindows(() => true)
  const detail = await openAs(account, creditDetailNew, { creditId })
  await detail.getByRole('button', { name: /^(确认|处理)$/ }).click()
  const step = await topWindow()
  // Only whole amounts are granted.
  const amount = step.getByRole('textbox', { name: '审核金额(万元)' })
  if (amount.query()) await amount.fill('1200')
  await step.getByRole('button', { name: '确认', exact: true }).click()
  await step.getByRole('button', { name: '确定' }).click()
  await windowsAre(1)
}

test('an application goes from its first confirmation to its last', async () => {
  const way = ['demo', 'leader', 'leader', 'risk', 'boss', 'boss', 'demo', 'leader', 'risk', 'boss']
  for (const account of way) await decide(account, 3004)
  // The last step wants a written opinion.
  const detail = await openAs('risk', creditDetailNew, { creditId: 3004 })
  await detail.getByRole('button', { name: '处理' }).click()
  const law = await topWindow()
  await law.getByRole('button', { name: '确认', exact: true }).click()
  await toastSays('请填写您的审核意见。')
  await law.getByRole('textbox', { name: '意见' }).fill('条款完备')
  await law.getByRole('button', { name: '确认', exact: true }).click()
  await law.getByRole('button', { name: '确定' }).click()
  await windowsAre(1)
  await expect.element((await topWindow()).getByText('已生效')).toBeVisible()
}, 20_000)

test('a message leads to the decision, and a rejection names where to', async () => {
  await openAs('demo', main)
  const home = await topWindow()
  await home
    .getByText(/提交授信申请/)
    .first()
    .click()
  await windowsAre(2)
  const detail = await topWindow()
  await detail.getByRole('button', { name: '确认', exact: true }).click()
  const step = await topWindow()
  await step.getByRole('radio', { name: '驳回后重走流程' }).click()
  await step.getByRole('button', { name: '确认', exact: true }).click()
  await toastSays('驳回节点未选择，请重新选择！')
  await step.getByRole('button', { name: /^驳回节点/ }).click()
  await step.getByRole('button', { name: '业务经办确认' }).click()
  await step.getByRole('button', { name: '确认', exact: true }).click()
  await step.getByRole('button', { name: '确定' }).click()
  await vi.waitFor(() => expect(sentTo('crm/credit/firstRemarksOperate')).toMatchObject([{ newStatus: '2' }]))
})

test('an amount is what the user has typed, and counts for a pass only', async () => {
  const detail = await openAs('risk', creditDetailNew, { creditId: 3016 })
  await detail.getByRole('button', { name: '处理' }).click()
  const step = await topWindow()
  const amount = step.getByRole('textbox', { name: '审核金额(万元)' })
  await amount.fill('12.5')
  await step.getByRole('button', { name: '确认', exact: true }).click()
  await toastSays('建议授信额度请输入正整数')
  await step.getByRole('radio', { name: '拒绝' }).click()
  await expect.element(amount).toHaveValue('1200.5')
  await step.getByRole('radio', { name: '通过' }).click()
  await expect.element(amount).toHaveValue('12.5')
})

test('two people decide the same application, and a broken connection decides nothing twice', async () => {
  const detail = await openAs('demo', creditDetailNew, { creditId: 3004 })
  await detail.getByRole('button', { name: '确认', exact: true }).click()
  const step = await topWindow()
  const confirm = async () => {
    await step.getByRole('button', { name: '确认', exact: true }).click()
    await step.getByRole('button', { name: '确定' }).click()
  }
  await step.getByRole('textbox', { name: '意见' }).fill('同意')
  await turn('firstRemarksConfirm', 'fail')
  await confirm()
  await toastSays('网络异常，请重新试试')
  await turn('', 'off')
  // Somebody else was faster.
  await fetch('/api/crm/credit/firstRemarksConfirm', {
    method: 'POST',
    headers: { Authorization: `Bearer ${(await import('@/common/app')).app.getToken()}` },
    body: new URLSearchParams({ id: '3004', firstRemarks: 'x' }),
  })
  await confirm()
  await toastSays('该申请不在您的审批环节，请刷新后再试')
  await expect.element(step.getByRole('textbox', { name: '意见' })).toHaveValue('同意')
  expect(sent.filter(({ path }) => path === 'crm/credit/firstRemarksConfirm')).toHaveLength(3)

  await step.getByRole('button', { name: '取消' }).click()
  await expect.element(detail.getByText('二级部门责任人确认')).toBeVisible()
  await expect.element(detail.getByRole('button', { name: '确认', exact: true })).not.toBeInTheDocument()
})
