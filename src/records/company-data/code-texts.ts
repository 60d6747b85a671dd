import { shallowRef } from 'vue'
import { getQichaArea, qichaMap } from '@/api/company-records'
import { askServer } from '@/ui/data/requests'

/**
 * Texts for codes in records of the outside register. Until they are loaded, and if a code has no text, the code is
 * shown.
 */
const codeTexts = (load: () => Promise<Record<string, string> | null>, wait?: string) => {
  const texts = shallowRef<Record<string, string>>({})
  let asked = false
  async function ask() {
    asked = true
    texts.value = (await askServer(load, { wait })) ?? texts.value
  }
  return {
    textOf(code: string) {
      // The user may open a record before any list has loaded the texts.
      if (code && !asked) void ask()
      return texts.value[code] ?? code
    },
    ask,
  }
}

export const areas = codeTexts(getQichaArea)
export const certificateTypes = codeTexts(() => qichaMap('C_9'), '')
