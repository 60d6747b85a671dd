/*
 * Drives the supervision pages as a user would and checks toasts, open windows and the requests
 * that reached the test server. `turn` makes a request answer with a given text or fail until it
 * is switched off, and `sentTo` returns what was sent to a path. Tests over `kinds` run the same
 * steps for supervisions by leaders and in logistics.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/host/windows'
import { openAs, signInAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { leaderKind, logisticsKind } from './kinds'

/**
 * The kinds differ in the path of their requests, the record opened and the user who manages it.
 * `path` ends in a slash because the tests append the name of a request to it.
 */
const kinds = [
  { name: 'by leaders', kind: leaderKind, path: 'crm/itviewSupervise/', id: 57001, manager: 'boss' },
  {
    name: 'in logistics',
    kind: logisticsKind,
    path: 'crm/proLogisticsInterviewSupervise/',
    id: 58002,
    manager: 'logistics',
  },
]

test.each(kinds)(
  'the person in charge reports on a supervision $name, and line breaks are kept',
  async ({ kind, path, id }) => {
    const screen = await openAs('demo', kind.detail, { superviseId: id })
    await expect.element(screen.getByRole('button', { name: '更新督办' })).toBeVisible()
    // Reminders are for managers; this user is only in charge, and for the same reason the form
    // below offers no choice to finish.
    await expect.element(screen.getByRole('button', { name: '催办责任人' })).not.toBeInTheDocument()
    await screen.getByRole('button', { name: '更新督办' }).click()
    const form = await topWindow()
    await expect.element(form.getByText('您是本督办的责任人')).toBeVisible()
    await expect.element(form.getByText('是否结办')).not.toBeInTheDocument()
    const text = form.getByPlaceholder('请填写跟进情况~~')
    const submit = form.getByRole('button', { name: '提交' })

    // Spaces and line breaks alone count as no text: a dialog appears and nothing may be sent.
    await text.fill('  \n ')
    await submit.click()
    await form.getByRole('dialog').getByRole('button').click()
    expect(sentTo(`${path}saveSuperviseTrack`)).toHaveLength(0)

    await text.fill('已对账\n<b>下周</b>付款')
    // A refusal is a normal answer with `status` false. Its message is shown and the form stays
    // open, so the same button can send the text again.
    await turn('saveSuperviseTrack', 'answer', { answer: '{"status":false,"msg":"请稍后再报"}' })
    await submit.click()
    await toastSays('请稍后再报')
    // Otherwise the second attempt would get the same refusal.
    await turn('saveSuperviseTrack', 'off')
    await submit.click()
    await toastSays('更新成功')
    await windowsAre(1)
    // The last request is the accepted one. The line break is sent as `<br/>`, while tags that the
    // user typed are sent unchanged.
    expect(sentTo(`${path}saveSuperviseTrack`).at(-1)).toMatchObject({
      superviseId: String(id),
      isFinish: '0',
      situation: '已对账<br/><b>下周</b>付款',
    })
    const shown = screen.getByText('<b>下周</b>付款')
    await expect.element(shown).toBeVisible()
    // The typed tags must appear as characters and `<br/>` as a line break again. If the text were
    // rendered as markup, `<b>` would be absent from `textContent`.
    expect(shown.element().textContent).toBe('已对账\n<b>下周</b>付款')
  },
)

test('a user whose report comes too late sees on his return that the supervision is finished', async () => {
  const screen = await openAs('demo', leaderKind.detail, { superviseId: 57001 })
  await screen.getByRole('button', { name: '更新督办' }).click()
  const form = await topWindow()
  await form.getByPlaceholder('请填写跟进情况~~').fill('已对账')
  await turn('saveSuperviseTrack', 'answer', { answer: '{"status":false,"msg":"该督办已完结"}' })
  // Status 20 is what the detail page must find when it asks again on return; the refusal alone
  // doesn't remove the button.
  await turn('itviewSupervise/detail', 'answer', { answer: '{"detail":{"id":57001,"superviseStatus":20}}' })
  await form.getByRole('button', { name: '提交' }).click()
  await toastSays('该督办已完结')
  await form.getByRole('button', { name: '返回', exact: true }).last().click()
  await expect.element(screen.getByRole('button', { name: '更新督办' })).not.toBeInTheDocument()
})

test('“返回” at the bottom of a report keeps its text, as the back key does', async () => {
  const screen = await openAs('demo', leaderKind.detail, { superviseId: 57001 })
  // Looks up the top window on each call, because the form is closed and opened again in between.
  const text = async () => (await topWindow()).getByPlaceholder('请填写跟进情况~~')
  await screen.getByRole('button', { name: '更新督办' }).click()
  await (await text()).fill('已对账')
  await (await topWindow()).getByRole('button', { name: '返回', exact: true }).last().click()
  await screen.getByRole('button', { name: '更新督办' }).click()
  await expect.element(await text()).toHaveValue('已对账')
})

test.each(kinds)(
  'a manager sends a reminder about a supervision $name and finishes it',
  async ({ kind, path, id, manager }) => {
    await signInAs(manager)
    openPage(kind.detail, { superviseId: id })
    const screen = await topWindow()
    await screen.getByRole('button', { name: '催办责任人' }).click()
    await screen.getByRole('row', { name: '沈国梁' }).getByRole('button', { name: '催办' }).click()
    await toastSays('已提醒沈国梁')
    // Matching against an array also fixes its length, so a single reminder must have been sent,
    // to the person in the clicked row.
    expect(sentTo(`${path}remindCharger`)).toMatchObject([{ id: String(id), chargePersonIds: '1' }])
    await screen.getByRole('button', { name: '取消' }).click()

    await screen.getByRole('button', { name: '更新督办' }).click()
    const form = await topWindow()
    await form.getByPlaceholder('请填写跟进情况~~').fill('完成')
    await form.getByRole('button', { name: /^是否结办/ }).click()
    await form.getByText('办结，不需再督办').click()
    await form.getByRole('button', { name: '提交' }).click()
    await windowsAre(1)
    await expect.element(screen.getByText('完成', { exact: true })).toBeVisible()
    // `elements()` doesn't wait, so it is polled until both buttons are gone.
    await expect
      .poll(() => screen.getByRole('button', { name: /更新督办|催办责任人/ }).elements())
      .toHaveLength(0)
  },
)

test('the message about a failed request ends with its error number', async () => {
  await turn('proLogisticsInterviewSupervise/detail', 'fail')
  const screen = await openAs('logistics', logisticsKind.detail, { superviseId: 58002 })
  // The number is 1 for the first failure and 2 for the next one below.
  await toastSays('网络异常，请重新试试，1')
  // Requests must succeed again before the reload, or the button for reminders would not appear.
  await turn('', 'off')
  await screen.getByRole('button', { name: '重新加载' }).click()
  await screen.getByRole('button', { name: '催办责任人' }).click()
  await turn('remindCharger', 'fail')
  await screen.getByRole('row', { name: '沈国梁' }).getByRole('button', { name: '催办' }).click()
  await toastSays('网络异常，请重新试试，2')
})
