/*
 * Tests the approval of logistics credits, step by step, on the pages where users decide. First,
 * whole applications run from one step to the next until nobody has anything left to decide;
 * `nextStep` finds the account and `stepFor` the step. The tests after that check single rules,
 * such as which amounts are accepted, what a refusal sends, and what happens if the application
 * changes meanwhile. Many of them start from `open`, which shows credit 3502 at the department's
 * step, and then compare the requests recorded for `DEPARTMENT`. The last test calls `stepFor`
 * directly and needs no page.
 */
import { expect, test } from 'vitest'
import type { Locator } from 'vitest/browser'
import { closeWindows, frontWindow, openPage, openWindows, pressBack, type AppWindow } from '@/host/windows'
import { getLogisticsCreditDetails, type LogisticsCreditApplication } from '@/api/logistics-credit'
import { app } from '@/common/app'
import { same } from '@/common/types'
import { homePage } from '@/module/main-chart/pages'
import { message } from '@/module/message/pages'
import { logisticsSteps, stepFor, type LogisticsStepName } from '@/records/logistics-credit/steps'
import { openAs, signInAs, toastSays } from '@tests/app'
import { hold, sentTo, turn } from '@tests/server'
import { logisticsStepPages } from './pages'

/**
 * `nextStep` tries these in order and takes the first that may decide. If none of them fits a
 * step, the run ends early and the list of statuses comes out too short.
 */
const ACCOUNTS = ['zhouyining', 'leader', 'hezhixing', 'boss', 'logistics', 'risk']
const DEPARTMENT = 'crm/logistics/credit/logisticsDepartmentAudit'
const front = () => frontWindow()!.id

/**
 * A decision takes two taps, the button and then 确定 to confirm. Where the input is wrong no
 * confirmation appears, so the tests for wrong input click the first button themselves.
 */
async function press(screen: Locator, button: string) {
  await screen.getByRole('button', { name: button }).click()
  await screen.getByRole('button', { name: '确定' }).click()
}

/** Finds an account that may decide about the application now, and the step. */
async function nextStep(id: number) {
  for (const account of ACCOUNTS) {
    // Signing in has to come first, because `app.getUser()` below returns the current account.
    await signInAs(account)
    const creditDetails = (await getLogisticsCreditDetails(id))!
    const name = stepFor(creditDetails, app.getUser()) as LogisticsStepName | undefined
    if (name) return { account, creditDetails, name }
  }
  return undefined
}

// The numbers are the statuses at which a decision is due, in the order of the process and not of
// their size: 19 comes before 4. The last column is what the server must have stored at the end,
// so '2400' and '0.12345' show that the amounts typed at one step survive the later ones.
test.each([
  [3510, [2, 3, 13, 19, 4, 5, 14, 17], { approveMoney: '2400', temporaryWeight: '0.12345' }],
  [3509, [25, 20, 21, 22, 23, 24, 26], { approveMoney: 4800 }],
])('application %i passes all approval steps', async (id, statuses, granted) => {
  const passedStatuses: number[] = []
  // The step is looked up again after each approval, since the approval changes the status and
  // with it the step and the account that may decide.
  for (let step = await nextStep(id); step; step = await nextStep(id)) {
    const { account, creditDetails, name } = step
    passedStatuses.push(logisticsSteps[name].status)
    const screen = await openAs(account, logisticsStepPages[name], { creditDetails })
    // Only this step needs input: the later ones take over its amounts.
    if (name === 'logistics-credit-department') {
      await screen.getByRole('textbox', { name: '建议授信固额' }).fill('2400')
      await screen.getByRole('textbox', { name: '建议临时金额' }).fill('300')
      await screen.getByRole('textbox', { name: '建议临时重量' }).fill('0.12345')
    }
    await press(screen, '通过')
    // The home page appears once the decision is through. Without this wait, `nextStep` could
    // still read the old status and repeat the step.
    await expect.poll(() => front()).toBe('home-page')
    // The condition matches every window, so each step starts with none open.
    closeWindows(() => true)
  }
  expect(passedStatuses).toEqual(statuses)
  expect(await getLogisticsCreditDetails(id)).toMatchObject({ creditStatus: 10, ...granted })
})

