import { watch, type Ref } from 'vue'
import { getAttachFilesByBusi, type AttachFile } from '@/api/file'
import { getContractBycontractUnitList, type LogisticsCreditApplication } from '@/api/logistics-credit'
import type { Id } from '@/common/types'
import { useRecord } from '@/ui/data/use-record'

const filesOf = (busiId: string) =>
  getAttachFilesByBusi({ busiType: 'pro_credit_logistics_contract', busiId })

/** The contracts of a credit, and after them their files; both come anew with the credit. */
export function useContracts(credit: Readonly<Ref<LogisticsCreditApplication | undefined>>) {
  const contracts = useRecord(async () =>
    credit.value?.creditCode ? getContractBycontractUnitList(credit.value.creditCode) : null,
  )
  /** By the contracts' ids: their own files, and those of their reviews. */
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
