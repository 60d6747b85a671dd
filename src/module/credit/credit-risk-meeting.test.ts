/*
 * Tests the online meeting on a credit's risk, from convening it to the summary that ends it. The
 * room receives records over a live line, so the tests let other members speak with `sayAs`, push
 * raw messages with `tellPhones`, and break the line with `cutLines`. What the user has sent is
 * read back with `sentTo`, mostly to prove that nothing was sent twice or lost. Meetings are
 * chosen by number because each waits at a different stage. Reconnecting is prompted with `wake`
 * instead of waiting for a timer.
 */
import { expect, test, vi } from 'vitest'
import { closeWindows, openPage, pressBack } from '@/host/windows'
import { getFinanceDetail } from '@/api/finance-credit'
import { getRemindMessageList } from '@/api/message'
import { app } from '@/common/app'
import { endApp, openAs, signInAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { cutLines, sayAs, sentTo, tellPhones, turn } from '@tests/server'
import { actionOf, emptyDraft, type ActionName, type Draft } from './meeting/actions'
import { aboutText } from './meeting/credit-rows'
import { creditRiskMeeting } from './pages'

/** A meeting in which the functional experts vote: the leader, logistics and a third user. */
const VOTING = 100_008
/**
 * Key under which the server keeps what was sent to this room.
 */
const LINE = `meetingOnline/${VOTING}`

/**
 * Waits for the connection, because a message sent earlier would be held up. It can't be used for
 * a meeting that hasn't been convened, which has no line yet.
 */
const enter = async (account: string, meetingId = VOTING) => {
  const room = await openAs(account, creditRiskMeeting, { meetingId })
  await expect.element(room.getByText('已连接')).toBeVisible()
  return room
}
/** The phone wakes up, and the app checks its connection at once. */
const wake = () => document.dispatchEvent(new Event('visibilitychange'))

test.each<[ActionName, Partial<Draft>, object]>([
  ['vote', { choice: '不同意' }, { type: 1, result: '不同意', content: '' }],
  ['report', { text: '如材料' }, { type: 1, content: '如材料' }],
  ['talk', { text: ' 好' }, { type: 2, content: ' 好', focusId: '' }],
  [
    'talk',
    { toId: 4, toName: '韩立群', photos: ['a.jpg'] },
    { type: 2, content: '@韩立群 ', focusId: 4, picJson: '["a.jpg"]' },
  ],
  ['pause', { text: '等材料' }, { type: 4, status: 2, content: '等材料' }],
  ['restart', { text: '继续' }, { type: 4, status: 1, content: '继续' }],
  ['end', { choice: 5, text: '重来' }, { type: 4, status: '5', content: '重来' }],
  ['veto', { text: '风险过高' }, { type: 4, status: 7, content: '风险过高' }],
])('%s sends its record', (name, draft, record) => {
  expect(actionOf(name).record({ ...emptyDraft(), ...draft })).toEqual(record)
})

// Numbers may arrive as strings. `甲公司` is refused by `0`, and `丙公司` drops out because `0.00`
// counts as no amount, though the string itself is truthy. That leaves `乙公司`.
test('the subject of a meeting leaves out refused customers, and those who got no amount', () => {
  const jrsxCustomerList = [
    { customerName: '甲公司', admit: '0' },
    { customerName: '乙公司', admit: 1, approvedMoney: 50 },
    { customerName: '丙公司', admit: 1, approvedMoney: '0.00' },
  ]
  expect(aboutText({ id: 1, creditInfo: [{ creditId: 1, jrsxCustomerList }] })).toBe('乙公司')
})

test('a vote needs a choice, is sent once, and is counted once', async () => {
  const room = await enter('leader')
  await room.getByRole('button', { name: '表决', exact: true }).click()
  const send = room.getByRole('button', { name: '发表' })
  await send.click()
  await toastSays('请勾选您的表决意见！')
  await room.getByRole('button', { name: '不同意' }).click()
  ;(send.element() as HTMLElement).click()
  ;(send.element() as HTMLElement).click()

  // Both clicks above went straight to the element, one right after the other, so the second came
  // before the page could disable the button.
  await expect.element(send).not.toBeInTheDocument()
  await expect.element(room.getByText('表决意见：不同意')).toBeVisible()
  await expect.element(room.getByRole('button', { name: '表决', exact: true })).not.toBeInTheDocument()
  // One record despite two clicks, and none for the attempt without a choice.
  expect(sentTo(LINE)).toEqual([{ type: 1, result: '不同意', content: '', node: 50 }])
  // The room names the members whose vote is missing.
  await expect.element(room.getByText('待表决：韩立群、梅清扬')).toBeVisible()

  // The same vote arrives four times, twice in each of two messages, and must be recognised by its
  // id.
  const vote = { id: 1, type: 1, result: '同意', participantId: 4, participantName: '韩立群' }
  for (let time = 0; time < 2; time++) tellPhones(JSON.stringify({ recordList: [vote, vote] }))
  // A message that isn't JSON must not upset the room or its count.
  tellPhones('<h1>Bad Gateway</h1>')
  // Three have voted: one before the test, the user, and `韩立群` once. With 9 members, 6 are
  // missing.
  await room.getByRole('tab', { name: '表决结果' }).click()
  await expect
    .element(room.getByText(/共有表决人员/))
    .toHaveTextContent('共有表决人员 9 名，已表决：3 人；未表决：6 人')
})

test('a vote whose answer was lost is found among the records, and not sent twice', async () => {
  const room = await enter('leader')
  await room.getByRole('button', { name: '表决', exact: true }).click()
  await room.getByRole('button', { name: '同意', exact: true }).click()
  // The server takes the vote, but the sender never hears of it.
  await turn('meetingOnline', 'lose')
  await room.getByRole('button', { name: '发表' }).click()
  await expect.element(room.getByText(/还不知道是否已经发出/)).toBeVisible()
  await turn('', 'off')
  // Reconnecting brings the records of the meeting, and the user's own vote is found among them.
  wake()
  await toastSays('刚才的内容已经发出')
  // The second match, because an earlier vote in this meeting reads the same.
  await expect.element(room.getByText('表决意见：同意').nth(1)).toBeVisible()
  expect(sentTo(LINE)).toHaveLength(1)
})

test('a vote that never reached the server keeps its text, and can be sent again', async () => {
  const room = await enter('logistics')
  await room.getByRole('button', { name: '表决', exact: true }).click()
  await room.getByRole('button', { name: '同意', exact: true }).click()
  await room.getByRole('textbox').fill('另附仓单复印件')
  // Here the vote is not recorded, so after reconnecting the app can offer to send it again.
  await turn('meetingOnline', 'fail')
  await room.getByRole('button', { name: '发表' }).click()
  await expect.element(room.getByText('正在连接…')).toBeVisible()
  // Back closes the dialog. It opens again by itself, with its text.
  pressBack()
  await turn('', 'off')
  wake()
  // The records have arrived without the vote, which settles that it didn't count.
  await expect.element(room.getByText(/会议记录中没有刚才的内容/)).toBeVisible()
  await expect.element(room.getByRole('textbox')).toHaveValue('另附仓单复印件')
  // The failed attempt is the one entry. Reconnecting must not send the vote by itself; that is
  // left to the user.
  expect(sentTo(LINE)).toHaveLength(1)
  await room.getByRole('button', { name: '发表' }).click()
  await expect.element(room.getByText('另附仓单复印件')).toBeVisible()
  await expect.element(room.getByRole('textbox')).not.toBeInTheDocument()
})

// Comparing whole records would miss the vote, since the server may write the type as a string and
// fill in fields that were sent empty. The app would then invite the user to vote a second time.
test('a vote is recognised by its result, whatever the server adds to its record', async () => {
  const room = await enter('leader')
  await room.getByRole('button', { name: '表决', exact: true }).click()
  await room.getByRole('button', { name: '同意', exact: true }).click()
  await turn('meetingOnline', 'fail')
  await room.getByRole('button', { name: '发表' }).click()
  await expect.element(room.getByText('正在连接…')).toBeVisible()
  await turn('', 'off')
  wake()
  await expect.element(room.getByText(/会议记录中没有刚才的内容/)).toBeVisible()
  const vote = { id: 1, type: '1', status: 0, result: '同意', content: '无', picJson: '[]' }
  // The vote must carry the user's own id: the same result from another member is no proof.
  const { crmUserId: participantId } = app.getUser()
  tellPhones(JSON.stringify({ recordList: [{ ...vote, participantId }] }))
  // The record arrives while the dialog offers to send again, and closes it.
  await toastSays('刚才的内容已经发出')
  await expect.element(room.getByRole('dialog')).not.toBeInTheDocument()
})

test('nothing can be sent to an ended meeting, even if the server doesn’t take back the buttons', async () => {
  const room = await enter('leader')
  await expect.element(room.getByRole('button', { name: '轮到您表决' })).toBeVisible()
  await room.getByRole('button', { name: '表决', exact: true }).click()
  // Tells the room that the meeting is over without a word about its buttons, so the room must
  // draw the conclusion from the status.
  tellPhones(JSON.stringify({ recordList: [], node: 90, status: 3 }))
  await expect.element(room.getByText('会议已结束，不能再表决。')).toBeVisible()
  // The dialog was opened before the end, so hiding the buttons of the room wouldn't be enough.
  await expect.element(room.getByRole('button', { name: '发表' })).toBeDisabled()
  pressBack()
  await expect.element(room.getByRole('dialog')).not.toBeInTheDocument()
  expect(room.getByRole('button', { name: /表决|沟通/ }).elements()).toEqual([])
})

// The veto comes as a single operation, while the termination follows a pause. The statuses are a
// number in one case and a string in the other, and both have to be understood.
test.each([
  ['a veto', '一票否决', 'boss', [{ type: 4, status: 7, content: '风险过高' }]],
  [
    'a termination',
    '终止',
    'risk',
    [
      { type: 4, status: 2, content: '材料有误' },
      { type: 4, status: '6', content: '材料有误' },
    ],
  ],
])('%s ends the meeting, even if votes are missing', async (_, result, account, operations) => {
  const room = await enter('leader')
  await room.getByRole('tab', { name: '表决结果' }).click()
  await expect.element(room.getByText(/未表决/)).toBeVisible()
  // One after the other, since the second operation builds on the first.
  for (const operation of operations) await sayAs(account, VOTING, operation)
  // The count no longer speaks of missing votes once the meeting is over.
  await expect.element(room.getByText('已表决 1 人')).toBeVisible()
  // The result comes with the reloaded meeting.
  await expect.element(room.getByText(result, { exact: true }).first()).toBeVisible()
  expect(room.getByText(/未表决/).elements()).toEqual([])
})

test('the room awaits only members of the group whose turn it is, also if names are alike', async () => {
  // `韩立` is contained in `韩立群` but isn't in the group. A search for part of a name would let him
  // in.
  const missing = ['韩立', '韩立群'].map((userName, id) => ({ id, userName }))
  await turn('findToVoteUserList', 'answer', { answer: JSON.stringify(missing) })
  const room = await enter('leader')
  // Both ends of the pattern are fixed, so a further name would fail the test.
  await expect.element(room.getByText(/^待表决/)).toHaveTextContent(/^待表决：韩立群$/)
})

test('typed text is kept when the meeting is paused or the connection breaks', async () => {
  const room = await enter('leader')
  await room.getByRole('button', { name: '自由沟通' }).click()
  await room.getByRole('textbox').fill('担保方是谁？')
  await sayAs('risk', VOTING, { type: 4, status: 2, content: '等材料' })
  // The dialog stays open with its text, and only sending is blocked until the meeting goes on.
  await expect.element(room.getByText(/会议当前为“暂停”/)).toBeVisible()
  await expect.element(room.getByRole('button', { name: '发布' })).toBeDisabled()
  await sayAs('risk', VOTING, { type: 4, status: 1, content: '继续' })
  await expect.element(room.getByRole('button', { name: '发布' })).toBeEnabled()
  cutLines()
  await expect.element(room.getByText(/未连接到会议室/)).toBeVisible()
  // The first press of back closes the dialog.
  pressBack()
  // The line has to be free before `wake`, or the attempt to connect would fail again.
  cutLines(false)
  wake()
  await room.getByRole('button', { name: '自由沟通' }).click()
  await room.getByRole('button', { name: '发布' }).click()
  await expect.element(room.getByText('担保方是谁？')).toBeVisible()
  // The text went out once, after the connection was back, and not during the pause.
  expect(sentTo(LINE)).toHaveLength(1)
})

test.each([
  [
    'the phone has ended the app',
    () => {
      // The document counts as hidden for this one event, as if the user had left the app. That is
      // the last chance to store the text, because an app that is ended gets no further notice.
      const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
      wake()
      hidden.mockRestore()
      endApp()
    },
  ],
  [
    'the user has been in another room',
    async () => {
      // The first press of back closes the dialog.
      pressBack()
      // The second press must wait for the dialog to close, or it might be spent on the dialog
      // instead of the room.
      await expect.element((await topWindow()).getByRole('dialog')).not.toBeInTheDocument()
      pressBack()
      openPage(creditRiskMeeting, { meetingId: 100_007 })
      await (await topWindow()).getByRole('button', { name: '自由沟通' }).click()
      // Drafts belong to their meeting, so the other room starts empty.
      await expect.element((await topWindow()).getByRole('textbox')).toHaveValue('')
      closeWindows(() => true)
    },
  ],
])('typed text is restored when %s', async (_, leave) => {
  const room = await enter('leader')
  await room.getByRole('button', { name: '自由沟通' }).click()
  await room.getByRole('textbox').fill('担保方是谁？')
  // Runs between typing and opening the room again; the rest is the same for both ways of leaving.
  await leave()
  openPage(creditRiskMeeting, { meetingId: VOTING })
  const again = await topWindow()
  await again.getByRole('button', { name: '自由沟通' }).click()
  await expect.element(again.getByRole('textbox')).toHaveValue('担保方是谁？')
  // The room is connected again.
  await sayAs('demo', VOTING, { type: 2, content: '材料已补充' })
  await expect.element(again.getByText('材料已补充')).toBeInTheDocument()
})

test('on another tab the user sees how many messages have arrived', async () => {
  const room = await enter('leader')
  await room.getByRole('tab', { name: '基本信息' }).click()
  await sayAs('demo', VOTING, { type: 2, content: '材料已补充' })
  // The number of new messages is part of the tab's name. Once the tab has been opened the number
  // goes, so this locator finds nothing.
  const tab = room.getByRole('tab', { name: '会议室 1' })
  await tab.click()
  await expect.element(room.getByText('材料已补充')).toBeVisible()
  await expect.element(tab).not.toBeInTheDocument()
})

test('the manager convenes a meeting, or rejects it with his own reason', async () => {
  const room = await openAs('risk', creditRiskMeeting, { meetingId: 100_002 })
  await expect.element(room.getByText('待召集').first()).toBeVisible()
  // The tabs for the running meeting aren't there yet.
  expect(room.getByRole('tab').elements()).toHaveLength(2)
  await room.getByRole('button', { name: '召集风控会' }).click()
  await room.getByRole('button', { name: '驳回' }).click()
  // The dialog also holds a text for convening, but a rejection needs one from the user.
  await toastSays('请填写您的驳回意见')
  const text = room.getByRole('textbox')
  await text.fill('材料不全')
  // The text is kept when the dialog closes.
  pressBack()
  await room.getByRole('button', { name: '召集风控会' }).click()
  await expect.element(text).toHaveValue('材料不全')
  // With the field empty, the invitation goes out with the standard text seen in the request
  // below, and not with the reason typed for the rejection.
  await text.fill('')
  await room.getByRole('button', { name: '马上召集' }).click()
  await toastSays('您已成功召集此风控会。')
  expect(sentTo('crm/creditRisk/auditMeeting')).toMatchObject([
    {
      id: '100002',
      node: '10',
      status: '0',
      level: '1',
      content: '审议授信额度与担保方式，请各位提前阅读会议材料。',
    },
  ])
  await expect.element(room.getByText(/会议开始，请业务组汇报/)).toBeVisible()
  await expect.element(room.getByRole('button', { name: '暂停' })).toBeVisible()
})

/**
 * Not yet convened, so its room has no connection.
 */
const WAITING = 100_002
/** Convenes the waiting meeting on another phone. */
async function convene() {
  // Signs in with its own request and keeps the token to itself, so the user of the app stays who
  // he is.
  const login = new URLSearchParams({ userName: 'risk', password: 'demo' })
  const { token } = await (await fetch('/api/login', { method: 'POST', body: login })).json()
  const body = new URLSearchParams({ id: String(WAITING), node: '10', content: '开始' })
  const headers = { Authorization: `Bearer ${token}` }
  await fetch('/api/crm/creditRisk/auditMeeting', { method: 'POST', headers, body })
}

test.each([
  ['the user comes back to the app', async () => void wake()],
  [
    'the network comes back',
    async () => {
      // The browser claims to be offline for the first event only, so the second one looks like a
      // real return of the network.
      const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
      dispatchEvent(new Event('offline'))
      onLine.mockRestore()
      dispatchEvent(new Event('online'))
    },
  ],
  ['a quarter of a minute has passed', () => vi.advanceTimersByTimeAsync(15_000)],
])('a user who waits for a meeting enters it when %s', async (_, passes) => {
  // Only these two timers are replaced, so that a quarter of a minute passes at once while the
  // rest of the browser keeps its clock.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  try {
    const room = await openAs('leader', creditRiskMeeting, { meetingId: WAITING })
    await expect.element(room.getByText('待召集').first()).toBeVisible()
    // Has to come first: the room learns of it only through the event that follows.
    await convene()
    await passes()
    await expect.element(room.getByText('已连接')).toBeVisible()
  } finally {
    // Restored even if the test fails, as the tests after it need real timers.
    vi.useRealTimers()
  }
})

