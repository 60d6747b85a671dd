import { expect, test } from 'vitest'
import { fire } from '@/host/windows'
import { openAs } from '@tests/app'
import { sentTo } from '@tests/server'
import { gradeList } from './pages'

const LIST = 'crm/grade/proGradeMain/listPage'

test('a typed name is used by the next search or filter choice, and by reloads', async () => {
  const screen = await openAs('nobody', gradeList)
  await expect.poll(() => sentTo(LIST)).toMatchObject([{ hidePermittedData: '1', hasfinish: '2' }])
  await screen.getByPlaceholder('客商名称搜索').fill('恒')
  await screen.getByRole('button', { name: '全部', exact: true }).click()
  await expect.poll(() => sentTo(LIST)[1]).toMatchObject({ hasfinish: '', customerName: '恒' })
  await screen.getByPlaceholder('客商名称搜索').fill('钢')
  await screen.getByRole('button', { name: '搜索' }).click()
  await expect.poll(() => sentTo(LIST)[2]).toMatchObject({ hasfinish: '', customerName: '钢' })
  fire(gradeList, 'refreshList')
  await expect.poll(() => sentTo(LIST)[3]).toMatchObject({ customerName: '钢' })
  // Without the privilege for all sheets the user sees only his own.
  await expect.element(screen.getByRole('button', { name: '全部评分' })).not.toBeInTheDocument()
})
