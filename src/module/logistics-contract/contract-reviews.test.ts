/*
 * Checks the reviews of supplier and warehouse contracts, from the form to the fields that reach
 * the server. A decision sends back the record together with the edited values, and `updateDate`
 * names the version that the user has seen. Two tests therefore make the server refuse a decision
 * and change the record meanwhile, to see what is loaded again and what is kept. Nested values
 * travel under flat names such as `oaContractDetailList[0].warehouseType`.
 */
import { expect, test } from 'vitest'
import type { Locator } from 'vitest/browser'
import { openWindows } from '@/host/windows'
import { getLocationReview } from '@/api/logistics-contract'
import { chinaText } from '@/common/dates'
import { openAs, toastSays } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { supplierCheck, warehouseCheck } from './pages'
import { dayOf } from './review'

const SUPPLIER = 'crm/proLogisticsContractSupplier/supplierAuditParent'

/**
 * A decision takes two taps: the first checks the form and asks for confirmation, the second
 * sends.
 */
async function confirm(screen: Locator) {
  await screen.getByRole('button', { name: '确认' }).click()
  await screen.getByRole('button', { name: '确定' }).click()
}

// The month in `Date.UTC` counts from 0, so the second row is 4 March, 16:00 UTC. China is eight
// hours ahead, which makes it midnight on 5 March. A missing date becomes an empty text.
test.each([
  ['2026-03-05 00:00:00', '2026-03-05'],
  [String(Date.UTC(2026, 2, 4, 16)), '2026-03-05'],
  [null, ''],
])('the date %s is %s on every phone', (date, day) => expect(dayOf(date)).toBe(day))

test('the review of a supplier sends the whole record, with only the edited fields changed', async () => {
  const screen = await openAs('logistics', supplierCheck, { bussId: 52_002 })
  await expect.element(screen.getByRole('button', { name: '现有效期起' })).toBeVisible()
  // Read from the screen, because the dates sent must be those that the user saw.
  const [start, end] = ['现有效期起', '现有效期止'].map((label) =>
    screen.getByRole('button', { name: label }).element().textContent!.trim(),
  )
  await screen.getByRole('textbox', { name: '参考号' }).fill('A-7')
  await confirm(screen)
  await expect.poll(() => openWindows()).toHaveLength(0)
  const [sent] = sentTo(SUPPLIER)
  // Nothing was chosen or typed for the decision, so it is the preset approval with its standard
  // opinion. `rejectStatusRd` and `optionRd` both carry the code of the choice.
  expect(sent).toMatchObject({
    id: '52002',
    contractAlias: 'A-7',
    abstracts: '仓储服务年度合同',
    depositMoney: '1200.5',
    moreContractSupplierName: '',
    'createBy.id': '13',
    auditValidityStart: start,
    validityStart: start,
    validityEnd: end,
    hasContract: '0',
    oAhasContract: '0',
    hasGuarantee: '2',
    rejectStatusRd: '1',
    optionRd: '1',
    opinion: '通过。',
  })
  // These lists belong to the loaded record but must not be sent back with it.
  expect(Object.keys(sent!).filter((name) => /auditGcdmList|logList/.test(name))).toEqual([])
})

test('missing fields are named, and the input stays if the server refuses it', async () => {
  const screen = await openAs('logistics', supplierCheck, { bussId: 52_001 })
  const choose = async (label: string, option: string) => {
    await screen.getByRole('button', { name: label }).click()
    await screen.getByRole('button', { name: option, exact: true }).click()
  }
  await screen.getByRole('radio', { name: '拒绝' }).click()
  // The original papers are required even for a refusal.
  await screen.getByRole('button', { name: '确认' }).click()
  await toastSays('合同原件不能为空')
  await choose('合同原件', '无')
  await choose('担保原件', '无担保')
  // The server writes "--" for an empty field, so it counts as missing although the entry isn't
  // blank.
  await screen.getByRole('textbox', { name: '合同号' }).fill('--')
  await screen.getByRole('button', { name: '确认' }).click()
  await expect.element(screen.getByText('合同号不能为空')).toBeVisible()
  expect(sentTo(SUPPLIER)).toEqual([])

  await screen.getByRole('textbox', { name: '合同号' }).fill('HT-1')
  await turn(SUPPLIER, 'refuse')
  await confirm(screen)
  await toastSays('服务器拒绝了这次操作')
  await expect.element(screen.getByRole('textbox', { name: '合同号' })).toHaveValue('HT-1')
  expect(sentTo(SUPPLIER)).toMatchObject([{ hasContract: '1', optionRd: '0', opinion: '拒绝。' }])
})

