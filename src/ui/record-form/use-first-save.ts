import { watch, type Ref } from 'vue'
import { currentWindow } from '@/host/windows'
import { RequestFailure } from '@/common/http'
import { same, type Id } from '@/common/types'
import { resume } from '../resume'
import { run } from '../run'

/**
 * Sends what a form holds, to the record with this id or, while it is empty, to a new one. Where the answer to the first
 * save was lost, the record may be there all the same: it is then the one among the user's own that wasn't there before,
 * and the next save goes into it instead of making another.
 */
export function useFirstSave(
  /** The user's own records that still wait, by their ids: those about the customer where there is one. */
  findOwn: (customerId: Id) => Promise<Id[]>,
  id: Ref<Id>,
  customerId: () => Id | undefined,
) {
  /** Those that were there when the customer was chosen. */
  let known: Promise<Id[] | undefined> | undefined
  /** A first save that went out without an answer so far, with the records that were there before. */
  let sent: { customer: Id; before: Id[] } | undefined = resume(currentWindow(), 'first save', () => sent)
  const findLost = async ({ customer, before }: NonNullable<typeof sent>) =>
    (await findOwn(customer)).find((each) => !before.some((old) => same(old, each))) ?? ''
  watch(
    customerId,
    (customer = '') => {
      if (id.value === '') known = customer === '' ? undefined : run(() => findOwn(customer), { fail: false })
    },
    { immediate: true },
  )

  return async <Answer>(save: (id: Id) => Promise<Answer>): Promise<Answer> => {
    if (sent) id.value = await findLost(sent)
    if (id.value === '') {
      const customer = customerId() ?? ''
      const before = (await known) ?? (await run(() => findOwn(customer), { fail: false }))
      sent = before && { customer, before }
    }
    try {
      const answer = await save(id.value)
      sent = undefined
      return answer
    } catch (error) {
      if (error instanceof RequestFailure && error.kind === 'refused') sent = undefined
      throw error
    }
  }
}
