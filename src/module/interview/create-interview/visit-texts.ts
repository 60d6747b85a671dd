/*
 * Saves the texts of a visit and takes its photos, as the visit forms share it. The template is
 * looked up from the `interviewType` of the entry, and it decides which texts are sent, to which
 * operation, and whether photos of the signing are asked for. Both buttons keep the page open and
 * then lead to the pending tab of the visit list.
 */
import { openPage } from '@/host/windows'
import { saveVisitTexts } from '@/api/visit'
import type { Id } from '@/common/types'
import { templateOf } from '@/records/visit/templates'
import { visitChanged, visitWritten } from '@/records/visit/visit-changed'
import { visitFiles } from '@/records/visit/visit-files'
import type { RecordForm, Saved } from '@/ui/record-form/use-record-form'
import { interviewList } from '../interview-list/pages'
import type { StoredVisit, VisitEntry } from './visit-entry'

const next = () => openPage(interviewList, { queryType: 'pending' })

/** How a form saves the texts of a visit. With `dated`, the date of the visit is sent, too. */
export const textsSave = (dated: boolean) => ({
  async save(entry: VisitEntry, { id, status = 0 }: { id: Id; status?: number }) {
    const template = templateOf(entry.interviewType)
    // Without a template there is no operation to call, so nothing is sent.
    if (!template) return undefined
    // Only the slots of this template and those in `also` are sent. Texts that the entry still
    // holds for another template stay out of the request.
    const slots = [...template.items.map(({ slot }) => slot), ...(template.also ?? [])]
    return saveVisitTexts(template.operation, {
      id,
      ...Object.fromEntries(slots.map((slot) => [slot, entry[slot]])),
      ...(dated && { interviewDate: entry.interviewDate }),
      interviewStatus: status ? 1 : 0,
    })
  },
  changed() {
    visitChanged()
    visitWritten()
  },
  problemsInDialog: true,
  buttons: [
    { title: '保存', done: '保存成功。', keepsOpen: true, next },
    { title: '提交', status: 1, done: '提交成功。', keepsOpen: true, next },
  ],
})

/** Photos of a visit. Some templates also ask for photos of the signing. */
export function visitPhotos({
  entry,
  photos,
}: Pick<RecordForm<VisitEntry, StoredVisit, Saved>, 'entry' | 'photos'>) {
  const signing = photos((id) => visitFiles(id).signing, {
    when: () => !!templateOf(entry.interviewType)?.signing,
    required: '面签照片选项不能为空',
    onChanged: visitWritten,
  })
  return {
    signing,
    photos: photos((id) => visitFiles(id).photos, { required: '请上传走访照片', onChanged: visitWritten }),
  }
}