const open = async (more: Partial<LogisticsCreditApplication> = {}) => {
  await signInAs('logistics')
  // `more` comes last and so overrides both the stored credit and the level '1', which is there so
  // that a missing level doesn't stop other tests. Only the page's copy changes; the server keeps
  // its own version.
  const creditDetails = { ...(await getLogisticsCreditDetails(3502))!, riskCtrlLevel: '1', ...more }
  return openAs('logistics', logisticsStepPages['logistics-credit-department'], { creditDetails })
}

test('sending back needs a step; afterwards the home page opens above the messages', async () => {
  openPage(message)
  // An earlier decision leaves the home page open above the messages.
  openPage(homePage)
  const screen = await open()
  await screen.getByPlaceholder('请输入审核意见').fill('资料不全')
  await screen.getByRole('button', { name: '驳回' }).click()
  await screen.getByRole('button', { name: '确认' }).click()
  await toastSays('请选择驳回节点')
  await screen.getByRole('button', { name: /^驳回节点/ }).click()
  await screen.getByRole('button', { name: '一级部门责任人审核' }).click()
  await screen.getByRole('checkbox', { name: '驳回资信调查表' }).click()
  // After a refusal by the server the entries must still be there: the test presses 确认 again
  // without filling in anything.
  await turn(DEPARTMENT, 'refuse')
  await screen.getByRole('button', { name: '确认' }).click()
  await toastSays('服务器拒绝了这次操作')
  await turn('', 'off')
  await screen.getByRole('button', { name: '确认' }).click()
  await expect.poll(() => front()).toBe('home-page')
  // Index 0 is the request that the server refused, index 1 the repeated one. '3' is the status of
  // the chosen step, and the empty `adviceMoney` shows that sending back carries no advice.
  expect(sentTo(DEPARTMENT)[1]).toMatchObject({
    logisticsOpinion: '资料不全',
    auditResult: '1',
    rejecctToStatus: '3',
    rejectInfo: '1',
    rejectSet: '',
    adviceMoney: '',
    riskCtrlLevel: '1',
  })
  // The home page was open already and must not be there twice.
  expect(openWindows().map(({ id }) => id)).toEqual(['message', 'home-page'])
})

// Level 0 is a real choice and must not be mistaken for a missing one; only the missing level
// becomes '3'.
test.each([
  [{ riskCtrlLevel: 0 }, '0'],
  [{ riskCtrlLevel: '6' }, '6'],
  [{ riskCtrlLevel: undefined }, '3'],
])('a refusal with %o sends the risk-control level %s', async (given, sent) => {
  const screen = await open(given)
  await press(screen, '拒绝')
  // An array in `toMatchObject` must have the same length, so this also proves that only one
  // request was sent.
  await expect.poll(() => sentTo(DEPARTMENT)).toMatchObject([{ riskCtrlLevel: sent, adviceMoney: '' }])
  await expect.poll(() => front()).toBe('home-page')
})

test('if the user leaves and returns while his decision is being sent, it is sent only once', async () => {
  const screen = await open()
  // Keeps the parameters of the open window, so that the page can be opened again with exactly the
  // same application.
  const [{ extras }] = openWindows() as [AppWindow]
  // Holds back the answer until `letGo` is called. It has to be set before the decision is sent,
  // so that the user can leave and return in between.
  const letGo = hold(DEPARTMENT)
  await press(screen, '拒绝')
  pressBack()
  openPage(logisticsStepPages['logistics-credit-department'], extras as { creditDetails: object })
  letGo()
  // The reopened page must close as well, or the user could decide a second time.
  await expect.poll(() => openWindows().map(({ page }) => page)).toEqual([homePage])
  expect(sentTo(DEPARTMENT)).toHaveLength(1)
})

// The fixed amount has to be a positive whole number, while the other fields may have decimals but
// no sign, comma or lone point. '1e9' fails in both kinds, although JavaScript would read it as a
// number.
test.each([
  ['建议授信固额', '0', '建议授信固额 请输入正整数'],
  ['建议授信固额', '-5', '建议授信固额 请输入正整数'],
  ['建议授信固额', '12.5', '建议授信固额 请输入正整数'],
  ['建议授信固额', '1e9', '建议授信固额 请输入正整数'],
  ['建议固额重量', '.', '建议固额重量请输入数字'],
  ['建议固额重量', '-5', '建议固额重量请输入数字'],
  ['建议固额重量', '12,3', '建议固额重量请输入数字'],
  ['建议临时金额', '1e9', '建议临时额度请输入数字'],
])('the application can’t be approved with %s "%s": %s', async (field, typed, problem) => {
  // Type 1 is one of the types with temporary amounts; without it the field 建议临时金额 wouldn't exist.
  const screen = await open({ creditType: 1 })
  await screen.getByRole('textbox', { name: field }).fill(typed)
  await screen.getByRole('button', { name: '通过' }).click()
  await toastSays(problem)
  expect(sentTo(DEPARTMENT)).toEqual([])
})

