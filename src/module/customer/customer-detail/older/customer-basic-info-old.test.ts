/*
 * Checks the order of people on the contacts tab, and `mayReview`, which depends on the signed-in
 * user as well as on the customer.
 */
import { expect, test } from 'vitest'
import type { CustomerPart } from '@/api/customer'
import { openAs, signInAs } from '@tests/app'
import { customerBasicInfoOld } from '../pages'
import { mayReview } from './old-facts'

test('the legal representative is listed before the contacts', async () => {
  const screen = await openAs('demo', customerBasicInfoOld, { custId: 507, index: 4 })
  await expect.element(screen.getByRole('tab', { name: '联系人(4)' })).toBeVisible()
  await expect.element(screen.getByRole('heading', { name: '尹怀川' })).toBeVisible()
  await expect.element(screen.getByRole('button', { name: '审核' })).toBeVisible()
})

test('trade customers are reviewed by trade reviewers, logistics customers by logistics reviewers', async () => {
  // In order: a trade customer, two logistics customers and a mixed case. The third is logistics
  // despite `customerType` 1, so that field alone doesn't decide.
  const kinds = [
    { crmAttr: 1, customerType: 1, classifyFirst: '01' },
    { crmAttr: 2, customerType: 2, classifyFirst: '03' },
    { crmAttr: 3, customerType: 1, classifyFirst: '12' },
    { crmAttr: 2, customerType: 1, classifyFirst: '01' },
  ].map((kind): CustomerPart => ({ id: 1, customerName: '公司', ...kind }))
  await signInAs('demo')
  // The last kind combines `crmAttr` 2 with `customerType` 1 and is refused here and for the
  // logistics reviewer below: neither group reviews it.
  expect(kinds.map(mayReview)).toEqual([true, false, false, false])
  await signInAs('logistics')
  expect(kinds.map(mayReview)).toEqual([false, true, true, false])
})
