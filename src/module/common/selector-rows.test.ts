/*
 * Checks which fields `selectorRows` reads for a caller and level, and when it puts 全部 on top.
 */
import { expect, test } from 'vitest'
import { selectorRows } from './selector-rows'

const all = { sValue: '', sText: '全部' }

// Level 2 comes as a string and 3 as a number, and both must be recognised. Level 1 and an unknown
// caller get their row back without 全部.
test.each([
  [
    '../../credit/html/credit',
    undefined,
    { cId: 3, cName: '苏南建材部' },
    [all, { sValue: 3, sText: '苏南建材部' }],
  ],
  ['credit-list', undefined, { id: 4, depName: '炉料部' }, [all, { sValue: 4, sText: '炉料部' }]],
  ['risk-control-management-list', '2', { id: 5, companyName: '皖江' }, [all, { sValue: 5, sText: '皖江' }]],
  ['risk-control-management-list', 3, { id: 6, depName: '板材部' }, [all, { sValue: 6, sText: '板材部' }]],
  ['risk-control-management-list', 1, { sValue: 1, sText: '一' }, [{ sValue: 1, sText: '一' }]],
  ['my-own-list', undefined, { sValue: 1, sText: '一' }, [{ sValue: 1, sText: '一' }]],
])('rows of %s with level %s', (source, listType, row, shown) => {
  expect(selectorRows([row], source, listType)).toEqual(shown)
})
