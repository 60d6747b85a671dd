import { expect, test, vi } from 'vitest'
import { fire } from '@/host/windows'
import { openAs } from '@tests/app'
import { sentTo } from '@tests/server'
import { gradeList } from './pages'

const LIST = 'crm/grade/proGradeMain/listPage'

test('what is typed counts once it is sought, each choice at once, and a decision loads the same again', async () => {
  const screen = await openAs('nobody', gradeList)
  await vi.waitFor(() => expect(sentTo(LIST)).toMatchObject([{ hidePermittedData: '1', hasfinish: '2' }]))
  await screen.getByPlaceholder('客商名称搜索').fill('恒')
  await screen.getByRole('button', { name: '全部', exact: true }).click()
  await vi.waitFor(() => expect(sentTo(LIST)[1]).toMatchObject({ hasfinish: '', customerName: '' }))
  await screen.getByRole('button', { name: '搜索' }).click()
  await vi.waitFor(() => expect(sentTo(LIST)[2]).toMatchObject({ hasfinish: '', customerName: '恒' }))
  fire(gradeList, 'refreshList')
  await vi.waitFor(() => expect(sentTo(LIST)[3]).toMatchObject({ customerName: '恒' }))
  await screen.getByRole('button', { name: '搜索' }).click()
  await vi.waitFor(() => expect(sentTo(LIST)[4]).toMatchObject({ customerName: '恒' }))
  // Who may not look after all sheets sees his own.
  await expect.element(screen.getByRole('button', { name: '全部评分' })).not.toBeInTheDocument()
})
