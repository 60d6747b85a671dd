/*
 * Runs the one-page record forms against the test server and compares the requests they send,
 * above all after a save whose answer got lost. A test opens a form under an account, works on it
 * by its visible labels and then reads the recorded requests. `turn` changes how the server treats
 * an endpoint until it is turned 'off', so a test that wants a later save to succeed must switch
 * it back first. `windowsAre(0)` proves that the form has closed itself after a success.
 */
import { expect, test } from 'vitest'
import { drawnWindows, openPage, pressBack } from '@/host/windows'
import { getLogisticsInventoryDetials } from '@/api/logistics-inventory'
import { openAs, signInAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { creditInvestigateCreate, logisticsDailyTrackCreate, logisticsInventoryCreate } from './pages'

const SAVE_REPORT = 'crm/logisticsInvestigateDetails/saveLogisticsInventory'
const SAVE_TABLE = 'crm/logisticsInvestigateDetails/saveLogisticsInvest'
/**
 * Extras that preset the customer, so that a test only has to choose a warehouse before it can
 * save.
 */
const hall = { customerId: 512, customerName: '太仓新泾仓储有限公司', isChecked: true }

type Screen = Awaited<ReturnType<typeof topWindow>>
/**
 * The pattern is tied only to the start of the button's name, because the chosen value follows the
 * label, as in 客户类型：国际货代.
 */
async function choose(screen: Screen, field: string, option: string) {
  await screen.getByRole('button', { name: new RegExp(`^${field}`) }).click()
  await screen.getByText(option, { exact: true }).click()
}
const save = (screen: Screen) => screen.getByRole('button', { name: '保存' }).click()

test('choosing another customer clears the warehouse, choosing another company clears the department', async () => {
  const screen = await openAs('logistics', logisticsInventoryCreate)
  await save(screen)
  await expect.element(screen.getByText('请输入客户名称')).toBeVisible()
  await choose(screen, '客户名称', '太仓新泾仓储有限公司')
  await choose(screen, '仓库名称', '太仓新泾仓储1号库')
  // The chosen warehouse belongs to the first customer. If it stayed, the next save would send it
  // together with the wrong customer instead of asking for a warehouse.
  await choose(screen, '客户名称', '嘉兴泊远仓储有限公司')
  await save(screen)
  await expect.element(screen.getByText('请输入仓库名称')).toBeVisible()
  await choose(screen, '仓库名称', '嘉兴泊远仓储2号库')
  await choose(screen, '一级部门', '风险控制部')
  await save(screen)
  await expect.element(screen.getByText('请选择需求部门')).toBeVisible()
  // The three saves so far each stopped at a missing field, so none of them may have sent a
  // request.
  expect(sentTo(SAVE_REPORT)).toEqual([])
  await choose(screen, '二级部门', '法务组')
  await save(screen)
  await windowsAre(0)
  const [sent] = sentTo(SAVE_REPORT)
  // An empty `id` together with `isCreate` 'true' marks a new report. The name of the warehouse is
  // shown in the form but isn't sent.
  expect(sent).toMatchObject({ id: '', isCreate: 'true', checkerNames: '韩立群', attacheFileIds_1: '' })
  expect(sent).not.toHaveProperty('warehouseName')
})

/** Saves a new report. The server stores it, and its answer gets lost. */
async function saveWithLostAnswer() {
  const screen = await openAs('logistics', logisticsInventoryCreate, hall)
  await choose(screen, '仓库名称', '太仓新泾仓储1号库')
  await turn(SAVE_REPORT, 'lose')
  await save(screen)
  // The form can't tell a lost answer from a lost request, so it only says that the save may have
  // taken effect.
  await toastSays('可能已生效')
  await turn(SAVE_REPORT, 'off')
  return screen
}

test("a report isn't created twice if the first answer was lost", async () => {
  const screen = await saveWithLostAnswer()
  await screen.getByPlaceholder('请输入问题及建议').fill('通道堵塞')
  await save(screen)
  await windowsAre(0)
  const [first, second] = sentTo(SAVE_REPORT)
  // The first answer never arrived, yet the second save carries the id of the stored report and
  // `isCreate` 'false'. It changes that report instead of adding another.
  expect([first!.id, second!.isCreate]).toEqual(['', 'false'])
  expect(Number(second!.id)).toBeGreaterThan(6000)

  // If the request hasn't reached the server, the next save sends it again.
  const other = await openAs('logistics', logisticsInventoryCreate, hall)
  await choose(other, '仓库名称', '太仓新泾仓储1号库')
  await turn(SAVE_REPORT, 'fail')
  await save(other)
  await toastSays('可能已生效')
  await turn(SAVE_REPORT, 'off')
  await save(other)
  await windowsAre(0)
  // Only the saves since the last `openAs` are listed. Both ids are empty: nothing was stored the
  // first time, so the repeat must create the report too.
  expect(sentTo(SAVE_REPORT).map(({ id }) => id)).toEqual(['', ''])
})

// The second value is the first character of the `id` in the next save: '' for a new report, '6'
// for the stored one, whose id is above 6000.
test.each([
  ['新建一份', ''],
  ['修改那一份', '6'],
])(
  'who opens the form again after a lost answer chooses whether he means the same report: %s',
  async (choice, id) => {
    await saveWithLostAnswer()
    pressBack()
    await windowsAre(0)
    openPage(logisticsInventoryCreate, hall)
    // The form was opened with the same customer as the unresolved save, so it asks before it
    // shows anything to fill in.
    await (await topWindow()).getByRole('dialog').getByRole('button', { name: choice }).click()
    const next = await topWindow()
    if (choice === '新建一份') await choose(next, '仓库名称', '太仓新泾仓储2号库')
    await save(next)
    await windowsAre(0)
    expect(sentTo(SAVE_REPORT)[1]!.id!.slice(0, 1)).toBe(id)
  },
)

test('without network he is asked only when he saves the next report, which keeps its texts', async () => {
  const screen = await saveWithLostAnswer()
  pressBack()
  // While this list can't be loaded, the reopened form can't look for the earlier report. It opens
  // without a question, which then has to come at the next save.
  await turn('getLogisticsInventoryPage', 'fail')
  openPage(logisticsInventoryCreate, hall)
  await choose(screen, '仓库名称', '太仓新泾仓储2号库')
  await screen.getByLabelText('问题及建议').fill('缺少标识')
  await turn('', 'off')
  await save(screen)
  await screen.getByRole('dialog').getByRole('button', { name: '新建一份' }).click()
  // The text must be checked in the form that remains after the choice, so the top window is taken
  // only when a single one is drawn.
  await expect.poll(() => drawnWindows()).toHaveLength(1)
  const next = await topWindow()
  await expect.element(next.getByLabelText('问题及建议')).toHaveValue('缺少标识')
  await save(next)
  await windowsAre(0)
  const [first, second, ...more] = sentTo(SAVE_REPORT)
  // Two requests in all, both creating: the save that led to the question sent nothing itself.
  expect([first!.id, second!.id, more]).toEqual(['', '', []])
  // Different warehouses prove that these are two reports, and not the first one sent again.
  expect(first!.warehouseId).not.toBe(second!.warehouseId)
})

// Each row has an account, a report and the buttons expected there. An empty list stands for a
// form that can only be read.
test.each([
  ['logistics', 6001, ['作废', '保存']],
  ['zhuanghuimin', 6001, []],
])('%s sees these buttons in report %i: %s', async (account, investId, buttons) => {
  const screen = await openAs(account, logisticsInventoryCreate, { investId })
  // Wait for the loaded report first: before that, a missing button would prove nothing.
  await expect.element(screen.getByText('太仓新泾仓储1号库')).toBeVisible()
  for (const name of ['作废', '保存'])
    expect(screen.getByRole('button', { name }).elements()).toHaveLength(buttons.includes(name) ? 1 : 0)
  const text = screen.getByPlaceholder('请输入问题及建议').element() as HTMLTextAreaElement
  expect(text.readOnly).toBe(!buttons.includes('保存'))
})

test('作废 voids a report and closes its form', async () => {
  const screen = await openAs('logistics', logisticsInventoryCreate, { investId: 6001 })
  await screen.getByRole('button', { name: '作废' }).click()
  await toastSays('已作废')
  await windowsAre(0)
})

test("a report that hasn't loaded can be neither saved nor voided", async () => {
  await turn('getLogisticsInventoryDetials', 'fail')
  const screen = await openAs('logistics', logisticsInventoryCreate, { investId: 6001 })
  // The button for another try shows that loading has ended in a failure. Only then does the
  // absence of the other buttons mean something.
  await expect.element(screen.getByRole('button', { name: /重试|重新/ })).toBeVisible()
  expect(screen.getByRole('button', { name: /作废|保存/ }).elements()).toEqual([])
})

test('an investigation takes the class of its customer, and stores its text in the field of its template', async () => {
  const screen = await openAs('logistics', creditInvestigateCreate)
  await choose(screen, '客户名称', '南通屿帆国际货运代理有限公司')
  await expect.element(screen.getByRole('button', { name: '客户类型：国际货代' })).toBeVisible()
  await choose(screen, '模板类型', '国际承运人')
  await screen.getByPlaceholder(/^请输入主要洽谈内容/).fill('旺季舱位紧张')
  await save(screen)
  await windowsAre(0)
  // With the template 国际承运人 the text goes into `otherRemarks`, and `mainTalkContent` stays empty
  // although the placeholder asks for 主要洽谈内容. The class 国际货代, taken from the customer, is sent as
  // '303'.
  expect(sentTo(SAVE_TABLE)).toMatchObject([
    { classifySecond: '303', templateType: '1', mainTalkContent: '', otherRemarks: '旺季舱位紧张' },
  ])
})

test('a changed daily track keeps its warehouse, and its risk summary can be removed', async () => {
  const screen = await openAs('logistics', logisticsDailyTrackCreate, { investId: 26_001 })
  await screen.getByRole('button', { name: /^风控纪要编号/ }).click()
  const picker = await topWindow()
  await expect.element(picker.getByText('已选')).toBeVisible()
  await picker.getByRole('button', { name: '宁波沐桓港机制造有限公司' }).first().click()
  await windowsAre(1)
  // Clearing must reach the server as an empty `riskId`; the warehouse 13021 is sent although the
  // test never touches its field.
  await screen.getByRole('button', { name: '清空风控纪要编号' }).click()
  await save(screen)
  await windowsAre(0)
  expect(sentTo('crm/logistics/dailyTrack/saveDailyTrackNew')).toMatchObject([
    { id: '26001', warehouseId: '13021', riskId: '' },
  ])
})

test('a report whose warehouse no longer exists can still be changed', async () => {
  // The test itself requests the report here, before any form is open, so it has to sign in first.
  const report = await signInAs('logistics').then(() => getLogisticsInventoryDetials(6001))
  const answer = JSON.stringify({ ...report, warehouseId: null, warehouseName: null })
  await turn('getLogisticsInventoryDetials', 'answer', { answer })
  const screen = await openAs('logistics', logisticsInventoryCreate, { investId: 6001 })
  await screen.getByPlaceholder(/^请输入问题及建议/).fill('已撤库')
  await save(screen)
  await windowsAre(0)
  // A new report is refused without a warehouse, but a stored one that has lost it must not be
  // blocked by that rule.
  expect(sentTo(SAVE_REPORT)).toMatchObject([{ id: '6001', existProblems: '已撤库' }])
})
