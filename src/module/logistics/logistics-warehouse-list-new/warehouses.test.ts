/*
 * Runs the warehouse pages in a browser against a test server, and checks both what the user sees
 * and which requests were sent. `openAs` opens a page for an account, `sentTo` gives the queries
 * that an address has received, and `turn` changes how the server answers. Requests run in the
 * background, so expectations about them are polled. Several tests depend on the exact number and
 * order of requests, so an additional request from a page can break them.
 */
import { expect, test, vi } from 'vitest'
import { fire } from '@/host/windows'
import { openAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { isAsking, sentTo, turn } from '@tests/server'
import { inventoryImagesCreate } from '@/module/logistics-investigate/logistics-investigate-create/pages'
import {
  dailyReportList,
  logisticsWarehouseDetail,
  logisticsWarehouseList,
  warehouseDetail,
  warehouseWarningList,
} from './pages'

const WAREHOUSES = 'crm/logistics/warehouse/findWarehouseForMb'
const SUPERVISIONS = 'crm/proLogisticsInterviewSupervise/listPage'

// Four requests are expected: on opening, after the order, after the area, and after the filter
// form.
test('area, order and filter of the warehouse list apply together', async () => {
  const customer = { customerId: 512, customerName: '太仓新泾仓储有限公司' }
  const screen = await openAs('logistics', logisticsWarehouseList, customer)
  await expect.element(screen.getByText('共2个仓库')).toBeVisible()
  await screen.getByRole('button', { name: '合同有效期' }).click()
  await screen.getByRole('button', { name: '区域' }).click()
  await screen.getByRole('button', { name: '华东区' }).click()
  // Wait for the third request before going on; otherwise the filter form could be sent before the
  // area has been applied.
  await expect.poll(() => sentTo(WAREHOUSES)).toHaveLength(3)

  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByRole('group', { name: '信息系统' }).getByRole('button', { name: '有' }).click()
  // The page has a 查询 button too, which opened the form. The last one is the button that submits
  // it.
  await screen.getByRole('button', { name: '查询' }).last().click()
  // The newest request must still have the area chosen earlier, along with the flag just ticked.
  await expect
    .poll(() => sentTo(WAREHOUSES).at(-1))
    .toMatchObject({ orderBy: '1', bigArea: '华东区', systemFlag: '1' })
  // Only when nothing is under way does the count below prove that no fifth request follows.
  await expect.poll(isAsking).toBe(false)
  expect(sentTo(WAREHOUSES)).toHaveLength(4)
  // The customer given on opening is in each request. Values are compared as text, since that is
  // how they are sent: 512 becomes '512'. Flags that aren't ticked are sent as '0'.
  expect(sentTo(WAREHOUSES).slice(0, 3)).toMatchObject([
    { customerId: '512', orderBy: '1', bigArea: '', systemFlag: '0', collectFlag: '0' },
    { customerId: '512', orderBy: '0' },
    { customerId: '512', orderBy: '0', bigArea: '华东区' },
  ])
})

// Opening the tab sends the first request and 全部督办 the second. The event then causes a third,
// which must keep the choice of all matters and start again at page 1.
test('the list of supervised matters shows the user’s own, then all, and reloads after a report', async () => {
  const screen = await openAs('logistics', logisticsWarehouseList)
  await screen.getByRole('tab', { name: '物流督办' }).click()
  await screen.getByRole('button', { name: '全部督办' }).click()
  await expect.poll(() => sentTo(SUPERVISIONS)).toHaveLength(2)
  // Stands for the page where a report is made, which tells the list by this event.
  fire(logisticsWarehouseList, 'refresh-logi-list')
  await expect
    .poll(() => sentTo(SUPERVISIONS))
    .toMatchObject([
      { hidePermittedData: '1', orderType: '5' },
      { hidePermittedData: '', orderType: '6' },
      { hidePermittedData: '', orderType: '6', pageNo: '1' },
    ])
})

test('tapping a warehouse’s stock of a day opens the stock report of this day', async () => {
  // Two days, the newest first. The page starts with 1,234.500 of March 5, and one step back leads
  // to 800.000 of March 4.
  const monthCounts = [
    { reportDate: '2025-03-05 00:00:00', depNums: 2, availableWeights: 1234.5 },
    { reportDate: '2025-03-04 00:00:00', depNums: 1, availableWeights: 800 },
  ]
  // The answer has no totals for the warehouse, so the page shows them as zeros.
  const answer = JSON.stringify({ warehouseName: '1号库', countInfo: { monthCounts } })
  await turn('get360Warehouse', 'answer', { answer })
  const screen = await openAs('logistics', warehouseDetail, { warehouseId: 7 })
  await expect.element(screen.getByText('0.00万 / 0.000万吨')).toBeVisible()
  await expect.element(screen.getByRole('button', { name: '1,234.500' })).toBeVisible()
  await screen.getByRole('button', { name: '<上一日' }).click()
  // March 4 is the last day in the answer, so there is nothing further back to go to.
  await expect.element(screen.getByRole('button', { name: '<上一日' })).toBeDisabled()
  await screen.getByRole('button', { name: '800.000' }).click()
  await windowsAre(2)
  // Retried until the request is there. Before that `query` is undefined and the first expectation
  // fails, so the `!` below isn't reached.
  await vi.waitFor(() => {
    const [query] = sentTo('crm/logistics/inventory/findWarehouseDailyReportPage')
    expect(query).toMatchObject({ warehouseIds: '7' })
    // Compares the moment rather than the text. It must be the day that was tapped, March 4, and
    // not the day that the page showed first.
    expect(new Date(query!.reportDate!).toISOString()).toBe('2025-03-04T00:00:00.000Z')
  })
})

test('the user uploads pictures to a warehouse, and can delete only his own', async () => {
  // An empty canvas is enough to get a real JPEG, without a file next to the test.
  const canvas = document.createElement('canvas')
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg'))
  // A test can't use the browser's file chooser. Instead, a click on a file input puts the picture
  // into it and reports the change, as if the user had chosen it. It is a `function` because it
  // needs the input as `this`.
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
    const transfer = new DataTransfer()
    transfer.items.add(new File([picture!], '1.jpg'))
    this.files = transfer.files
    this.dispatchEvent(new Event('change'))
  })
  const form = await openAs('logistics', inventoryImagesCreate, {
    warehouseId: 13_002,
    warehouseName: '2号库',
  })
  const save = form.getByRole('button', { name: '上传', exact: true })
  // Without a picture nothing may be uploaded, and the user is told why.
  await save.click()
  await toastSays('请上传盘点图片')
  await form.getByRole('button', { name: '添加照片' }).click()
  await form.getByRole('button', { name: '手机相册' }).click()
  await expect.element(form.getByRole('button', { name: '照片 1' })).toBeVisible()
  // The picture is chosen by now, so input clicks work normally again for the rest of the test.
  vi.restoreAllMocks()
  await save.click()
  await expect.element(form.getByText('您已成功上传1张图片至2号库')).toBeVisible()
  await form.getByRole('button', { name: '查看图片详情' }).click()
  await windowsAre(2)

  const record = await topWindow()
  // Reads the first number after 共有： from the page each time it is called, so it can be polled.
  const count = async () => Number(/\d+/.exec(record.getByText(/共有：/).element().textContent)![0])
  await expect.element(record.getByText(/共有：/)).toBeVisible()
  const before = await count()
  // If the server refuses, the picture must stay in the list. The same button is then used again
  // with the server back to normal.
  await turn('deleteInvPic', 'refuse')
  const remove = record.getByRole('button', { name: '删除照片' }).first()
  await remove.click()
  await toastSays('服务器拒绝了这次操作')
  expect(await count()).toBe(before)
  await turn('', 'off')
  await remove.click()
  await toastSays('删除成功')
  // Compared with the count from before, so the test doesn't depend on how many pictures the
  // server already has.
  await expect.poll(count).toBe(before - 1)

  const others = await openAs('boss', logisticsWarehouseDetail, { warehouseId: 13_002, currIndex: 1 })
  // Wait for a picture first. On a page that is still loading, the check for missing delete
  // buttons would pass without proving anything.
  await expect.element(others.getByRole('button', { name: '照片 1' }).first()).toBeVisible()
  expect(others.getByRole('button', { name: '删除照片' }).elements()).toEqual([])
})

