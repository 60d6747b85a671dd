/*
 * Takes visit tasks through the pages of the app: a leader creates, deletes and assigns them, and
 * an employee answers one. The tests press buttons by their labels, wait for the messages and then
 * compare the requests that `sentTo` returns. `turn` makes the server refuse a path until it is
 * switched off again.
 */
import { expect, test } from 'vitest'
import { frontWindow, openPage, pressBack } from '@/host/windows'
import { getInterviewTaskPage } from '@/api/visit-task'
import { same } from '@/common/types'
import { app } from '@/common/app'
import { assignTask } from '@/module/interview/assign-task/pages'
import { interviewReplyStep1 } from '@/module/interview/interview-reply/pages'
import { taskDetail } from '@/module/interview/task-detail/pages'
import { openAs, signInAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { createUpdateTask } from './pages'

const SAVE = 'crm/interview/saveTask'

test('a visit task notifies all leaders of the company; a refused task keeps its input', async () => {
  const screen = await openAs('leader', createUpdateTask, {
    customerId: 501,
    customerName: '江苏恒屹金属材料有限公司',
  })
  await screen.getByRole('button', { name: '下达任务' }).click()
  await toastSays('请选择执行业务单位')
  await screen.getByRole('button', { name: /^执行业务单位/ }).click()
  await screen.getByRole('button', { name: '苏南建材部' }).click()
  // The choice of a unit fills in the leaders. Waiting for them here makes sure that the requests
  // below contain them.
  await expect.element(screen.getByRole('button', { name: /^任务通知对象：.*顾明哲/ })).toBeVisible()
  await turn(SAVE, 'refuse')
  await screen.getByRole('button', { name: '下达任务' }).click()
  await toastSays('服务器拒绝了这次操作')
  await turn('', 'off')
  // Nothing has been entered since the refusal, so this press can only succeed if the form has
  // kept the unit and the leaders.
  await screen.getByRole('button', { name: '下达任务' }).click()
  await toastSays('下达成功。')
  // Index 0 is the refused request and index 1 the accepted one. Its `id` is still empty because
  // the refusal left no task to update.
  expect(sentTo(SAVE)[1]).toMatchObject({ id: '', companyName: '苏南建材部', customerId: '501' })
  expect(sentTo(SAVE)[1]!.noticeUser!.split(',')).toHaveLength(2)
})

test('a leader whom the user has removed stays removed when he returns to the form', async () => {
  const screen = await openAs('leader', createUpdateTask)
  await screen.getByRole('button', { name: /^执行业务单位/ }).click()
  await screen.getByRole('button', { name: '苏南建材部' }).click()
  const leaders = screen.getByRole('button', { name: /^任务通知对象：/ })
  await expect.element(leaders).toHaveTextContent('顾明哲')
  await leaders.click()
  // He is already chosen, so pressing his name takes him off.
  await screen.getByRole('button', { name: '公司负责人-顾明哲', exact: true }).click()
  await screen.getByRole('button', { name: '完成' }).click()
  pressBack()
  // No window is left, so the form opened next can't simply be the old one brought to the front.
  await windowsAre(0)
  openPage(createUpdateTask)
  const again = await topWindow()
  await again.getByRole('button', { name: /^任务通知对象：/ }).click()
  // He must still be offered as a choice; only his selection is gone.
  await expect.element(again.getByRole('button', { name: '公司负责人-顾明哲', exact: true })).toBeVisible()
  // While the choice is open, the button of the field may be hidden from the accessibility tree,
  // so `includeHidden` is needed to find it.
  await expect
    .element(again.getByRole('button', { name: /^任务通知对象：/, includeHidden: true }))
    .not.toHaveTextContent('顾明哲')
})

test('deleting a task closes its page', async () => {
  const detail = await openAs('leader', taskDetail, { taskId: 5403 })
  await detail.getByRole('button', { name: '删除' }).click()
  await detail.getByRole('button', { name: '确认' }).click()
  await windowsAre(0)
})

test('a leader assigns a task, and the employee answers it in two steps and submits it', async () => {
  // The sign-in has to come first: both the request for the tasks and `app.getUser()` below depend
  // on the account.
  await signInAs('leader')
  const { list } = await getInterviewTaskPage({ statusList: '1', pageNo: 1, pageSize: 99 })
  const task = list.find(({ companyLeaderId }) => same(companyLeaderId, app.getUser().crmUserId))!
  const assign = await openAs('leader', assignTask, { taskId: task.id })
  // The people to choose from depend on the department, so this first press brings only the
  // message.
  await assign.getByRole('button', { name: /^走访执行人/ }).click()
  await toastSays('请先选择指定执行部门')
  await assign.getByRole('button', { name: /^指定执行部门/ }).click()
  await assign.getByRole('button', { name: '钢结构一部' }).click()
  await assign.getByRole('button', { name: /^走访执行人/ }).click()
  await assign.getByRole('button', { name: '沈国梁' }).click()
  await assign.getByRole('button', { name: '保存' }).click()
  await toastSays('指派成功。')

  const detail = await openAs('demo', taskDetail, { taskId: task.id })
  await detail.getByRole('button', { name: '回复', exact: true }).click()
  const first = await topWindow()
  expect(frontWindow()!.page.address).toBe(interviewReplyStep1.address)
  await first.getByPlaceholder('请输入客户联系方式').fill('13800000000')
  await first.getByPlaceholder('请输入访谈地址').fill('客户会议室')
  await first.getByRole('button', { name: /^走访领导/ }).click()
  await first.getByRole('button', { name: '顾明哲' }).click()
  // The date is still missing, so this press must not send anything. The check of step 1 below
  // would find a second request.
  await first.getByRole('button', { name: '下一步' }).click()
  await toastSays('请选择走访日期')
  await first.getByRole('button', { name: /^走访日期/ }).click()
  await first.getByRole('button', { name: '确认' }).click()
  await first.getByRole('button', { name: '下一步' }).click()
  // Step 2 opens only after the save of step 1, hence the polling. The name is the `id` given to
  // the page, not its address.
  await expect.poll(() => frontWindow()!.id).toBe('reply-task-step2')

  const second = await topWindow()
  await second.getByPlaceholder('请填写走访结果').fill('下月起每月采购 900 吨。')
  await second.getByRole('button', { name: '提交' }).click()
  await expect.poll(() => frontWindow()!.id).toBe('interview-list')
  const [answer] = sentTo('crm/interviewParent/saveInterviewStep2')
  expect(answer).toMatchObject({ interviewStatus: '1', interviewResult: '下月起每月采购 900 吨。' })
  // `toMatchObject` also compares the length of an array, so step 1 was sent exactly once, as a
  // new answer with an empty `id`.
  expect(sentTo('crm/interviewParent/saveInterviewStep1')).toMatchObject([
    { id: '', taskId: String(task.id) },
  ])

  // A later change still sends the name of the leader.
  const again = await openAs('demo', interviewReplyStep1, { interviewId: answer!.id! })
  // The leader isn't chosen again here, so his name has to come from the stored answer. The
  // request carries the id of the answer and an empty `taskId`.
  await again.getByRole('button', { name: '暂存' }).click()
  await expect
    .poll(() => sentTo('crm/interviewParent/saveInterviewStep1'))
    .toMatchObject([{ taskId: '', id: answer!.id, interviewLeaderName: '顾明哲' }])
})