// Each case breaks one rule. The temporary amount is needed for type 1, and type 4 also needs an
// expiry date. '12.50' fails because it isn't whole, not because of its two decimals: the next
// test accepts '900.00'.
test.each([
  [{ riskCtrlLevel: '' }, '请选择风控会议级别'],
  // An earlier refusal may have stored this level.
  [{ riskCtrlLevel: '3' }, '请选择风控会议级别'],
  [{ adviceMoney: '12.50' }, '建议授信固额 请输入正整数'],
  [{ creditType: 1 }, '请输入建议临时授信额度'],
  [{ creditType: 4, temporaryMoney: 5, temporaryWeight: 1, expiryDate: '' }, '请选择建议临额有效期'],
])('the application can’t be approved with %o: %s', async (given, problem) => {
  // Type 2 has no temporary fields, so cases about the level or the fixed amount aren't stopped by
  // those; a type in `given` replaces it.
  const screen = await open({ creditType: 2, ...given })
  await screen.getByRole('button', { name: '通过' }).click()
  await toastSays(problem)
  expect(sentTo(DEPARTMENT)).toEqual([])
})

// An advised amount of '0.00' counts as not given, so the field starts with the 900.00 applied
// for.
test('amounts like "900.00" are shown and sent as 900', async () => {
  const screen = await open({
    creditType: 1,
    adviceMoney: '0.00',
    applyMoney: '900.00',
    adviceWeight: '0.60',
  })
  await expect.element(screen.getByRole('textbox', { name: '建议授信固额' })).toHaveValue('900')
  await expect.element(screen.getByRole('textbox', { name: '建议固额重量' })).toHaveValue('0.6')
  // A typed 0 counts as an entry, whereas an empty field would stop the approval.
  await screen.getByRole('textbox', { name: '建议临时金额' }).fill('0')
  await screen.getByRole('textbox', { name: '建议临时重量' }).fill('0')
  await press(screen, '通过')
  await expect
    .poll(() => sentTo(DEPARTMENT))
    .toMatchObject([{ adviceMoney: '900', adviceWeight: '0.6', temporaryMoney: '0' }])
})

// The same stored '0.00' is shown in two ways, depending on the step: empty at the department's
// step, and as 0 at the manager's, where it is advice that somebody has given.
test('a temporary weight of 0 that the first department has advised stands in the field of the next one', async () => {
  const seen = { creditType: 1, adviceMoney: 900, temporaryMoney: 300, temporaryWeight: '0.00' }
  const weight = (screen: Locator) => screen.getByRole('textbox', { name: '建议临时重量' })
  // Before that, the server also stores 0 for a weight that nobody has entered.
  await expect.element(weight(await open(seen))).toHaveValue('')
  await signInAs('logistics')
  const creditDetails = { ...(await getLogisticsCreditDetails(3507))!, ...seen }
  const manager = await openAs('logistics', logisticsStepPages['logistics-credit-manager-auditing'], {
    creditDetails,
  })
  await expect.element(weight(manager)).toHaveValue('0')
})

test('approving a reduction shows the advised amounts if they differ from those applied for', async () => {
  await signInAs('logistics')
  const credit = (await getLogisticsCreditDetails(3507))!
  const openWith = (more: Partial<LogisticsCreditApplication>) =>
    openAs('logistics', logisticsStepPages['logistics-credit-manager-auditing'], {
      creditDetails: { ...credit, applyMoney: 1500, applyWeight: 0.8, adviceMoney: '1200.00', ...more },
    })
  const reduced = await openWith({ creditType: 3, adviceWeight: 0.6 })
  await expect.element(reduced.getByText('1,200.00万元 / 0.6万吨')).toBeVisible()
  // The next page is for the same credit at the same status, so the first one is closed before it
  // opens.
  closeWindows(() => true)
  const raised = await openWith({ creditType: 2 })
  await expect.element(raised.getByRole('textbox', { name: '建议授信固额' })).toHaveValue('1200')
  await expect.element(raised.getByText('建议授信固额 / 重量')).not.toBeInTheDocument()
})