test('the reviewed values of each storage place replace the approved ones', async () => {
  const screen = await openAs('logistics', warehouseCheck, { bussId: 53_001 })
  await screen.getByRole('button', { name: '确认' }).click()
  // The message counts places from 1, so place 2 is the control at index 1 below.
  await toastSays('第2条库位信息中，现仓库类型不能为空')
  await screen.getByRole('button', { name: '现仓库类型' }).nth(1).click()
  await screen.getByRole('button', { name: '租赁库' }).click()
  await confirm(screen)
  await expect.poll(() => openWindows()).toHaveLength(0)
  const [sent] = sentTo('crm/proLogisticsOaContract/audit')
  const end = sent!['oaContractDetailList[0].validityEnd']
  expect(end).toMatch(/^\d{4}-\d\d-\d\d$/)
  // A reviewed value goes into two fields, the approved one and its counterpart with a "y". The
  // capitals differ between `yvalidityEnd` and `yWarehouseType`, and must stay as they are.
  expect(sent).toMatchObject({
    hasContract: '0',
    'oaContractDetailList[0].yvalidityEnd': end,
    'oaContractDetailList[0].warehouseType': '03',
    'oaContractDetailList[1].warehouseType': '05',
    'oaContractDetailList[1].yWarehouseType': '05',
    'oaContractDetailList[1].remarks': '',
  })
  // China time, whatever the phone's time zone is.
  expect(sent!.updateDate).toMatch(/^\d{4}-\d\d-\d\d 10:24:00$/)
})

test('if storage places have changed meanwhile, they load again and the user’s input stays', async () => {
  const screen = await openAs('logistics', warehouseCheck, { bussId: 53_001 })
  await screen.getByRole('button', { name: '现仓库类型' }).nth(1).click()
  await screen.getByRole('button', { name: '租赁库' }).click()
  const now = (await getLocationReview(53_001))!
  // 03:00 UTC on 2 January is 11:00 in China, the time that the second decision must name.
  now.updateDate = Date.UTC(2026, 0, 2, 3)
  // The change concerns the first place, the user's input the second, so both must appear together
  // in the next decision.
  now.proLogisticsOaContract.oaContractDetailList![0]!.warehouseType = '01'
  await turn('proLogisticsOaContract/detail', 'answer', { answer: JSON.stringify(now) })
  await turn('proLogisticsOaContract/audit', 'refuse')
  await confirm(screen)
  await expect.element(screen.getByText(/内容已更新/)).toBeVisible()
  await screen.getByRole('button', { name: '确定' }).click()
  await confirm(screen)
  // The refused decision counts, too; the one at index 1 was sent after the reload.
  await expect.poll(() => sentTo('crm/proLogisticsOaContract/audit')).toHaveLength(2)
  expect(sentTo('crm/proLogisticsOaContract/audit')[1]).toMatchObject({
    updateDate: '2026-01-02 11:00:00',
    'oaContractDetailList[0].warehouseType': '01',
    'oaContractDetailList[1].warehouseType': '05',
  })
})

test('if another user has decided about a contract, no second decision can pass', async () => {
  const screen = await openAs('logistics', warehouseCheck, { bussId: 53_001 })
  await screen.getByRole('button', { name: '现仓库类型' }).nth(1).click()
  await screen.getByRole('button', { name: '租赁库' }).click()
  const now = (await getLocationReview(53_001))!
  // The version on the screen, in the form in which a decision names it; taken before the record
  // is changed below.
  const seen = chinaText(Number(now.updateDate))
  now.updateDate = Date.UTC(2026, 0, 2, 3)
  // Unlike a change of storage places, a changed status must not lead to the new version being
  // adopted: the user is told to go back instead.
  now.proLogisticsOaContract.status = 2
  await turn('proLogisticsOaContract/detail', 'answer', { answer: JSON.stringify(now) })
  await turn('proLogisticsOaContract/audit', 'refuse')
  await confirm(screen)
  await expect.element(screen.getByText(/服务器拒绝了这次操作.*请返回查看/s)).toBeVisible()
  await screen.getByRole('button', { name: '确定' }).click()
  await confirm(screen)
  // The server refuses this one, too, because it names the version that the user has seen.
  await expect
    .poll(() => sentTo('crm/proLogisticsOaContract/audit').map(({ updateDate }) => updateDate))
    .toEqual([seen, seen])
})

test.each([
  [supplierCheck, 'proLogisticsContractSupplier/detail'],
  [warehouseCheck, 'proLogisticsOaContract/detail'],
])('an answer without a contract shows 记录不存在', async (page, path) => {
  // The request itself succeeds, but its answer holds no contract; the page must say so and not
  // show an empty form.
  await turn(path, 'answer', { answer: '{}' })
  const screen = await openAs('logistics', page, { bussId: 1 })
  await expect.element(screen.getByText('记录不存在')).toBeVisible()
})
