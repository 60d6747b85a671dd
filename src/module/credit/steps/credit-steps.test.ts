/*
 * Checks what a decision sends to the server and who may decide. `post` runs `creditPost` on a
 * fixed entry and a nearly fixed record; a table compares the results by step and choice, and a
 * second test covers the short workflows and status 40. The last test signs in and asks
 * `creditAction` and `mayReviewContract` what waits for that user, so its results depend on the id
 * and privileges of the demo account.
 */
import { expect, test } from 'vitest'
import type { CreditApplication } from '@/api/credit'
import { app } from '@/common/app'
import { signInAs } from '@tests/app'
import { creditAction, mayReviewContract } from './action-rule'
import { creditCode } from './credit-choices'
import { choicesOf, creditPost, creditSteps } from './credit-steps'

/**
 * The unsorted `invests` must come out as `7,5`, in the order given. `visits` is only a part of
 * `offered`, so the results tell ticked visits, `21`, from all, `21,22`.
 */
const entry = { amount: '300', level: '2', invests: [7, 5], visits: [21], offered: [21, 22] }

function post(setting: string, code: number, more: Partial<CreditApplication> = {}) {
  // Status 3 comes back as `rejectStatus` when an application returns to the same step.
  // `updateDate` must be set, or `creditPost` would send the current time, which no fixed value
  // matches.
  const record = { id: 9, creditCode: '', creditStatus: 3, updateDate: 'then', creditList: [], ...more }
  const step = creditSteps[setting]!
  // Taken from `choicesOf`, so that a step's own texts count, such as 同意。 for a pass at
  // `management`.
  const choice = choicesOf(step).find((each) => each.code === code)!
  const [operation, { id, ...fields }] = creditPost(
    step,
    record,
    { choice, node: 2, opinion: choice.opinion },
    entry,
  )
  expect(id).toBe(9)
  return [operation, fields]
}
const updateDate = 'then'

// A pass has no `oType` unless the step defines one. By default a restart sends `rejectStatus` as
// the text 2, while a return sends the record's status. On a rejection `newStatus` is the picked
// node, but it is missing at `managementLeader`, where no step can be picked.
test.each([
  ['operation', creditCode.pass, 'firstRemarksConfirm', { firstRemarks: '通过。', updateDate }],
  [
    'operation',
    creditCode.return,
    'firstRemarksOperate',
    { firstRemarks: '驳回。', updateDate, oType: '1', newStatus: 2, rejectStatus: 3 },
  ],
  [
    'firstLevel',
    creditCode.refuse,
    'secondRemarksOperate',
    { secondRemarks: '拒绝。', updateDate, oType: '2', rejectInvest: false, rejectInterview: false },
  ],
  [
    'firstLevel',
    creditCode.restart,
    'secondRemarksOperate',
    {
      secondRemarks: '驳回。',
      updateDate,
      oType: '1',
      newStatus: 2,
      rejectStatus: '2',
      rejectItvIds: '',
      rejectInvestId: '',
      adoptItvIds: '21,22',
      adviceMoney: '',
    },
  ],
  ['customerPost', creditCode.pass, 'threeLevelConfirm', { preRemarks: '通过。' }],
  [
    'customerPost',
    creditCode.refuse,
    'threeLevelOperate',
    { preRemarks: '拒绝。', updateDate, oType: '2', rejectStatus: '', newStatus: '' },
  ],
  [
    'management',
    creditCode.pass,
    'managementOpinionAudit',
    { firstOpinion: '同意。', updateDate, oType: '1', adviceMoney: '300', riskCtrlLevel: '2' },
  ],
  [
    'management',
    creditCode.restart,
    'managementOpinionAudit',
    {
      firstOpinion: '驳回。',
      updateDate,
      oType: '2',
      adviceMoney: '300',
      riskCtrlLevel: '2',
      newStatus: 2,
      rejectStatus: '2',
      creditStatus: 3,
      rejectItvIds: '21',
      rejectInvestId: '7,5',
    },
  ],
  [
    'managementLeader',
    creditCode.restart,
    'secondOpinionAudit',
    {
      secondOpinion: '驳回。',
      updateDate,
      oType: '2',
      adviceMoney: '300',
      riskCtrlLevel: '2',
      rejectStatus: '',
    },
  ],
  [
    'riskLeader',
    creditCode.refuse,
    'riskAuditOperate',
    { riskOpinion: '拒绝。', updateDate, oType: '2', adviceMoney: '', riskCtrlLevel: '1' },
  ],
  [
    'generalManager',
    creditCode.return,
    'riskAuditOperate',
    {
      riskOpinion: '驳回。',
      updateDate,
      oType: '1',
      newStatus: 2,
      rejectStatus: 3,
      adviceMoney: '300',
      riskCtrlLevel: '1',
      creditStatus: 3,
    },
  ],
  [
    'law',
    creditCode.refuse,
    'lawOperate',
    { 'riskReq.lawOpinion': '拒绝。', updateDate, oType: '2', rejectStatus: '2' },
  ],
])('%s, choice %i sends %s', (setting, code, operation, fields) => {
  expect(post(setting, code)).toEqual([operation, fields])
})

