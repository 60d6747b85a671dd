/*
 * Checks that the follow list keeps up with changes made in a customer's window and in the list
 * itself. The counts in the tab titles serve as the measure, since they change along with the
 * rows.
 */
import { expect, test } from 'vitest'
import { openWindows } from '@/host/windows'
import { openAs, topWindow, windowsAre } from '@tests/app'
import { sentTo } from '@tests/server'
import { followList } from './pages'

test('the lists update when the user follows or monitors a customer that he has opened from them', async () => {
  const screen = await openAs('demo', followList)
  await expect.element(screen.getByRole('tab', { name: '关注 4' })).toBeVisible()
  await screen.getByRole('button', { name: '宁波沐桓港机制造有限公司' }).click()
  await windowsAre(2)
  let customer = await topWindow()
  await customer.getByRole('button', { name: '求关注' }).click()
  await expect.element(customer.getByRole('button', { name: '已关注' })).toBeVisible()
  await customer.getByRole('button', { name: '已监控' }).click()
  // Without `exact` the name would also match 已监控, the state before the click, and the check would
  // pass too early.
  await expect.element(customer.getByRole('button', { name: '监控', exact: true })).toBeVisible()
  await customer.getByRole('button', { name: '返回' }).click()
  // Following one more customer turns 4 into 5. The list was open underneath all the time, so it
  // must have been told to update.
  await expect.element(screen.getByRole('tab', { name: '关注 5' })).toBeVisible()
  await expect.element(screen.getByRole('tab', { name: '监控 1' })).toBeVisible()

  // The name is matched in part, so the tab is found whatever its count.
  await screen.getByRole('tab', { name: '关注' }).click()
  await screen.getByRole('button', { name: '上海砺舟钢铁贸易有限公司' }).click()
  await windowsAre(2)
  customer = await topWindow()
  await customer.getByRole('button', { name: '已关注' }).click()
  await expect.element(customer.getByRole('button', { name: '求关注' })).toBeVisible()
  await customer.getByRole('button', { name: '返回' }).click()
  await expect.element(screen.getByRole('tab', { name: '关注 4' })).toBeVisible()
  await expect.element(screen.getByText('上海砺舟钢铁贸易有限公司')).not.toBeInTheDocument()
})

test('the user’s posts name their customers, and disappear when he deletes them', async () => {
  const screen = await openAs('demo', followList)
  await screen.getByRole('tab', { name: '动态' }).click()
  // A delete button marks a post that the user may remove.
  const card = screen.getByRole('article').filter({ hasText: '删除' }).first()
  await expect.element(card).toBeVisible()
  expect(sentTo('crm/comment/page')[0]).toMatchObject({ commentType: 'cstmr', 'createBy.id': '1' })
  // The title contains the count of posts. It is kept to compare with later, so the test needn't
  // know the number.
  const before = screen.getByRole('tab', { name: '动态' }).element().textContent
  await card.getByRole('button', { name: '删除' }).click()
  // The change of the count shows that the deletion is done. After it, `card` stands for the next
  // post that matches, as a locator is evaluated anew on each use.
  await expect.poll(() => screen.getByRole('tab', { name: '动态' }).element().textContent).not.toBe(before)
  await card.getByRole('button', { name: '公司' }).click()
  await windowsAre(2)
  expect(openWindows()[1]!.id).toBe('customer-detail')
})
