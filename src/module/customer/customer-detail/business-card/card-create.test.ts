/*
 * Checks how the photo of a business card becomes a stored contact. `readCard` is tested alone on
 * recognised lines; the other tests drive the form in a browser, with a drawn picture in place of
 * the camera and a replaceable answer from the text recognition. They follow a photo through
 * upload, recognition, typing, saving and a restart of the app, and compare the requests that
 * reached the test server. The form has to keep the user's input through failures, and must not
 * save a contact before its photo is uploaded.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Locator } from 'vitest/browser'
import { frontWindow, openPage, openWindows } from '@/host/windows'
import { getContactsPage } from '@/api/contacts'
import type { TextLine } from '@/api/text-recognition'
import { textRecognition } from '@server/text-recognition'
import { endApp, openAs, signInAs, toastSays, topWindow } from '@tests/app'
import { loadsOf, sentTo, turn } from '@tests/server'
import { cardCreate, customerDetailNew, custQichaDetail, imagePreview } from '../pages'
import { readCard } from './read-card'

const SAVE = 'crm/contacts/save'

// A text alone is a line of height 20, a pair sets its own height. The cases pin the limits:
// height 46 makes a name and 45 doesn't, and among large lines the first wins, not the largest.
// The results are name, phone and position.
test.each<[what: string, lines: (string | [words: string, height: number])[], ...found: string[]]>([
  [
    'a usual card',
    ['恒屹金属', ['陆知行', 62], '采购部 经理', '手机：13905178826'],
    '陆知行',
    '13905178826',
    ' 采购部 经理',
  ],
  [
    'the first large name, with all of its line',
    [
      ['陆行 LU', 46],
      ['陆知行', 90],
    ],
    '陆行 LU',
    '',
    '',
  ],
  ['no name that is small', [['陆知行', 45]], '', '', ''],
  ['no name of four characters', [['欧阳知行', 60]], '', '', ''],
  [
    'a label with a colon is no name, one with a wide colon is',
    [
      ['电话:1', 60],
      ['电话：1', 60],
    ],
    '电话：1',
    '',
    '',
  ],
  [
    'no name from a QR code',
    [
      ['口回', 80],
      ['口回 1', 80],
      ['回回口', 80],
    ],
    '回回口',
    '',
    '',
  ],
  ['no name in a long line', [['陆知行 LU ZHI XING 012', 60]], '', '', ''],
  ['the first number, also among other digits', ['86139051788261', '13700000000'], '', '13905178826', ''],
  ['no number of another kind', ['12905178826', '139 0517 8826', '0510-83245566'], '', '', ''],
  ['each position once', ['总经理助理', '董事', 'CE0', 'ceo'], '', '', ' 总经理助理 董事 CE0'],
  ['nothing from a mail', ['luzhixing@hengyi.example.com'], '', '', ''],
])('a card gives %s', (_, lines, contactName, contactPhone, contactPosition) => {
  const read = lines.map((line): TextLine => {
    // The default height of 20 is too small for a name, so plain lines can only give a number or a
    // position.
    const [words, height] = typeof line === 'string' ? [line, 20] : line
    return { words, location: { height } }
  })
  // Positions are joined with a space before each one, which is why the expected texts begin with
  // a space.
  expect(readCard(read)).toEqual({ contactName, contactPhone, contactPosition })
})

/**
 * Called anew for each recognition request, so a test can change the answer while the page is
 * open.
 */
let recognition: () => Response | Promise<Response>

// Replaces the two things a test can't use, the file chooser and the recognition service, while
// other requests take their normal way.
beforeEach(async () => {
  const canvas = document.createElement('canvas')
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg'))
  // Instead of opening a chooser, a click of a file input picks the picture at once. It has to be
  // a `function`, since `this` is the input that was clicked.
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
    // A `FileList` can't be constructed directly; a `DataTransfer` is the way to get one.
    const transfer = new DataTransfer()
    transfer.items.add(new File([picture!], 'card.jpg', { type: 'image/jpeg' }))
    this.files = transfer.files
    // Setting `files` from a script raises no event, so the page wouldn't notice the picture
    // without this.
    this.dispatchEvent(new Event('change'))
  })
  // Taken before the spy is installed; calling `window.fetch` inside the mock would call the mock
  // again.
  const { fetch } = window
  vi.spyOn(window, 'fetch').mockImplementation((input, init) =>
    String(input).endsWith('/ocr/v1/accurate') ? Promise.resolve(recognition()) : fetch(input, init),
  )
  // Set before each test, so an answer changed by one test doesn't reach the next. By default the
  // sample server answers.
  recognition = () =>
    textRecognition.request('/rest/2.0/ocr/v1/accurate', {
      method: 'POST',
      body: new URLSearchParams({ image: 'AA==' }),
    })
})
// Without this the replaced `click` and `fetch` would stay in place after the test.
afterEach(() => vi.restoreAllMocks())