// Each row has an account, the tabs that it sees apart from the guarantee lists, and whether the
// page says that there is no data.
test.each([
  ['boss', ['担保到期', '库存超额'], false],
  ['leader', ['担保到期'], false],
  ['logistics', ['库存超额'], false],
  ['nobody', [], true],
])('%s sees the warnings %j', async (account, tabs, isNone) => {
  const screen = await openAs(account, warehouseWarningList)
  await expect.element(screen.getByRole('button', { name: '动态风险' })).toBeVisible()
  const titles = screen
    .getByRole('tab')
    .elements()
    .map(({ textContent }) => textContent.trim())
  // Titles that end in 担保 belong to the guarantee lists and are left out. 担保到期 only contains the
  // word, so it stays.
  expect(titles.filter((title) => !title.endsWith('担保'))).toEqual(tabs)
  expect(screen.getByText('暂无数据!').elements().length > 0).toBe(isNone)
})

test('tapping a customer with too much stock opens the stock of that day, if its warehouses are known', async () => {
  // The ids end with a comma, and must reach the server in just that form. The 500 tons are shown
  // in units of ten thousand: 0.050万吨.
  const row = { warnDate: '2025-03-05 00:00:00', warehouseIds: '11,12,', actualWeight: 500, excessWeight: 0 }
  const list = [
    { ...row, customerName: '甲公司', warehouseQuantity: 2 },
    { ...row, customerName: '乙公司', warehouseQuantity: 0 },
  ]
  await turn('getWarehouseDailyWarning', 'answer', { answer: JSON.stringify({ count: 2, list }) })
  const screen = await openAs('logistics', warehouseWarningList)
  await expect.element(screen.getByRole('article').first()).toHaveTextContent(/0\.050万吨.*2 个/)
  // 乙公司 has 0 warehouses, so its row is shown but is no button.
  expect(screen.getByRole('button', { name: '乙公司' }).elements()).toEqual([])
  await screen.getByRole('button', { name: '甲公司' }).click()
  await expect
    .poll(() => sentTo('crm/logistics/inventory/findWarehouseDailyReportPage'))
    .toMatchObject([{ warehouseIds: '11,12,', orgType: '1' }])
})

