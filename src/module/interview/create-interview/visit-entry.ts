import { getInterviewPperson, getInterviewPpersonsByIds } from '@/api/user'
import { findCompanysForMb } from '@/api/trade'
import { findInterviewDetailById } from '@/api/visit'
import { app } from '@/common/app'
import { day, today } from '@/common/dates'
import { same, type Code, type Id } from '@/common/types'
import { findViewCustomers, TRADE } from '@/records/customer/customer-field'
import { rejectionOf } from '@/records/review/rejection'
import { ownUnit, unitForm } from '@/records/unit/unit-form'
import { allInterviewTypes, interviewTypeList } from '@/records/visit/codes'
import { visitTemplates } from '@/records/visit/templates'
import { toOptions, type FormField } from '@/ui/input/fields'
import type { Form } from '@/ui/input/use-form'
import { askServer } from '@/ui/data/requests'

/** Fields of all visit forms: the head, the date, and the texts of the template. */
export interface VisitEntry {
  createCompanyId: Id
  createCompanyName: string
  createDepId: Id
  createDepName: string
  customerId: Id
  customerName: string
  interviewType: Code
  interviewUserIds: string
  interviewUserNames: string
  interviewDate: string
  field1: string
  field2: string
  field3: string
  field4: string
  field5: string
}

/** A stored visit with the status of its review. */
export interface StoredVisit extends VisitEntry {
  status?: Code
  rejection?: string
}

/** Fields of the head. The server stores a visit only if all of them are filled in. */
export const headNames = [
  'createCompanyId',
  'createDepId',
  'customerId',
  'interviewType',
  'interviewUserIds',
] as const

export interface VisitExtras {
  interviewId?: Id
  customerId?: Id
  customerName?: string
  /** The customer can't be changed. */
  isChecked?: boolean
}

/** New visit with its defaults: the user's own unit, the user as visitor, today. */
export function newEntry({ customerId = '', customerName = '' }: VisitExtras): VisitEntry {
  const user = app.getUser()
  return {
    ...ownUnit('create'),
    customerId,
    customerName,
    interviewType: '',
    interviewUserIds: String(user.crmUserId),
    interviewUserNames: user.crmUserName,
    interviewDate: today(),
    field1: '',
    field2: '',
    field3: '',
    field4: '',
    field5: '',
  }
}

export async function loadVisit(id: Id): Promise<StoredVisit | null> {
  const visit = await findInterviewDetailById(id)
  if (!visit) return null
  const { interviewUserIds = '', interviewDate, ...detail } = visit.proCstmrInterviewDetail
  return {
    status: detail.interviewStatus,
    rejection: rejectionOf(detail),
    createCompanyId: visit.createCompanyId ?? '',
    createCompanyName: visit.createCompanyName ?? '',
    createDepId: visit.createDepId ?? '',
    createDepName: visit.createDepName ?? '',
    customerId: visit.customerId ?? '',
    customerName: visit.customerName ?? '',
    interviewType: detail.interviewType,
    interviewUserIds,
    interviewUserNames: '',
    interviewDate: day(interviewDate) || today(),
    field1: detail.field1 ?? '',
    field2: detail.field2 ?? '',
    field3: detail.field3 ?? '',
    field4: detail.field4 ?? '',
    field5: detail.field5 ?? '',
  }
}

/** Loads the names of the visitors. The form doesn't wait for them. */
export async function takeNames(form: Form<VisitEntry>) {
  const { interviewUserIds } = form.entry
  if (!interviewUserIds) return
  const ids = interviewUserIds.split(',')
  const people = await askServer(() => getInterviewPpersonsByIds(ids))
  const names = ids.map((id) => people?.find((person) => same(person.id, id))?.userName ?? '')
  form.suggest({ interviewUserNames: names.join() })
}

/**
 * Fields of the head. After the first save company and customer can't be changed; with `onlyVisitors` only the visitors can.
 */
export function headFields(
  isStored: () => boolean,
  { interviewId, isChecked }: VisitExtras,
  { onlyVisitors = false } = {},
): FormField<VisitEntry>[] {
  return [
    ...unitForm(
      'create',
      { readonly: isStored, department: () => onlyVisitors && isStored() },
      { companies: findCompanysForMb },
    ),
    {
      label: '走访客户',
      field: 'customerId',
      text: 'customerName',
      control: 'search',
      required: true,
      readonly: () => !!isChecked || isStored(),
      find: findViewCustomers(TRADE),
    },
    {
      label: '走访模板',
      field: 'interviewType',
      control: 'choice',
      required: true,
      readonly: () => onlyVisitors && isStored(),
      options: interviewId ? allInterviewTypes : interviewTypeList,
    },
    {
      label: '走访人员',
      field: 'interviewUserIds',
      text: 'interviewUserNames',
      control: 'several',
      required: true,
      options: async () => toOptions(await getInterviewPperson(''), 'userName'),
    },
  ]
}

export const dateField: FormField<VisitEntry> = {
  label: '走访日期',
  field: 'interviewDate',
  control: 'day',
  required: '走访日期选项不能为空',
}

/** Writes a chosen day as "2025-3-5", the format that the server expects. */
export function shortenDate(field: string, entry: VisitEntry): void {
  if (field === 'interviewDate') entry.interviewDate = entry.interviewDate.replace(/-0/g, '-')
}

/** Texts of all templates. The form shows those of the chosen template. */
export const textFields = visitTemplates.flatMap(({ type, items }) =>
  items.map(({ slot, label, missing, always, line, max }): FormField<VisitEntry> => ({
    label,
    field: slot,
    ...(line ? { control: 'text' } : { control: 'long', max }),
    required: missing,
    draft: !always,
    when: ({ interviewType }) => same(type, interviewType),
  })),
)