test("a photo fills the form and is saved with the contact, and the customer's page reloads its contacts", async () => {
  // The customer's page lies below the form, so that its reload after the save can be counted.
  await openAs('demo', customerDetailNew, { custId: 501 })
  openPage(cardCreate, { custId: 501, custName: '江苏恒屹金属材料有限公司' })
  const screen = await topWindow()
  await screen.getByRole('button', { name: '拍名片，快速读取名片信息' }).click()
  await expect.element(screen.getByLabelText('联系人')).toHaveValue('陆知行')
  // The level isn't among the values that `readCard` returns, so the user chooses it.
  await screen.getByRole('button', { name: /^职级/ }).click()
  await screen.getByRole('button', { name: '中层' }).click()
  await turn('contacts/save', 'refuse')
  await screen.getByRole('button', { name: '保存' }).click()
  await toastSays('服务器拒绝了这次操作')
  await expect.element(screen.getByLabelText('联系人')).toHaveValue('陆知行')

  await turn('', 'off')
  const contacts = () => loadsOf('crm/contacts/page')
  // Counted after the refused attempt, so that only the requests of the second save are added.
  const counted = contacts()
  await screen.getByRole('button', { name: '保存' }).click()
  // The form has closed and only the customer's page is left.
  await expect.poll(() => openWindows()).toHaveLength(1)
  // Index 1 is the second attempt, since the refused one is recorded too. The empty `id` marks a
  // new contact, and the ids of the photos each end in a comma.
  expect(sentTo(SAVE)[1]).toMatchObject({
    id: '',
    businessId: '501',
    businessType: 'cstmr',
    contactPhone: '13905178826',
    contactPosition: ' 采购部 经理',
    ext1: '中层',
    attacheFileIds: expect.stringMatching(/^\d+,$/),
  })
  // One request is sent before the save, to recognise the contact if the answer is lost, and one by the customer's
  // page.
  await expect.poll(contacts).toBe(counted + 2)
})

test('a stored contact opens as it is now, not as it was in the list', async () => {
  await signInAs('demo')
  const custId = 502
  const [contact] = (await getContactsPage(custId)).list
  const { id, contactName } = contact!
  // A copy with an outdated name, as an old list might hand it over; the form must show the name
  // from the server instead.
  const detail = { ...contact, contactName: '旧名' }
  const screen = await openAs('demo', cardCreate, { custId, detail })
  await expect.element(screen.getByLabelText('联系人')).toHaveValue(contactName!)
  await screen.getByLabelText('职位').fill('采购总监')
  await screen.getByRole('button', { name: '保存' }).click()
  // The name is saved as it was loaded, and the id shows that the contact is changed, not added.
  await expect.poll(() => sentTo(SAVE)).toMatchObject([{ id: String(id), businessId: '502', contactName }])
})

test('typed texts survive a late recognition, and removing a card clears its texts', async () => {
  const screen = await openAs('demo', cardCreate, { custId: 501 })
  const name = screen.getByLabelText('联系人')
  const take = () => screen.getByRole('button', { name: /^拍名片/ }).click()
  // An answer with an error instead of lines: the photo stays, and the user is asked to type.
  recognition = () => Response.json({ error_code: 17 })
  await take()
  await toastSays('图片文字识别失败，请手动输入')
  await name.fill('江予安')
  await screen.getByRole('button', { name: '删除名片' }).click()
  await screen.getByRole('button', { name: '确定' }).click()
  // Removing the card clears the name even though it was typed. The photo had been uploaded, so
  // its file is deleted on the server as well.
  await expect.element(name).toHaveValue('')
  await expect.poll(() => sentTo('sys/file/deleteFile')).toHaveLength(1)

  // Height 60 makes the first line a name, and the second gives the phone number.
  const lines = [
    { words: '陆知行', location: { height: 60 } },
    { words: '13905178826', location: { height: 20 } },
  ]
  let answer: (() => void) | undefined
  // The request stays open until the test calls `answer`, which leaves time to type a name first.
  recognition = () =>
    new Promise((resolve) => (answer = () => resolve(Response.json({ words_result: lines }))))
  await take()
  await name.fill('江予安')
  // `answer` is set only once the request has arrived; calling it earlier would fail.
  await expect.poll(() => answer).toBeDefined()
  answer!()
  // Checked before the name, because the filled phone number proves that the recognition has been
  // applied.
  await expect.element(screen.getByLabelText('手机')).toHaveValue('13905178826')
  await expect.element(name).toHaveValue('江予安')
})

