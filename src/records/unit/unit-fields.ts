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

/**
 * Requests for the units that a field offers. An id is `undefined` if the filter has no field for this level, and "" if
 * the user has chosen none.
 */
export interface UnitLookups {
  offices(): Promise<Office[]>
  companies(officeId: Id | undefined): Promise<Company[]>
  departments(companyId: Id | undefined, officeId: Id | undefined): Promise<Department[]>
}

/** Requests that most filters use. */
const usual: UnitLookups = {
  offices: findOffices,
  companies: (officeId) => (officeId === undefined ? findCompanys() : getCompanysByOfficeID(officeId)),
  departments: (companyId, officeId) =>
    companyId === undefined && officeId === undefined
      ? findDeps()
      : getDepsByCompanyId(companyId ?? '', officeId),
}

/** Companies with their short names, for reports, which have little room. */
export const shortCompanies: Partial<UnitLookups> = {
  companies: async () =>
    (await findAllCompanys()).map((company) => ({ ...company, companyName: company.companyShortname ?? '' })),
}

/** Returns the level that a label means: "公司", "一级部门" and "授信事业部" are company, company and division. */
const levelOf = (label: string) =>
  label.endsWith('事业部') ? 'office' : /(一级部门|公司)$/.test(label) ? 'company' : 'department'

type Names = Partial<Record<`${string}${'事业部' | '公司' | '部门'}`, string>>
type Ids<Of> = { [Field in Extract<Of[keyof Of], string>]?: Id }

/**
 * Makes the filter fields for units: labels, and the names under which the ids are sent, as in
 * `unitFields({ 事业部: 'officeId', 公司: 'companyId', 部门: 'depId' })`. Each field offers the units that belong to the one
 * chosen above, or to the unit that the whole list is about. It is cleared when the user changes the field above. Forms
 * can use these fields too.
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
    // Without a field for this level, the list may be about one unit: use that.
    return level === 'office' ? entry.officeId : (entry.createCompanyId ?? entry.companyId)
  }
  const options = {
    office: async () => toOptions(await offices(), 'officeName'),
    company: async (entry: Entry) => toOptions(await companies(idOf('office', entry)), 'companyName'),
    department: async (entry: Entry) =>
      toOptions(await departments(idOf('company', entry), idOf('office', entry)), 'depName'),
  }
  return fields.map(([label, field], index): ChoiceQuery<Entry> => ({
    label,
    field,
    dependsOn: fields.slice(0, index).map(([, above]) => above),
    control: 'choice',
    options: options[levelOf(label)],
  })) as (ChoiceQuery<Ids<Of>> & { text?: undefined })[]
}

/**
 * Like `unitFields`, but the user first chooses a level and then either a division or a company, and usually a
 * department of it. The level is initially that of the unit with which the page was opened.
 */
export function levelFirst<const Of extends { 事业部: string; 一级部门: string; 二级部门?: string }>(
  names: Of,
  lookups: Partial<UnitLookups> = {},
): ChoiceQuery<Ids<Of> & { queryType?: Code }>[] {
  type Entry = Record<string, Id>
  // All companies are offered, because the user can't choose a division at the same time.
  const companies = () => (lookups.companies ?? findAllCompanys)(undefined)
  const [office, company, ...departments] = unitFields(names, { ...lookups, companies })
  const ofType = (field: unknown, type: Code) => ({
    ...(field as ChoiceQuery<Entry>),
    dependsOn: 'queryType',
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

/** Adds the names of the units to the filter values: `officeName` beside `officeId`. */
export const withNames = <Entry extends object>(fields: ChoiceQuery<Entry>[]): ChoiceQuery<Entry>[] =>
  fields.map((field) =>
    field.field.endsWith('Id') ? { ...field, text: field.field.replace(/Id$/, 'Name') } : field,
  )

/** Returns the field with the name of the smallest chosen unit: "depName" if `depId` is filled in. */
const smallestName = <Entry extends object>(fields: ChoiceQuery<Entry>[], entry: Partial<Entry>) =>
  [...fields].reverse().find(({ field, text }) => text && entry[field])?.text as keyof Entry | undefined

/** Returns the name of the smallest chosen unit, or "". The fields must come from `withNames`. */
export function unitName<Entry extends object>(fields: ChoiceQuery<Entry>[], entry: Partial<Entry>): string {
  const text = smallestName(fields, entry)
  return text ? String(entry[text] ?? '') : ''
}

/**
 * Adds `name` to the extras of a page as the name of their smallest unit. It is cleared when the user chooses another
 * unit.
 */
export function withUnitName<Entry extends object>(
  fields: ChoiceQuery<Entry>[],
  extras: Partial<Entry>,
  name = '',
): Partial<Entry> {
  const text = smallestName(fields, extras)
  return text ? { ...extras, [text]: name } : extras
}

/** Returns only the values about the unit, including names. */
export function unitPart<Entry extends object>(fields: ChoiceQuery<Entry>[], entry: object): Partial<Entry> {
  const names = fields.flatMap(({ field, text = '' }) => [field, text])
  return Object.fromEntries(Object.entries(entry).filter(([name]) => names.includes(name))) as Partial<Entry>
}
