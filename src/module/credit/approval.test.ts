/*
 * Tests how a credit application is decided, by operating the real pages in a browser against a
 * test server. Most tests open application 3004, go to the window of its current step, confirm,
 * and then check the windows, the toasts and the requests that were sent. `turn` makes the server
 * fail, delay or replace an answer, and `hold` keeps one back, so that conflicts and lost answers
 * can be staged. The helpers act for the user who is signed in, so an account has to be opened
 * first.
 */
import { expect, test } from 'vitest'
import type { Locator } from 'vitest/browser'
import { closeWindows, fire, openPage, pressBack } from '@/host/windows'
import { decideCredit, findApplyInfo } from '@/api/credit'
import { app } from '@/common/app'
import { main } from '@/module/main/pages'
import { openAs, signInAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { hold, sentTo, turn } from '@tests/server'
import { creditDetailNew } from './pages'

/** Opens an application, confirms the preselected decision, and waits until the application is in front again. */
async function decide(account: string, creditId: number) {
  // Windows left by the previous decision would spoil the count at the end, which expects the
  // application alone.
  closeWindows(() => true)
  const detail = await openAs(account, creditDetailNew, { creditId })
  // The button is named differently depending on the step, so either name will do.
  await detail.getByRole('button', { name: /^(确认|处理)$/ }).click()
  const step = await topWindow()
  // The amount must be a whole number.
  const amount = step.getByRole('textbox', { name: '审核金额(万元)' })
  // Not every step asks for an amount. `query` gives null when the field is missing, where `fill`
  // would wait for it until it timed out.
  if (amount.query()) await amount.fill('1200')
  await step.getByRole('button', { name: '确认', exact: true }).click()
  // The first button only asks; the decision goes out when this second one is pressed.
  await step.getByRole('button', { name: '确定' }).click()
  await windowsAre(1)
}

// The accounts stand in the order of the steps, and each decision starts from the state that the
// one before left behind. An account occurs twice in a row where it is in charge of two steps
// running. After these ten decisions one step is left, which is done by hand because it needs an
// opinion.
test('a credit application passes all steps of its approval', async () => {
  const accounts = ['demo', 'leader', 'leader', 'risk', 'boss', 'boss', 'demo', 'leader', 'risk', 'boss']
  for (const account of accounts) await decide(account, 3004)
  // The last step requires a written opinion.
  const detail = await openAs('risk', creditDetailNew, { creditId: 3004 })
  await detail.getByRole('button', { name: '处理' }).click()
  const law = await topWindow()
  // Without an opinion the step stays open and no question follows, so the same window can be
  // filled in afterwards.
  await law.getByRole('button', { name: '确认', exact: true }).click()
  await toastSays('请填写您的审核意见。')
  await law.getByRole('textbox', { name: '意见' }).fill('条款完备')
  await law.getByRole('button', { name: '确认', exact: true }).click()
  await law.getByRole('button', { name: '确定' }).click()
  await windowsAre(1)
  // The application in front has been brought up to date by the last decision.
  await expect.element((await topWindow()).getByText('已生效')).toBeVisible()
})

test('a message opens the application, and a rejection needs the step that it goes back to', async () => {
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
  // Choosing the rejection isn't enough: the first attempt stops here, before the question with
  // `确定` appears.
  await toastSays('驳回节点未选择，请重新选择！')
  await step.getByRole('button', { name: /^驳回节点/ }).click()
  await step.getByRole('button', { name: '业务经办确认' }).click()
  await step.getByRole('button', { name: '确认', exact: true }).click()
  await step.getByRole('button', { name: '确定' }).click()
  // The chosen step travels as its status, not as its name. The list must have exactly one entry,
  // so the attempt without a step sent nothing.
  await expect.poll(() => sentTo('crm/credit/firstRemarksOperate')).toMatchObject([{ newStatus: '2' }])
})

// The amount field changes with the decision. A refusal shows 1200.5, which was applied for and
// needn't be whole, while the typed 12.5 is put aside and comes back with `通过`.
test('an approved amount must be a whole number, and a refusal shows the amount applied for', async () => {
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

/** Opens the step at which demo confirms application 3004. */
async function openStep() {
  // The button and the application are returned along with the step, because some tests need them
  // again after the step has closed.
  const detail = await openAs('demo', creditDetailNew, { creditId: 3004 })
  const open = detail.getByRole('button', { name: '确认', exact: true })
  await open.click()
  const step = await topWindow()
  return { detail, open, step, confirm: () => confirmIn(step) }
}
/**
 * Returns as soon as the question is answered. Callers must wait for the request or its effect
 * themselves.
 */
async function confirmIn(step: Locator) {
  await step.getByRole('button', { name: '确认', exact: true }).click()
  await step.getByRole('button', { name: '确定' }).click()
}
/**
 * Serves both to set the server's behaviour and to look up the requests that were sent.
 */
const PASS = 'crm/credit/firstRemarksConfirm'

/** Makes the server return other values for the application from now on. */
async function change(values: object) {
  // Uses the token of the signed-in user, so somebody must be signed in before.
  const headers = { Authorization: `Bearer ${app.getToken()}` }
  const body = new URLSearchParams({ id: '3004' })
  const found = await fetch('/api/crm/credit/findApplyInfo', { method: 'POST', headers, body })
  // The current answer is the base, and `values` overrides single fields. It is then a fixed
  // answer: later decisions don't alter it.
  await turn('findApplyInfo', 'answer', { answer: JSON.stringify({ ...(await found.json()), ...values }) })
}
/** Another user changes the application while its step is open. */
async function changeElsewhere(creditStatus: number) {
  // The application gets a new amount and date, and decisions on it are refused. `creditStatus`
  // settles what the user meets next: 2 is still the open step, 17 is another one.
  await change({ applyMoney: 777, updateDate: '2030-01-01 08:00:00', creditStatus })
  const refusal = { success: false, msg: '该申请已被修改，请刷新后再试' }
  await turn(PASS, 'answer', { answer: JSON.stringify(refusal) })
}

test('an application changed by another user is loaded again, and the typed opinion is kept', async () => {
  const { step, confirm } = await openStep()
  const opinion = step.getByRole('textbox', { name: '意见' })
  await opinion.fill('同意')
  await changeElsewhere(2)
  await confirm()
  // The refusal leads to a reload. Since the step is the same, the new content replaces the old
  // under the typed opinion.
  await expect.element(step.getByText(/内容已更新，您填写的意见还在/)).toBeVisible()
  await step.getByRole('button', { name: '确定' }).click()
  await expect.element(step.getByText('777万元')).toBeVisible()
  await expect.element(opinion).toHaveValue('同意')
  await confirm()
  // The refusal is still in force for the second request, so what counts is its content and not
  // its success.
  await expect.poll(() => sentTo(PASS)).toHaveLength(2)
  // The new date shows that this decision is about the content the user has now seen.
  expect(sentTo(PASS)[1]).toMatchObject({ firstRemarks: '同意', updateDate: '2030-01-01 08:00:00' })
})

// The reload finds another step, so the window keeps the old content and the old date. Sending the
// new date would make the decision look as if it were meant for the new step.
test('a decision is never sent for a step that the user hasn’t seen', async () => {
  const { step, confirm } = await openStep()
  await changeElsewhere(17)
  await confirm()
  await expect.element(step.getByText('该申请已被修改，请刷新后再试')).toBeVisible()
  await step.getByRole('button', { name: '确定' }).click()
  await confirm()
  await expect.poll(() => sentTo(PASS)).toHaveLength(2)
  const [first, second] = sentTo(PASS)
  expect(second!.updateDate).toBe(first!.updateDate)
  // The new amount would prove that the unseen application had slipped into the open step.
  await expect.element(step.getByText('777万元')).not.toBeInTheDocument()
})

test('while a decision is being sent, its step can’t be decided in another window', async () => {
  const { open, confirm } = await openStep()
  // The request reaches the server but gets no answer until `letGo` is called, which keeps the
  // decision under way.
  const letGo = hold(PASS)
  await confirm()
  await expect.poll(() => sentTo(PASS)).toHaveLength(1)
  // Closes the step without stopping its request.
  pressBack()
  await windowsAre(1)
  await open.click()
  const again = (await topWindow()).element()
  // The new window must know of the request that the closed one started, so its button is already
  // loading.
  expect(again.querySelector('.van-button--loading')).not.toBeNull()
  letGo()
  await toastSays('审核意见已提交：通过')
  // The answer also closes the second window, although the first one sent the decision.
  await windowsAre(1)
  expect(sentTo(PASS)).toHaveLength(1)
})

test('the decision button is hidden while the application reloads, and returns if the reload fails', async () => {
  const { detail, open, confirm } = await openStep()
  // Half a second leaves time to see the page without its button.
  await turn('findApplyInfo', 'slow', { ms: '500' })
  await confirm()
  await windowsAre(1)
  await expect.element(open).not.toBeInTheDocument()
  await turn('findApplyInfo', 'fail')
  // Asks the open page to reload, just when the server fails. The old content stays, so its button
  // has to come back.
  fire(creditDetailNew, 'refreshStatus')
  await toastSays('刷新失败，显示的可能不是最新内容')
  await expect.element(open).toBeVisible()
  await expect.element(detail.getByText('业务经办确认').first()).toBeVisible()
})

test('a reload keeps the tab and folded sections, or returns to the summary that the page was opened for', async () => {
  const detail = await openAs('demo', creditDetailNew, { creditId: 3004 })
  await detail.getByRole('tab', { name: '资信材料' }).click()
  const section = detail.getByRole('button', { name: '其它资料' })
  await section.click()
  fire(creditDetailNew, 'refreshStatus')
  // One request came from opening the page and one from the reload. Waiting for the second makes
  // sure that the folded section is checked after the reload.
  await expect.poll(() => sentTo('crm/credit/getAttachFileByCreditId')).toHaveLength(2)
  await expect.element(section).toHaveAttribute('aria-expanded', 'false')

  // Opened with `idx` 4, the page starts on the summary, and a reload goes back there even if the
  // user has changed the tab.
  openPage(creditDetailNew, { creditId: 3003, idx: 4 })
  const summary = (await topWindow()).getByRole('tab', { name: '风控纪要' })
  await expect.element(summary).toHaveAttribute('aria-selected', 'true')
  await (await topWindow()).getByRole('tab', { name: '基本信息' }).click()
  fire(creditDetailNew, 'refreshStatus')
  await expect.element(summary).toHaveAttribute('aria-selected', 'true')
})

test('a rejection is sent only when the visits that the user could send back have loaded', async () => {
  await signInAs('leader')
  // Puts the application at the step of the user who is signed in, and gives it a visit.
  await change({ creditStatus: 3, secondUserId: app.getUser().crmUserId, interviewId: 5 })
  const VISITS = 'crm/credit/findCanInjectDetaiList'
  await turn(VISITS, 'fail')
  openPage(creditDetailNew, { creditId: 3004 })
  await (await topWindow()).getByRole('button', { name: '确认', exact: true }).click()
  const step = await topWindow()
  await step.getByRole('radio', { name: '驳回后重走流程' }).click()
  await step.getByRole('button', { name: /^驳回节点/ }).click()
  await step.getByRole('button', { name: '业务经办确认' }).click()
  await confirmIn(step)
  // Both requests for the visits have failed, so the rejection isn't sent and the step stays open
  // for another try.
  await expect.poll(() => sentTo(VISITS)).toHaveLength(2)
  await toastSays('网络异常，请重新试试')
  // The delay shows that the rejection waits for the list: without waiting, it would go out with
  // no visits.
  await turn(VISITS, 'slow', { ms: '300', answer: '[{"id":21},{"id":22}]' })
  await confirmIn(step)
  const REJECT = 'crm/credit/secondRemarksOperate'
  // The ids are joined by commas, 21 and 22 to `21,22`. One entry means that the failed attempt
  // sent no rejection.
  await expect.poll(() => sentTo(REJECT)).toMatchObject([{ adoptItvIds: '21,22' }])
})

test('only the user in charge of its step can pass a main contract', async () => {
  // Calls the server directly, since the page wouldn't offer the button to the wrong user.
  const review = () => decideCredit('mainContractAudit', { id: 3003, oType: 1 })
  await signInAs('demo')
  await expect(review()).rejects.toMatchObject({ kind: 'refused' })
  await signInAs('risk')
  expect(await review()).toMatchObject({ success: true })
})

test('after a lost answer, or if another user was faster, nothing is decided twice', async () => {
  const { detail, step, confirm } = await openStep()
  await step.getByRole('textbox', { name: '意见' }).fill('同意')
  // The request fails without an answer, so the app can't tell whether the decision has counted
  // and must not repeat it by itself.
  await turn('firstRemarksConfirm', 'fail')
  await confirm()
  await toastSays('没有收到答复，操作可能已生效，请核对后再试')
  await turn('', 'off')
  // Another user decides first.
  await fetch('/api/crm/credit/firstRemarksConfirm', {
    method: 'POST',
    headers: { Authorization: `Bearer ${app.getToken()}` },
    body: new URLSearchParams({ id: '3004', firstRemarks: 'x' }),
  })
  // The step is still open but the application has moved on. The server refuses, and the user is
  // told to go back and look.
  await confirm()
  await expect.element(step.getByText(/该申请不在您的审批环节.*请返回查看/s)).toBeVisible()
  await step.getByRole('button', { name: '确定' }).click()
  await expect.element(step.getByRole('textbox', { name: '意见' })).toHaveValue('同意')
  // Three requests: the one without an answer, the direct one above, and the refused one.
  expect(sentTo(PASS)).toHaveLength(3)

  await step.getByRole('button', { name: '取消' }).click()
  await expect.element(detail.getByText('二级部门责任人确认')).toBeVisible()
  await expect.element(detail.getByRole('button', { name: '确认', exact: true })).not.toBeInTheDocument()
})

test('the guide of a credit shows only steps with `isShow` 1', async () => {
  await signInAs('demo')
  const credit = (await findApplyInfo(3004))!
  // The second step gets null and the others 1, so a missing mark has to hide a step, too.
  const steps = credit.processList!.map((step, index) => ({ ...step, isShow: index === 1 ? null : 1 }))
  await turn('findApplyInfo', 'answer', { answer: JSON.stringify({ ...credit, processList: steps }) })
  const detail = await openAs('demo', creditDetailNew, { creditId: 3004 })
  await detail.getByRole('button', { name: '流程指引' }).click()
  const shown = detail.getByRole('listitem')
  await expect.element(shown.filter({ hasText: steps[0]!.statusDesc }).first()).toBeVisible()
  await expect.element(shown.filter({ hasText: steps[1]!.statusDesc })).not.toBeInTheDocument()
})
