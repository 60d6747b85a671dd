import { watch } from 'vue'
import { fire } from '@/host/windows'
import {
  financeAudit,
  getFinanceDetail,
  getFinanceProcessList,
  type FinanceCreditApplication,
} from '@/api/finance-credit'
import type { Fields } from '@/common/http'
import type { Id } from '@/common/types'
import { toDoChanged } from '@/common/to-do-changed'
import { decisionFields, financeStep } from '@/records/finance-credit/finance-choices'
import { financeSubject } from '@/records/finance-credit/finance-subject'
import type { Decision, DecisionStep } from '@/ui/decision/step'
import { useDecided } from '@/ui/decision/use-decided'
import { useRecord } from '@/ui/use-record'
import { financeCollectList, logisticsFinanceDetail } from './pages'

/** What all steps of a finance credit have in common. `more` are the fields of a step's own. */
export function useFinanceDecision(detail: object, more: (decision: Decision) => Fields = () => ({})) {
  const { record, refresh } = useDecided(detail as FinanceCreditApplication, 'status', getFinanceDetail)
  const { id } = record.value

  const stepOf = (title: string): DecisionStep => ({
    ...financeStep,
    title,
    record: `finance credit ${id}`,
    subject: financeSubject(record.value),
    nodes: async () =>
      (await getFinanceProcessList(record.value)).map(({ status, logisticsFinanceCreditName }) => ({
        value: status,
        text: logisticsFinanceCreditName,
      })),
    post: (decision) => financeAudit({ ...decisionFields(record.value, decision), ...more(decision) }),
    done: '操作成功',
    changed() {
      toDoChanged()
      fire(logisticsFinanceDetail, 'refreshStatus')
      fire(financeCollectList, 'refreshList')
    },
    refresh,
  })
  /** What the user decides by besides the application. It comes anew together with that. */
  function useRows<Rows extends object>(load: (id: Id) => Promise<Rows | null>) {
    const rows = useRecord(() => load(id))
    watch(record, () => rows.reload())
    return {
      ...rows,
      /** Nothing goes out about rows that the user hasn't seen as they are now. */
      missing(words: string) {
        if (rows.state.value === 'ready') return undefined
        if (rows.state.value === 'failed') void rows.reload()
        return `${words}还没有加载，请稍候`
      },
    }
  }
  return { record, stepOf, useRows }
}
