import { expect, test } from 'vitest'
import { fire } from '@/host/windows'
import { openAs } from '@tests/app'
import { sentTo } from '@tests/server'
import { gradeList } from './pages'

const LIST = 'crm/grade/proGradeMain/listPage'

test('what is typed counts with the next search or choice, so that rows and filters say the same', async () => {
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
  // Who may not look after all sheets sees his own.
  await expect.element(screen.getByRole('button', { name: '全部评分' })).not.toBeInTheDocument()
})
