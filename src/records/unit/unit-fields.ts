import {
  findAllCompanys,
  findCompanys,
  findDeps,
  findOffices,
  getCompanysByOfficeID,
  getDepsByCompanyId,
  type Company,
  type Department,
  type Office,
} from '@/api/user'
import { same, type Code, type Id } from '@/common/types'
import { codeOptions, toOptions, type ChoiceQuery } from '@/ui/input/fields'

/** Where the units on offer come from. An id is undefined where the query doesn't know its level, and may be empty. */
export interface UnitLookups {
  offices(): Promise<Office[]>
  companies(officeId: Id | undefined): Promise<Company[]>
  departments(companyId: Id | undefined, officeId: Id | undefined): Promise<Department[]>
}

/** What most filters offer. */
const usual: UnitLookups = {
  offices: findOffices,
  companies: (officeId) => (officeId === undefined ? findCompanys() : getCompanysByOfficeID(officeId)),
  departments: (companyId, officeId) =>
    companyId === undefined && officeId === undefined
      ? findDeps()
      : getDepsByCompanyId(companyId ?? '', officeId),
}

/** Companies by the short names that reports have room for. */
export const shortCompanies: Partial<UnitLookups> = {
  companies: async () =>
    (await findAllCompanys()).map((company) => ({ ...company, companyName: company.companyShortname ?? '' })),
}

/** The level that a label means, as "公司", "一级部门" or "授信事业部". */
const levelOf = (label: string) =>
  label.endsWith('事业部') ? 'office' : /(一级部门|公司)$/.test(label) ? 'company' : 'department'

type Names = Partial<Record<`${string}${'事业部' | '公司' | '部门'}`, string>>
type Ids<Of> = { [Field in Extract<Of[keyof Of], string>]?: Id }

/**
 * The fields of a panel for units: which levels it has, and under which names they are sent, as
 * `unitFields({ 事业部: 'officeId', 公司: 'companyId', 部门: 'depId' })`. Each offers the units of the one above it, be it
 * chosen or what the list is about, and is emptied when the user changes that. Forms take them too.
 */
export function unitFields<const Of extends Names>(
  names: Of,
  lookups: Partial<UnitLookups> = {},
): (ChoiceQuery<Ids<Of>> & { text?: undefined })[] {
  type Entry = Record<string, Id>
  const { offices, companies, departments } = { ...usual, ...lookups }
  const fields = Object.entries(names) as [string, string][]
  const idOf = (level: 'office' | 'company', entry: Entry) => {
    const [, field] = fields.find(([label]) => levelOf(label) === level) ?? []
    if (field) return entry[field] ?? ''
    // The panel is that of a list about one unit.
    return level === 'office' ? entry.officeId : (entry.createCompanyId ?? entry.companyId)
  }
  const options = {
    office: async () => toOptions(await offices(), 'officeName'),
    company: async (entry: Entry) => toOptions(await companies(idOf('office', entry)), 'companyName'),
    department: async (entry: Entry) =>
      toOptions(await departments(idOf('company', entry), idOf('office', entry)), 'depName'),
  }
  return fields.map(([label, field], place): ChoiceQuery<Entry> => ({
    label,
    field,
    below: fields.slice(0, place).map(([, above]) => above),
    control: 'choice',
    options: options[levelOf(label)],
  })) as (ChoiceQuery<Ids<Of>> & { text?: undefined })[]
}

/**
 * The same where the user chooses the level first: a division or a company, never both, and as a rule a department of it.
 * The panel begins with the level of the unit that the page came with.
 */
export function levelFirst<const Of extends { 事业部: string; 一级部门: string; 二级部门?: string }>(
  names: Of,
  lookups: Partial<UnitLookups> = {},
): ChoiceQuery<Ids<Of> & { queryType?: Code }>[] {
  type Entry = Record<string, Id>
  // Companies don't depend on a division here.
  const companies = () => (lookups.companies ?? findAllCompanys)(undefined)
  const [office, company, ...departments] = unitFields(names, { ...lookups, companies })
  const ofType = (field: unknown, type: Code) => ({
    ...(field as ChoiceQuery<Entry>),
    below: 'queryType',
    when: ({ queryType }: Entry) => same(queryType, type),
  })
  const type: ChoiceQuery<Entry> = {
    label: '上级部门',
    field: 'queryType',
    control: 'choice',
    options: codeOptions('1 事业部 2 一级部门'),
    start: (given) => (given[names.一级部门] ? '2' : '1'),
    isLocal: true,
  }
  return [type, ofType(office, 1), ofType(company, 2), ...departments] as ChoiceQuery<
    Ids<Of> & { queryType?: Code }
  >[]
}

/** The same fields, which also keep the names of the units: `officeName` beside `officeId`. */
export const withNames = <Entry extends object>(fields: ChoiceQuery<Entry>[]): ChoiceQuery<Entry>[] =>
  fields.map((field) =>
    field.field.endsWith('Id') ? { ...field, text: field.field.replace(/Id$/, 'Name') } : field,
  )

/** The entry that keeps the name of the smallest unit that is chosen: "depName" where `depId` is filled. */
const smallestName = <Entry extends object>(fields: ChoiceQuery<Entry>[], entry: Partial<Entry>) =>
  [...fields].reverse().find(({ field, text }) => text && entry[field])?.text as keyof Entry | undefined

/** The name of the smallest unit that is chosen, by fields that keep names. */
export function unitName<Entry extends object>(fields: ChoiceQuery<Entry>[], entry: Partial<Entry>): string {
  const text = smallestName(fields, entry)
  return text ? String(entry[text] ?? '') : ''
}

/** The extras of a page, with `name` as that of their smallest unit. It is forgotten when the user chooses another unit. */
export function withUnitName<Entry extends object>(
  fields: ChoiceQuery<Entry>[],
  extras: Partial<Entry>,
  name = '',
): Partial<Entry> {
  const text = smallestName(fields, extras)
  return text ? { ...extras, [text]: name } : extras
}

/** What an entry says of its unit, names included. */
export function unitPart<Entry extends object>(fields: ChoiceQuery<Entry>[], entry: object): Partial<Entry> {
  const names = fields.flatMap(({ field, text = '' }) => [field, text])
  return Object.fromEntries(Object.entries(entry).filter(([name]) => names.includes(name))) as Partial<Entry>
}