test("a failed upload can be repeated, and the contact isn't saved without its photo", async () => {
  await openAs('demo', customerDetailNew, { custId: 501 })
  openPage(cardCreate, { custId: 501 })
  const screen = await topWindow()
  const name = screen.getByLabelText('联系人')
  const UPLOAD = 'sys/file'
  // Only the upload fails. The recognition takes another way, so the name still appears below.
  await turn(UPLOAD, 'fail')
  await screen.getByRole('button', { name: /^拍名片/ }).click()
  const again = screen.getByRole('button', { name: '未上传，点此重试' })
  await expect.element(again).toBeVisible()
  // A direct `click()`: a real second tap at the same place would be ignored.
  ;(again.element() as HTMLElement).click()
  await expect.poll(() => sentTo(UPLOAD)).toHaveLength(2)
  await expect.element(name).toHaveValue('陆知行')
  await screen.getByRole('button', { name: /^职级/ }).click()
  await screen.getByRole('button', { name: '中层' }).click()
  const save = screen.getByRole('button', { name: '保存' })
  await save.click()
  // Saving tries the missing upload once more, and since that fails too, no contact is sent.
  await expect.poll(() => sentTo(UPLOAD)).toHaveLength(3)
  await expect.element(again).toBeVisible()
  expect(sentTo(SAVE)).toEqual([])

  // A failed photo is taken again of the same card, so the texts stay.
  await screen.getByRole('button', { name: '删除名片' }).click()
  await screen.getByRole('button', { name: '确定' }).click()
  await expect.element(name).toHaveValue('陆知行')
  await screen.getByRole('button', { name: /^拍名片/ }).click()
  await expect.element(again).toBeVisible()
  await turn('', 'off')
  // From here the upload works but the answer to the save is lost, so the user is told to check
  // before trying again.
  await turn(SAVE, 'fail')
  const contacts = () => loadsOf('crm/contacts/page')
  const counted = contacts()
  await save.click()
  await toastSays('没有收到答复，操作可能已生效，请核对后再试')
  await expect.poll(() => sentTo('crm/contacts/page').length).toBeGreaterThan(counted)
  expect(sentTo(SAVE)).toMatchObject([{ attacheFileIds: expect.stringMatching(/^\d+,$/) }])
  // The five uploads are the first try, the retry, the one before the first save, the second
  // photo, and the one before the last save.
  expect(sentTo(UPLOAD)).toHaveLength(5)
})

