/*
 * Runs the customer's basic page in a browser against the test server, and checks what the user
 * sees, which windows stay open and which requests were sent. Most of it is about the review of an
 * application: who gets the button, that a decision is sent once, and what happens when the server
 * fails, refuses or was faster. `turn` makes requests go wrong until `turn('', 'off')`, and `hold`
 * delays an answer. The last tests need no page: they check the field rows and table columns
 * directly.
 */
import { describe, expect, test } from 'vitest'
import type { Locator } from 'vitest/browser'
import { fire, frontWindow, openPage, openWindows, pressBack } from '@/host/windows'
import { customerThrough, type CustomerPart } from '@/api/customer'
import { getRemindMessageList, type MessageItem } from '@/api/message'
import { same } from '@/common/types'
import { message } from '@/module/message/pages'
import { fieldInForce, fieldText } from '@/ui/field-rows'
import { openMessage } from '@/records/message/open-message'
import { leaves } from '@/ui/table/columns'
import { openAs, signInAs, toastSays, topWindow } from '@tests/app'
import { hold, loadsOf, sentTo, turn } from '@tests/server'
import { customerBasicInfo, customerDetailNew } from '../pages'
import { wideQuotaColumns } from './bank-facts'
import { basicFacts, specialFacts } from './facts'

const THROUGH = 'crm/customer/customerThrough'
const REJECTED = 'crm/customer/customerRejected'
/**
 * The ids run from the lowest window to the front one, and the list is empty once the last page
 * has closed.
 */
const windowIds = () => openWindows().map(({ id }) => id)
/** Taps twice before the page can react to the first tap. */
function tapTwice(button: Locator) {
  // Clicks of the DOM element run synchronously, one right after the other, whereas a click of the
  // locator is awaited and would let the page render in between.
  const element = button.element() as HTMLElement
  element.click()
  element.click()
}

