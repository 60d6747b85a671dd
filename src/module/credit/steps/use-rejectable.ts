/*
 * Builds the options for sending visits back: it asks the server for the visits of each customer
 * with an `interviewId` and turns every row into a value and a label. `recordOf` and `statusOf`
 * are called inside `load`, so each load uses the record as it is at that moment.
 */
import { findCanInjectDetaiList, type CreditApplication } from '@/api/credit'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import type { Code } from '@/common/types'
import type { Option } from '@/ui/input/fields'
import { useRecord } from '@/ui/data/use-record'

/** Loads the visits that can be sent back together with an application, in the order of its customers. */
export function useRejectable(
  recordOf: () => CreditApplication,
  statusOf = (record: CreditApplication): Code => record.creditStatus,
) {
  async function load(): Promise<Option[]> {
    const record = recordOf()
    // Without an `interviewId` on the application itself no customer is asked, even if the
    // customers have their own.
    const customers = record.interviewId ? record.creditList : []
    // The requests run side by side, but `Promise.all` keeps the order of the customers. If one
    // request fails, the whole load fails.
    const found = await Promise.all(
      customers.map(async ({ interviewId, customerName }) => {
        const rows = interviewId ? await findCanInjectDetaiList(interviewId, statusOf(record)) : []
        return rows.map(({ id: value, interviewType, interviewCode, interviewDate }) => {
          const kind = app.getCrmDictDataLabel('interview_type_detail', interviewType)
          const date = interviewDate ? `(${day(interviewDate)})` : ''
          return { value, text: `驳回走访表-${customerName || '--'}-${kind}-${interviewCode ?? ''}${date}` }
        })
      }),
    )
    return found.flat()
  }
  return useRecord(load, { wait: '' })
}
