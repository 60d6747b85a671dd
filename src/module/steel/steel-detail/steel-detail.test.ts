/*
 * Checks the texts of the steel rows directly, then the file tabs and the photo preview on the
 * open page.
 */
import { expect, test } from 'vitest'
import { page as browser } from 'vitest/browser'
import { fieldText } from '@/ui/field-rows'
import { openAs } from '@tests/app'
import { turn } from '@tests/server'
import { steelDetail } from './pages'
import { loadRows, plantRows } from './steel-rows'

test('empty values are shown as "--", and rows without a kind of steel are left out', () => {
  const mill = {
    id: 1,
    sinterType: '',
    sinterQuantity: 0,
    cokingType: '50 孔',
    cokingQuantity: '0',
    proCstmrSteelLoadList: [{ variety: '' }, { variety: '螺纹钢', capacity: '180 万吨' }],
  }
  // The mill has no furnace fields, so the third row shows that undefined becomes empty text. An
  // empty string and the number 0 become "--", while the text "0" is kept.
  expect(plantRows.slice(0, 3).map((row) => fieldText(row, mill))).toEqual([
    '型号：--，数量：--',
    '型号：50 孔，数量：0',
    '型号：，数量：',
  ])
  expect(loadRows(mill).map(({ label }) => label)).toEqual(['螺纹钢'])
})

test('licences and other files are on separate tabs, and a preview shows the photos of both', async () => {
  // Files must fail on the first load, so that the reload button appears and can be tried.
  await turn('getAttachFiles', 'fail')
  const screen = await openAs('demo', steelDetail, { investId: 15_001 })
  await expect.element(screen.getByRole('heading', { name: '钢厂情况表：GC20260418001' })).toBeVisible()
  const again = screen.getByRole('button', { name: '重新加载' })
  await expect.element(again).toBeInTheDocument()
  await turn('', 'off')
  await again.click()
  await expect.element(screen.getByText('排污许可证.pdf')).toBeInTheDocument()
  await expect.element(screen.getByText('业务模式说明.docx')).not.toBeInTheDocument()

  await screen.getByRole('tab', { name: '附件' }).click()
  await expect.element(screen.getByText('业务模式说明.docx')).toBeVisible()
  await screen.getByRole('button', { name: '照片 1' }).last().click()
  // The last photo is number 2 of 2, so the preview counts the photos of both tabs together.
  await expect.element(browser.getByText('2 / 2')).toBeVisible()
})
