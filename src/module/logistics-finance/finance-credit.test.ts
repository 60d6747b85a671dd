/*
 * Tests finance credits from the buttons that a user sees to the audit request that the server
 * gets. The first tests check `financeActions` and `auditPageOf` alone and then lead whole
 * applications through all their steps; the later ones open a single step with `openStep`.
 * `decide` makes a choice and taps 确认, and `confirm` answers the question that follows, so a
 * request is expected only after both. `turn` makes the server fail or give a prepared answer, and
 * must come before the page asks for it.
 */
import { nextTick } from 'vue'
import { expect, test, vi } from 'vitest'
import type { Locator } from 'vitest/browser'
import { closeWindows, frontWindow, openPage, pressBack } from '@/host/windows'
import {
  getCreditOrBankList,
  getFinanceDetail,
  type FinanceCreditApplication,
  type FinanceCreditCustomer,
} from '@/api/finance-credit'
import { app } from '@/common/app'
import { financeSubject } from '@/records/finance-credit/finance-subject'
import { mayDo } from '@/ui/actions/record-action'
import { fieldText } from '@/ui/field-rows'
import { openAs, signInAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { isAsking, sentTo, turn } from '@tests/server'
import { auditPageOf, financeActions } from './finance-actions'
import {
  capitalDepartmentOpinion,
  customerDepartmentOpinion,
  liableAuditNew,
  logisticsFinanceDetail,
} from './pages'

/**
 * `nextPerson` tries these in order and takes the first who has a button, so the order decides who
 * acts if several could.
 */
const ACCOUNTS = [
  'jiangxiaotang',
  'chengruogu',
  'ouyangzhenhua',
  'luoyuanzhou',
  'demo',
  'risk',
  'boss',
  'logistics',
]
const AUDIT = 'crm/logisticsFinanceCredit/financeAudit'

// Each row has the status, a privilege, the buttons it gives, the buttons of the assigned user,
// and the page that opens. Some statuses are texts because codes may arrive as either. At status
// 10 the privilege of step 50 gives nothing.
test.each([
  [30, 'logistics-finance-customer-auditing', ['客户部发表意见'], ['审核'], 'customer-department-opinion'],
  [
    40,
    'logistics-finance-capital-auditing',
    ['资金部/物流金融发表意见'],
    ['审核'],
    'capital-department-opinion',
  ],
  ['50', 'logistics-finance-auditing', ['审核'], ['审核'], 'finance-common-audit'],
  [62, 'logistics-department-manager-auditing', ['审核'], ['审核'], 'liable-audit-new'],
  [10, 'logistics-finance-auditing', [], ['审核'], 'liable-audit'],
  ['21', '', [], ['审核'], 'liable-audit-new'],
  [70, '', [], ['审核'], 'finance-common-audit'],
  [1, '', [], [], 'finance-common-audit'],
  [6, '', [], [], 'finance-common-audit'],
])(
  'at step %s a user with %s sees %o, the assigned user sees %o and audits on %s',
  (status, privilege, all, handler, page) => {
    const titles = (crmUserId: number, name?: string, operateId?: string) =>
      mayDo(financeActions({ crmUserId, isPrivilege: (each) => each === name }), {
        id: 1,
        status,
        operateId,
      }).map(({ title }) => title)
    // User 7 isn't the assigned user 8 here, so the buttons come from the privilege alone.
    expect(titles(7, privilege, '8')).toEqual(all)
    // The button of his department takes the place of the general one.
    if (all.length) expect(titles(7, privilege, '7')).toEqual(all)
    // The reverse case: assigned, but without a privilege. At steps 30 and 40 he gets the general
    // button, which still opens the page of the department.
    expect(titles(7, undefined, '7')).toEqual(handler)
    expect(titles(7)).toEqual([])
    expect(auditPageOf(status).id).toBe(page)
  },
)

async function decide(screen: Locator, choice: string) {
  // Without `exact`, 通过 would also match longer names that contain it.
  await screen.getByRole('radio', { name: choice, exact: true }).click()
  await screen.getByRole('button', { name: '确认' }).click()
}
const confirm = (screen: Locator) => screen.getByRole('button', { name: '确定' }).click()

/** Finds an account that may act on the application now. */
async function nextPerson(id: number) {
  for (const account of ACCOUNTS) {
    // Signing in comes first because both the application and `getUser` are read for the current
    // account.
    await signInAs(account)
    const credit = (await getFinanceDetail(id))!
    const [action] = mayDo(financeActions(app.getUser()), credit)
    if (action) return { account, status: credit.status, title: action.title }
  }
  // Nobody can act any more, which ends the loop over the approval steps.
  return undefined
}

test.each([
  [40_005, [10, 20, 30, 40, 44, 50, 60, 70, 80]],
  [40_006, [3, 4, 21, 22, 23, 30, 40, 61, 62, 70, 80]],
])('application %i passes all approval steps', async (bussId, statuses) => {
  const passedStatuses: unknown[] = []
  // Follows the application wherever the server puts it. The path is compared only afterwards, so
  // a wrong turn shows up as a different list of statuses.
  for (let next = await nextPerson(bussId); next; next = await nextPerson(bussId)) {
    passedStatuses.push(next.status)
    const detail = await openAs(next.account, logisticsFinanceDetail, { bussId })
    await detail.getByRole('button', { name: next.title }).click()
    await windowsAre(2)
    const screen = await topWindow()
    if (next.status === 30) {
      // `all()` below doesn't wait, so without this line the loop could run over a list that
      // hasn't loaded and admit nobody.
      await expect.element(screen.getByRole('group', { name: '准入意见' }).first()).toBeVisible()
      for (const choice of screen.getByRole('group', { name: '准入意见' }).all())
        await choice.getByRole('button', { name: '通过', exact: true }).click()
    }
    // The amounts are left as they are, but they must have loaded before an approval can be sent.
    if (next.status === 40)
      await expect.element(screen.getByRole('textbox', { name: /^审批/ }).first()).toBeVisible()
    await decide(screen, '通过')
    await confirm(screen)
    await expect.poll(() => frontWindow()!.id).toBe('logistics-finance-detail')
    // The next round expects exactly two windows, so nothing may stay open from this one.
    closeWindows(() => true)
  }
  expect(passedStatuses).toEqual(statuses)
  const credit = (await getFinanceDetail(bussId))!
  expect(credit).toMatchObject({ statusDesc: '审批通过', approveCstmrTotal: credit.creditList!.length })
  // Nobody typed an amount on the way, so each customer must end up with what was applied for.
  expect(credit.creditList!.map(({ approvedMoney }) => approvedMoney)).toEqual(
    credit.creditList!.map(({ applyMoney }) => applyMoney),
  )
})

/**
 * `more` changes the application only as the page receives it; the server keeps its own. An old
 * `updateDate` thus gives the page an outdated version.
 */
const openStep = async (account: string, page: typeof customerDepartmentOpinion, id: number, more = {}) => {
  await signInAs(account)
  return openAs(account, page, { detail: { ...(await getFinanceDetail(id))!, ...more } })
}

test('code 3 sends back and 4 refuses, unlike in customers’ credits', async () => {
  const detail = await openAs('logistics', logisticsFinanceDetail, { bussId: 40_008 })
  await detail.getByRole('button', { name: '审核' }).click()
  await windowsAre(2)
  const screen = await topWindow()
  // No step has been chosen yet, so 确认 leads to a message instead of a question.
  await decide(screen, '驳回后到本节点')
  await toastSays('请选择您的驳回的节点！')
  await screen.getByRole('button', { name: /^驳回节点/ }).click()
  await screen.getByRole('button', { name: '协办部门责任人审核' }).click()
  // The refused request still counts as sent, which is why two requests are expected at the end.
  // The page must stay open, so that the user can decide again.
  await turn(AUDIT, 'refuse')
  await screen.getByRole('button', { name: '确认' }).click()
  await confirm(screen)
  await toastSays('服务器拒绝了这次操作')
  await turn('', 'off')
  await decide(screen, '拒绝')
  await expect.element(screen.getByText('您的审核意见为：拒绝。请再次确认！')).toBeVisible()
  await confirm(screen)
  await windowsAre(1)
  expect(sentTo(AUDIT)).toMatchObject([
    { oType: '3', opinion: '驳回。', newStatus: '20' },
    { oType: '4', opinion: '拒绝。' },
  ])
  // The step chosen for sending back must not be left over in a refusal.
  expect(sentTo(AUDIT)[1]).not.toHaveProperty('newStatus')
  await expect.element(detail.getByText('审批拒绝').first()).toBeVisible()
})

test('the customer department admits or refuses each customer, and sees the result before sending', async () => {
  const screen = await openStep('demo', customerDepartmentOpinion, 40_002)
  const choices = screen.getByRole('group', { name: '准入意见' })
  // The third customer is left undecided on purpose. He counts as not admitted, so the question
  // speaks of two refused and one admitted, and his `admit` is sent as 0.
  await choices.first().getByRole('button', { name: '通过', exact: true }).click()
  await choices.nth(1).getByRole('button', { name: '不通过' }).click()
  await decide(screen, '通过')
  await expect.element(screen.getByText(/当前 3家客户中，有 2家客户准入不通过；1家客户/)).toBeVisible()
  await confirm(screen)
  // The step was opened directly, with no detail window under it, so none is left after sending.
  await windowsAre(0)
  expect(sentTo(AUDIT)).toMatchObject([
    {
      'aFinanceCredits[0].admit': '1',
      'aFinanceCredits[1].admit': '0',
      'aFinanceCredits[2].admit': '0',
      oType: '1',
    },
  ])
})

test('amounts that the user doesn’t change are approved as applied for', async () => {
  const screen = await openStep('risk', capitalDepartmentOpinion, 40_004)
  const amounts = screen.getByRole('textbox', { name: '审批总额' })
  await amounts.first().fill('9999')
  // The tap on 确认 also leaves the field, which corrects the amount. The user must see that before anything is sent.
  await screen.getByRole('radio', { name: '通过', exact: true }).click()
  // The first 9999 was corrected by the tap on 通过. This one is corrected by the tap on 确认 itself,
  // which must then show the reason and stop.
  await amounts.first().fill('9999')
  await screen.getByRole('button', { name: '确认' }).click()
  await toastSays('审批总额不能超过申请总额')
  await expect.element(screen.getByText(/请再次确认/)).not.toBeInTheDocument()
  // The correction has been seen by now, so the same choice goes through with the amounts applied
  // for.
  await decide(screen, '通过')
  await expect.element(screen.getByText(/其中，3家获得1个银行的审批额度/)).toBeVisible()
  await confirm(screen)
  await windowsAre(0)
  const [sent] = sentTo(AUDIT)
  const rows = [0, 1, 2].map((row) => Number(sent![`creditList[${row}].approvedMoney`]))
  expect(rows.every((amount) => amount > 0)).toBe(true)
  // The last row carries the total of all three. The form sends it as text.
  expect(sent!['creditList[2].backMoney']).toBe(String(rows.reduce((sum, amount) => sum + amount)))
})

test('the assigned user, too, approves amounts at the step of the capital department', async () => {
  await signInAs('leader')
  // The detail page shows 审核 to the user in `operateId`. He is written into the answer because the
  // test data assigns someone else or nobody, so signing in has to come first.
  const credit = { ...(await getFinanceDetail(40_004))!, operateId: app.getUser().crmUserId }
  await turn('getFinanceDetail', 'answer', { answer: JSON.stringify(credit) })
  const detail = await openAs('leader', logisticsFinanceDetail, { bussId: 40_004 })
  await detail.getByRole('button', { name: '审核' }).click()
  await windowsAre(2)
  const screen = await topWindow()
  // Status 40 opens the page with amounts for him as well; a general audit page would have no such
  // field.
  await screen.getByRole('textbox', { name: '审批总额' }).first().fill('12.5')
  await decide(screen, '通过')
  await confirm(screen)
  await expect.poll(() => sentTo(AUDIT)).toMatchObject([{ 'creditList[0].approvedMoney': '12.5' }])
})

// In the second case the page first gets an old `updateDate` and later the current one, so the
// typed amounts must outlast a change of version.
test.each([
  ['an accidental "back"', {}],
  ['a look at the application, which has changed', { updateDate: '2020-01-01 08:00:00' }],
])('after %s the amounts are still as the user has typed them', async (_, version: object) => {
  // Looks up the front window at each call, because the page is closed and opened again in
  // between.
  const amount = async () => (await topWindow()).getByRole('textbox', { name: '审批总额' }).first()
  await openStep('risk', capitalDepartmentOpinion, 40_004, version)
  await (await amount()).fill('12.5')
  pressBack()
  await windowsAre(0)
  openPage(capitalDepartmentOpinion, { detail: (await getFinanceDetail(40_004))! })
  await expect.element(await amount()).toHaveValue('12.5')
  const screen = await topWindow()
  await decide(screen, '通过')
  await confirm(screen)
  await expect.poll(() => sentTo(AUDIT)).toMatchObject([{ 'creditList[0].approvedMoney': '12.5' }])
})

test('an approval asks for an amount if none was applied for', async () => {
  await signInAs('risk')
  const answer = await getCreditOrBankList(40_004)
  const [first, second] = answer.creditList!
  delete first!.applyMoney
  // A text that isn't a number counts as missing, just like the amount deleted above.
  second!.applyMoney = '待定'
  await turn('getCreditOrBankList', 'answer', { answer: JSON.stringify(answer) })
  const screen = await openStep('risk', capitalDepartmentOpinion, 40_004)
  const amounts = screen.getByRole('textbox', { name: '审批总额' })
  await expect.element(amounts.first()).toBeVisible()
  await decide(screen, '通过')
  await toastSays(`请输入${first!.customerName}的审批额度`)
  await amounts.first().fill('300')
  await screen.getByRole('button', { name: '确认' }).click()
  // The message names the first row that still lacks an amount, so it moves on to the second
  // customer once the first has 300.
  await toastSays(`请输入${second!.customerName}的审批额度`)
  // A typed 0 is a decision to refuse this customer, unlike an empty field, so the approval may
  // now be sent.
  await amounts.nth(1).fill('0')
  await screen.getByRole('button', { name: '确认' }).click()
  await confirm(screen)
  await expect
    .poll(() => sentTo(AUDIT))
    .toMatchObject([{ 'creditList[0].approvedMoney': '300', 'creditList[1].approvedMoney': '0' }])
})

test('a choice stays under the finger while the tap corrects an amount above it', async () => {
  const screen = await openStep('risk', capitalDepartmentOpinion, 40_004)
  // The last field is the nearest one above the choices. A reason appearing under it would push
  // them down.
  await screen.getByRole('textbox', { name: '审批总额' }).last().fill('9999')
  const choice = screen.getByRole('radio', { name: '通过', exact: true }).element() as HTMLElement
  const { top } = choice.getBoundingClientRect()
  // The browser sends the click in the same task as this change of focus.
  choice.focus({ preventScroll: true })
  // Lets Vue apply its pending changes. If the reason were drawn at this moment, the choice would
  // move and the click could miss it; it may appear only later, as the last line checks.
  await nextTick()
  expect(choice.getBoundingClientRect().top).toBe(top)
  await expect.element(screen.getByText('审批总额不能超过申请总额，已改为申请额度')).toBeVisible()
})

test('an application can’t be approved if its amounts failed to load', async () => {
  await turn('getCreditOrBankList', 'refuse')
  const screen = await openStep('risk', capitalDepartmentOpinion, 40_004)
  await expect.element(screen.getByText('服务器拒绝了这次操作')).toBeVisible()
  // Without rows there is nothing to approve, so the tap must neither open the question nor send
  // an audit.
  await decide(screen, '通过')
  // The tap loads the list again.
  await expect.poll(() => sentTo('crm/logisticsFinanceCredit/getCreditOrBankList')).toHaveLength(2)
  await expect.element(screen.getByText(/请再次确认/)).not.toBeInTheDocument()
})

// Each row has the page, application, account, list request, its empty answer and the message
// expected. One list comes back as an empty array, the other as null.
test.each([
  [customerDepartmentOpinion, 40_002, 'demo', 'getCreditList', [], '客户还没有加载，请稍候'],
  [capitalDepartmentOpinion, 40_004, 'risk', 'getCreditOrBankList', null, '额度还没有加载，请稍候'],
])(
  '%o: with an empty list the user can refuse, but not approve',
  async (page, id, account, list, none, words) => {
    await turn(list, 'answer', { answer: JSON.stringify(none) })
    const screen = await openStep(account, page, id)
    const asked = () => sentTo(`crm/logisticsFinanceCredit/${list}`)
    await expect.poll(() => asked()).toHaveLength(1)
    await decide(screen, '通过')
    await toastSays(words)
    // The failed approval asks for the list once more, in case it was only late.
    await expect.poll(() => asked()).toHaveLength(2)
    await expect.element(screen.getByText(/请再次确认/)).not.toBeInTheDocument()
    // Waits for that second request, so that the refusal is tested with a list known to be empty
    // and not one still loading.
    await expect.poll(() => isAsking()).toBe(false)
    await decide(screen, '拒绝')
    await confirm(screen)
    await expect.poll(() => sentTo(AUDIT)).toMatchObject([{ oType: '4' }])
  },
)

test('the heading of an audit shows the remaining customers and their amounts', async () => {
  // `admit` comes as text and as number, and amounts with and without commas, so the heading has
  // to read each form.
  const creditList: FinanceCreditCustomer[] = [
    { id: 1, customerName: '甲公司', admit: '0', applyMoney: '1,000.00' },
    { id: 2, customerName: '乙公司', admit: 1, applyMoney: '80.00', approvedMoney: '50.00' },
    { id: 3, customerName: '丙公司', admit: 1, applyMoney: 20, approvedMoney: '0.00' },
  ]
  // Returns the names, the amount applied for, and the approved total if its `when` lets it show;
  // otherwise undefined.
  const headOf = (status: number) => {
    const { name, amount, facts = [] } = financeSubject({ id: 1, status, creditList })
    const granted = facts.find(({ label, when }) => label === '审批总额' && when!({}))
    return [name, amount, granted && fieldText(granted, {})]
  }
  // At 30 admission is still open, so the refused 甲公司 counts too: 1000 + 80 + 20 = 1100. At 40 he
  // is left out, and 100 remains.
  expect(headOf(30)).toEqual(['甲公司、乙公司、丙公司', '1,100.00', undefined])
  expect(headOf(40)).toEqual(['乙公司、丙公司', '100.00', undefined])
  // The bank has refused 丙公司.
  expect(headOf(62)).toEqual(['乙公司', '80.00', '50.00万元'])
  // Nobody has decided about a missing amount yet, and an application is never without customers.
  delete creditList[2]!.approvedMoney
  expect(headOf(62)[0]).toBe('乙公司、丙公司')
  // With every amount at 0 nobody would remain, so the heading falls back to the admitted
  // customers.
  creditList[1]!.approvedMoney = creditList[2]!.approvedMoney = '0'
  expect(headOf(62)[0]).toBe('乙公司、丙公司')
  // Gives 乙公司 his amount back, so that the page opened next has a total of 50 to show.
  creditList[1]!.approvedMoney = '50.00'
  const screen = await openStep('logistics', liableAuditNew, 40_009, { creditList })
  await expect.element(screen.getByText('50.00万元')).toBeVisible()
})

test('if the application has changed meanwhile, the user sees the new version and keeps his amounts', async () => {
  // The server's version is newer than this one, so the first attempt to approve brings the notice
  // instead of closing the page.
  const screen = await openStep('risk', capitalDepartmentOpinion, 40_004, {
    updateDate: '2020-01-01 08:00:00',
  })
  const amounts = screen.getByRole('textbox', { name: '审批总额' })
  await amounts.first().fill('12.5')
  await decide(screen, '通过')
  await confirm(screen)
  await expect.element(screen.getByText(/内容已更新/)).toBeVisible()
  // The notice comes before the new list has arrived. Going on earlier would check an amount that
  // the reload could still replace.
  await vi.waitFor(() => {
    expect(sentTo('crm/logisticsFinanceCredit/getCreditOrBankList')).toHaveLength(2)
    expect(isAsking()).toBe(false)
  })
  await confirm(screen)
  await expect.element(amounts.first()).toHaveValue('12.5')
  // He goes back to look at the application, and returns.
  pressBack()
  openPage(capitalDepartmentOpinion, { detail: (await getFinanceDetail(40_004))! })
  await expect
    .element((await topWindow()).getByRole('textbox', { name: '审批总额' }).first())
    .toHaveValue('12.5')
  await screen.getByRole('button', { name: '确认' }).click()
  await confirm(screen)
  await windowsAre(0)
  // Index 0 is the attempt made with the outdated version; index 1 was sent after the page had
  // been opened again.
  expect(sentTo(AUDIT)[1]).toMatchObject({ 'creditList[0].approvedMoney': '12.5' })
})

test('a table of 50 customers shows them all, and the details of each', async () => {
  await signInAs('demo')
  const credit = (await getFinanceDetail(40_001)) as FinanceCreditApplication
  // Copies one real customer 50 times with ids from 0 to 49, so the last name, 客户49号, proves that
  // the table isn't cut off.
  const creditList = Array.from({ length: 50 }, (_, id) => ({
    ...credit.creditList![0]!,
    id,
    customerName: `客户${id}号`,
  }))
  await turn('getFinanceDetail', 'answer', { answer: JSON.stringify({ ...credit, creditList }) })
  const screen = await openAs('demo', logisticsFinanceDetail, { bussId: 40_001 })
  await expect.element(screen.getByRole('button', { name: /^客户49号/ })).toBeVisible()
  // Opens the third customer, to check that a row other than the first leads to details too.
  await screen.getByRole('button', { name: '查看', exact: true }).nth(2).click()
  await expect.element(screen.getByText('服务费率（年化）')).toBeVisible()
})
