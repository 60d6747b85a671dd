/*
 * Checks which parent ids the unit fields pass to their lookups, and how initial, changed and
 * hidden units affect an entry. The first test calls the `options` functions directly with lookups
 * that record their arguments; the second goes through `useEntry`.
 */
import { expect, test } from 'vitest'
import type { Id } from '@/common/types'
import { emptyEntry, valuesToSend } from '@/ui/input/fields'
import { useEntry } from '@/ui/input/use-entry'
import { levelFirst, unitFields, unitName, withNames } from './unit-fields'

test('a panel offers the units that belong to the one chosen in the field above', async () => {
  const asked: (Id | undefined)[][] = []
  // Each lookup records its arguments and offers no units.
  const lookups = {
    companies: async (...above: (Id | undefined)[]) => (asked.push(above), []),
    departments: async (...above: (Id | undefined)[]) => (asked.push(above), []),
  }
  const ask = async (fields: { options: unknown }[], entry: object) => {
    for (const { options } of fields.slice(-2)) await (options as (entry: object) => Promise<void>)(entry)
    // `splice(0)` also empties the record, so each call of `ask` sees only its own requests.
    return asked.splice(0)
  }
  const names = { 事业部: 'officeId', 公司: 'companyId', 部门: 'depId' }
  // Departments receive the company first, then the division.
  expect(await ask(unitFields(names, lookups), { officeId: 1, companyId: 11 })).toEqual([[1], [11, 1]])
  expect(await ask(unitFields({ 一级部门: 'cmpId', 部门: 'depId' }, lookups), { cmpId: '' })).toEqual([
    [undefined],
    ['', undefined],
  ])
  const either = levelFirst({ 事业部: 'officeId', 一级部门: 'companyId', 二级部门: 'depId' }, lookups)
  // The company lookup gets `undefined` although division 1 is set, because `levelFirst` offers
  // all companies.
  expect(await ask(either, { officeId: 1, companyId: '' })).toEqual([[undefined], ['', 1]])
})

test('initial units are kept together, and changing one clears the units below it', () => {
  const fields = withNames(levelFirst({ 事业部: 'officeId', 一级部门: 'companyId', 二级部门: 'depId' }))
  const given = { companyId: 11, companyName: '苏南建材', depId: 111, depName: '南京营业部' }
  const { entry, set } = useEntry(fields, emptyEntry(fields, given), { lazy: true })
  expect(entry).toMatchObject({ queryType: '2', ...given })
  expect(unitName(fields, entry)).toBe('南京营业部')

  set('companyId', 12)
  expect(entry).toMatchObject({ queryType: '2', companyId: 12, depId: '', depName: '' })
  set('queryType', '1')
  // With type 1 the company field is hidden, so its 12 is not sent; `queryType` is local and left
  // out.
  expect(valuesToSend(fields, entry)).toEqual({ officeId: '', companyId: '', depId: '' })
  expect(unitName(fields, entry)).toBe('')
})
