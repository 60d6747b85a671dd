import { formKey, page } from '@/host/pages'
import type { Code, Id } from '@/common/types'

interface VisitExtras {
  /** Id of a stored visit. Without it, the form creates a new one. */
  interviewId?: Id
  customerId?: Id
  customerName?: string
  /** The customer can't be changed. */
  isChecked?: boolean
  customerType?: Code
}
const key = formKey('interviewId', 'customerId')

export const createInterviewParent = page<VisitExtras>('interview/create-interview/create-interviewParent', {
  key,
})

/** Form in two steps: first the head, then the texts on the page of their template. */
export const createInterviewNew = page<VisitExtras>('interview/create-interview/create-interview-new', {
  key,
})

const texts = (type: number, folder: string, name = folder) =>
  page<{ interviewId: Id; interviewType: Code }>(`interview/${folder}/${name}`, {
    id: `${name}.html`,
    key: ['interviewId'],
    file: 'interview/create-interview/template-texts',
    setting: String(type),
  })

/** Second step, one page for each template: `templateTexts[0]` is template 1. */
export const templateTexts = [
  texts(1, 'create-interview', 'create-interview-parent-detail'),
  texts(2, 'create-interview-hzqt'),
  texts(3, 'create-interview-xyqd'),
  texts(4, 'create-interview-rczf'),
  texts(5, 'create-interview-ckgl'),
  texts(6, 'create-interview-yycl'),
  texts(7, 'create-interview-gxwh'),
  texts(8, 'create-interview-fxyj'),
  texts(9, 'create-interview-hzsj'),
]
