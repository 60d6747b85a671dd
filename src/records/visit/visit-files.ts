import { getAttachFilesByBusi } from '@/api/file'
import type { Id } from '@/common/types'
import { isPicture } from '@/ui/files/file-texts'

const BUSI_TYPE = 'pro_cstmr_interview_detail'

/**
 * Returns the ids under which the server stores the files of visit 12: photos "12", documents "12#1", photos of the
 * signing "12#2".
 */
export function visitFiles(id: Id) {
  const group = (name = '') => ({ busiType: BUSI_TYPE, busiId: id === '' ? '' : id + name })
  return { photos: group(), documents: group('#1'), signing: group('#2') }
}

/** Loads the files for the page of a visit: documents and photos, and the photos of the signing. */
export async function findVisitFiles(id: Id) {
  const { photos, documents, signing } = visitFiles(id)
  const [taken, attached, signed] = await Promise.all([photos, documents, signing].map(getAttachFilesByBusi))
  const files = [...attached!.filter((file) => !isPicture(file)), ...taken!.filter(isPicture)]
  return { files, signing: signed!, pictures: [...signed!, ...files.filter(isPicture)] }
}
