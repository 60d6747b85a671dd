/*
 * Defines the buttons for a logistics credit: review, retract and remind. Reviewing merely opens
 * the application, whereas the other two send a request and then refresh the pages concerned.
 * Which buttons appear depends on the user, on who created the credit and on its status code.
 */
import { fire, openPage } from '@/host/windows'
import type { LogisticsCreditApplication } from '@/api/logistics-credit'
import { retractCredit } from '@/api/logistics-credit-lists'
import { urgeRemind } from '@/api/message'
import { app } from '@/common/app'
import { BusiTypeEnum } from '@/common/global-enumerate'
import { same } from '@/common/types'
import { logisticsCreditDetailNew } from '@/module/logistics-credit/logistics-credit-details/pages'
import { message } from '@/module/message/pages'
import type { RecordAction } from '@/ui/actions/record-action'
import { logisticsCreditChanged } from './logistics-credit-changed'
import { listedStepFor } from './steps'

type Action = RecordAction<LogisticsCreditApplication>

export const openLogisticsCredit = ({ id }: LogisticsCreditApplication) =>
  openPage(logisticsCreditDetailNew, { creditId: id })

const record = ({ id }: LogisticsCreditApplication) => `logistics credit ${id}`
const isOwn = ({ createBy }: LogisticsCreditApplication) => same(createBy?.id, app.getUser().crmUserId)
/**
 * `Number` lets the codes 3 and "3" match alike. A missing status becomes NaN or 0, which is in
 * neither of the lists used below.
 */
const isAt = ({ creditStatus }: LogisticsCreditApplication, states: number[]) =>
  states.includes(Number(creditStatus))

/** Shows that it is the user's turn. It opens the application, where the user decides. */
export const reviewCredit: Action = {
  title: '审核',
  primary: true,
  when: (credit) => !!listedStepFor(credit, app.getUser()),
  open: openLogisticsCredit,
}

export const retract: Action = {
  title: '撤回',
  // Both conditions must hold: being the creator isn't enough once the credit has moved on, for
  // example to 17 or 10.
  when: (credit) => isOwn(credit) && isAt(credit, [3, 4, 5, 13, 19]),
  record,
  ask: { text: '确定撤回？' },
  choices: [
    {
      title: '确定',
      send: ({ id }) => retractCredit(id),
      done: '撤回成功',
      changed: () => logisticsCreditChanged(),
    },
    '取消',
  ],
}

/**
 * Reminds the person whose turn it is. Not shown while the application is with its applicant or in a risk-control
 * meeting.
 */
export const urge: Action = {
  title: '催办',
  // This list names the states that rule the button out, the reverse of `retract`. A creator sees
  // both buttons at status 4, but only this one at 17.
  when: (credit) => isOwn(credit) && !isAt(credit, [1, 6, 7, 8, 9, 77]),
  record,
  choices: [
    {
      title: '催办',
      send: ({ id }) => urgeRemind(id, BusiTypeEnum.PRO_CREDIT_LOGISTICS_INFO),
      done: '执行催办成功',
      // The message list is refreshed only if `done` is truthy; the credit itself hasn't changed,
      // so its own pages are left alone.
      changed: (_, done) => done && fire(message, 'refreshList'),
    },
  ],
}
