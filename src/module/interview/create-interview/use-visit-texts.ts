import type { Ref } from 'vue'
import { tell, toast } from '@/host/dialogs'
import { openPage } from '@/host/windows'
import { saveVisitTexts } from '@/api/visit'
import type { Id } from '@/common/types'
import { templateOf } from '@/records/visit/templates'
import { visitChanged, visitWritten } from '@/records/visit/visit-changed'
import { visitFiles } from '@/records/visit/visit-files'
import { usePhotoGroup, type PhotoGroup } from '@/ui/files/use-photo-group'
import type { Form } from '@/ui/input/use-form'
import { useWrite } from '@/ui/run'
import { interviewList } from '../interview-list/pages'
import type { VisitEntry } from './visit-entry'

interface VisitTextsOptions {
  /** The date of the visit goes along with its texts. */
  dated: boolean
  /** Stores the record first that texts and photos belong to. After a false, which has told why, they wait. */
  ready?(): Promise<boolean>
}

/** The photos of a visit, and the save of what was written on it. */
export function useVisitTexts(
  id: Ref<Id>,
  form: Form<VisitEntry>,
  { dated, ready = async () => true }: VisitTextsOptions,
) {
  const { write } = useWrite(() => (id.value === '' ? undefined : `visit ${id.value}`))
  const group = (name: 'photos' | 'signing') =>
    usePhotoGroup(() => visitFiles(id.value)[name], { ready, onChanged: visitWritten })
  const photos = group('photos')
  const signing = group('signing')
  const isEmpty = ({ photos, added }: PhotoGroup) => !photos.value.length && !added.value.length

  return {
    photos,
    signing,

    /** Keeps the visit as a draft, or with the status 1 hands it in. */
    async save(status: 0 | 1) {
      const { entry } = form
      const template = templateOf(entry.interviewType)
      if (!template) return
      entry.interviewStatus = status
      const problem =
        form.check({ isDraft: !status }) ||
        (status === 1 && template.signing && isEmpty(signing) && '面签照片选项不能为空') ||
        (status === 1 && isEmpty(photos) && '请上传走访照片')
      if (problem) return void tell(problem)

      const groups = template.signing ? [signing, photos] : [photos]
      const rising = groups.some(({ progress }) => progress.value !== undefined)
      const request = async () => {
        if (!(await ready())) return undefined
        for (const { ids } of groups) if ((await ids()) === undefined) return undefined
        const slots = [...template.items.map(({ slot }) => slot), ...(template.also ?? [])]
        return saveVisitTexts(template.operation, {
          id: id.value,
          ...Object.fromEntries(slots.map((slot) => [slot, entry[slot]])),
          ...(dated && { interviewDate: entry.interviewDate }),
          interviewStatus: status,
        })
      }
      await write(request, {
        wait: rising ? '图片上传中...' : '保存中...',
        changed() {
          visitChanged()
          visitWritten()
        },
        then() {
          form.saved()
          toast(status ? '提交成功。' : '保存成功。')
          openPage(interviewList, { queryType: 'pending' })
        },
      })
    },
  }
}
