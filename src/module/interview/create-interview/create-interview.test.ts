import { expect, test, vi } from 'vitest'
import { openPage, openWindows, pressBack } from '@/host/windows'
import { findInterviewDetailById } from '@/api/visit'
import type { Code } from '@/common/types'
import { visitTemplates } from '@/records/visit/templates'
import { useForm } from '@/ui/input/use-form'
import { openAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { hold, sent, sentTo, turn } from '@tests/server'
import { interviewList } from '../interview-list/pages'
import { createInterviewNew, createInterviewParent } from './pages'
import { newEntry, textFields } from './visit-entry'

const HEAD = 'crm/interviewParent/saveInterviewParentInfoNew'
const writes = () => sent.filter(({ path }) => /interviewParent\/save|sys\/file/.test(path))
type Screen = Awaited<ReturnType<typeof openAs>>

async function choose(screen: Screen, label: string, option: string) {
  await screen.getByRole('button', { name: `${label}：` }).click()
  await screen.getByRole('button', { name: option, exact: true }).click()
}

test('the head of a visit is autosaved, and a failed save keeps the text', async () => {
  const screen = await openAs('demo', createInterviewParent)
  await choose(screen, '走访模板', '前期拜访')
  expect(writes()).toEqual([])
  await screen.getByRole('button', { name: '走访客户：' }).click()
  await screen.getByRole('button', { name: /江苏恒屹/ }).click()
  await expect.poll(() => sentTo(HEAD)).toMatchObject([{ id: '', interviewUserIds: '1' }])

  await screen.getByRole('button', { name: /经营品种和规模/ }).click()
  await screen.getByRole('textbox', { name: '经营品种和规模' }).fill('月均 1800 吨')
  await screen.getByRole('button', { name: '走访日期：' }).click()
  await screen.getByRole('button', { name: '确认' }).click()
  await turn(HEAD, 'fail')
  await choose(screen, '走访模板', '合作洽谈')
  await toastSays('网络异常，请重新试试')
  await turn('', 'off')
  await expect.element(screen.getByText('月均 1800 吨')).toBeVisible()

  // Saving the texts stores the head, too.
  await screen.getByRole('button', { name: '保存' }).click()
  await windowsAre(2)
  const now = new Date()
  expect(sentTo('crm/interviewParent/saveInterviewHzqt')).toMatchObject([
    {
      field2: '月均 1800 吨',
      interviewStatus: '0',
      interviewDate: [now.getFullYear(), now.getMonth() + 1, now.getDate()].join('-'),
    },
  ])
  const { id, ...head } = sentTo(HEAD).at(-1)!
  expect(head).toMatchObject({ interviewType: '2', interviewStatus: '0' })

  // The form is now the window of this visit: opening the visit again shows it, a new visit gets another window.
  openPage(createInterviewParent, { interviewId: id })
  expect(openWindows()).toHaveLength(2)
  openPage(createInterviewParent)
  expect(openWindows()).toHaveLength(3)
})

test("a visit isn't created twice if the first answer was lost; back from the list also closes the form", async () => {
  const customer = { customerId: 503, customerName: '某客户', isChecked: true }
  const screen = await openAs('demo', createInterviewParent, customer)
  await turn(HEAD, 'lose')
  await choose(screen, '走访模板', '日常走访')
  await toastSays('网络异常，请重新试试')
  await turn(HEAD, 'off')
  await screen.getByRole('button', { name: '保存' }).click()
  await windowsAre(2)
  const [first, second] = sentTo(HEAD)
  expect(first!.id).toBe('')
  expect(Number(second!.id)).toBeGreaterThan(5000)
  expect(sentTo('crm/interviewParent/saveInterviewRczf')).toMatchObject([{ id: second!.id }])
  pressBack()
  await windowsAre(0)
})

test('a visit keeps its customer if the user has left it during its first save', async () => {
  const screen = await openAs('demo', createInterviewParent)
  const customer = screen.getByRole('button', { name: '走访客户：' })
  const note = screen.getByText(/^这份已经保存过/)
  await choose(screen, '走访模板', '日常走访')
  await customer.click()
  const letGo = hold(HEAD)
  await screen.getByRole('button', { name: /江苏恒屹/ }).click()
  await expect.poll(() => sentTo(HEAD)).toHaveLength(1)
  pressBack()
  openPage(createInterviewParent)
  await expect.element(customer).not.toBeInTheDocument()
  letGo()
  await expect.element(note).toBeVisible()

  // Opened from the list it is a visit like any other.
  await screen.getByRole('button', { name: '保存' }).click()
  await windowsAre(2)
  const { id } = sentTo('crm/interviewParent/saveInterviewRczf')[0]!
  openPage(createInterviewParent, { interviewId: id })
  await expect.element(note).not.toBeInTheDocument()
})

test('a refused visit keeps its text and its scroll position', async () => {
  const screen = await openAs('demo', createInterviewParent, { interviewId: 5001 })
  await screen.getByRole('button', { name: /股东情况和企业性质/ }).click()
  const text = screen.getByRole('textbox', { name: '股东情况和企业性质' })
  await text.fill('字'.repeat(1200))
  const main = text.element().closest('main')!
  main.scrollTop = 1e6
  const scrolled = main.scrollTop
  text.element().dispatchEvent(new Event('blur'))
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(main.scrollTop).toBe(scrolled)
  await screen.getByRole('button', { name: '保存' }).click()
  await screen.getByRole('button', { name: '确定' }).click()
  await expect.element(text).toHaveValue('字'.repeat(1200))
  expect(writes()).toEqual([])

  // 5001 has already been reviewed.
  await text.fill('民营控股')
  await screen.getByRole('button', { name: '提交' }).click()
  await toastSays('该走访表已复核，不能再修改')
  await expect.element(text).toHaveValue('民营控股')
  await windowsAre(1)
  expect(writes()).toHaveLength(1)
})

test('changing a submitted visit makes it a draft, and a toast asks the user to submit it again', async () => {
  const list = await openAs('demo', interviewList, { queryType: 'pending' })
  const state = () => /扬州沐野.*?状态(待..)/.exec(list.element().textContent)?.[1]
  await expect.poll(state).toBe('待复核')
  openPage(createInterviewParent, { interviewId: 5013 })
  const screen = await topWindow()
  const isSubmitted = screen.getByText('已提交复核，修改后需重新提交')
  await expect.element(isSubmitted).toBeVisible()
  await choose(screen, '走访模板', '日常走访')
  await toastSays('走访表已变为待提交，请重新提交')
  await expect.element(isSubmitted).not.toBeInTheDocument()
  expect((await findInterviewDetailById(5013))!.proCstmrInterviewDetail.interviewStatus).toBe(0)
  pressBack()
  await expect.poll(state).toBe('待提交')
})

test('the form in two steps stores the head first, then the texts of the template', async () => {
  const customer = { customerId: 503, customerName: '某客户', isChecked: true }
  const screen = await openAs('demo', createInterviewNew, customer)
  await screen.getByRole('button', { name: '下一步' }).click()
  await expect.element(screen.getByRole('dialog').getByText('请选择走访模板')).toBeVisible()
  await screen.getByRole('button', { name: '确定' }).click()
  await choose(screen, '走访模板', '催款管理')
  expect(writes()).toEqual([])
  await screen.getByRole('button', { name: '下一步' }).click()
  await windowsAre(2)

  const next = await topWindow()
  await expect.element(next.getByText('创建走访表-催款管理')).toBeVisible()
  await next.getByRole('button', { name: '提交' }).click()
  await expect.element(next.getByRole('dialog').getByText('逾期原因选项不能为空')).toBeVisible()
  await next.getByRole('button', { name: '确定' }).click()
  await next.getByRole('textbox', { name: '逾期原因' }).fill('结算延后')

  // Going back to the head and on again keeps the texts.
  await next.getByRole('button', { name: '上一步' }).click()
  await windowsAre(1)
  await screen.getByRole('button', { name: '下一步' }).click()
  await windowsAre(2)
  const again = await topWindow()
  await again.getByRole('button', { name: '保存' }).click()
  await toastSays('保存成功。')
  const [saved] = sentTo('crm/interviewParent/saveInterviewCkgl')
  expect(saved).toMatchObject({ field1: '结算延后' })
  expect(saved).not.toHaveProperty('interviewDate')
  expect(sentTo(HEAD)).toHaveLength(1)
})

test('photos are uploaded only after their visit has been stored', async () => {
  const canvas = document.createElement('canvas')
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg'))
  const pick = vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (
    this: HTMLInputElement,
  ) {
    const transfer = new DataTransfer()
    transfer.items.add(new File([picture!], 'a.jpg'))
    this.files = transfer.files
    this.dispatchEvent(new Event('change'))
  })
  const customer = { customerId: 503, customerName: '某客户', isChecked: true }
  const screen = await openAs('demo', createInterviewParent, customer)
  await turn(HEAD, 'fail')
  await choose(screen, '走访模板', '协议签订')
  await screen.getByRole('button', { name: '添加照片' }).first().click()
  await screen.getByRole('button', { name: '手机相册' }).click()
  await expect.element(screen.getByText('未上传，点此重试')).toBeVisible()
  expect(writes().every(({ path }) => path === HEAD)).toBe(true)
  await turn('', 'off')
  await screen.getByText('未上传，点此重试').click()
  await expect.element(screen.getByRole('button', { name: '照片 1' })).toBeVisible()
  expect(sentTo(HEAD).at(-1)).toMatchObject({ id: '', customerId: '503' })
  expect(sentTo('sys/file')).toHaveLength(1)
  pick.mockRestore()
})

/** Messages about the missing fields of a visit, in the order of the form. */
function missing(interviewType: Code, isDraft: boolean): string[] {
  const form = useForm(textFields, { ...newEntry({}), interviewType })
  form.check({ isDraft })
  return Object.values(form.problems) as string[]
}

test("a submitted visit needs all required texts of its template, a draft doesn't", () => {
  const names = (...labels: string[]) => labels.map((label) => `${label}选项不能为空`)
  expect(missing(2, false)).toEqual(
    names('主要合作模式', '预付款或者应收款周转期限', '盈利测算', '是否有我司不可接受条款'),
  )
  expect(missing(4, false)).toEqual(names('走访地点', '走访人员', '对方接待人员', '走访情况'))
  expect(missing(9, false)).toEqual(names('客户近期扩张计划'))
  expect(visitTemplates.flatMap(({ type }) => missing(type, true))).toEqual(names('客户近期扩张计划'))
})
