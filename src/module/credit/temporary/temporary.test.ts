/*
 * Tests temporary credit lines at two levels. The first test walks through an audit in the
 * browser, from the detail page to the request and back to the refreshed page. The others call
 * `mayAudit`, `auditChoices` and `lineRows` directly with small made-up lines, and give numbers
 * partly as text, because codes have to match in either form.
 */
import { expect, test } from 'vitest'
import type { TemporaryCreditLine } from '@/api/credit-risk'
import { app } from '@/common/app'
import { openAs, signInAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { sentTo } from '@tests/server'
import { creditTempDetail } from '../pages'
import { auditChoices } from './audit-choices'
import { mayAudit } from './audit-rule'
import { lineRows } from './line-rows'

test('the user sends a credit line back to the step that he picks, and its page shows the new state', async () => {
  const detail = await openAs('risk', creditTempDetail, { bussId: 18004 })
  await expect.element(detail.getByRole('tab', { name: '基本信息-部门借' })).toBeVisible()
  await detail.getByRole('button', { name: '审核', exact: true }).click()
  const audit = await topWindow()
  await expect.element(audit.getByRole('heading', { name: /公司$/ })).toBeVisible()
  await expect.element(audit.getByText(/^[\d,.]+万元$/)).toBeVisible()
  const submit = audit.getByRole('button', { name: '确认', exact: true })
  // The first two presses are meant to fail: one without a decision, the next with a decision that
  // needs a step but has none. Only the third one gets to the dialog.
  await submit.click()
  await toastSays('请选择您的审核意见！')
  await audit.getByRole('radio', { name: '驳回到本节点' }).click()
  await submit.click()
  await toastSays('请选择您的驳回的节点！')
  await audit.getByRole('button', { name: /^驳回节点/ }).click()
  await audit.getByRole('button', { name: '客户管理部审核' }).click()
  await submit.click()
  await expect.element(audit.getByText('您的审核意见为：驳回。请再次确认！')).toBeVisible()
  await audit.getByRole('button', { name: '确定' }).click()
  // The audit window has closed and the detail page is the one window left, so what follows checks
  // that page.
  await windowsAre(1)
  // `oType` '3' and the opinion come from the choice 驳回到本节点 in `auditChoices`, and '60' is the
  // status of the chosen step 客户管理部审核.
  expect(sentTo('crm/creditRisk/auditTemp')).toMatchObject([
    { id: '18004', oType: '3', newStatus: '60', opinion: '驳回。', endStatus: '' },
  ])
  await expect.element(detail.getByText('客户管理部审核').first()).toBeVisible()
  await detail.getByRole('tab', { name: '操作记录' }).click()
  await expect.element(detail.getByText('陆静宜 / 风控一组').first()).toBeVisible()
})

test('who may audit a credit line depends on its status and source, and on the user', async () => {
  // Signing in comes first because `app.getUser()` gives the user of the moment. A line has source
  // 1 unless it names another.
  const asked = async (account: string, lines: Partial<TemporaryCreditLine>[]) => {
    await signInAs(account)
    return lines.map((line) => mayAudit({ id: 1, quotaSource: 1, ...line }, app.getUser()))
  }
  const own = { operateId: '1' }
  // His own line passes at status 10 but not at 1 or 6, the closed ones, and '1' as text counts as
  // 1. Another operator's line fails, and so does status 60, which asks for a different privilege.
  expect(
    await asked('demo', [
      { ...own, temporaryStatus: 10 },
      { ...own, temporaryStatus: '1' },
      { ...own, temporaryStatus: 6 },
      { operateId: 2, temporaryStatus: 10 },
      { temporaryStatus: 60 },
    ]),
  ).toEqual([true, false, false, false, false])
  // Source 3 fails before any rule is tried. Status 62 belongs to a privilege that `risk` lacks
  // and `boss`, asked below, has.
  expect(
    await asked('risk', [
      { quotaSource: '2', temporaryStatus: '60' },
      { quotaSource: 3, temporaryStatus: 60 },
      { temporaryStatus: 62 },
    ]),
  ).toEqual([true, false, false])
  expect(await asked('boss', [{ temporaryStatus: 62 }])).toEqual([true])
})

test('the first step can send a line back only to the start, and lines with `rejectNode` can’t go back', () => {
  const codes = (line: Partial<TemporaryCreditLine>) =>
    auditChoices({ id: 1, ...line }).map(({ code }) => code)
  // A line without a status isn't at step 10, so it keeps all four choices. At step 10 code 3
  // goes, and with `rejectNode` both ways back go.
  expect([codes({}), codes({ temporaryStatus: 10 }), codes({ rejectNode: 60 })]).toEqual([
    ['1', '4', '2', '3'],
    ['1', '4', '2'],
    ['1', '4'],
  ])
})

test('the rows of a credit line depend on its source and on the type of its customer', () => {
  // The amount of 0 is deliberate: the row 计划发货金额/时间 must still appear, since zero counts as a set
  // value.
  const amounts = { planBackMoney: 1, planSendGoodsMoney: 0, planSendMoney: 1, actualMoney: 1 }
  const labels = (quotaSource: number, customerType: number) =>
    lineRows
      .filter(({ when }) => !when || when({ id: 1, quotaSource, customerType, ...amounts }))
      .map(({ label }) => label)
      .filter((label) => /占用|计划|上次|超额/.test(label))
  // Over the limit, both planned rows appear whatever the customer type. For a borrowed quota, as
  // in the next two cases, the type picks one of them.
  expect(labels(1, 1)).toEqual([
    ...['当前占用', '已有阶段超额', '计划回款金额/时间', '计划发货金额/时间'],
    ...['上次应回金额/时间', '上次实回金额/时间'],
  ])
  expect(labels(2, 1)).toEqual([
    '借入当前占用',
    '计划回款金额/时间',
    '上次应回金额/时间',
    '上次实回金额/时间',
  ])
  expect(labels(2, 3)).toEqual([
    '借入当前占用',
    '计划发货金额/时间',
    '上次应发金额/时间',
    '上次实发金额/时间',
  ])
})