describe('the review of a customer application', () => {
  // The label depends on the application, and `undefined` means that no button may appear: `demo`
  // gets one for customer 507, `leader` doesn't.
  test.each([
    ['demo', 507, '变更审核'],
    ['demo', 503, '冻结审核'],
    ['logistics', 514, '新增审核'],
    ['leader', 507, undefined],
    ['demo', 502, undefined],
  ])('%s may decide about customer %i: %s', async (account, custId, label) => {
    const screen = await openAs(account, customerBasicInfo, { custId })
    // The contacts are asked for after the review, so by now the answer about the review is there.
    const contacts = screen.getByRole('tab', { name: /联系人\([1-9]/ })
    await expect.element(contacts).toBeVisible()
    // Matches the three labels by their common ending, so the check for a missing button covers
    // them all.
    const button = screen.getByRole('button', { name: /审核$/ })
    if (label) await expect.element(button).toHaveTextContent(label)
    else await expect.element(button).not.toBeInTheDocument()
    // The review button belongs to the customer's own tabs; on the contacts tab the button for
    // adding a contact is shown instead.
    await contacts.click()
    await expect.element(screen.getByRole('button', { name: '添加联系人' })).toBeVisible()
    await expect.element(button).not.toBeInTheDocument()
  })

  test('a double tap approves only once, and the page stays until the user has read the answer', async () => {
    await signInAs('demo')
    openPage(message)
    // Empty filters and a large page, so that the message about customer 507 is in the one page
    // that is loaded.
    const all = { operateUserId: '', busiName: '', content: '', pageNo: 1, pageSize: 99 }
    const { list } = await getRemindMessageList(all)
    const isAboutCustomer = ({ busiType, customerId }: MessageItem) =>
      busiType === 'pro_cstmr_requisition' && same(customerId, 507)
    await openMessage(list.find(isAboutCustomer)!, 'centre')
    const screen = await topWindow()
    const button = screen.getByRole('button', { name: '变更审核' })
    // The first question is cancelled, which must leave the button usable for the double tap that
    // follows.
    await button.click()
    await screen.getByRole('button', { name: '取消' }).click()
    tapTwice(button)
    await expect.poll(() => frontWindow()!.questions).toHaveLength(1)
    // Counted before the approval, so that the last check sees only reloads that come after it.
    const lists = loadsOf('crm/message/getRemindMessageList')
    await screen.getByRole('button', { name: '审核通过' }).click()
    await expect.element(screen.getByText('审核通过，客商信息已生效')).toBeVisible()
    expect(sentTo(THROUGH)).toMatchObject([{ customerId: '507' }])
    // The request has been sent and answered, but the page closes only when the user confirms the
    // text.
    expect(windowIds()).toEqual(['message', 'customer-basic-info'])
    await screen.getByRole('button', { name: '确认' }).click()
    expect(windowIds()).toEqual(['message'])
    await expect.poll(() => loadsOf('crm/message/getRemindMessageList')).toBeGreaterThan(lists)
  })

  // The page is opened with id 503, but the application belongs to the other side, so the requests
  // must carry 303.
  test('a rejection names one side of the customer, and keeps its reason until the server has accepted it', async () => {
    const screen = await openAs('demo', customerBasicInfo, { custId: 503 })
    await screen.getByRole('button', { name: '冻结审核' }).click()
    await screen.getByRole('button', { name: '审核拒绝' }).click()
    const reason = screen.getByPlaceholder('请输入拒绝理由')
    await reason.fill('资料不全')
    // With 'fail' no answer arrives, so the message has to leave open whether the rejection took
    // effect; with 'refuse' the server has clearly said no. The dialog stays open in both cases.
    await turn(REJECTED, 'fail')
    await screen.getByRole('button', { name: '确认' }).click()
    await toastSays('没有收到答复，操作可能已生效，请核对后再试')
    await turn(REJECTED, 'refuse')
    await screen.getByRole('button', { name: '确认' }).click()
    await toastSays('服务器拒绝了这次操作')
    await expect.element(reason).toHaveValue('资料不全')
    await turn('', 'off')
    // An empty reason is accepted too.
    await reason.fill('')
    tapTwice(screen.getByRole('button', { name: '确认' }))
    await expect.poll(() => windowIds()).toEqual([])
    const typed = { customerId: '303', refuseRemarks: '资料不全' }
    // Three requests in all: the lost one, the refused one, and a single one for the double tap.
    expect(sentTo(REJECTED)).toMatchObject([typed, typed, { customerId: '303', refuseRemarks: '' }])
  })

  test.each([
    ['审核通过', '确认'],
    ['审核拒绝', '确认'],
  ])(
    "an application that another user has decided can't be decided again, and the to-dos reload: %s",
    async (way, confirm) => {
      await signInAs('demo')
      openPage(message)
      const lists = () => loadsOf('crm/message/getRemindMessageList')
      // The first load must be over before the other page opens, or the 2 at the end could be
      // reached without a reload.
      await expect.poll(() => lists()).toBe(1)
      openPage(customerBasicInfo, { custId: 507 })
      const screen = await topWindow()
      const button = screen.getByRole('button', { name: '变更审核' })
      await button.click()
      // Plays the other user: the request goes straight to the server, so the open page still
      // shows its button.
      await customerThrough(507)
      await screen.getByRole('button', { name: way }).click()
      // An approval was already sent by the button before, while for a rejection it is this button
      // that sends it.
      await screen.getByRole('button', { name: confirm }).click()
      await expect.element(button).not.toBeInTheDocument()
      // Unlike after a decision of one's own, the page stays open, only without its button.
      expect(windowIds()).toEqual(['message', 'customer-basic-info'])
      pressBack()
      await expect.poll(() => lists()).toBe(2)
    },
  )

  // The state of a running approval has to outlive the page: the second window for the same
  // customer must show it as loading and receive its answer.
  test("an approval still running when the user leaves and returns can't be sent twice", async () => {
    await signInAs('demo')
    const open = async () => {
      openPage(customerBasicInfo, { custId: 507 })
      return topWindow()
    }
    const screen = await open()
    await screen.getByRole('button', { name: '变更审核' }).click()
    // The answer is kept back until `letGo` is called, which leaves time to go back and open the
    // page again.
    const letGo = hold(THROUGH)
    await screen.getByRole('button', { name: '审核通过' }).click()
    pressBack()
    const again = await open()
    // Finds the button by its place in the page, since the check is about its class and not its
    // text.
    const button = () => again.element().querySelector('.page-foot button')
    await expect.poll(() => button()?.className).toContain('van-button--loading')
    letGo()
    // The answer appears in the new window, although the old one sent the request.
    await again.getByRole('button', { name: '确认' }).click()
    await expect.poll(() => windowIds()).toEqual([])
    expect(sentTo(THROUGH)).toHaveLength(1)
  })

  // An unknown reviewer counts as no reviewer; the rest of the page still opens.
  test("if the server doesn't say who may decide, there is no button", async () => {
    await turn('auditableCustomer', 'fail')
    const screen = await openAs('demo', customerBasicInfo, { custId: 507 })
    await toastSays('网络异常，请重新试试')
    await expect.element(screen.getByRole('button', { name: /审核$/ })).not.toBeInTheDocument()
  })
})

test("phone numbers of other users' contacts are masked, and own contacts can be deleted", async () => {
  // `index` 2 opens the page at its contacts.
  const screen = await openAs('demo', customerBasicInfo, { custId: 507, index: 2 })
  await expect.element(screen.getByText('联系人：共 3 条')).toBeVisible()
  await expect.element(screen.getByRole('button', { name: '13920019986' })).toBeVisible()
  // `nth(1)` is the second match, so at least two of the three contacts are masked.
  await expect.element(screen.getByText('***********').nth(1)).toBeVisible()
  // A click fails if a locator matches several elements, so this also shows that only one contact
  // can be deleted.
  const remove = screen.getByRole('button', { name: '删除' })
  // After a refusal the contact must still be there, since the same button is used again below.
  await turn('contacts/delete', 'refuse')
  await remove.click()
  await expect.element(screen.getByText('您是否确认删除 "江予安" 此位联系人?')).toBeVisible()
  await screen.getByRole('button', { name: '确认' }).click()
  await toastSays('服务器拒绝了这次操作')
  await turn('', 'off')
  await remove.click()
  await screen.getByRole('button', { name: '确认' }).click()
  await toastSays('联系人删除成功。')
  await expect.element(screen.getByRole('tab', { name: '联系人(2)' })).toBeVisible()
  expect(sentTo('crm/contacts/delete').pop()).toMatchObject({ id: '12061' })
  const loads = sentTo('crm/contacts/page').length
  // The event stands for a change made elsewhere; the page has to load its contacts again without
  // being reopened.
  fire(customerBasicInfo, 'refresh')
  await expect.poll(() => sentTo('crm/contacts/page').length).toBeGreaterThan(loads)
})

test('opened from the 360-degree view, the page shows its record without loading it again, with a tab for each side', async () => {
  const view = await openAs('demo', customerDetailNew, { custId: 503 })
  await view.getByRole('button', { name: /^基本信息/ }).click()
  const screen = await topWindow()
  // There are two tabs of this name, one for each side, and `nth(1)` is the second.
  await expect.element(screen.getByRole('tab', { name: '客商基本信息' }).nth(1)).toBeVisible()
  await expect.element(screen.getByRole('tab', { name: '银行主数据' })).toBeVisible()
  // The single request is the one of the 360-degree view; the basic page takes over its record.
  expect(sentTo('crm/customer/getCstmrSubInfoById')).toHaveLength(1)
  // The contacts of both sides are loaded with one request that joins the two ids.
  expect(sentTo('crm/contacts/page').pop()).toMatchObject({ businessId: '303,503' })
})

test('after an approval the new values are in force, and no longer shown as applied for', async () => {
  const view = await openAs('demo', customerDetailNew, { custId: 507 })
  await view.getByRole('button', { name: /^基本信息/ }).click()
  const screen = await topWindow()
  await expect.element(screen.getByText('申请变更为').first()).toBeVisible()
  await screen.getByRole('button', { name: '变更审核' }).click()
  await screen.getByRole('button', { name: '审核通过' }).click()
  await screen.getByRole('button', { name: '确认' }).click()
  // The approval has closed the basic page. Opening it again from the same view shows whether that
  // view has dropped its old record.
  await view.getByRole('button', { name: /^基本信息/ }).click()
  const again = await topWindow()
  await expect.element(again.getByText('91330106MA2KX7Q41H')).toBeVisible()
  await expect.element(again.getByText('申请变更为')).not.toBeInTheDocument()
})

test("nothing is loaded for a company that isn't a customer", async () => {
  // An id of 0 with class -1 marks a company that is known only from outside.
  const company = { custId: 0, classifyFirst: -1, customerName: '外部公司', qichaCompanyId: 'q' }
  const screen = await openAs('demo', customerBasicInfo, company)
  await expect.element(screen.getByText('暂无数据!')).toBeVisible()
  expect(sentTo('crm/customer/getCstmrSubInfoById')).toEqual([])
  expect(sentTo('crm/contacts/page')).toEqual([])
})

const part = (more: Partial<CustomerPart>): CustomerPart => ({ id: 1, customerName: '公司', ...more })

// The columns are the old value, the new one, the text in force and the text applied for. An
// unchanged value has nothing in force to show beside it, hence `undefined` in the last case.
test.each([
  ['A', 'B', 'A', 'B'],
  [undefined, 'B', '--', 'B'],
  ['A', undefined, 'A', '--'],
  ['A', 'A', undefined, 'A'],
])(
  'a tax code changed from %s to %s shows %s as in force and %s as applied for',
  (before, now, inForce, text) => {
    const row = basicFacts.find(({ label }) => label === '纳税人识别号')!
    const side = { part: part({ taxpayerCode: now }), old: part({ taxpayerCode: before }) }
    expect([fieldInForce(row, side), fieldText(row, side)]).toEqual([inForce, text])
  },
)

// Covers codes given as '04' or 4, a 0 that counts as filled in, and a government office without
// any extra values, which gets no section.
test.each<[Partial<CustomerPart>, string[]]>([
  [{ classifyFirst: '04', administrativeLevel: 0 }, ['政府机构附加信息']],
  [{ classifyFirst: 4, inCharge: '口岸' }, ['政府机构附加信息']],
  [{ classifyFirst: '04' }, []],
  [{ classifySecond: 78, counterparties: 0 }, ['券商附加信息']],
  [{ industry: '431' }, ['废钢加工基地情况']],
])('%o has the sections %o, on the logistics side only', (more, titles) => {
  const shown = (isLogistics: boolean) =>
    specialFacts.filter((each) => each.shown({ part: part(more), isLogistics })).map(({ title }) => title)
  // The same part shown as the trade side must give no section at all.
  expect([shown(true), shown(false)]).toEqual([titles, []])
})

test('the landscape table has a column for each of its 39 values', () => {
  // One column for the company, 8 for the quota, 7 for what is used, 8 for what is unused and 15
  // terms make 39. The set drops repeated fields, so a field used twice would fail as well.
  expect(new Set(leaves(wideQuotaColumns).map(({ value }) => value)).size).toBe(39)
})
