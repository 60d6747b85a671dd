/*
 * Takes applications through their approval steps as the people in charge. nextPerson finds out
 * who may act, and decide makes that person's choice on the real pages and returns the request
 * that was sent. The state lives on the server, so the calls within a test build on each other and
 * their order matters.
 */
import { expect, test } from 'vitest'
import { closeWindows, frontWindow } from '@/host/windows'
import { getSupplyChainCredit } from '@/api/supply-chain-credit'
import { app } from '@/common/app'
import { auditAction } from '@/records/finance-credit/audit-action'
import { openAs, signInAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { sentTo } from '@tests/server'
import { auditPrivileges } from './audit-privileges'
import { supplyChainDetail } from './pages'

const AUDIT = 'crm/supplyChainCredit/supplyChainAudit'
const ACCOUNTS = ['leader', 'ouyangzhenhua', 'risk', 'logistics', 'boss']

/** Finds an account that may act on the application now. */
async function nextPerson(id: number) {
  // Signing in comes first, because the privileges of the current user decide whether the action
  // is offered. The callback is empty since only the condition is used.
  for (const account of ACCOUNTS) {
    await signInAs(account)
    const credit = (await getSupplyChainCredit(id))!
    if (auditAction(app.getUser(), auditPrivileges, () => {}).when!(credit))
      return { account, status: credit.status }
  }
  return undefined
}

async function decide(account: string, reqId: number, choice: string, node?: string) {
  const detail = await openAs(account, supplyChainDetail, { reqId })
  await detail.getByRole('button', { name: '审核' }).click()
  await windowsAre(2)
  const screen = await topWindow()
  await screen.getByRole('radio', { name: choice, exact: true }).click()
  // Only sending back to a step needs a node to be chosen.
  if (node) {
    await screen.getByRole('button', { name: /^驳回节点/ }).click()
    await screen.getByRole('button', { name: node }).click()
  }
  await screen.getByRole('button', { name: '确认' }).click()
  await screen.getByRole('button', { name: '确定' }).click()
  await toastSays(`审核意见已提交：${choice}`)
  await expect.poll(() => frontWindow()!.id).toBe('supply-chain-detail')
  const [sent] = sentTo(AUDIT)
  // Closes all windows so that the next account starts afresh.
  closeWindows(() => true)
  return sent
}

test('an application passes all approval steps', async () => {
  const passedStatuses: unknown[] = []
  // Asks again after each decision, since the new status may need another person. The loop ends
  // when none of the accounts may act.
  for (let next = await nextPerson(41_002); next; next = await nextPerson(41_002)) {
    passedStatuses.push(next.status)
    await decide(next.account, 41_002, '通过')
  }
  expect(passedStatuses).toEqual([10, 20, 75, 80, 100, 120, 130])
  const { applyTotalMoney, ...credit } = (await getSupplyChainCredit(41_002))!
  expect(credit).toMatchObject({ statusDesc: '已生效', approveTotalMoney: applyTotalMoney })
})

test('an application sent back to a step returns directly, and a refused one is closed', async () => {
  expect(await decide('logistics', 41_010, '驳回后到本节点', '法务审核')).toMatchObject({
    oType: '3',
    newStatus: '75',
    opinion: '驳回。',
  })
  // Sent back from the logistics step to 75, the application returns straight to 120 and skips 80
  // and 100.
  await decide('risk', 41_010, '通过')
  expect(await getSupplyChainCredit(41_010)).toMatchObject({ status: 120 })
  expect(await decide('logistics', 41_010, '拒绝')).toMatchObject({ oType: '4', opinion: '拒绝。' })
  expect(await getSupplyChainCredit(41_010)).toMatchObject({ statusDesc: '已拒绝' })
})