test('a refused invitation closes its dialog, keeps its text and reloads the meeting', async () => {
  const room = await openAs('risk', creditRiskMeeting, { meetingId: WAITING })
  const open = room.getByRole('button', { name: '召集风控会' })
  await open.click()
  await room.getByRole('textbox').fill('明早九点')
  // The server answers with a refusal, so the outcome is known and the dialog can close, unlike
  // after a lost answer.
  await turn('auditMeeting', 'refuse')
  await room.getByRole('button', { name: '马上召集' }).click()
  await toastSays('服务器拒绝了这次操作')
  await expect.element(room.getByRole('dialog')).not.toBeInTheDocument()
  await open.click()
  await expect.element(room.getByRole('textbox')).toHaveValue('明早九点')
  await turn('', 'off')
  // Another phone is faster, while this dialog still offers to convene the meeting.
  await convene()
  await room.getByRole('button', { name: '马上召集' }).click()
  await toastSays('会议状态已变化，请刷新后再试')
  // The reload after the refusal shows the stage that the meeting has reached meanwhile.
  await expect.element(room.getByText('业务组汇报').first()).toBeVisible()
})

// Checks what a meeting does to other parts of the app, without opening its room. Status 7 ends in
// the refused credit 40002, while status 5 puts a new task on the list of the user who convenes.
test('a veto refuses the credit; a meeting ended for faulty documents has to be convened again', async () => {
  await signInAs('risk')
  await sayAs('boss', 100_006, { type: 4, status: 7, content: '风险过高' })
  expect(await getFinanceDetail(40_002)).toMatchObject({ statusDesc: '审批拒绝' })
  await sayAs('risk', 100_012, { type: 4, status: 5, content: '材料有误' })
  // The new task must come first on the first page.
  const [toDo] = (await getRemindMessageList({ operateUserId: app.getUser().crmUserId, pageNo: 1 })).list
  expect(toDo).toMatchObject({ busiType: 'pro_risk_meeting_online', operateName: '召集风控会' })
})