test('short workflows have their own operations and restart at their own first step', () => {
  expect(post('short', creditCode.pass, { riskCtrlLevel: '4' })).toEqual([
    'officeAudits',
    { preRemarks: '通过。', updateDate, oType: '1', rejectStatus: '' },
  ])
  // For level 6 the restart status is 74 instead of the default 2, while `newStatus` is still the
  // picked node.
  expect(post('short', creditCode.restart, { riskCtrlLevel: '6' })).toMatchObject([
    'operateTypeByWhite',
    { rejectStatus: 74, newStatus: 2, rejectItvIds: '21', rejectInvestId: '7,5' },
  ])
  // At status 40 the same step writes the opinion to `preRemarks` instead of `firstRemarks` and
  // sends the status along.
  expect(post('operation', creditCode.pass, { creditStatus: 40 })).toMatchObject([
    'firstRemarksConfirm',
    { preRemarks: '通过。', creditStatus: 40 },
  ])
})

test('the step that waits for a user depends on status, level, privilege and user id', async () => {
  await signInAs('demo')
  const user = app.getUser()
  const actionAt = (creditStatus: number, more: Partial<CreditApplication> = {}) =>
    creditAction({ id: 1, creditCode: '', creditList: [], creditStatus, ...more }, user)?.page.id
  const own = { firstUserId: 1, secondUserId: 1, operater: '1', twoLevelResPerson: '7,1' }
  // Level 3 has no rule for status 2, so even the named user gets nothing. Status 74 accepts the
  // user as one of the ids in `7,1` and refuses when the field is missing. Status 4 needs only a
  // privilege, which this user has, unlike the one for 5.
  expect([
    actionAt(2, own),
    actionAt(2, { firstUserId: 2 }),
    actionAt(2, { ...own, riskCtrlLevel: 3 }),
    actionAt(40, own),
    actionAt(40, { ...own, riskCtrlLevel: '6' }),
    actionAt(74, { ...own, riskCtrlLevel: '6' }),
    actionAt(74, { riskCtrlLevel: '6' }),
    actionAt(17, own),
    actionAt(4),
    actionAt(5),
    actionAt(10, own),
  ]).toEqual([
    'credit-operation-control',
    undefined,
    undefined,
    'credit-operation-control',
    'credit-new-approve',
    'credit-new-approve',
    undefined,
    'credit-customer-two-level-manage',
    'credit-customer-manager-auditing',
    undefined,
    undefined,
  ])
  // The server sends codes as numbers or as texts.
  for (const creditStatus of [10, '10']) {
    const granted = { id: 1, creditCode: '', creditList: [], creditStatus }
    const may = [10, 20, 30, '30'].map((mainContractStatus) =>
      mayReviewContract({ ...granted, mainContractStatus }, user),
    )
    // Status 10 fails because `mainContractAudit1` is missing, and 20 because this user lacks
    // `law-auditing`; 30 needs the same privilege as step 4 above.
    expect(may).toEqual([false, false, true, true])
  }
})
