/*
 * Browser tests for the audit steps of credit applications, mainly for how the applied and the
 * advised amount are shown, sent and stored. Most of them start with `openStep`, which reads an
 * application from the test server and hands the page a copy with some values replaced, so that
 * the page can differ from what the server holds. They then press 确认 and, in the dialog, 确定, and
 * look at the stored application, at the requests in `sentTo` or at the visible text. `turn`
 * changes how the server answers from then on, so its place among the taps matters.
 */
import { expect, test } from 'vitest'
import { findApplyInfo, type CreditApplication } from '@/api/credit'
import { openAs, signInAs, toastSays, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import * as pages from '../pages'

/** Opens a step of an application, with some values changed. */
async function openStep(
  account: string,
  page: typeof pages.creditStep,
  id: number,
  more: Partial<CreditApplication>,
) {
  await signInAs(account)
  // The values in `more` are spread last and win over those just read. Only the object handed to
  // the page is changed here, so a later `findApplyInfo` still gives the stored values.
  return openAs(account, page, { creditDetails: { ...(await findApplyInfo(id))!, ...more } })
}

// Each row ends with the advised and applied amounts and the text expected in the field. With
// '0.00' or an empty advised amount the first two pages start from the applied one, '1,500.00' as
// 1500. On the third page '0' leaves the field empty although 900 was applied for.
test.each([
  [3005, 'demo', pages.creditCustomerManagerAuditing, ['0.00', '1,500.00'], '1500'],
  [3012, 'leader', pages.creditManagerAuditing, ['', '900.00'], '900'],
  [3016, 'risk', pages.creditRiskManagementLeader, ['800.0', 900], '800'],
  [3016, 'risk', pages.creditRiskManagementLeader, ['0', 900], ''],
])('%i: an amount that the server sends as text is shown, sent and stored as a number', async (...given) => {
  const [id, account, page, [adviceMoney, applyMoney], amount] = given
  const step = await openStep(account, page, id, { adviceMoney, applyMoney })
  await expect.element(step.getByRole('textbox', { name: '审核金额(万元)' })).toHaveValue(amount)
  await step.getByRole('button', { name: '确认', exact: true }).click()
  // Without an amount the first button only brings up the message, so there is no dialog to
  // confirm and no stored value to compare.
  if (!amount) return toastSays('请输入建议授信额度')
  await step.getByRole('button', { name: '确定' }).click()
  await windowsAre(0)
  expect(await findApplyInfo(id)).toMatchObject({ adviceMoney: Number(amount) })
})

test('if the advised amount was changed meanwhile, the user chooses between it and his own', async () => {
  const old = { adviceMoney: 1200, updateDate: '2020-01-01 08:00:00' }
  const step = await openStep('risk', pages.creditRiskManagementLeader, 3016, old)
  // This read must come before the `turn` below, which replaces the answer to the same request.
  // Three different amounts are then in play: 1200 on the opened page, 900 on the server and 1300
  // typed by the user, so the final value shows which one was taken.
  const now = { ...(await findApplyInfo(3016))!, adviceMoney: '900.00' }
  await turn('findApplyInfo', 'answer', { answer: JSON.stringify(now) })
  const amount = step.getByRole('textbox', { name: '审核金额(万元)' })
  await amount.fill('1300')
  await step.getByRole('button', { name: '确认', exact: true }).click()
  await step.getByRole('button', { name: '确定' }).click()
  await expect.element(step.getByText(/这一项在别处改成了“900”/)).toBeVisible()
  await step.getByRole('button', { name: '最新的记录' }).click()
  await expect.element(amount).toHaveValue('900')
})

test('each investigation can be sent back by itself, and a customer without one adds no id', async () => {
  // Only 乙公司 has an `investId`. Ticking 甲公司 and 乙公司 must send exactly '42', with no separator or
  // "undefined" for the customer without one.
  const customers = ['甲公司', '乙公司', '丙公司'].map((customerName, index) => ({
    customerName,
    customerId: index,
    investId: index === 1 ? 42 : undefined,
  }))
  const step = await openStep('demo', pages.creditCustomerManagerAuditing, 3005, { creditList: customers })
  await step.getByRole('radio', { name: '驳回后重走流程' }).click()
  const box = (customer: string) => step.getByRole('checkbox', { name: new RegExp(customer) })
  await box('甲公司').click()
  await expect.element(box('甲公司')).toBeChecked()
  // 甲公司 and 丙公司 both lack an `investId`. If ticks were kept by that id, ticking one would tick the
  // other too.
  await expect.element(box('丙公司')).not.toBeChecked()
  await box('乙公司').click()
  await step.getByRole('button', { name: /^驳回节点/ }).click()
  await step.getByRole('button', { name: '业务经办确认' }).click()
  await step.getByRole('button', { name: '确认', exact: true }).click()
  await step.getByRole('button', { name: '确定' }).click()
  await expect
    .poll(() => sentTo('crm/credit/managementOpinionAudit'))
    .toMatchObject([{ rejectInvestId: '42' }])
})

test('after a lost answer another tap doesn’t pass the next step of a contract', async () => {
  const REVIEW = 'crm/credit/mainContractAudit'
  await signInAs('risk')
  const creditDetails = (await findApplyInfo(3003))!
  const screen = await openAs('risk', pages.contractApprove, { creditDetails })
  const pass = async () => {
    await screen.getByRole('button', { name: '确认', exact: true }).click()
    await screen.getByRole('button', { name: '确定' }).click()
  }
  await turn(REVIEW, 'lose')
  await pass()
  await toastSays('操作可能已生效')
  await turn('', 'off')
  await pass()
  await expect.element(screen.getByText(/该申请已被修改.*请返回查看/s)).toBeVisible()
  // The second pass ends at the message about the changed application, so the count stays at the
  // one request whose answer was lost.
  expect(sentTo(REVIEW)).toHaveLength(1)
})

test('a step shows the amount that a pass puts into force, if it isn’t the one applied for', async () => {
  // 1800 differs from the 1500 applied for, which is the condition for the 建议额度 fact in
  // `creditSubject`; `money` turns the text '1800' into 1,800.00万元.
  const law = await openStep('risk', pages.lawAuditing, 3020, { applyMoney: 1500, adviceMoney: '1800' })
  await expect.element(law.getByText('建议额度')).toBeVisible()
  await expect.element(law.getByText('1,800.00万元')).toBeVisible()
})
