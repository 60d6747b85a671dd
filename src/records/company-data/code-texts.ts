import { shallowRef } from 'vue'
import { getQichaArea, qichaMap } from '@/api/company-records'
import { askServer } from '@/ui/data/requests'

/** Texts of codes that the service writes in its records. Until they have come, and without one, the code itself shows. */
const codeTexts = (load: () => Promise<Record<string, string> | null>, wait?: string) => {
  const texts = shallowRef<Record<string, string>>({})
  let asked = false
  async function ask() {
    asked = true
    texts.value = (await askServer(load, { wait })) ?? texts.value
  }
  return {
    textOf(code: string) {
      // A single record may be opened before any list.
      if (code && !asked) void ask()
      return texts.value[code] ?? code
    },
    ask,
  }
}

export const areas = codeTexts(getQichaArea)
export const certificateTypes = codeTexts(() => qichaMap('C_9'), '')
