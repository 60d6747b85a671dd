import { shallowRef } from 'vue'
import { getQichaArea, qichaMap } from '@/api/company-records'
import { run } from '@/ui/run'

/** Texts of codes that the service writes in its records. Until they have come, and without one, the code itself shows. */
const codeTexts = (load: () => Promise<Record<string, string> | null>, wait?: string) => {
  const texts = shallowRef<Record<string, string>>({})
  return {
    textOf: (code: string) => texts.value[code] ?? code,
    async ask() {
      texts.value = (await run(load, { wait })) ?? texts.value
    },
  }
}

export const areas = codeTexts(getQichaArea)
export const certificateTypes = codeTexts(() => qichaMap('C_9'), '')