test('photos are still there after the phone has ended the app, whether they were uploaded or not', async () => {
  // Waits for the recognised name, so that the photo and its texts are in the form before the test
  // goes on.
  const take = async (screen: Locator) => {
    await screen.getByRole('button', { name: /^拍名片/ }).click()
    await expect.element(screen.getByLabelText('联系人')).toHaveValue('陆知行')
  }
  const first = await openAs('demo', cardCreate, { custId: 501 })
  await take(first)
  // The app may end only after the id of the uploaded file has been stored; ending it sooner would
  // test the other case.
  await expect.poll(() => Object.values(localStorage).join()).toMatch(/"attached":"\d+,/)
  endApp()
  openPage(cardCreate, { custId: 501 })
  const second = await topWindow()
  await expect.element(second.getByRole('button', { name: '查看名片' })).toBeVisible()
  await expect.element(second.getByRole('button', { name: '未上传，点此重试' })).not.toBeInTheDocument()
  // Empties the form for the second half, in which the photo isn't uploaded.
  await second.getByRole('button', { name: '删除名片' }).click()
  await second.getByRole('button', { name: '确定' }).click()

  await turn('sys/file', 'fail')
  await take(second)
  await expect.element(second.getByRole('button', { name: '未上传，点此重试' })).toBeVisible()
  // The user leaves the app, which stores his input.
  document.dispatchEvent(new Event('visibilitychange'))
  // The app ends while uploads still fail, so the photo can only come from what was stored on the
  // phone.
  endApp()
  await turn('', 'off')
  openPage(cardCreate, { custId: 501 })
  const third = await topWindow()
  await expect.element(third.getByRole('button', { name: '未上传，点此重试' })).toBeVisible()
  await expect.element(third.getByLabelText('手机')).toHaveValue('13905178826')
  await third.getByRole('button', { name: /^职级/ }).click()
  await third.getByRole('button', { name: '中层' }).click()
  // Saving uploads the restored photo first, as the id in the request shows.
  await third.getByRole('button', { name: '保存' }).click()
  await expect.poll(() => sentTo(SAVE)).toMatchObject([{ attacheFileIds: expect.stringMatching(/^\d+,$/) }])
})

test('a picture with a text below it returns to the form and is uploaded', async () => {
  const screen = await openAs('demo', cardCreate, { custId: 501 })
  const canvas = document.createElement('canvas')
  // The preview opens above the form, with a text of two lines to be drawn on the picture.
  openPage(imagePreview, { imageUrl: canvas.toDataURL(), waterMark: '2026-03-05 09:07<br>人民路808号' })
  await screen.getByRole('button', { name: '上传' }).click()
  // The upload shows that the form has received the picture, and the single window that the
  // preview has closed.
  await expect.poll(() => sentTo('sys/file')).toHaveLength(1)
  expect(openWindows()).toHaveLength(1)
})

test('without a customer the user chooses one, and after saving sees that customer', async () => {
  const screen = await openAs('demo', cardCreate)
  // The customer is required, and this is reported before anything is sent.
  await screen.getByRole('button', { name: '保存' }).click()
  await expect.element(screen.getByText('请输入客户名称')).toBeVisible()
  await screen.getByRole('button', { name: /^所属客户/ }).click()
  await screen.getByRole('button', { name: '太仓新泾仓储有限公司' }).click()
  expect(sentTo('crm/customer/getViewCstmrJson')).toMatchObject([{ customerType: '2', classifyFirst: '03' }])
  await screen.getByLabelText('联系人').fill('江予安')
  // Ten digits are too few.
  await screen.getByLabelText('手机').fill('0510832455')
  await screen.getByLabelText('职位').fill('调度')
  await screen.getByRole('button', { name: '保存' }).click()
  await expect.element(screen.getByText('手机号码有误，请重新输入')).toBeVisible()
  // Eleven digits are enough when typed, although `readCard` takes no number that starts with 12
  // from a card.
  await screen.getByLabelText('手机').fill('12000000000')
  await screen.getByRole('button', { name: /^职级/ }).click()
  await screen.getByRole('button', { name: '基层' }).click()
  await screen.getByRole('button', { name: '保存' }).click()
  // There was no customer's page to return to, so the one of the chosen customer, 512, opens in
  // front.
  await expect.poll(() => frontWindow()).toMatchObject({ id: 'customer-detail', extras: { custId: 512 } })
})

test("the customer's page in the outside register leads back to the 360-degree view, and opens only web addresses", async () => {
  const customer = { custId: 501, custName: '江苏恒屹金属材料有限公司' }
  // An address with a scheme other than that of a web page must not be opened; the page shows a
  // text instead.
  const screen = await openAs('demo', custQichaDetail, { ...customer, qichaUrl: 'javascript:alert(1)' })
  await expect.element(screen.getByText('没有可以打开的页面')).toBeVisible()
  await screen.getByRole('button', { name: '经营数据' }).click()
  // The 360-degree view takes the place of this page; it isn't put on top of it.
  expect(openWindows()).toMatchObject([{ id: 'customer-detail' }])
  openPage(custQichaDetail, { ...customer, qichaUrl: `${location.origin}/sample/picture/1` })
  await (await topWindow()).getByRole('button', { name: '经营数据' }).click()
  // The view is already open below, so the button goes back to it and doesn't open a second one.
  expect(openWindows()).toHaveLength(1)
})