test('if the application has changed meanwhile, the user sees the new version and keeps his opinion', async () => {
  // The old date makes the page's copy outdated, and the amount 1 differs from the server's 900,
  // so the test can tell which version is shown.
  const screen = await open({ updateDate: '2020-01-01 08:00:00', applyMoney: 1 })
  await screen.getByPlaceholder('请输入审核意见').fill('资料齐全')
  await press(screen, '拒绝')
  await expect.element(screen.getByText(/内容已更新，您填写的意见还在/)).toBeVisible()
  await screen.getByRole('button', { name: /^(确定|确认)$/ }).click()
  await expect.element(screen.getByText('900', { exact: true })).toBeVisible()
  // The user hasn't edited this field, so it takes the new value, while the opinion he typed
  // stays.
  await expect.element(screen.getByRole('textbox', { name: '建议授信固额' })).toHaveValue('900')
  await press(screen, '拒绝')
  await expect.poll(() => front()).toBe('home-page')
  // Both attempts reach the server here, unlike on the quota page, where an outdated version is
  // noticed before anything is sent.
  expect(sentTo(DEPARTMENT).map(({ logisticsOpinion }) => logisticsOpinion)).toEqual(['资料齐全', '资料齐全'])
})

// The numbers are the entries shown at first and in all. For 3512 both are 3, so there is nothing
// more to show and the button isn't pressed; for 3507 the tap raises 2 to 5.
test.each([
  [3512, 'logistics-credit-assistantLeader-auditing', 3, 3],
  [3507, 'logistics-credit-manager-auditing', 2, 5],
] as const)('the log of %i shows its latest steps, and all after a tap', async (id, name, first, all) => {
  await signInAs('logistics')
  const creditDetails = (await getLogisticsCreditDetails(id))!
  const screen = await openAs('logistics', logisticsStepPages[name], { creditDetails })
  await screen.getByRole('tab', { name: '流程记录' }).click()
  const entries = screen.getByRole('article')
  await expect.poll(() => entries.elements()).toHaveLength(first)
  if (first < all) await screen.getByRole('button', { name: '显示全部' }).click()
  expect(entries.elements()).toHaveLength(all)
  await expect.element(entries.last()).toHaveTextContent('二级部门责任人审核')
})

test('only the user of a step with its privilege can decide, and a new quota comes first', () => {
  // Builds a user with the given id and only the listed privileges, so each rule can be checked
  // without an account that happens to fit.
  const may = (record: object, crmUserId: number, ...privileges: string[]) =>
    stepFor(record as LogisticsCreditApplication, {
      ...app.getUser(),
      crmUserId,
      isPrivilege: (name) => privileges.includes(name),
    })
  // At status 3 both conditions must hold: the user is the `companyLeader`, and he has the
  // privilege. The two lines after the first expectation each take one of them away.
  const third = { creditStatus: '3', companyLeader: 12 }
  expect(may(third, 12, 'person-liable-auditing')).toBe('logistics-credit-person-liable')
  expect(may(third, 12)).toBeUndefined()
  expect(may(third, 5, 'person-liable-auditing')).toBeUndefined()
  // This step needs no privilege, and the id '7' matches the number 7 although it is stored as a
  // string.
  expect(may({ creditStatus: 19, assistantLeader: '7' }, 7)).toBe('logistics-credit-assistantLeader-auditing')
  expect(may({ creditStatus: 2, twoLevelLeader: '1' }, 7)).toBe('logistics-credit-depld-auditing')
  expect(may({ creditStatus: 15 }, 7, 'second-risk-leader-auditing')).toBeUndefined()
  // An open quota goes before the step of the status itself. User 12 gets it as `companyLeader`
  // without any privilege, and until it is decided, the department's privilege gives user 5 no
  // step at status 4.
  const quota = { ...third, creditStatus: 4, cloudWarehouseLimitStatus: '1' }
  expect(may(quota, 12)).toBe('yuncang-approve')
  expect(may(quota, 5, 'logistics-department-auditing')).toBeUndefined()
  expect(same(third.creditStatus, 3)).toBe(true)
})
