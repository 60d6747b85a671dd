/*
 * Checks how input in a list's query panel relates to the filter that the list sends. Input that
 * was not applied outlives closing the panel and changing the tab, while requests go on with the
 * old filter. The tests on the screen are chains: each step starts from the tab, input and filter
 * that the one before left. The last test calls `mergeEntered` directly, without a screen.
 */
import { expect, test } from 'vitest'
import type { Locator } from 'vitest/browser'
import { fire } from '@/host/windows'
import { customerCollectList } from '@/module/customer/customer-list/pages'
import { creditRiskList } from '@/module/credit/pages'
import { interviewList } from '@/module/interview/interview-list/pages'
import { openAs } from '@tests/app'
import { loadsOf, sentTo } from '@tests/server'
import { mergeEntered } from '../filter-state'
import type { QueryField } from './fields'

/**
 * The button that opens the panel comes before the one that applies the input and has the same
 * name, hence `first` here and `last` further down.
 */
const openPanel = (screen: Locator) => screen.getByRole('button', { name: '查询' }).first().click()
const closePanel = (screen: Locator) => screen.getByRole('button', { name: '关闭' }).click()

test('a closed panel keeps what was entered, which applies only after 查询', async () => {
  const PATH = 'crm/creditRisk/findMeetingList'
  const screen = await openAs('leader', creditRiskList)
  const name = screen.getByPlaceholder('请输入客户名称关键字')
  await openPanel(screen)
  await name.fill('钢')
  await closePanel(screen)

  // Counted just before the event, so that the wait ends only with new loads. Otherwise the last
  // request could be one from before it.
  const loads = loadsOf(PATH)
  fire(creditRiskList, 'freshMeetingList')
  await expect.poll(() => loadsOf(PATH)).toBe(loads + 2)
  expect(sentTo(PATH).at(-1)).toMatchObject({ customerName: '' })

  // A choice above the list changes one field of the filter. The panel takes over only this one.
  await screen.getByRole('button', { name: '风控级别' }).click()
  await screen.getByRole('button', { name: '二级风控' }).click()
  await expect.poll(() => sentTo(PATH).at(-1)).toMatchObject({ customerName: '', level: '2' })

  // The other tab has a filter of its own.
  await screen.getByRole('tab', { name: /^已完成/ }).click()
  await openPanel(screen)
  await expect.element(name).toHaveValue('')
  await closePanel(screen)
  await screen.getByRole('tab', { name: /^进行中/ }).click()
  await openPanel(screen)
  await expect.element(name).toHaveValue('钢')
  await screen.getByRole('button', { name: '查询', exact: true }).last().click()
  // Had the panel kept its old level beside the entered name, applying it would undo the choice
  // made above the list.
  await expect.poll(() => sentTo(PATH).at(-1)).toMatchObject({ customerName: '钢', level: '2' })

  // 钢 is the applied name by now, so closing the panel after 重置 must not bring it back.
  await openPanel(screen)
  await screen.getByRole('button', { name: '重置' }).click()
  await closePanel(screen)
  await openPanel(screen)
  await expect.element(name).toHaveValue('')
})

// The last value of a row is what the other tab's panel must show: 丁 where both tabs work on one
// filter, nothing where each has its own.
test.each([
  ['lists that share a filter', interviewList, '请输入创建人', '已处理', '待处理', '丁'],
  ['lists with filters of their own', customerCollectList, '请输入客户名称', '父子客户', '评级客户', ''],
] as const)('%s: input in the panel is there again after a change of the tab', async (...given) => {
  const [, page, placeholder, other, first, shared] = given
  const screen = await openAs('leader', page, { queryType: 'pending' } as object)
  const field = screen.getByPlaceholder(placeholder)
  await openPanel(screen)
  await field.fill('丁')
  await closePanel(screen)
  await screen.getByRole('tab', { name: other }).click()
  await openPanel(screen)
  await expect.element(field).toHaveValue(shared)
  await closePanel(screen)
  await screen.getByRole('tab', { name: first }).click()
  await openPanel(screen)
  await expect.element(field).toHaveValue('丁')
})

test('units that belong together are taken over together', () => {
  const filter = { officeId: 1, companyId: '', from: '', to: '', name: '' } as Record<string, unknown>
  const fields = [
    { field: 'officeId', control: 'choice', options: [] },
    { field: 'companyId', dependsOn: 'officeId', control: 'choice', options: [] },
    { field: 'from', until: 'to', control: 'days' },
    { field: 'name', control: 'text' },
  ].map((field) => ({ label: '', ...field })) as QueryField<Record<string, unknown>>[]
  const entry = { officeId: 2, companyId: 21, from: '2026-01-05', to: '', name: '钢' }
  // The panel's input was made against `filter`; `changed` is what happened to the filter since.
  const opened = (changed: object) => mergeEntered(fields, { ...filter, ...changed }, { entry, filter })
  // The server and the page send the same id as a number or as a text.
  expect(opened({ officeId: '1' })).toEqual(entry)
  // Taking over the company alone would pair office 2 with company 11, so the office comes from
  // the filter, too.
  expect(opened({ companyId: 11 })).toEqual({ ...entry, officeId: 1, companyId: 11 })
  // Keeping the entered start would give a range from 2026-01-05 back to 2025-12-31.
  expect(opened({ to: '2025-12-31' })).toEqual({ ...entry, from: '', to: '2025-12-31' })
})
