import { watch, type Ref } from 'vue'
import { getAttachFilesByBusi, type AttachFile } from '@/api/file'
import { getContractBycontractUnitList, type LogisticsCreditApplication } from '@/api/logistics-credit'
import type { Id } from '@/common/types'
import { useRecord } from '@/ui/data/use-record'

const filesOf = (busiId: string) =>
  getAttachFilesByBusi({ busiType: 'pro_credit_logistics_contract', busiId })

/** Loads the contracts of a credit, then the files of the contracts. Both load again when the credit does. */
export function useContracts(credit: Readonly<Ref<LogisticsCreditApplication | undefined>>) {
  const contracts = useRecord(async () =>
    credit.value?.creditCode ? getContractBycontractUnitList(credit.value.creditCode) : null,
  )
  /** Two lists of files for each contract id: its own, and those of its review. */
  const files = useRecord(async () => {
    const found = (contracts.record.value ?? []).map(
      async ({ id }) => [id, await Promise.all([filesOf(`${id}#1`), filesOf(`${id}#2`)])] as const,
    )
    return Object.fromEntries(await Promise.all(found)) as Record<Id, AttachFile[][]>
  })
  watch(credit, () => contracts.reload())
  watch(contracts.record, () => files.reload())
  return { contracts, files }
}

export type Contracts = ReturnType<typeof useContracts>
