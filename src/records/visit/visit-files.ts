import { getAttachFilesByBusi } from '@/api/file'
import type { Id } from '@/common/types'
import { isPicture } from '@/ui/files/file-texts'

const BUSI_TYPE = 'pro_cstmr_interview_detail'

/** Where the files of a visit lie: its photos under its id, documents and photos of a signing in groups of their own. */
export function visitFiles(id: Id) {
  const group = (name = '') => ({ busiType: BUSI_TYPE, busiId: id === '' ? '' : id + name })
  return { photos: group(), documents: group('#1'), signing: group('#2') }
}

/** What a visit's page shows of its files: documents and photos, and the photos of its signing. */
export async function findVisitFiles(id: Id) {
  const { photos, documents, signing } = visitFiles(id)
  const [taken, attached, signed] = await Promise.all([photos, documents, signing].map(getAttachFilesByBusi))
  const files = [...attached!.filter((file) => !isPicture(file)), ...taken!.filter(isPicture)]
  return { files, signing: signed!, pictures: [...signed!, ...files.filter(isPicture)] }
}