test('a report is sent once, and its page closes when the meeting has received it', async () => {
  const room = await enter('demo', 100_006)
  await room.getByRole('button', { name: '汇报' }).click()
  const page = await topWindow()
  const send = page.getByRole('button', { name: '汇报完毕' })
  // Blanks alone don't count as a report.
  await page.getByRole('textbox').fill('  ')
  await send.click()
  await toastSays('请填写您的汇报内容。')
  await page.getByRole('textbox').fill('申请 650 万元')
  cutLines()
  await send.click()
  await expect.element(page.getByText(/未连接到会议室/)).toBeVisible()
  cutLines(false)
  wake()
  // Connecting takes an unknown time, so the button is pressed until the thanks appear.
  await vi.waitFor(async () => {
    await send.click()
    await toastSays('谢谢,您的意见已汇报完毕。')
  })
  await expect.element(room.getByText('申请 650 万元')).toBeVisible()
  // Exactly one entry: the presses without a connection were neither sent nor queued for later.
  expect(sentTo('meetingOnline/100006')).toMatchObject([{ type: 1, content: '申请 650 万元' }])
})

test('if a colleague reports first, the user’s text moves to 自由沟通, below what he has typed there', async () => {
  const room = await enter('demo', 100_006)
  // Leaves a draft behind, so that the report has something to be added to.
  await room.getByRole('button', { name: '自由沟通' }).click()
  await room.getByRole('textbox').fill('请看材料')
  pressBack()
  await room.getByRole('button', { name: '汇报' }).click()
  const page = await topWindow()
  await page.getByRole('textbox').fill('申请 650 万元')
  await sayAs('zhouyining', 100_006, { type: 1, content: '申请 700 万元' })
  const note = '周以宁已汇报，您的内容可作为补充在自由沟通中发布。'
  await expect.element(page.getByText(note)).toBeVisible()
  // The button no longer sends. It moves the text over and closes the page.
  await page.getByRole('button', { name: '汇报完毕' }).click()
  await toastSays(note)
  await windowsAre(1)
  // The older draft stays on top, with a line break in between, and its dialog is already open.
  await expect.element(room.getByRole('textbox')).toHaveValue('请看材料\n申请 650 万元')
  // The colleague's report doesn't appear here, and the user has sent nothing.
  expect(sentTo('meetingOnline/100006')).toEqual([])
})

