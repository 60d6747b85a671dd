/*
 * Supplies the button to confirm the summary of a risk-control meeting, and the texts for its
 * state. A choice sends the opinion with `confirmSummary`; `summaryChanged` then serves as its
 * `changed` hook to refresh the to-dos and three pages.
 */
import { fire } from '@/host/windows'
import { confirmSummary, type RiskControlRecord } from '@/api/risk-control'
import { toDoChanged } from '@/common/to-do-changed'
import { creditDetailNew } from '@/module/credit/pages'
import { logisticsCreditDetailNew } from '@/module/logistics-credit/logistics-credit-details/pages'
import { riskControlManagementList } from '@/module/risk-control-management/pages'
import type { RecordAction } from '@/ui/actions/record-action'

/** Tells open pages that the summary of a risk-control meeting was confirmed or rejected. */
export function summaryChanged(): void {
  toDoChanged()
  fire(creditDetailNew, 'refreshSummaryStatus')
  fire(logisticsCreditDetailNew, 'refreshSummaryStatus')
  // This list gets a different event name from the two detail pages, so the calls can't share one
  // loop with a fixed name.
  fire(riskControlManagementList, 'refreshSummary')
}

export const summaryRecord = (id: RiskControlRecord['id']) => `risk summary ${id}`

export const confirmation: RecordAction<RiskControlRecord> = {
  title: '确认风控会议纪要',
  primary: true,
  when: ({ showConfirm }) => !!showConfirm,
  record: ({ id }) => summaryRecord(id),
  choices: [
    {
      title: '确认',
      reason: { title: '确认风控会议纪要', placeholder: '请填写意见，不填则为“同意。”' },
      // An empty opinion is sent as "同意。", which the placeholder promises.
      send: (summary, opinion) => confirmSummary(summary, opinion || '同意。'),
      wait: '正在处理...',
      done: '意见发表成功',
      changed: summaryChanged,
    },
  ],
}

const states: Record<string, string> = { 1: '草稿', 5: '已确认', 11: '已驳回' }
/**
 * Codes are looked up as strings, so 5 and "5" both give 已确认. A missing or unlisted code falls
 * back to 待确认.
 */
export const summaryState = ({ recordStatus }: Pick<RiskControlRecord, 'recordStatus'>) =>
  states[String(recordStatus)] ?? '待确认'
