import { expect, test, vi } from 'vitest'
import { closeWindows, openPage } from '@/host/windows'
import { createUpdateTask } from '@/module/interview/create-update-task/pages'
import { openAs, toastSays, topWindow } from '@tests/app'

function turnAway(hidden: boolean) {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden)
  document.dispatchEvent(new Event('visibilitychange'))
}

test('what was written when the phone ended the app is there again, once', async () => {
  const purposeOn = async () => (await topWindow()).getByPlaceholder('请填写走访目的')
  await openAs('leader', createUpdateTask)
  await (await purposeOn()).fill('了解用钢计划')
  turnAway(true)
  // It never hears that it comes back.
  closeWindows(() => true)
  openPage(createUpdateTask)
  await toastSays('已恢复上次未保存的内容')
  await expect.element(await purposeOn()).toHaveValue('了解用钢计划')

  // Who comes back in time, and leaves the form by himself, has given it up.
  turnAway(true)
  turnAway(false)
  closeWindows(() => true)
  openPage(createUpdateTask)
  await expect.element(await purposeOn()).toHaveValue('')
})
