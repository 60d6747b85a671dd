import { ref } from 'vue'
import { currentWindow } from '@/host/windows'
import { deleteFile } from '@/api/file'
import type { Id } from '@/common/types'
import { askServer } from '../data/requests'
import { useAutosave } from '../data/use-autosave'

/** Deletes a photo on the server, also if the user leaves the page: the next one may show the photo, too. */
export const deletePhoto = (id: Id) => askServer(() => deleteFile(id), { window: null })

/**
 * Deletes the photos that the user removes from a form, as a rule at once. If the first save got no answer, the server may have
 * stored the record with its photos, and the user may already be writing the next one. A photo is then deleted only when he saves
 * the stored record again. Call `saved` after that save.
 */
export function useDeletion(isStored: () => boolean) {
  const window = currentWindow()
  const postponed = ref<Id[]>([])
  const restored = useAutosave('removed photos', () =>
    postponed.value.length ? { ids: postponed.value } : undefined,
  )
  postponed.value = restored?.ids ?? []
  return {
    async remove(id: Id): Promise<unknown> {
      if (isStored() || !window?.unanswered) return deletePhoto(id)
      postponed.value.push(id)
    },
    saved(): void {
      for (const id of postponed.value.splice(0)) void deletePhoto(id)
    },
  }
}
