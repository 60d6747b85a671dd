/*
 * Tests the list of credit reports and the viewer that opens from it, with a document of four
 * pages. The tests follow a report from its list entry to the drawn canvas, then cover a refused
 * month, a missing month and a failed download. Drawing goes on after a page has become visible,
 * so its results are polled.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page as browser } from 'vitest/browser'
import { openAs, toastSays, topWindow } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { creditPdfView, creditReportList } from './pages'

/**
 * Shared by both pages: the viewer takes the same fields plus `reportTime`.
 */
const customer = { crmAttr: 1, customerId: 502, customerName: '浙江澜川重工' }

test('the user pages through a report, and each page is shown as a whole', async () => {
  const list = await openAs('demo', creditReportList, customer)
  await list
    .getByRole('button', { name: /管理报告/ })
    .first()
    .click()
  const viewer = await topWindow()
  // The PDF viewer is large, and is loaded with the first report.
  await expect.element(viewer.getByText('(页数:1 / 4)'), { timeout: 10_000 }).toBeVisible()
  const element = viewer.element() as HTMLElement
  // The canvas may not be there yet, and the `!` then throws, which `waitFor` takes as a reason to
  // try again. The ratio is about 0.707 and may differ by less than 0.005.
  await vi.waitFor(() => {
    const { width, height } = element.querySelector('canvas')!
    expect(width / height).toBeCloseTo(595 / 842, 2)
  })
  // Quick taps turn one page each.
  await viewer.getByRole('button', { name: '下一页' }).tripleClick()
  // Page 1 plus three taps gives 4, so no tap was swallowed while a page was turning.
  await expect.element(viewer.getByText('(页数:4 / 4)')).toBeVisible()
  await expect.element(viewer.getByRole('button', { name: '下一页' })).toBeDisabled()
  // Pages far from the screen are removed again.
  await vi.waitFor(() => {
    const drawn = [...element.querySelectorAll('.pdf-page')].map((page) => !!page.querySelector('canvas'))
    // With page 4 in view, 3 and 4 are drawn and 1 is gone. Page 2 may be either, depending on how
    // far it lies from the screen.
    expect(drawn).toMatchObject([false, expect.anything(), true, true])
  })
  // The user turns the phone: the page stays, and is drawn again for the new width.
  onTestFinished(() => browser.viewport(390, 844))
  // The width is now 844, and the canvas must have that many pixels times the pixel ratio of the
  // device, or the text would be blurred.
  await browser.viewport(844, 390)
  await expect
    .poll(() => element.querySelector<HTMLCanvasElement>('.pdf-page:last-child canvas')?.width)
    .toBe(844 * devicePixelRatio)
  await expect.element(viewer.getByText('(页数:4 / 4)')).toBeVisible()
})

test('a refused report shows the server’s reason, and without a month no request is sent', async () => {
  await openAs('demo', creditPdfView, { ...customer, reportTime: '201811' })
  await toastSays('该月没有管理报告')
  await openAs('demo', creditPdfView, { ...customer, reportTime: '' })
  await expect.element((await topWindow()).getByText('记录不存在')).toBeVisible()
  expect(sentTo('crm/creditReport/getCstmrCreditPdf')).toEqual([])
})

test('a document that failed to load can be loaded again', async () => {
  await turn('report.pdf', 'fail')
  const list = await openAs('demo', creditReportList, customer)
  await list
    .getByRole('button', { name: /管理报告/ })
    .first()
    .click()
  const viewer = await topWindow()
  await expect.element(viewer.getByText('文件加载失败')).toBeVisible()
  // The server has to work again before the button is pressed, as the viewer doesn't repeat the
  // download by itself.
  await turn('', 'off')
  await viewer.getByRole('button', { name: '重新加载' }).click()
  await expect.element(viewer.getByText('(页数:1 / 4)')).toBeVisible()
})