test('members are sent in the order of choice, and groups that have voted stay unchanged', async () => {
  const room = await enter('risk', 100_012)
  await room.getByRole('button', { name: '人员变更' }).click()
  const page = await topWindow()
  await page.getByRole('button', { name: /职能专家组/ }).click()
  // The same name is tapped twice with another in between, so the second tap has to take back the
  // first.
  for (const name of ['顾明哲', '蓝亦辰', '顾明哲'])
    await page.getByRole('button', { name, exact: true }).click()
  await page.getByRole('button', { name: '完成' }).click()
  await page.getByRole('button', { name: '保存' }).click()
  await toastSays('与会人员变更成功！')
  // The ids keep their order and aren't sorted, as 27 before 2 shows. Groups that aren't changed
  // are sent as empty strings.
  expect(sentTo('crm/creditRisk/saveModifyPeople')).toMatchObject([
    { id: '100012', node: '50', tradeGroup: '', officeManager: '', expertGroupArray: '4,21,27,2' },
  ])
  await expect.element(room.getByText('与会人员已变更。')).toBeVisible()
  // The new member's vote is missing, too.
  await room.getByRole('tab', { name: '表决结果' }).click()
  // The second button with this name.
  await expect.element(room.getByRole('button', { name: '蓝亦辰' }).nth(1)).toBeVisible()
})

