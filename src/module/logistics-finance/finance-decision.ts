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
import { decisionFields, financeCode, financeStep } from '@/records/finance-credit/finance-choices'
import { financeSubject } from '@/records/finance-credit/finance-subject'
import type { Decision, DecisionStep } from '@/ui/decision/step'
import { useDecided } from '@/ui/decision/use-decided'
import { toOptions } from '@/ui/input/fields'
import { useRecord } from '@/ui/data/use-record'
import { financeCollectList, logisticsFinanceDetail } from './pages'

/** Common parts of all approval steps of a finance credit. `more` returns the fields that only this step sends. */
export function useFinanceDecision(detail: object, more: (decision: Decision) => Fields = () => ({})) {
  const { record, refresh } = useDecided(detail as FinanceCreditApplication, 'status', getFinanceDetail)
  const { id } = record.value

  const stepOf = (title: string): DecisionStep => ({
    ...financeStep,
    title,
    record: `finance credit ${id}`,
    subject: financeSubject(record.value),
    nodes: async () =>
      toOptions(await getFinanceProcessList(record.value), 'logisticsFinanceCreditName', 'status'),
    post: (decision) => financeAudit({ ...decisionFields(record.value, decision), ...more(decision) }),
    done: '操作成功',
    changed() {
      toDoChanged()
      fire(logisticsFinanceDetail, 'refreshStatus')
      fire(financeCollectList, 'refreshList')
    },
    refresh,
  })
  /** Loads the customers or banks that the user decides about. They load again when the application does. */
  function useRows<Found extends { rows: readonly object[] }>(load: (id: Id) => Promise<Found>) {
    const found = useRecord(() => load(id))
    watch(record, () => found.reload())
    return {
      ...found,
      /**
       * Returns an error text if the rows haven't loaded: the user must see what he decides about. An approval also
       * needs at least one row, because the server voids a credit that is approved without any amount.
       */
      missing(words: string, { choice }: Decision) {
        const { record: shown, state, reload } = found
        const isEnough = choice.code !== financeCode.pass || !!shown.value?.rows.length
        if (state.value === 'ready' && isEnough) return undefined
        if (state.value !== 'loading') void reload()
        return `${words}还没有加载，请稍候`
      },
    }
  }
  return { record, stepOf, useRows }
}
