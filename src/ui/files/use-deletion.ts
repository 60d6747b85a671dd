import { watch } from 'vue'
import { currentWindow } from '@/host/windows'
import { deleteFile } from '@/api/file'
import type { Id } from '@/common/types'
import { askServer } from '../data/requests'

/**
 * Returns a function that deletes a photo of a form on the server. If the answer to the first save was lost, the photo may belong
 * to the stored record, while the user is already writing the next one. Then it is deleted only when the form has become the form
 * of that record (`isStored`), and never if he writes a new one.
 */
export function useDeletion(isStored: () => boolean, deleted?: () => void): (id: Id) => Promise<void> {
  const window = currentWindow()
  let postponed: Id[] = []
  /** Goes on if the user leaves the page: the next one may show the photo, too. */
  async function send(id: Id) {
    const answer = await askServer(() => deleteFile(id), { window: null })
    if (answer !== undefined) deleted?.()
  }
  watch(
    isStored,
    (now) => {
      if (!now) return
      postponed.forEach((id) => void send(id))
      postponed = []
    },
    // The form may close right after its save.
    { flush: 'sync' },
  )
  return async (id) => {
    if (window?.unanswered && !isStored()) postponed.push(id)
    else await send(id)
  }
}