test('the user writes a summary, checks its document and saves it, which ends the meeting', async () => {
  const room = await openAs('risk', creditRiskMeeting, { meetingId: 100_013 })
  await room.getByRole('button', { name: '添加风控纪要' }).click()
  const form = await topWindow()
  await form.getByRole('button', { name: '纪要附件预览' }).click()
  // The document can't be made without a result, so no window opens.
  await toastSays('请勾选表决结果。')
  await form.getByRole('button', { name: '通过' }).click()
  await form.getByRole('textbox').last().fill('担保落实后生效')
  // The document will never be ready, which lets the preview use up its attempts.
  await turn('getBaiduDoc', 'fail')
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  try {
    await form.getByRole('button', { name: '纪要附件预览' }).click()
    // Each round moves the clock on by two seconds and counts again, until six requests have been
    // made. Real timers would make the test wait for all the pauses.
    await vi.waitFor(async () => {
      await vi.advanceTimersByTimeAsync(2000)
      expect(sentTo('crm/user/getBaiduDoc')).toHaveLength(6)
    })
  } finally {
    vi.useRealTimers()
  }
  const preview = await topWindow()
  await expect.element(preview.getByText('预览失败！')).toBeVisible()
  // Saving doesn't depend on the preview: the summary can be stored even though its document
  // couldn't be shown.
  await preview.getByRole('button', { name: '保存' }).click()
  await windowsAre(1)
  await expect.element(room.getByText('通过', { exact: true })).toBeVisible()
  // Strict about the number of requests but not about further fields. A field left blank is sent
  // as an empty string.
  expect(sentTo('crm/creditRisk/saveRiskCtrlEditSummarys')).toEqual([
    expect.objectContaining({ id: '100013', result: '通过', summary: '担保落实后生效', businessModel: '' }),
  ])
})
