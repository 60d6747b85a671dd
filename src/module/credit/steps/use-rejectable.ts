import { shallowRef } from 'vue'
import { findCanInjectDetaiList, type CreditApplication } from '@/api/credit'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import type { Code } from '@/common/types'
import type { Option } from '@/ui/input/fields'
import { run } from '@/ui/run'

/** The visits that can go back together with an application, those of all its customers in their order. */
export function useRejectable({ interviewId, creditList }: CreditApplication, creditStatus: Code) {
  const visits = shallowRef<Option[]>([])
  async function load() {
    const customers = interviewId ? (creditList ?? []) : []
    const found = await Promise.all(
      customers.map(async ({ interviewId: id, customerName }) => {
        const rows = id && (await run(() => findCanInjectDetaiList(id, creditStatus), { wait: '' }))
        return (rows || []).map(({ id: value, interviewType, interviewCode, interviewDate }) => {
          const kind = app.getCrmDictDataLabel('interview_type_detail', interviewType)
          const date = interviewDate ? `(${day(interviewDate)})` : ''
          return { value, text: `驳回走访表-${customerName}-${kind}-${interviewCode ?? ''}${date}` }
        })
      }),
    )
    visits.value = found.flat()
  }
  void load()
  return visits
}
