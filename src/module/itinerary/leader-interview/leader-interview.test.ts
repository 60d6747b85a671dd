/*
 * Tests the form that asks a leader for a visit and the list of the user's own applications. Most
 * steps fill in or change the form, submit it and compare the request to `SAVE` with the input.
 * `openStored` replaces the server's record before the form opens, for values that are hard to
 * reach by hand. Refusals are switched on with `turn`, to show that neither the record nor the
 * user's text is lost.
 */
import { expect, test } from 'vitest'
import { getMonth } from '@/common/dates'
import { openAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { leaderInterviewEdit, leaderInterviewList } from './pages'

type Screen = Awaited<ReturnType<typeof openAs>>
const SAVE = 'crm/cstmrInterviewApplication/save'

/**
 * The name of a field's button is its label, a colon and the value, as in "陪同人员：魏子博", so the colon
 * is part of the search. The option is matched exactly, or a longer one that contains the same
 * words would match too.
 */
async function choose(screen: Screen, label: string, option: string) {
  await screen.getByRole('button', { name: `${label}：` }).click()
  await screen.getByRole('button', { name: option, exact: true }).click()
}

test('after applying for a visit, the next application keeps the date, the companions and the text', async () => {
  const screen = await openAs('demo', leaderInterviewEdit, { cleanRemind: '1' })
  const submit = screen.getByRole('button', { name: '确认提交' })
  await submit.click()
  await expect.element(screen.getByRole('dialog').getByText('请选择走访领导。')).toBeVisible()
  await screen.getByRole('dialog').getByRole('button').click()

  await choose(screen, '走访领导', '顾明哲')
  // One choice fills two fields of the request: the month goes to `interviewDate`, and 中旬 becomes
  // `monthPeriod` "20".
  await choose(screen, '走访时间', `${getMonth(1)} 中旬`)
  await screen.getByRole('button', { name: '陪同人员：' }).click()
  await screen.getByPlaceholder('搜索').fill('魏子博')
  await screen.getByRole('button', { name: '魏子博', exact: true }).click()
  await screen.getByRole('button', { name: '完成' }).click()
  await choose(screen, '走访客户名称', '江苏恒屹金属材料有限公司')
  // The city is filled in before the province changes, so the refusal after the submit can come
  // only from that change.
  await choose(screen, '走访区域', '江苏省')
  await choose(screen, '所在城市', '南京市')
  await choose(screen, '走访区域', '浙江省')
  await choose(screen, '申请部门', '钢结构二部')
  // The line break is sent as `<br/>`, yet the next form shows it as a line break again.
  await screen.getByPlaceholder('请填写拟洽谈事项').fill('账期\n担保')
  await submit.click()
  // Choosing another province has cleared the city.
  await expect.element(screen.getByRole('dialog').getByText('请选择走访区域。')).toBeVisible()
  await screen.getByRole('dialog').getByRole('button').click()
  await choose(screen, '所在城市', '宁波市')
  await submit.click()

  await screen.getByRole('button', { name: '继续申请' }).click()
  // Exactly one request: the two submits that were refused before, for the leader and for the
  // region, sent nothing. The empty `id` marks a new application.
  expect(sentTo(SAVE)).toMatchObject([
    {
      id: '',
      interviewLeader: '2',
      interviewDate: getMonth(1),
      monthPeriod: '20',
      depName: '钢结构二部',
      province: '330000',
      city: '330200',
      applicationStatus: '10',
      customerName: '江苏恒屹金属材料有限公司',
      negotiationMatters: '账期<br/>担保',
    },
  ])
  await expect.element(screen.getByRole('button', { name: '走访客户名称：请选择' })).toBeVisible()
  await expect.element(screen.getByRole('button', { name: '陪同人员：魏子博' })).toBeVisible()
  await expect.element(screen.getByPlaceholder('请填写拟洽谈事项')).toHaveValue('账期\n担保')
})

/** Opens an application that the server sends with these values. */
async function openStored(more: object) {
  // These fields get "1" so that the form passes its own checks and a test states only what
  // differs. `more` is spread last and wins.
  const names = ['interviewLeader', 'interviewerIds', 'customerId', 'province', 'city', 'depId']
  const detail = {
    ...Object.fromEntries(names.map((name) => [name, '1'])),
    id: 66001,
    interviewDate: getMonth(1),
    negotiationMatters: '账期',
    ...more,
  }
  // Has to come before `openAs`, because the form asks for the record as it opens.
  await turn('cstmrInterviewApplication/init', 'answer', { answer: JSON.stringify({ detail }) })
  return openAs('demo', leaderInterviewEdit, { interviewId: 66001 })
}

test('fields that the server sends as null keep the default of the form, and empty ids are left out', async () => {
  // "3,,5," holds two ids and two empty entries; "3,5" is what may be sent.
  const screen = await openStored({ monthPeriod: null, applicationStatus: null, interviewerIds: '3,,5,' })
  await screen.getByRole('button', { name: '确认提交' }).click()
  await expect
    .poll(() => sentTo(SAVE))
    .toMatchObject([{ id: '66001', monthPeriod: '10', applicationStatus: '10', interviewerIdsList: '3,5' }])
})

test('an application whose only companion is an empty id needs one', async () => {
  // A lone comma is not an empty string, so testing the text for emptiness would let it pass
  // without a companion.
  const screen = await openStored({ interviewerIds: ',' })
  await screen.getByRole('button', { name: '确认提交' }).click()
  await expect.element(screen.getByRole('dialog').getByText('请选择陪同人员。')).toBeVisible()
})

test('the user changes and deletes an application that waits for a decision', async () => {
  const list = await openAs('demo', leaderInterviewList)
  await list.getByRole('button', { name: '编辑' }).first().click()
  const form = await topWindow()
  await form.getByPlaceholder('请填写拟洽谈事项').fill('改谈质量异议')
  await form.getByRole('button', { name: '确认提交' }).click()
  await form.getByRole('button', { name: '查看我的申请' }).click()
  // The id of the stored application is sent, so it is changed and no second one is created.
  expect(sentTo(SAVE)).toMatchObject([{ id: '66001' }])
  // The form stays open below the list that it was opened from.
  await windowsAre(2)
  await expect.element(list.getByText('改谈质量异议')).toBeVisible()

  await turn('cancel', 'answer', { answer: '{"rtn":"error","msg":"该申请已审核"}' })
  // Runs twice with the same steps, first while the server refuses and then after the refusal is
  // switched off. The second run needs the row that the first has left in place.
  const remove = async () => {
    await list.getByRole('button', { name: '删除' }).first().click()
    await list.getByRole('button', { name: '确定' }).click()
  }
  await remove()
  await toastSays('该申请已审核')
  await turn('cancel', 'off')
  await remove()
  await toastSays('删除成功')
  await expect.element(list.getByText('改谈质量异议')).not.toBeInTheDocument()
})

test('an application that is decided while the user changes it stays open with his text', async () => {
  const form = await openAs('demo', leaderInterviewEdit, { interviewId: 66001 })
  const text = form.getByPlaceholder('请填写拟洽谈事项')
  await text.fill('改谈质量异议')
  // Set after the form has loaded, so that only the next request for the record is refused.
  await turn('cstmrInterviewApplication/init', 'answer', {
    answer: '{"success":false,"msg":"该申请已审核，不能再修改"}',
  })
  // The user comes back from another app.
  document.dispatchEvent(new Event('visibilitychange'))
  await expect.element(form.getByText('该申请已审核，不能再修改')).toBeVisible()
  await toastSays('记录已不能修改，您填写的内容没有保存')
  // The text stays readable although the button to submit it is gone.
  await expect.element(text).toHaveValue('改谈质量异议')
  await expect.element(form.getByRole('button', { name: '确认提交' })).not.toBeInTheDocument()
})