// One page goes through the whole order of precedence: department, then company, then warehouse,
// then no name at all.
test('the title of the stock table names the chosen unit, or else the chosen warehouse', async () => {
  const department = { name: '钢结构一部', companyId: 101, depId: 10_101 }
  const screen = await openAs('boss', dailyReportList, department)
  const titled = (name: string) =>
    expect.element(screen.getByRole('heading', { name: `${name}日报明细`, exact: true })).toBeVisible()
  // 查询 occurs twice: the first button opens the form, the last submits it. The option is also
  // taken from the end, because its text may occur earlier on the page.
  const choose = async (field: string, option: string) => {
    await screen.getByRole('button', { name: '查询' }).first().click()
    await screen.getByRole('button', { name: `${field}：` }).click()
    await screen.getByRole('button', { name: option, exact: true }).last().click()
    await screen.getByRole('button', { name: '查询' }).last().click()
  }
  await titled('钢结构一部')
  await choose('二级部门', '全部')
  await titled('苏南建材部')
  // The company is still chosen, so picking a warehouse must not change the title.
  await choose('仓库', '太仓新泾仓储1号库')
  await titled('苏南建材部')
  // With the company cleared, the warehouse chosen two steps earlier gives the title.
  await choose('一级部门', '全部')
  await titled('太仓新泾仓储1号库')
  await choose('仓库', '全部')
  await titled('')
})
