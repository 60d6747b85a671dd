/*
 * Checks the stock page of a customer in both of its views, the stock of a day and the warehouses
 * by month. Each test sets the server's answers first, since the page asks for them on opening,
 * and then reads the result from the page. The answers mix numbers, numeric text, missing values
 * and null.
 */
import { expect, test } from 'vitest'
import { openAs } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { custDetailStock } from '../pages'

test('the stock of a day shows its totals, and can be sorted by weight', async () => {
  // The index becomes the warehouse id, and the missing weight must be shown and sorted as 0.
  const weights = [0.5, '1234', undefined, 98.7651]
  const answer = {
    page: {
      list: weights.map((actualWeight, id) => ({
        warehouseId: id,
        warehouseName: `${id}号库`,
        actualWeight,
      })),
    },
    warehouseIds: '11,12,13',
    depids: '7',
    classCount: 2,
    totalActualWeight: 1234,
  }
  await turn('findWarehouseDailyReportPage', 'answer', { answer: JSON.stringify(answer) })
  const extras = { custId: 513, warehouseIds: '', reportDate: '2024-02-29' }
  const screen = await openAs('demo', custDetailStock, extras)
  // Three ids in `warehouseIds` make 3 warehouses, and one in `depids` makes 1 department.
  await expect.element(screen.getByText('总计3个仓库，1个部门 2个品类，实物量1,234.000吨')).toBeVisible()
  const [query] = sentTo('crm/logistics/warehouse/findWarehouseDailyReportPage')
  expect(new Date(query!.reportDate!).toISOString()).toBe('2024-02-29T00:00:00.000Z')

  // Reads the last cell of each row anew on every call, so it can be polled until the sorting is
  // done.
  const shown = () =>
    [...document.querySelectorAll('tbody td:last-child')].map((cell) => cell.textContent.trim())
  expect(shown()).toEqual(['0.5000', '1,234.0000', '0.0000', '98.7651'])
  const title = screen.getByRole('button', { name: '总实物量' })
  await title.click()
  // The order is numeric: compared as text, "98.7651" would come before "1,234.0000". The first
  // click sorts downwards, the second upwards.
  await expect.poll(shown).toEqual(['1,234.0000', '98.7651', '0.5000', '0.0000'])
  await title.click()
  await expect.poll(shown).toEqual(['0.0000', '0.5000', '98.7651', '1,234.0000'])
})

test('a warehouse without figures shows 0, and "--" as the end of its contract', async () => {
  // The null list of the second warehouse must still count in the tab's "(2)".
  await turn('getDailyReportMonthsByCust', 'answer', {
    answer: '{"甲库":[{"availableWeight":"3"},{"availableWeight":2}],"乙库":null}',
  })
  await turn('getDailyReportMonthsByLastYear', 'answer', { answer: '{"甲库,88":null}' })
  const screen = await openAs('demo', custDetailStock, { custId: 513, warehouseIds: '', tabIndex: 1 })
  await expect
    .element(screen.getByRole('tab', { name: '下属仓库(2)' }))
    .toHaveAttribute('aria-selected', 'true')
  await expect.element(screen.getByRole('row', { name: /甲库/ })).toHaveTextContent(/0\.000.*0\.000.*--/)
})
