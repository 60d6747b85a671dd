import type { Ref } from 'vue'
import { getDepsByCompanyId, getInterviewPperson, getInterviewPpersonsByIds } from '@/api/user'
import { findCompanysForMb } from '@/api/trade'
import { findInterviewDetailById } from '@/api/visit'
import { app } from '@/common/app'
import { day, today } from '@/common/dates'
import { same, type Code, type Id } from '@/common/types'
import { findViewCustomers } from '@/records/customer/customer-field'
import { allInterviewTypes, interviewTypeList } from '@/records/visit/codes'
import { visitTemplates } from '@/records/visit/templates'
import { toOptions, type FormField } from '@/ui/input/fields'

/** What the forms of a visit fill in: its head, its date, and the texts of its template. */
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
  /** 1 while it is handed in, which needs more than a draft. */
  interviewStatus: 0 | 1
  field1: string
  field2: string
  field3: string
  field4: string
  field5: string
}

/** What a visit can't be stored without. */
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

/** A new visit is one of the user's own, today. */
export function newEntry({ customerId = '', customerName = '' }: VisitExtras): VisitEntry {
  const user = app.getUser()
  return {
    createCompanyId: user.crmUserCompanyId,
    createCompanyName: user.crmUserCompanyName,
    createDepId: user.crmUserDepId,
    createDepName: user.crmUserDepName,
    customerId,
    customerName,
    interviewType: '',
    interviewUserIds: String(user.crmUserId),
    interviewUserNames: user.crmUserName,
    interviewDate: today(),
    interviewStatus: 0,
    field1: '',
    field2: '',
    field3: '',
    field4: '',
    field5: '',
  }
}

export async function findEntry(id: Id): Promise<VisitEntry | null> {
  const visit = await findInterviewDetailById(id)
  if (!visit) return null
  const { interviewUserIds, interviewDate, ...detail } = visit.proCstmrInterviewDetail
  const people = interviewUserIds ? await getInterviewPpersonsByIds(interviewUserIds.split(',')) : []
  return {
    createCompanyId: visit.createCompanyId ?? '',
    createCompanyName: visit.createCompanyName ?? '',
    createDepId: visit.createDepId ?? '',
    createDepName: visit.createDepName ?? '',
    customerId: visit.customerId ?? '',
    customerName: visit.customerName ?? '',
    interviewType: detail.interviewType,
    interviewUserIds: people.map((person) => person.id).join(),
    interviewUserNames: people.map(({ userName }) => userName).join(),
    interviewDate: day(interviewDate) || today(),
    interviewStatus: 0,
    field1: detail.field1 ?? '',
    field2: detail.field2 ?? '',
    field3: detail.field3 ?? '',
    field4: detail.field4 ?? '',
    field5: detail.field5 ?? '',
  }
}

/** The head of a visit. Once it is stored, company and customer stay; `settled` keeps all but the people. */
export function headFields(
  id: Ref<Id>,
  { interviewId, isChecked }: VisitExtras,
  settled = false,
): FormField<VisitEntry>[] {
  const isStored = () => id.value !== ''
  return [
    {
      label: '一级部门',
      field: 'createCompanyId',
      text: 'createCompanyName',
      control: 'choice',
      required: true,
      fixed: isStored,
      options: async () => (interviewId ? [] : toOptions(await findCompanysForMb(), 'companyName')),
    },
    {
      label: '二级部门',
      field: 'createDepId',
      text: 'createDepName',
      below: 'createCompanyId',
      control: 'choice',
      required: true,
      fixed: () => settled && isStored(),
      options: async ({ createCompanyId }) =>
        createCompanyId ? toOptions(await getDepsByCompanyId(createCompanyId), 'depName') : [],
    },
    {
      label: '走访客户',
      field: 'customerId',
      text: 'customerName',
      control: 'search',
      required: true,
      fixed: () => !!isChecked || isStored(),
      find: findViewCustomers({ crmAttr: 1 }),
    },
    {
      label: '走访模板',
      field: 'interviewType',
      control: 'choice',
      required: true,
      fixed: () => settled && isStored(),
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
  required: true,
  problem: ({ interviewDate }) => !interviewDate && '走访日期选项不能为空',
}

/** The texts of all templates; those of the chosen one show. */
export const textFields = visitTemplates.flatMap(({ type, items }) =>
  items.map(({ slot, label, missing, always, line, max }): FormField<VisitEntry> => ({
    label,
    field: slot,
    ...(line ? { control: 'text' } : { control: 'long', max }),
    required: !!missing,
    when: ({ interviewType }) => same(type, interviewType),
    problem: (entry) => (always || entry.interviewStatus === 1) && !entry[slot] && missing,
  })),
)
