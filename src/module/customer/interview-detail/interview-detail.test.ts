/*
 * Drives the visit page through the rendered app against the test server: rejecting, submitting,
 * and recovering from failed loads. A test first picks a suitable visit or fixes the server's
 * answer, then opens the page as a given user and checks the screen, the open windows and the
 * requests sent. The server switches set by turn and the request log sent are shared state, so the
 * order of switching, opening and clicking matters within a test.
 */
import { expect, test } from 'vitest'
import { drawnWindows, openPage, pressBack } from '@/host/windows'
import { getInterviewPage4Company360 } from '@/api/company'
import { deleteFile, getAttachFilesByBusi, uploadFiles } from '@/api/file'
import { app } from '@/common/app'
import { same } from '@/common/types'
import { visitFiles } from '@/records/visit/visit-files'
import { openAs, signInAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { isAsking, sent, sentTo, turn } from '@tests/server'
import { interviewDetail } from './pages'

/**
 * The request log is asked by this full path, while turn gets by with its last part.
 */
const REJECT = 'crm/interviewParent/intviewReviewRejected'

/** Finds a visit with this status that the user has to review (`companyLeader`) or has written (`createBy`). */
async function visitOf(
  account: string,
  interviewStatus: number,
  whose: 'companyLeader' | 'createBy',
  type = 0,
) {
  // Signing in comes first, because both the list and the user id below belong to whoever is
  // signed in.
  await signInAs(account)
  const { list } = await getInterviewPage4Company360({ interviewStatus, pageSize: 99 } as never)
  const { crmUserId } = app.getUser()
  // A type of 0 accepts the types other than 10, which is left out in any case. If none of the up
  // to 99 visits matches, found is undefined and the return throws, so the sample data must hold a
  // fitting visit.
  const found = list.find(
    ({ companyLeader, createBy, proCstmrInterviewDetail: { interviewType } }) =>
      same(whose === 'createBy' ? createBy?.id : companyLeader, crmUserId) &&
      (!type || same(interviewType, type)) &&
      !same(interviewType, 10),
  )
  return { interviewId: found!.proCstmrInterviewDetail.id }
}

test('a refused rejection keeps its reason; once accepted it closes the page, and the visit shows the reason', async () => {
  const visit = await visitOf('leader', 1, 'companyLeader')
  const screen = await openAs('leader', interviewDetail, visit)
  // The refusal is switched on after the page has loaded and before the confirmation, so it hits
  // the rejection itself.
  await turn('intviewReviewRejected', 'refuse')
  await screen.getByRole('button', { name: '复核' }).click()
  await screen.getByRole('button', { name: '驳回' }).click()
  await screen.getByPlaceholder('请输入驳回理由').fill('缺少对方人员')
  await screen.getByRole('button', { name: '确认' }).click()
  await expect.poll(() => sentTo(REJECT)).toHaveLength(1)
  await expect.element(screen.getByPlaceholder('请输入驳回理由')).toHaveValue('缺少对方人员')
  // The empty path lifts the refusal set above; the second confirmation then sends the reason that
  // is still in the field, without typing it again.
  await turn('', 'off')
  await screen.getByRole('button', { name: '确认' }).click()
  await windowsAre(0)
  expect(sentTo(REJECT)[1]).toMatchObject({ reviewRefuseRemarks: '缺少对方人员' })
  // Opening the visit anew proves that the reason comes back from the server and not from the
  // closed page.
  const rejected = await openAs('leader', interviewDetail, visit)
  await expect.element(rejected.getByText('缺少对方人员')).toBeVisible()
})

test.each([
  ['the visit', 2],
  ['only the question', 1],
])(
  'who leaves %s while he writes the reason finds it again, below the visit as it is now',
  async (_, backs) => {
    // The number of backs decides what is left: one closes the question and keeps the visit (2 - 1
    // = 1 window), two close the visit as well (2 - 2 = 0).
    const visit = await visitOf('leader', 1, 'companyLeader')
    await openAs('leader', interviewDetail, visit)
    const reject = async () => {
      const screen = await topWindow()
      await screen.getByRole('button', { name: '复核' }).click()
      await screen.getByRole('button', { name: '驳回' }).click()
      return screen.getByPlaceholder('请输入驳回理由')
    }
    await (await reject()).fill('缺少对方人员')
    for (let back = 0; back < backs; back++) pressBack()
    await windowsAre(2 - backs)
    // Emptying the log in place makes the later count cover just the reopening; an imported
    // binding couldn't be assigned a new array.
    sent.length = 0
    openPage(interviewDetail, visit, { reload: true })
    await expect.element(await reject()).toHaveValue('缺少对方人员')
    // One request for the visit shows that it was loaded anew although the reason was kept, and
    // one drawn window shows that reopening put no second copy on top.
    expect(sentTo('crm/interviewParent/findInterviewDetailById')).toHaveLength(1)
    expect(drawnWindows()).toHaveLength(1)
  },
)

test("a user who isn't the reviewer is told why he can't review", async () => {
  const { interviewId } = await visitOf('demo', 1, 'createBy')
  // The fixed answer names user 1 as reviewer, so the page opened by leader finds somebody else
  // there. Status 1 keeps the button 复核 on the page, which is why the refusal comes as a message
  // after the click.
  await turn('findInterviewDetailById', 'answer', {
    answer: JSON.stringify({
      companyLeader: 1,
      proCstmrInterviewDetail: { id: interviewId, interviewStatus: 1, interviewType: 1 },
    }),
  })
  const screen = await openAs('leader', interviewDetail, { interviewId })
  await screen.getByRole('button', { name: '复核' }).click()
  await expect.element(screen.getByText('您不是该公司的经济责任人，不能复核该走访表！')).toBeVisible()
})

test("an incomplete visit can't be submitted", async () => {
  const given = await visitOf('demo', 0, 'createBy')
  // Called after visitOf has signed in demo, so createBy is the current user and the page offers
  // to submit. An empty field1 makes the form incomplete, any text completes it.
  const answer = (field1: string) => ({
    answer: JSON.stringify({
      proCstmrInterviewDetail: {
        id: given.interviewId,
        interviewStatus: 0,
        interviewType: 9,
        createBy: { id: app.getUser().crmUserId },
        field1,
      },
    }),
  })
  await turn('findInterviewDetailById', 'answer', answer(''))
  const screen = await openAs('demo', interviewDetail, given)
  await screen.getByRole('button', { name: '提交' }).click()
  await expect.element(screen.getByText('请完善表单信息后再提交')).toBeVisible()
  // This button closes the message; the submissions below go through a question with 确认 instead.
  await screen.getByRole('button', { name: '确定' }).click()

  await turn('findInterviewDetailById', 'answer', answer('新增两条剪切线'))
  const { photos } = visitFiles(given.interviewId)
  // Existing photos must go first, or the complete form would be submitted at once and the
  // missing-photo message would never appear.
  for (const { id } of await getAttachFilesByBusi(photos)) await deleteFile(id)
  const other = await openAs('demo', interviewDetail, given, { fresh: true })
  await other.getByRole('button', { name: '提交' }).click()
  await other.getByRole('button', { name: '确认' }).click()
  await toastSays('上传走访照片')

  // The upload goes straight to the server while the page stays open, so the second attempt has to
  // notice the new photo without reopening.
  await uploadFiles([new File(['1'], '厂区.jpg')], photos)
  await other.getByRole('button', { name: '提交' }).click()
  await other.getByRole('button', { name: '确认' }).click()
  await toastSays('操作成功')
  await windowsAre(1)
})

test('if the photos of a visit fail to load, its texts stay readable and the user can try again', async () => {
  const given = await visitOf('leader', 1, 'companyLeader')
  // Just the attachments fail here; the visit itself still loads, so the button 复核 appears.
  await turn('getAttachFilesByBusi', 'fail')
  const screen = await openAs('leader', interviewDetail, given)
  await expect.element(screen.getByRole('button', { name: '复核' })).toBeVisible()
  await screen.getByRole('tab', { name: '走访附件' }).click()
  // The server must work again before the tap on 重新加载, or the retry would fail too.
  await turn('', 'off')
  await screen.getByRole('button', { name: '重新加载' }).click()
  await expect.element(screen.getByRole('button', { name: '照片 1' })).toBeVisible()
})

test('after a failure one tap on 重新加载 loads the visit and its photos', async () => {
  await signInAs('demo')
  // Failing starts after the sign-in and covers the paths with crm, so the visit can't load.
  await turn('crm', 'fail')
  openPage(interviewDetail, { interviewId: 5005 })
  const visit = await topWindow()
  const again = visit.getByRole('button', { name: '重新加载' })
  await expect.element(again).toBeVisible()
  // Requests of the failed load must have ended before the server recovers; a late one could
  // otherwise succeed and hide what the single tap does.
  await expect.poll(isAsking).toBe(false)
  await turn('crm', 'off')
  await again.click()
  await expect.element(visit.getByText('面签照片')).toBeVisible()
  await expect.poll(isAsking).toBe(false)
  // Checked once nothing is being asked any more, so a button that a failed photo request brings
  // back late would be caught.
  await expect.element(again).not.toBeInTheDocument()
})
