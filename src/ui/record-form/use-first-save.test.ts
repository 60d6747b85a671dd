import { expect, test } from 'vitest'
import { ref } from 'vue'
import { RequestFailure } from '@/common/http'
import type { Id } from '@/common/types'
import { useFirstSave } from './use-first-save'

test.each([undefined, '', 501])(
  'for customer "%s" a record whose answer was lost is stored once',
  async (customer) => {
    const stored: Id[] = [1]
    const id = ref<Id>('')
    const save = useFirstSave(
      async () => [...stored],
      id,
      () => customer,
    )
    const send = async (to: Id) => {
      if (to === '') stored.push(stored.length + 1)
      if (stored.length === 2 && to === '') throw new RequestFailure('error')
      return to
    }
    await expect(save(send)).rejects.toThrow()
    expect(await save(send)).toBe(2)
    expect(stored).toEqual([1, 2])
  },
)
